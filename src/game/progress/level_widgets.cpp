/*
 * Widgets around the player's level: the experience text, a strip of light and the effect that
 * announces a possible level-up. The text and the effect subscribe to the level data in Construct.
 * The effect in turn enables or disables the strip, whose endless tween drives SetEffectFactor.
 */
#include "game/progress/level_widgets.h"

#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/data/economy/level_manager.h"
#include "game/ui/hud/top_bar/shown_balances.h"

namespace QX {

void TextLevelUpExp::Construct(base::Container& scene) {
    const auto& levels = scene.Resolve<LevelManager>();
    const auto& level = scene.Resolve<ShownBalances>().Of(ShownBalances::Counter::Level);
    // Writes only while the shown level equals the real one. If the real level is 5 and the bar
    // still shows 4, the old text stays until the shown level changes to 5 and triggers the second
    // subscription.
    const auto write = [this, &levels, &level](int) {
        if (level.Value() == levels.Level().Value())
            GetObject().Need<engine::Text>().SetText(levels.ExpText());
    };
    Subscriptions() += levels.Exp().Subscribe(write);
    Subscriptions() += level.Changes().Subscribe(write);
}
ENGINE_COMPONENT(TextLevelUpExp)

void UIShiny::OnEnabled() {
    light_->SetActive(true);
    SetEffectFactor(0);
    // A run of 0.7 seconds and a pause of 1.5 repeat without end; the target set here is what
    // OnDisabled uses to kill them.
    engine::Tween::Sequence()
        .SetTarget(*this)
        .Append(engine::NumberTo(
            *this, [this] { return factor_; }, [this](float factor) { SetEffectFactor(factor); }, 1, 0.7f))
        .AppendInterval(1.5f)
        .SetLoops(-1);
}
void UIShiny::OnDisabled() {
    engine::KillTweens(*this);
    light_->SetActive(false);
}

void UIShiny::SetEffectFactor(float factor) {
    factor_ = factor;
    const float width = GetTransform().Size().x;
    // Half of both widths puts the strip just outside the picture at either end. A strip of 100
    // over a light of 300 has a reach of 200, so x runs from -200 at factor 0 through 0 to 200 at
    // factor 1.
    const float reach = (light_->GetTransform().Size().x + width) / 2;
    const float x = (2 * factor - 1) * reach;
    GetTransform().SetPosition({x, 0});
    // The light lies below the strip and moves with it; the opposite offset keeps it in place over
    // the picture.
    light_->GetTransform().SetPosition({-x, 0});
}

void UIShiny::Members(base::MembersOf<UIShiny>& list) {
    list.Add("Light", &UIShiny::light_);
}
ENGINE_COMPONENT(UIShiny)

void LevelUpEffect::Construct(base::Container& scene) {
    const auto& possible = scene.Resolve<LevelManager>().PossibleLevelUp();
    // The level's view may have taken the level before this was told.
    Subscriptions() += possible.Subscribe([this, &possible](bool) { PossibleLevelUp(possible.Value()); });
}

void LevelUpEffect::PossibleLevelUp(bool levelUp) {
    goEffect_->SetActive(levelUp);
    if (uiShiny_) {
        uiShiny_->SetEnabled(levelUp);
        uiShiny_->SetEffectFactor(0);
    }
    if (!trIcon_) return;
    // The old pulse must end before the scale is reset, or it would go on changing it beside the
    // new one.
    engine::KillTweens(*trIcon_);
    trIcon_->GetTransform().SetScale(1);
    if (levelUp) engine::ScaleTo(*trIcon_, 1.075f, 0.75f).SetLoops(-1, engine::Loop::Yoyo);
}

void LevelUpEffect::OnDisabled() {
    if (trIcon_) engine::KillTweens(*trIcon_);
}

void LevelUpEffect::Members(base::MembersOf<LevelUpEffect>& list) {
    list.Add("GoEffect", &LevelUpEffect::goEffect_)
        .Add("TrIcon", &LevelUpEffect::trIcon_)
        .Add("UiShiny", &LevelUpEffect::uiShiny_);
}
ENGINE_COMPONENT(LevelUpEffect)

}  // namespace QX
