/*
 * Works out the fee of the cleared episodes and runs the six-hour countdown to the next one.
 * CollectingCoin() starts the timer, whose ticks reach OnTickSaveCoin(), and that publishes either
 * the time left as text or the message that the time is over.
 */
#include "game/legacy/screens/coin_save_manager.h"

#include "base/message_broker.h"
#include "game/legacy/framework/time_manager.h"
#include "game/legacy/screens/ui_lobby_main.h"

namespace Legacy {

int CoinSaveManager::CalCollectingCoint() const {
    int fee = 3000;
    // Without cleared episodes the fee is 3000; rewards of 200 and 300 make it 3500.
    for (const QX::EpisodeProgressInfo& episode : currentClearedEpisodes) fee += episode.episodeClearReward;
    return fee;
}

void CoinSaveManager::CollectingCoin() {
    // 6 * 60 * 60 seconds.
    constexpr float sixHours = 21600;
    if (UILobbyMain* const lobby = UILobbyMain::Instance()) lobby->ShowCoinEffect();
    RegisterTime(sixHours);
}

void CoinSaveManager::RegisterTime(float seconds) {
    TimeManager::Add(CoinSaveTimeKey, seconds, 1);
    listeners_.push_back(
        TimeManager::AddTickListener(CoinSaveTimeKey, [this](float left) { OnTickSaveCoin(left); }));
}

bool CoinSaveManager::IsTimeOver() {
    return TimeManager::getRemainTime(CoinSaveTimeKey) <= 0;
}

void CoinSaveManager::OnTickSaveCoin(float secondsLeft) {
    if (secondsLeft <= 0) {
        NotifyTimeOver();
        if (!listeners_.empty()) listeners_.erase(listeners_.begin());
        return;
    }
    std::string text;
    base::Publish(CoinTimeSecondData{TimeManager::parseHourMinSec(static_cast<int>(secondsLeft), text)});
}

void CoinSaveManager::NotifyTimeOver() {
    base::Publish(CoinTimeSecondComplete{});
}

ENGINE_COMPONENT(CoinSaveManager)

}  // namespace Legacy
