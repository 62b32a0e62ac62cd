/*
 * Tests the container by what it builds and in which order. One group of types writes its
 * constructors, hooks and destructors into a shared string, which is compared as a whole; another
 * takes its dependencies through the constructor, so that a resolved object shows what it was
 * handed. The last test makes construction fail and then uses the same container again.
 */
#include "base/container.h"

#include <gtest/gtest.h>

#include <stdexcept>
#include <string>

#include "base/scheduler.h"

namespace base {
namespace {

std::string told;

class Containers : public testing::Test {
  protected:
    void SetUp() override { told.clear(); }
    Scheduler scheduler;
};

// Number 1 writes its word before it throws, so the string shows both that it was called and that
// the others still follow.
template <int Number>
struct Hooked : IInitializable, IFixedTickable, IDisposable {
    Hooked() { told += "new" + std::to_string(Number) + " "; }
    ~Hooked() override { told += "~" + std::to_string(Number) + " "; }
    void Initialize() override { told += "init" + std::to_string(Number) + " "; }
    void FixedTick() override {
        told += "tick" + std::to_string(Number) + " ";
        if (Number == 1) throw std::runtime_error("broken");
    }
    void Dispose() override {
        told += "end" + std::to_string(Number) + " ";
        if (Number == 1) throw std::runtime_error("broken");
    }
};

struct Plain {
    Plain() { told += "plain "; }
};

TEST_F(Containers, RunHooksInOrderAndPastFailures) {
    {
        Container container;
        container.Single<Hooked<1>>();
        container.Single<Plain>();
        container.Single<Hooked<2>, IFixedTickable>();
        container.Single<Hooked<3>>().Priority(-1);
        container.Start();
        // Plain is absent: nothing asked for it and it has no hooks. Priority -1 moves the
        // Initialize of 3 forward, but neither its construction nor its ticks.
        EXPECT_EQ(told, "new1 new2 new3 init3 init1 init2 ");
        told.clear();
        scheduler.RunFixedStep();
        EXPECT_EQ(told, "tick1 tick2 tick3 ");
        told.clear();
    }
    // Dispose runs in the order of registration, destructors in the reverse.
    EXPECT_EQ(told, "end1 end2 end3 ~3 ~2 ~1 ");
    scheduler.RunFixedStep();
    EXPECT_EQ(told, "end1 end2 end3 ~3 ~2 ~1 ");
}

struct IShape {
    virtual ~IShape() = default;
    virtual int Corners() const = 0;
};
struct Square : Plain, IShape {
    int Corners() const override { return 4; }
};
struct Triangle : IShape {
    int Corners() const override { return 3; }
};
struct Drawing {
    Drawing(Square& square, std::vector<IShape*> all, Plain* missing, int* maybe, int& named,
            Lazy<Drawing> self)
        : square(square), all(std::move(all)), missing(missing), maybe(maybe), named(named), self(self) {}
    Square& square;
    std::vector<IShape*> all;
    Plain* missing;
    int* maybe;
    int& named;
    Lazy<Drawing> self;
};

TEST_F(Containers, HandOutWhatAServiceNeeds) {
    Container scene;
    int width = 7;
    scene.Single<int>().Instance(width).Id("Width");
    scene.Single<Triangle, IShape>();
    Container board(&scene);
    board.Single<Drawing>()
        .Needs<Square, All<IShape>, Optional<Plain>, Optional<int, "Width">, Named<int, "Width">,
               Lazy<Drawing>>();
    board.Single<Square, IShape>();
    auto& drawing = board.Resolve<Drawing>();
    EXPECT_EQ(&drawing.square, board.TryResolve<Square>());
    ASSERT_EQ(drawing.all.size(), 2);
    // The farther scope comes first: Triangle 3 * 10 + Square 4 = 34.
    EXPECT_EQ(drawing.all[0]->Corners() * 10 + drawing.all[1]->Corners(), 34);
    // Square derives from Plain but was not registered as one.
    EXPECT_EQ(drawing.missing, nullptr);
    EXPECT_EQ(drawing.maybe, &width);
    EXPECT_EQ(&drawing.named, &width);
    // Lazy puts off the lookup, so Drawing can refer to itself without a cycle.
    EXPECT_EQ(&*drawing.self, &drawing);
    EXPECT_EQ(scene.TryResolve<Square>(), nullptr);
    // The scene's int has the id "Width", so a lookup without an id misses it.
    EXPECT_EQ(board.TryResolve<int>(), nullptr);
    EXPECT_EQ(board.Resolve<IShape>().Corners(), 4);  // the nearer scope hides the farther
}

struct Second;
struct First {
    explicit First(Second&) {}
};
struct Second {
    explicit Second(First&) {}
};
struct Moody {
    explicit Moody(bool& fails) {
        if (fails) throw std::runtime_error("not now");
    }
};

TEST_F(Containers, RefuseWhatCannotBeMadeAndStayUsable) {
    Container container;
    container.Single<First>().Needs<Second>();
    container.Single<Second>().Needs<First>();
    EXPECT_THROW(container.Resolve<First>(), std::logic_error);
    // Asked again to show that the first failure left no mark behind: the same error must come,
    // not a half-made object.
    EXPECT_THROW(container.Resolve<First>(), std::logic_error);
    bool fails = true;
    container.Single<bool>().Instance(fails);
    container.Single<Moody>().Needs<bool>();
    EXPECT_THROW(container.Resolve<Moody>(), std::runtime_error);
    // The container refers to the variable itself, so this change reaches the next attempt.
    fails = false;
    EXPECT_NE(container.TryResolve<Moody>(), nullptr);
    EXPECT_THROW(container.Resolve<IShape>(), std::logic_error);
}

}  // namespace
}  // namespace base
