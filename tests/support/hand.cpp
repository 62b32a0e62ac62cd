#include "tests/support/hand.h"

#include <fmt/format.h>

#include "engine/ui/image.h"
#include "tests/support/game_driver.h"

static std::string PlaceOf(const engine::Object& object) {
    const engine::Vec2 place = object.GetTransform().WorldPosition();
    return fmt::format("{:.0f},{:.0f}", place.x, place.y);
}

// From where it appears to where it fades.
static std::string FollowDrag(GameDriver& game) {
    std::string from, to;
    const auto alpha = [&game] {
        const engine::Object* const hand = game.Find("HandMerge/Hand");
        return hand ? hand->Need<engine::Image>().GetColor().a : 0.0f;
    };
    constexpr int cycle = 70;
    const auto watch = [&](bool isShown) {
        for (int i = 0; i < cycle && (alpha() > 0) != isShown; ++i) {
            if (alpha() > 0) to = PlaceOf(game.Need("HandMerge/Hand"));
            game.Advance(0.05);
        }
    };
    watch(false);
    watch(true);
    if (!game.Find("HandMerge/Hand")) return "";
    from = PlaceOf(game.Need("HandMerge/Hand"));
    watch(false);
    game.Drag(from, to);
    return "drag " + from + " " + to;
}

std::string FollowHand(GameDriver& game, double patience) {
    for (; patience > 0; patience -= 0.1) {
        if (const engine::Object* const hand = game.Find("HandClick/Hand")) {
            const std::string place = PlaceOf(*hand);
            game.Tap(place);
            return "tap " + place;
        }
        if (game.Find("HandMerge/Hand"))
            if (std::string done = FollowDrag(game); !done.empty()) return done;
        game.Advance(0.1);
    }
    return "";
}
