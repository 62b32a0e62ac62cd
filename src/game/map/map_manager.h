#pragma once

#include <string>
#include <vector>

#include "game/data/save/map_data_local.h"
#include "game/map/map_area.h"

namespace QX {

class OutGame;
struct UserData;

// The areas of the grounds and what stands in them. At the start it puts the grounds into the state that the
// player left; of the map only the changeable slots are saved. It also decides where an advertisement waits.
class MapManager final : public engine::Component, public IPlaceableStates {
  public:
    // How things come and go: seconds, factors, and heights in MapUnit.
    const float appearOrderY = 1.5f, appearOrderY_Repeat = 0.1f, appearFadeTime = 0.2f;
    const float disappearOrderY = 1.5f, disappearScaleValue_Smaller = 0.5f, disappearScaleValue_Larger = 1.5f;
    const float disappearFadeTime = 0.6f;
    float appearScaleTime = 0.8f, appearMoveTime = 0.5f, appearCutOffTime = 0.7f;
    float disappearScaleTime_Smaller = 0.4f, disappearScaleTime_Larger = 0.6f, disappearCutOffTime = 0.7f;
    float childPlaceableWaitTimeMin = 0.1f, childPlaceableWaitTimeMax = 0.25f;

    static inline int changeTime = 0;  // minutes that an advertisement waits at its place

    base::Task<> Init();

    // Null for what the grounds do not have. Index -1: the object that opens the area.
    engine::Object* GetPlaceable(const std::string& areaKey, int index) const;
    engine::Object* GetArea(const std::string& areaKey) const;
    ChangeablePressInteractionObj* GetChangeable(const std::string& areaKey, int index) const;
    engine::Object* GetChangeableTransform(const std::string& areaKey, int index) const;
    void SetChangeableOff(const std::string& areaKey, int index);
    const MapAreaList& GetAllAreaDataList() const { return mapAreaList_; }

    const std::vector<std::string>& GetCurrentAdsInteractionArea() const {
        return currentAdsInteractionArea_;
    }

    // For developers.
    base::Task<> StartChangePlaceableAsync(std::string areaKey, int index, bool onOff,
                                           std::function<void()> onComplete);
    // In areas that the player has reached.
    MapCharacterPos* GetNearestMapCharPos(engine::Vec2 position) const;
    MapCharacterPos* GetNearestMapCharPos(const std::string& areaKey, engine::Vec2 position) const;
    bool GetPlaceableOnOff(const std::string& areaKey, int index) const override;

    static void Members(base::MembersOf<MapManager>& list);
    void Construct(base::Container& scene) override;

  private:
    void Initialize_ToMap();
    void Initialize_Changeable();

    void Init_InteractionAsync();
    base::Task<> StartCheckInteraction();
    void CheckNewDay();
    int UsesToday() const;
    void UpdateRewardInteraction();
    base::Task<> UpdateRewardInteraction(std::string areaKey);
    void AddItem();

    OutGame* grounds_ = nullptr;
    UserData* userData_ = nullptr;
    MapAreaList mapAreaList_;
    int appearableMaxCount_ = 0, dailyMaxCount_ = 0;
    std::vector<std::string> currentAdsInteractionArea_;  // in the order in which they were chosen
};

}  // namespace QX
