#pragma once

#include "engine/core/template.h"
#include "engine/tween/tween.h"
#include "engine/ui/image.h"

namespace Legacy {

// What the popups of a scene are made from, and the shade behind them. They appear below its object, and get
// the back key.
class PopupLibrary final : public engine::Component {
  public:
    static PopupLibrary* Instance() { return instance_.Get(); }  // the one made last

    const engine::Template *ErrorPopup = nullptr, *EpisodeRewardPopup = nullptr, *OptionPopup = nullptr,
                           *PopUpConnectionLost = nullptr, *ReviewPopup = nullptr,
                           *ForceUpdatePopup = nullptr, *PopUpNewEpisodeAlert = nullptr,
                           *PopUpEpisodehare = nullptr, *CrossPromotionPopup = nullptr,
                           *PopupRewardADWait = nullptr, *RentalFeePopup = nullptr, *CoinShopPopup = nullptr;

    void ShowPopupBackgroundFast();
    void ShowPopupBackground(bool lighter, float duration, float delay);
    void HidePopupBackground();

    static void Members(base::MembersOf<PopupLibrary>& list);
    engine::FrameCalls Calls() const override { return {.update = true}; }
    void OnCreated() override;
    void OnUpdate() override;
    void OnDestroyed() override { instance_ = nullptr; }

  private:
    engine::Tween& FadeTo(float alpha, float duration);

    static inline engine::Ref<PopupLibrary> instance_;
    engine::Ref<engine::Image> popupBackground_;
    engine::Tween fade_;
    bool isBackgroundActive_ = false;
};

}  // namespace Legacy
