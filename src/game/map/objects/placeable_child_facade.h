#pragma once

#include <functional>
#include <string>
#include <vector>

#include "base/enum_names.h"
#include "base/task.h"
#include "engine/tween/tween.h"
#include "engine/ui/animator.h"
#include "engine/ui/image.h"
#include "game/sound/sound_ids.h"

namespace QX {

class MapManager;
class OutGame;
class PlaceableObjFacade;

#define PLACEABLE_SETTER_TYPES(X) \
    X(UpToDown, 1)                \
    X(Scale, 2)                   \
    X(ScaleUp, 3)                 \
    X(DownToUp, 4)                \
    X(Animation, 5)               \
    X(CutOffFromUp, 6)            \
    X(CutOffFromDown, 7)          \
    X(CutOffFromLeft, 8)          \
    X(CutOffFromRight, 9)         \
    X(Effect, 10)                 \
    X(Fade, 11)                   \
    X(Immediate, 12)              \
    X(ScaleYoyo, 13)
// How a piece comes or goes.
BASE_ENUM(PlaceableSetterType, PLACEABLE_SETTER_TYPES)

#define PLACEABLE_ITEM_TYPES(X) \
    X(Grass, 1)                 \
    X(Tree, 2)                  \
    X(Stone, 3)                 \
    X(Rock, 4)                  \
    X(Water, 5)                 \
    X(Tile, 6)                  \
    X(Light, 7)                 \
    X(Machine, 8)               \
    X(Dust, 9)                  \
    X(Flower, 10)               \
    X(Leaves, 11)               \
    X(Branches, 12)             \
    X(Bushes, 13)               \
    X(FallenTrees, 14)          \
    X(Soil, 15)
// What a piece is made of: stones fall hard, grass gives way.
BASE_ENUM(PlaceableItemType, PLACEABLE_ITEM_TYPES)

// An effect beside a piece that comes or goes.
struct EffectSpawnType {
    float delay = 0.47f;
    bool isFront = true;
    bool isFollowing = false;  // moves with the piece
    std::string effectKey;     // a template in "FX/"; empty: none
    engine::Vec2 localPos;
    float scaleValue = 1;
    static void Members(base::MembersOf<EffectSpawnType>& list);
};

struct PlaceableChildContainer {
    PlaceableSetterType placeableAppearType = PlaceableSetterType::UpToDown;
    PlaceableSetterType placeableDisappearType = PlaceableSetterType::DownToUp;
    PlaceableItemType placeableItemType = PlaceableItemType::Grass;
    LobbySFX playSound = LobbySFX::None;
    std::vector<EffectSpawnType> appearEffectList, disappearEffectList;
    static void Members(base::MembersOf<PlaceableChildContainer>& list);
};

// One piece of a thing on the grounds: the pictures on its object and below it.
class PlaceableChildFacade final : public engine::Component {
  public:
    using Action = std::function<void()>;

    // Takes its present place, size and order as those to which every movement leads.
    void Init_Template(PlaceableObjFacade& owner);

    void SetAppear(bool onOff);  // at once
    // With its movement. Some kinds of movement never call back.
    void StartAppear(bool onOff, Action onComplete);
    void ShowEffects(bool isAppear);
    void StartFade(float from, float to, float duration, Action onComplete = {});
    void SetAlpha(float alpha);
    void SetSortingOrder(int order);

    int GetInitOrder() const { return initOrder_; }
    engine::SpriteRenderer* GetSpriteRenderer() const {  // the first one, or null
        return spriteRenderers_.empty() ? nullptr : spriteRenderers_.front();
    }
    const engine::Sprite* GetMainSprite() const {
        return GetSpriteRenderer() ? GetSpriteRenderer()->GetSprite() : nullptr;
    }
    bool CheckOnOff() const { return currentOnOff_; }  // as last asked for
    void SetOnOff(bool onOff) { currentOnOff_ = onOff; }

    static void Members(base::MembersOf<PlaceableChildFacade>& list);
    void Construct(base::Container& scene) override;

  private:
    bool IsOwner() const;  // it is the thing's only piece, on the thing's own object
    base::Task<> ShowEffect(EffectSpawnType effect);

    base::Task<> Appear(Action onComplete);
    base::Task<> Disappear(Action onComplete);
    base::Task<> AppearFrom(float height);
    base::Task<> AppearGrowing(bool slowly);
    base::Task<> AppearYoyo();
    base::Task<> Wipe(PlaceableSetterType type, bool isShown);
    base::Task<> Hop();
    void VanishInTwoSteps(float rise, Action onComplete);
    void FlyAway(Action onComplete);
    void PutHome();
    void Squash();
    void AppearComplete(const Action& onComplete);
    void DisappearComplete(const Action& onComplete);

    base::Task<> DOLocalMoveY(float endValue, float duration);
    base::Task<> DOScale(engine::Vec2 endValue, float duration);
    engine::Tween& ScaleBy(float factor, float duration);

    PlaceableChildContainer container_;
    engine::Ref<PlaceableObjFacade> owner_;
    std::vector<engine::SpriteRenderer*> spriteRenderers_;
    engine::Vec2 initLocalPos_, initLocalScale_{1, 1};
    int initOrder_ = 0;
    engine::Ref<engine::Animator> animator_;
    engine::Tween moveTweener_, scaleTweener_, colorTweener_;
    bool currentOnOff_ = false;
    OutGame* grounds_ = nullptr;
    const MapManager* mapManager_ = nullptr;  // whose timings the movements use
};

}  // namespace QX
