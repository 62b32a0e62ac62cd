/*
 * Shows a garden factory in the scene and passes the player's taps on to it. One component waits
 * for the container of its slot and hands it to the parts below it, which show the unlock button,
 * the wish, and the work with its products. The parts put their subscriptions to the container
 * into one shared bag, which is emptied before the container goes or another is bound. Taps change
 * the container or the board, and the pictures mostly follow from the properties observed there,
 * so a part has to show the state it finds when bound as well as later changes.
 */
#include "game/events/garden/flower_garden_factory_views.h"

#include "engine/core/object.h"
#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/board/merge_board_manager.h"
#include "game/board/services/item_stack_manager.h"
#include "game/boardview/info/item_picture.h"
#include "game/boardview/info/ui_view_item_info.h"
#include "game/data/episode/global_functions.h"
#include "game/events/lobby_event_manager.h"
#include "game/sound/play_sfx.h"
#include "game/ui/hud/flights/get_effect_manager.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/neighbours.h"
#include "game/util/reactive_extensions.h"
#include "game/util/time_util.h"
#include "game/util/zen_id.h"

namespace QX {

static constexpr float ScaleSeconds = 0.3F;
static constexpr float ArrivalSeconds = 0.9F;  // until the goods have flown to the workshop

// --- FlowerGardenFactory --------------------------------------------------------------------------------

void FlowerGardenFactoryAnimator::Trigger(std::string_view name) {
    GetObject().Need<engine::Animator>().SetTrigger(name);
}

void FlowerGardenFactory::Construct(base::Container& scene) {
    auto& factories = scene.Resolve<FlowerGardenFactoryContainerManager>();
    // The manager signals this before it destroys its containers, so no part is left with a
    // reference to one that is gone.
    Subscriptions() += factories.ObservableClear().Subscribe([this](base::Unit) { bound_.Clear(); });
    // The slot is the index of the container. A negative one turns into a huge number here, which
    // no container matches, so nothing is ever bound.
    Subscriptions() += factories.ObservableGetContainer(static_cast<std::size_t>(slot_))
                           .Subscribe([this](FlowerGardenFactoryContainer* container) { Init(*container); });
}

void FlowerGardenFactory::Init(FlowerGardenFactoryContainer& container) {
    // Without this a second binding would leave the old subscriptions running beside the new ones,
    // and a tap would count twice.
    bound_.Clear();
    auto& animator = GetObject().Need<FlowerGardenFactoryAnimator>();
    for (auto* const part : GetObject().AllInChildren<FlowerGardenFactoryInitBase>(true))
        part->Init(container, animator, bound_);
}

// --- FlowerGardenFactoryUnlock --------------------------------------------------------------------------

void FlowerGardenFactoryUnlock::Init(FlowerGardenFactoryContainer& container,
                                     FlowerGardenFactoryAnimator& animator,
                                     base::SubscriptionBag& disposable) {
    auto& factory = container.GardenFactoryOpen;
    engine::Object& button = button_->GetObject();
    button.SetActive(!factory.IsOpen().Value());
    // Opening a factory shrinks the button to 0, so a view that is bound again needs its full size
    // back.
    button.GetTransform().SetScale(1);
    textJewel_->SetText(GlobalFunctions::GetAmountWithComma(GardenFactoryOpen::GetOpenJewel()));
    disposable +=
        WhereFalse(factory.IsOpen().AsObservable()).Subscribe([&animator](bool) { animator.AniLock(); });
    // Changes() leaves out the present value, so a factory that was open already doesn't play its
    // unlocking again.
    disposable += WhereTrue(factory.IsOpen().Changes()).Subscribe([&](bool) {
        animator.AniUnlock();
        engine::ScaleTo(button, 0, 0.25F);
    });
    // The button can still be hit while it shrinks; the filter drops such taps once the factory is
    // open.
    disposable += OnClickSoundAsObservable(*button_)
                      .Where([&factory](base::Unit) { return !factory.IsOpen().Value(); })
                      .ThrottleFirst(0.25)
                      .Subscribe([&factory](base::Unit) {
                          // The sound belongs to a successful purchase; without enough jewels
                          // TryOpen() returns false and nothing is played.
                          if (factory.TryOpen()) PlaySfx(SFX::qx_evt_web_remove);
                      });
}

// --- FlowerGardenFactoryQuestItem -----------------------------------------------------------------------

void FlowerGardenFactoryQuestItem::Construct(base::Container&) {
    Subscriptions() += OnClickSoundAsObservable(*buttonInfo_).Subscribe([this](base::Unit) {
        // Before the first Init() there is no item to tell about, and the info view may not exist.
        if (type_ != ItemType{} && UIViewItemInfo::Instance) UIViewItemInfo::Instance->Show(type_);
    });
}

void FlowerGardenFactoryQuestItem::Init(const FlowerGardenFactoryQuestManager& quests, ItemType type) {
    type_ = type;
    ItemPicture::Set(imageIcon_.Get(), type);
    // Kept apart from the shared bag, because each new wish replaces it while the container stays
    // bound. It answers at once, so the marks of the former item don't linger.
    presence_ = quests.ObservableHasQuestItem(type).Subscribe([this](bool present) { OnComplete(present); });
}

void FlowerGardenFactoryQuestItem::OnComplete(bool present) {
    for (const auto& object : goComplete_) object->SetActive(present);
}

// --- FlowerGardenFactoryQuest ---------------------------------------------------------------------------

void FlowerGardenFactoryQuest::Init(FlowerGardenFactoryContainer& container,
                                    FlowerGardenFactoryAnimator& animator,
                                    base::SubscriptionBag& disposable) {
    // InitItem() uses this pointer, so it has to be set before the first item is shown.
    quests_ = &scene_->Resolve<FlowerGardenFactoryQuestManager>();
    auto& quest = container.GardenFactoryQuest;
    for (int i = 0; i < quest.QuestItems().Count(); ++i) InitItem(i, quest.QuestItems()[i]);
    // NewQuest() clears the list and adds two items, which arrive here with the indices 0 and 1.
    // The clearing itself isn't observed, so the old icons stay until they are replaced.
    disposable += quest.QuestItems().ObserveAdd().Subscribe(
        [this](const auto& added) { InitItem(added.Index, added.Value); });

    // What it was given stays there while it works, behind the time.
    const auto isShown = [&quest, &work = container.GardenFactoryProduct] {
        return quest.PossibleQuest().Value() || work.InProduction().Value();
    };
    // Several changes in one frame lead to one answer, and isShown reads both values at that
    // moment instead of trusting the one that was sent.
    disposable +=
        Merge(quest.PossibleQuest().Changes(), container.GardenFactoryProduct.InProduction().Changes())
            .BatchFrame()
            .Subscribe([this, isShown](auto) { ScaleTo(isShown(), false); });
    // The first wish of a factory that opens now is part of its opening.
    disposable += WhereTrue(quest.PossibleQuest().AsObservable())
                      .Skip(container.GardenFactoryOpen.IsOpen().Value() ? 0 : 1)
                      .Subscribe([&animator](bool) { animator.AniIdle(); });
    // On binding, the panel takes its size without a tween; only later changes are animated.
    ScaleTo(isShown(), true);

    // A workshop at work still lists what it was given.
    disposable += quests_->ObservableIsComplete(quest).Subscribe(
        [this, &quest](bool complete) { OnIsComplete(complete && quest.PossibleQuest().Value()); });
    // Both conditions are asked again at the tap, since the board may have changed after the
    // button was shown. Once the work has begun PossibleQuest is false, which also stops a second
    // tap from handing over items again.
    disposable +=
        OnClickSoundAsObservable(*button_)
            .Where([&quest](base::Unit) { return quest.PossibleQuest().Value() && quest.IsComplete(); })
            .ThrottleFirst(3)
            .Subscribe([this, &quest](base::Unit) { CompleteQuest(quest); });
}

void FlowerGardenFactoryQuest::InitItem(int index, ItemType type) {
    // A wish with more items than the view has places shows only the first ones.
    if (index < static_cast<int>(items_.size()))
        items_[static_cast<std::size_t>(index)]->Init(*quests_, type);
}

void FlowerGardenFactoryQuest::ScaleTo(bool show, bool immediate) {
    // Tweens are stopped before the sizes are compared. A panel still at 0 may have a delayed
    // showing ahead of it; if it is now to be hidden, the next check returns early, and that
    // showing would otherwise still come.
    engine::KillTweens(GetObject());
    const float scale = show ? scale_ : 0;
    if (GetTransform().Scale().x == scale) return;
    if (immediate) return GetTransform().SetScale(scale);
    // Showing waits for a delay of 1, hiding begins at once. A tween that was cut off continues
    // from the size it had reached.
    engine::ScaleTo(GetObject(), scale, ScaleSeconds).SetDelay(show ? 1 : 0);
}

void FlowerGardenFactoryQuest::BalloonScaleAni(bool pulse) {
    engine::KillTweens(*balloon_);
    // The endless pulse can be stopped anywhere between 0.95 and 1, so the size is put back before
    // it starts again or rests.
    balloon_->GetTransform().SetScale(1);
    if (pulse)
        engine::ScaleTo(*balloon_, 0.95F, 0.5F)
            .SetEase(engine::Ease::InOutSine)
            .SetLoops(-1, engine::Loop::Yoyo);
}

// Runs on each answer of the check and not only when the result changes, so the message can be
// published repeatedly for the same wish. The pulse is restarted each time and doesn't pile up.
void FlowerGardenFactoryQuest::OnIsComplete(bool complete) {
    button_->GetObject().SetActive(complete);
    BalloonScaleAni(complete);
    if (complete) base::Publish(FlowerFactoryQuestReady{button_->GetObject()});
}

// Doesn't check whether the wish is fulfilled; the filter on the button has done so.
void FlowerGardenFactoryQuest::CompleteQuest(GardenFactoryQuest& quest) {
    const int points = FlowerGardenFactoryQuestManager::GetQuestEventPoints(quest);
    const auto handed = quests_->CompleteQuest(quest);
    // NumberProgress was raised when the wish was drawn, so the first wish is reported as 1.
    scene_->Resolve<LobbyEventManager>().AddCurrentEventPoint(points, quest.NumberProgress(),
                                                              button_->GetTransform().WorldPosition(),
                                                              LobbyEventManager::EarnedBy::Flower_Task);
    PlaySfx(SFX::qx_tap_xp);
    auto& effects = scene_->Resolve<GetEffectManager>();
    // What was taken is matched to the icons by position, and the loop ends with the shorter of
    // the two lists.
    for (std::size_t i = 0; i < handed.size() && i < items_.size(); ++i)
        effects.Get(handed[i].first, handed[i].second, items_[i]->Icon().GetObject());
    base::Publish(FlowerFactoryStartWork{});
}

// --- FlowerGardenFactoryProduct -------------------------------------------------------------------------

void FlowerGardenFactoryProduct::Init(FlowerGardenFactoryContainer& container,
                                      FlowerGardenFactoryAnimator& animator,
                                      base::SubscriptionBag& disposable) {
    ObserveWork(container, animator, disposable);
    ObserveProducts(container, disposable);
}

void FlowerGardenFactoryProduct::ObserveWork(FlowerGardenFactoryContainer& container,
                                             FlowerGardenFactoryAnimator& animator,
                                             base::SubscriptionBag& disposable) {
    auto& factory = container.GardenFactoryProduct;
    auto& timeSkip = container.GardenFactoryTimeSkip;
    engine::Object& button = buttonTimeSkip_->GetObject();
    button.GetTransform().SetScale(0);
    // The button appears once the goods have arrived, and is at full size after 0.9 + 0.3 = 1.2
    // seconds. Stopping the tweens first keeps a delayed showing from coming after the work has
    // ended.
    disposable += factory.InProduction().Subscribe([&button](bool works) {
        engine::KillTweens(button);
        engine::ScaleTo(button, works ? 1 : 0, ScaleSeconds).SetDelay(works ? ArrivalSeconds : 0);
    });
    // Work that was under way before the binding goes straight to its loop; the start animation
    // and its sound are for work that begins while the view is bound.
    if (factory.InProduction().Value()) animator.AniLooWork();
    disposable += WhereTrue(factory.InProduction().Changes()).Subscribe([&animator](bool) {
        animator.AniStartWork();
        PlaySfx(SFX::qx_evt_factory_start);
    });
    // ProductComplete() ends the production before it sets the amount, so either change alone
    // isn't enough and both are watched. Each product taken while others remain triggers the
    // animation again: with 3 products, at 3, 2 and 1.
    disposable +=
        CombineLatest(factory.InProduction().AsObservable(), factory.ObservableProductAmount().AsObservable())
            .Subscribe([&animator](const auto& state) {
                const auto& [works, products] = state;
                if (!works && products > 0) animator.AniComplete();
            });
    disposable += factory.ObservableRemainTime().Subscribe([this](int seconds) {
        textTime_->SetText(TimeUtil::ToTimeString(base::TimeSpan::FromSeconds(seconds)));
    });
    disposable += timeSkip.TimeSkipJewel().Subscribe(
        [this](int price) { textJewel_->SetText(GlobalFunctions::GetAmountWithComma(price)); });
    disposable += OnClickSoundAsObservable(*buttonTimeSkip_).ThrottleFirst(0.5).Subscribe([&](base::Unit) {
        // No filter is needed before this: TrySpeedUp() itself refuses when nothing is at work,
        // and it works out the price at the moment of the tap.
        timeSkip.TrySpeedUp();
    });
}

void FlowerGardenFactoryProduct::ObserveProducts(FlowerGardenFactoryContainer& container,
                                                 base::SubscriptionBag& disposable) {
    const auto& products = container.GardenFactoryProduct.ObservableProductAmount();
    // All icons start hidden, which matches the 0 that the pairs below begin with.
    for (const auto& product : transProducts_) {
        engine::KillTweens(*product);
        product->GetTransform().SetScale(0);
    }
    // The leading 0 gives the first amount a partner: a factory bound with 2 products yields the
    // pair 0 and 2 and shows two icons. Taking one then yields 2 and 1.
    disposable += products.AsObservable().StartWith(0).Pairwise().Subscribe(
        [this](const auto& change) { ProductIconOnOff(change.first, change.second); });
    disposable += products.Subscribe([this](int count) { buttonProduct_->GetObject().SetActive(count > 0); });
    disposable += OnClickSoundAsObservable(*buttonProduct_).Subscribe([this, &container](base::Unit) {
        OnClickProduct(container);
    });
}

void FlowerGardenFactoryProduct::ProductIconOnOff(int previous, int current) {
    // Only the icons between the two amounts change: from 0 to 3 the icons 0, 1 and 2 grow, from 3
    // to 2 only icon 2 shrinks. Amounts beyond the number of icons are cut off.
    const int last = std::min(std::max(previous, current), static_cast<int>(transProducts_.size()));
    for (int i = std::min(previous, current); i < last; ++i) {
        engine::Object& icon = *transProducts_[static_cast<std::size_t>(i)];
        engine::KillTweens(icon);
        engine::ScaleTo(icon, current > previous ? 1 : 0, ScaleSeconds);
    }
}

void FlowerGardenFactoryProduct::OnClickProduct(FlowerGardenFactoryContainer& container) {
    auto* const board = scene_->Resolve<MergeBoardManager>().BoardContainer().Value();
    // TabProduct() lowers the saved amount, so it is called only when there is a board to receive
    // the item. From here on the item has to be put somewhere.
    const auto type = board ? container.GardenFactoryProduct.TabProduct() : std::nullopt;
    if (!type) return;
    PlaySfx(SFX::qx_tap);
    const MergeItemPtr item = MergeItemLocalFactory::CreateDefault(*type);
    if (const auto cell = board->SlotManager().GetEmptyAnyRandom()) {
        board->ItemContainerManager().CreateByFlowerFactory(item, *cell, transProductSpawn_.Get());
    } else {
        // With no free cell the item goes onto the stack, whether or not the stack's button is
        // there; only the flight towards it depends on the button.
        scene_->Resolve<ItemStackManager>().Push(item);
        engine::Object* const stack = scene_->TryResolve<engine::Object>(ZenId::ButtonStack);
        if (stack)
            scene_->Resolve<GetEffectManager>().Get(*type, transProductSpawn_->GetTransform().WorldPosition(),
                                                    *stack);
    }
    // Stopped first, so that quick taps start the effect anew each time.
    particleProduct_->Stop();
    particleProduct_->Play();
}

// --- Fields ---------------------------------------------------------------------------------------------

void FlowerGardenFactoryAnimator::Members(base::MembersOf<FlowerGardenFactoryAnimator>&) {}
void FlowerGardenFactory::Members(base::MembersOf<FlowerGardenFactory>& list) {
    // Containers are built in the order of the saved factories, so this number also picks the
    // saved record.
    list.Add("Slot", &FlowerGardenFactory::slot_);
}
void FlowerGardenFactoryUnlock::Members(base::MembersOf<FlowerGardenFactoryUnlock>& list) {
    list.Add("TextJewel", &FlowerGardenFactoryUnlock::textJewel_)
        .Add("Button", &FlowerGardenFactoryUnlock::button_);
}
void FlowerGardenFactoryQuestItem::Members(base::MembersOf<FlowerGardenFactoryQuestItem>& list) {
    list.Add("ImageIcon", &FlowerGardenFactoryQuestItem::imageIcon_)
        .Add("GoComplete", &FlowerGardenFactoryQuestItem::goComplete_)
        .Add("ButtonInfo", &FlowerGardenFactoryQuestItem::buttonInfo_);
}
void FlowerGardenFactoryQuest::Members(base::MembersOf<FlowerGardenFactoryQuest>& list) {
    // The order counts: place 0 shows the first item of the wish, place 1 the second.
    list.Add("Items", &FlowerGardenFactoryQuest::items_)
        .Add("Balloon", &FlowerGardenFactoryQuest::balloon_)
        .Add("Button", &FlowerGardenFactoryQuest::button_)
        .Add("Scale", &FlowerGardenFactoryQuest::scale_);
}
void FlowerGardenFactoryProduct::Members(base::MembersOf<FlowerGardenFactoryProduct>& list) {
    // Icon i of Products is shown while more than i products wait, so three icons are enough for
    // the 3 that NewQuest() grants at most.
    list.Add("ButtonTimeSkip", &FlowerGardenFactoryProduct::buttonTimeSkip_)
        .Add("ButtonProduct", &FlowerGardenFactoryProduct::buttonProduct_)
        .Add("TextTime", &FlowerGardenFactoryProduct::textTime_)
        .Add("TextJewel", &FlowerGardenFactoryProduct::textJewel_)
        .Add("ProductSpawn", &FlowerGardenFactoryProduct::transProductSpawn_)
        .Add("Products", &FlowerGardenFactoryProduct::transProducts_)
        .Add("ParticleProduct", &FlowerGardenFactoryProduct::particleProduct_);
}
ENGINE_COMPONENT(FlowerGardenFactoryAnimator)
ENGINE_COMPONENT(FlowerGardenFactory)
ENGINE_COMPONENT(FlowerGardenFactoryUnlock)
ENGINE_COMPONENT(FlowerGardenFactoryQuestItem)
ENGINE_COMPONENT(FlowerGardenFactoryQuest)
ENGINE_COMPONENT(FlowerGardenFactoryProduct)

}  // namespace QX
