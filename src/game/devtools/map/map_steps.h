#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "base/task.h"
#include "game/map/out_game.h"

namespace QX {

// Switches the placeables of the grounds one by one, to look at each as it comes and goes, and back again.
class MapSteps final {
  public:
    explicit MapSteps(OutGame& map) : map_(map) {}

    // The next one that still is as it was authored. New: not in the areas that are done since long.
    void Test_LoadNextObjects(bool loadDesc, bool isNew);
    void Test_RollbackObjects(bool isNew);  // the last one that was switched so

    // Shows an area as its quests leave it, or as it was authored when it looks so already.
    base::Task<> ToggleQuestArea(std::string areaKey);

    static bool IsPassed(std::string_view areaKey);  // one of passMapList

  private:
    using Place = std::pair<std::string, int>;

    void ShowName(const Place& place);
    void Change(const Place& place, bool onOff);
    base::Task<> SetPlaceableObj(std::string areaKey, std::vector<int> indexes, std::vector<bool> onOff);
    base::Task<> SetPlaceableRollback(std::string areaKey, std::vector<int> indexes);

    OutGame& map_;
    std::vector<Place> next_, nextNew_;
};

}  // namespace QX
