#include <cstdlib>
#include <random>

#include <fmt/format.h>
#include <gtest/gtest.h>

#include "game/data/save/user_data.h"
#include "game/util/random.h"
#include "tests/game/month/restless_player.h"
#include "tests/support/controls.h"

using namespace QX;

namespace {

struct Purse {
    int coins = UserData::Instance->Gold.Value(), diamonds = UserData::Instance->Jewel.Value();
    int bag = UserData::Instance->Inventory.Count();
    bool HasLess(const Purse& before) const {
        return coins < before.coins || diamonds < before.diamonds || bag < before.bag;
    }
};

}  // namespace

// HASTY_SEED=17 HASTY_ACTS=3000 taps elsewhere, and longer.
TEST(HastyHandsTest, OnlyTheFirstOfManyQuickTapsCosts) {
    const auto setting = [](const char* name, int usual) {
        const char* const chosen = std::getenv(name);
        return chosen ? std::atoi(chosen) : usual;
    };
    std::mt19937 random(static_cast<unsigned>(setting("HASTY_SEED", 1)));
    const auto below = [&](std::size_t count) {
        return std::uniform_int_distribution<std::size_t>(0, count - 1)(random);
    };
    GameUtils::SysRand().seed(random());
    for (const char* const save : {"tutorial_over", "shopper", "gardener", "orchard"}) {
        GameDriver game;
        game.UseSave(save);
        game.ServeContent();
        RestlessPlayer player(game, random);
        game.Advance(4);
        player.ReachLobby();
        int series = 0;
        for (int act = setting("HASTY_ACTS", 40); act > 0 && UserData::Instance; --act) try {
                const std::vector<std::string> controls = ControlsInReach(game);
                if (controls.empty() || below(5) == 0) {
                    player.Act();
                    game.Advance(1);
                    continue;
                }
                const std::string control = controls[below(controls.size())];
                const int frames = 3 + static_cast<int>(below(12));
                game.Advance(0.5);
                const engine::Vec2 center = game.Need(control).GetTransform().WorldRect().Center();
                const std::string place = fmt::format("{:.0f},{:.0f}", center.x, center.y);
                game.TapHastily(place, 1, 10);
                if (!UserData::Instance) break;
                const Purse before;
                game.TapHastily(place, 5, frames);
                if (!UserData::Instance) break;
                ++series;
                EXPECT_FALSE(Purse().HasLess(before))
                    << fmt::format("{}: {} every {} frames: coins {} -> {}, diamonds {} -> {}, bag {} -> {}", save,
                                   control, frames, before.coins, Purse().coins, before.diamonds, Purse().diamonds,
                                   before.bag, Purse().bag);
            } catch (const DriverFailure&) {
                // It went away, or something lies over it.
            }
        EXPECT_GT(series, 0) << save;
    }
}
