/*
 * Checks two helpers for subscriptions: SceneDisposable, which ends them before the container's
 * other services are disposed, and ObserveChange, which joins the changes of a collection into one
 * signal a frame.
 */
#include <gtest/gtest.h>

#include <string>

#include "game/util/disposables.h"
#include "game/util/reactive_extensions.h"

namespace QX {
namespace {

TEST(SceneDisposable, EndsBeforeTheServicesOfItsContainerDo) {
    base::Subject<int> source;
    struct Talkative : base::IDisposable {
        explicit Talkative(base::Subject<int>& source) : source(source) {}
        // Speaks during its own disposal, when a listener might already be half gone.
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
    // Only Emit(0) was heard. The 1 from Dispose came after the subscription had ended.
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
    // With true the first frame signals the present content, without any change.
    EXPECT_EQ(withCurrent, 1);
    // Three changes to the list before the next frame, which make one signal.
    list.Add(3);
    list.Add(4);
    list.Remove(1);
    map.Set(1, 1);
    EXPECT_EQ(silentAtFirst, 0);
    scheduler.RunFrame(0.1);
    // Setting the same value again still counts as a change, so ofMap reaches 2.
    map.Set(1, 1);
    scheduler.RunFrame(0.1);
    EXPECT_EQ(silentAtFirst, 1);
    EXPECT_EQ(withCurrent, 2);
    EXPECT_EQ(ofMap, 2);
}

}  // namespace
}  // namespace QX
