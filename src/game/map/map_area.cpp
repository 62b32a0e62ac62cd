/*
 * Gathers the things of one map area and finds them by index or place; a separate list finds whole
 * areas by name. Construct must run first: it fills the lists from the area's children and passes
 * on indices and the area's name. Placeables, slots and character places are looked up through
 * AtMost, so an index that is too large yields the last one instead of null.
 */
#include "game/map/map_area.h"

#include <algorithm>

#include "base/format.h"
#include "engine/ui/members.h"
#include "game/map/objects/grounds_changes.h"
#include "game/map/objects/reward_ads_interaction_obj.h"
#include "game/map/slots/changeable_press_interaction_obj.h"
#include "game/util/debug.h"
#include "game/util/random.h"

namespace QX {

// The one at the index, or the last one before it.
template <class T>
static T* AtMost(const std::vector<T*>& list, int index) {
    // With three entries, index 7 gives the third; a negative index or an empty list gives null.
    if (list.empty() || index < 0) return nullptr;
    return list[std::min(static_cast<size_t>(index), list.size() - 1)];
}

void MapAreaFacade::Construct(base::Container& scene) {
    const engine::Object& area = GetObject();
    placeableObjList_ = area.AllInChildren<PlaceableObjFacade>();
    changeableObjList_ = area.AllInChildren<ChangeablePressInteractionObj>();
    coverList_ = area.AllInChildren<BedCover>();
    adsInteractionObjList_ = area.AllInChildren<RewardAdsInteractionObj>();
    mapCharacterPosList_ = area.AllInChildren<MapCharacterPos>();
    for (size_t i = 0; i < placeableObjList_.size(); ++i) {
        // The object is constructed before it gets its index, which is its position in the list
        // and so the number GetPlaceable takes.
        placeableObjList_[i]->EnsureConstructed(scene);
        placeableObjList_[i]->SetIndex(static_cast<int>(i));
    }
    for (size_t i = 0; i < changeableObjList_.size(); ++i)
        changeableObjList_[i]->Init_Template(name_, static_cast<int>(i));
    for (RewardAdsInteractionObj* spot : adsInteractionObjList_) spot->mapKey = name_;
}

PlaceableObjFacade* MapAreaFacade::GetPlaceable(int index) const {
    return AtMost(placeableObjList_, index);
}
engine::Object* MapAreaFacade::GetPlaceableItem(int index) const {
    const PlaceableObjFacade* object = GetPlaceable(index);
    return object ? &object->GetObject() : nullptr;
}
const PlaceableObjContainer* MapAreaFacade::GetPlaceableItemData(int index) const {
    // Unlike GetPlaceableItem, this does not fall back to the last one: with three objects, index
    // 5 gives null here and the third object there.
    return index >= 0 && index < PlaceableCount() ? &GetPlaceable(index)->GetData() : nullptr;
}
void MapAreaFacade::SetPlaceableItem(bool onOff, int index) {
    if (PlaceableObjFacade* object = GetPlaceable(index)) object->SetPlaceable(onOff);
}

base::Task<> MapAreaFacade::StartPlaceableItemAsync(bool onOff, int index, std::function<void()> onComplete) {
    // An index that is too large is reported, then the last object is used. onComplete runs after
    // the wait, and also when a negative index or an empty area yields no object.
    if (index >= PlaceableCount())
        GameUtils::Error(
            base::Format("StartPlaceableItemAsync index가 큼 {0}<={1}", {PlaceableCount(), index}));
    if (PlaceableObjFacade* object = GetPlaceable(index)) co_await object->StartPlaceableAsync(onOff);
    if (onComplete) onComplete();
}

ChangeablePressInteractionObj* MapAreaFacade::GetChangeableItem(int index) const {
    return AtMost(changeableObjList_, index);
}
void MapAreaFacade::SetChangeableItemOff(int index) {
    if (ChangeablePressInteractionObj* slot = GetChangeableItem(index)) slot->SetChangeableItemOff();
}

// While the player is elsewhere the whole area is off, and its covers lie there all the same.
static bool IsSwitchedOff(const engine::Object& thing, const engine::Object& area) {
    // Stops at the area without testing it, so thing must lie somewhere inside it.
    for (const engine::Object* one = &thing; one != &area; one = one->Parent())
        if (!one->ActiveSelf()) return true;
    return false;
}

BedCover* MapAreaFacade::GetCover(const ChangeablePressInteractionObj& slot) const {
    const engine::Vec2 place = slot.GetTransform().WorldPosition();
    // Where covers overlap, the first in the list that is not switched off wins.
    for (BedCover* const cover : coverList_)
        if (!IsSwitchedOff(cover->GetObject(), GetObject()) &&
            cover->GetObject().Need<engine::ShapeCollider>().Contains(place))
            return cover;
    return nullptr;
}

MapCharacterPos* MapAreaFacade::GetCharacterPos(int index) const {
    // Only an empty list is reported; an index beyond the end quietly gives the last place.
    if (mapCharacterPosList_.empty())
        GameUtils::Error(base::Format("MapCharacterPos 포즈가 부족함 {0}", {index}));
    return AtMost(mapCharacterPosList_, index);
}

void MapAreaFacade::StartShowAdsObj() {
    std::vector<int> excluded;
    if (randomAdsObj_ >= 0) excluded.push_back(randomAdsObj_);
    const int count = static_cast<int>(adsInteractionObjList_.size());
    // The spot shown last is excluded, so with three spots and 1 shown last, 0 or 2 remain. A
    // single spot serves the first call, and the second call ends here; without spots even the
    // first does.
    if (static_cast<int>(excluded.size()) >= count) {
        GameUtils::Error(name_ + " 구역에 광고 위치가 1개뿐임");
        return;
    }
    randomAdsObj_ = GameUtils::GetNewIndex(count, excluded);
    adsInteractionObjList_[static_cast<size_t>(randomAdsObj_)]->StartShow();
}

void MapAreaFacade::Members(base::MembersOf<MapAreaFacade>& list) {
    list.Add("Name", &MapAreaFacade::name_).Add("AreaOpenObj", &MapAreaFacade::areaOpenObj_);
}
ENGINE_COMPONENT(MapAreaFacade)

MapAreaFacade* MapAreaList::operator[](std::string_view key) const {
    return Find([key](const MapAreaFacade& area) { return area.GetName() == key; });
}
MapAreaFacade* MapAreaList::Find(const std::function<bool(const MapAreaFacade&)>& predicate) const {
    // The first match in the order of data_ wins, and a key that no area has gives null through
    // operator[].
    const auto found =
        std::ranges::find_if(data_, [&](const MapAreaFacade* area) { return predicate(*area); });
    return found == data_.end() ? nullptr : *found;
}
std::vector<std::string> MapAreaList::GetNames() const {
    std::vector<std::string> names;
    for (const MapAreaFacade* area : data_) names.push_back(area->GetName());
    return names;
}

}  // namespace QX
