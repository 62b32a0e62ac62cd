/*
 * Shows a quest in one of three views and hands it in from there. QuestInfo picks the view by the
 * entry's dynamic type; that view's Show fills its texts and buttons and ends in
 * QuestInfoView::Open, which keeps the entry and brings the view up. A click on the complete
 * button goes through OnClickComplete to the manager of ordinary or of custom quests, with two
 * hooks around the call that the item view uses. Views are reached through static Instance members
 * set in Construct, so Construct has to run before a view can be shown.
 */
#include "game/progress/quest_views/quest_info.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/ui/members.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/progress_rows.h"
#include "game/progress/customers/way_to_item.h"
#include "game/progress/quest/quest_manager.h"
#include "game/reports/app_event_manager.h"
#include "game/sound/play_sfx.h"
#include "game/ui/hud/lobby/button_move_to_in_game.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/misc/green_button.h"
#include "game/ui/screen_manager.h"
#include "game/util/loc_format.h"
#include "platform/reports.h"

namespace QX {

// --- QuestInfoView --------------------------------------------------------------------------------------

void QuestInfoView::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    questManager_ = &scene.Resolve<QuestManager>();
    customQuests_ = &scene.Resolve<ICustomQuests>();
    Subscriptions() += buttonComplete_->Clicks().Subscribe([this](base::Unit) { OnClickComplete(); });
}

// Replaces the entry of an earlier showing, which makes Current() answer again after a hand-in.
// The button's state is taken from the quest once, here.
void QuestInfoView::Open(Quest quest) {
    quest_ = std::move(quest);
    SetReady(*buttonComplete_, quest_->IsComplete());
    buttonComplete_->GetObject().SetActive(quest_->IsComplete());
    Show(false);
}

// The cast decides and not the id: a custom quest also needs its area key and object index to be
// found. The result tells whether the quest was really handed in.
bool QuestInfoView::CompleteQuest(const IQuestProgress& quest) const {
    const auto* const custom = dynamic_cast<const ICustomQuestProgress*>(&quest);
    if (!custom) return questManager_->CompleteQuest(quest.Id());
    return customQuests_->CompleteQuest(quest.Id(), custom->AreaKey(), custom->ObjIndex());
}

// The button can still be reached while the view closes, so the entry goes first.
void QuestInfoView::OnClickComplete() {
    if (!quest_ || !quest_->IsComplete()) return;
    // The local pointer keeps the entry alive for the calls below, while a second click meets an
    // empty quest_ and returns at the check above.
    const Quest quest = std::exchange(quest_, nullptr);
    OnCompleting(*quest);
    PlaySfx(SFX::qx_common_click);
    // A refusal leaves out only the reward effects and the success sound. The view closes either
    // way, and since quest_ is already empty, another try needs a new Show.
    if (CompleteQuest(*quest)) {
        OnCompleted();
        PlaySfx(SFX::qx_mission_complete);
    }
    ClearStack();
    Hide();
}

void QuestInfoView::Members(base::MembersOf<QuestInfoView>& list) {
    list.Add("ButtonComplete", &QuestInfoView::buttonComplete_).Inherit<UIViewBase>();
}

// --- UIViewQuestInfoItem --------------------------------------------------------------------------------

void UIViewQuestInfoItem::Construct(base::Container& scene) {
    // The base goes first, as it sets the quest managers that FillRewards and the complete button
    // rely on.
    QuestInfoView::Construct(scene);
    Instance = this;
    scene_ = &scene;
    Subscriptions() += buttonNotComplete_->Clicks().Subscribe([this](base::Unit) { OnClickNotComplete(); });
    Subscriptions() +=
        buttonNotComplete_Event_->Clicks().Subscribe([this](base::Unit) { OnClickNotComplete_Event(); });
}

