/*
 * Answers a notice that a balance is too low by shaking its frame and flashing its number.
 * Position and colour at rest are stored once in Construct, and each new notice starts from them,
 * however far the last effect had come.
 */
#include "game/ui/hud/top_bar/rect_lack.h"

#include "engine/core/object.h"
#include "engine/ui/members.h"
#include "game/data/economy/counter_messages.h"
#include "game/ui/hud/top_bar/text_balance.h"

namespace QX {

static constexpr engine::Color LackColor{0.7735849f, 0.3809455f, 0, 1};

void RectLack::Construct(base::Container&) {
    counter_ = GetObject().AllInChildren<TextBalance>().at(0);
    initPos_ = GetTransform().Position();
    // Read from the object itself, because GetText works only after the counter's own Construct.
    initColor_ = counter_->GetObject().Need<engine::Text>().GetColor();
    Subscriptions() += NotifyLack::Receive(kind_).Subscribe([this](base::Unit) { Shake(); });
}

void RectLack::Shake() {
    moveTweener_.Kill();
    // A shake cut short may leave the frame off its place, and the next would then shake around
    // the wrong point.
    GetTransform().SetPosition(initPos_);
    moveTweener_ = engine::ShakePosition(GetObject(), {17, 0}, 0.5f, 20);
    Flash();
}

void RectLack::Flash() {
    flash_.Kill();
    engine::Text& text = counter_->GetText();
    flash_ = engine::Tween::Value(0.1f, [&text, from = initColor_](float share) {
        text.SetColor(engine::Lerp(from, LackColor, share));
    });
    // Four passes of 0.1 seconds go there, back, there and back, so the text ends in its first
    // colour. An odd number would leave it in LackColor.
    flash_.SetTarget(text).SetLoops(4, engine::Loop::Yoyo);
}

void RectLack::Members(base::MembersOf<RectLack>& list) {
    list.Add("Kind", &RectLack::kind_);
}
ENGINE_COMPONENT(RectLack)

}  // namespace QX
