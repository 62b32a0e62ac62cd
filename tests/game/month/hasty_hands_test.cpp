/*
 * Lets a random player tap the same spot many times in quick succession, and checks that only the
 * first tap can cost anything. Act either leaves the move to the restless player or picks a
 * control in reach for TapQuickly. That one takes a Purse after the first tap and another after
 * six more, and compares them. One seed drives all the choices, so a run can be repeated.
 */
#include <random>

#include <fmt/format.h>
#include <gtest/gtest.h>

#include "game/data/save/user_data.h"
#include "game/util/random.h"
#include "tests/game/month/restless_player.h"
#include "tests/support/controls.h"
#include "tests/support/setting.h"

using namespace QX;

namespace {

// A Purse counts what the user has at the moment it is made, through the initial values of its
// fields. It must be made only while UserData::Instance is there.
struct Purse {
    int coins = UserData::Instance->Gold.Value(), diamonds = UserData::Instance->Jewel.Value();
    int bag = UserData::Instance->Inventory.Count();

    bool HasLess(const Purse& before) const {
        // A gain in one part does not make up for a loss in another: more coins and one diamond
        // less still count as less.
        return coins < before.coins || diamonds < before.diamonds || bag < before.bag;
    }
    std::string Text() const {
        return fmt::format("{} coins, {} diamonds, {} in the bag", coins, diamonds, bag);
    }
};

class HastyPlayer {
  public:
    HastyPlayer(const char* save, std::mt19937& random) : random_(random), player_(game_, random) {
        game_.UseSave(save);
        game_.ServeContent();
        game_.Advance(4);
        player_.ReachLobby();
    }

    void Act() {
        // Some buttons begin the game anew.
        if (!UserData::Instance) return game_.Advance(1);
        const std::vector<std::string> controls = ControlsInReach(game_);
        // One act in four goes to the restless player, and so does any act with nothing in reach,
        // which also keeps Below from being asked for a number out of none.
        if (controls.empty() || Below(4) == 0) {
            player_.Act();
            return game_.Advance(1);
        }
        TapQuickly(controls[static_cast<std::size_t>(Below(static_cast<int>(controls.size())))]);
    }
    int Series() const { return series_; }

  private:
    // Gives 0 to count - 1, both included, so count must be at least 1.
    int Below(int count) { return std::uniform_int_distribution<int>(0, count - 1)(random_); }

    // The first tap may cost what its button says; the others hit whatever it brings about.
    void TapQuickly(const std::string& control) {
        const engine::Vec2 center = game_.Need(control).GetTransform().WorldRect().Center();
        const std::string place = fmt::format("{:.0f},{:.0f}", center.x, center.y);
        // Between 3 and 14 frames for a tap, the same for the whole series, so that different
        // speeds are tried over a run.
        const int frames = 3 + Below(12);
        game_.Advance(0.5);
        game_.TapHastily(place, 1, frames);
        // The tap may have begun the game anew. Then there is no user to count for, and the series
        // is dropped without being counted.
        if (!UserData::Instance) return;
        // Taken after the first tap, so its price is already paid and is not held against the six
        // that follow.
        const Purse before;
        game_.TapHastily(place, 6, frames);
        if (!UserData::Instance) return;
        ++series_;
        const Purse after;
        EXPECT_FALSE(after.HasLess(before)) << control << ", a tap in " << frames << " frames:\n"
                                            << before.Text() << "\n"
                                            << after.Text();
    }

    std::mt19937& random_;
    // The player is built with the game, so the game has to be declared before it; it is then also
    // destroyed after it.
    GameDriver game_;
    RestlessPlayer player_;
    int series_ = 0;
};

}  // namespace

// HASTY_SEED=17 HASTY_ACTS=3000 taps elsewhere, and longer.
TEST(HastyHandsTest, OnlyTheFirstOfManyQuickTapsCosts) {
    std::mt19937 random(static_cast<unsigned>(Setting("HASTY_SEED", 1)));
    // The game's own random numbers are seeded from the same source, or one seed would not give
    // the same run twice.
    GameUtils::SysRand().seed(random());
    for (const char* const save : {"tutorial_over", "shopper", "gardener", "orchard"}) {
        SCOPED_TRACE(save);
        HastyPlayer player(save, random);
        // A failed tap ends its act but still uses it up, so the loop comes to an end even if
        // nothing can be reached.
        for (int act = Setting("HASTY_ACTS", 30); act > 0; --act) try {
                player.Act();
            } catch (const DriverFailure&) {
                // It went away, or something lies over it.
            }
        fmt::print("{}: {} series\n", save, player.Series());
        // Without a single full series nothing would have been compared, and the test would pass
        // for no reason.
        EXPECT_GT(player.Series(), 0);
    }
}
