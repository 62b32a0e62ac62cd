/*
 * Checks how episode codes and names are made and how a room's slots count towards its progress.
 * Saved choices are put into EpisodeSaveData first, and SetCurrentEpisode then fits them to the
 * room it is given. RoomWith builds such rooms, and the results are read from the saved choices as
 * well as from the slots of the current room.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <limits>

#include "game/data/episode/global_functions.h"
#include "game/data/save/episode_data_local.h"

namespace QX {
namespace {

using testing::ElementsAre;

// Makes one slot for each number given, which becomes its use, with three items to choose from.
// Ids count up from 1001101 with the slots already added.
EpisodeData RoomWith(std::initializer_list<int> uses) {
    EpisodeData room;
    room.episodeNo = room.episodeSubNo = 1;
    for (const int use : uses) {
        DecorationItemSlot slot;
        slot.slotID = 1001101 + room.GetAllSlotCount();
        slot.use = use;
        slot.itemList.resize(3);
        room.Add(slot);
    }
    return room;
}

TEST(EpisodeCodes, EveryNumberHasTwoSubNumbers) {
    // The last digit is the sub number: after 1 comes 2, and after 2 the next number's 1, as in
    // 10012 to 10021. A code ending in neither, 99999, just goes up by one.
    const std::pair<int, int> next[] = {
        {10011, 10012}, {10012, 10021}, {10022, 10031}, {10992, 11001}, {99999, 100000}};
    for (const auto& [code, following] : next) EXPECT_EQ(EpisodeDataLocal::NextCode(code), following);
}

TEST(EpisodeCodes, NamesFollowFromTheNumbers) {
    // Number times ten plus sub number, with 10000 added for 2000 but not for 2001: 20000 + 3 +
    // 10000 is 30003, and 20010 + 1 stays 20011.
    EXPECT_EQ(GlobalFunctions::GetEpisodeCode(2000, 3), 30003);
    EXPECT_EQ(GlobalFunctions::GetEpisodeCode(2001, 1), 20011);
    EXPECT_EQ(GlobalFunctions::GetEpisodeAssetFileName(12, 2), "episodeatlas_10122");
    EXPECT_EQ(GlobalFunctions::GetSpecialEpisodeAssetFileName(2001, 1), "episodedata2001-1");
    EXPECT_EQ(GlobalFunctions::GetTimeString(59), "00:59");
    EXPECT_EQ(GlobalFunctions::GetTimeString(3661), "01:01:01");
    // At x 50 an object 200 wide would stick out, so it moves to 100, half its width. One that
    // lies wholly outside, at -500, is left there.
    EXPECT_EQ(GlobalFunctions::CheckObjectOutOScreen({50, 500}, {200, 100}, {1080, 1920}),
              engine::Vec2(100, 500));
    EXPECT_EQ(GlobalFunctions::CheckObjectOutOScreen({-500, 500}, {200, 100}, {1080, 1920}),
              engine::Vec2(-500, 500));
}

TEST(EpisodeProgress, WhatCannotBeFurnishedCountsNeitherAsDoneNorAsToDo) {
    EpisodeDataLocal episode;
    episode.SetCurrentEpisode(10011, 3, RoomWith({1, 0, 1}));
    episode.UpdataUseAbleSlot();
    // The middle slot has use 0 and is marked with 2, while -1 stands for an empty one. It counts
    // in neither number, so one of the two others furnished makes 0.5.
    EXPECT_THAT(episode.Current().selectedSlotItems, ElementsAre(-1, 2, -1));
    EXPECT_EQ(episode.GetEpsisodeProbCount(), 2);
    EXPECT_EQ(episode.GetPlacedSlotCount(), 0);
    episode.SetCurrentEpisodeSlotItem(0, 2, 15, 1, {});
    EXPECT_FLOAT_EQ(episode.GetProgress(), 0.5f);
    EXPECT_FALSE(episode.IsAbleToPlayEpilogueCutscene());
    episode.SetCurrentEpisodeSlotItem(2, 0, 15, 1, {});
    EXPECT_TRUE(episode.IsAbleToPlayEpilogueCutscene());
}

TEST(EpisodeProgress, ARoomThatGainedASlotKeepsWhatStandsInIt) {
    EpisodeDataLocal episode;
    // Saved when the room had two slots. The third is added as -1, and the stored 3 stays as it
    // is, while its slot reports index 2, the last of three items.
    episode.EpisodeSaveData[10011].selectedSlotItems = {3, 1};
    episode.SetCurrentEpisode(10011, 3, RoomWith({1, 1, 1}));
    EXPECT_THAT(episode.Current().selectedSlotItems, ElementsAre(3, 1, -1));
    EXPECT_EQ(episode.currentEpisodeData->FindSlot(0)->GetCurrentSelectedItemIdx(), 2);
    EXPECT_FALSE(episode.currentEpisodeData->FindSlot(2)->IsPlaced());
}

TEST(EpisodeProgress, ChoicesThatNoRoomOffersBecomeOnesThatItDoes) {
    constexpr int most = std::numeric_limits<int>::max();
    EpisodeDataLocal episode;
    // The smallest int leaves the slot empty and the greatest ends at the last item, index 2.
    // Neither may be used as an index as it stands.
    episode.EpisodeSaveData[10011].selectedSlotItems = {-most - 1, most};
    episode.SetCurrentEpisode(10011, 2, RoomWith({1, 1}));
    EXPECT_FALSE(episode.currentEpisodeData->FindSlot(0)->IsPlaced());
    EXPECT_EQ(episode.currentEpisodeData->FindSlot(1)->GetCurrentSelectedItemIdx(), 2);
}

TEST(EpisodeProgress, BeforeTheFirstLoadingThereIsNone) {
    const EpisodeDataLocal episode;
    EXPECT_EQ(episode.GetPlacedSlotCount(), 0);
    // No room has been set yet, so there are no slots to divide by, and the progress must still be
    // a plain 0.
    EXPECT_EQ(episode.GetProgress(), 0);
}

}  // namespace
}  // namespace QX
