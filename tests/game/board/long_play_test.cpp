/*
 * Plays the game at random, up to 5000 actions, and looks for items held twice and money that
 * changed unannounced. The test draws an action through Act, runs Check after it and now and then
 * rebuilds the player from saved JSON with Restart. Ledger sums the wallet's events so that Check
 * can hold them against the balances, while single actions compare Wealth before and after. seen_
 * carries raw item pointers through one frame for UseWhatIsGone and must be emptied before time
 * passes.
 */
#include <random>

#include "base/log.h"
#include "game/board/services/owned_items.h"
#include "game/data/enums/item_names.h"
#include "game/data/load_game_data.h"
#include "game/data/save/shop_local.h"
#include "game/data/tables/data_item.h"
#include "game/util/random.h"
#include "tests/game/board/board_fixture.h"

namespace QX {
namespace {

// What came in and went out, as the wallet told it.
struct Ledger : IEconomyEvents {
    void LogEvent_Currency_CoinEarned(int count, CoinEarnedBy) override { gold += count; }
    void LogEvent_Currency_CoinSpent(int count, CoinSpent) override { gold -= count; }
    void LogEvent_Currency_JewelEarned(int count, JewelEarnedBy) override { jewel += count; }
    void LogEvent_Currency_JewelSpent(int count, JewelSpent, std::optional<SkippedTime>) override {
        jewel -= count;
    }
    // Both sums start from the player's balance in the LongPlay constructor, so money that moves
    // without an event shows up as a difference in Check.
    int gold = 0;
    int jewel = 0;
};

// With the level set to 5 below, merges may also leave a second item in a bubble, which puts
// bubbles among the things Act can meet.
struct BubblesAllowed : ITutorialManager {
    bool PossibleBubble() const override { return true; }
};

// Always has one, which ends whenever the test says so.
struct Advertisements : ITimeSkipRewardAdManager {
    bool IsPossible(int, float, float, bool) const override { return true; }
    // Only stores the reward. It runs at End, by which time the item it was meant for may have
    // left the board.
    void TrySpeedUpAd(std::function<void()> reward, ItemType) override {
        rewards.push_back(std::move(reward));
    }
    void End() {
        // The list is emptied before the first reward runs, so each reward runs once, and one that
        // asks for another advertisement adds to the new list instead of the one being walked.
        for (const auto& reward : std::exchange(rewards, {})) reward();
    }
    std::vector<std::function<void()>> rewards;
};

// What a player owns: neither more nor less of it may be there after something that costs and gives nothing.
struct Wealth {
    std::size_t items = 0;
    int gold = 0;
    int jewel = 0;
    int energy = 0;
    int experience = 0;
    // Compares field by field, so a new field joins the comparison by itself, but Owned must then
    // fill it in the same order.
    bool operator==(const Wealth&) const = default;
};

// Plays the authored boards with whatever a player may do, closing the game in between.
struct LongPlay : BoardFixture {
    LongPlay() {
        LoadGameData("content");
        user_ = base::NewFromJson<UserData>("{}");
        user_->Init();
        user_->Level.SetValue(5);
        user_->Jewel.SetValue(100'000);
        user_->Energy.SetValue(100'000);
        // The opening balance is read after the jewels are set and before the board opens; from
        // here on each change has to arrive as an event.
        ledger_.gold = user_->Gold.Value();
        ledger_.jewel = user_->Jewel.Value();
        Bind<IEconomyEvents>(ledger_);
        Bind<ITutorialManager>(allowed_);
        Bind<ITimeSkipRewardAdManager>(advertisements_);
        Get<MergeBoardManager>().Init(MergeBoardIdent::Main);
    }

    // Gives 0 to count - 1, so Roll(3) == 0 is a chance of one in three. The count must be at
    // least 1, since a range from 0 to -1 is not allowed; callers check for empty lists first.
    int Roll(int count) { return std::uniform_int_distribution(0, count - 1)(random_); }
    ItemContainer* AnyItem() {
        const auto items = Items().ItemContainers();
        if (items.empty()) return nullptr;
        ItemContainer* item = items[static_cast<std::size_t>(Roll(static_cast<int>(items.size())))].get();
        // Remembered so that UseWhatIsGone can still try the item after it has left the board.
        seen_.push_back(item);
        return item;
    }
    // Gathers the records of each board the player has, not just the open one, with the stacks and
    // the bag. A record held in two places is listed twice on purpose: Check finds doubles that
    // way.
    std::vector<const MergeItemLocal*> Records() const {
        std::vector<const MergeItemLocal*> records;
        for (const auto& [ident, board] : user_->DictBoardLocals) {
            for (const MergeItemPtr& item : board->BoardItems)
                if (item) records.push_back(item.get());
            for (const MergeItemPtr& item : board->Stack) records.push_back(item.get());
        }
        for (const MergeItemPtr& item : user_->Inventory) records.push_back(item.get());
        return records;
    }
    Wealth Owned() const {
        return {Records().size(), user_->Gold.Value(), user_->Jewel.Value(), user_->Energy.Value(),
                user_->Exp.Value()};
    }

    // Walks the ordered pairs and takes a possible one with a chance of one in three, so a call
    // may well merge nothing.
    void MergeSomething() {
        for (const auto& from : Items().ItemContainers())
            for (const auto& to : Items().ItemContainers())
                if (from->ItemMoveAble().PossibleMove() && Board().MergeManager().PossibleMerge(*from, *to) &&
                    Roll(3) == 0) {
                    // Noted before the merge, because both leave the board in it. The return then
                    // ends both loops at once, as the items they walk have changed.
                    seen_.insert(seen_.end(), {from.get(), to.get()});
                    return Board().MergeManager().Merge(*from, *to);
                }
    }
    void Unlock(const ItemContainer& item) {
        if (auto* web = item.TryResolve<IItemLock>()) web->TryUnlock();
        if (auto* bubble = item.Bubble()) bubble->TryUnlock();
    }
    void UseBag(const ItemContainer& item) {
        auto& bag = Get<ItemInventoryManager>();
        if (!bag.EnableInventory().Value()) return;
        // Comes before the snapshot, so that whatever an expansion costs is not blamed on the push
        // or pop, which must leave the count and the balances alone.
        if (Roll(20) == 0) bag.TryExpansion();
        const Wealth before = Owned();
        // When the dice or the bag say no to a push, a random entry is popped instead. It is
        // handed over as a MergeItemPtr of its own, not as a reference into the list that Pop
        // changes.
        if (Roll(2) == 0 && bag.PossiblePush() && item.InventoryCanBeAdded())
            bag.Push(item.ItemLocal());
        else if (!bag.Inventory().IsEmpty())
            bag.Pop(MergeItemPtr(bag.Inventory()[Roll(bag.Inventory().Count())]));
        EXPECT_EQ(Owned(), before);
    }
    void Sell(const ItemContainer& item) {
        const ItemRow* row = DataItem::GetData(item.ItemType());
        auto& sales = Get<ItemSaleManager>();
        const Wealth before = Owned();
        // Leaves out what has no price, cannot be processed or is boosted, so that the sale below
        // must take exactly one item.
        if (row->SaleGold < 1 || !item.ProcessAble() || item.ItemLocal()->Booster) return;
        sales.Sale(item);
        EXPECT_EQ(Owned().items, before.items - 1);
        if (Roll(2) == 0) return;
        if (Roll(2) == 0) Reward();  // may take the cell
        // Read after the possible reward, directly before the undo, so that the expectation
        // follows the state UndoSale will meet.
        const bool canUndo = sales.LastSale().Value() != nullptr;
        const Wealth sold = Owned();
        sales.UndoSale();
        // The second undo must do nothing. With a SaleGold of 3 and 10 gold after the sale, both
        // calls together leave 7 gold and one item more; without a last sale nothing changes.
        sales.UndoSale();
        EXPECT_EQ(Owned().items, sold.items + (canUndo ? 1 : 0));
        EXPECT_EQ(Owned().gold, sold.gold - (canUndo ? row->SaleGold : 0));
    }
    // A quest takes what it asked for.
    void HandIn(ItemType type) {
        const int wanted = 1 + Roll(3);
        const int owned = Get<OwnedItems>().GetTotalUsableItemCount(type);
        // Wants one to three and goes on only if that many are usable, so the removal must succeed
        // and the total must fall by exactly that number.
        if (owned < wanted || DataItem::IsFlowerGardenFixedItem(type)) return;
        const Wealth before = Owned();
        EXPECT_TRUE(Get<OwnedItems>().RemoveTotalUsableItems(type, wanted));
        EXPECT_EQ(Owned().items, before.items - static_cast<std::size_t>(wanted));
    }
    // Buttons and fingers may be late: what has left the board in this frame takes and gives nothing any
    // more.
    void UseWhatIsGone() {
        const Wealth before = Owned();
        for (ItemContainer* item : seen_) {
            // Only items already off the board are tried. Their containers can still be called
            // because the frame in which they left has not ended.
            if (Items().Contains(item)) continue;
            if (auto* tap = item->TryResolve<IItemTap>()) tap->Tap();
            if (auto* chest = item->TryResolve<IItemChest>()) chest->TryOpen();
            if (auto* chest = item->TryResolve<IItemSpeedUpChest>()) chest->TrySpeedUp();
            for (IItemSpeedUp* speedUp : item->SpeedUp()) speedUp->TrySpeedUp();
            Unlock(*item);
            Get<ItemSaleManager>().Sale(*item);
            // Both directions are asked because merging is not symmetric: a bubble pop may go onto
            // a bubble, but not the bubble onto the pop.
            for (const auto& live : Items().ItemContainers())
                EXPECT_FALSE(Board().MergeManager().PossibleMerge(*item, *live) ||
                             Board().MergeManager().PossibleMerge(*live, *item));
        }
        EXPECT_EQ(Owned(), before);
    }
    void PassFrames(int frames) {
        // Otherwise the rewards wait for a later call and may find their item gone.
        if (Roll(2) == 0) advertisements_.End();
        // The pointers are good for one frame only, so they go before the scheduler gets to run.
        seen_.clear();
        Pass(0.02 * frames);
    }
    // Items decide what becomes of them, but the frame has not ended yet: anything may come between.
    void StopInTheMiddleOfAFrame() {
        // Clock and item time are rolled apart, each 0 to 199 seconds, so they need not agree.
        // seen_ is kept, since no frame ends here.
        base::Clock::Advance(base::TimeSpan::FromSeconds(Roll(200)));
        Items().ProcessAllItem(static_cast<float>(Roll(200)));
        Items().ProcessAllItemLate();
    }
    void TurnTheClock() {
        // From one minute to 20 million, which is about 38 years, forwards and backwards.
        constexpr int Minutes[] = {-20'000'000, -600, -1, 1, 600, 20'000'000};
        const base::DateTime now = TimeUtil::Now();
        const base::DateTime then = now.AddMinutes(Minutes[Roll(6)]);
        // A leap that would land outside the years 1951 to 2199 is dropped, so that repeated ones
        // cannot run off.
        if (then.Year() > 1950 && then.Year() < 2200) base::Clock::Advance(then - now);
    }
    // Keeps the board full enough for things to happen.
    void Reward() {
        // What waits in the stack goes first; a new item is made only when the stack is empty.
        if (!Board().Data()->Stack.IsEmpty()) return Get<ItemStackManager>().Pop();
        const auto rows = GameTables::GetAll<ItemRow>();
        const ItemRow& row = rows[static_cast<std::size_t>(Roll(static_cast<int>(rows.size())))];
        const bool isRetired = row.ItemType() == ItemType::EmptySeedPouch_04;  // saved states replace it
        // Items that belong to another board are skipped too, so many calls add nothing.
        if (isRetired || DataItemUtils::GetBoard(row) != Board().BoardIdent()) return;
        const MergeItemPtr reward = MergeItemLocalFactory::CreateDefault(row.ItemType());
        reward->InsideBubble = Roll(6) == 0;
        Get<ItemStackManager>().Push(reward);
        Get<ItemStackManager>().Pop();
    }
    void ChangeBoard() {
        constexpr MergeBoardIdent Boards[] = {MergeBoardIdent::Main, MergeBoardIdent::LemonTree,
                                              MergeBoardIdent::FlowerGarden};
        // Half the time the board is left properly first; otherwise the next one opens straight
        // over it. The next may also be the same board again.
        if (Roll(2) == 0) base::Publish(ClearInGame{});
        const MergeBoardIdent next = Boards[Roll(3)];
        const std::size_t before = Records().size();
        // Asked before Init, because a board opened for the first time brings its own items and
        // the count may then grow.
        const bool isKnown = user_->DictBoardLocals.Find(next) != nullptr;
        Get<MergeBoardManager>().Init(next);
        if (isKnown) EXPECT_EQ(Records().size(), before);
    }
    void BuyARow() {
        if (user_->Shop->CheckEventBoardExpand()) return;
        // Written down before the event goes out, so that whoever hears it can already find the
        // purchase.
        user_->Shop->AddDailyPurchase("EventSale", "EventBoardExpand_0");
        base::Publish(PurchaseSucceed{"EventBoardExpand_0"});
    }
    // The saved text is all that remains.
    void Restart() {
        const MergeBoardIdent ident = Board().BoardIdent();
        const std::string before = Now();
        const Wealth owned = Owned();
        // The text and the values to compare are all taken while the old scene still stands. The
        // old user data is replaced only after CloseScene, as the services of the scene work on
        // it.
        const std::string text = base::ToJson(*user_);
        seen_.clear();
        CloseScene();
        user_ = base::NewFromJson<UserData>(text);
        user_->Init();
        EXPECT_EQ(Owned(), owned);
        // Turned between loading and opening, so the board meets a long absence or a clock set
        // back and must still look the same.
        if (Roll(3) == 0) TurnTheClock();
        Get<MergeBoardManager>().Init(ident);
        EXPECT_EQ(Now(), before);
    }

    void SpeedUp(ItemContainer& item) {
        // Asks first, unlike UseWhatIsGone, which calls TrySpeedUp on items that are gone without
        // asking.
        for (IItemSpeedUp* speedUp : item.SpeedUp())
            if (speedUp->PossibleSpeedUp().Value()) speedUp->TrySpeedUp();
        if (auto* chest = item.TryResolve<IItemSpeedUpChest>(); chest && Roll(2) == 0) chest->TrySpeedUp();
        if (auto* ad = item.TryResolve<IItemSpeedUpAdCtrl>()) ad->TrySpeedUpAd();
    }
    void LetTimePass() {
        // Of twenty rolls two change the board, two stop in mid-frame, one turns the clock, one
        // may buy a row (one in 400 altogether) and fourteen pass up to 59 frames, about 1.2
        // seconds.
        switch (Roll(20)) {
            case 0:
            case 1:
                return ChangeBoard();
            case 2:
            case 3:
                return StopInTheMiddleOfAFrame();
            case 4:
                return TurnTheClock();
            case 5:
                return Roll(20) == 0 ? BuyARow() : void();
            default:
                return PassFrames(Roll(60));
        }
    }

    void Act() {
        const ItemContainer* item = AnyItem();
        // An empty board goes to the default branch, since the others use the item. That branch
        // takes three rolls of fifteen and lets time pass in a quarter of them, so about twenty
        // actions fall between two calls of LetTimePass.
        switch (item ? Roll(15) : 14) {
            case 0:
            case 1:
            case 2:
                return MergeSomething();
            case 3:
            case 4:
            case 5:
                if (auto* tap = item->TryResolve<IItemTap>(); tap && tap->PossibleTap().Value()) tap->Tap();
                return;
            case 6:
                return Unlock(*item);
            case 7:
                return UseBag(*item);
            case 8:
                return Roll(3) == 0 ? Sell(*item) : Get<ItemStackManager>().Pop();
            case 9:
                if (auto* chest = item->TryResolve<IItemChest>()) chest->TryOpen();
                if (const auto free = Board().SlotManager().GetEmptyAnyRandom();
                    free && item->ItemMoveAble().PossibleMove())
                    Items().Move(item->ItemLocal(), *free);
                return;
            case 10:
                // A second draw, which cannot be null here: the first one found an item and
                // nothing has changed since.
                return SpeedUp(*AnyItem());
            case 11:
                return Roll(10) == 0 ? HandIn(item->ItemType()) : UseWhatIsGone();
            default:
                return Roll(4) == 0 ? LetTimePass() : Reward();
        }
    }

    // Every record is in one place only, and lives when it stands in an open row.
    void Check() {
        std::vector<const MergeItemLocal*> records = Records();
        // Sorting puts equal pointers side by side, where adjacent_find sees them.
        std::ranges::sort(records);
        EXPECT_EQ(std::ranges::adjacent_find(records), records.end()) << "an item is in two places";

        // Rows from GetPossibleRow on are still closed, and their items need no live container.
        // The loop after this one asks the reverse: each live item must have a cell.
        for (int x = 0; x < Define::BoardCol; ++x)
            for (int y = 0; y < Board().AreaLockManager().GetPossibleRow(); ++y)
                if (const MergeItemPtr& item = Board().BoardItems().Get({x, y}))
                    EXPECT_TRUE(Items().Contains(item.get())) << "nothing moves " << TextOf(item);
        for (const auto& item : Items().ItemContainers())
            EXPECT_TRUE(item->Coord().Coord()) << "no cell holds " << TextOf(item->ItemLocal());
        EXPECT_EQ(user_->Gold.Value(), ledger_.gold);
        EXPECT_EQ(user_->Jewel.Value(), ledger_.jewel);
        EXPECT_GE(user_->Gold.Value(), 0);
    }

    Ledger ledger_;
    BubblesAllowed allowed_;
    Advertisements advertisements_;
    std::vector<ItemContainer*> seen_;  // in this frame; some may have left the board
    std::mt19937 random_;
};

TEST_F(LongPlay, NothingIsLostOrDoubledWhateverThePlayerDoes) {
    const char* const wanted = std::getenv("BOARD_SEED");
    const unsigned seed = wanted ? static_cast<unsigned>(std::stoul(wanted)) : std::random_device()();
    SCOPED_TRACE("BOARD_SEED=" + std::to_string(seed));
    random_.seed(seed);
    // The game rolls its own dice, which need the same seed if a run is to be repeated.
    GameUtils::SysRand().seed(seed);
    const auto log = base::ObserveLog([](base::LogLevel level, std::string_view text) {
        // An error in the log counts as a failure and so ends the loop after the step that wrote
        // it.
        if (level == base::LogLevel::Error) ADD_FAILURE() << text;
    });
    // Stops at the first failing step, as later ones would only report its consequences.
    for (int step = 0; step < 5000 && !HasFailure(); ++step) {
        SCOPED_TRACE("step " + std::to_string(step));
        Act();
        Check();
        if (Roll(100) == 0) Restart();
    }
}

}  // namespace
}  // namespace QX
