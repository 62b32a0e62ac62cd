/*
 * Checks the whole save document: what a new player's save contains, how older or damaged texts
 * are repaired on reading, what is kept for newer builds, and how two copies are compared. Most
 * tests read a JSON text into UserData, look at the result and often write it again, because
 * reading must settle into a form that no longer changes. The clock, the board template, the table
 * hooks and the build version are static state that SaveFixture sets or restores, and some tests
 * change it on purpose midway.
 */
#include "game/data/save/user_data.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <functional>

#include "game/data/enums/item_names.h"
#include "game/data/load_game_data.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/flower_board_quest_local.h"
#include "game/data/save/flower_garden_local.h"
#include "game/data/save/lobby_event_local.h"
#include "game/data/save/mail_data_local.h"
#include "game/data/save/map_data_local.h"
#include "game/data/save/quest_pass_rate_data_local.h"
#include "game/data/save/settings_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/time_skip_reward_ad_local.h"
#include "game/data/save/tutorial_local.h"
#include "game/data/save/user_data_extensions.h"
#include "game/data/save/what_was_played.h"
#include "tests/game/data/save_fixture.h"

namespace QX {
namespace {

using testing::HasSubstr;

class UserDataTest : public SaveFixture {};

// The document is compared member by member, so a new, missing, renamed or moved member fails
// here, as does a changed default. The odd spellings of some names are part of the format:
// correcting one would cut off the values in existing saves.
TEST_F(UserDataTest, ANewPlayerHasTheseMembersInThisOrder) {
    LoadGameData("content");  // names the first room
    const std::string never = R"("0001-01-01T00:00:00")";
    const std::string quests = R"({"Opened":[],"Completed":[]})";
    // The part that the three flower factories have in common. They differ in the member "1"
    // written before it, which is true for the first one only.
    const std::string factory = R"("2":)" + never + R"(,"3":)" + never + R"(,"4":[],"5":0,"6":0,"7":0})";
    // An empty second text means that only the name and the place are checked, as for values that
    // are tested elsewhere or are too long to repeat.
    const std::pair<const char*, std::string> members[] = {
        {"AdditionalItemReward", "0"},
        {"GameVersion", "1037"},
        {"brownChestTutorial", "0"},
        {"DataVersion", "4"},
        {"Gold", "0"},
        {"Jewel", "100"},
        {"Exp", "0"},
        {"Level", "1"},
        {"Energy", "100"},
        {"LastEnergyChargeTime", never},
        {"Inventory", "[]"},
        {"InventoryAmount", "5"},
        {"Quest", quests},
        {"Episode",
         R"({"currentEpisodeCode":10011,"lastEpisodeCode":0,"finalEpisodeCode":0,"episodeProgressInfo":[],)"
         R"("EpisodeSaveData":{},"currentEpisodeNo":1,"currentEpisodeSubNo":1})"},
        {"Shop", R"({"ShopItems":{},"Board":{},"RepeatItems":{},"RedDotTime":)" + never +
                     R"(,"IsPayUser":false,"PayCount":0,"LastPayTime":)" + never +
                     R"(,"LastPayJewel":0,"LastPayCoin":0})"},
        {"Tutorial",
         R"({"FixedGardenToolbox":[331,331,361,331,331,331,331,361,331,361,331,331,331,361,361,361,331,331,331],)"
         R"("FixedBlueChest01":[391,451,571,122,1171,451,121,121,421,91,91],)"
         R"("FixedBrwonChest01":[121,122,901,91,811,91,122,91,811],"CreateFixedProductCnt":0,"TutorialStep":{}})"},
        {"DateTimeSave", ""},
        {"Settings",
         R"({"OptionSoundEffect":true,"OptionBGM":true,"OptionHaptic":true,"SelectedLanguage":"",)"
         R"("OptionNotification":true,"OptionNotification_Chest":true,"OptionNotification_DailyDeals":true,)"
         R"("OptionNotification_Energy":true,)"
         R"("OptionNotification_SpawnerList":{"GardenToolbox":true,"Terrarium":true}})"},
        {"Notification", R"({"notifications":{},"itemNotifications":{}})"},
        {"MapData", R"({"MapSaveDatas":{}})"},
        {"LastStep", "-1"},
        {"AppEventData", R"({"AppEventSumValues":{},"LobbyRewardAdsTime":)" + never +
                             R"(,"LobbyRewardAds_ExposeCount":0,"LobbyRewardAds_ClickCount":0,)" +
                             R"("EnergyConsumeTime":)" + never + R"(,"EnergyConsumeCount":{},)" +
                             R"("ConnectCountData":{"DailyTime":)" + never + R"(,"DailyCount":0}})"},
        {"InduceRating", "-1"},
        {"MailDataLocal", R"({"FirstMail":false,"Mid":[]})"},
        {"EventDataLocal", ""},
        {"EnergyBoosterEndTime", never},
        {"EventCoin", "0"},
        {"MainBoardForceExpand", "0"},
        {"FriendsData", ""},
        {"ProfileData", R"({"NickName":"","nickNameChangeCount":0})"},
        {"FirstViewTime", "{}"},
        {"DialogueData", R"({"CompletedOneTime":[],"DialogueCompleteTime":{},"Scenes":[]})"},
        {"PurchaseData", R"({"1":[]})"},
        {"CollectionItems", "{}"},
        {"CollectionCategories", "[]"},
        {"ChangeableItems", "{}"},
        {"FirstInstallVersion", "1037"},
        {"IsFirstPlay", "0"},
        {"FirstAccessDate", ""},
        {"QuestPassRateDataLocal", R"({"1":{},"2":[]})"},
        {"DictBoardLocals", ""},
        {"ItemSold", "[]"},
        {"FlowerGardenLocal",
         R"({"1":{"1":[null,null,null,null,null,null,null,null,null,null,null,null,null,null,null,null,null,)"
         R"(null,null,null,null,null,null,null]},"2":[{"8":0,"9":0,"1":true,)" +
             factory + R"(,{"8":0,"9":0,"1":false,)" + factory + R"(,{"8":0,"9":0,"1":false,)" + factory +
             R"(],"3":{"1":[]}})"},
        {"FlowerBoardQuestLocal", R"({"Level":1,"SendCount":0,"IsNew":false,"OpenType":0,"CompleteTime":)" +
                                      never + R"(,"Opened":{"_data":[]},"PlayCount":0})"},
        {"TimeSkipRewardAdLocal", R"({"1":60,"2":)" + never + R"(,"3":0})"},
        {"LobbyEventLocal", R"({"HasSeenHalloweenNotice":false,"LobbyEventDatas":{}})"},
        {"HSC", "0"},
    };
    const base::JsonDocument document(Written(*Read("{}")));
    const base::JsonValue root = document.Root();
    // The loop below reads by index, so a different number of members must end the test first.
    ASSERT_EQ(root.Size(), std::size(members));
    for (std::size_t i = 0; i < std::size(members); ++i) {
        EXPECT_EQ(root.At(i).Key(), members[i].first);
        if (!members[i].second.empty()) EXPECT_EQ(root.At(i).ToText(), members[i].second) << members[i].first;
    }
    // A new player owns the main board alone; other boards are added when they are first needed.
    EXPECT_EQ(root.Find("DictBoardLocals")->Size(), 1u);
    EXPECT_EQ(root.Find("DictBoardLocals")->At(0).Key(), "Main");
}

// Each form pairs a text from an older save with what must be true after reading it. The
// conversions happen during reading, so the checks see nothing but finished data.
TEST_F(UserDataTest, ReadsEveryOlderForm) {
    struct Form {
        const char* text;
        std::function<void(const UserData&)> check;
    };
    const Form forms[] = {
        // The large board of old players is recorded as bought.
        {R"({"Quest":{"Completed":[990,1000]}})",
         [](const UserData& data) {
             // The completed quest 1000 leads to the enlargement because the text has no
             // MainBoardForceExpand. The next form has that member with the value 0, and then
             // nothing is recorded in the shop, so a missing member and a zero are not the same.
             EXPECT_EQ(data.MainBoardForceExpand.Value(), 1);
             EXPECT_EQ(data.Shop->ShopItems.At("BoardExpand").Items.At("BoardExpand_0").PurchaseCount.Value(),
                       1);
         }},
        {R"({"Quest":{"Completed":[1000]},"MainBoardForceExpand":0})",
         [](const UserData& data) { EXPECT_TRUE(data.Shop->ShopItems.IsEmpty()); }},
        // A kind of seed pouch that is gone.
        {R"({"Inventory":[{"ItemType":514},{"ItemType":513}],"DictBoardLocals":{)"
         R"("Main":{"BoardIdent":1,"BoardItems":[[{"ItemType":514}]],"Stack":[{"ItemType":514}]},)"
         R"("LemonTree":{"BoardIdent":2,"BoardItems":[[{"ItemType":514}]]}}})",
         [](const UserData& data) {
             // The number 514 is exchanged in the bag, on the main board and in its stack, but not
             // on the LemonTree board, where it is still a valid item. Its neighbour 513 stays as
             // it is everywhere.
             EXPECT_EQ(data.Inventory[0]->ItemType, ItemType::Thread_01);
             EXPECT_EQ(data.Inventory[1]->ItemType, ItemType::EmptySeedPouch_03);
             const MergeBoardLocal& main = *data.DictBoardLocals.At(MergeBoardIdent::Main);
             EXPECT_EQ(main.BoardItems.At(0, 0)->ItemType, ItemType::Thread_01);
             EXPECT_EQ(main.Stack[0]->ItemType, ItemType::Thread_01);
             EXPECT_EQ(data.DictBoardLocals.At(MergeBoardIdent::LemonTree)->BoardItems.At(0, 0)->ItemType,
                       ItemType::EmptySeedPouch_04);
         }},
        {R"({"FirstInstallVersion":1020,"GameVersion":1030,"IsFirstPlay":0})",
         [](const UserData& data) { EXPECT_EQ(data.IsFirstPlay, 1); }},
        // Lists that were used up stay so; switches that the text lacks are on.
        {R"({"Tutorial":{"FixedGardenToolbox":[],"FixedBlueChest01":[91],"TutorialStep":{"Merge_1_GardenToolBox01":true}},)"
         R"("Settings":{"OptionNotification_SpawnerList":{"Terrarium":false}}})",
         [](const UserData& data) {
             EXPECT_TRUE(data.Tutorial->FixedGardenToolbox.IsEmpty());
             EXPECT_EQ(data.Tutorial->FixedBlueChest01.Count(), 1);
             // A list that is missing altogether gets its full default of nine entries, unlike the
             // empty one above, which stays empty.
             EXPECT_EQ(data.Tutorial->FixedBrwonChest01.Count(), 9);
             const auto& spawners = data.Settings->OptionNotification_SpawnerList;
             EXPECT_TRUE(spawners.At(ItemCategory::GardenToolbox));
             EXPECT_FALSE(spawners.At(ItemCategory::Terrarium));
         }},
        // Nulls, numbers as names, and a garden with fewer places than today's.
        {R"({"Gold":null,"Shop":null,"CollectionItems":{"31":1,"Gold_02":0},"CollectionCategories":["Gold",60],)"
         R"("FlowerGardenLocal":{"1":{"1":[{"1":33001,"2":12,"IsFull":false}]},"2":[{"1":true}]}})",
         [](const UserData& data) {
             // A null counts as a missing member, so Gold gets its default.
             EXPECT_EQ(data.Gold.Value(), 0);
             // Keys may be numbers or names: "31" is Gold_01, and the number 60 in the list below
             // is XP.
             EXPECT_EQ(data.CollectionItems.at(ItemType::Gold_01), 1);
             EXPECT_THAT(data.CollectionCategories,
                         testing::ElementsAre(ItemCategory::Gold, ItemCategory::XP));
             // The text has one slot and one factory. The missing ones are added up to today's 24
             // and 3, so code that goes through them by index finds them all.
             EXPECT_EQ(data.FlowerGardenLocal->Inventory.Slots.size(), 24u);
             // The text says that the slot is not full, yet it is: the answer comes from the
             // content of the slot and not from the stored flag.
             EXPECT_TRUE(data.FlowerGardenLocal->Inventory.Slots[0]->IsFull());
             EXPECT_EQ(data.FlowerGardenLocal->Factories.size(), 3u);
         }},
        // Counts of another day, and a counter under the name that it never had.
        {R"({"TimeSkipRewardAdLocal":{"3":5,"2":"2026-02-28T10:00:00+09:00","1":59},"SupportConversationCount":3})",
         [](const UserData& data) {
             // The clock stands on 1 March and the text is from 28 February, so the count of 5 is
             // void. The time is cleared with it.
             EXPECT_EQ(data.TimeSkipRewardAdLocal->WatchCnt.Value(), 0);
             EXPECT_EQ(data.TimeSkipRewardAdLocal->LastWatchTime.Value(), base::DateTime::MinValue());
             EXPECT_EQ(data.SupportConversationCount, 0);
         }},
    };
    for (const Form& form : forms) {
        SCOPED_TRACE(form.text);
        // Written leaves the clock at noon, so the first form is read at 09:30 and the later ones
        // at 12:00. Both lie on the same day, which keeps the checks about days valid.
        const auto data = Read(form.text);
        form.check(*data);
        // The first writing brings an old form up to date; reading and writing that text again
        // must find nothing more to convert. A conversion that ran twice would pay out or exchange
        // something again at each start.
        const std::string written = Written(*data);
        EXPECT_EQ(Written(*Read(written)), written) << "a second reading must change nothing";
    }
}

TEST_F(UserDataTest, MapTimesRestartOnlyInOldBuilds) {
    const std::string text =
        R"({"GameVersion":1030,"MapData":{"MapSaveDatas":{"A":{"key":"A","ChangeableObjDatas":)"
        R"({"0":{"DataKey":"Bench","SaveTime":"2025-01-01T00:00:00"}}}}}})";
    // The clock is set on each call, so the two readings differ only in the build version. The
    // lambda returns a copy of the time, because the UserData it comes from is gone when the
    // statement ends.
    const auto saved = [&] {
        base::Clock::Set(Now);
        return Read(text)->MapData->GetChangeable("A", 0)->SaveTime;
    };
    EXPECT_EQ(saved().Year(), 2025);
    // The version is static and would leak into other tests if the fixture did not put the old one
    // back.
    StaticSet::Version = "1.0.36";
    EXPECT_EQ(saved().Year(), 2026);
}

TEST_F(UserDataTest, AnEnlargedBoardWaitsForTheTables) {
    // Without this hook the enlargement cannot be entered in the shop. The text written in that
    // state must still lead to it once the hook is there, so a reading without tables must not
    // mark the matter as done.
    SaveTables::TabOfOffer = {};
    const std::string text = Written(*Read(R"({"Quest":{"Completed":[1000]}})"));
    SaveTables::TabOfOffer = [](const std::string&) { return "BoardExpand"; };
    EXPECT_EQ(Read(text)->MainBoardForceExpand.Value(), 1);
}

// A player may go back to an older build and later return, so unknown members, names and numbers
// must survive reading and writing. Even the spelling 1.50 stays, which shows that unknown values
// are kept as text and not as numbers.
TEST_F(UserDataTest, KeepsWhatOnlyANewerBuildKnows) {
    const char* text =
        R"({"NewFeature":{"a":[1.50,"x"]},"CollectionItems":{"Gold_01":1,"Dragon_01":1},)"
        R"("Inventory":[{"ItemType":70001,"Wings":2,"Visibility":7,"Chest":{"State":9,"Lid":1}}],)"
        R"("DictBoardLocals":{"Cellar":{"BoardIdent":77}}})";
    const std::string written = Written(*Read(text));
    for (const char* kept :
         {R"("NewFeature":{"a":[1.50,"x"]})", R"("Dragon_01":1)", R"("ItemType":70001)", R"("Wings":2)",
          R"("Visibility":7)", R"("State":9,"Lid":1)", R"("Cellar":{"BoardIdent":77})"})
        EXPECT_THAT(written, HasSubstr(kept));
}

TEST_F(UserDataTest, AnItemIsLockedUnlessTheTextSaysOtherwise) {
    // An explicit Lock wins in both directions. Only when it is missing does the visibility
    // decide: 1 locks the item, and no visibility at all leaves it open.
    const std::pair<const char*, bool> cases[] = {
        {R"({"Visibility":1})", true},
        {R"({"Lock":false,"Visibility":1})", false},
        {R"({"Visibility":0,"Lock":true})", true},
        {R"({})", false},
    };
    for (const auto& [text, locked] : cases)
        EXPECT_EQ(base::NewFromJson<MergeItemLocal>(text)->Lock, locked) << text;
    // An item made in code follows the same rule: the visibility locks it although both flags are
    // false.
    EXPECT_TRUE(
        MergeItemLocal(ItemType::Gold_01, Now, ItemVisibility::HiddenWithVisibleInside, false, false).Lock);
}

TEST_F(UserDataTest, ASeedChangesWithEveryItemGiven) {
    const auto item = base::NewFromJson<MergeItemLocal>(
        R"({"CreateTime":"2024-01-01T08:00:00","Booster":{},"Chest":{"NumberGenerations":3}})");
    // Ticks are steps of 100 nanoseconds since the year 1. Eight hours after midnight add
    // 288,000,000,000 of them.
    const std::int64_t ticks = 638'396'928'000'000'000;
    EXPECT_EQ(item->CreateTimeTicks(), ticks);
    // The lower and the upper 32 bits of the creation time are combined by exclusive or, and then
    // the number of items already given is mixed in, here 3 from the chest; the empty booster adds
    // nothing. The same item thus repeats its draw until it gives something, also after a restart.
    EXPECT_EQ(item->RandomSeed(), (static_cast<int>(ticks) ^ static_cast<int>(ticks >> 32)) ^ 3);
}

TEST_F(UserDataTest, TheCopyWithMoreProgressWins) {
    struct Case {
        const char* local;
        const char* server;
        // Tells which of the two copies must be chosen, whereas the next field tells whether that
        // choice is certain.
        bool localChosen;
        bool decided;
    };
    // The cases go from the strongest measure to the weakest: completed quests outweigh Exp, then
    // come Exp, the size of the bag and at last the time of saving. In the first case the server
    // has more Exp and still loses, since it has one completed quest against two.
    const Case cases[] = {
        {R"("Quest":{"Completed":[1,2]},"DateTimeSave":"2026-01-01T00:00:00Z")",
         R"("Quest":{"Completed":[1]},"Exp":9)", true, true},
        {R"("Exp":5)", R"("Exp":6)", false, true},
        {R"("InventoryAmount":7)", R"("InventoryAmount":6)", true, true},
        {R"("DateTimeSave":"2026-01-01T12:00:00Z")", R"("DateTimeSave":"2026-01-01T21:05:00+09:00")", true,
         true},
        {R"("DateTimeSave":"2026-01-01T12:00:00Z")", R"("DateTimeSave":"2026-01-01T21:07:00+09:00")", false,
         false},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.server);
        // Both copies start out equal. A case repeats a member to change it, which works because
        // the later of two members with the same name counts.
        const std::string common = R"({"InventoryAmount":5,"DateTimeSave":"2026-01-01T00:00:00Z",)";
        const auto local = Read(common + c.local + "}");
        const std::string text = common + c.server + "}";
        const auto server = Read(text);
        const auto result = UserDataExtensions::LatestComparison(*local, server.get());
        // The result points to one of the two copies and is no copy itself, so both must live as
        // long as it is used. The times show the tolerance: 21:05+09:00 is 12:05Z, five minutes
        // after the local copy, which still wins. At seven minutes the server is chosen, but
        // undecided.
        EXPECT_EQ(result.chosen, c.localChosen ? local.get() : server.get());
        EXPECT_EQ(result.decided, c.decided);
    }
    const auto local = Read("{}");
    // Without a server copy there is nothing to weigh, so the local one is a certain choice.
    EXPECT_TRUE(UserDataExtensions::LatestComparison(*local, nullptr).decided);
}

// Extreme numbers are brought into a range in which ordinary sums cannot overflow, and empty
// entries are dropped, so the rest of the game needs no checks for them.
TEST_F(UserDataTest, ADamagedDocumentIsMadePlayable) {
    const auto data = Read(R"({"Level":2147483647,"Energy":-2147483648,"InventoryAmount":2147483647,
        "Inventory":[null,{"ItemType":331},null],"DictBoardLocals":{"Test":{"BoardIdent":-1,"Stack":[null,{"ItemType":331}]}}})");
    // A Level left at 2147483647 would overflow in this very sum, and the lowest Energy would do
    // the same in the subtraction below.
    EXPECT_GT(data->Level.Value() + 1, 0);
    EXPECT_GT(data->Energy.Value() - 1000, std::numeric_limits<int>::min());
    EXPECT_LE(data->InventoryAmount.Value(), 1000);  // the bag's view has a place for each
    EXPECT_EQ(data->Inventory.Count(), 1);
    EXPECT_EQ(data->Board(MergeBoardIdent::Test)->Stack.Count(), 1);
    // The key in the dictionary decides which board it is; the -1 inside the board is overwritten.
    EXPECT_EQ(data->Board(MergeBoardIdent::Test)->BoardIdent, MergeBoardIdent::Test);
}

