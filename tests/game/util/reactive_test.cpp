#include <gtest/gtest.h>

#include <string>

#include "game/util/disposables.h"
#include "game/util/reactive_2d_array_collection.h"
#include "game/util/reactive_extensions.h"

namespace QX {
namespace {

TEST(SceneDisposable, EndsBeforeTheServicesOfItsContainerDo) {
    base::Subject<int> source;
    struct Talkative : base::IDisposable {
        explicit Talkative(base::Subject<int>& source) : source(source) {}
        void Dispose() override { source.Emit(1); }
        base::Subject<int>& source;
    };
    int heard = 0;
    base::Container container;
    container.Single<SceneDisposable>();
    container.Single<base::Subject<int>>().Instance(source);
    container.Single<Talkative>().Needs<base::Subject<int>>();
    container.Start();
    container.Resolve<SceneDisposable>() += source.Subscribe([&](int) { ++heard; });
    source.Emit(0);
    container.Dispose();
    EXPECT_EQ(heard, 1);
}

TEST(ObserveChange, SignalsOncePerFrameWithChanges) {
    base::Scheduler scheduler;
    base::ReactiveCollection<int> list{1, 2};
    base::ReactiveDictionary<int, int> map;
    int silentAtFirst = 0, withCurrent = 0, ofMap = 0;
    base::SubscriptionBag bag;
    bag += ObserveChange(list, false).Subscribe([&](base::Unit) { ++silentAtFirst; });
    bag += ObserveChange(list, true).Subscribe([&](base::Unit) { ++withCurrent; });
    bag += ObserveChange(map, false).Subscribe([&](base::Unit) { ++ofMap; });
    scheduler.RunFrame(0.1);
    EXPECT_EQ(silentAtFirst, 0);
    EXPECT_EQ(withCurrent, 1);
    list.Add(3);
    list.Add(4);
    list.Remove(1);
    map.Set(1, 1);
    EXPECT_EQ(silentAtFirst, 0);
    scheduler.RunFrame(0.1);
    map.Set(1, 1);
    scheduler.RunFrame(0.1);
    EXPECT_EQ(silentAtFirst, 1);
    EXPECT_EQ(withCurrent, 2);
    EXPECT_EQ(ofMap, 2);
}

TEST(Reactive2DArrayCollection, TellsEachStepOfMovesAndSwaps) {
    std::string a = "a", b = "b";
    base::Grid<std::string*> cells(3, 2);
    auto grid = ToReactiveCollection(cells);
    std::string told;
    const auto name = [](const std::string* item) { return item ? *item : "-"; };
    const auto place = [](int x, int y) { return std::to_string(x) + std::to_string(y); };
    base::SubscriptionBag bag;
    bag += grid.ObserveRemove().Subscribe(
        [&](auto& e) { told += "remove " + name(e.Value) + place(e.X, e.Y) + ";"; });
    bag += grid.ObserveReplace().Subscribe(
        [&](auto& e) { told += place(e.X, e.Y) + name(e.OldValue) + name(e.NewValue) + ";"; });
    bag += grid.ObserveMove().Subscribe(
        [&](auto& e) { told += name(e.Value) + place(e.OldX, e.OldY) + ">" + place(e.NewX, e.NewY) + ";"; });
    grid.SetItem(0, 1, &a);
    grid.MoveItem(0, 1, 2, 0);
    EXPECT_EQ(told, "01-a;remove a01;20-a;a01>20;");
    told.clear();
    grid.MoveItem(0, 0, 1, 1);
    EXPECT_EQ(told, "11--;-00>11;");
    told.clear();
    grid.SetItem(0, 1, &b);
    grid.SwapItem(0, 1, 2, 0);
    EXPECT_EQ(told, "01-b;01ba;20ab;b01>20;a20>01;");
    EXPECT_THROW(grid.MoveItem(0, 1, 3, 0), std::out_of_range);
    EXPECT_EQ(grid.GetItem(0, 1), &a);
    grid.SetItem(1, 0, &a);
    EXPECT_EQ(grid.GetCoord(&a), std::pair(1, 0));
    EXPECT_EQ(grid.GetCoord(nullptr), std::nullopt);
}

}  // namespace
}  // namespace QX
