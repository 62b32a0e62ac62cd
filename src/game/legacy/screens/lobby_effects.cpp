/*
 * Adds shakes and holds to a tween that the caller owns, sends collected things flying one by one,
 * and opens the connection popup. The two Append functions only add steps at the end, so the order
 * of calls is the order of play.
 */
#include "game/legacy/screens/lobby_effects.h"

#include <vector>

#include "engine/core/app.h"
#include "game/legacy/framework/popup_library.h"
#include "game/legacy/framework/popup_manager.h"
#include "game/legacy/presentation/collect_effects.h"

namespace Legacy {

void LobbyEffects::AppendHold(engine::Tween& sequence, engine::Object& object, float x, float seconds) {
    // A move to the place where the object already stands serves as a pause. After AppendShake
    // with the same x it stands still; from elsewhere it would drift to x.
    sequence.Append(engine::MoveXTo(object, x, seconds));
}

void LobbyEffects::AppendShake(engine::Tween& sequence, engine::Object& object, float x) {
    // For x = 100 the places are 108, 92, 108 and so on to 92, then 100. The first and last steps
    // cover half the distance in half the time, and the whole takes 0.03 + 9 * 0.06 + 0.03 = 0.6
    // seconds.
    constexpr float way = 8, firstStep = 0.03f, step = 0.06f;
    constexpr int steps = 9;
    sequence.Append(engine::MoveXTo(object, x + way, firstStep));
    for (int i = 0; i < steps; ++i)
        sequence.Append(engine::MoveXTo(object, i % 2 == 0 ? x - way : x + way, step));
    sequence.Append(engine::MoveXTo(object, x, firstStep));
}

base::Task<> LobbyEffects::FlyTo(const engine::Template* effect, int count, engine::Object& from,
                                 engine::Vec2 worldTarget) {
    std::vector<engine::Ref<engine::Object>> things;
    // Without a template nothing is made, but the closing wait still passes. Ten things take about
    // 0.2 + 0.5 + 0.8 = 1.5 seconds.
    for (int i = 0; i < count && effect; ++i) {
        things.emplace_back(engine::App::Instance()->Templates().Instantiate(*effect, from));
        things.back()->Need<CollectEffect>().Init();
        co_await base::Delay(0.02);
    }
    for (const auto& thing : things) {
        // A thing may have been destroyed during the waits, so its reference is tested first.
        if (thing) thing->Need<CollectEffect>().MoveEffect(worldTarget);
        co_await base::Delay(0.05);
    }
    co_await base::Delay(0.8);
}

void LobbyEffects::ShowConnectionLost(When when) {
    ShowPopup(&PopupLibrary::PopUpConnectionLost, {.AfterActive = when == When::AfterActive});
}

}  // namespace Legacy
