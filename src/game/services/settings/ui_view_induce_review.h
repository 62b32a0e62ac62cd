#pragma once

#include <functional>

#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

class UserIdManager;

// Asks who liked the game to tell others, and who did not to tell us.
class UIVIewInduceReview final : public UIViewBase {
  public:
    enum class ReviewType { None = 0, ToStore = 1, CSMail = 2 };

    void SetView(ReviewType reviewType);

    // The store's own way of asking, in front of the game.
    static void ShowInAppReview(std::function<void()> onCompleted = {});

    static void Members(base::MembersOf<UIVIewInduceReview>& list);
    void Construct(base::Container& scene) override;

  private:
    void OnReviewButtonClicked();

    const UserIdManager* account_ = nullptr;
    engine::Ref<engine::Button> Btn_Review;
    engine::Ref<engine::Text> Text_Description;
    ReviewType reviewType_ = ReviewType::None;
};

}  // namespace QX
