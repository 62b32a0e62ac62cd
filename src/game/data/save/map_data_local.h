#pragma once

#include <map>
#include <string>

#include "base/date_time.h"
#include "base/members.h"
#include "base/reactive.h"

namespace QX {

// What the player chose for an object of the home map.
struct ChangeableObjData {
    std::string DataKey;  // the chosen variant's row
    int ImageIndex = 0;
    base::DateTime SaveTime;
    base::UnknownMembers Unknown;

    ChangeableObjData() = default;
    ChangeableObjData(std::string dataKey, int imageIdx);  // chosen now

    static void Members(base::MembersOf<ChangeableObjData>& list);
};

// One area of the home map. Its objects are known by their index.
struct MapSaveData {
    std::string key;
    std::map<int, bool> Get;  // which objects stand there
    std::map<int, ChangeableObjData> ChangeableObjDatas;
    base::UnknownMembers Unknown;

    MapSaveData() = default;
    explicit MapSaveData(std::string areaKey) : key(std::move(areaKey)) {}

    void AddData(int index, bool onOff) { Get[index] = onOff; }
    bool GetData(int index) const;
    void RemoveData(int index) { Get.erase(index); }
    void SetChangeable(int index, std::string dataKey, int imageIdx);
    void RemoveChangeable(int index) { ChangeableObjDatas.erase(index); }
    const ChangeableObjData* GetChangeable(int index) const;

    static void Members(base::MembersOf<MapSaveData>& list);
};

// What the saved map asks the map on the screen.
class IPlaceableStates {
  public:
    virtual ~IPlaceableStates() = default;
    virtual bool GetPlaceableOnOff(const std::string& areaKey, int index) const = 0;
};

// The home map. Every change is told as a replacement of its area.
struct MapDataLocal {
    base::ReactiveDictionary<std::string, MapSaveData> MapSaveDatas;
    base::UnknownMembers Unknown;

    MapSaveData& GetMapSaveData(const std::string& key);  // made when missing
    void SetMapSaveData(const std::string& key, int index, bool onOff);
    // Against the saved state, or else that of the map on the screen, if there is one.
    bool CheckMapChanged(const std::string& key, int index, bool onOff, const IPlaceableStates* map);
    void SetChangeable(const std::string& key, int index, const std::string& dataKey, int imageIndex);
    void RemoveChangeable(const std::string& key, int index);
    const ChangeableObjData* GetChangeable(const std::string& key, int index);

    static void Members(base::MembersOf<MapDataLocal>& list);

  private:
    void Tell(const std::string& key);
};

}  // namespace QX
