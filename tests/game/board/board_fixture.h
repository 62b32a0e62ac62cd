/*
 * Runs the board game's services against small tables and a fresh player, without any screen.
 * Scene() builds the container at the first request and Get() goes through it, so whatever a test
 * binds must be bound before either is used. Enter() stores a drawn board in the player's data and
 * has the board manager open it. After that Pass() moves the clock and the scheduler together,
 * Now() draws the board as it stands, and Listen() records what happens on it.
 */
#pragma once

#include <gmock/gmock.h>

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "base/clock.h"
#include "base/container.h"
#include "base/json.h"
#include "base/scheduler.h"
#include "game/board/in_game_installer.h"
#include "game/board/merge_board_manager.h"
#include "game/board/services/item_collection_manager.h"
#include "game/board/services/item_inventory_manager.h"
#include "game/board/services/item_merge_hint_manager.h"
#include "game/board/services/item_sale_manager.h"
#include "game/board/services/item_select_manager.h"
#include "game/board/services/item_stack_manager.h"
#include "game/data/economy/economy_neighbours.h"
#include "game/data/economy/install_economy.h"
#include "game/data/save/save_tables.h"
#include "game/data/save/user_data.h"
#include "game/util/time_util.h"
#include "tests/game/board/board_text.h"
#include "tests/game/board/idle_neighbours.h"
#include "tests/game/data/tables/table_folder.h"

namespace QX {

// A game scene that has nothing but the player's state, the economy and the boards. The clock stands still
// until a test lets time pass.
class BoardFixture : public TableFolder {
  protected:
    BoardFixture() {
        base::Clock::Set(base::DateTime(2026, 3, 1, 9, 30, 0, base::DateTimeKind::Local));
        // The clock and these hooks are static and outlive the fixture, which is why the
        // destructor sets them back.
        BoardTemplates::Load = [](const std::string&) { return "[]"; };
        SaveTables::TabOfOffer = [](const std::string&) { return "BoardExpand"; };
        SaveTables::NameKeyOfCategory = [](ItemCategory) { return "Category"; };
        // Empties the tables in the folder, apart from the one named here, so that tests depend on
        // the rows below and not on game data. Item and ItemTap must be written after this loop,
        // which would empty them again, and before Load().
        for (const auto& table : std::filesystem::directory_iterator(folder_))
            if (table.path().stem() != "FlowerBoardLevel") Write(table.path().stem(), "{}");
        Write("Item", ItemTable);
        Write("ItemTap", TapTable);
        Load();
        // An empty object leaves the player's fields at their defaults.
        user_ = base::NewFromJson<UserData>("{}");
    }
    ~BoardFixture() override {
        // The scene goes first, while the clock, the hooks and the player's data that its services
        // may use are still there.
        scene_.reset();
        base::Clock::UseDevice();
        BoardTemplates::Load = {};
        SaveTables::TabOfOffer = {};
        SaveTables::NameKeyOfCategory = {};
    }

    // Starts the scene, as the game does; tests bind their own neighbours before.
    base::Container& Scene() {
        if (scene_) return *scene_;
        scene_ = std::make_unique<base::Container>();
        scene_->Single<SceneDisposable>();
        scene_->Single<UserData>().Instance(*user_);
        scene_->Single<IEconomyScreen>();
        // The tests' own neighbours go in before the check below, so that the plain IEconomyEvents
        // is added only when none of them supplies it.
        for (const auto& bind : neighbours_) bind(*scene_);
        if (!scene_->TryResolve<IEconomyEvents>()) scene_->Single<IEconomyEvents>();
        InstallEconomy(*scene_);
        BindIdleNeighbours(*scene_);
        InGameInstaller::Install(*scene_);
        scene_->Start();
        return *scene_;
    }
    // The next Scene() builds a new container over the same player and the same neighbours, as if
    // the game were entered again.
    void CloseScene() { scene_.reset(); }
    // Only notes the binding, and Scene() carries it out when it builds the container; a scene
    // that is already running does not change. The neighbour is held by reference and must outlive
    // the scene.
    template <class Interface, class Neighbour>
    void Bind(Neighbour& neighbour) {
        neighbours_.push_back([&neighbour](base::Container& scene) {
            scene.Single<Neighbour, Interface>().Instance(neighbour);
        });
    }
    template <class T>
    T& Get() {
        // Starts the scene if there is none yet, so even a harmless Get() ends the time for
        // Bind().
        return Scene().Resolve<T>();
    }

    // Enters a board and passes its first half second.
    MergeBoardContainer& Enter(const std::string& drawing, MergeBoardIdent ident = MergeBoardIdent::Main) {
        const MergeBoardPtr board = BoardFrom(drawing, ident);
        // Has to be stored before Init(), which is given only the ident and not the board.
        user_->DictBoardLocals.Set(ident, board);
        Get<MergeBoardManager>().Init(ident);
        return Board();
    }
    // Usable only after Enter(), since there is no current board to dereference before.
    MergeBoardContainer& Board() { return *Get<MergeBoardManager>().BoardContainer().Value(); }
    MergeItemContainerManager& Items() { return Board().ItemContainerManager(); }
    ItemContainer& At(int x, int y) { return *Items().Get(Coord{x, y}); }
    // A failed assertion leaves only this helper, not the test that called it, so the test goes on
    // with an unmerged board.
    void Merge(Coord from, Coord to) {
        ASSERT_TRUE(Board().MergeManager().PossibleMerge(*Items().Get(from), *Items().Get(to)));
        Board().MergeManager().Merge(*Items().Get(from), *Items().Get(to));
    }

