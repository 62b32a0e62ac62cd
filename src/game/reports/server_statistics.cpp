/*
 * Reports to the game server in two ways. LogDBEvent adds a named number to StatisticsBuffer,
 * while LogDBEvent_LocalEvent gathers the figures of one timed event and sends them at once
 * through PostEvent. PostEvent checks the GameServer setting, so its callers need not.
 */
#include "game/data/save/event_data_local.h"
#include "game/data/save/user_data.h"
#include "game/data/save/user_id_manager.h"
#include "game/reports/app_event_manager.h"
#include "game/reports/event_draft.h"
#include "game/reports/statistics_buffer.h"
#include "game/server/net_manager.h"
#include "platform/settings.h"

// What the game server counts.
namespace QX {

void AppEventManager::LogDBEvent(AppEventType type, int value) {
    StatisticsBuffer::Add(base::NameOf(type), value);
}

void AppEventManager::PostEvent(const std::string& json, const std::string& url) {
    // With no GameServer set the report is dropped quietly. Otherwise nothing here looks at how
    // the post ends.
    if (!platform::Settings::Get("GameServer").empty()) NetManager::PostForget(url, json);
}

static void AddEventCounters(EventParameters& parameters, const EventAppEventData& counters) {
    // The keys are spelled out apart from the fields, so renaming a field does not change what is
    // sent.
    parameters.Add("task_eventcoin", counters.EventCoinAcquired)
        .Add("merge_count", counters.MergeCount)
        .Add("production_count", counters.ProductionCount)
        .Add("sell_event_object", counters.SellObjCount)
        .Add("sell_event_object_source", counters.SellSourceObjCount)
        .Add("event_board_max_event_exp", counters.EventExpMaxProduced)
        .Add("event_board_max_main_exp", counters.MainExpMaxProduced)
        .Add("get_event_exp", counters.EventExpAcquired)
        .Add("get_main_exp", counters.MainExpAcquired)
        .Add("merge_level_4", counters.MergeLevel4)
        .Add("merge_level_5", counters.MergeLevel5)
        .Add("merge_level_6", counters.MergeLevel6)
        .Add("merge_level_7", counters.MergeLevel7)
        .Add("merge_level_8", counters.MergeLevel8)
        .Add("merge_level_9_more", counters.MergeLevel9More);
}

void AppEventManager::LogDBEvent_LocalEvent() {
    // EventDraft::Report would end in LogEvent, not at the game server, so this sets up its own
    // guard. WhoPlays may throw inside it.
    base::RunGuarded("Reporting the end of an event", [] {
        const UserData& player = EventDraft::WhoPlays();
        EventParameters parameters;
        ClearParameters(parameters, player);
        const EventDataLocal& event = *player.EventDataLocal;
        // user_event_index places the ending event after the completed ones: with 2 past it is 3.
        // So this has to run before PastCompleteCount is raised and before the event's data is
        // replaced.
        parameters.Add("kv_uid", UserIdManager::Instance().Id)
            .Add("event_category", event.EventKey.Value())
            .Add("user_event_index", event.PastCompleteCount + 1)
            .Add("start_date_key", event.OpenTime.Value())
            .Add("end_date_key", event.EndTime.Value())
            .Add("task_count", event.Quest.Completed.Count());
        AddEventCounters(parameters, event.AppEventData);
        PostEvent(parameters.ToJson(), "tracker/events");
    });
}

}  // namespace QX
