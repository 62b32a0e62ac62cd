#include "game/progress/customers/event_customer.h"

#include <algorithm>

#include "engine/core/app.h"
#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/assets/atlas_setting.h"
#include "game/data/episode/global_functions.h"
#include "game/progress/customers/event_need_item.h"
#include "game/sound/play_sfx.h"
#include "game/ui/hud/get_effect_manager.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/screen_manager.h"
#include "game/util/zen_id.h"

namespace QX {

static constexpr float PopSeconds = 0.25f;
static constexpr char EventCoinSprite[] = "UI/IconEventCoin";

void EventCustomer::Construct(base::Container& scene) {
    scene_ = &scene;
    Subscriptions() += OnClickSoundAsObservable(*buttonClick_).Subscribe([this](base::Unit) { OnClick(); });
    Subscriptions() +=
        scene.Resolve<ScreenManager>().ScreenState().Changes().Subscribe([this](ScreenState screen) {
            if (screen != ScreenState::InGame) GetObject().Destroy();
        });
}

void EventCustomer::OnCreated() {
    GetTransform().SetScale(0);
    engine::ScaleTo(GetObject(), 1, PopSeconds).SetEase(engine::Ease::OutBack);
}

void EventCustomer::SetEventId(ICustomerQuests& quests, int questId) {
    quests_ = &quests;
    questId_ = questId;
    GetObject().SetName(GetObject().Name() + "_" + std::to_string(questId));
    const ICustomerQuests::Wish wish = quests.GetWish(questId);
    imageCustomer_->SetSprite(AtlasSetting::GetEventCustomer(wish.Actor));
    if (imageCustomer_->GetSprite()) imageCustomer_->SetNativeSize();
    if (wish.Currency == Currencies::EventCoin) imageCoin_->SetSprite(engine::FindSprite(EventCoinSprite));
    textRewardCoin_->SetText(GlobalFunctions::GetAmountWithComma(wish.Coins));
    for (const auto& [type, count] : wish.Needs) {
        engine::Object& item =
            GetScene().GetApp().Templates().Instantiate(*needItem_, *needItemParent_, scene_);
        item.Need<EventNeedItem>().SetData(quests, type, count);
    }
    QuestComplete(IsComplete());
    completion_ = quests.ObservableQuestComplete(questId).Subscribe([this](bool all) { QuestComplete(all); });
}

void EventCustomer::QuestComplete(bool result) {
    goComplete_->SetActive(result);
    imageCustomer_->GetObject().SetActive(!result);
}

void EventCustomer::OnClick() {
    if (isLeaving_) return;
    if (IsComplete()) return base::Start(GetLife(), Complete());
    const std::vector<EventNeedItem*> items = needItemParent_->AllInChildren<EventNeedItem>();
    const auto missing = std::ranges::find_if_not(items, &EventNeedItem::IsComplete);
    if (missing != items.end()) (*missing)->ShowInfo();
}

base::Task<> EventCustomer::Complete() {
    Dispose();
    needItemParent_->EachInChildren<EventNeedItem>([](EventNeedItem& item) { item.Dispose(); });
    isLeaving_ = true;
    if (quests_->CompleteQuest(questId_)) {
        PlaySfx(SFX::qx_mission_complete);
        quests_->ShowHandedIn(imageCustomer_->GetTransform().WorldPosition());
    }
    QuestComplete(false);  // he is seen once more, with what he got
    FlyCoin();
    co_await engine::ScaleTo(GetObject(), 0, PopSeconds).SetEase(engine::Ease::InBack).End();
    GetObject().Destroy();
}

// The counter has its new number already; it need not wait for the coin.
void EventCustomer::FlyCoin() {
    const bool isEvent = quests_->GetWish(questId_).Currency == Currencies::EventCoin;
    auto* const counter = scene_->TryResolve<engine::Object>(isEvent ? ZenId::RectTransformEventCoinInGame
                                                                     : ZenId::RectTransformGold);
    const engine::Sprite* const coin = imageCoin_->GetSprite();
    if (!counter || !coin || !GetEffectManager::Instance) return;
    GetEffectManager::Instance->Get(isEvent ? EventCoinSprite : "UI/IconCoin",
                                    imageCoin_->GetTransform().WorldPosition(), *counter,
                                    Invalidate::TargetType::EventCoin);
}

const base::MemberTable& EventCustomer::Members() {
    static const base::MemberTable table = base::MembersOf<EventCustomer>()
                                               .Add("NeedItem", &EventCustomer::needItem_)
                                               .Add("NeedItemParent", &EventCustomer::needItemParent_)
                                               .Add("GoComplete", &EventCustomer::goComplete_)
                                               .Add("TextRewardCoin", &EventCustomer::textRewardCoin_)
                                               .Add("ImageCustomer", &EventCustomer::imageCustomer_)
                                               .Add("ImageCoin", &EventCustomer::imageCoin_)
                                               .Add("ButtonClick", &EventCustomer::buttonClick_)
                                               .Table();
    return table;
}
ENGINE_COMPONENT(EventCustomer)

}  // namespace QX