void UIViewQuestInfoItem::Show(std::shared_ptr<const QuestProgressItem> quest) {
    const int id = quest->Id();
    const bool isCustom = dynamic_cast<const ICustomQuestProgress*>(quest.get()) != nullptr;
    if (isCustom) {
        textTitle_->SetCustomQuestId(id);
        textDesc_->SetCustomQuestId(id);
        eventCoinInfo_->SetActive(false);
    } else {
        textTitle_->SetQuestId(id);
        textDesc_->SetQuestId(id);
    }
    FillRewards(id, isCustom);
    FillRows(items_, quest->Items);
    // A need without an item type is a currency. One such need that is short is enough, even when
    // items are short too.
    const bool needsCurrency = std::ranges::any_of(
        quest->Items, [](const auto& item) { return item.Type == ItemType{} && !item.IsComplete(); });
    // Together with the complete button set in Open, one of three buttons shows. With 1 of 2 items
    // and too little currency it is the event button; with the currency there and the item still
    // short, the plain one.
    buttonNotComplete_->GetObject().SetActive(!quest->IsComplete() && !needsCurrency);
    buttonNotComplete_Event_->GetObject().SetActive(!quest->IsComplete() && needsCurrency);
    // Reported when the complete quest is shown, not when it is handed in. The isCustom check
    // keeps out a custom quest with the same id.
    if (quest->IsComplete() && !isCustom && id == 1000)
        AppEventManager::ReportProgress(FirstProgress::First_Quest_Tapped);
    if (quest->IsComplete() && !isCustom && id == 1020)
        AppEventManager::ReportProgress(FirstProgress::Second_Quest_Tapped);
    // Has to come last: the pointer is moved away here, and the lines above still read from it.
    Open(std::move(quest));
}

// Ordinary quests get an empty list, so all reward slots are hidden. With three slots and two
// rewards the third is hidden; rewards beyond the number of slots are not shown.
void UIViewQuestInfoItem::FillRewards(int questId, bool isCustom) {
    const std::vector<ItemType> rewards =
        isCustom ? CustomQuests().GetReward(questId) : std::vector<ItemType>();
    for (std::size_t i = 0; i < rewards_.size(); ++i) {
        rewards_[i]->GetObject().SetActive(i < rewards.size());
        if (i < rewards.size()) rewards_[i]->SetData(rewards[i]);
    }
}

// Runs before the hand-in, so the mark with the quest's id is already set if something fails
// within it.
void UIViewQuestInfoItem::OnCompleting(const IQuestProgress& quest) {
    platform::CrashReports::Mark("UIViewQuestInfoItem OnClickComplete Quest", std::to_string(quest.Id()));
}
// Slots that FillRewards switched off hold no reward of this quest, so they are passed over.
void UIViewQuestInfoItem::OnCompleted() {
    for (const auto& reward : rewards_)
        if (reward->GetObject().ActiveSelf()) reward->EffectReward();
}

// False without an entry too, so a click that comes after the hand-in, while the view closes,
// leads nowhere.
bool UIViewQuestInfoItem::IsLacking() const {
    return Current() && !Current()->IsComplete();
}

// Called before the way to the board is taken, so the state read here is that of the screen where
// the click was made.
void UIViewQuestInfoItem::Leave() {
    if (scene_->Resolve<ScreenManager>().ScreenState().Value() == ScreenState::Lobby)
        AppEventManager::LogEvent_Lobby_ButtonClicked(LobbyButtonCategory::Find);
    PlaySfx(SFX::qx_common_click);
}

void UIViewQuestInfoItem::OnClickNotComplete() {
    if (!IsLacking()) return;
    Leave();
    // The entry is not cleared on this path, unlike in OnClickComplete; Current() is still needed
    // for the way.
    LeadToBoard(*scene_, *Current());
    Hide();
}

// A currency comes from the timed event.
void UIViewQuestInfoItem::OnClickNotComplete_Event() {
    if (!IsLacking()) return;
    Leave();
    const EventDataLocal& event = *scene_->Resolve<UserData>().EventDataLocal;
    // With no event in progress there is no board to go to, and the click only closes the view.
    if (event.IsProgress())
        ButtonMoveToInGame::OnClicked(*scene_, ILocalEvent::GetBoardIdent(event.EventKey.Value()));
    Hide();
}

void UIViewQuestInfoItem::Members(base::MembersOf<UIViewQuestInfoItem>& list) {
    // Inherit brings in ButtonComplete, which the base Construct subscribes to.
    list.Add("Items", &UIViewQuestInfoItem::items_)
        .Add("Rewards", &UIViewQuestInfoItem::rewards_)
        .Add("TextTitle", &UIViewQuestInfoItem::textTitle_)
        .Add("TextDesc", &UIViewQuestInfoItem::textDesc_)
        .Add("ButtonNotComplete", &UIViewQuestInfoItem::buttonNotComplete_)
        .Add("ButtonNotComplete_Event", &UIViewQuestInfoItem::buttonNotComplete_Event_)
        .Add("EventCoinInfo", &UIViewQuestInfoItem::eventCoinInfo_)
        .Inherit<QuestInfoView>();
}
ENGINE_COMPONENT(UIViewQuestInfoItem)

