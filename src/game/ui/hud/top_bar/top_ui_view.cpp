/*
 * Shows and hides one part of the top bar by fading its pictures and texts. ShowY is the way in:
 * it cancels what an earlier call left running, then fades in now, fades in after a delay, slides
 * out, or switches off at once. One timer serves both the delayed start and the switch-off after a
 * slide, so only one of them can be pending.
 */
#include "game/ui/hud/top_bar/top_ui_view.h"

#include "base/scheduler.h"
#include "engine/core/object.h"
#include "engine/ui/members.h"
#include "engine/ui/text.h"
#include "game/ui/hud/top_bar/top_ui_manager.h"
#include "game/ui/misc/fade.h"

namespace QX {

void TopUIView::Construct(base::Container&) {
    GetObject().EachInChildren<engine::Graphic>([this](engine::Graphic& graphic) {
        (dynamic_cast<engine::Text*>(&graphic) ? texts_ : images_).emplace_back(graphic);
    });
}

void TopUIView::OnOff(bool onOff) {
    GetObject().SetActive(onOff);
    if (flexible_) flexible_->SetActive(onOff);
}

bool TopUIView::IsEmpty() const {
    // Asks only the direct children for their own switch, so a part that is itself off can still
    // count as filled.
    for (size_t i = 0; i < GetObject().ChildCount(); ++i)
        if (GetObject().Child(i).ActiveSelf()) return false;
    return true;
}

void TopUIView::ShowY(bool onOff, engine::Vec2 pos, bool forceFadeOff, bool hasDelayOn) {
    // Otherwise the switch-off left over from a slide would hide a part that has been shown again
    // meanwhile.
    timer_.End();
    engine::KillTweens(GetObject());
    // Set before any delay, so IsView is already true while the part is still off.
    isView_ = onOff;
    if (onOff && hasDelayOn) {
        OnOff(false);
        timer_ = base::Scheduler::Current().After(TopUIManager::ShowDelay, base::TimeKind::Scaled,
                                                  [this, pos] { FadeIn(pos); });
    } else if (onOff) {
        FadeIn(pos);
    } else if (forceFadeOff) {
        OnOff(false);
    } else {
        SlideOut(pos);
    }
}

void TopUIView::FadeIn(engine::Vec2 pos) {
    OnOff(true);
    GetTransform().SetWorldPosition(pos);
    SetAlpha(0);
    for (const auto& image : images_) JustFade(*image, true, TopUIManager::ShowDuration);
    for (const auto& text : texts_) JustFade(*text, true, TopUIManager::ShowDuration * 1.5f);
}

void TopUIView::SlideOut(engine::Vec2 pos) {
    SetAlpha(1);
    GetTransform().SetWorldPosition(pos);
    engine::MoveToWorld(GetObject(), {pos.x, TopUIManager::Instance->HidePosY()}, TopUIManager::HideDuration);
    for (const auto& image : images_) JustFade(*image, false, TopUIManager::HideDuration * 0.6f);
    for (const auto& text : texts_) JustFade(*text, false, TopUIManager::HideDuration * 0.3f);
    // The pictures are gone after 0.6 of the slide and the texts after 0.3; the objects go off
    // only when the whole time is over.
    timer_ = base::Scheduler::Current().After(TopUIManager::HideDuration, base::TimeKind::Scaled,
                                              [this] { OnOff(false); });
}

void TopUIView::SetAlpha(float alpha) {
    for (const auto* graphics : {&images_, &texts_})
        for (const auto& graphic : *graphics) {
            engine::KillTweens(*graphic);
            graphic->SetAlpha(alpha);
        }
}

void TopUIView::Members(base::MembersOf<TopUIView>& list) {
    list.Add("Flexible", &TopUIView::flexible_);
}
ENGINE_COMPONENT(TopUIView)

}  // namespace QX
