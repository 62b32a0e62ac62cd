/*
 * Builds tab-separated text about the areas, the completion of quests and the dialogues, which the
 * console component logs and TestMap writes to a file. The reports read the map and the tables
 * afresh on each call and turn positions into the index of the nearest character place, with -1
 * where there is none.
 */
#include "game/devtools/console/reports.h"

#include <algorithm>

#include "base/format.h"
#include "game/data/tables/progress_rows.h"
#include "game/data/tables/story_rows.h"
#include "game/data/tables/table.h"
#include "game/devtools/map/map_steps.h"
#include "game/map/map_manager.h"

namespace QX {

static constexpr int Nobody = -1;  // no place in the area where anyone may stand

static int IndexOf(const MapCharacterPos* place) {
    return place ? place->GetIndex() : Nobody;
}

static int NearestIndex(const MapAreaFacade& area, const engine::Object& object) {
    const auto distance = [&object](const MapCharacterPos* place) {
        // Squared lengths sort in the same order as lengths, so no root is needed.
        return (place->GetPos() - object.GetTransform().WorldPosition()).SquaredLength();
    };
    const auto& places = area.GetAllCharacterPos();
    const auto nearest = std::ranges::min_element(places, {}, distance);
    // An area without places gives end(), which becomes a null pointer and so -1.
    return IndexOf(nearest == places.end() ? nullptr : *nearest);
}

std::string MapReports::Areas(const std::vector<MapAreaFacade*>& areas, bool onlyNew) {
    std::string report = "모든 영역 정보 읽어오기\n";
    for (const MapAreaFacade* area : areas) {
        if (onlyNew && MapSteps::IsPassed(area->GetName())) continue;
        report += area->GetName() + "\n";
        for (int i = 0; i < area->PlaceableCount(); ++i) {
            const PlaceableObjFacade& object = *area->GetPlaceable(i);
            // The third column is inverted: InitOnOff true is written as 0, false as 1.
            report += base::Format("\t{0}\t{1}\t{2}\t{3}\n",
                                   {i, object.GetObject().Name(), object.InitOnOff() ? 0 : 1,
                                    NearestIndex(*area, object.GetObject())});
        }
    }
    return report;
}

static int WhereCompleted(const MapManager& map, const QuestRow& row) {
    // 0 stands for a quest that lists no objects, -1 for one whose object or place is not found.
    if (row.CompleteObjIndexes.empty()) return 0;
    const engine::Object* const object =
        map.GetPlaceable(row.CompleteAreaKey, row.CompleteObjIndexes.front());
    if (!object) return Nobody;
    return IndexOf(map.GetNearestMapCharPos(row.CompleteAreaKey, object->GetTransform().WorldPosition()));
}

std::string MapReports::QuestCompletions(const MapManager& map) {
    std::string report = "퀘스트 클리어 시 캐릭터 위치\n";
    for (const QuestRow& row : GameTables::GetAll<QuestRow>())
        report += base::Format("{0}\t{1}\n", {row.Id, WhereCompleted(map, row)});
    return report;
}

std::string MapReports::Dialogues(const MapManager& map) {
    std::string report = "다이알로그 시 캐릭터 위치\n";
    const auto quests = GameTables::GetAll<QuestRow>();
    for (const DialogueRow& line : GameTables::GetAll<DialogueRow>()) {
        report += line.Key;
        // Takes the first quest in the table that opens or completes with this line's group; a
        // line without one is listed by its key alone.
        const auto teller = std::ranges::find_if(quests, [&line](const QuestRow& row) {
            return row.OpenDialogue == line.Group || row.CompleteDialogue == line.Group;
        });
        if (line.Key != "Talk___" && teller != quests.end())
            report += base::Format("\t\"{0}\"\t{1}", {teller->CompleteAreaKey, WhereCompleted(map, *teller)});
        report += "\n";
    }
    return report;
}

}  // namespace QX
