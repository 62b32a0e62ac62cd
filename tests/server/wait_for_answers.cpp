/*
 * Makes the HTTP client wait until a request has ended, the server holds its answer back, or
 * thirty seconds are over.
 */
#include "tests/server/wait_for_answers.h"

#include <chrono>
#include <thread>

#include "platform/http.h"

WaitForAnswers::WaitForAnswers() {
    platform::SetHttpPatience([this](const platform::HttpRequest& request, const auto& hasEnded) {
        using Clock = std::chrono::steady_clock;
        constexpr std::chrono::seconds most(30);  // a loaded machine takes long to send a room
        const auto end = Clock::now() + most;
        while (!(Server && Server->HoldsBack(request.Address)) && !hasEnded() && Clock::now() < end)
            std::this_thread::sleep_for(std::chrono::microseconds(200));
    });
}

WaitForAnswers::~WaitForAnswers() {
    // The callback has captured this, so it must be gone before the object is.
    platform::SetHttpPatience(nullptr);
}
