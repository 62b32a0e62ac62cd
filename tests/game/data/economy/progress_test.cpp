/*
 * Checks levels, the additional rewards tied to quests, and a restart from the stored document.
 * The level and reward tests write short tables of their own, so that borders and amounts are easy
 * to count, and load them before a session is opened. The restart test uses the real tables and
 * plays two sessions on one store file, comparing what the second finds with what the first left.
 */
#include "game/data/enums/item_names.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/user_data_extensions.h"
#include "platform/key_value_store.h"
#include "tests/game/data/economy/economy_test.h"
#include "tests/game/data/tables/table_folder.h"
#include "tests/game/server/account_services.h"

namespace QX {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Loads the whole content first and then replaces only the two tables written here. A test may
// write one of them again, but must call Load before it opens its session.
class ShortTables : public TableFolder {
  protected:
    ShortTables() {
        LoadGameData("content");
        Write("Level", R"({"1":{"Level":1},"2":{"Level":2,"Exp":10},"3":{"Level":3,"Exp":30}})");
        Write("AdditionalItemReward", R"({
            "1":{"Id":1,"ConditionQuestId":11,"RewardItems":["Gold_01"],"RewardCount":[1]},
            "2":{"Id":2,"ConditionQuestId":12,"RewardItems":["Gold_01","Energy_02"],"RewardCount":[2,1]},
            "3":{"Id":3,"ConditionQuestId":13,"RewardItems":["Gold_02"],"RewardCount":[1]}})");
        Load();
    }
    // Loaded tables are shared by the process, so the real ones are put back for other tests.
    ~ShortTables() override { LoadGameData("content"); }

    base::Scheduler scheduler;
};

TEST_F(ShortTables, EachLevelIsTakenOnceWithItsReward) {
    Write("Level", R"({"1":{"Level":1},"2":{"Level":2,"Exp":10,"Reward":["BlueChest_01","Energy_03"]},
        "3":{"Level":3,"Exp":26,"Reward":["BrownChest_01","Energy_04"]},"4":{"Level":4,"Exp":56}})");
    Load();
    GameSession game(UserDataSaveManager::InitUserData());
    game.level.AddExp(5);
    // Level 1 starts at 0 and level 2 at 10, so 5 points are half of the way.
    EXPECT_FLOAT_EQ(game.level.LevelUpPercent().Value(), 0.5F);
    EXPECT_FALSE(game.level.ReachLevel());
    game.level.AddExp(21);  // enough for levels 2 and 3
    // 5 and 21 make 26, exactly the border of level 3. Two levels are due, but the view is shown
    // once.
    EXPECT_THAT(game.screen.shown, ElementsAre("PlayerLevel"));
    auto& stack = game.user->DictBoardLocals.At(MergeBoardIdent::Main)->Stack;
    const int before = stack.Count();
    // One call takes one level with its reward: first the blue chest and 15 energy, then the brown
    // chest and 40, which may pass the limit of 100. The third call finds nothing left to take.
    EXPECT_TRUE(game.level.ReachLevel());
    EXPECT_TRUE(game.level.PossibleLevelUp().Value());
    EXPECT_EQ(stack.Count(), before + 1);
    EXPECT_EQ(game.energy.Energy().Value(), 115);
    EXPECT_TRUE(game.level.ReachLevel());
    EXPECT_FALSE(game.level.ReachLevel());
    EXPECT_EQ(game.user->Level.Value(), 3);
    EXPECT_EQ(game.user->Exp.Value(), 26);
    EXPECT_EQ(stack.Count(), before + 2);
    EXPECT_EQ(game.energy.Energy().Value(), 155);
    EXPECT_EQ(game.level.StartExp().Value(), 26);
    EXPECT_EQ(game.level.NextExp().Value(), 56);
    // Counted from the start of the level: 26 - 26 of 56 - 26.
    EXPECT_EQ(game.level.ExpText(), "0/30");
    game.level.AddExp(30);
    EXPECT_THAT(game.screen.shown, ElementsAre("PlayerLevel", "PlayerLevel"));
}

TEST_F(ShortTables, TheLastLevelIsTheEnd) {
    // Level 3 is the last of the table and 70 lies beyond it; both count as the end, however much
    // experience there is.
    for (const int level : {3, 70}) {
        auto user = UserDataSaveManager::InitUserData();
        user->Level.SetValue(level);
        user->Exp.SetValue(1000);
        GameSession game(std::move(user));
        EXPECT_TRUE(game.level.IsReachMaxLevel().Value());
        EXPECT_EQ(game.level.ExpText(), "");
        EXPECT_FALSE(game.level.ReachLevel());
        EXPECT_THAT(game.screen.shown, IsEmpty());
    }
    EXPECT_EQ(LevelManager::GetLevelByExp(0), 1);
    EXPECT_EQ(LevelManager::GetLevelByExp(29), 2);
    // Experience that reaches the last row gives 100, not the row's own level 3, while 29 is still
    // level 2.
    EXPECT_EQ(LevelManager::GetLevelByExp(30), 100);
}

