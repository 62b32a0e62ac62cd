#include "game/legacy/screens/coin_save_manager.h"

#include "base/message_broker.h"
#include "engine/ui/button.h"
#include "engine/ui/members.h"
#include "game/legacy/framework/localization_text.h"
#include "game/legacy/framework/popup_library.h"
#include "game/legacy/framework/popup_manager.h"
#include "game/legacy/framework/time_manager.h"
#include "game/legacy/screens/tutorial_manager_lobby.h"
#include "game/legacy/screens/ui_lobby_main.h"

namespace Legacy {

// ---- CoinSaveManager

int CoinSaveManager::CalCollectingCoint() const {
    int fee = 3000;
    for (const QX::EpisodeProgressInfo& episode : currentClearedEpisodes) fee += episode.episodeClearReward;
    return fee;
}

void CoinSaveManager::CollectingCoin() {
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

// ---- UIButtonOpenRentalFee

void UIButtonOpenRentalFee::OnStart() {
    Subscriptions() += base::Receive<CoinTimeSecondComplete>().Subscribe(
        [this](const CoinTimeSecondComplete&) { iconFull_->SetActive(true); });
    if (const auto* const button = GetObject().Get<engine::Button>())
        Subscriptions() += button->Clicks().Subscribe([this](base::Unit) { OnClick(); });
}

void UIButtonOpenRentalFee::OnClick() {
    iconFull_->SetActive(false);
    TutorialManager_Lobby* const tutorial = TutorialManager_Lobby::Instance();
    if (tutorial && tutorial->IsTutorialInProgress()) tutorial->SetEndTutorial();
    ShowPopup(&PopupLibrary::RentalFeePopup);
}

// ---- UILifeTimer

void UILifeTimer::Show(bool hasCount, bool isUnlimited) {
    textTime_->SetEnabled(true);
    textLifeCount_->GetObject().SetActive(hasCount);
    addLifeButtonObject_->SetActive(false);
    unlimitedIcon_->SetActive(isUnlimited);
}
void UILifeTimer::UIShowUnlimitedLife() {
    Show(false, true);
}
void UILifeTimer::UIShowTimeCounter() {
    Show(true, false);
}
void UILifeTimer::UIShowMaxLife() {
    Show(true, false);
    textTime_->SetText(LocalizationText::GetText("Life_UI_Full"));
}

// ---- TimeTest

void TimeTest::OnStart() {
    TimeManager::Add("quest", 100, 1);
}
void TimeTest::timeCallBack1(int seconds) {
    timeStringBuilder_.clear();
    text1_->SetText(TimeManager::parseHourMinSec(seconds, timeStringBuilder_));
}
void TimeTest::timeCallBack2(int seconds) {
    text2_->SetText(std::to_string(seconds));
}

const base::MemberTable& UIButtonOpenRentalFee::Members() {
    using Self = UIButtonOpenRentalFee;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("FxArrow", &Self::fxArrow_).Add("IconFull", &Self::iconFull_).Table();
    return table;
}
const base::MemberTable& UILifeTimer::Members() {
    using Self = UILifeTimer;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("TextLifeCount", &Self::textLifeCount_)
                                               .Add("TextTime", &Self::textTime_)
                                               .Add("AddLifeButton", &Self::addLifeButtonObject_)
                                               .Add("UnlimitedIcon", &Self::unlimitedIcon_)
                                               .Table();
    return table;
}
const base::MemberTable& TimeTest::Members() {
    static const base::MemberTable table =
        base::MembersOf<TimeTest>().Add("Text1", &TimeTest::text1_).Add("Text2", &TimeTest::text2_).Table();
    return table;
}
ENGINE_COMPONENT(CoinSaveManager)
ENGINE_COMPONENT(UIButtonOpenRentalFee)
ENGINE_COMPONENT(UILifeTimer)
ENGINE_COMPONENT(TimeTest)

}  // namespace Legacy
