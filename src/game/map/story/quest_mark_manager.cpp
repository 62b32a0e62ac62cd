/*
 * Keeps two maps of marks by key: quest marks set over slots, and event marks set over placed
 * objects. Both kinds follow one path: look the key up, reset the mark found or take one from the
 * pool, enter it in the map, then place and initialise it. Despawning merely starts a mark's
 * leaving; its entry stays until the matching Remove method erases it. From OnStart on, a signal
 * from the local event drives the event marks, while quest marks come and go by direct calls.
 */
#include "game/map/story/quest_mark_manager.h"

#include "game/data/save/event_data_local.h"
#include "game/data/save/user_data.h"
#include "game/map/camera_manager.h"
#include "game/map/game_pools.h"
#include "game/map/map_manager.h"
#include "game/map/out_game.h"
#include "game/map/slots/changeable_press_interaction_obj.h"
#include "game/map/story/dialogue_manager.h"
#include "game/ui/interactable_manager.h"
#include "game/ui/neighbours.h"
#include "game/util/loc_format.h"

namespace QX {

void QuestMarkManager::Construct(base::Container& scene) {
    grounds_ = &scene.Resolve<OutGame>();
    userData_ = &scene.Resolve<UserData>();
    interactable_ = &scene.Resolve<InteractableManager>();
}

void QuestMarkManager::OnStart() {
    // StartWith runs the check once on subscribing, so an event that is already on gets its mark
    // without waiting for the next signal. The signal carries no key, so the key is read afresh
    // each time.
    Subscriptions() +=
        GetScene().Container().Resolve<ILocalEvent>().ObservableCheckEvent().StartWith({}).Subscribe(
            [this](base::Unit) { CheckEventEnterMark(userData_->EventDataLocal->EventKey.Value()); });
}

std::string QuestMarkManager::KeyOf(const ChangeablePressInteractionObj& slot, int questId) {
    // Area "Room", index 2 and quest 7 give "ChangeableRoom2_7". Spawning and despawning must both
    // build the key here, or the mark would not be found again.
    return GameUtils::StringConcat({"Changeable", slot.MapArea(), slot.Index(), "_", questId});
}

template <class Mark>
static Mark* Find(const std::map<std::string, engine::Ref<Mark>>& marks, const std::string& key) {
    // Uses find, since operator[] would enter an empty reference for a key that is merely asked
    // about.
    const auto found = marks.find(key);
    return found == marks.end() ? nullptr : found->second.Get();
}

void QuestMarkManager::SpawnCustomQuestMark(ChangeablePressInteractionObj& slot, const CustomQuestRow& row,
                                            const base::Observable<bool>& notice,
                                            std::function<bool()> interactableFunc,
                                            std::function<void()> onClicked, bool isOpened) {
    const std::string key = KeyOf(slot, row.Id);
    QuestMark* mark = Find(questMarkList_, key);
    // A mark still in the map is reset and used again, so one key does not end up with two marks
    // on the slot.
    if (mark)
        mark->Init_OnDespawn();
    else
        mark = grounds_->gamePools->Spawn<QuestMark>("QuestMark", true, &slot.GetObject());
    if (!mark) return;
    questMarkList_[key] = *mark;
    mark->Place(key, slot.GetObject());
    mark->Init(notice, std::move(interactableFunc), std::move(onClicked));
    // A wish that needs an item shows no level lock, whatever its level. With no item, level 1
    // gives no lock and level 5 gives one.
    mark->SetLevelLock(row.NeedItem.empty() && row.NeedLevel > 1);
    if (isOpened) mark->StartOpened();
}

QuestMark* QuestMarkManager::GetQuestMark(const std::string& key) const {
    return Find(questMarkList_, key);
}
void QuestMarkManager::DespawnCustomQuestMark(const ChangeablePressInteractionObj& slot,
                                              const CustomQuestRow& row) {
    DespawnQuestMark(KeyOf(slot, row.Id));
}
void QuestMarkManager::DespawnQuestMark(const std::string& key) {
    if (QuestMark* mark = Find(questMarkList_, key)) mark->StartDespawn();
}
void QuestMarkManager::DespawnEventEnterMark(const std::string& key) {
    if (EventEnterMark* mark = Find(eventEnterMarkList_, key)) mark->StartDespawn();
}

void QuestMarkManager::CheckEventEnterMark(const std::string& eventKey) {
    // Whether there is an event is read from the saved data, not from the argument. With an empty
    // saved key every event mark is sent away and none is spawned.
    const bool hasEvent = !userData_->EventDataLocal->EventKey.Value().empty();
    // Walks over a copy, so that an entry erased while a mark is leaving cannot break the loop.
    for (const auto& [key, mark] : std::map(eventEnterMarkList_))
        if (!hasEvent || key != eventKey) DespawnEventEnterMark(key);
    if (hasEvent) base::Start(GetLife(), SpawnEventEnterMark(eventKey, true));
}

// The key is taken by value because the coroutine can outlive the string its caller passed by
// reference.
base::Task<> QuestMarkManager::SpawnEventEnterMark(std::string eventKey, bool isOpened) {
    const auto* row = GameTables::Get<LocalEventRow>(eventKey);
    if (!row) co_return;
    const MapManager& map = *grounds_->mapManager;
    const engine::Ref<engine::Object> target = map.GetPlaceable(row->MarkAreaKey, row->MarkObjIndex);
    engine::Object* const area = map.GetArea(row->MarkAreaKey);
    if (!target || !area) co_return;
    EventEnterMark* mark = Find(eventEnterMarkList_, eventKey);
    if (mark)
        mark->Init_OnDespawn();
    else
        mark = grounds_->gamePools->Spawn<EventEnterMark>(row->EnterEventMark, true, target.Get());
    if (!mark) co_return;
    eventEnterMarkList_[eventKey] = *mark;
    mark->Init(eventKey, [this] { return interactable_->IsInteractableUI(); });
    mark->Place(*target, *area);
    // A mark that is not opened stops here: it gets no opening, no red dot and no camera move.
    if (!isOpened) co_return;
    mark->StartOpened();
    mark->SetRedDot(!userData_->EventDataLocal->IsProgress());
    co_await base::Delay(0.1);
    // Both are tested after the wait, because a dialogue may have begun or the target may have
    // gone in that tenth of a second.
    if (!grounds_->dialogueManager->IsRunning() && target) grounds_->cameraManager->MoveTo(*target);
}

ENGINE_COMPONENT(QuestMarkManager)

}  // namespace QX
