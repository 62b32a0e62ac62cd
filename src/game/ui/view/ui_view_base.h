#pragma once

#include <vector>

#include "engine/ui/view.h"
#include "game/ui/hud/top_bar/top_ui_type.h"

namespace QX {

class UIViewManager;

// The base of every panel and popup of the game, beside the engine's view on the same object. It enters the
// stack of open views, and tells the top bar and the lobby's buttons what the view wants of them.
//
//   class UIViewThing : public UIViewBase {
//       void Construct(base::Container& scene) override { UIViewBase::Construct(scene); ... }
//       void Open(int id) { ...; Show(false); }
//       static void Members(base::MembersOf<UIViewThing>& list);  // ends with .Inherit<UIViewBase>()
//   };
class UIViewBase : public engine::Component {
  public:
    // Instantly over another view, also when that was not asked for.
    virtual void Show(bool instantAction = false);
    virtual void Hide(bool instantAction = false);
    void HideForce();     // at once, and out of the stack wherever it is there
    void TellIfClosed();  // for UIViewManager, when the view left the stack

    bool UseBackButton() const { return useBackButton_; }
    void SetBackButton(bool value) { useBackButton_ = value; }
    engine::UIView& GetView() const { return *view_; }
    bool IsShown() const { return isShown_; }

    static void Members(base::MembersOf<UIViewBase>& list);
    void Construct(base::Container& scene) override;

  protected:
    // Overriding ones call these. They run for views that use the stack.
    virtual void OnStartShow();
    virtual void OnStartHide();
    // Once for each opening: it is hidden and will not come back by itself. Not while it waits below a newer
    // view, for which it hides too. A scene that ends closes nothing.
    virtual void OnClosed() {}

    void ClearStack();  // hides nothing

  private:
    bool IsPushingTop() const;
    bool IsHidden() const;  // or about to be

    bool useStack_ = true, useBackButton_ = true, isShown_ = false, isOpen_ = false;
    std::vector<TopUIType> topUI_{TopUIType::All};  // the parts of the top bar that stay while it is open
    engine::UIView* view_ = nullptr;
    UIViewManager* viewManager_ = nullptr;
};

}  // namespace QX