// Asking for a board creates it if the text has null or nothing under its key. The new board is
// stored, so a second call returns the same object and items put on it are not lost.
TEST_F(UserDataTest, ABoardThatIsMissingOrEmptyIsMadeOnce) {
    const auto data = Read(R"({"DictBoardLocals":{"Test":null}})");
    const MergeBoardPtr board = data->Board(MergeBoardIdent::Test);
    ASSERT_TRUE(board);
    EXPECT_EQ(board->BoardIdent, MergeBoardIdent::Test);
    EXPECT_EQ(data->Board(MergeBoardIdent::Test), board);
    EXPECT_EQ(data->Board(MergeBoardIdent::Editor1)->BoardItems.Columns(), 7);
}

// An update that changed this text would ask each player which game to keep.
TEST_F(UserDataTest, WhatWasPlayedIsToldInTheSameWordsForEver) {
    const auto data = Read(R"({"Gold":5,"Jewel":6,"Energy":7,"Exp":8,"EventCoin":9,
        "ProfileData":{"NickName":"Ada"},"MailDataLocal":{"Mid":[{"Id":3}]}})");
    // The lines are sorted, so 331 comes before 391 although the template has them the other way
    // round. Energy is in the text but not in the result, and Level and the size of the bag are
    // left out at their starting values. Two builds must agree on each character, or equal games
    // would look different.
    EXPECT_EQ(ThingsPlayed(*data),
              "EventCoin 9\nExp 8\nGold 5\nJewel 6\nMailDataLocal/Mid/0/Id 3\nProfileData/NickName \"Ada\"\n"
              "board 331 0\nboard 391 0\n");
}

