#include "game/progress/level_widgets.h"

#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/data/economy/level_manager.h"

namespace QX {

void TextLevelUpExp::Construct(base::Container& scene) {
    const auto& levels = scene.Resolve<LevelManager>();
    const auto write = [this, &levels](int) {
        const int start = levels.StartExp().Value();
        GetObject().Need<engine::Text>().SetText(std::to_string(levels.Exp().Value() - start) + "/" +
                                                 std::to_string(levels.NextExp().Value() - start));
    };
    Subscriptions() += levels.Exp().Subscribe(write);
    Subscriptions() += levels.NextExp().Subscribe(write);
}
ENGINE_COMPONENT(TextLevelUpExp)

void LevelUpEffect::Construct(base::Container& scene) {
    const auto& possible = scene.Resolve<LevelManager>().PossibleLevelUp();
    // The level's view may have taken the level before this was told.
    Subscriptions() += possible.Subscribe([this, &possible](bool) { PossibleLevelUp(possible.Value()); });
}

void LevelUpEffect::PossibleLevelUp(bool levelUp) {
    goEffect_->SetActive(levelUp);
    if (!trIcon_) return;
    engine::KillTweens(*trIcon_);
    trIcon_->GetTransform().SetScale(1);
    if (levelUp) engine::ScaleTo(*trIcon_, 1.075f, 0.75f).SetLoops(-1, engine::Loop::Yoyo);
}

void LevelUpEffect::OnDisabled() {
    if (trIcon_) engine::KillTweens(*trIcon_);
}

const base::MemberTable& LevelUpEffect::Members() {
    static const base::MemberTable table = base::MembersOf<LevelUpEffect>()
                                               .Add("GoEffect", &LevelUpEffect::goEffect_)
                                               .Add("TrIcon", &LevelUpEffect::trIcon_)
                                               .Table();
    return table;
}
ENGINE_COMPONENT(LevelUpEffect)

}  // namespace QX
