/*
 * Plays through what the buttons for a selected item do: unlock, open, speed up, sell, discard,
 * undo and put in the bag. Most tests tap a cell to select it, tap a button by its name, and
 * compare the board, gold or diamonds with what they were before. The middle of many tests changes
 * something behind the open screen, such as the item, the board or the running program. Payments
 * must match what the player really got.
 */
#include "engine/ui/button.h"
#include "engine/ui/cover.h"
#include "engine/ui/text.h"
#include "game/boardview/info/ui_view_item_info.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/util/loc_format.h"
#include "game/util/toast_helper.h"
#include "tests/game/boardview/board_screen_test.h"

namespace QX {

// What can be done with the selected item, by the buttons of the real screen. The player has all features.
class SelectedItemTest : public BoardScreenTest {
  protected:
    // Hides the Enter of the base class. Diamonds are added on each call to a game that the suite
    // shares, so tests read the balance after it and do not expect a fixed sum.
    void Enter(const std::string& drawing) {
        BoardScreenTest::Enter(drawing);
        for (const int quest : {1030, 1040, 1130}) UserData::Instance->Quest->Completed.Add(quest);
        FundManager::Instance->AddJewel(1000, JewelEarnedBy::Ingame_Board);
    }
    void Tap(const char* place) {
        game_->Tap(place);
        // Lets windows open or close before the next step looks for them.
        game_->Advance(1);
    }
    static bool IsShown(const char* name) { return game_->Find(name) != nullptr; }
    static int Gold() { return FundManager::Instance->Gold().Value(); }
    static int Jewel() { return FundManager::Instance->Jewel().Value(); }
    static std::string TextOf(const char* name) { return game_->Need(name).Need<engine::Text>().Content(); }
};

TEST_F(SelectedItemTest, TwoTapsInAFramePayForOneWeb) {
    Enter("#t5 t1");
    Tap("c1r1");
    // Both are read before the click, as the lock is gone once it is paid for.
    const int before = Jewel(), price = At({0, 0}).TryResolve<IItemLock>()->Jewel();
    auto& unlock = game_->Need("Selected/Unlock").Need<engine::Button>();
    unlock.Click();
    // No frame passes between the two clicks, so the button has had no chance to disappear. The
    // second must find the web already paid.
    unlock.Click();
    game_->Advance(1);
    EXPECT_EQ(Jewel(), before - price);
    EXPECT_EQ(Now(), Drawn("t5 t1"));
}

TEST_F(SelectedItemTest, WhatDiamondsPaidForStaysWhateverEndsTheProgram) {
    Enter("#t5 C1");
    Tap("c2r1");
    // Speeding up is offered for a chest that is being opened, so the opening starts first.
    Tap("Selected/ChestOpen");
    for (const auto& [cell, button] :
         {std::pair("c1r1", "Selected/Unlock"), {"c2r1", "Selected/ChestSpeedUp"}}) {
        Tap(cell);
        Tap(button);
        const int left = Jewel();
        // Ends the program right after the payment. The board is then entered without a drawing,
        // so it comes from what was saved, and without the diamonds that this class's Enter would
        // add.
        game_->Kill();
        game_->EnterBoard("Main");
        EXPECT_EQ(Jewel(), left);
    }
    EXPECT_EQ(Now(), Drawn("t5 C1"));
    // A chest is drawn as C1 whatever its state, so the drawing alone would not show that the
    // opening was kept.
    EXPECT_EQ(At({1, 0}).ItemLocal()->Chest->State.Value(), ChestState::Opened);
}

TEST_F(SelectedItemTest, AnItemThatIsGoneIsNotPaidFor) {
    Enter("b5");
    Tap("c1r1");
    Tap("Selected/Sell");
    ASSERT_TRUE(IsShown("SaleConform"));
    const int before = Gold();
    // While the question is open, the item goes and another takes its cell. The answer was meant
    // for the b5, so the t1 must be neither sold nor paid, and the window must still close.
    Items().Remove(Coord{0, 0});
    Items().CreateReplace(ItemType::GardenTool_01, {0, 0});
    Tap("SaleConform/Panel/Sell");
    EXPECT_EQ(Gold(), before);
    EXPECT_EQ(Now(), Drawn("t1"));
    EXPECT_FALSE(IsShown("SaleConform"));
}

TEST_F(SelectedItemTest, NothingIsOfferedForAnItemOfANewerBuild) {
    Enter("t1 .");
    // A type that the tables do not know. It can be selected, but offers neither information nor a
    // sale.
    Items().CreateReplace(static_cast<ItemType>(29999), {1, 0});
    for (const bool isKnown : {true, false}) {
        Tap(isKnown ? "c1r1" : "c2r1");
        ASSERT_NE(Selected(), nullptr);
        EXPECT_EQ(IsShown("InfoButton"), isKnown);
        EXPECT_EQ(IsShown("Selected/Sell") || IsShown("Selected/Discard"), isKnown);
    }
}

TEST_F(SelectedItemTest, OnlyWhatIsWorthNothingIsDiscarded) {
    Enter("t1 j1 t5");
    // The t1 comes last so that it is still selected for the discard after the loop.
    for (const auto& [cell, isDiscarded] : {std::pair("c2r1", false), {"c3r1", false}, {"c1r1", true}}) {
        Tap(cell);
        EXPECT_EQ(IsShown("Selected/Discard"), isDiscarded) << cell;
    }
    Tap("Selected/Discard");
    EXPECT_EQ(Now(), Drawn(". j1 t5"));
}

TEST_F(SelectedItemTest, AFullBoardAndAFullBagSayWhyNothingHappens) {
    std::string full = "b5";
    // Cell 0 is the b5; each seventh cell starts a new row, which makes 63 cells with no gap.
    for (int cell = 1; cell < 63; ++cell) full += cell % 7 == 0 ? "\nt1" : " t1";
    Enter(full);
    std::vector<std::string> toasts;
    const auto listening =
        ToastHelper::Shown().Subscribe([&](const std::string& text) { toasts.push_back(text); });
    Tap("c1r1");
    // The first tap selected the b5; this one asks it for an item, for which there is no room.
    Tap("c1r1");
    // Room for nothing makes the bag full without putting items in.
    UserData::Instance->InventoryAmount.SetValue(0);
    game_->Drag("c2r1", "InventoryButton");
    EXPECT_THAT(toasts, testing::ElementsAre(GameUtils::LocFormat("Toast_BoardFull"),
                                             GameUtils::LocFormat("Toast_BagFull")));
    EXPECT_EQ(Now(), Drawn(full));
}

TEST_F(SelectedItemTest, AsksOnlyBeforeTheFirstSaleOfAKind) {
    Enter("b6 b6");
    Tap("c1r1");
    Tap("Selected/Sell");
    // The key answers the open question, and here that means no sale. The next attempt therefore
    // has to ask again.
    engine::Cover::TakeEnterKey();  // keeps it
    game_->Advance(1);
    EXPECT_EQ(Now(), Drawn("b6 b6"));
    Tap("Selected/Sell");
    Tap("SaleConform/Panel/Sell");
    EXPECT_EQ(Now(), Drawn(". b6"));
    Tap("c2r1");
    // One b6 has been sold by now, so this one goes without a question.
    Tap("Selected/Sell");
    EXPECT_EQ(Now(), Drawn("."));
}

TEST_F(SelectedItemTest, ASaleIsUndoneOnItsOwnBoardOnly) {
    Enter("t4");
    const int before = Gold();
    Tap("c1r1");
    Tap("Selected/Sell");
    Tap("UndoButton");
    EXPECT_EQ(Now(), Drawn("t4"));
    EXPECT_EQ(Gold(), before);

    Tap("c1r1");
    Tap("Selected/Sell");
    // Makes sure that the button was there, or its absence below would prove nothing.
    ASSERT_TRUE(IsShown("UndoButton"));
    MergeBoardManager::Instance->Init(MergeBoardIdent::FlowerGarden);
    game_->Advance(1);
    EXPECT_FALSE(IsShown("UndoButton"));
}

TEST_F(SelectedItemTest, AChestWaitsUntilTheOtherOneIsOpen) {
    Enter("C1 C1");
    Tap("c1r1");
    Tap("Selected/ChestOpen");
    EXPECT_TRUE(IsShown("Selected/ChestSpeedUp"));
    Tap("c2r1");
    EXPECT_FALSE(IsShown("Selected/ChestOpen"));
    const std::string waiting = TextOf("Selected/Texts/Description");
    // Done through the chest itself and not by tapping, so the second chest stays selected while
    // its buttons change.
    At({0, 0}).TryResolve<IItemSpeedUpChest>()->SpeedUp();
    game_->Advance(0.5);
    EXPECT_TRUE(IsShown("Selected/ChestOpen"));  // without being selected again
    EXPECT_NE(TextOf("Selected/Texts/Description"), waiting);
}

TEST_F(SelectedItemTest, AShortChainAfterALongOneShowsItsOwnLevels) {
    Enter("t1 g1");
    const auto tiles = [](ItemType type) {
        UIViewItemInfo::Instance->Show(type);
        game_->Advance(0.5);
        const engine::Object& chain = game_->Need("Content/Chain");
        size_t shown = 0;
        // Counts the visible tiles, as those of a longer chain may remain as hidden children.
        for (size_t i = 0; i < chain.ChildCount(); ++i) shown += chain.Child(i).ActiveInTree();
        return shown;
    };
    // The longer chain goes first: tiles left over from it would make the second count too high.
    EXPECT_EQ(tiles(ItemType::GardenTool_01), DataItem::GetItemTypes(ItemCategory::GardenTool)->size());
    EXPECT_EQ(tiles(ItemType::Gold_01), DataItem::GetItemTypes(ItemCategory::Gold)->size());
    // The game is shared, so a window left open would cover the next test.
    UIViewItemInfo::Instance->HideForce();
}

TEST_F(SelectedItemTest, TheBagShowsWhatIsInItWhenItIsFirstOpened) {
    Enter("t2 t1 #t3");
    game_->Advance(0.1);
    // The bag has not been opened yet while these go in, so its window must read what is already
    // there. The t3 in its web is refused and stays on the board.
    game_->Drag("c1r1", "InventoryButton");
    game_->Drag("c2r1", "InventoryButton");
    game_->Drag("c3r1", "InventoryButton");
    game_->Advance(1);
    EXPECT_EQ(Now(), Drawn(". . #t3"));
    Tap("InventoryButton");
    // The t2 went in first, yet the first slot holds the t1. Tapping takes that one out and leaves
    // the t2.
    Tap("Slot1/Item/Icon");  // the lowest type comes first
    EXPECT_EQ(UserData::Instance->Inventory.Count(), 1);
    EXPECT_EQ(UserData::Instance->Inventory[0]->ItemType, ItemType::GardenTool_02);
}

}  // namespace QX