    // Now() and Drawn() both end in Draw(), so a short expected drawing gets the full board size
    // and the same spacing, and the two texts can be compared directly.
    std::string Now() { return Draw(*Board().Data()); }
    static std::string Drawn(const std::string& drawing) { return Draw(*BoardFrom(drawing)); }

    // Lets time pass frame by frame, each with one fixed step.
    void Pass(double seconds) {
        // Adding 0.5 rounds to the nearest frame, so a product just below a whole number does not
        // lose one. Pass(0.5) runs 25 frames; less than 0.01 seconds runs none.
        for (int frame = 0; frame < static_cast<int>(seconds * 50 + 0.5); ++frame) {
            // The clock moves first, so whatever runs in this frame already sees the new time.
            base::Clock::Advance(base::TimeSpan::FromSeconds(0.02));
            scheduler_.BeginFrame(0.02, 0.02);
            scheduler_.RunFixedStep();
            scheduler_.RunUpdate();
            scheduler_.RunEndOfFrame();
        }
    }

    // "ItemMove, ItemSpawn ByMerge, ..." from now on.
    void Listen() {
        // Meant for one call in a test: ears_ keeps the earlier receivers, so a second call would
        // log each event twice. A spawn is logged with its origin, the other events as one word.
        log_.clear();
        ears_ += base::Receive<ItemSpawn>().Subscribe([this](const ItemSpawn& spawn) {
            log_.push_back("Spawn " + std::string(base::NameOf(spawn.spawnedFrom)));
        });
        ears_ +=
            base::Receive<ItemRemove>().Subscribe([this](const ItemRemove&) { log_.push_back("Remove"); });
        ears_ += base::Receive<ItemMove>().Subscribe([this](const ItemMove&) { log_.push_back("Move"); });
        ears_ += base::Receive<ItemMerge>().Subscribe([this](const ItemMerge&) { log_.push_back("Merge"); });
    }

    base::Scheduler scheduler_;
    std::unique_ptr<UserData> user_;
    std::vector<std::string> log_;

  private:
    // t4 is the last tool; x1 comes with t3, x1 and g1 with t4; every t4 also comes in a bubble.
    static constexpr const char* ItemTable = R"({
        "31": {"Type": 30, "Level": 1, "Name": "Gold_01", "Merge": "Gold_02", "ItemTap": "Gold_01"},
        "32": {"Type": 30, "Level": 2, "Name": "Gold_02", "ItemTap": "Gold_02"},
        "61": {"Type": 60, "Level": 1, "Name": "XP_01", "ItemTap": "XP_01"},
        "331": {"Type": 330, "Level": 1, "Name": "GardenTool_01", "Merge": "GardenTool_02", "SaleGold": 10},
        "332": {"Type": 330, "Level": 2, "Name": "GardenTool_02", "Merge": "GardenTool_03", "SaleGold": 20,
                "MergeSpawn1": "61", "MergeSpawn2": "31", "BubbleUnlockJewel": 30},
        "333": {"Type": 330, "Level": 3, "Name": "GardenTool_03", "Merge": "GardenTool_04",
                "BubbleUnlockJewel": 31},
        "334": {"Type": 330, "Level": 4, "Name": "GardenTool_04", "BubbleUnlockJewel": 101,
                "BubbleSpawnPer": 100},
        "391": {"Type": 390, "Level": 1, "Name": "GardenToolbox_01", "Merge": "GardenToolbox_02"},
        "392": {"Type": 390, "Level": 2, "Name": "GardenToolbox_02"},
        "1291": {"Type": 1290, "Level": 1, "Name": "BubblePop_01"},
        "1292": {"Type": 1290, "Level": 2, "Name": "BubblePop_02"},
        "1293": {"Type": 1290, "Level": 3, "Name": "BubblePop_03"},
        "30361": {"Type": 30360, "Level": 1, "Name": "Flower_Water_Product_01", "EventKey": "Flower"},
        "30391": {"Type": 30390, "Level": 1, "Name": "Flower_Soil_Product_01", "EventKey": "Flower"},
        "30421": {"Type": 30420, "Level": 1, "Name": "Flower_pot_Product_01", "EventKey": "Flower"},
        "30451": {"Type": 30450, "Level": 1, "Name": "Flower_light_Product_01", "EventKey": "Flower"}
    })";

    // Keys are the ItemTap names of the item table. A merged Gold_02 pays 3 where two Gold_01 pay
    // 2, so a test can tell the two cases apart.
    static constexpr const char* TapTable = R"({
        "Gold_01": {"Gold": 1}, "Gold_02": {"Gold": 3}, "XP_01": {"XP": 1}
    })";

    // Kept for the fixture's whole life, so a scene opened after CloseScene() gets the same
    // bindings.
    std::vector<std::function<void(base::Container&)>> neighbours_;
    base::SubscriptionBag ears_;
    // Declared last and so destroyed first, before the player's data it refers to.
    std::unique_ptr<base::Container> scene_;
};

}  // namespace QX
