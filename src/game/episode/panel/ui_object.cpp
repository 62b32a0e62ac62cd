/*
 * Gives panels their close action, effects and bounce. Construct must run before
 * RegisterCloseButtonEvent, which uses the stack resolved there. UIObjectBackButtonBase registers
 * its UIClose on opening and withdraws it on closing, while UIObjectWithEffectBase only plays
 * effects and registers nothing by itself.
 */
#include "game/episode/panel/ui_object.h"

#include "base/scheduler.h"
#include "engine/tween/tween.h"
#include "game/episode/panel/back_button_handler.h"

namespace QX {

void UIObject::Construct(base::Container& scene) {
    openPanels_ = &scene.Resolve<BackButtonHandler>();
}

void UIObject::RegisterCloseButtonEvent(std::function<void()> onCloseEvent) {
    onCloseEvent_ = openPanels_->RegisterEvent(std::move(onCloseEvent));
}

void UIObjectBackButtonBase::UIOpen() {
    RegisterCloseButtonEvent([this] { UIClose(); });
}

void UIObjectWithEffectBase::UIOpen() {
    if (openEffect_) PlayEffect(openEffect_.Get());
    PlayOpenAnimation(eventOpenAnimationEnd_);
}
void UIObjectWithEffectBase::UIClose() {
    if (closeEffect_) PlayEffect(closeEffect_.Get());
    PlayCloseAnimation(eventCloseAnimationEnd_);
}

void UIObjectWithEffectBase::PlayEffect(UIEffectPlayer* effect, const Action& effectPlayEnd) {
    // With no effect the action runs at once, so a caller that waits for the end still gets its
    // call.
    if (!effect) {
        if (effectPlayEnd) effectPlayEnd();
        return;
    }
    // False keeps the effect's object with the panel, so that it can be played at the next
    // opening.
    const float seconds = effect->PlayEffect(false);
    effectWait_ = base::Scheduler::Current().After(seconds, base::TimeKind::Scaled, [effectPlayEnd] {
        if (effectPlayEnd) effectPlayEnd();
    });
}

void UIObjectWithEffectBase::Punch() {
    engine::Object& object = GetObject();
    engine::PunchScale(object, {0.1f, 0.1f}, 0.25f, 10, 1).OnComplete([&object] {
        object.GetTransform().SetScale(1);
    });
}

void UIObjectWithEffectBase::PlayOpenAnimation(const Action& endAnimation) {
    // A bounce cut off midway leaves an odd scale, so it is set back to 1 before the next one
    // starts.
    engine::KillTweens(GetObject());
    GetTransform().SetScale(1);
    Punch();
    if (endAnimation) endAnimation();
}
void UIObjectWithEffectBase::PlayCloseAnimation(const Action& endAnimation) {
    Punch();
    if (endAnimation) endAnimation();
}

}  // namespace QX
