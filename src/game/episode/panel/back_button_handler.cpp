/*
 * Holds close actions in a stack and runs the newest, on request through ExecuteTop or on the
 * device's back key through OnBackKey. The key is heard only after StartBackButtonEvent, which
 * also lifts the block that is set at first.
 */
#include "game/episode/panel/back_button_handler.h"

#include "base/message_broker.h"
#include "base/scheduler.h"
#include "engine/ui/pointer.h"

namespace QX {

BackButtonHandler& BackButtonHandler::Instance() {
    static BackButtonHandler handler;
    return handler;
}

base::Subscription BackButtonHandler::RegisterEvent(std::function<void()> close) {
    // A std::function can't be compared, so the shared pointer serves as identity: the
    // subscription erases just this entry, wherever it lies, and nothing if it was popped already.
    delegates_.push_back(std::make_shared<const std::function<void()>>(std::move(close)));
    return base::Subscription([this, added = delegates_.back()] { std::erase(delegates_, added); });
}

void BackButtonHandler::RemoveEventPop() {
    if (!delegates_.empty()) delegates_.pop_back();
}

// An action usually takes itself out when its panel closes.
bool BackButtonHandler::ExecuteTop() {
    if (delegates_.empty()) return false;
    // The copy keeps the function alive while it runs, even if closing the panel erases its entry.
    const Close top = delegates_.back();
    (*top)();
    // An action that stayed registered goes here, or ExecuteAll would run it again without end.
    std::erase(delegates_, top);
    return true;
}

void BackButtonHandler::ExecuteAll() {
    while (ExecuteTop()) {
    }
}

void BackButtonHandler::StartBackButtonEvent() {
    bBlockButton_ = false;
    if (keys_) return;
    keys_ = base::Receive<engine::DeviceButton>().Subscribe([this](const engine::DeviceButton& button) {
        if (button.name == engine::BackButton) OnBackKey();
    });
}

void BackButtonHandler::OnBackKey() {
    constexpr double pause = 0.3;  // seconds in which another press counts as the same
    if (bBlockButton_ || isPausing_) return;
    isPausing_ = true;
    pause_ = base::Scheduler::Current().After(pause, base::TimeKind::Scaled, [this] { isPausing_ = false; });
    if (delegates_.empty()) return;
    const Close top = delegates_.back();
    delegates_.pop_back();
    (*top)();
}

}  // namespace QX
