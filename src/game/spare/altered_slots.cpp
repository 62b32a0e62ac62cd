/*
 * Keeps one altered record per decoration slot and converts between the stored list and a map by
 * slot. After the list is read, InitData fills the map; UpdateAlteredSlotList then merges new
 * records into it and writes the list anew.
 */
#include "game/spare/altered_slots.h"

#include <algorithm>

#include "game/data/episode/global_functions.h"
#include "game/util/json_util.h"

namespace QX {

// Of several records for one slot the last one taken stays; their versions are not compared.
void AlteredDecorationItemSlotInfoContainer::Take(const AlteredDecorationItemSlotInfo& record) {
    lastestVersion = std::max(lastestVersion, record.version);
    bySlot_[record.slotID] = record;
}

void AlteredDecorationItemSlotInfoContainer::InitData() {
    bySlot_.clear();
    for (const AlteredDecorationItemSlotInfo& record : listAlteredSlots) Take(record);
}

void AlteredDecorationItemSlotInfoContainer::UpdateAlteredSlotList(
    std::span<const AlteredDecorationItemSlotInfo> newRecords) {
    for (const AlteredDecorationItemSlotInfo& record : newRecords) Take(record);
    // The list is rebuilt from the map in order of slotID, so slots 7 and 4 come out as 4, 7. Had
    // InitData not run before, the records read from the file would be lost here.
    listAlteredSlots.clear();
    for (const auto& [slotID, record] : bySlot_) listAlteredSlots.push_back(record);
}

std::vector<AlteredDecorationItemSlotInfo> AlteredDecorationItemSlotInfoContainer::GetNewerVersionSlotList(
    int episodeCode) const {
    std::vector<AlteredDecorationItemSlotInfo> found;
    for (const auto& [slotID, record] : bySlot_)
        if (GlobalFunctions::GetEpisodeCodeFromSlotID(slotID) == episodeCode) found.push_back(record);
    return found;
}

std::string AlteredDecorationItemSlotInfoContainer::ToText() const {
    return JsonUtil::SerializeObject(*this);
}

void AlteredDecorationItemSlotInfo::Members(base::MembersOf<AlteredDecorationItemSlotInfo>& list) {
    list.Add("slotID", &AlteredDecorationItemSlotInfo::slotID)
        .Add("price", &AlteredDecorationItemSlotInfo::price)
        .Add("priority_1", &AlteredDecorationItemSlotInfo::priority_1)
        .Add("priority_2", &AlteredDecorationItemSlotInfo::priority_2)
        .Add("version", &AlteredDecorationItemSlotInfo::version);
}

void AlteredDecorationItemSlotInfoContainer::Members(
    base::MembersOf<AlteredDecorationItemSlotInfoContainer>& list) {
    // bySlot_ is left out, since InitData derives it from the list.
    list.Add("listAlteredSlots", &AlteredDecorationItemSlotInfoContainer::listAlteredSlots)
        .Add("lastestVersion", &AlteredDecorationItemSlotInfoContainer::lastestVersion);
}

}  // namespace QX
