/*
 * Follows chests from closed through opening to opened and empty. TryOpen starts the time, Skip or
 * the catch-up after LeaveFor lets it run out, and taps then take the items out one by one.
 * ItemChestManager holds the one chest that is opening, across a change of boards too. Most tests
 * set brownChestTutorial to 2 first, since below that the chests take thirty seconds instead of
 * the time in their table.
 */
#include "game/data/enums/item_names.h"
#include "game/data/save/notification_local.h"
#include "tests/game/board/feature_fixture.h"

namespace QX {
namespace {

using Chests = FeatureFixture;

// For chests only: the result of TryResolve is dereferenced without a check.
IItemChest& ChestOf(ItemContainer& item) {
    return *item.TryResolve<IItemChest>();
}
ChestState StateOf(ItemContainer& item) {
    return ChestOf(item).ChestState().Value();
}

// The order of the steps matters. C1 sets brownChestTutorial to 2, which ends the short time, so
// C2 with its own 3600 s has to come before it.
TEST_F(Chests, TheFirstBlueAndBrownOnesOpenInHalfAMinute) {
    Enter("c1 C1 C2");
    struct Step {
        int Column;
        float Seconds;
        int TutorialWhileOpening;
        int TutorialAfterwards;
    };
    // Also another one in between has the short time, whatever its own is.
    for (const Step& step : {Step{0, 30, 1, 0}, Step{2, 30, 0, 0}, Step{1, 30, 2, 2}}) {
        ItemContainer& chest = At(step.Column, 0);
        EXPECT_EQ(ChestOf(chest).OpenTime(), base::TimeSpan::FromSeconds(30));
        // Whoever hears of the new state must already find the time set, so it is read inside the
        // notification and not after TryOpen.
        const auto opens = ChestOf(chest).ChestState().Changes().Subscribe([&chest](ChestState now) {
            if (now != ChestState::Opening) return;
            EXPECT_EQ(chest.TryResolve<IItemSpeedUpChest>()->LeftTime(), base::TimeSpan::FromSeconds(30));
        });
        ChestOf(chest).TryOpen();
        EXPECT_EQ(user_->brownChestTutorial, step.TutorialWhileOpening);
        Skip(step.Seconds - 1);
        EXPECT_EQ(StateOf(chest), ChestState::Opening) << step.Column;
        Skip(1);
        EXPECT_EQ(StateOf(chest), ChestState::Opened) << step.Column;
        EXPECT_EQ(user_->brownChestTutorial, step.TutorialAfterwards);
    }
}

TEST_F(Chests, OnlyOneOpensAtATimeAndNoneTwice) {
    user_->brownChestTutorial = 2;
    Enter("c1 C1");
    ChestOf(At(0, 0)).TryOpen();
    ChestOf(At(1, 0)).TryOpen();
    EXPECT_EQ(StateOf(At(1, 0)), ChestState::NotOpen);
    Skip(600);
    ChestOf(At(0, 0)).TryOpen();
    EXPECT_EQ(StateOf(At(0, 0)), ChestState::Opened);
    ChestOf(At(1, 0)).TryOpen();
    EXPECT_EQ(StateOf(At(1, 0)), ChestState::Opening);
}

TEST_F(Chests, OpeningGoesOnWhileTheBoardIsLeft) {
    user_->brownChestTutorial = 2;
    Enter("c1");
    Pass(0.6);
    ChestOf(At(0, 0)).TryOpen();
    EXPECT_TRUE(user_->Notification->notifications.ContainsKey(static_cast<int>(LocalPushType::Chest)));
    // This reference outlives the board: the value is empty while the board is left and is back
    // right after Init, before the catch-up has run.
    auto& opening = Get<ItemChestManager>().OpeningChest();
    base::Publish(ClearInGame{});
    EXPECT_EQ(opening.Value(), nullptr);
    base::Clock::Advance(base::TimeSpan::FromMinutes(5));
    Get<MergeBoardManager>().Init(MergeBoardIdent::Main);
    EXPECT_EQ(opening.Value(), &ChestOf(At(0, 0)));
    Pass(0.6);
    EXPECT_NEAR(At(0, 0).TryResolve<IItemSpeedUpChest>()->LeftTime().TotalSeconds(), 300, 1);
    LeaveFor(5);
    EXPECT_EQ(StateOf(At(0, 0)), ChestState::Opened);
    EXPECT_EQ(opening.Value(), nullptr);
    EXPECT_FALSE(user_->Notification->notifications.ContainsKey(static_cast<int>(LocalPushType::Chest)));
}

TEST_F(Chests, DiamondsOpenItAtOnceAndAreSpentOnce) {
    user_->brownChestTutorial = 2;
    Enter("c1");
    auto& speedUp = *At(0, 0).TryResolve<IItemSpeedUpChest>();
    speedUp.TrySpeedUp();
    EXPECT_EQ(Jewel(), 100);
    ChestOf(At(0, 0)).TryOpen();
    Skip(300);
    // Half of the 600 s are left, so half of the 12 diamonds are due: 100 - 6 = 94. The second
    // call finds the chest opened and takes nothing.
    speedUp.TrySpeedUp();
    speedUp.TrySpeedUp();
    EXPECT_EQ(Jewel(), 94);
    EXPECT_EQ(StateOf(At(0, 0)), ChestState::Opened);
}

TEST_F(Chests, EveryTapTakesOneItemAndTheEmptyChestGoes) {
    Enter("c2");
    Tap(0, 0);
    EXPECT_EQ(Now(), Drawn("c2 t1"));
    ItemContainer& chest = At(0, 0);
    // The chest holds two items, so this tap takes the last one and the chest leaves its cell. The
    // next tap can reach it only through the reference and must bring no third item.
    chest.TryResolve<IItemTap>()->Tap();
    chest.TryResolve<IItemTap>()->Tap();
    EXPECT_EQ(Items().ItemContainers().size(), 2u);
    EXPECT_EQ(Items().Get(Coord{0, 0}), nullptr);
    EXPECT_EQ(Energy(), 100);
}

TEST_F(Chests, OneThatIsSoldWhileItOpensMakesWayForTheNext) {
    user_->brownChestTutorial = 2;
    Enter("c1 c1");
    ChestOf(At(0, 0)).TryOpen();
    // Removing the chest has to free the manager's single place too, or the second one could not
    // start.
    Items().Remove(Coord{0, 0});
    ChestOf(At(1, 0)).TryOpen();
    EXPECT_EQ(StateOf(At(1, 0)), ChestState::Opening);
}

struct Script : ITutorialManager {
    bool HasFixedBlueChest01() const override { return !items.empty(); }
    // Takes from the back and needs at least one item, so HasFixedBlueChest01 has to be asked
    // first.
    ItemType PopFixedBlueChest01() override {
        const ItemType next = items.back();
        items.pop_back();
        return next;
    }
    std::vector<ItemType> items = std::vector<ItemType>(3, ItemType::XP_01);
};

TEST_F(Chests, TheTutorialDecidesWhatTheFirstOneHoldsAndHowMuch) {
    Script script;
    Bind<ITutorialManager>(script);
    Enter("c1");
    ChestOf(At(0, 0)).TryOpen();
    Skip(30);
    Tap(0, 0);
    Tap(0, 0);
    // The table gives this chest an Amount of 2, so after two taps it would be gone. The script's
    // three items keep it for a third.
    ASSERT_NE(Items().Get(Coord{0, 0}), nullptr);
    Tap(0, 0);
    EXPECT_EQ(Items().Get(Coord{0, 0}), nullptr);
    for (const auto& item : Items().ItemContainers()) EXPECT_EQ(item->ItemType(), ItemType::XP_01);
    EXPECT_EQ(Items().ItemContainers().size(), 3u);
}

}  // namespace
}  // namespace QX
