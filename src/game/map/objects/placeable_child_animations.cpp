/*
 * Plays the movement by which a piece comes or goes, chosen by the kinds and the material in
 * container_. StartAppear notes the wanted state and starts Appear or Disappear, whose switch
 * picks the movement; timings and heights come from mapManager_. The movements are measured from
 * the place and scale kept by Init_Template, so that has to run first. The stored tweens for
 * place, scale and colour are killed before a new one takes over, so that two do not pull at one
 * property. Shrinking and flying pieces report through DisappearComplete when their fade ends.
 */
#include "game/map/game_pools.h"
#include "game/map/map_manager.h"
#include "game/map/map_unit.h"
#include "game/map/objects/placeable_child_facade.h"
#include "game/map/objects/sprite_gradation.h"
#include "game/map/out_game.h"
#include "game/sound/play_sfx.h"

namespace QX {

using engine::Ease;
using engine::Vec2;

void PlaceableChildFacade::StartAppear(bool onOff, Action onComplete) {
    currentOnOff_ = onOff;
    base::Start(GetLife(), onOff ? Appear(std::move(onComplete)) : Disappear(std::move(onComplete)));
}

// Where the table of kinds names no callback, nobody is called.
base::Task<> PlaceableChildFacade::Appear(Action onComplete) {
    SetAppear(true);
    ShowEffects(true);
    PlaySfx(container_.playSound);
    // With an appearOrderY of 2 a piece starts two map units above its home, or below it for
    // DownToUp.
    const float height = mapManager_->appearOrderY * MapUnit;
    switch (container_.placeableAppearType) {
        case PlaceableSetterType::UpToDown:
            co_await AppearFrom(height);
            break;
        case PlaceableSetterType::DownToUp:
            co_await AppearFrom(-height);
            break;
        case PlaceableSetterType::Scale:
            co_await AppearGrowing(false);
            break;
        case PlaceableSetterType::ScaleUp:
            co_await AppearGrowing(true);
            break;
        case PlaceableSetterType::ScaleYoyo:
            co_await AppearYoyo();
            break;
        case PlaceableSetterType::CutOffFromUp:
        case PlaceableSetterType::CutOffFromDown:
        case PlaceableSetterType::CutOffFromLeft:
        case PlaceableSetterType::CutOffFromRight:
            co_await Wipe(container_.placeableAppearType, true);
            break;
        case PlaceableSetterType::Fade:
            PutHome();
            // The fade is not awaited: AppearComplete runs as soon as it has started, not when the
            // piece is opaque.
            StartFade(0, 1, mapManager_->appearMoveTime);
            break;
        case PlaceableSetterType::Animation:
            if (animator_) animator_->SetTrigger("Appear");
            // Leaves without AppearComplete, so onComplete is not called, as in the default case.
            co_return;
        default:
            PutHome();
            co_return;
    }
    AppearComplete(onComplete);
}

base::Task<> PlaceableChildFacade::Disappear(Action onComplete) {
    ShowEffects(false);
    PlaySfx(LobbySFX::qx_leaves_clean);
    const float height = mapManager_->disappearOrderY * MapUnit;
    switch (container_.placeableDisappearType) {
        case PlaceableSetterType::UpToDown:
            // The movements in two steps and FlyAway return at once and take onComplete with them,
            // to call it when their fade ends.
            VanishInTwoSteps(-height, std::move(onComplete));
            break;
        case PlaceableSetterType::Scale:
        case PlaceableSetterType::ScaleUp:
        case PlaceableSetterType::ScaleYoyo:
            VanishInTwoSteps(0, std::move(onComplete));
            break;
        case PlaceableSetterType::DownToUp:
            if (container_.placeableItemType == PlaceableItemType::Rock)
                FlyAway(std::move(onComplete));
            else
                VanishInTwoSteps(height, std::move(onComplete));
            break;
        case PlaceableSetterType::CutOffFromUp:
        case PlaceableSetterType::CutOffFromDown:
        case PlaceableSetterType::CutOffFromLeft:
        case PlaceableSetterType::CutOffFromRight:
            co_await Wipe(container_.placeableDisappearType, false);
            AppearComplete(onComplete);
            break;
        case PlaceableSetterType::Fade:
            PutHome();
            // Only switches the object off at the end; onComplete is not passed on.
            StartFade(1, 0, mapManager_->appearMoveTime, [this] { GetObject().SetActive(false); });
            break;
        case PlaceableSetterType::Animation:
            if (animator_) animator_->SetTrigger("Disappear");
            break;
        default:
            PutHome();
            GetObject().SetActive(false);
    }
}

// Also switches the object on, since an earlier disappearance may have left it off and the
// movement would not be seen.
void PlaceableChildFacade::PutHome() {
    GetTransform().SetPosition(initLocalPos_);
    GetTransform().SetScale(initLocalScale_);
    GetObject().SetActive(true);
}

void PlaceableChildFacade::AppearComplete(const Action& onComplete) {
    SetSortingOrder(initOrder_);
    if (onComplete) onComplete();
}

void PlaceableChildFacade::DisappearComplete(const Action& onComplete) {
    SetAppear(false);
    if (onComplete) onComplete();
}

// The factor counts from the home scale, not the present one: with a home scale of 2, a factor of
// 1.1 leads to 2.2 whatever size the piece has now.
engine::Tween& PlaceableChildFacade::ScaleBy(float factor, float duration) {
    scaleTweener_.Kill();
    scaleTweener_ = engine::ScaleTo(GetObject(), initLocalScale_ * factor, duration);
    return scaleTweener_;
}

base::Task<> PlaceableChildFacade::DOScale(Vec2 endValue, float duration) {
    co_await engine::ScaleTo(GetObject(), endValue, duration).SetEase(Ease::Linear).End();
}

// Stones begin slowly and hit the ground fast; heavy ones are there sooner.
base::Task<> PlaceableChildFacade::DOLocalMoveY(float endValue, float duration) {
    const PlaceableItemType material = container_.placeableItemType;
    const bool isStone = material == PlaceableItemType::Stone, isRock = material == PlaceableItemType::Rock;
    // Only a rock is sooner, in two thirds of the time, 0.4 seconds instead of 0.6; a stone keeps
    // the full time and shares just the easing.
    moveTweener_ = engine::MoveYTo(GetObject(), endValue, isRock ? duration * 2 / 3 : duration);
    moveTweener_.SetEase(isStone || isRock ? Ease::InQuart : Ease::OutQuad);
    co_await moveTweener_.End();
}

base::Task<> PlaceableChildFacade::AppearFrom(float height) {
    PutHome();
    GetTransform().SetPosition(initLocalPos_ + Vec2{0, height});
    StartFade(0, 1, mapManager_->appearFadeTime);
    scaleTweener_.Kill();
    const PlaceableItemType material = container_.placeableItemType;
    // A negative height means coming from below, where nothing is squashed. Squash is not awaited,
    // so it runs beside the fall.
    if (height > 0 && (material == PlaceableItemType::Grass || material == PlaceableItemType::Flower))
        Squash();
    moveTweener_.Kill();
    co_await DOLocalMoveY(initLocalPos_.y, mapManager_->appearMoveTime);
}

void PlaceableChildFacade::Squash() {
    const Vec2 low{initLocalScale_.x, initLocalScale_.y * 0.8f};
    // Two loops of half the time each press the piece to 80 percent of its height and back, a
    // vertical scale of 1 going to 0.8; the width stays.
    scaleTweener_ = engine::ScaleTo(GetObject(), low, mapManager_->appearScaleTime / 2);
    scaleTweener_.SetLoops(2, engine::Loop::Yoyo).OnComplete([this] {
        GetTransform().SetScale(initLocalScale_);
    });
}

// Grows from zero to the home scale, slowly in the whole appearScaleTime with a gentle start,
// otherwise in half of it at an even pace. The growth is not awaited: the task's length comes from
// the delays and the hop.
base::Task<> PlaceableChildFacade::AppearGrowing(bool slowly) {
    PutHome();
    StartFade(0, 1, mapManager_->appearFadeTime * 4);
    GetTransform().SetScale(0);
    ScaleBy(1, mapManager_->appearScaleTime * (slowly ? 1 : 0.5f))
        .SetEase(slowly ? Ease::InQuart : Ease::Linear);
    moveTweener_.Kill();
    const PlaceableItemType material = container_.placeableItemType;
    const bool isSoft = material == PlaceableItemType::Grass || material == PlaceableItemType::Flower;
    // Firm pieces that grow slowly wait the full appearMoveTime and stay on the ground; the rest
    // wait half of it and hop.
    if (slowly && !isSoft) {
        co_await base::Delay(mapManager_->appearMoveTime);
        co_return;
    }
    co_await base::Delay(mapManager_->appearMoveTime / 2);
    co_await Hop();
}

base::Task<> PlaceableChildFacade::Hop() {
    // Each half of the hop lasts a fifth, so with an appearMoveTime of 1 the wait and the hop take
    // 0.5 + 0.2 + 0.2 = 0.9 seconds; DOLocalMoveY shortens the hop for a rock.
    const float seconds = mapManager_->appearMoveTime / 5;
    co_await DOLocalMoveY(initLocalPos_.y + mapManager_->appearOrderY_Repeat * MapUnit, seconds);
    co_await DOLocalMoveY(initLocalPos_.y, seconds);
}

base::Task<> PlaceableChildFacade::AppearYoyo() {
    PutHome();
    StartFade(0, 1, mapManager_->appearMoveTime);
    scaleTweener_.Kill();
    moveTweener_.Kill();
    // The wait, the growth to 1.1 and the return take a quarter each, so the task ends while the
    // last quarter of the fade is still to run.
    const float seconds = mapManager_->appearMoveTime / 4;
    co_await base::Delay(seconds);
    co_await DOScale(initLocalScale_ * 1.1f, seconds);
    co_await DOScale(initLocalScale_, seconds);
}

base::Task<> PlaceableChildFacade::Wipe(PlaceableSetterType type, bool isShown) {
    // Cut off from the left means that the edge travels from the right one, and the other way round.
    const GradationType edge = type == PlaceableSetterType::CutOffFromUp     ? GradationType::Up
                               : type == PlaceableSetterType::CutOffFromDown ? GradationType::Down
                               : type == PlaceableSetterType::CutOffFromLeft ? GradationType::Right
                                                                             : GradationType::Left;
    PutHome();
    // An earlier fade may have left the pictures transparent, and then the wipe would have nothing
    // to show.
    SetAlpha(1);
    auto* const wipe = grounds_->gamePools->Spawn<SpriteGradation>("SpriteGradation", true, &GetObject());
    if (!wipe || !GetSpriteRenderer()) co_return GetObject().SetActive(isShown);
    const Action switchPiece = [this, isShown] { GetObject().SetActive(isShown); };
    if (isShown)
        co_await wipe->StartGradation_Show(*GetSpriteRenderer(), edge, mapManager_->appearCutOffTime,
                                           switchPiece);
    else
        co_await wipe->StartGradation_Hide(*GetSpriteRenderer(), edge, mapManager_->disappearCutOffTime,
                                           switchPiece);
}

// Shrinks, then grows and fades, and rises or falls meanwhile.
void PlaceableChildFacade::VanishInTwoSteps(float rise, Action onComplete) {
    const MapManager& map = *mapManager_;
    GetTransform().SetScale(initLocalScale_);
    // The second step starts only when the shrinking is over. Fade, growth and move then run
    // together, and it is the end of the fade that hides the piece and calls back.
    ScaleBy(map.disappearScaleValue_Smaller, map.disappearScaleTime_Smaller)
        .OnComplete([this, &map, rise, onComplete = std::move(onComplete)] {
            StartFade(1, 0, map.disappearFadeTime, [this, onComplete] { DisappearComplete(onComplete); });
            ScaleBy(map.disappearScaleValue_Larger, map.disappearScaleTime_Larger);
            if (rise == 0) return;
            moveTweener_.Kill();
            moveTweener_ =
                engine::MoveYTo(GetObject(), initLocalPos_.y + rise, map.disappearScaleTime_Larger);
        });
}

void PlaceableChildFacade::FlyAway(Action onComplete) {
    scaleTweener_.Kill();
    GetTransform().SetScale(initLocalScale_);
    StartFade(1, 0, mapManager_->disappearFadeTime,
              [this, onComplete = std::move(onComplete)] { DisappearComplete(onComplete); });
    moveTweener_.Kill();
    // The end is counted from the home place, but the piece is not put there first, so it leaves
    // from wherever it stands.
    moveTweener_ = engine::MoveYTo(GetObject(), initLocalPos_.y + mapManager_->disappearOrderY * MapUnit,
                                   mapManager_->disappearScaleTime_Larger);
    moveTweener_.SetEase(Ease::OutQuart);
}

}  // namespace QX
