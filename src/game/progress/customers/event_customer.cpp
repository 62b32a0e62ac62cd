/*
 * Shows a customer of the event with the things wanted and the coins offered, and plays the
 * farewell when the wish is granted. SetEventId fills the view from the quests object and follows
 * its completion; a click then either starts Complete or points to a thing still missing. Complete
 * runs in a fixed order: read the wish, note the things on the board, grant the quest, then
 * animate and destroy the object. The quests object is kept by pointer and must outlive the
 * customer.
 */
#include "game/progress/customers/event_customer.h"

#include <algorithm>

#include "engine/core/app.h"
#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/assets/atlas_setting.h"
#include "game/board/merge_board_manager.h"
#include "game/data/episode/global_functions.h"
#include "game/progress/customers/event_need_item.h"
#include "game/progress/customers/handing_over.h"
#include "game/sound/play_sfx.h"
#include "game/ui/hud/flights/get_effect_manager.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/screen_manager.h"
#include "game/util/zen_id.h"

namespace QX {

static constexpr float PopSeconds = 0.25f;
static constexpr float TakeSeconds = 0.24f;  // until the things have reached him
static constexpr float GladSeconds = 0.18f;  // before he pays
static constexpr char EventCoinSprite[] = "UI/IconEventCoin";

void EventCustomer::Construct(base::Container& scene) {
    scene_ = &scene;
    Subscriptions() += OnClickSoundAsObservable(*buttonClick_).Subscribe([this](base::Unit) { OnClick(); });
    // Leaving the board screen destroys the customer at once, without the farewell.
    Subscriptions() +=
        scene.Resolve<ScreenManager>().ScreenState().Changes().Subscribe([this](ScreenState screen) {
            if (screen != ScreenState::InGame) GetObject().Destroy();
        });
}

void EventCustomer::OnCreated() {
    // Starts from nothing, so that the tween has something to grow from; OutBack swings a little
    // past full size before it settles.
    GetTransform().SetScale(0);
    engine::ScaleTo(GetObject(), 1, PopSeconds).SetEase(engine::Ease::OutBack);
}

void EventCustomer::SetEventId(ICustomerQuests& quests, int questId) {
    quests_ = &quests;
    questId_ = questId;
    GetObject().SetName(GetObject().Name() + "_" + std::to_string(questId));
    const ICustomerQuests::Wish wish = quests.GetWish(questId);
    imageCustomer_->SetSprite(AtlasSetting::GetEventCustomer(wish.Actor));
    // Without a sprite there is no native size to take, so the size of the template is kept.
    if (imageCustomer_->GetSprite()) imageCustomer_->SetNativeSize();
    // The template's coin picture stays for other currencies and is replaced just for event coins.
    if (wish.Currency == Currencies::EventCoin) imageCoin_->SetSprite(engine::FindSprite(EventCoinSprite));
    textRewardCoin_->SetText(GlobalFunctions::GetAmountWithComma(wish.Coins));
    for (const auto& [type, count] : wish.Needs) {
        engine::Object& item =
            GetScene().GetApp().Templates().Instantiate(*needItem_, *needItemParent_, scene_);
        item.Need<EventNeedItem>().SetData(quests, type, count);
    }
    // Shows the state as it is now; the subscription below takes care of later changes.
    QuestComplete(IsComplete());
    completion_ = quests.ObservableQuestComplete(questId).Subscribe([this](bool all) { QuestComplete(all); });
}

void EventCustomer::QuestComplete(bool result) {
    // The two exclude each other: either the sign of completion or the customer's picture is
    // visible.
    goComplete_->SetActive(result);
    imageCustomer_->GetObject().SetActive(!result);
}

void EventCustomer::OnClick() {
    if (isLeaving_) return;
    if (IsComplete()) return base::Start(GetLife(), Complete());
    const std::vector<EventNeedItem*> items = needItemParent_->AllInChildren<EventNeedItem>();
    // Takes the first unfinished thing in child order, so one click explains one thing, even if
    // several are missing.
    const auto missing = std::ranges::find_if_not(items, &EventNeedItem::IsComplete);
    if (missing != items.end()) (*missing)->ShowInfo();
}

base::Task<> EventCustomer::Complete() {
    Dispose();
    needItemParent_->EachInChildren<EventNeedItem>([](EventNeedItem& item) { item.Dispose(); });
    // Set before the first wait, so that further clicks during the farewell cannot grant the quest
    // again.
    isLeaving_ = true;
    const ICustomerQuests::Wish wish = quests_->GetWish(questId_);  // a granted one may be forgotten
    // Built before CompleteQuest, so that it sees the board as it was before the quest was
    // granted.
    const HandedThings things(*scene_->Resolve<MergeBoardManager>().BoardContainer().Value(), wish);
    // If the quest is refused, there is no sound, flight or joy, but the customer still shrinks
    // and goes.
    const bool isGranted = quests_->CompleteQuest(questId_);
    QuestComplete(false);  // he is seen once more, with what he got
    if (isGranted) {
        PlaySfx(SFX::qx_mission_complete);
        // Neither flight is awaited. Both start together with Rejoice, whose first delay is
        // matched to the arrival of the things.
        things.FlyTo(imageCustomer_->GetObject(), scene_->Resolve<GetEffectManager>());
        FlyCoins(wish);
        co_await Rejoice();
    }
    co_await engine::ScaleTo(GetObject(), 0, PopSeconds).SetEase(engine::Ease::InBack).End();
    // Scaling to zero leaves the object's width as it was, so the gap has to be closed before the
    // object is destroyed, or the neighbours would jump.
    co_await CloseGap();
    GetObject().Destroy();
}

// The others move up.
base::Task<> EventCustomer::CloseGap() {
    // The size is read once, since each step changes it. A width of 200 becomes 150 at a share of
    // 0.25 and 0 at the end, while the height stays.
    const engine::Vec2 size = GetTransform().Size();
    const auto narrow = [this, size](float share) { GetTransform().SetSize({size.x * (1 - share), size.y}); };
    co_await engine::Tween::Value(0.15f, narrow).SetTarget(GetObject()).End();
}

// He takes the things as they reach him, and hops for joy.
base::Task<> EventCustomer::Rejoice() {
    engine::Object& customer = imageCustomer_->GetObject();
    co_await base::Delay(TakeSeconds);
    joy_->Play();
    co_await engine::ScaleTo(customer, {1.14f, 0.86f}, 0.08f).SetEase(engine::Ease::OutQuad).End();
    // Not awaited: he stretches while he rises, and the 0.1 seconds fit into the 0.12 of the jump.
    // The two moves of 34 up and down cancel out, so he lands where he stood.
    engine::ScaleTo(customer, {0.95f, 1.08f}, 0.1f);
    co_await engine::MoveBy(customer, {0, 34}, 0.12f).SetEase(engine::Ease::OutQuad).End();
    engine::ScaleTo(customer, 1, 0.12f);
    co_await engine::MoveBy(customer, {0, -34}, 0.12f).SetEase(engine::Ease::InQuad).End();
}

void EventCustomer::FlyCoins(const ICustomerQuests::Wish& wish) {
    const bool isEvent = wish.Currency == Currencies::EventCoin;
    auto* const counter = scene_->TryResolve<engine::Object>(isEvent ? ZenId::RectTransformEventCoinInGame
                                                                     : ZenId::RectTransformGold);
    // Without a counter on the screen the coins have nowhere to fly, so no flight is started.
    if (!counter) return;
    // The coins wait 0.24 + 0.18 = 0.42 seconds. In Rejoice the jump begins at 0.24 + 0.08 = 0.32
    // and peaks at 0.44, so he pays close to the top of it. A change to either timing shifts this.
    scene_->Resolve<GetEffectManager>().Pay(
        *imageCoin_, isEvent ? Invalidate::TargetType::EventCoin : Invalidate::TargetType::Gold, wish.Coins,
        *counter, TakeSeconds + GladSeconds);
}

void EventCustomer::Members(base::MembersOf<EventCustomer>& list) {
    list.Add("NeedItem", &EventCustomer::needItem_)
        .Add("NeedItemParent", &EventCustomer::needItemParent_)
        .Add("GoComplete", &EventCustomer::goComplete_)
        .Add("TextRewardCoin", &EventCustomer::textRewardCoin_)
        .Add("ImageCustomer", &EventCustomer::imageCustomer_)
        .Add("ImageCoin", &EventCustomer::imageCoin_)
        .Add("Joy", &EventCustomer::joy_)
        .Add("ButtonClick", &EventCustomer::buttonClick_);
}
ENGINE_COMPONENT(EventCustomer)

}  // namespace QX