// Energy refills with time, so neither it nor its charge time counts as something played. What a
// player spends or receives does count.
TEST_F(UserDataTest, TimeIsNoPlayAndWhatWasGivenIs) {
    const auto data = Read("{}");
    const std::string before = ThingsPlayed(*data);
    data->Energy.SetValue(3);
    data->LastEnergyChargeTime.SetValue(Now);
    EXPECT_EQ(ThingsPlayed(*data), before);
    // A new player has 100 diamonds, so 0 differs from the start, and the description must show
    // it.
    data->Jewel.SetValue(0);
    EXPECT_NE(ThingsPlayed(*data), before) << "the first diamonds are something";
    // Taken after the diamonds have changed, so that the last comparison depends on the stack
    // alone.
    const std::string withoutGift = ThingsPlayed(*data);
    data->Board(MergeBoardIdent::Main)->InsertStack(MergeItemLocalFactory::CreateDefault(ItemType::Gold_01));
    EXPECT_NE(ThingsPlayed(*data), withoutGift) << "a gift that waits is something";
}

// The result tells whether a board was really removed: true the first time, false once it is gone.
// The main board is refused and stays, even though this text never mentioned it.
TEST_F(UserDataTest, OnlyTheMainBoardStays) {
    const auto data = Read(R"({"DictBoardLocals":{"LemonTree":{}}})");
    EXPECT_TRUE(UserDataExtensions::RemoveEventBoard(*data, MergeBoardIdent::LemonTree));
    EXPECT_FALSE(UserDataExtensions::RemoveEventBoard(*data, MergeBoardIdent::LemonTree));
    EXPECT_FALSE(UserDataExtensions::RemoveEventBoard(*data, MergeBoardIdent::Main));
    EXPECT_TRUE(data->DictBoardLocals.ContainsKey(MergeBoardIdent::Main));
}

}  // namespace
}  // namespace QX
