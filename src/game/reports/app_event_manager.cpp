/*
 * Collects the game's events and passes them to up to two analytics services, and a few to
 * attribution. RuntimeInit creates the one Run, which owns the queues and the running tasks;
 * without it LogEvent and ReportProgress do nothing. An event is put into a queue for each service
 * present, together with a test of whether that service is ready. Reports that need the player's
 * save wait for it in tasks tied to the run, so Cleanup ends them along with everything else.
 */
#include "game/reports/app_event_manager.h"

#include <memory>
#include <set>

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
    // Neither service is owned here, and either may be null, so each is tested before use.
    platform::Analytics* analyticsService;
    platform::Attribution* attribution;
    base::DateTime InitializedTime = TimeUtil::Now();
    // Steps already sent in this run; a repeated one is stopped by the failed insert.
    std::set<FirstProgress> FirstProgressSend;
    bool isFirstPlay = false;
    bool isInitialized_Analytics = false;
    WaitingReports maker{KAppEvent::IsIntialized};
    // Holds the address of this Run, which therefore must not be copied or moved; the unique_ptr
    // keeps it in place.
    WaitingReports analytics{[this] { return isInitialized_Analytics; }};
    // Declared last and so destroyed first: the tasks end while the fields that they use still
    // exist.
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
    // On this way out the ready flag stays false.
    if (!missing.empty()) {
        GameUtils::Error("Not everything that analytics needs is there: " + missing);
        co_return;
    }
    service.SetCollectionEnabled(true);
    SetCommonParameters_Analytics(service);
    service.LogEvent("login", {});
    // Set last, so that the user properties and the login, which bypass the queue, come before the
    // waiting events.
    run->isInitialized_Analytics = true;
}

void AppEventManager::RuntimeInit(platform::Analytics* analytics, platform::Attribution* attribution) {
    // Ends the tasks of an earlier run first. The reports at the end of this function need the new
    // run to exist already.
    Cleanup();
    run.reset(new Run{.analyticsService = analytics, .attribution = attribution});
    KAppEvent::Initialize(platform::Settings::Get("MakerAnalyticsKey"), platform::DeviceId());
    if (analytics) base::Start(run->life, Init_Analytics(*analytics));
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
    // The parameters are turned into text now and not when the event is sent, because by then the
    // caller's object, often a local one, may be gone.
    if (KAppEvent::HasService())
        run->maker.Add([logEvent, json = parameters ? parameters->ToJson() : "null"] {
            KAppEvent::Event(logEvent, json);
        });
    if (auto* const service = run->analyticsService)
        run->analytics.Add([service, logEvent,
                            texts = parameters ? parameters->ToTexts() : platform::Analytics::Parameters()] {
            service->LogEvent(logEvent, texts);
        });
}

// Wipes whatever was added before, so it has to come ahead of an event's own parameters.
void AppEventManager::ClearParameters(EventParameters& parameters, const UserData& player) {
    const PurchaseDataLocal& purchases = *player.PurchaseData;
    parameters.Clear();
    parameters.Add("device_id", platform::DeviceId())
        .Add("PAY_COUNT", purchases.TotalPayCount())
        .Add("PAY_PRICE", purchases.TotalUSD)
        .Add("APP_VERSION", StaticSet::Version);
}

int AppEventManager::GetConnectedDays(const UserData& player) {
    return GetConnectedDays(player, GameUtils::GetGameTime());
}
int AppEventManager::GetConnectedDays(const UserData& player, const base::DateTime& fromDays) {
    // Counts calendar days, not spans of 24 hours: first access at 23:50 and a look at 00:10 give
    // 1, and the same day gives 0.
    return (fromDays.Date() - player.FirstAccessDate.Date()).Days();
}

// --- The very first run

