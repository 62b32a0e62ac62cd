/*
 * Drives the small signs on an item's view from the item's own features. On Initialize a part
 * looks up its feature, subscribes to it and hands the subscription to the facade's Disposable(),
 * which the parts share; from then on new values show, hide or animate the sign. What a part does
 * when the feature is missing differs: some switch their object off, others leave it alone.
 * Endless tweens and spawned effects are ended in OnDisabled.
 */
#include "game/boardview/item/facade_marks.h"

#include "engine/core/app.h"
#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/board/features/product_progress.h"
#include "game/board/features/reaching_product.h"
#include "game/board/services/item_chest_manager.h"

namespace QX::ItemView {

using engine::Ease;
using engine::Loop;

// ---- Timer

void MonoFacadeTimer::Initialize(ItemContainer& item, const ItemSpawnInfo&) {
    productProgress_ = &item.ProductProgress();
    GetObject().SetActive(false);
    // Hidden until some progress is active; without any progress there is nothing to subscribe to.
    if (productProgress_->empty()) return;
    // A repeated value is dropped, or a second true would start the pop-in from zero again.
    Facade().Disposable() += ItemProductProgressExtensions::ObservableActiveProgress(*productProgress_)
                                 .DistinctUntilChanged()
                                 .Subscribe([this](bool active) { active ? Show() : Hide(); });
}

// At a progress of 0.25 a quarter is filled and the hand stands at -90 degrees.
void MonoFacadeTimer::OnFixedUpdate() {
    const float progress = ItemProductProgressExtensions::Progress(*productProgress_);
    image_->SetFillAmount(progress);
    hand_->GetTransform().SetRotation(-360 * progress);
}

void MonoFacadeTimer::Show() {
    // Brings image and hand up to date first, so that no old reading appears.
    OnFixedUpdate();
    GetObject().SetActive(true);
    GetTransform().SetScale(0);
    // A Hide still shrinking would switch the object off once done.
    engine::KillTweens(GetObject());
    engine::ScaleTo(GetObject(), 1, 0.15f).SetLate().OnComplete([this] {
        // Swells to 1.2 and back, two seconds each way, until the tweens are killed.
        engine::ScaleTo(GetObject(), 1.2f, 2).SetLoops(-1, Loop::Yoyo);
    });
}

void MonoFacadeTimer::Hide() {
    // A false that comes before the first true has nothing to hide.
    if (!GetObject().ActiveSelf()) return;
    // The endless swell would work against the shrinking.
    engine::KillTweens(GetObject());
    engine::ScaleTo(GetObject(), 0, 0.15f).SetLate().OnComplete([this] { GetObject().SetActive(false); });
}

void MonoFacadeTimer::OnDisabled() {
    engine::KillTweens(GetObject());
}

void MonoFacadeTimer::Members(base::MembersOf<MonoFacadeTimer>& list) {
    list.Add("Image", &MonoFacadeTimer::image_).Add("Hand", &MonoFacadeTimer::hand_);
}
ENGINE_COMPONENT(MonoFacadeTimer)

// ---- Energy, and what drops by itself

// One tween for all of it: nothing is made anew while the board rests.
void MonoFacadePulse::OnEnabled() {
    // The component is the tween's target, so OnDisabled can kill this one by the same key.
    engine::Tween pulse = engine::Tween::Sequence().SetTarget(*this).SetLoops(-1);
    if (particle_) pulse.AppendCallback([this] { particle_->Play(); });
    // Six legs of 0.35 s are three swells in 2.1 s; with the pause of 1.9 s a round takes 4 s.
    pulse.Append(
        engine::ScaleTo(*transformScale_, 1.05f, 0.35f).SetEase(Ease::OutQuad).SetLoops(6, Loop::Yoyo));
    pulse.AppendInterval(1.9f);
}

void MonoFacadePulse::OnDisabled() {
    engine::KillTweens(*this);
    // The kill may come in mid-swell, so the scale is put back by hand.
    transformScale_->GetTransform().SetScale(1);
}

void MonoFacadePulse::Members(base::MembersOf<MonoFacadePulse>& list) {
    list.Add("TransformScale", &MonoFacadePulse::transformScale_)
        .Add("Particle", &MonoFacadePulse::particle_);
}

void MonoFacadeEnergy::Initialize(ItemContainer& item, const ItemSpawnInfo&) {
    const auto* const energy = item.TryResolve<IItemShowEnergy>();
    if (!energy) return GetObject().SetActive(false);
    // Only the icon is left out for these items; the rest of the sign still follows ShowEnergy.
    goIconEnergy_->SetActive(!DataItem::IsFlowerGardenFixedItem(item.ItemType()));
    Facade().Disposable() +=
        energy->ShowEnergy().Subscribe([this](bool shown) { GetObject().SetActive(shown); });
}

void MonoFacadeEnergy::Members(base::MembersOf<MonoFacadeEnergy>& list) {
    list.Add("GoIconEnergy", &MonoFacadeEnergy::goIconEnergy_).Inherit<MonoFacadePulse>();
}
ENGINE_COMPONENT(MonoFacadeEnergy)

void MonoFacadeSelfReachingProductEffect::Initialize(ItemContainer& item, const ItemSpawnInfo&) {
    const auto* const producer = item.TryResolve<ItemSelfReachingProduct>();
    if (!producer) return GetObject().SetActive(false);
    // Shown while nothing is charging, hence the negation.
    Facade().Disposable() +=
        producer->ActiveProgress().Subscribe([this](bool charging) { GetObject().SetActive(!charging); });
}

void MonoFacadeSelfReachingProductEffect::Members(
    base::MembersOf<MonoFacadeSelfReachingProductEffect>& list) {
    list.Inherit<MonoFacadePulse>();
}
ENGINE_COMPONENT(MonoFacadeSelfReachingProductEffect)

// ---- Chests

void MonoFacadeChest::Construct(base::Container& scene) {
    chestManager_ = &scene.Resolve<ItemChestManager>();
}

void MonoFacadeChest::Initialize(ItemContainer& item, const ItemSpawnInfo&) {
    Reset();
    const auto* const chest = item.TryResolve<IItemChest>();
    if (!chest) return;
    // The hint to open depends on two sources, so a change in either reads both again: while a
    // chest is being opened, no unopened one shows it.
    const auto update = [this, chest](const auto&) {
        const ChestState state = chest->ChestState().Value();
        goPossibleOpen_->SetActive(state == ChestState::NotOpen && !chestManager_->OpeningChest().Value());
        goPossibleTab_->SetActive(state == ChestState::Opened);
    };
    Facade().Disposable() += chest->ChestState().Subscribe(update);
    Facade().Disposable() += chestManager_->OpeningChest().Subscribe(update);
}

void MonoFacadeChest::Reset() {
    goPossibleOpen_->SetActive(false);
    goPossibleTab_->SetActive(false);
}

void MonoFacadeChest::Members(base::MembersOf<MonoFacadeChest>& list) {
    list.Add("GoPossibleOpen", &MonoFacadeChest::goPossibleOpen_)
        .Add("GoPossibleTab", &MonoFacadeChest::goPossibleTab_);
}
ENGINE_COMPONENT(MonoFacadeChest)

// ---- Advertisement, quest

void MonoFacadeSpeedUpAd::Initialize(ItemContainer& item, const ItemSpawnInfo&) {
    // Off at once; later changes go through In and Out.
    target_->GetObject().SetActive(false);
    const auto* const control = item.TryResolve<IItemSpeedUpAdCtrl>();
    if (!control) return;
    Facade().Disposable() += control->ObservablePossibleSpeedUp().Subscribe(
        [this](bool possible) { possible ? target_->In() : target_->Out(); });
}

void MonoFacadeSpeedUpAd::Members(base::MembersOf<MonoFacadeSpeedUpAd>& list) {
    list.Add("Target", &MonoFacadeSpeedUpAd::target_);
}
ENGINE_COMPONENT(MonoFacadeSpeedUpAd)

void MonoFacadeQuestNotice::Initialize(ItemContainer& item, const ItemSpawnInfo&) {
    // Without the feature the object stays as it is; HandlerDispose switches it off.
    if (const auto* const quest = item.TryResolve<IItemQuestNotice>())
        Facade().Disposable() +=
            quest->Notice().Subscribe([this](bool asked) { GetObject().SetActive(asked); });
}
ENGINE_COMPONENT(MonoFacadeQuestNotice)

// ---- Boosters

void MonoFacadeActiveBooster::Initialize(ItemContainer& item, const ItemSpawnInfo&) {
    // The type is captured by value, so Play needs nothing from the item.
    if (const IItemBooster* const booster = item.Booster())
        Facade().Disposable() +=
            booster->ObservableActive().Subscribe([this, type = item.ItemType()](base::Unit) { Play(type); });
}

void MonoFacadeActiveBooster::Play(ItemType type) {
    const auto effect = boosterDict_.find(type);
    // A type without a template leaves an earlier effect running.
    if (effect == boosterDict_.end()) return;
    // Destroys the earlier effect, so there is one at most.
    OnDisabled();
    goEffect_ = engine::App::Instance()->Templates().Instantiate(*effect->second, GetObject());
}

void MonoFacadeActiveBooster::OnDisabled() {
    if (goEffect_) goEffect_->Destroy();
    goEffect_ = nullptr;
}

void MonoFacadeActiveBooster::Members(base::MembersOf<MonoFacadeActiveBooster>& list) {
    list.Add("BoosterDict", &MonoFacadeActiveBooster::boosterDict_);
}
ENGINE_COMPONENT(MonoFacadeActiveBooster)

void MonoFacadeApplyBooster::Initialize(ItemContainer& item, const ItemSpawnInfo&) {
    const auto* const effect = item.TryResolve<IItemBoosterEffect>();
    if (!effect) return;
    Facade().Disposable() += effect->ObservableApply().Subscribe([this](bool applied) {
        animator_->SetEnabled(applied);
        go_->SetActive(applied);
        // The animator may stop in mid-beat and leave an odd scale behind.
        if (!applied) animator_->GetTransform().SetScale(1);
    });
}

void MonoFacadeApplyBooster::Members(base::MembersOf<MonoFacadeApplyBooster>& list) {
    list.Add("Animator", &MonoFacadeApplyBooster::animator_).Add("Go", &MonoFacadeApplyBooster::go_);
}
ENGINE_COMPONENT(MonoFacadeApplyBooster)

}  // namespace QX::ItemView
