/*
 * Brings the grounds into the state of the save when they start, and afterwards answers for what
 * stands in them by area key and index. Construct collects the areas among the children; Init then
 * goes through them twice, first for the placeables and then for the changeable slots, so
 * Construct has to come first. The lookups go through mapAreaList_, and an unknown key ends in
 * null, false or no action instead of an error. The position lookups gather candidate places and
 * leave the choice to Nearest.
 */
#include "game/map/map_manager.h"

#include <algorithm>

#include "engine/ui/members.h"
#include "game/data/save/user_data.h"
#include "game/map/out_game.h"
#include "game/map/slots/changeable_press_interaction_obj.h"
#include "game/server/save_at_once.h"

namespace QX {

// The list keeps bare pointers in the order in which the children are visited, so the areas must
// live as long as this manager uses them.
void MapManager::Construct(base::Container& scene) {
    grounds_ = &scene.Resolve<OutGame>();
    userData_ = &scene.Resolve<UserData>();
    GetObject().EachInChildren<MapAreaFacade>([this](MapAreaFacade& area) { mapAreaList_.Add(area); });
}

base::Task<> MapManager::Init() {
    co_await base::NextFrame();  // by then all that stands here has started
    Init_InteractionAsync();
    Initialize_ToMap();
    Initialize_Changeable();
}

// Each placeable decides its own state through CheckOnOff; the area is then told to show it under
// the same index. Nothing is read from the save here directly.
void MapManager::Initialize_ToMap() {
    for (MapAreaFacade* area : mapAreaList_)
        for (int i = 0; i < area->PlaceableCount(); ++i)
            area->SetPlaceableItem(area->GetPlaceable(i)->CheckOnOff(), i);
}

void MapManager::Initialize_Changeable() {
    MapDataLocal& saved = *userData_->MapData;
    for (MapAreaFacade* area : mapAreaList_)
        for (int i = 0; i < area->ChangeableCount(); ++i) {
            ChangeablePressInteractionObj& slot = *area->GetChangeableItem(i);
            // A saved slot is found by its area's name and its index in that area. Renaming an
            // area or reordering its slots in the template therefore detaches the saved entries or
            // gives them to other slots. A slot without an entry is rolled back, not left as it
            // happens to be.
            if (const ChangeableObjData* data = saved.GetChangeable(area->GetName(), i))
                slot.TryChange(*data);
            else
                slot.Rollback();
        }
}

engine::Object* MapManager::GetArea(const std::string& areaKey) const {
    MapAreaFacade* area = mapAreaList_[areaKey];
    return area ? &area->GetObject() : nullptr;
}
engine::Object* MapManager::GetPlaceable(const std::string& areaKey, int index) const {
    const MapAreaFacade* area = mapAreaList_[areaKey];
    if (!area) return nullptr;
    // OpenObject is -1 and no place in the list, so it must be sorted out before the index reaches
    // GetPlaceableItem.
    return index == MapAreaFacade::OpenObject ? area->AreaOpenObj() : area->GetPlaceableItem(index);
}
ChangeablePressInteractionObj* MapManager::GetChangeable(const std::string& areaKey, int index) const {
    const MapAreaFacade* area = mapAreaList_[areaKey];
    return area ? area->GetChangeableItem(index) : nullptr;
}
engine::Object* MapManager::GetChangeableTransform(const std::string& areaKey, int index) const {
    ChangeablePressInteractionObj* slot = GetChangeable(areaKey, index);
    return slot ? &slot->GetObject() : nullptr;
}
void MapManager::SetChangeableOff(const std::string& areaKey, int index) {
    if (MapAreaFacade* area = mapAreaList_[areaKey]) area->SetChangeableItemOff(index);
}

// The key is taken by value because the coroutine may outlive the caller's string. For an unknown
// area it ends early: nothing is saved and onComplete is not called.
base::Task<> MapManager::StartChangePlaceableAsync(std::string areaKey, int index, bool onOff,
                                                   std::function<void()> onComplete) {
    MapAreaFacade* area = mapAreaList_[areaKey];
    if (!area) co_return;
    // The new state goes into the save before the change is played, so leaving during the wait
    // below does not lose it.
    userData_->MapData->SetMapSaveData(areaKey, index, onOff);
    SaveAtOnce();
    co_await area->StartPlaceableItemAsync(onOff, index, std::move(onComplete));
}

// Squared lengths order the places just as real distances would, without a root: an offset of (3,
// 4) gives 25 and beats (0, 6) with 36. Of equally near places the first in the list wins, and an
// empty list gives null.
static MapCharacterPos* Nearest(const std::vector<MapCharacterPos*>& places, engine::Vec2 position) {
    const auto distance = [position](const MapCharacterPos* place) {
        return (place->GetPos() - position).SquaredLength();
    };
    const auto nearest = std::ranges::min_element(places, {}, distance);
    return nearest == places.end() ? nullptr : *nearest;
}

MapCharacterPos* MapManager::GetNearestMapCharPos(engine::Vec2 position) const {
    std::vector<MapCharacterPos*> reached;
    // The places of the reached areas are pooled before comparing, so the answer may lie in any of
    // them. An area counts as reached once MapSaveDatas has its name as a key; FrontGate counts
    // without an entry.
    for (const MapAreaFacade* area : mapAreaList_)
        if (area->GetName() == "FrontGate" || userData_->MapData->MapSaveDatas.ContainsKey(area->GetName()))
            std::ranges::copy(area->GetAllCharacterPos(), std::back_inserter(reached));
    return Nearest(reached, position);
}
// Unlike the search over the whole grounds, this one does not ask whether the area has been
// reached.
MapCharacterPos* MapManager::GetNearestMapCharPos(const std::string& areaKey, engine::Vec2 position) const {
    const MapAreaFacade* area = mapAreaList_[areaKey];
    return area ? Nearest(area->GetAllCharacterPos(), position) : nullptr;
}

bool MapManager::GetPlaceableOnOff(const std::string& areaKey, int index) const {
    if (index == MapAreaFacade::OpenObject) return true;
    const MapAreaFacade* area = mapAreaList_[areaKey];
    // The count has to be checked here, because an area answers an index behind the last one with
    // its last placeable. With three placeables, index 3 must give false and not the state of
    // number 2.
    return area && index < area->PlaceableCount() && area->GetPlaceable(index)->CheckOnOff();
}

// Lists the adjustable times; the const values of the class are left out, as they cannot be
// assigned.
void MapManager::Members(base::MembersOf<MapManager>& list) {
    list.Add("AppearScaleTime", &MapManager::appearScaleTime)
        .Add("AppearMoveTime", &MapManager::appearMoveTime)
        .Add("AppearCutOffTime", &MapManager::appearCutOffTime)
        .Add("DisappearScaleTime_Smaller", &MapManager::disappearScaleTime_Smaller)
        .Add("DisappearScaleTime_Larger", &MapManager::disappearScaleTime_Larger)
        .Add("DisappearCutOffTime", &MapManager::disappearCutOffTime)
        .Add("ChildPlaceableWaitTimeMin", &MapManager::childPlaceableWaitTimeMin)
        .Add("ChildPlaceableWaitTimeMax", &MapManager::childPlaceableWaitTimeMax);
}
ENGINE_COMPONENT(MapManager)

}  // namespace QX
