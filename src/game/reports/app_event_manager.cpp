#include "game/reports/app_event_manager.h"

#include <memory>
#include <set>
#include <stdexcept>

#include "base/format.h"
#include "base/task.h"
#include "game/data/save/app_event_data_local.h"
#include "game/data/save/purchase_data_local.h"
#include "game/data/save/user_data.h"
#include "game/reports/event_draft.h"
#include "game/reports/k_app_event.h"
#include "game/reports/waiting_reports.h"
#include "game/server/user_data_save_manager.h"
#include "game/util/debug.h"
#include "game/util/game_time.h"
#include "game/util/static_set.h"
#include "game/util/time_util.h"
#include "platform/device_id.h"
#include "platform/marketing.h"
#include "platform/reports.h"
#include "platform/settings.h"

namespace QX {

using Vantreo::Analytics::KAppEvent;

namespace {

// What is known of this run of the program.
struct Run {
    base::DateTime InitializedTime = TimeUtil::Now();
    std::set<FirstProgress> FirstProgressSend;
    bool isFirstPlay = false;
    bool isInitialized_Analytics = false;
    WaitingReports maker{KAppEvent::IsIntialized};
    WaitingReports analytics{[this] { return isInitialized_Analytics; }};
    base::Life life;
};
std::unique_ptr<Run> run;

}  // namespace

// --- Set-up

static void SetCommonParameters_Analytics(platform::Analytics& service) {
    service.SetUserProperty("LANGUAGE", base::Culture::Language());
    service.SetUserProperty("APP_VERSION_CODE", StaticSet::Version);
    service.SetUserProperty("PLATFORM", "Linux");
}

static base::Task<> Init_Analytics(platform::Analytics& service) {
    const std::string missing = co_await service.CheckAndFixDependencies();
    if (!missing.empty()) {
        GameUtils::Error("Not everything that analytics needs is there: " + missing);
        co_return;
    }
    service.SetCollectionEnabled(true);
    SetCommonParameters_Analytics(service);
    service.LogEvent("login", {});
    run->isInitialized_Analytics = true;
}

void AppEventManager::RuntimeInit() {
    Cleanup();
    run = std::make_unique<Run>();
    KAppEvent::Initialize(platform::Settings::Get("MakerAnalyticsKey"), platform::DeviceId());
    if (auto* const service = platform::Analytics::Instance) base::Start(run->life, Init_Analytics(*service));
    ReportProgress(FirstProgress::App_Launched);
    ReportProgress(FirstProgress::Title_Screen);
}

void AppEventManager::Cleanup() {
    run.reset();
    KAppEvent::DomainReload();
}

// --- Sending

void AppEventManager::LogEvent(const std::string& logEvent, const EventParameters* parameters) {
    if (!run) return;
    if (KAppEvent::HasService())
        run->maker.Add([logEvent, json = parameters ? parameters->ToJson() : "null"] {
            KAppEvent::Event(logEvent, json);
        });
    if (platform::Analytics::Instance)
        run->analytics.Add(
            [logEvent, texts = parameters ? parameters->ToTexts() : platform::Analytics::Parameters()] {
                if (auto* const service = platform::Analytics::Instance) service->LogEvent(logEvent, texts);
            });
}

void AppEventManager::ClearParameters(EventParameters& parameters) {
    if (!UserData::Instance) throw std::logic_error("there is no player yet");
    const PurchaseDataLocal& purchases = *UserData::Instance->PurchaseData;
    parameters.Clear();
    parameters.Add("device_id", platform::DeviceId())
        .Add("PAY_COUNT", purchases.TotalPayCount())
        .Add("PAY_PRICE", purchases.TotalUSD)
        .Add("APP_VERSION", StaticSet::Version);
}

int AppEventManager::GetConnectedDays() {
    return GetConnectedDays(GameUtils::GetGameTime());
}
int AppEventManager::GetConnectedDays(const base::DateTime& fromDays) {
    return (fromDays.Date() - UserData::Instance->FirstAccessDate.Date()).Days();
}

// --- The very first run

static base::Task<> Report(FirstProgress step, std::int64_t seconds) {
    co_await base::Until([] { return UserData::Instance && UserDataSaveManager::Instance; });
    if (step == FirstProgress::App_Launched) AppEventManager::LogEvent_SEQUENCE_CONNECT();
    if (!AppEventManager::IsFirstPlay() || !run->FirstProgressSend.insert(step).second) co_return;

    const int number = static_cast<int>(step);
    EventParameters parameters;
    parameters.Add("STEP", (number < 10 ? "0" : "") + std::to_string(number) + "." + base::NameOf(step))
        .Add("USER_LEVEL", UserData::Instance->Level.Value());
    AppEventManager::LogEvent("INITIAL_LAUNCH_FUNNEL", &parameters);
    if (KAppEvent::HasService())
        run->maker.Add([number, seconds] { KAppEvent::ReportProgress(number, seconds); });
}

void AppEventManager::ReportProgress(FirstProgress step) {
    if (!run) return;
    const auto seconds = static_cast<std::int64_t>(TimeUtil::Since(run->InitializedTime).TotalSeconds());
    base::Start(run->life, Report(step, seconds));
}

void AppEventManager::ReportProgressQuestFinished(int questIndex) {
    using enum FirstProgress;
    constexpr FirstProgress first[] = {First_Quest_Finished, Second_Quest_Finished, Third_Quest_Finished};
    if (questIndex < 0) return;
    ReportProgress(questIndex < 3 ? first[questIndex] : static_cast<FirstProgress>(questIndex + 24));
}

bool AppEventManager::IsFirstPlay() {
    if (!run || !UserData::Instance) return false;
    if (!run->isFirstPlay && UserData::Instance->IsFirstPlay == 0) {
        run->isFirstPlay = true;
        UserData::Instance->IsFirstPlay = 1;
        if (UserDataSaveManager::Instance) UserDataSaveManager::Instance->Save();
    }
    return run->isFirstPlay;
}

void AppEventManager::LogEvent_InGame_QuestClear_For_Marketing(int count) {
    if (count != 1 && count != 2 && count != 6 && count != 10 && count != 16) return;
    const std::string name = "quest_" + std::to_string(count) + "_complete";
    LogEvent(name, nullptr);
    if (platform::Attribution::Instance) platform::Attribution::Instance->CustomEvent(name);
}

// --- Sessions

static base::Task<> LogEvent_AppLaunchedAsync() {
    co_await base::Until([] { return UserData::Instance != nullptr; });
    AppEventManager::LogEvent_AppLaunched();
}

void AppEventManager::LogEvent_AppLaunched() {
    if (!UserData::Instance) {
        if (run) base::Start(run->life, LogEvent_AppLaunchedAsync());
        return;
    }
    EventDraft::Report("APP_LAUNCHED",
                       [](EventDraft& event) { event.Count().EverPaid().UserLevel().ConnectedDays(); });
}

void AppEventManager::LogEvent_SEQUENCE_CONNECT() {
    EventDraft::Report("SEQUENCE_CONNECT", [](EventDraft& event) {
        event.UserLevel().EverPaid().ConnectedDays();
        event.Add("SEQUENCE", event.Player().AppEventData->ConnectCountData.AddDailyCount());
        event.Device().AccountId("KV_UID");
    });
}

void AppEventManager::LogEvent_SessionTime(const std::string& session, int time) {
    if (!UserData::Instance) return;
    EventDraft::Report("SESSION_TIME", [&](EventDraft& event) {
        event.Add("valueToSum", time).Add("WHERE", session).Add("HOW_MANY_TIMES", time);
        event.EverPaid().UserLevel().ConnectedDays();
    });
}

}  // namespace QX
