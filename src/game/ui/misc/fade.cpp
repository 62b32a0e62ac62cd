/*
 * Builds the tweens that fade graphics and groups and scale objects. Fade adds the switching of
 * the object around JustFade, and FadeForce adds a reset to clear in front of Fade. The tweens
 * hold references to what they change, so that must outlive them or have its tweens killed.
 */
#include "game/ui/misc/fade.h"

#include "engine/core/object.h"

namespace QX {

namespace {

// What appears from behind a switch starts from nothing, unless it was wholly visible.
void PrepareHidden(engine::Graphic& graphic) {
    // An object that is off at alpha 0.4 starts from 0, while one that is on carries on from 0.4.
    // One that is off at alpha 1 stays at 1 and so appears at once.
    if (!graphic.GetObject().ActiveSelf() && graphic.GetColor().a < 1) graphic.SetAlpha(0);
}

}  // namespace

engine::Tween JustFade(engine::Graphic& graphic, bool on, float seconds) {
    engine::KillTweens(graphic);
    if (on) PrepareHidden(graphic);
    return engine::NumberTo(
        graphic, [&graphic] { return graphic.GetColor().a; },
        [&graphic](float alpha) { graphic.SetAlpha(alpha); }, on ? 1.0f : 0.0f, seconds);
}

engine::Tween Fade(engine::Graphic& graphic, bool on, float seconds) {
    engine::Object& object = graphic.GetObject();
    if (on) {
        // Has to come before the switching-on: JustFade makes the same check, but by then finds
        // the object active and leaves its alpha alone.
        PrepareHidden(graphic);
        object.SetActive(true);
    }
    engine::Tween tween = JustFade(graphic, on, seconds);
    if (!on) tween.OnComplete([&object] { object.SetActive(false); });
    return tween;
}

engine::Tween FadeForce(engine::Graphic& graphic, bool on, float seconds) {
    if (on) {
        // Cleared before it is switched on, so not even a fully visible graphic keeps its old
        // alpha.
        graphic.SetAlpha(0);
        graphic.GetObject().SetActive(true);
    }
    return Fade(graphic, on, seconds);
}

engine::Tween ScaleOnOff(engine::Object& object, bool on, float seconds, float onScale) {
    engine::KillTweens(object);
    return engine::ScaleTo(object, on ? onScale : 0, seconds);
}

engine::Tween FadeGroup(engine::CanvasGroup& group, float alpha, float seconds) {
    engine::KillTweens(group);
    return engine::NumberTo(
        group, [&group] { return group.Alpha(); }, [&group](float value) { group.SetAlpha(value); }, alpha,
        seconds);
}

}  // namespace QX
