/*
 * Puts a character model onto the grounds by name and treats its sprites as one picture. OnStart
 * gives it a tap area and a click handler, which starts a hop and hands the next phrase to the
 * word bubble of the grounds. Hopping moves the pictures and fading changes their alpha, each with
 * a tween of its own, so the two can overlap.
 */
#include "game/map/story/ai_char_model.h"

#include <cmath>
#include <numbers>
#include <stdexcept>

#include "engine/core/app.h"
#include "engine/ui/members.h"
#include "game/map/objects/word_bubble.h"
#include "game/map/out_game.h"
#include "game/util/loc_format.h"
#include "game/util/random.h"

namespace QX {

base::Task<engine::Ref<engine::Object>> AICharModelSpawner::LoadAsyncCharacterModelAsync(std::string item) {
    co_await base::NextFrame();
    engine::Object* const model =
        GetScene().GetApp().Templates().Instantiate("OutGame/Character/" + item, GetObject());
    if (!model) throw std::runtime_error("Nobody is called '" + item + "'");
    model->SetName(item);
    model->GetTransform().SetPosition({});
    model->GetTransform().SetRotation(0);
    co_return engine::Ref(*model);
}

void AICharModelFacade::OnStart() {
    auto& shape = GetObject().Add<engine::ShapeCollider>();
    shape.SetBox({110, 150}, {0, 75});
    shape.SetDepth(-1);  // whatever else is there has more to offer
    onClicked = [this] {
        Hop();
        SayNext();
    };
    // Just the starting point is random; from there SayNext goes through the words in order.
    next_ = static_cast<std::size_t>(GameUtils::RandomRange(0, static_cast<int>(words_.size())));
}

void AICharModelFacade::SayNext() {
    if (words_.empty()) return;
    grounds_->wordBubble->Say(GetObject(), GameUtils::LocFormat(words_[next_]));
    // Wraps around: with three words, 2 is followed by 0.
    next_ = (next_ + 1) % words_.size();
}

void AICharModelFacade::Hop() {
    // A tap in mid-hop does not restart the movement, though the next word is still said.
    if (hop_.IsRunning()) return;
    hop_ = engine::Tween::Value(0.6f, [this](float share) {
        // Two bounces, the second lower: a quarter of the way through the height is 40 * 0.75 =
        // 30, at three quarters 40 * 0.25 = 10, and at the end 0.
        const float height = 40 * (1 - share) * std::abs(std::sin(2 * std::numbers::pi_v<float> * share));
        for (engine::SpriteRenderer* picture : pictures_)
            picture->GetObject().GetTransform().SetPosition({0, height});
    });
    hop_.SetTarget(*this);
}

void AICharModelFacade::SetSortingOrder(int order) {
    for (engine::SpriteRenderer* picture : pictures_) picture->SetSortingOrder(order);
}
void AICharModelFacade::SetFade(float value) {
    for (engine::SpriteRenderer* picture : pictures_) picture->SetAlpha(value);
}

base::Task<> AICharModelFacade::StartFade(float from, float to, float duration,
                                          std::function<void()> onComplete) {
    colorTweener_.Kill();
    SetFade(from);
    colorTweener_ = engine::Tween::Value(
        duration, [this, from, to](float share) { SetFade(engine::Lerp(from, to, share)); });
    colorTweener_.SetTarget(*this).OnComplete(std::move(onComplete));
    // Waits on a copy of the handle, since another fade may assign colorTweener_ meanwhile.
    co_await engine::Tween(colorTweener_).End();
}

void AICharModelFacade::Members(base::MembersOf<AICharModelFacade>& list) {
    list.Add("Words", &AICharModelFacade::words_);
}
ENGINE_COMPONENT(AICharModelSpawner)
ENGINE_COMPONENT(AICharModelFacade)

}  // namespace QX
