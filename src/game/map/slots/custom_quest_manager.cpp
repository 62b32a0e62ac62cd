/*
 * Opens, tracks and grants the wishes tied to plantable slots. An open wish lives in one
 * dictionary, under a key made of its slot and quest ID, and the mark over the slot is looked up
 * by that same key. Changes to that dictionary, to items or level, and newly spawned marks feed
 * one batched check that recounts how many wishes can be granted. OpenQuest records the wish,
 * plays its dialogue and spawns the mark; CompleteQuest takes the price, pays the reward, removes
 * the mark, frees the slot and saves. A closing coroutine then plays the last dialogue and offers
 * planting again.
 */
#include "game/map/slots/custom_quest_manager.h"

#include <algorithm>

#include "base/format.h"
#include "engine/ui/view.h"
#include "game/board/messages.h"
#include "game/data/economy/reward_manager.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/map/camera_manager.h"
#include "game/map/map_manager.h"
#include "game/map/out_game.h"
#include "game/map/slots/change_object_manager.h"
#include "game/map/slots/changeable_press_interaction_obj.h"
#include "game/map/slots/custom_quest_needs.h"
#include "game/map/story/dialogue_lines.h"
#include "game/map/story/dialogue_manager.h"
#include "game/map/story/quest_mark_manager.h"
#include "game/reports/app_event_manager.h"
#include "game/server/save_at_once.h"
#include "game/ui/interactable_manager.h"
#include "game/ui/view/ui_view_name.h"
#include "game/util/debug.h"
#include "game/util/reactive_extensions.h"

