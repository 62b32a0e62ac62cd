/*
 * Shows, moves and hides a single toast line on behalf of ToastView. Fade and Kill keep the alive
 * flag and the fade timer in step with what is seen, and fading in stamps the start time by which
 * ToastView finds its oldest item.
 */
#include "game/ui/toast/toast_item.h"

#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/ui/misc/fade.h"
#include "game/util/loc_format.h"
#include "game/util/time_util.h"

namespace QX {

void ToastItem::Construct(base::Container&) {
    images_ = GetObject().AllInChildren<engine::Image>();
    Kill();
}

void ToastItem::Set(std::string_view text) {
    GameUtils::LocSetFont(text_.Get(), text);
}

void ToastItem::Fade(bool onOff, float duration) {
    // Cleared as soon as the fade-out begins, so an item that is still fading already counts as
    // free.
    isAlive_ = onOff;
    if (onOff)
        startTime_ = TimeUtil::Now();
    else
        timer_.End();
    for (engine::Image* image : images_) FadeForce(*image, onOff, duration);
    QX::Fade(*text_, onOff, duration);
}

void ToastItem::Move(engine::Vec2 position, float duration) {
    engine::MoveToWorld(GetObject(), position, duration);
}

void ToastItem::Kill() {
    const auto hide = [](engine::Graphic& graphic) {
        // The tweens go first, since a fade still running would write over the alpha set next.
        engine::KillTweens(graphic);
        graphic.SetAlpha(0);
        graphic.GetObject().SetActive(false);
    };
    for (engine::Image* image : images_) hide(*image);
    hide(*text_);
    engine::KillTweens(GetObject());
    timer_.End();
    isAlive_ = false;
}

void ToastItem::Members(base::MembersOf<ToastItem>& list) {
    list.Add("Text", &ToastItem::text_);
}
ENGINE_COMPONENT(ToastItem)

}  // namespace QX
