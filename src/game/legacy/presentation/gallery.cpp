/*
 * Holds the small demonstrations behind the gallery's cards. A card looks up its function by name
 * in the table when it starts, and a tap calls it with the card's stage, whose children are found
 * by name. The functions keep no state of their own: those that toggle something read the present
 * state from the components and choose the other one. Many end with a hop of some object, which
 * makes a completion callback visible.
 */
#include "game/legacy/presentation/gallery.h"

#include <map>

#include "base/message_broker.h"
#include "engine/core/app.h"
#include "engine/ui/members.h"
#include "game/legacy/framework/define_values.h"
#include "game/legacy/framework/time_manager.h"
#include "game/legacy/presentation/collect_effects.h"
#include "game/legacy/presentation/display.h"
#include "game/legacy/presentation/effectors.h"
#include "game/legacy/presentation/motion.h"
#include "game/legacy/presentation/number_auto_count_effect.h"
#include "game/legacy/presentation/particle_effects.h"
#include "game/legacy/screens/coin_save_manager.h"
#include "game/legacy/screens/rental_content.h"
#include "game/legacy/screens/time_test.h"
#include "game/legacy/screens/tutorial_manager_lobby.h"
#include "game/legacy/screens/ui_life_timer.h"

namespace Legacy {

namespace {

using engine::Object;

// The child must exist under exactly this name, since the result of the search is used unchecked.
template <class T>
T& On(const Object& stage, std::string_view name) {
    return stage.FindChild(name)->Need<T>();
}

void Hop(const Object& stage, std::string_view name) {
    engine::PunchScale(*stage.FindChild(name), {0.3f, 0.3f}, 0.4f, 4);
}

// ---- Motion

void FlyInABow(const Object& stage) {
    // Flies to the mirrored x, so the next tap flies back. IsLeft changes with the side, which
    // keeps the bow on top both ways: from -100 to 100 and from 100 to -100 the control point lies
    // 110 above the middle.
    auto& coin = On<BezierMoveTween>(stage, "Coin");
    const engine::Vec2 here = coin.GetTransform().Position();
    coin.PlayLocalBezier(
        {.From = here, .To = {-here.x, here.y}, .Height = 110, .Duration = 0.8f, .IsLeft = here.x < 0});
}

void FlyAlongAPath(const Object& stage) {
    auto& bee = On<PathTweenControl>(stage, "Bee");
    // The places are read anew at each tap. The bee needs at least four way points of its own, as
    // UpdateWayPoint refuses an index beyond them.
    for (int i = 0; i < 4; ++i)
        bee.UpdateWayPoint(i, stage.FindChild("Point" + std::to_string(i))->GetTransform().WorldPosition());
    // Index 1 is the second point, so Point1 hops after two of the equal time steps. The callbacks
    // refer to the stage object itself and not to a local variable, so they may run after this
    // function has returned, as long as the stage exists.
    bee.Do(1, [&stage] { Hop(stage, "Point1"); }, [&stage] { Hop(stage, "Bee"); });
}

void FollowTheButterfly(const Object& stage) {
    On<Follower>(stage, "Frog")
        .SetTarget(*stage.FindChild("Home"), *stage.FindChild("Butterfly"), 1,
                   [&stage] { Hop(stage, "Frog"); });
}

void CollectCoins(const Object& stage) {
    auto& coin = On<UICoinCollectEffect>(stage, "Flying");
    // A fixed start, wherever the last flight left the coin.
    coin.GetTransform().SetPosition({-100, -60});
    coin.Init();
    coin.MoveEffect(stage.FindChild("Purse")->GetTransform().WorldPosition());
    On<NumberAutoCountEffect>(stage, "Count").Play(0, 1500, 1.2f, [&stage] { Hop(stage, "Count"); });
}

// ---- Effects

void PlayEffect(const Object& stage) {
    auto& lamp = On<Effector>(stage, "Lamp");
    // Replaces the listener of the last tap, so repeated taps do not add up to several hops.
    lamp.AddOnCompleteListener([&stage] { Hop(stage, "Star"); });
    lamp.Play("Swing");
}
void PlayTimedEffect(const Object& stage) {
    // A tap during a running play completes that one at once, so the star hops for it before the
    // new time is over.
    On<EffectorByTimer>(stage, "Pumpkin").Play("Turn", [&stage] { Hop(stage, "Star"); });
}
void CelebrateGoal(const Object& stage) {
    On<FX_GoalCollect>(stage, "Goal").Play();
}
void PuffPetals(const Object& stage) {
    Object& puff =
        *stage.GetScene().GetApp().Templates().Instantiate("Earlier/GalleryPuff", const_cast<Object&>(stage));
    // Takes the emitter out of the puff's parent before it plays, so the petals do not move with
    // the stage.
    puff.Need<UIParticlePlayer>().PlayWithoutParent();
}

// ---- Display

void Zoom(const Object& stage) {
    auto& flower = On<UIZoom>(stage, "Flower");
    // The present scale chooses the direction, so no flag has to be kept.
    const bool isLarge = flower.GetTransform().Scale().x > 1.9f;
    flower.SetVal(isLarge ? -20.0f : 5.0f);
}
void SwapOrder(const Object& stage) {
    auto& chair = On<CanvasChangeOrder>(stage, "Chair");
    // One above the flowers: with the flowers at 3, a chair at 4 returns to its default and any
    // other goes to 4.
    const int front = On<engine::Canvas>(stage, "Flowers").SortOrder() + 1;
    if (chair.TargetCanvas()->SortOrder() == front)
        chair.ReturnToDefault();
    else
        chair.ChangeOrder(front);
}
void SwitchMask(const Object& stage) {
    auto& window = On<SpriteMaskControl>(stage, "Window");
    if (On<engine::RectMask>(stage, "Window").Enabled())
        window.Off();
    else
        window.On();
}
void SwapLayers(const Object& stage) {
    RVSortingGroup& bush = *stage.GetScene().FindActive<RVSortingGroup>();
    // From Default the bush first goes to the background, and from then on it changes between
    // background and foreground. The setter only stores the layer, so Apply must follow.
    const bool isBehind = bush.SortingLayer() == SortingLayerName::Background;
    bush.SetSortingLayer(isBehind ? SortingLayerName::Foreground : SortingLayerName::Background);
    bush.Apply();
}

// ---- Timers and screens

void CountDownTheFee(const Object& stage) {
    constexpr float soon = 6;
    if (!CoinSaveManager::IsTimeOver()) return;
    auto& text = On<engine::Text>(stage, "Left");
    // Drops the handlers of an earlier countdown, which would otherwise run beside the new ones.
    // Both are subscribed before the time is registered, so that no message of the new countdown
    // is missed.
    text.Subscriptions().Clear();
    text.Subscriptions() += base::Receive<CoinTimeSecondData>().Subscribe(
        [&text](const CoinTimeSecondData& data) { text.SetText(data.RemainTimeString); });
    text.Subscriptions() += base::Receive<CoinTimeSecondComplete>().Subscribe(
        [&text](const CoinTimeSecondComplete&) { text.SetText(""); });
    On<CoinSaveManager>(stage, "Fee").RegisterTime(soon);
}

void ChangeLives(const Object& stage) {
    auto& lives = On<UILifeTimer>(stage, "Lives");
    if (stage.FindChild("Lives/Unlimited")->ActiveSelf())
        lives.UIShowMaxLife();
    else
        lives.UIShowUnlimitedLife();
}

void ShowBothClocks(const Object& stage) {
    auto& clocks = On<TimeTest>(stage, "Clocks");
    const int seconds = static_cast<int>(TimeManager::getRemainTime("quest"));
    clocks.timeCallBack1(seconds);
    clocks.timeCallBack2(seconds);
}

void Guide(const Object& stage) {
    DefineValues::CanvasScaleFactor = stage.GetInParents<engine::Canvas>()->CanvasScale();
    TutorialManager_Lobby& guide = *TutorialManager_Lobby::Instance();
    // The first tap creates the tutorial and then starts it; a tap while it is in progress moves
    // it one step on.
    if (guide.IsTutorialInProgress()) {
        guide.MoveNextStep(Enum_TutorialCode::FirstSlot);
        return;
    }
    guide.CreateTutorial(Enum_TutorialCode::FirstSlot);
    guide.TutorialStart(Enum_TutorialCode::FirstSlot, {});
}

void ShowRental(const Object& stage) {
    On<RentalFeeEpisodeItem>(stage, "Rental").SetData(10003, "Earlier_Gallery_Rental");
}

// The keys are what a card's show_ must contain. A new demonstration needs a function and an entry
// here.
const std::map<std::string, void (*)(const Object& stage), std::less<>> shows{
    {"Bow", FlyInABow},
    {"Path", FlyAlongAPath},
    {"Follow", FollowTheButterfly},
    {"Count", CollectCoins},
    {"Effect", PlayEffect},
    {"TimedEffect", PlayTimedEffect},
    {"Goal", CelebrateGoal},
    {"Petals", PuffPetals},
    {"Zoom", Zoom},
    {"Order", SwapOrder},
    {"Mask", SwitchMask},
    {"Layers", SwapLayers},
    {"Fee", CountDownTheFee},
    {"Lives", ChangeLives},
    {"Clocks", ShowBothClocks},
    {"Guide", Guide},
    {"Rental", ShowRental},
    {"Holes", [](const Object& stage) { Hop(stage, "Behind"); }},
    // Turns by itself.
    {"Page", [](const Object&) {}}};

}  // namespace

void GalleryCard::OnStart() {
    const Object* const stage = GetObject().FindChild("Stage");
    // Looked up at the start, so a card with an unknown name throws here and not at the first tap.
    // The handler keeps a plain pointer to the stage, which must exist as long as the button can
    // be tapped.
    const auto show = shows.at(show_);
    Subscriptions() +=
        GetObject().Need<engine::Button>().Clicks().Subscribe([show, stage](base::Unit) { show(*stage); });
}

void GalleryCard::Members(base::MembersOf<GalleryCard>& list) {
    list.Add("Show", &GalleryCard::show_);
}
ENGINE_COMPONENT(GalleryCard)

}  // namespace Legacy
