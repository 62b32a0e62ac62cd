// How long a full board of working items takes for one step, and whether it allocates.
#include <chrono>
#include <cstdio>

#include "base/json.h"
#include "base/scheduler.h"
#include "bench/brief.h"
#include "bench/count_allocations.h"
#include "game/board/in_game_installer.h"
#include "game/board/merge_board_manager.h"
#include "game/data/economy/economy_neighbours.h"
#include "game/data/economy/install_economy.h"
#include "game/data/enums/item_names.h"
#include "game/data/load_game_data.h"
#include "game/data/save/user_data.h"
#include "tests/game/board/idle_neighbours.h"

// Puts a board of 7 by 9 together without a scene or a window, brings it to a steady state, and
// only then counts and times the steps. The containers are bound first, started next, and the
// manager is resolved from them after that.
int main(int count, char** arguments) {
    using namespace QX;
    using Clock = std::chrono::steady_clock;
    const int passes = Brief(200'000, 10);

    const base::Scheduler scheduler;
    LoadGameData(count > 1 ? arguments[1] : "content");
    const auto user = base::NewFromJson<UserData>("{}");
    base::Container scene;
    scene.Single<SceneDisposable>();
    scene.Single<UserData>().Instance(*user);
    scene.Single<IEconomyScreen>();
    scene.Single<IEconomyEvents>();
    InstallEconomy(scene);
    BindIdleNeighbours(scene);
    InGameInstaller::Install(scene);
    scene.Start();

    const auto board = std::make_shared<MergeBoardLocal>(MergeBoardIdent::Main, 7, 9);
    constexpr ItemType Kinds[] = {ItemType::GardenToolbox_05, ItemType::MagicTimer_05, ItemType::Tree_05,
                                  ItemType::SeedPouch_02, ItemType::Flowerpot_01};
    int kind = 0;
    // The five kinds repeat in turn: the first cell and the sixth both get GardenToolbox_05.
    for (MergeItemPtr& cell : board->BoardItems)
        cell = MergeItemLocalFactory::CreateDefault(Kinds[kind++ % 5]);
    auto& boards = scene.Resolve<MergeBoardManager>();
    boards.Init(board);
    auto& items = boards.BoardContainer().Value()->ItemContainerManager();

    for (const auto& item : items.ItemContainers()) {  // all at work: nothing is charged, boosters run
        const MergeItemLocal& saved = *item->ItemLocal();
        if (saved.ReachingItemProduct) saved.ReachingItemProduct->ProductAmount.SetValue(0);
        if (item->Booster()) item->Booster()->Active();
    }

    // One step before counting begins, so that what is allocated in the first step alone stays out
    // of the result.
    items.ProcessAllItem(0.02f);
    items.ProcessAllItemLate();
    allocations = 0;
    const auto start = Clock::now();
    for (int pass = 0; pass < passes; ++pass) {
        // In a full run 200'000 passes of 0.0001 add up to 20; with the 0.02 used above they would
        // add up to 4000, and the items would move on much further during the measurement.
        items.ProcessAllItem(0.0001f);
        items.ProcessAllItemLate();
    }
    const std::chrono::duration<double, std::micro> time = Clock::now() - start;
    // The cast keeps the fraction: 200 allocations in 200'000 passes print as 0.001 and not as 0.
    std::printf("a step of %zu items: %.2f microseconds, %.3f allocations\n", items.ItemContainers().size(),
                time.count() / passes, static_cast<double>(allocations) / passes);
    return 0;
}
