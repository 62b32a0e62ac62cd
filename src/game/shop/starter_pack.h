#pragma once

#include "base/container.h"
#include "engine/ui/text.h"
#include "game/shop/purchase_popups.h"

namespace QX {

// The starter pack: once, for some days from the fourth level on.
class UIViewStarterPack final : public UIViewShopItemPopup {
  public:
    static void Members(base::MembersOf<UIViewStarterPack>& list);

  protected:
    void InitializeView() override;
    void OnStartHide() override;

  private:
    void ShowRemainTime();
    engine::Ref<engine::Text> textRemainTime_;
    base::Subscription countdown_;
};

// Remembers when it was first offered.
class UIViewBoosterPack final : public UIViewShopItemPopup {
  protected:
    void InitializeView() override;
};

// The way to the starter pack, with the time left; it is there as long as the offer.
class ButtonStarterPack final : public engine::Component {
  public:
    static void Members(base::MembersOf<ButtonStarterPack>& list);
    void Construct(base::Container& scene) override;

  private:
    void Refresh();
    base::Task<> CheckOpenStarterPack();

    engine::Ref<engine::Text> textTimer_;
    UserData* userData_ = nullptr;
    bool isStarting_ = false, wasOnSale_ = false;
};

}  // namespace QX
