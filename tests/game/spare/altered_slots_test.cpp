/*
 * Offers altered decoration slots to a room that holds two slots and checks that a price is
 * replaced only by a newer version of the same slot.
 */
#include <gtest/gtest.h>

#include "game/data/episode/episode_data.h"
#include "game/spare/altered_slots.h"

namespace QX {
namespace {

TEST(AlteredSlots, OnlyNewerPricesOfTheSameSlotCount) {
    AlteredDecorationItemSlotInfoContainer changes;
    const AlteredDecorationItemSlotInfo news[] = {
        {1001101, 99, 0, 0, 3}, {1001102, 5, 0, 0, 1}, {1001201, 7, 0, 0, 2}};
    changes.UpdateAlteredSlotList(news);
    // The versions stand last in each row, and the largest of 3, 1 and 2 counts.
    EXPECT_EQ(changes.GetLastestSlotVersion(), 3u);
    EpisodeData room;
    room.episodeNo = room.episodeSubNo = 1;
    for (const int slotID : {1001101, 1001102}) {
        DecorationItemSlot slot;
        slot.slotID = slotID;
        room.Add(slot);
    }
    room.UpdateSlotList(changes.GetNewerVersionSlotList(10011));
    EXPECT_EQ(room.FindSlot(0)->price, 99);
    EXPECT_EQ(room.FindSlot(1)->price, 0);  // it is of that version already
}

}  // namespace
}  // namespace QX