namespace QX {

CustomQuestManager::CustomQuestManager(UserData& userData, CustomQuestNeeds& needs,
                                       InteractableManager& interactableManager, RewardManager& rewardManager,
                                       IQuestInfo& questInfo, ChangeObjectManager& planting, OutGame& grounds,
                                       SceneDisposable& disposable)
    : userData_(userData),
      needs_(needs),
      interactableManager_(interactableManager),
      rewardManager_(rewardManager),
      questInfo_(questInfo),
      planting_(planting),
      grounds_(grounds),
      disposable_(disposable) {
    // Set before the subscription below; the destructor clears it again.
    Instance = this;
    // Batching by frame turns several changes in one frame, such as a price taken and a reward
    // paid, into one recount. Share lets the counter and the marks listen to the same check.
    observableCheckQuest_ = Merge(needs_.ObservableChanges(), WithoutValue(base::Receive<QuestMarkSpawned>()),
                                  ObserveChange(currentQuestProgresses_, false))
                                .BatchFrame()
                                .Share();
    disposable_ +=
        observableCheckQuest_.Subscribe([this](base::Unit) { completeCount_.SetValue(CountComplete()); });
}
CustomQuestManager::~CustomQuestManager() {
    // A newer manager may already have put itself here, and its pointer must survive the end of
    // this one.
    if (Instance == this) Instance = nullptr;
}

// Counts from scratch at each check instead of adding and subtracting, so a wish that loses an
// item drops out of the count again.
int CustomQuestManager::CountComplete() const {
    return static_cast<int>(std::ranges::count_if(
        currentQuestProgresses_, [this](const auto& entry) { return IsQuestComplete(entry.second.Id); }));
}

// ---- What it needs

bool CustomQuestManager::IsQuestComplete(int questId) const {
    // An ID without a row is reported and counts as not complete, so CompleteQuest can rely on the
    // row once this has returned true.
    const auto* row = GameTables::Get<CustomQuestRow>(questId);
    if (!row) {
        GameUtils::Error(base::Format("퀘스트 ID 에러 {0}", {questId}));
        return false;
    }
    return needs_.AreThere(*row);
}

bool CustomQuestManager::IsUntold(int questId) const {
    const auto* row = GameTables::Get<CustomQuestRow>(questId);
    if (!row || row->CompleteDialogue == 0) return false;
    // Only the opening entry of the dialogue decides: its CoolTime must be -1, and the dialogue
    // must be neither completed nor already due.
    const DialogueLine first = DialogueLines::Get(row->CompleteDialogue, DialogueLines::FirstIndex);
    return !first.empty() && first.front()->CoolTime == -1 &&
           !userData_.DialogueData->IsCompletedOneTime(row->CompleteDialogue) &&
           !grounds_.dialogueManager->IsDue(row->CompleteDialogue);
}

base::Observable<bool> CustomQuestManager::ObservableQuestComplete(int questId) const {
    // Asks again at each check and passes the answer on even when it has not changed, so a
    // listener must bear repeats.
    return observableCheckQuest_.Map([this, questId](base::Unit) { return IsQuestComplete(questId); });
}

// Looks only at wishes that are open now; an item needed by a wish not yet opened gives false.
bool CustomQuestManager::IsQuestItem(ItemType type) const {
    return std::ranges::any_of(currentQuestProgresses_, [type](const auto& entry) {
        const auto* row = GameTables::Get<CustomQuestRow>(entry.second.Id);
        return row && std::ranges::any_of(CustomQuestNeeds::Of(*row),
                                          [type](const auto& need) { return need.first.item == type; });
    });
}

std::vector<ItemType> CustomQuestManager::GetReward(int questId) const {
    // Names that match no item are left out, so the list can be shorter than the row's. A name
    // listed twice stays twice and is paid twice.
    std::vector<ItemType> rewards;
    if (const auto* quest = GameTables::Get<CustomQuestRow>(questId))
        for (const std::string& name : quest->Reward)
            if (const ItemRow* item = DataItem::GetDataByName(name)) rewards.push_back(item->ItemType());
    return rewards;
}

std::string CustomQuestManager::GetActor(int questId) const {
    const auto* const quest = GameTables::Get<CustomQuestRow>(questId);
    if (!quest) return {};
    // Walks the opening dialogue until the first entry of a line names an actor. An empty line
    // marks the end and gives an empty name.
    for (int index = DialogueLines::FirstIndex;; ++index) {
        const DialogueLine line = DialogueLines::Get(quest->OpenDialogue, index);
        if (line.empty()) return {};
        if (!line.front()->Actor.empty()) return line.front()->Actor;
    }
}

int CustomQuestManager::GetQuestEventPoints(int questId) const {
    const auto* quest = GameTables::Get<CustomQuestRow>(questId);
    if (!quest) return 0;
    int points = 0;
    for (const auto& [need, count] : CustomQuestNeeds::Of(*quest)) {
        const ItemRow* item = need.currency == Currencies::None ? DataItem::GetData(need.item) : nullptr;
        // An item counts with its own points, never below zero; a currency or an item without data
        // counts one point per unit. Three items of 2 points each and 5 of a currency give 3 * 2 +
        // 5 * 1 = 11. A wish for a level alone gives 0.
        points += count * (item ? std::max(0, item->LobbyEventPoint) : 1);
    }
    return points;
}

// ---- Its beginning

// Like the story, this waits for a player who is elsewhere.
void CustomQuestManager::LookAt(const ChangeablePressInteractionObj& slot) {
    // The lambda may run long after this call and refers to the slot itself, so the slot has to
    // exist until the reset event has run.
    const auto look = [this, &slot] { grounds_.cameraManager->MoveTo(slot.GetObject()); };
    if (grounds_.IsShown())
        look();
    else
        grounds_.AddResetEvent(look);
}

base::Task<> CustomQuestManager::OpenQuest(ChangeablePressInteractionObj& slot, int questId) {
    const auto* row = GameTables::Get<CustomQuestRow>(questId);
    const std::string key = QuestMarkManager::KeyOf(slot, questId);
    // Together with the Set below, which comes before the first wait, this makes a second call for
    // the same slot and quest return at once, even while the dialogue of the first still plays.
    if (!row || currentQuestProgresses_.ContainsKey(key)) co_return;
    const std::string area = slot.MapArea();
    const int index = slot.Index();
    const ChangeableObjData* planted = userData_.MapData->GetChangeable(area, index);
    // The planting time identifies the plant that brought the wish; FreeSlot compares it later to
    // tell whether something else has been planted since. With nothing planted it stays the
    // default time.
    currentQuestProgresses_.Set(key, {questId, area, index, planted ? planted->SaveTime : base::DateTime()});
    // Held until the coroutine ends, so the UI stays locked through the dialogue and until the
    // mark stands.
    const base::Subscription lock = interactableManager_.LockUI();
    if (row->OpenDialogue != 0) {
        LookAt(slot);
        co_await grounds_.dialogueManager->StartDiaglogue(row->OpenDialogue, false);
    }
    // The mark comes after the dialogue. Its click handler keeps its own copies of area and index,
    // because it outlives this coroutine.
    grounds_.questMarkManager->SpawnCustomQuestMark(
        slot, *row, ObservableQuestComplete(questId),
        [this] { return interactableManager_.IsInteractableUI(); },
        [this, row, area, index] { ShowQuestInfoView(*row, area, index); }, true);
    base::Publish(QuestOpenEventEnd{questId});
}

// ---- Its end

bool CustomQuestManager::CompleteQuest(int questId, const std::string& mapArea, int index) {
    // The checks up to the open wish come before the first change, so a call that returns false
    // has cost the player nothing.
    if (!IsQuestComplete(questId)) return false;
    ChangeablePressInteractionObj* slot = grounds_.mapManager->GetChangeable(mapArea, index);
    const CustomChangeableQuestData* open =
        slot ? currentQuestProgresses_.Find(QuestMarkManager::KeyOf(*slot, questId)) : nullptr;
    if (!open) return false;
    // A copy, because Remove below destroys the entry that the pointer leads to, while FreeSlot
    // still needs its area, index and planting time.
    const CustomChangeableQuestData quest = *open;
    const CustomQuestRow& row = *GameTables::Get<CustomQuestRow>(questId);
    needs_.Take(row);
    for (const ItemType reward : GetReward(questId)) rewardManager_.GetReward(reward, false);
    currentQuestProgresses_.Remove(QuestMarkManager::KeyOf(*slot, questId));
    grounds_.questMarkManager->DespawnCustomQuestMark(*slot, row);
    FreeSlot(*slot, quest);
    // Comes after price, reward and slot have changed, so that one save holds them together.
    SaveAtOnce();
    AppEventManager::LogDBEvent(AppEventType::quest_clear);
    return true;
}

static bool IsForGood(const ChangeableObjData& planted) {
    const auto* row = GameTables::Get<ChangeableObjectRow>(planted.DataKey);
    // The range is tested before Stays is asked, so an index outside the row's list, such as -1,
    // means not for good.
    return row && planted.ImageIndex >= 0 && planted.ImageIndex < std::ssize(row->ItemDurations) &&
           row->Stays(planted.ImageIndex);
}

// What stays for good is left alone; and what the player has planted since has its own time.
void CustomQuestManager::FreeSlot(ChangeablePressInteractionObj& slot,
                                  const CustomChangeableQuestData& quest) {
    const ChangeableObjData* planted = userData_.MapData->GetChangeable(quest.MapArea, quest.Index);
    // Take a plant saved at 10:00 that brought the wish: if the slot now holds one saved at 12:00,
    // that one is kept. If the time still matches, only a plant that stays for good is kept. An
    // empty slot is not kept, and clearing it again leaves it empty.
    const bool isKept = planted && (planted->SaveTime != quest.PlantTime || IsForGood(*planted));
    if (!isKept) {
        userData_.MapData->RemoveChangeable(quest.MapArea, quest.Index);
        slot.SetChangeableItemOff();
    }
    const int dialogue = GameTables::Get<CustomQuestRow>(quest.Id)->CompleteDialogue;
    // A kept slot is passed as null: the closing dialogue still plays, but no new planting is
    // offered.
    base::Start(grounds_.GetLife(), CompletionEvent(isKept ? nullptr : &slot, dialogue));
}

// The story, and then the choice of what to plant next.
base::Task<> CustomQuestManager::CompletionEvent(engine::Ref<ChangeablePressInteractionObj> slot,
                                                 int dialogue) {
    // Released when the coroutine returns, which in the waiting case is right after the
    // subscription is made, not when the dialogue view closes.
    const base::Subscription lock = interactableManager_.LockUI();
    if (dialogue != 0) co_await grounds_.dialogueManager->StartDiaglogue(dialogue, false);
    const auto plantAgain = [this, slot] {
        // The slot is tested at the moment of use, since it may be null from the start or gone by
        // the time the dialogue closes.
        if (slot) planting_.TryChange(*slot, false);
    };
    // Without a dialogue of its own the choice comes at once, whatever else is running. Otherwise,
    // a dialogue still running here puts it off until the full dialogue view is popped; First
    // keeps later pops from offering it again.
    if (dialogue == 0 || !grounds_.dialogueManager->IsRunning()) co_return plantAgain();
    disposable_ += base::Receive<UIViewPop>()
                       .Where([](const UIViewPop& closed) {
                           return closed.UIView->ViewName() == UIViewName::FullDialogue;
                       })
                       .First()
                       .Subscribe([plantAgain](const UIViewPop&) { plantAgain(); });
}

// ---- Seen

std::vector<std::shared_ptr<const IQuestProgress>> CustomQuestManager::GetCurrentQuestProgresses() const {
    std::vector<std::shared_ptr<const IQuestProgress>> all;
    // The row can be dereferenced because OpenQuest enters only quests that have one. Wishes
    // without a progress to show are skipped, so this list can be shorter than the dictionary.
    for (const auto& [key, quest] : currentQuestProgresses_)
        if (auto progress =
                needs_.GetProgress(*GameTables::Get<CustomQuestRow>(quest.Id), quest.MapArea, quest.Index))
            all.push_back(std::move(progress));
    return all;
}

engine::Object* CustomQuestManager::GetCompleteMark() const {
    // A wish whose opening dialogue still plays has no mark yet, so the search goes on to the next
    // complete one.
    for (const auto& [key, quest] : currentQuestProgresses_)
        if (IsQuestComplete(quest.Id))
            if (QuestMark* const mark = grounds_.questMarkManager->GetQuestMark(key))
                return &mark->GetObject();
    return nullptr;
}

void CustomQuestManager::ShowQuestInfoView(const CustomQuestRow& row, const std::string& mapArea, int index) {
    // No progress means no view: the click then does nothing.
    if (auto progress = needs_.GetProgress(row, mapArea, index)) questInfo_.Show(std::move(progress));
}

}  // namespace QX
