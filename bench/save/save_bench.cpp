// How long the document of a long game takes to read and to write.
#include <benchmark/benchmark.h>

#include "base/json.h"
#include "game/data/load_game_data.h"
#include "game/data/save/app_event_data_local.h"
#include "game/data/save/friend_records.h"
#include "game/data/save/friends_data_local.h"
#include "game/data/save/map_data_local.h"
#include "game/data/save/merge_board_local.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/user_data.h"
#include "game/data/save/what_was_played.h"
#include "game/server/user_data_save_manager.h"

namespace {

using namespace QX;

// An item with everything that an item can have.
MergeItemPtr FullItem(int number) {
    // Numbers beyond the last type start again with the first, so any number that is not negative
    // will do.
    const auto& types = base::AllValues<ItemType>();
    const MergeItemPtr item =
        MergeItemLocalFactory::CreateDefault(types[static_cast<std::size_t>(number) % types.size()]);
    // The parts are set whatever the type is, so that each item brings the whole set into the
    // document.
    item->ReachingItemProduct = std::make_unique<ReachingItemProductLocal>();
    item->ReachingItemProduct->CumulativeTime = 17.3f;
    item->Chest = std::make_unique<ChestLocal>();
    item->TimerChange = std::make_unique<TimerChangeLocal>();
    return item;
}

MergeBoardPtr FullBoard(MergeBoardIdent ident) {
    auto board = std::make_shared<MergeBoardLocal>(ident, 7, 9);
    // The cells take the numbers from 1 on and the stack those from 0 to 29, so a board holds many
    // different types.
    int number = 0;
    for (MergeItemPtr& cell : board->BoardItems) cell = FullItem(++number);
    for (int i = 0; i < 30; ++i) board->InsertStack(FullItem(i));
    return board;
}

// The path is relative, so the program has to start in the folder that holds content. The loops
// below fill each list by plain counting, which makes every call build the same game.
std::unique_ptr<UserData> LongGame() {
    LoadGameData("content");
    auto data = UserDataSaveManager::InitUserData();
    for (const auto ident :
         {MergeBoardIdent::Main, MergeBoardIdent::LemonTree, MergeBoardIdent::FlowerGarden})
        data->DictBoardLocals.Set(ident, FullBoard(ident));
    // The numbers 1000, 1010 and so on up to 2990.
    for (int i = 0; i < 200; ++i) data->Quest->Completed.Add(1000 + i * 10);
    for (int i = 0; i < 40; ++i) data->Inventory.Add(FullItem(i));
    for (const ItemType type : base::AllValues<ItemType>()) {
        data->CollectionItems[type] = 1;
        data->ItemSold.push_back(type);
    }
    // 20 areas with 10 objects make 200 entries of each of the two sorts.
    for (int area = 0; area < 20; ++area)
        for (int object = 0; object < 10; ++object) {
            data->MapData->SetMapSaveData("Area" + std::to_string(area), object, true);
            data->MapData->SetChangeable("Area" + std::to_string(area), object, "Variant", 1);
        }
    for (int i = 0; i < 100; ++i) {
        data->AppEventData->GetCount("EVENT_" + std::to_string(i));
        DataFriend person;
        person.UniqueID = i;
        person.Name = "Somebody";
        data->FriendsData->MyList.Set(i, person);
    }
    return data;
}

void Write(benchmark::State& state) {
    // Built before the loop, because only what runs inside it is timed. DoNotOptimize keeps the
    // unused text from being optimized away.
    const auto data = LongGame();
    for (auto _ : state) benchmark::DoNotOptimize(base::ToJson(*data));
}
BENCHMARK(Write)->Unit(benchmark::kMillisecond);

void Read(benchmark::State& state) {
    // The text is written once, and each round reads it anew into data of its own.
    const std::string text = base::ToJson(*LongGame());
    for (auto _ : state) benchmark::DoNotOptimize(UserDataSaveManager::Load(text));
    // Shown beside the time, in units of 1000 bytes, to set the time against the size.
    state.counters["KB"] = static_cast<double>(text.size()) / 1000;
}
BENCHMARK(Read)->Unit(benchmark::kMillisecond);

// Before each send, and whenever the server's copy is looked at.
void Compare(benchmark::State& state) {
    // The library may call this function several times to find a fitting number of rounds, and the
    // game is then built again each time, outside the timing.
    const auto data = LongGame();
    for (auto _ : state) benchmark::DoNotOptimize(WhatWasPlayed(*data));
}
BENCHMARK(Compare)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
