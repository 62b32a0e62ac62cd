/*
 * Holds which objects stand in each area of the home map and which variants were chosen for them.
 * MapDataLocal reaches an area through GetMapSaveData, which makes a missing one, so even a
 * question can add an area. Changes are made in place, and Tell then sets a copy of the area in
 * the reactive dictionary; an edit without Tell would not be announced.
 */
#include "game/data/save/map_data_local.h"

#include "game/util/game_time.h"

namespace QX {

ChangeableObjData::ChangeableObjData(std::string dataKey, int imageIdx)
    : DataKey(std::move(dataKey)), ImageIndex(imageIdx), SaveTime(GameUtils::GetGameTime()) {}

bool MapSaveData::GetData(int index) const {
    // False both for an object saved as off and for one never saved. CheckMapChanged must tell
    // these apart, so it searches Get itself.
    const auto found = Get.find(index);
    return found != Get.end() && found->second;
}

void MapSaveData::SetChangeable(int index, std::string dataKey, int imageIdx) {
    // Replaces the whole record, so choosing the same variant again still renews SaveTime.
    ChangeableObjDatas.insert_or_assign(index, ChangeableObjData(std::move(dataKey), imageIdx));
}

const ChangeableObjData* MapSaveData::GetChangeable(int index) const {
    const auto found = ChangeableObjDatas.find(index);
    return found == ChangeableObjDatas.end() ? nullptr : &found->second;
}

MapSaveData& MapDataLocal::GetMapSaveData(const std::string& key) {
    if (!MapSaveDatas.ContainsKey(key)) MapSaveDatas.Set(key, MapSaveData(key));
    return MapSaveDatas.At(key);
}

void MapDataLocal::SetMapSaveData(const std::string& key, int index, bool onOff) {
    GetMapSaveData(key).AddData(index, onOff);
    Tell(key);
}

bool MapDataLocal::CheckMapChanged(const std::string& key, int index, bool onOff,
                                   const IPlaceableStates* map) {
    const MapSaveData& area = GetMapSaveData(key);
    if (const auto saved = area.Get.find(index); saved != area.Get.end()) return saved->second != onOff;
    // With nothing saved, index -1 counts as on and a null map as off: asking for -1 with onOff
    // true gives false, no change.
    return (index == -1 || (map != nullptr && map->GetPlaceableOnOff(key, index))) != onOff;
}

void MapDataLocal::SetChangeable(const std::string& key, int index, const std::string& dataKey,
                                 int imageIndex) {
    GetMapSaveData(key).SetChangeable(index, dataKey, imageIndex);
    Tell(key);
}

void MapDataLocal::RemoveChangeable(const std::string& key, int index) {
    GetMapSaveData(key).RemoveChangeable(index);
    Tell(key);
}

const ChangeableObjData* MapDataLocal::GetChangeable(const std::string& key, int index) {
    // Do not keep the pointer across a change to the area, since Tell replaces the area's record.
    return GetMapSaveData(key).GetChangeable(index);
}

void MapDataLocal::Tell(const std::string& key) {
    // At needs the area to exist; the callers see to that by going through GetMapSaveData first.
    MapSaveData changed = MapSaveDatas.At(key);
    MapSaveDatas.Set(key, std::move(changed));
}

void ChangeableObjData::Members(base::MembersOf<ChangeableObjData>& list) {
    list.AddUnlessEmpty("DataKey", &ChangeableObjData::DataKey)
        .Add("ImageIndex", &ChangeableObjData::ImageIndex)
        .Add("SaveTime", &ChangeableObjData::SaveTime)
        .KeepUnknown(&ChangeableObjData::Unknown);
}

void MapSaveData::Members(base::MembersOf<MapSaveData>& list) {
    list.Add("key", &MapSaveData::key)
        .Add("Get", &MapSaveData::Get)
        .Add("ChangeableObjDatas", &MapSaveData::ChangeableObjDatas)
        .KeepUnknown(&MapSaveData::Unknown);
}

void MapDataLocal::Members(base::MembersOf<MapDataLocal>& list) {
    list.Add("MapSaveDatas", &MapDataLocal::MapSaveDatas).KeepUnknown(&MapDataLocal::Unknown);
}

}  // namespace QX
