/*
 * Chooses one act at random, carries it out through the driver and returns a short text about it,
 * or an empty one when there was nothing to do. Act draws a number and hands over to the methods
 * for serving, board work, known buttons or touching whatever is on top. Each of these looks at
 * the present state first, as the game may be on any screen. ReachLobby is apart from this: it
 * makes no random choice and leads back to a known place.
 */
#include "tests/game/month/restless_player.h"

#include <fmt/format.h>

#include "engine/core/app.h"
#include "engine/core/scene.h"
#include "engine/ui/canvas.h"
#include "engine/ui/input_system.h"
#include "game/board/merge_board_manager.h"
#include "game/ui/neighbours.h"
#include "game/ui/screen_manager.h"
#include "game/ui/ui_view_manager.h"
#include "tests/support/board_player.h"
#include "tests/support/hand.h"

using namespace QX;
using engine::Object;

static bool IsOnBoard() {
    // The screen state alone is not enough, since the board's container can still be empty while
    // the state is already InGame.
    return ScreenManager::Instance && ScreenManager::Instance->ScreenState().Value() == ScreenState::InGame &&
           MergeBoardManager::Instance->BoardContainer().Value();
}

// The driver takes a place as text where it also takes a name: 12.6 and 40.2 become "13,40".
static std::string PointOf(engine::Vec2 point) {
    return fmt::format("{:.0f},{:.0f}", point.x, point.y);
}

std::string RestlessPlayer::Act() {
    // The limits add up from the top: 6 in 100 follow the hand, 6 serve, 18 work at the board, and
    // 52 are left for touching. Away from the board its share falls to Visit, which then has 28
    // instead of 10.
    const int act = Below(100);
    if (act < 6) return "hand " + FollowHand(game_, 0.1);
    if (act < 12) return ServeSomebody();
    if (act < 30 && IsOnBoard()) return WorkAtBoard();
    if (act < 40) return Visit();
    if (act < 44) {
        game_.Back();
        return "back";
    }
    if (act < 48) {
        // The values in braces are drawn from left to right, so a seed gives the same points each
        // time.
        const std::string from = PointOf({static_cast<float>(Below(540)), static_cast<float>(Below(960))});
        game_.Drag(from, PointOf({static_cast<float>(Below(540)), static_cast<float>(Below(960))}));
        return "drag from " + from;
    }
    return TouchSomething();
}

std::string RestlessPlayer::WorkAtBoard() {
    // With a window open the board is left alone.
    if (!UIViewManager::Instance->IsEmpty()) return "";
    // Between 5 and 44 moves, with the place checked again before each, as a move may lead away
    // from the board.
    for (int acts = 5 + Below(40); acts > 0 && IsOnBoard(); --acts)
        BoardPlayer(game_, false, true).Play(0.02);
    return "work at the board";
}

std::string RestlessPlayer::ServeSomebody() {
    if (!MergeBoardManager::Instance) return "";
    const auto quests = ICustomerQuests::OfBoard.find(MergeBoardManager::Instance->BoardIdent().Value());
    if (quests == ICustomerQuests::OfBoard.end()) return "";
    // Works on a copy, because completing a quest changes the list of open ones. It ends with the
    // first that succeeds, so one act serves one customer at most.
    for (const int quest : std::vector<int>(quests->second->ObservableOpen().Items()))
        if (quests->second->IsQuestComplete(quest) && quests->second->CompleteQuest(quest))
            return fmt::format("serve {}", quest);
    return "";
}

std::string RestlessPlayer::Visit() {
    // The name is given one time in three. Otherwise the panel stays, and the other buttons are
    // tried in spite of it.
    if (game_.Find("SetNickname/Panel/Next") && Below(3) == 0) {
        game_.Tap("SetNickname/Panel/Input/Field");
        game_.Type(fmt::format("Mossy{}", Below(1000)));
        game_.Advance(1);
        game_.Tap("SetNickname/Panel/Next");
        return "take a name";
    }
    std::vector<const char*> doors;
    // Only buttons found now are drawn from, so each has the same chance whatever the screen.
    for (const char* const door : {"BoardButton", "ButtonLobby", "ButtonEventBoard", "ButtonGo",
                                   "StackButton/Button", "Check", "IconActivated", "UIObjects/Panel/Buy",
                                   "ButtonContinue", "EpisodeUnlock/Panel/ButtonUnlock", "Speaking/Balloon"})
        if (game_.Find(door)) doors.push_back(door);
    if (doors.empty()) return "";
    const char* const door = doors[static_cast<std::size_t>(Below(static_cast<int>(doors.size())))];
    game_.Tap(door);
    return door;
}

// Whatever takes a touch at its centre.
std::string RestlessPlayer::TouchSomething() {
    std::vector<std::pair<Object*, engine::Vec2>> touchable;
    std::vector<std::string> onMap;
    const engine::Vec2 window = game_.App().GetWindow().PixelSize();
    // The lambda receives itself as an argument, since it cannot name itself for the recursion. An
    // inactive object ends the walk for everything below it.
    const auto walk = [&](auto& self, Object& object) -> void {
        if (!object.ActiveInTree()) return;
        const auto* const canvas = object.GetInParents<engine::Canvas>();
        // Objects outside a window's canvas are kept by path and tapped by name, without the test
        // for what covers them.
        if ((!canvas || canvas->OnMap()) && object.Get<engine::IPointerClick>())
            onMap.push_back(object.Path());
        if (canvas && !canvas->OnMap() && object.Get<engine::IPointerClick>()) {
            const engine::Vec2 place = object.GetTransform().WorldRect().Center();
            // The centre must lie in the window, and what is uppermost there must lead to the same
            // click handler. A label on a button passes, as its nearest handler is the button's; a
            // button under another window does not.
            const Object* const top = engine::Rect{0, 0, window.x, window.y}.Contains(place)
                                          ? game_.App().Input().ObjectAt(place)
                                          : nullptr;
            if (top && top->GetInParents<engine::IPointerClick>() == object.Get<engine::IPointerClick>())
                touchable.emplace_back(&object, place);
        }
        for (std::size_t i = 0; i < object.ChildCount(); ++i) self(self, object.Child(i));
    };
    if (game_.App().CurrentScene()) walk(walk, game_.App().CurrentScene()->Root());
    walk(walk, game_.App().PersistentScene().Root());
    if (!onMap.empty() && Below(4) == 0) {
        const std::string path = onMap[static_cast<std::size_t>(Below(static_cast<int>(onMap.size())))];
        game_.Tap(path);
        return "touch the map's " + path;
    }
    if (touchable.empty() || Below(8) == 0) {
        const std::string point = PointOf({static_cast<float>(Below(540)), static_cast<float>(Below(960))});
        game_.Tap(point);
        return "touch " + point;
    }
    const auto& [object, place] =
        touchable[static_cast<std::size_t>(Below(static_cast<int>(touchable.size())))];
    // The path is taken before the tap, which may destroy the object.
    const std::string path = object->Path();
    game_.Tap(PointOf(place));
    return "touch " + path;
}

void RestlessPlayer::ReachLobby() {
    const auto isThere = [] {
        return ScreenManager::Instance &&
               ScreenManager::Instance->ScreenState().Value() == ScreenState::Lobby &&
               UIViewManager::Instance->IsEmpty();
    };
    for (int keys = 0; keys < 60; ++keys) {
        // Time passes before each look, so that a closing window or a changing screen can finish.
        // The look comes before the key, so no key is pressed once the lobby is reached.
        game_.Advance(1);
        if (isThere()) return;
        game_.Back();
    }
    throw DriverFailure("the back key does not lead home\n" + game_.Objects());
}
