/*
 * Plays the part of an advertising service, with a countdown panel as its advertisement. Loads are
 * answered by events a frame later, and a show opens the panel, which reports the reward when the
 * countdown ends and the closing separately. The setting AdService can make loads or shows fail,
 * to exercise those paths.
 */
#include "game/services/ads/stand_in_ad_service.h"

#include <algorithm>
#include <cmath>

#include "engine/core/app.h"
#include "engine/ui/cover.h"
#include "engine/ui/members.h"
#include "platform/settings.h"

namespace QX {

// --- StandInAdService -----------------------------------------------------------------------------------

void StandInAdService::Initialize(const std::string&, Events events) {
    // Stored before Initialized is called, as that handler may ask for loads at once, and their
    // answers need these events.
    events_ = std::move(events);
    events_.Initialized();
}

void StandInAdService::LoadReward(const std::string&) {
    base::Start(life_, AnswerLoad());
}
base::Task<> StandInAdService::AnswerLoad() {
    co_await base::NextFrame();
    // Read anew at each load, so a changed setting counts from the next one.
    isReady_ = platform::Settings::Get("AdService") != "none";
    (isReady_ ? events_.RewardLoaded : events_.RewardLoadFailed)();
}

void StandInAdService::ShowReward(const std::string&) {
    // One load is good for one show.
    isReady_ = false;
    engine::App& app = *engine::App::Instance();
    engine::Object* const panel =
        platform::Settings::Get("AdService") == "broken"
            ? nullptr
            : app.Templates().Instantiate("Views/AdPanel", app.PersistentScene().Root());
    if (!panel) return events_.RewardShowFailed();
    // Open receives copies; events_ keeps its own for the next advertisement.
    panel->Need<AdPanel>().Open(events_.RewardEarned, events_.RewardHidden);
    events_.RewardShown();
}

// --- AdPanel --------------------------------------------------------------------------------------------

void AdPanel::Open(std::function<void()> onEarned, std::function<void()> onClose) {
    onEarned_ = std::move(onEarned);
    onClose_ = std::move(onClose);
    // Remembers the scene that was current at the request, for OnUpdate to notice when it is gone.
    asker_ = &engine::App::Instance()->CurrentScene()->Root();
}

void AdPanel::Construct(base::Container&) {
    left_ = seconds_;
    // The back key does not throw the reward away.
    GetObject().Add<engine::Cover>().SetBackKey([this] {
        if (left_ <= 0) Close();
        return true;
    });
    Subscriptions() += close_->Clicks().Subscribe([this](base::Unit) { Close(); });
    ShowLeft();
}

void AdPanel::Close() {
    GetObject().Destroy();
    // Taken out before the call, so that a second Close tells nobody again.
    if (const auto onClose = std::exchange(onClose_, nullptr)) onClose();
}

void AdPanel::OnUpdate() {
    // Checked before counting: once the scene is gone, the panel closes without paying, unless it
    // has paid already.
    if (!asker_) return Close();
    left_ = std::max(0.0f, left_ - static_cast<float>(engine::App::Instance()->UnscaledDeltaTime()));
    ShowLeft();
    if (left_ > 0) return;
    // left_ stays at 0 in later frames while the panel remains open; emptying onEarned_ keeps the
    // reward from being told again.
    if (const auto onEarned = std::exchange(onEarned_, nullptr)) onEarned();
}

void AdPanel::ShowLeft() {
    progress_->SetValue(1 - left_ / seconds_);
    // With 0.4 of 10 seconds left, the text still says 1 and the progress is 0.96; the earned text
    // needs exactly 0.
    const int whole = static_cast<int>(std::ceil(left_));
    if (whole == std::exchange(shown_, whole)) return;
    if (whole > 0)
        textLeft_->SetTerm("Ad_Left", {whole});
    else
        textLeft_->SetTerm("Ad_Earned");
}

void AdPanel::Members(base::MembersOf<AdPanel>& list) {
    list.Add("Seconds", &AdPanel::seconds_)
        .Add("Close", &AdPanel::close_)
        .Add("TextLeft", &AdPanel::textLeft_)
        .Add("Progress", &AdPanel::progress_);
}
ENGINE_COMPONENT(AdPanel)

}  // namespace QX
