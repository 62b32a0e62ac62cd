#include "game/episode/panel/back_button_handler.h"

#include <algorithm>

#include "base/message_broker.h"
#include "base/scheduler.h"
#include "engine/ui/pointer.h"

namespace QX {

BackButtonHandler& BackButtonHandler::Instance() {
    static BackButtonHandler handler;
    return handler;
}

void BackButtonHandler::RegisterEvent(const NamedCall<>& dele) {
    if (std::ranges::find(delegates_, dele) == delegates_.end()) delegates_.push_back(dele);
}

void BackButtonHandler::RemoveEvent(const NamedCall<>& dele) {
    if (!dele) return;
    const auto found = std::find_if(delegates_.rbegin(), delegates_.rend(),
                                    [&dele](const auto& one) { return one.HasOwnerOf(dele); });
    if (found != delegates_.rend()) delegates_.erase(std::next(found).base());
}

void BackButtonHandler::RemoveEventPop() {
    if (!delegates_.empty()) delegates_.pop_back();
}

// An action usually takes itself out when its panel closes.
bool BackButtonHandler::ExecuteTop() {
    if (delegates_.empty()) return false;
    const NamedCall<> top = delegates_.back();
    top();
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
    const NamedCall<> top = delegates_.back();
    delegates_.pop_back();
    top();
}

}  // namespace QX
