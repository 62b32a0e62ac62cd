/*
 * Shows a countdown panel as the advertisement and rewards whoever stays to its end. The network
 * opens the panel, and the panel reports back once, when it is destroyed, whether the time had run
 * out. Init has to come first, because open_ and close_ are called without a check.
 */
#include "game/services/ads/stand_in_ad_network.h"

#include <algorithm>
#include <cmath>

#include "engine/core/app.h"
#include "engine/ui/cover.h"
#include "engine/ui/members.h"

namespace QX {

// --- StandInAdNetwork -----------------------------------------------------------------------------------

void StandInAdNetwork::Init(Callback open, Callback close) {
    open_ = std::move(open);
    close_ = std::move(close);
}

void StandInAdNetwork::ShowRewardAd(std::function<void(bool)> rewardCallBack, const std::string&) {
    if (!isLoadedReward_.Value()) return;
    engine::App& app = *engine::App::Instance();
    engine::Object* const panel = app.Templates().Instantiate("Views/AdPanel", app.PersistentScene().Root());
    // Comes before the state is touched: after a failure the network still counts as loaded, and
    // the caller has its answer.
    if (!panel) return rewardCallBack(false);
    isLoadedReward_.SetValue(false);
    reward_ = std::move(rewardCallBack);
    open_();
    panel->Need<AdPanel>().Open([this](bool earned) { OnClose(earned); });
}

void StandInAdNetwork::OnClose(bool earned) {
    // The network is ready again before the reward is told, so the callback may ask for the next
    // advertisement at once.
    const auto reward = std::exchange(reward_, nullptr);
    isLoadedReward_.SetValue(true);
    close_();
    if (reward) reward(earned);
}

// --- AdPanel --------------------------------------------------------------------------------------------

void AdPanel::Construct(base::Container&) {
    left_ = seconds_;
    // The back key does not throw the reward away.
    GetObject().Add<engine::Cover>().SetBackKey([this] {
        if (left_ <= 0) GetObject().Destroy();
        return true;
    });
    Subscriptions() += close_->Clicks().Subscribe([this](base::Unit) { GetObject().Destroy(); });
    ShowLeft();
}

void AdPanel::OnUpdate() {
    // Unscaled time runs on even when the game's time is stopped. The clamp at 0 ends the progress
    // at exactly 1.
    left_ = std::max(0.0f, left_ - static_cast<float>(engine::App::Instance()->UnscaledDeltaTime()));
    ShowLeft();
}

void AdPanel::ShowLeft() {
    progress_->SetValue(1 - left_ / seconds_);
    // Rounded up, so that 0 appears only when the time is over: with 7.5 of 10 seconds left, the
    // text says 8 and the progress is 0.25.
    const int whole = static_cast<int>(std::ceil(left_));
    // The text is set only when the number changes; shown_ starts at -1, so the first call sets
    // it.
    if (whole == std::exchange(shown_, whole)) return;
    if (whole > 0)
        textLeft_->SetTerm("Ad_Left", {whole});
    else
        textLeft_->SetTerm("Ad_Earned");
}

void AdPanel::OnDestroyed() {
    // The button and the back key both end here, so the result is decided in one place.
    if (const auto onClose = std::exchange(onClose_, nullptr)) onClose(left_ <= 0);
}

const base::MemberTable& AdPanel::Members() {
    static const base::MemberTable table = base::MembersOf<AdPanel>()
                                               .Add("Seconds", &AdPanel::seconds_)
                                               .Add("Close", &AdPanel::close_)
                                               .Add("TextLeft", &AdPanel::textLeft_)
                                               .Add("Progress", &AdPanel::progress_)
                                               .Table();
    return table;
}
ENGINE_COMPONENT(AdPanel)

}  // namespace QX
