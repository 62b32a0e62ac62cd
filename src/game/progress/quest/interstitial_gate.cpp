/*
 * Decides after each completed quest whether an interstitial is shown. Either the timer or the
 * quest count sets isDue_; the next completed quest that passes the checks uses it up, resets the
 * count and starts a new wait.
 */
#include "game/progress/quest/interstitial_gate.h"

#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/ui/neighbours.h"

namespace QX {

static constexpr int FirstLevel = 3;
static constexpr int QuestsBetween = 4;
static constexpr double SecondsBetween = 120;

InterstitialGate::InterstitialGate(UserData& userData, IAdNetworkManager& ads, SceneDisposable& disposable)
    : userData_(userData), ads_(ads), disposable_(disposable) {
    WaitForNext();
}

// A wait is never cut short, also when the fifth wish was quicker.
void InterstitialGate::WaitForNext() {
    disposable_ += base::Timer(SecondsBetween).Subscribe([this](int) { isDue_ = true; });
}

void InterstitialGate::OnQuestCompleted() {
    // Returns before counting, so quests of these players neither add to questCount_ nor use up
    // isDue_.
    if (userData_.Level.Value() < FirstLevel || userData_.Shop->IsPayUser) return;
    if (isDue_) {
        isDue_ = false;
        questCount_ = 0;
        ads_.ShowInterstitial();
        WaitForNext();
    } else if (++questCount_ == QuestsBetween) {
        isDue_ = true;
    }
}

}  // namespace QX
