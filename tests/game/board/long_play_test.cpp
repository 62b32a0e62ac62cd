#include <random>

#include "base/log.h"
#include "game/data/load_game_data.h"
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
    int gold = 0;
    int jewel = 0;
};

struct BubblesAllowed : IContentPossible {
    bool PossibleBubble() const override { return true; }
};

// Plays the authored boards with whatever a player may do, closing the game in between.
struct LongPlay : BoardFixture {
    LongPlay() {
        LoadGameData("content");
        user_ = base::NewFromJson<UserData>("{}");
        user_->Level.SetValue(5);
        user_->Jewel.SetValue(100'000);
        user_->Energy.SetValue(100'000);
        ledger_.gold = user_->Gold.Value();
        ledger_.jewel = user_->Jewel.Value();
        Bind<IEconomyEvents>(ledger_);
        Bind<IContentPossible>(allowed_);
        Get<MergeBoardManager>().Init(MergeBoardIdent::Main);
    }

    int Roll(int count) { return std::uniform_int_distribution(0, count - 1)(random_); }
    ItemContainer* AnyItem() {
        const auto items = Items().ItemContainers();
        return items.empty() ? nullptr
                             : items[static_cast<std::size_t>(Roll(static_cast<int>(items.size())))].get();
    }

    void MergeSomething() {
        for (const auto& from : Items().ItemContainers())
            for (const auto& to : Items().ItemContainers())
                if (from->ItemMoveAble().PossibleMove() && Board().MergeManager().PossibleMerge(*from, *to) &&
                    Roll(3) == 0)
                    return Board().MergeManager().Merge(*from, *to);
    }
    void Unlock(const ItemContainer& item) {
        if (auto* web = item.TryResolve<IItemLock>()) web->TryUnlock();
        if (auto* bubble = item.Bubble()) bubble->TryUnlock();
    }
    void UseBag(const ItemContainer& item) {
        auto& bag = Get<ItemInventoryManager>();
        if (!bag.EnableInventory().Value()) return;
        if (Roll(2) == 0 && bag.PossiblePush() && item.InventoryCanBeAdded())
            return bag.Push(item.ItemLocal());
        if (!bag.Inventory().IsEmpty()) bag.Pop(MergeItemPtr(bag.Inventory()[Roll(bag.Inventory().Count())]));
    }
    void Sell(const ItemContainer& item) {
        const ItemRow* row = DataItem::GetData(item.ItemType());
        if (row->SaleGold > 0 && item.ProcessAble() && !item.ItemLocal()->Booster)
            Get<ItemSaleManager>().Sale(item);
        if (Roll(2) == 0) Get<ItemSaleManager>().UndoSale();
    }
    // Keeps the board full enough for things to happen.
    void Reward() {
        if (!Board().Data()->Stack.IsEmpty()) return Get<ItemStackManager>().Pop();
        const auto rows = GameTables::GetAll<ItemRow>();
        const ItemRow& row = rows[static_cast<std::size_t>(Roll(static_cast<int>(rows.size())))];
        const bool isRetired = row.ItemType() == ItemType::EmptySeedPouch_04;  // saved states replace it
        if (isRetired || DataItemUtils::GetBoard(row) != Board().BoardIdent()) return;
        Get<ItemStackManager>().Push(MergeItemLocalFactory::CreateDefault(row.ItemType()));
        Get<ItemStackManager>().Pop();
    }
    void ChangeBoard() {
        constexpr MergeBoardIdent Boards[] = {MergeBoardIdent::Main, MergeBoardIdent::LemonTree,
                                              MergeBoardIdent::FlowerGarden};
        if (Roll(2) == 0) base::Publish(ClearInGame{});
        Get<MergeBoardManager>().Init(Boards[Roll(3)]);
    }
    // The saved text is all that remains.
    void Restart() {
        const MergeBoardIdent ident = Board().BoardIdent();
        const std::string before = Now();
        const std::string text = base::ToJson(*user_);
        CloseScene();
        user_ = base::NewFromJson<UserData>(text);
        if (Roll(3) == 0) base::Clock::Advance(base::TimeSpan::FromMinutes(Roll(600) - 60));
        Get<MergeBoardManager>().Init(ident);
        EXPECT_EQ(Now(), before);
    }

    void Act() {
        const ItemContainer* item = AnyItem();
        switch (item ? Roll(14) : 11) {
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
                return Roll(8) == 0 ? Sell(*item) : Get<ItemStackManager>().Pop();
            case 9:
                if (auto* chest = item->TryResolve<IItemChest>()) chest->TryOpen();
                if (const auto free = Board().SlotManager().GetEmptyAnyRandom();
                    free && item->ItemMoveAble().PossibleMove())
                    Items().Move(item->ItemLocal(), *free);
                return;
            case 10:
                for (IItemSpeedUp* speedUp : AnyItem()->SpeedUp())
                    if (speedUp->PossibleSpeedUp().Value()) speedUp->TrySpeedUp();
                return;
            default:
                if (Roll(4) == 0) return Roll(10) == 0 ? ChangeBoard() : Pass(0.02 * Roll(60));
                return Reward();
        }
    }

    // Every record is in one place only, and lives exactly when it stands in an open row.
    void Check() {
        std::vector<const MergeItemLocal*> records;
        for (const auto& [ident, board] : user_->DictBoardLocals) {
            for (const MergeItemPtr& item : board->BoardItems)
                if (item) records.push_back(item.get());
            for (const MergeItemPtr& item : board->Stack) records.push_back(item.get());
        }
        for (const MergeItemPtr& item : user_->Inventory) records.push_back(item.get());
        std::ranges::sort(records);
        EXPECT_EQ(std::ranges::adjacent_find(records), records.end()) << "an item is in two places";

        std::size_t open = 0;
        for (int x = 0; x < Define::BoardCol; ++x)
            for (int y = 0; y < Board().AreaLockManager().GetPossibleRow(); ++y)
                if (const MergeItemPtr& item = Board().BoardItems().Get({x, y})) {
                    ++open;
                    EXPECT_TRUE(Items().Contains(item.get())) << "nothing moves " << TextOf(item);
                }
        EXPECT_EQ(Items().ItemContainers().size(), open);
        EXPECT_EQ(user_->Gold.Value(), ledger_.gold);
        EXPECT_EQ(user_->Jewel.Value(), ledger_.jewel);
        EXPECT_GE(user_->Gold.Value(), 0);
    }

    Ledger ledger_;
    BubblesAllowed allowed_;
    std::mt19937 random_;
};

TEST_F(LongPlay, NothingIsLostOrDoubledWhateverThePlayerDoes) {
    const char* const wanted = std::getenv("BOARD_SEED");
    const unsigned seed = wanted ? static_cast<unsigned>(std::stoul(wanted)) : std::random_device()();
    SCOPED_TRACE("BOARD_SEED=" + std::to_string(seed));
    random_.seed(seed);
    GameUtils::SysRand().seed(seed);
    const auto log = base::ObserveLog([](base::LogLevel level, std::string_view text) {
        if (level == base::LogLevel::Error) ADD_FAILURE() << text;
    });
    for (int step = 0; step < 5000 && !HasFailure(); ++step) {
        SCOPED_TRACE("step " + std::to_string(step));
        Act();
        Check();
        if (Roll(100) == 0) Restart();
    }
}

}  // namespace
}  // namespace QX
