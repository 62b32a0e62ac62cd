/*
 * Plays a pooled text once: sets the words, place and scale, since the last use may have left
 * others, then animates it and returns it to the pool.
 */
#include "game/ui/hud/flights/text_effect.h"

#include "engine/ui/members.h"
#include "game/ui/misc/fade.h"
#include "game/ui/misc/scene_pool.h"

namespace QX {

void TextEffect::SetEffectAsync(std::string_view text, engine::Vec2 fromPos) {
    text_->SetText(text);
    GetTransform().SetWorldPosition(fromPos);
    GetTransform().SetScale(1);
    base::Start(GetLife(), StartEffect());
}

base::Task<> TextEffect::StartEffect() {
    auto& group = GetObject().Need<engine::CanvasGroup>();
    group.SetAlpha(0);
    FadeGroup(group, 1, 0.3f);
    co_await engine::ScaleTo(GetObject(), 1.2f, 0.3f).End();
    co_await engine::ScaleTo(GetObject(), 1, 0.3f).End();
    // Not awaited: the 0.6 s rise spans the 0.3 s wait and the 0.3 s fade after it.
    engine::MoveBy(GetObject(), {0, 100}, 0.6f);
    co_await base::Delay(0.3);
    co_await FadeGroup(group, 0, 0.3f).End();
    ScenePool::Despawn(GetObject());
}

void TextEffect::Members(base::MembersOf<TextEffect>& list) {
    list.Add("Text", &TextEffect::text_);
}
ENGINE_COMPONENT(TextEffect)

}  // namespace QX
