#pragma once

#include <vector>

#include "game/services/settings/ui_view_induce_review.h"
#include "game/util/reactive_numbers.h"

namespace QX {

// A star that is lit or not.
class UIButtonRatingStar final : public engine::Component {
  public:
    void SetStarAction(std::function<void()> onClicked) { onClicked_ = std::move(onClicked); }
    void StarOnOff(bool on);

    static void Members(base::MembersOf<UIButtonRatingStar>& list);
    void Construct(base::Container&) override;

  private:
    engine::Ref<engine::Button> starOn_, starOff_;
    std::function<void()> onClicked_;
};

// Asks how many stars the game deserves.
class UIVIewInduceRating final : public UIViewBase {
  public:
    static inline engine::Ref<UIVIewInduceRating> Instance;

    // For a layout that asks what the player thinks before it sends him anywhere.
    void OnRateGoodButtonClicked();
    void OnRateBadButtonClicked();

    static void Members(base::MembersOf<UIVIewInduceRating>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnClosed() override;

  private:
    using ReviewType = UIVIewInduceReview::ReviewType;

    void ShowStars(int count);
    void OnStarButtonClicked(int index);
    void OnYesButtonClicked();
    void OnLaterButtonClicked();
    void AskFor(ReviewType type);
    void SendAppEvent(ReviewType type);

    engine::Ref<engine::Button> Btn_RateGood, Btn_RateBad;
    std::vector<engine::Ref<UIButtonRatingStar>> buttonStars_;
    int rating_ = 0;  // stars chosen; 0: none yet
    bool sendAppEvent_ = false;
    ObscuredIntReactiveProperty* induceRating_ = nullptr;
};

}  // namespace QX
