#pragma once

#include "base/observable.h"
#include "engine/ui/pointer.h"
#include "engine/ui/ui_part.h"

namespace engine {

// A window onto larger content, moved by finger or wheel: it goes on a while when let go, and gives way
// elastically at its ends. The content's size is its own rectangle's.
class ScrollArea : public UiPart, public IPointerDown, public IPointerDrag, public IPointerScroll {
  public:
    Object* Content() const { return content_.Get(); }
    void SetContent(Object& content) { content_ = content; }

    // 1 is the top, 0 the bottom; 1 when everything fits.
    float VerticalPosition() const;
    void SetVerticalPosition(float position);

    // How far the content is scrolled from its upper left corner, in its own units.
    Vec2 Offset() const { return offset_; }
    void SetOffset(Vec2 offset);  // within the ends; stops what still moves
    Vec2 Room() const;            // the largest offset
    void StopMovement() { velocity_ = {}; }
    base::Observable<Vec2> Moves() const { return moves_.AsObservable(); }

    static void Members(base::MembersOf<ScrollArea>& list);
    FrameCalls Calls() const override { return {.lateUpdate = true}; }
    void OnLateUpdate() override;
    void OnDisabled() override;
    bool TakesDrag(const PointerEvent& event) const override;
    void OnPointerDown(PointerEvent&) override { StopMovement(); }
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent&) override { held_ = false; }
    void OnScroll(PointerEvent& event) override;

  protected:
    virtual void Moved() {}
    const Transform& View() const;  // the content's parent: the window itself, or a mask inside it
    bool horizontal_ = false, vertical_ = true;

  private:
    static float Glide(float offset, float room, float& velocity, float seconds);
    Vec2 ToLocal(Vec2 pixels) const;
    void Place(Vec2 offset);

    Ref<Object> content_;
    bool scrollable_ = true;
    Vec2 offset_, velocity_, grip_, gripOffset_;
    bool held_ = false;
    base::Subject<Vec2> moves_;
};

}  // namespace engine
