#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/map/map_position.h"
#include "game/map/objects/placeable_obj.h"

namespace QX {

class BedCover;
class ChangeablePressInteractionObj;
class RewardAdsInteractionObj;

// One area of the grounds. Its things are known by their place among their kind: what stands first in the
// template has the index 0. An index behind the last one means the last; where there is none, the answer is
// null.
class MapAreaFacade final : public engine::Component {
  public:
    static constexpr int OpenObject = -1;  // the index of the object that opens the area

    const std::string& GetName() const { return name_; }
    void SetName(std::string name) { name_ = std::move(name); }  // for designers
    const std::vector<MapCharacterPos*>& GetAllCharacterPos() const { return mapCharacterPosList_; }
    MapCharacterPos* GetCharacterPos(int index) const;

    int PlaceableCount() const { return static_cast<int>(placeableObjList_.size()); }
    PlaceableObjFacade* GetPlaceable(int index) const;
    engine::Object* GetPlaceableItem(int index) const;
    engine::Object* AreaOpenObj() const { return areaOpenObj_.Get(); }
    const PlaceableObjContainer* GetPlaceableItemData(int index) const;  // null behind the last one
    void SetPlaceableItem(bool onOff, int index);
    base::Task<> StartPlaceableItemAsync(bool onOff, int index, std::function<void()> onComplete);

    int ChangeableCount() const { return static_cast<int>(changeableObjList_.size()); }
    ChangeablePressInteractionObj* GetChangeableItem(int index) const;
    void SetChangeableItemOff(int index);
    BedCover* GetCover(const ChangeablePressInteractionObj& slot) const;  // null: nothing lies over it

    bool HasAdsObj() const { return !adsInteractionObjList_.empty(); }
    void StartShowAdsObj();  // one of them, never the same twice in a row

    static void Members(base::MembersOf<MapAreaFacade>& list);
    void Construct(base::Container&) override;

  private:
    std::string name_;
    std::vector<PlaceableObjFacade*> placeableObjList_;
    std::vector<ChangeablePressInteractionObj*> changeableObjList_;
    std::vector<BedCover*> coverList_;
    std::vector<RewardAdsInteractionObj*> adsInteractionObjList_;
    engine::Ref<engine::Object> areaOpenObj_;
    std::vector<MapCharacterPos*> mapCharacterPosList_;
    int randomAdsObj_ = -1;
};

// The areas in their order.
class MapAreaList final {
  public:
    MapAreaFacade* operator[](std::string_view key) const;  // null for an unknown key
    MapAreaFacade* Find(const std::function<bool(const MapAreaFacade&)>& predicate) const;
    bool Contains(std::string_view key) const { return (*this)[key]; }
    void Add(MapAreaFacade& area) { data_.push_back(&area); }
    std::vector<std::string> GetNames() const;
    int Count() const { return static_cast<int>(data_.size()); }
    auto begin() const { return data_.begin(); }
    auto end() const { return data_.end(); }

  private:
    std::vector<MapAreaFacade*> data_;
};

}  // namespace QX
