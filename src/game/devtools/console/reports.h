#pragma once

#include <string>

#include "game/map/map_area.h"

namespace QX {

class MapManager;

// What designers of the grounds copy into their sheets: text, with tabs between the columns.
namespace MapReports {

// Each area with its things: index, name, whether it is hidden at first, and who may stand nearest to it.
std::string Areas(const std::vector<MapAreaFacade*>& areas, bool onlyNew);
// Where the one who brought a quest stands when it changes the grounds.
std::string QuestCompletions(const MapManager& map);
// Where people stand while they talk.
std::string Dialogues(const MapManager& map);

}  // namespace MapReports

}  // namespace QX