// --- UIViewQuestInfoLevel -------------------------------------------------------------------------------

void UIViewQuestInfoLevel::Construct(base::Container& scene) {
    QuestInfoView::Construct(scene);
    Instance = this;
}

// For a goal of 5 not yet reached, this shows "5", the term UIQuest_ReachLevel and the
// not-complete button; once reached, the other term and the complete button.
void UIViewQuestInfoLevel::Show(std::shared_ptr<const QuestProgressLevel> quest) {
    textLevel_->SetText(std::to_string(quest->LevelGoal));
    textDescription_->SetTerm(quest->IsComplete() ? "UIQuest_LevelReached" : "UIQuest_ReachLevel");
    buttonNotComplete_->GetObject().SetActive(!quest->IsComplete());
    Open(std::move(quest));
}

void UIViewQuestInfoLevel::Members(base::MembersOf<UIViewQuestInfoLevel>& list) {
    list.Add("TextDescription", &UIViewQuestInfoLevel::textDescription_)
        .Add("TextLevel", &UIViewQuestInfoLevel::textLevel_)
        .Add("ButtonNotComplete", &UIViewQuestInfoLevel::buttonNotComplete_)
        .Inherit<QuestInfoView>();
}
ENGINE_COMPONENT(UIViewQuestInfoLevel)

// --- UIViewEventQuestInfoLevel --------------------------------------------------------------------------

void UIViewEventQuestInfoLevel::Construct(base::Container& scene) {
    QuestInfoView::Construct(scene);
    Instance = this;
}

void UIViewEventQuestInfoLevel::Show(std::shared_ptr<const QuestProgressLevel> quest) {
    // An event missing from the table leaves the name empty, and the view still opens with the
    // level goal.
    const LocalEventRow* const event = GameTables::Get<LocalEventRow>(quest->TargetEvent);
    const std::string name = event ? GameUtils::LocFormat(event->NameKey) : "";
    textLevel_->SetText(std::to_string(quest->LevelGoal));
    textTitle_->SetTerm("EventQuestTitle_Unlocksat", {name});
    textDescription_->SetTerm("EventQuestDesc_CollectXP", {name});
    buttonNotComplete_->GetObject().SetActive(!quest->IsComplete());
    Open(std::move(quest));
}

void UIViewEventQuestInfoLevel::Members(base::MembersOf<UIViewEventQuestInfoLevel>& list) {
    list.Add("TextTitle", &UIViewEventQuestInfoLevel::textTitle_)
        .Add("TextDescription", &UIViewEventQuestInfoLevel::textDescription_)
        .Add("TextLevel", &UIViewEventQuestInfoLevel::textLevel_)
        .Add("ButtonNotComplete", &UIViewEventQuestInfoLevel::buttonNotComplete_)
        .Inherit<QuestInfoView>();
}
ENGINE_COMPONENT(UIViewEventQuestInfoLevel)

// --- QuestInfo ------------------------------------------------------------------------------------------

void QuestInfo::Show(std::shared_ptr<const IQuestProgress> quest) {
    // An entry that is neither an item nor a level quest, or a null one, fails both casts and
    // shows nothing.
    if (auto items = std::dynamic_pointer_cast<const QuestProgressItem>(quest)) {
        if (UIViewQuestInfoItem::Instance) UIViewQuestInfoItem::Instance->Show(std::move(items));
    } else if (auto level = std::dynamic_pointer_cast<const QuestProgressLevel>(quest)) {
        // A level quest with a target event falls back to the plain level view while the event
        // view does not exist.
        if (!level->TargetEvent.empty() && UIViewEventQuestInfoLevel::Instance)
            UIViewEventQuestInfoLevel::Instance->Show(std::move(level));
        else if (UIViewQuestInfoLevel::Instance)
            UIViewQuestInfoLevel::Instance->Show(std::move(level));
    }
}

}  // namespace QX
