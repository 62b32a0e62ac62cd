#pragma once

#include <string>
#include <vector>

#include "base/enum_names.h"
#include "base/observable.h"
#include "engine/tween/tween.h"
#include "engine/ui/canvas.h"

namespace engine {

#define ENGINE_VIEW_ANIMATIONS(X) \
    X(None, 0)                    \
    X(Pop, 1)                     \
    X(Fade, 2)                    \
    X(SlideUp, 3)                 \
    X(SlideDown, 4)               \
    X(SlideLeft, 5)               \
    X(SlideRight, 6)
BASE_ENUM(ViewAnimation, ENGINE_VIEW_ANIMATIONS)  // slides are named after the way in which they come in

enum class ViewState { Hidden, Showing, Visible, Hiding };

// A named panel or popup that can be shown and hidden, animated or at once. The events are the same either
// way, and the state is set before each: a receiver may show and hide views, this one too. Then the
// interrupted change sends no further events. Hidden means: its object is inactive.
class UIView : public Component {
  public:
    const std::string& ViewName() const { return viewName_; }
    const std::string& Category() const { return category_; }
    ViewState State() const { return state_; }
    bool IsVisible() const { return state_ == ViewState::Visible; }

    void Show(bool instant = false);  // nothing while showing or visible
    void Hide(bool instant = false);  // nothing while hiding or hidden

    base::Observable<base::Unit> ShowStarts() const { return showStarts_.AsObservable(); }
    base::Observable<base::Unit> ShowEnds() const { return showEnds_.AsObservable(); }
    base::Observable<base::Unit> HideStarts() const { return hideStarts_.AsObservable(); }
    base::Observable<base::Unit> HideEnds() const { return hideEnds_.AsObservable(); }

    // Those showing or visible, in the order in which they were shown. A copy: hiding one changes the list.
    static std::vector<UIView*> VisibleViews();
    static bool IsVisible(std::string_view name, std::string_view category = "General");
    static UIView* Find(std::string_view name,
                        std::string_view category = "General");              // also hidden; null when none
    static UIView* ShowByName(std::string_view name, bool instant = false);  // null when there is none

    static void Members(base::MembersOf<UIView>& list);
    void Construct(base::Container&) override;
    void OnDestroyed() override;

  private:
    void FinishShow();
    void FinishHide();
    // From the present pose, so that a turn in the middle of an animation does not jump.
    void Animate(ViewAnimation kind, float end, float seconds, Ease ease, void (UIView::*finish)());
    void Pose(ViewAnimation kind, float share);  // 0 out of sight, 1 in place
    Object& Panel() const { return panel_ ? *panel_ : GetObject(); }

    std::string viewName_, category_ = "General";
    ViewAnimation showAnimation_ = ViewAnimation::Pop, hideAnimation_ = ViewAnimation::Pop;
    Ref<Object> panel_;  // what moves; default: the view itself

    ViewState state_ = ViewState::Hidden;
    unsigned change_ = 0;  // counts shows and hides, to notice when a receiver began another
    float share_ = 0;
    Vec2 restPosition_, restScale_{1, 1};
    Tween running_;
    base::Subject<base::Unit> showStarts_, showEnds_, hideStarts_, hideEnds_;
};

}  // namespace engine