static base::Task<> Report(FirstProgress step, std::int64_t seconds) {
    // The first steps are reported at launch, before the save is there.
    co_await base::Until([] { return UserData::Instance && UserDataSaveManager::Instance; });
    // Stands before the test for the first play, so it goes out for later runs too.
    if (step == FirstProgress::App_Launched) AppEventManager::LogEvent_SEQUENCE_CONNECT();
    UserData& player = *UserData::Instance;
    if (!AppEventManager::IsFirstPlay(player) || !run->FirstProgressSend.insert(step).second) co_return;

    const int number = static_cast<int>(step);
    EventParameters parameters;
    // Pads the number to two digits, 7 to 07 and 12 to 12, so that the steps sort as text.
    parameters.Add("STEP", (number < 10 ? "0" : "") + std::to_string(number) + "." + base::NameOf(step))
        .Add("USER_LEVEL", player.Level.Value());
    AppEventManager::LogEvent("INITIAL_LAUNCH_FUNNEL", &parameters);
    if (KAppEvent::HasService())
        run->maker.Add([number, seconds] { KAppEvent::ReportProgress(number, seconds); });
}

void AppEventManager::ReportProgress(FirstProgress step) {
    if (!run) return;
    // Taken before the task starts waiting, so the time spent loading the save is not added.
    const auto seconds = static_cast<std::int64_t>(TimeUtil::Since(run->InitializedTime).TotalSeconds());
    base::Start(run->life, Report(step, seconds));
}

void AppEventManager::ReportProgressQuestFinished(int questIndex) {
    using enum FirstProgress;
    constexpr FirstProgress first[] = {First_Quest_Finished, Second_Quest_Finished, Third_Quest_Finished};
    if (questIndex < 0) return;
    // Indexes 0 to 2 come from the table; from 3 on the enum value is the index plus 24, so 3
    // gives 27 and 10 gives 34.
    ReportProgress(questIndex < 3 ? first[questIndex] : static_cast<FirstProgress>(questIndex + 24));
}

// Asking changes the save. The first call on a new save marks it as played and saves; the run's
// own flag keeps the answer true until the run ends, and the next run finds the mark and gets
// false.
bool AppEventManager::IsFirstPlay(UserData& player) {
    if (!run) return false;
    if (!run->isFirstPlay && player.IsFirstPlay == 0) {
        run->isFirstPlay = true;
        player.IsFirstPlay = 1;
        if (UserDataSaveManager::Instance) UserDataSaveManager::Instance->Save();
    }
    return run->isFirstPlay;
}

void AppEventManager::LogEvent_InGame_QuestClear_For_Marketing(int count) {
    if (count != 1 && count != 2 && count != 6 && count != 10 && count != 16) return;
    const std::string name = "quest_" + std::to_string(count) + "_complete";
    LogEvent(name, nullptr);
    // Goes straight to attribution, not through a queue, under the same name, such as
    // quest_6_complete.
    if (run && run->attribution) run->attribution->CustomEvent(name);
}

// --- Sessions

static base::Task<> LogEvent_AppLaunchedAsync() {
    co_await base::Until([] { return UserData::Instance != nullptr; });
    AppEventManager::LogEvent_AppLaunched();
}

void AppEventManager::LogEvent_AppLaunched() {
    if (!UserData::Instance) {
        // The task calls this function again once the save is there, and that second call sends
        // the event.
        if (run) base::Start(run->life, LogEvent_AppLaunchedAsync());
        return;
    }
    EventDraft::Report("APP_LAUNCHED",
                       [](EventDraft& event) { event.Count().EverPaid().UserLevel().ConnectedDays(); });
}

// The player's data must be loaded; Report has waited for it before it calls this.
void AppEventManager::LogEvent_SEQUENCE_CONNECT() {
    EventDraft::Report("SEQUENCE_CONNECT", [](EventDraft& event) {
        event.UserLevel().EverPaid().ConnectedDays();
        event.Add("SEQUENCE", event.Player().AppEventData->ConnectCountData.AddDailyCount());
        event.Device().AccountId("KV_UID");
    });
}

void AppEventManager::LogEvent_SessionTime(const std::string& session, int time) {
    // Without a save the session is dropped, not kept for later as the launch is.
    if (!UserData::Instance) return;
    EventDraft::Report("SESSION_TIME", [&](EventDraft& event) {
        event.Add("valueToSum", time).Add("WHERE", session).Add("HOW_MANY_TIMES", time);
        event.EverPaid().UserLevel().ConnectedDays();
    });
}

}  // namespace QX
