/*
 * Drives two short-lived texts that go back to the pool by themselves when their time is over.
 * TextView runs through one fixed sequence of scaling and fading, while SpeechBubbleMark either
 * lets its writer finish or sets the text at once, and then goes through Leave in both cases.
 */
#include "game/map/story/text_view.h"

#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/map/game_pools.h"
#include "game/map/out_game.h"
#include "game/map/story/dialogue_manager.h"
#include "game/ui/misc/fade.h"

namespace QX {

void TextView::Construct(base::Container& scene) {
    grounds_ = &scene.Resolve<OutGame>();
}
void SpeechBubbleMark::Construct(base::Container& scene) {
    grounds_ = &scene.Resolve<OutGame>();
}

// The steps add up to the given time: an eighth each to swell and settle, half to stay, an eighth
// each to swell and shrink. With 2 seconds that is 0.25 + 0.25 + 1 + 0.25 + 0.25. The fades are
// not awaited and run beside the scaling.
base::Task<> TextView::SetText(std::string text, float seconds) {
    text_->SetText(text);
    text_->GetObject().SetActive(false);
    text_->SetAlpha(0);
    Fade(*text_, true, seconds / 4);
    co_await engine::ScaleTo(GetObject(), 1.2f, seconds / 8).End();
    co_await engine::ScaleTo(GetObject(), 1, seconds / 8).End();
    co_await base::Delay(seconds / 2);
    Fade(*text_, false, seconds / 4);
    co_await engine::ScaleTo(GetObject(), 1.2f, seconds / 8).End();
    co_await engine::ScaleTo(GetObject(), 0.0f, seconds / 8).End();
    grounds_->gamePools->Despawn(&GetObject());
}

void SpeechBubbleMark::SetText(const std::string& text, float leftTime, std::function<void()> onComplete) {
    textWriter_.StartWriter(*speech_, text, grounds_->dialogueManager->TextSpeed,
                            [this, leftTime, onComplete = std::move(onComplete)] {
                                base::Start(GetLife(), Leave(leftTime, onComplete));
                            });
}
void SpeechBubbleMark::SetText_Force(const std::string& text, float leftTime,
                                     std::function<void()> onComplete) {
    speech_->SetText(text);
    base::Start(GetLife(), Leave(leftTime, std::move(onComplete)));
}
base::Task<> SpeechBubbleMark::Leave(float leftTime, std::function<void()> onComplete) {
    co_await base::Delay(leftTime);
    grounds_->gamePools->Despawn(&GetObject());
    // The bubble has been handed back by now, so the callback may ask the pool for another one.
    if (onComplete) onComplete();
}

void TextView::Members(base::MembersOf<TextView>& list) {
    list.Add("Text", &TextView::text_);
}
void SpeechBubbleMark::Members(base::MembersOf<SpeechBubbleMark>& list) {
    list.Add("Speech", &SpeechBubbleMark::speech_);
}
ENGINE_COMPONENT(TextView)
ENGINE_COMPONENT(SpeechBubbleMark)

}  // namespace QX
