/*
 * Holds the altered slot records both as a list for storing and as a map with one record per slot,
 * along with the highest version met.
 */
#pragma once

#include <map>
#include <span>
#include <vector>

#include "game/data/data_container_base.h"
#include "game/data/episode/decoration_slot.h"

namespace QX {

// Newer prices of slots, kept in a file of their own.
class AlteredDecorationItemSlotInfoContainer final : public DataContainerBase {
  public:
    AlteredDecorationItemSlotInfoContainer()
        : DataContainerBase(false, "cacheAlteredDecorationSlotInfo.dat") {}

    // A direct change to this list does not reach bySlot_ until InitData runs.
    std::vector<AlteredDecorationItemSlotInfo> listAlteredSlots;
    // Take only ever raises it.
    std::uint32_t lastestVersion = 1;

    void InitData();  // after the list was read
    std::uint32_t GetLastestSlotVersion() const { return lastestVersion; }
    void UpdateAlteredSlotList(std::span<const AlteredDecorationItemSlotInfo> newRecords);
    std::vector<AlteredDecorationItemSlotInfo> GetNewerVersionSlotList(int episodeCode) const;

    static void Members(base::MembersOf<AlteredDecorationItemSlotInfoContainer>& list);

  protected:
    std::string ToText() const override;

  private:
    void Take(const AlteredDecorationItemSlotInfo& record);
    // Its order by slotID is also the order of the list after an update.
    std::map<int, AlteredDecorationItemSlotInfo> bySlot_;
};

}  // namespace QX
