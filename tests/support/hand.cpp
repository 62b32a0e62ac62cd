/*
 * Looks for a tutorial hand every tenth of a second of game time and copies its gesture once with
 * the driver's finger.
 */
#include "tests/support/hand.h"

#include <fmt/format.h>

#include "game/ui/hud/lesson/tutorial_hands.h"
#include "tests/support/game_driver.h"

std::string FollowHand(GameDriver& game, double patience) {
    const auto text = [](engine::Vec2 place) { return fmt::format("{:.0f},{:.0f}", place.x, place.y); };
    // With a patience of zero or less it returns the empty text without looking even once.
    for (; patience > 0; patience -= 0.1, game.Advance(0.1)) {
        if (const auto places = QX::TutorialHandClick::Places(); !places.empty()) {
            game.Tap(text(places[0]));
            return "tap " + text(places[0]);
        }
        if (const auto places = QX::TutorialHandMerge::Places(); !places.empty()) {
            game.Drag(text(places[0]), text(places[1]));
            return "drag " + text(places[0]) + " " + text(places[1]);
        }
    }
    return "";
}
