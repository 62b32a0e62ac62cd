/*
 * Drives the smaller save records through short sequences of calls and compares the returned
 * values, the counters or the JSON text. The cases derive from SaveFixture, which puts the shared
 * clock at 09:30 on 1 March 2026 before a test and gives it back to the device afterwards. Tests
 * about waiting move that clock forward and ask the same record again, so the order of calls is
 * part of what they check. The purchase test also loads the authored tables, because it needs a
 * shop row that has a price.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>

#include "base/message_broker.h"
#include "game/data/enums/item_names.h"
#include "game/data/enums/merge_board_ident.h"
#include "game/data/save/app_event_data_local.h"
#include "game/data/save/dialogue_data_local.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/friend_records.h"
#include "game/data/save/lobby_event_local.h"
#include "game/data/save/map_data_local.h"
#include "game/data/save/notification_local.h"
#include "game/data/save/purchase_data_local.h"
#include "game/data/save/tutorial_local.h"
#include "game/data/tables/load_tables.h"
#include "game/data/tables/progress_rows.h"
#include "game/data/tables/shop_rows.h"
#include "tests/game/data/save_fixture.h"

namespace QX {
namespace {

class RecordsTest : public SaveFixture {
  protected:
    // Moves the process-wide clock, so records that ask for the time see the new hour without
    // being told. Calls add up within a test: 23.5 and then 0.5 make exactly one day.
    static void Later(double hours) { base::Clock::Advance(base::TimeSpan::FromHours(hours)); }
};

TEST_F(RecordsTest, ItemNumbersSayCategoryAndLevel) {
// Each entry of the list expands to +1 or to +levels, so 0u followed by the expansion becomes a
// sum the compiler can work out. The empty last argument stands in the place of X, which these two
// macros ignore.
#define COUNT_CATEGORY(X, name, number, levels) +1
#define COUNT_LEVELS(X, name, number, levels) +levels
    EXPECT_EQ(base::AllValues<ItemCategory>().size(), 0u ITEM_CATEGORIES(COUNT_CATEGORY, ))
        << "two categories share a number";
    // The sum counts an item for each level that is declared, while AllValues yields the items
    // that the enum knows. An overlap of two number ranges makes the two differ.
    EXPECT_EQ(base::AllValues<ItemType>().size(), 0u ITEM_CATEGORIES(COUNT_LEVELS, ))
        << "two items share a number";
    // The number of an item is the number of its category plus its level, so level 5 of the
    // category 120 is 125. Saves may hold these numbers, which is why a few are written out here.
    EXPECT_EQ(ItemType::Energy_05, ItemType{125});
    EXPECT_EQ(ItemType::Flower_lily_03, ItemType{33003});
    EXPECT_EQ(base::EnumFromText<ItemType>("LemonPeel_02"), ItemType{6152});
    // Level 0 names no item, yet its number must still lead back to the category it was built
    // from.
    for (const ItemCategory category : base::AllValues<ItemCategory>())
        EXPECT_EQ(DataItem::GetCategory(DataItem::TypeOf(category, 0)), category);
    for (const ItemType type : base::AllValues<ItemType>()) {
        // Adding 100 and dropping the first digit pads the level to two places: 5 becomes "105"
        // and then "05". This holds up to level 99.
        const std::string level = std::to_string(100 + DataItem::GetLevel(type)).substr(1);
        EXPECT_EQ(base::NameOf(type), base::NameOf(DataItem::GetCategory(type)) + "_" + level);
    }
    EXPECT_FALSE(EnumExtensions::IsEventBoard(MergeBoardIdent::FlowerGarden));
    // A number outside the enum throws instead of passing for an ordinary board.
    EXPECT_THROW(EnumExtensions::IsEventBoard(MergeBoardIdent{4}), std::out_of_range);
}

// The rest is counted from the moment of AddCompletedCoolTime. A dialogue that was never recorded
// is not resting, and one recorded 23.5 hours ago still is. At exactly 24 hours the rest is over,
// so the limit itself is excluded.
TEST_F(RecordsTest, ADialogueRestsForItsHours) {
    DialogueDataLocal dialogues;
    EXPECT_FALSE(dialogues.IsCompletedCoolTime(3, 24));
    dialogues.AddCompletedCoolTime(3);
    Later(23.5);
    EXPECT_TRUE(dialogues.IsCompletedCoolTime(3, 24));
    Later(0.5);
    EXPECT_FALSE(dialogues.IsCompletedCoolTime(3, 24));
}

// There is no timer at midnight: a count notices the new day when it is next added to. That is why
// the energy of the old day is reported by the first consumption of the new one.
TEST_F(RecordsTest, DailyCountsRestartAtMidnight) {
    AppEventDataLocal counts;
    std::string reported;
    // The callback holds a reference to the string above it. Locals are destroyed in reverse
    // order, so declaring the string first keeps it alive longer than the subscription.
    const auto reports = base::Receive<EnergyConsumedInDay>().Subscribe([&](const EnergyConsumedInDay& day) {
        reported += base::NameOf(day.Board) + std::to_string(day.Amount) + " ";
    });
    EXPECT_EQ(counts.ConnectCountData.AddDailyCount(), 1);
    EXPECT_EQ(counts.ConnectCountData.AddDailyCount(), 2);
    counts.LobbyRewardAds_AddExposeCount();
    counts.LobbyRewardAds_AddClickCount();
    counts.AddEnergyConsumeCount(MergeBoardIdent::Main, 3);
    counts.AddEnergyConsumeCount(MergeBoardIdent::Main, 2);
    counts.AddEnergyConsumeCount(MergeBoardIdent::LemonTree, 1);
    // Nothing is sent while the day lasts, however often energy is used.
    EXPECT_EQ(reported, "");
    // From 09:30 it is 14.5 hours to midnight, so 14.6 hours lead to 00:06 of the next day.
    Later(14.6);  // shortly after midnight
    EXPECT_EQ(counts.ConnectCountData.AddDailyCount(), 1);
    counts.LobbyRewardAds_AddExposeCount();
    EXPECT_EQ(counts.LobbyRewardAds_ExposeCount, 1);
    // Only an exposure was added today, yet the clicks are back at zero too: the two counts share
    // one day and restart together.
    EXPECT_EQ(counts.LobbyRewardAds_ClickCount, 0);
    counts.AddEnergyConsumeCount(MergeBoardIdent::Main, 4);
    // The report gives the totals of yesterday, 3 + 2 = 5 for Main and 1 for LemonTree. The 4 just
    // added belongs to today and must not be in it.
    EXPECT_EQ(reported, "Main5 LemonTree1 ");
    EXPECT_EQ(counts.EnergyConsumeCount.at(MergeBoardIdent::Main), 4);
    // Asking for this count also raises it, so two calls in a row give 1 and 2.
    EXPECT_EQ(counts.GetCount("OBJ_MERGED"), 1);
    EXPECT_EQ(counts.GetCount("OBJ_MERGED"), 2);
}

// An area that has no saved state is compared with the live map; once a state is saved, the saved
// one decides.
TEST_F(RecordsTest, TheMapTellsEveryChangeOfAnArea) {
    struct Map : IPlaceableStates {
        bool GetPlaceableOnOff(const std::string&, int index) const override { return index == 2; }
    } liveMap;
    MapDataLocal map;
    // The live map says that index 2 is on, so asking for on changes nothing. Index 3 is off
    // there, so the same question gives true.
    EXPECT_FALSE(map.CheckMapChanged("Garden", 2, true, &liveMap));
    EXPECT_TRUE(map.CheckMapChanged("Garden", 3, true, &liveMap));
    int replaced = 0;
    const auto counting = map.MapSaveDatas.ObserveReplace().Subscribe([&](const auto&) { ++replaced; });
    map.SetMapSaveData("Garden", 3, true);
    // The live map still has index 3 off. The answer is false now because the state saved one line
    // earlier comes first.
    EXPECT_FALSE(map.CheckMapChanged("Garden", 3, true, &liveMap));
    map.SetChangeable("Garden", 0, "Bench", 1);
    Later(1);
    map.SetChangeable("Garden", 0, "Bench", 2);
    EXPECT_EQ(map.GetChangeable("Garden", 0)->ImageIndex, 2);
    // The second SetChangeable replaces the entry along with its time: 09:30 plus one hour is
    // 10:30.
    EXPECT_EQ(map.GetChangeable("Garden", 0)->SaveTime.Hour(), 10);
    map.RemoveChangeable("Garden", 0);
    EXPECT_EQ(map.GetChangeable("Garden", 0), nullptr);
    // One call of SetMapSaveData, two of SetChangeable and one of RemoveChangeable make four. A
    // listener hears of changes inside an area only because the area is replaced each time.
    EXPECT_EQ(replaced, 4);
}

TEST_F(RecordsTest, ATutorialStepIsOneValue) {
    TutorialLocal tutorial;
    auto& step = tutorial.GetStep(TutorialStep::OpenChest);
    EXPECT_FALSE(step.Value());
    step.SetValue(true);
    // The address must stay the same, since callers may hold the step and watch its value. A fresh
    // object for each call would leave them with one that no longer changes.
    EXPECT_EQ(&tutorial.GetStep(TutorialStep::OpenChest), &step);
    EXPECT_THAT(base::ToJson(tutorial), testing::HasSubstr(R"("TutorialStep":{"OpenChest":true})"));
}

// The key decides, not the call: chest notices share one entry per push type, and item notices
// have one per item. A later notice for the same key takes the place of the earlier one.
TEST_F(RecordsTest, OneNoticeForEachTypeAndItem) {
    NotificaltionLocal notices;
    notices.AddNotification(LocalPushType::Chest, Now);
    notices.AddNotification(LocalPushType::Chest, Now.AddHours(1));
    notices.AddNotification(ItemCategory::Terrarium, 5, Now);
    notices.AddNotification(ItemCategory::Terrarium, 6, Now);
    notices.AddNotification(ItemCategory::Terrarium, 5, Now.AddHours(2));
    EXPECT_EQ(notices.notifications.At(100).showTime, Now.AddHours(1).Ticks());
    // Three calls with the items 5, 6 and 5 leave two entries.
    EXPECT_EQ(notices.itemNotifications.Count(), 2);
    const std::string text = base::ToJson(notices);
    EXPECT_THAT(text, testing::HasSubstr(R"("5":{"category":420,"itemID":5,"titleText":)"));
    // Comparing the text after reading and writing it again covers the members that are not
    // checked one by one.
    EXPECT_EQ(base::ToJson(base::FromJson<NotificaltionLocal>(text)), text);
}

// Without an event, finishing returns 0 and counts nothing. With one, it returns the number given
// to SetEvent, adds one to the past events and clears the event's own counters.
TEST_F(RecordsTest, AnEventIsOverOnlyAfterItsEnd) {
    EventDataLocal event;
    EXPECT_EQ(event.TryFinishEvent(), 0);
    EXPECT_EQ(event.PastCompleteCount, 0);
    LocalEventRow row;
    row.Key = "Lemon";
    row.OpenPeriod = 2;
    base::Clock::Set(Now);
    event.SetEvent(row, 12);
    base::Clock::Set(Now.AddHours(2));
    // The period is two hours, and at exactly two hours the event still counts as running. The
    // reward is asked for after that, so the order of these two lines matters.
    EXPECT_TRUE(event.IsProgress());
    EXPECT_TRUE(event.CheckGetReward()) << "a tick later";
    event.AppEventData.MergeCount = 4;
    EXPECT_EQ(event.TryFinishEvent(), 12);
    EXPECT_EQ(event.PastCompleteCount, 1);
    EXPECT_EQ(event.AppEventData.MergeCount, 0);
    EXPECT_FALSE(event.CheckGetReward());
}

// GetLobbyEventData only looks and gives null for an unknown event. The point methods need no such
// record beforehand: an unknown event has zero points, which is enough for a price of 0 but not
// for 1.
TEST_F(RecordsTest, AskingForPointsMakesTheirRecord) {
    LobbyEventLocal events;
    EXPECT_EQ(events.GetLobbyEventData("Harvest"), nullptr);
    EXPECT_FALSE(events.HasEventPoint("Harvest", 1));
    EXPECT_TRUE(events.HasEventPoint("Harvest", 0));
    events.AddEventPoint("Harvest", 5);
    events.UseEventPoint("Harvest", 2);
    EXPECT_EQ(events.GetEventPoint("Harvest").Value(), 3);
}

// InsertStack puts an item at index 0, so the last one inserted is the first to be taken from
// there.
TEST_F(RecordsTest, TheNewestRewardLiesOnTop) {
    MergeBoardLocal board(MergeBoardIdent::Test, 7, 9);
    for (const ItemType type : {ItemType::Gold_01, ItemType::Gold_02})
        board.InsertStack(MergeItemLocalFactory::CreateDefault(type));
    EXPECT_EQ(board.Stack[0]->ItemType, ItemType::Gold_02);
    // The board has 7 columns of 9 places, and the JSON lists it column by column. An inner list
    // therefore has nine entries; a list by rows would have seven.
    const std::string column = "[null,null,null,null,null,null,null,null,null]";
    EXPECT_THAT(base::ToJson(board), testing::HasSubstr("\"BoardItems\":[" + column + "," + column));
    // The main board is not made here, so callers must be ready for null.
    EXPECT_EQ(MergeBoardLocal::CreateBoard(MergeBoardIdent::Main), nullptr);
    EXPECT_EQ(MergeBoardLocal::CreateBoard(MergeBoardIdent::FlowerGarden)->BoardIdent,
              MergeBoardIdent::FlowerGarden);
}

// Text that is read and written again must come back character for character, including the order
// of the members. The member "Newer", which the types do not know, is kept and written last.
TEST_F(RecordsTest, FriendsAreWrittenInTheirOldOrder) {
    // These members are shared by both kinds of friend. The piece has no braces and ends with a
    // comma, so that it can stand in the middle of an object.
    const std::string person =
        R"("Name":"Ann","UniqueID":5,"Level":7,"ProfileImg":"p1","LatestAccessTime":9,"InteractionDatas":{"PresentGive":1},)"
        R"("InteractedDatas":{"PresentGive":2},"InteractionCount":{"PresentGive":3},)";
    const std::string real = "{" + person + R"("FriendType":1,"presentUID":4,"Newer":[1]})";
    EXPECT_EQ(base::ToJson(base::FromJson<DataFriend>(real)), real);
    const std::string fake =
        R"({"CurrentName":"Bo","AppearTimingType":1,"AppearTimingValue":2,"AppearType":2,"GrowType":1,"GrowValue":1.5,)"
        R"("RemovableType":1,"SendGiftType":1,"SendGiftValue":3,"Status":5,)" +
        person + R"("FriendState":1,"FriendType":2,"presentUID":4,"Newer":[1]})";
    EXPECT_EQ(base::ToJson(base::FromJson<DataFakeFriend>(fake)), fake);
}

TEST_F(RecordsTest, PurchasesCountOnceAndDecideTheTier) {
    LoadTables("content/tables");
    // The rows need a name of their own, because the iterator found below points into them.
    const auto rows = GameTables::GetAll<Shop_InAppRow>();
    // A free row would never raise the total, and the loop below would not end.
    const auto sold = std::ranges::find_if(rows, [](const Shop_InAppRow& row) { return row.InAppUSD > 0; });
    ASSERT_NE(sold, rows.end());

    PurchaseDataLocal purchases;
    purchases.CalcVip(Now);
    EXPECT_EQ(purchases.VIPTotalAmount, VIPType::None);
    // A key that the shop no longer has still counts as a payment.
    purchases.Add("no.longer.sold", Now);
    // One purchase is added per day until the total passes 100, so the last pass is the one that
    // reaches Gold.
    for (int day = 0; purchases.TotalUSD <= 100; ++day) {
        // The same key at the same time is one purchase, however often it is reported. On day 0
        // the count is therefore 2: the unknown key and this one.
        for (int report = 0; report < 2; ++report) purchases.Add(sold->InAppKey, Now.AddDays(day));
        EXPECT_EQ(purchases.TotalPayCount(), day + 2);
        // The date lies long before the first purchase, so none of them is too old to be
        // considered.
        purchases.CalcVip(Now.AddDays(-1000));
        // The limit itself is still Silver: Gold begins above 100.
        EXPECT_EQ(purchases.VIPTotalAmount, purchases.TotalUSD > 100 ? VIPType::Gold : VIPType::Silver);
        EXPECT_EQ(purchases.VIPPurchasedSpeed, VIPType::Silver);
    }
}

}  // namespace
}  // namespace QX