TEST_F(ShortTables, OnlyTheNewestDueRewardIsOfferedAndGivenOnce) {
    auto user = UserDataSaveManager::InitUserData();
    user->Quest->Completed.Add(11);
    user->Quest->Completed.Add(12);
    GameSession game(std::move(user));
    // The offer is not made while the session opens, only in the frames after it.
    EXPECT_THAT(game.screen.shown, IsEmpty());
    scheduler.RunFrame(0.02);
    scheduler.RunFrame(0.02);
    EXPECT_THAT(game.screen.shown, ElementsAre("reward 2"));
    // An id that is not in the table changes nothing.
    game.additional.Reward(99);
    game.additional.CompleteQuestId(12);  // heard while the view is open: the player still gets his reward
    game.additional.Reward(2);
    // The second call must give nothing: gold stays at 2 for two Gold_01, and energy at 106 for
    // one Energy_02.
    game.additional.Reward(2);
    EXPECT_EQ(game.user->Gold.Value(), 2);
    EXPECT_EQ(game.user->Energy.Value(), 106);
    EXPECT_EQ(game.user->AdditionalItemReward, 2);
    game.additional.CompleteQuestId(13);
    // Quest 13 has moved the mark on to 3, and the older quest 11 must not pull it back to 1.
    game.additional.CompleteQuestId(11);
    EXPECT_EQ(game.user->AdditionalItemReward, 3);
    game.user->AdditionalItemReward = 0;  // its quest was completed before there was a reward
    game.additional.Reward(3);
    EXPECT_EQ(game.user->AdditionalItemReward, 3);
}

// The device's store for as long as it lives.
class DeviceStore {
  public:
    explicit DeviceStore(const std::filesystem::path& file) : store_(platform::OpenStore(file).Store) {
        platform::KeyValueStore::SetDevice(store_.get());
    }
    // Runs before store_ is destroyed, so the device never points to a store that is gone.
    ~DeviceStore() { platform::KeyValueStore::SetDevice(nullptr); }
    DeviceStore(const DeviceStore&) = delete;
    DeviceStore& operator=(const DeviceStore&) = delete;

  private:
    std::unique_ptr<platform::KeyValueStore> store_;
};

TEST_F(EconomyTest, ARestartFindsEverythingAgain) {
    const auto folder = std::filesystem::path(testing::TempDir()) / "economy_restart";
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    int waiting = 0, energy = 0;
    {
        // Declared first in the block and so destroyed last, after the session and the services.
        // The file is closed before the second block opens it.
        const DeviceStore store(folder / "save.db");
        AccountServices process;
        GameSession game(UserDataSaveManager::Load(process.copy, false));
        game.fund.AddGold(50, CoinEarnedBy::Object_Sell);
        EXPECT_TRUE(game.fund.UseGold(30, CoinSpent::Inventory));
        EXPECT_TRUE(game.fund.UseJewel(15, JewelSpent::Energy));
        EXPECT_TRUE(game.energy.UseEnergy(90));
        PassMinutes(120);
        game.energy.FixedTick();
        // 100 less 90 leaves 10, and two hours add 60.
        EXPECT_EQ(game.energy.Energy().Value(), 70);
        game.level.AddExp(12);
        EXPECT_TRUE(game.level.ReachLevel());
        // Leaves room below the limit, or the ten minutes before the restart could not give their
        // full 5 points. The result is remembered rather than written as a number, since the
        // level's reward may have added energy.
        EXPECT_TRUE(game.energy.UseEnergy(45));
        energy = game.energy.Energy().Value();
        waiting = game.user->DictBoardLocals.At(MergeBoardIdent::Main)->Stack.Count();
        UserDataSaveManager::Save(UserDataExtensions::ToJson(*game.user));
    }
    PassMinutes(10);
    {
        const DeviceStore store(folder / "save.db");
        AccountServices process;
        GameSession game(UserDataSaveManager::Load(process.copy, false));
        EXPECT_EQ(game.fund.Gold().Value(), 20);
        EXPECT_EQ(game.fund.Jewel().Value(), 85);
        EXPECT_EQ(game.energy.Energy().Value(), energy + 5);  // for the ten minutes
        EXPECT_EQ(game.level.Level().Value(), 2);
        EXPECT_EQ(game.level.Exp().Value(), 12);
        const auto& stack = game.user->DictBoardLocals.At(MergeBoardIdent::Main)->Stack;
        // Must hold before index 0 is read. It also shows that loading neither loses the level's
        // reward nor gives it twice.
        ASSERT_EQ(stack.Count(), waiting);
        EXPECT_EQ(stack[0]->ItemType, ItemType::BlueChest_01);
        EXPECT_THAT(game.screen.shown, IsEmpty());
    }
    std::filesystem::remove_all(folder);
}

}  // namespace
}  // namespace QX
