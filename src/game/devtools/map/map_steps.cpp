/*
 * Steps through placeables and remembers each step as an area key with an index, on one stack for
 * the new areas and another for all areas. Loading switches the first placeable still in its
 * authored state and pushes it; rolling back pops the last one and sets it to that state again.
 * ToggleQuestArea works apart from the stacks and sets an area to what the quest table asks for,
 * or back.
 */
#include "game/devtools/map/map_steps.h"

#include <algorithm>
#include <array>

#include "base/format.h"
#include "game/data/tables/progress_rows.h"
#include "game/data/tables/table.h"
#include "game/map/game_pools.h"
#include "game/map/map_manager.h"
#include "game/map/story/text_view.h"

namespace QX {

static constexpr std::array<std::string_view, 16> passMapList{
    "FrontGate",      "CentralRoad",          "Fountain",           "Pool",
    "Terrarium",      "LemonOrchard_1",       "OrchardFrontGate",   "KioskLeft",
    "KioskRight",     "MansionCentralStatue", "MansionRightGazebo", "MansionLeftPool",
    "MansionOutside", "MainsionBackGarden",   "FlowerGardenEvent",  "FlowerGardenCustom"};

bool MapSteps::IsPassed(std::string_view areaKey) {
    return std::ranges::find(passMapList, areaKey) != passMapList.end();
}

void MapSteps::Test_LoadNextObjects(bool loadDesc, bool isNew) {
    for (const MapAreaFacade* area : map_.mapManager->GetAllAreaDataList()) {
        if (isNew && IsPassed(area->GetName())) continue;
        for (int i = 0; i < area->PlaceableCount(); ++i) {
            const PlaceableObjFacade& object = *area->GetPlaceable(i);
            // A thing authored off and still off is taken and switched on; one that is already on
            // is passed over.
            if (object.CheckOnOff() != object.InitOnOff()) continue;
            const Place place{area->GetName(), i};
            (isNew ? nextNew_ : next_).push_back(place);
            if (loadDesc) ShowName(place);
            Change(place, !object.InitOnOff());
            return;
        }
    }
}

void MapSteps::Test_RollbackObjects(bool isNew) {
    std::vector<Place>& steps = isNew ? nextNew_ : next_;
    if (steps.empty()) return;
    // Copied before pop_back, which destroys the element that back() refers to.
    const Place place = steps.back();
    steps.pop_back();
    ShowName(place);
    const engine::Object* const object = map_.mapManager->GetPlaceable(place.first, place.second);
    if (const auto* placeable = object ? object->Get<PlaceableObjFacade>() : nullptr)
        Change(place, placeable->InitOnOff());
}

// The bubble appears where the thing is, but belongs to the canvas of the grounds, so that it does not go
// with it.
void MapSteps::ShowName(const Place& place) {
    engine::Object* const object = map_.mapManager->GetPlaceable(place.first, place.second);
    if (!object) return;
    auto* const bubble = map_.gamePools->Spawn<SpeechBubbleMark>("Test_MapLogger", true, object);
    if (!bubble) return;
    const std::string text = base::Format("{0}영역 {1} : {2}", {place.first, place.second, object->Name()});
    bubble->SetText_Force(text, 3, {});
    if (map_.OutGameCanvas)
        bubble->GetObject().SetParent(map_.OutGameCanvas->GetObject(), engine::Keep::WorldPlace);
    // Set after the change of parent, so the local scale is 1 whatever the new parent did to it.
    bubble->GetTransform().SetScale(1);
}

void MapSteps::Change(const Place& place, bool onOff) {
    base::Start(map_.GetLife(),
                map_.mapManager->StartChangePlaceableAsync(place.first, place.second, onOff, {}));
}

// ---- What quests change

base::Task<> MapSteps::ToggleQuestArea(std::string areaKey) {
    std::vector<const QuestRow*> rows;
    for (const QuestRow& row : GameTables::GetAll<QuestRow>())
        if (row.CompleteAreaKey == areaKey) rows.push_back(&row);
    const auto changesSomething = [](const QuestRow* row) {
        // A row can tell the area's state if it has a first index other than -1 and a wanted state
        // for it.
        return !row->CompleteObjIndexes.empty() && row->CompleteObjIndexes.front() != -1 &&
               !row->CompleteObjOnOff.empty();
    };
    const auto check = std::ranges::find_if(rows, changesSomething);
    if (check == rows.end()) co_return;

    const bool isOn = map_.mapManager->GetPlaceableOnOff(areaKey, (*check)->CompleteObjIndexes.front());
    // This single placeable decides for the whole area: if the row wants it on and it is on, all
    // rows are rolled back; if it is off, they are applied.
    const bool isCompleted = isOn == (*check)->CompleteObjOnOff.front();
    for (const QuestRow* row : rows) {
        base::Start(map_.GetLife(),
                    isCompleted ? SetPlaceableRollback(areaKey, row->CompleteObjIndexes)
                                : SetPlaceableObj(areaKey, row->CompleteObjIndexes, row->CompleteObjOnOff));
        // Rows are started at this interval, without waiting for the one before to finish.
        co_await base::Delay(0.07);
    }
}

// Taken by value, as the coroutine may still run when the caller's arguments are gone.
base::Task<> MapSteps::SetPlaceableObj(std::string areaKey, std::vector<int> indexes,
                                       std::vector<bool> onOff) {
    if (onOff.empty()) co_return;
    // With fewer flags than indexes the first flag serves them all: indexes 4, 5, 6 with flags
    // true, false give true three times.
    for (size_t i = 0; i < indexes.size(); ++i)
        co_await map_.mapManager->StartChangePlaceableAsync(
            areaKey, indexes[i], onOff.size() < indexes.size() ? onOff[0] : onOff[i], {});
}

base::Task<> MapSteps::SetPlaceableRollback(std::string areaKey, std::vector<int> indexes) {
    for (const int index : indexes) {
        // A thing that is not found is skipped, and the rest still go back, one after the other.
        const engine::Object* const object = map_.mapManager->GetPlaceable(areaKey, index);
        if (const auto* placeable = object ? object->Get<PlaceableObjFacade>() : nullptr)
            co_await map_.mapManager->StartChangePlaceableAsync(areaKey, index, placeable->InitOnOff(), {});
    }
}

}  // namespace QX
