#include <random>

#include <fmt/format.h>
#include <gtest/gtest.h>

#include "engine/core/app.h"
#include "engine/ui/input_system.h"
#include "game/data/save/user_data.h"
#include "game/ui/screen_manager.h"
#include "game/util/random.h"
#include "tests/game/month/restless_player.h"
#include "tests/support/controls.h"
#include "tests/support/setting.h"

using namespace QX;
using engine::TouchPhase;

namespace {

// Three fingers that press and let go whenever they like, while screens change, windows close and hours pass.
class ManyFingers {
  public:
    ManyFingers(const char* save, std::mt19937& random) : random_(random), player_(game_, random) {
        game_.UseSave(save);
        game_.ServeContent();
        game_.Advance(4);
    }

    void Act() {
        const int act = Below(20);
        if (act < 14)
            UseFinger(Below(3));
        else if (act < 16)
            game_.Back();
        else if (act < 18 && ScreenManager::Instance)
            player_.Act();  // with the first finger, whatever that one is doing
        else if (act < 19)
            game_.Step(3600.0 * Below(100));  // the computer sleeps
        game_.Frames(Below(30));
    }

    // Whatever he has brought about, there is a way home, and from there to the workbench.
    bool ReachesBoard() {
        for (int finger = 0; finger < 3; ++finger)
            if (isDown_[finger]) UseFinger(finger);
        for (int tries = 0; tries < 10; ++tries) try {
                game_.WaitFor("the game", [] { return UserData::Instance && ScreenManager::Instance; }, 30);
                player_.ReachLobby();
                game_.Tap("BoardButton");
                game_.Advance(3);
                if (ScreenManager::Instance->ScreenState().Value() == ScreenState::InGame) return true;
            } catch (const DriverFailure&) {
                game_.Back();  // a tap on the room has cleared its buttons away
            }
        return false;
    }

  private:
    int Below(int count) { return std::uniform_int_distribution<int>(0, count - 1)(random_); }

    void UseFinger(int finger) {
        isDown_[finger] = !isDown_[finger];
        if (isDown_[finger]) places_[finger] = SomePlace();
        game_.App().Input().InjectPointer(finger, isDown_[finger] ? TouchPhase::Began : TouchPhase::Ended,
                                          places_[finger]);
        game_.Frames(1);
    }
    engine::Vec2 SomePlace() {
        const std::vector<std::string> controls = ControlsInReach(game_);
        if (controls.empty() || Below(5) == 0)
            return {static_cast<float>(Below(540)), static_cast<float>(Below(960))};
        const auto chosen = static_cast<std::size_t>(Below(static_cast<int>(controls.size())));
        return game_.Need(controls[chosen]).GetTransform().WorldRect().Center();
    }

    std::mt19937& random_;
    GameDriver game_;
    RestlessPlayer player_;
    engine::Vec2 places_[3];
    bool isDown_[3]{};
};

}  // namespace

// FINGERS_SEED=17 FINGERS_ACTS=1000 plays others, and longer.
TEST(ManyFingersTest, NobodyLocksHimselfOut) {
    std::mt19937 random(static_cast<unsigned>(Setting("FINGERS_SEED", 1)));
    GameUtils::SysRand().seed(random());
    for (const char* const save : {"gardener", "lemon_harvest"}) {
        SCOPED_TRACE(save);
        ManyFingers player(save, random);
        for (int act = 1; act <= Setting("FINGERS_ACTS", 40); ++act) {
            try {
                player.Act();
            } catch (const DriverFailure&) {
                // It went away, or something lies over it.
            }
            if (act % 20 == 0) ASSERT_TRUE(player.ReachesBoard()) << "after " << act << " acts";
        }
    }
}
