/*
 * Turns what happens in play into analytics events: a LogEvent method picks the event name and
 * adds its own keys to a draft, next to common ones such as the paying state. EventDraft::Report
 * runs the writer at once, so the lambdas may capture arguments by reference, and an exception
 * thrown in one drops that event without reaching the caller. Static helpers hold the keys that
 * several events share. Keys keep the order of the calls, and a key added twice keeps the later
 * value.
 */
#include <stdexcept>

#include "base/clock.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/lobby_event_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/data/tables/data_progress.h"
#include "game/reports/app_event_manager.h"
#include "game/reports/event_draft.h"
#include "game/util/game_time.h"

// The board, buttons, quests, events and the story.
namespace QX {

// --- Board

static void ReportItem(const char* name, std::string_view itemName, const char* category = nullptr) {
    // Count goes by the event name, so it totals all merges or all sales, not those of one item.
    // Without a category the key is left out rather than sent empty.
    EventDraft::Report(name, [&](EventDraft& event) {
        event.Count().Add("OBJ_NAME", itemName);
        if (category) event.Add("CATEGORY", category);
        event.EverPaid().UserLevel().LiveBoard().EventTime().ConnectedDays();
    });
}

void AppEventManager::LogEvent_InGame_Merged(std::string_view itemName) {
    ReportItem("OBJ_MERGED", itemName);
}
void AppEventManager::LogEvent_InGame_Product(std::string_view itemName) {
    ReportItem("OBJ_GENERATED", itemName);
}
void AppEventManager::LogEvent_InGame_Sale(std::string_view itemName) {
    ReportItem("OBJ_SELLED", itemName);
}
void AppEventManager::LogEvent_InGame_UndoSale(std::string_view itemName) {
    ReportItem("OBJ_UNDO_SELLED", itemName);
}
void AppEventManager::LogEvent_InGame_SaleConform(std::string_view itemName, bool yes) {
    ReportItem("OBJ_SELLED_POPUP", itemName, yes ? "SELL" : "UNDO");
}

void AppEventManager::LogEvent_InGame_Moved(bool moveToEmpty) {
    EventDraft::Report("OBJ_MOVED", [&](EventDraft& event) {
        event.Count().Add("BOARD_BLANK", moveToEmpty ? 0 : 1);
        event.EverPaid().UserLevel().LiveBoard().EventTime().ConnectedDays();
    });
}

void AppEventManager::LogEvent_EVENT_EXP(ItemType itemType) {
    EventDraft::Report("EVENT_EXP", [&](EventDraft& event) {
        const ItemRow* const row = DataItem::GetData(itemType);
        // Without a row or its ItemTap there is no amount to tell, and the throw leaves the event
        // unsent.
        if (!row || !row->ItemTap) throw std::invalid_argument("not an item of experience");
        // Relies on the order of the enumeration: whatever stands from Event_XP_01 to Event_XP_05
        // is told as Event with the amount from Event_XP, the rest as Main with the amount from
        // XP.
        const bool isEvent = itemType >= ItemType::Event_XP_01 && itemType <= ItemType::Event_XP_05;
        // Added as an enumerator, CATEGORY becomes a number in the JSON and a name in the texts.
        event.Add("CATEGORY", itemType).EverPaid().UserLevel().Add("EXP_TYPE", isEvent ? "Event" : "Main");
        event.Add("EXP_AMOUNT", isEvent ? row->ItemTap->Event_XP : row->ItemTap->XP);
        event.PastEvents().EventTime().ConnectedDays();
    });
}

// --- Buttons

static void ReportButton(const char* category) {
    // Buttons of the board and of the lobby share one event name and so one count; CATEGORY tells
    // them apart.
    EventDraft::Report("BUTTON_CLICKED", [&](EventDraft& event) {
        event.Count().Add("CATEGORY", category).EverPaid().UserLevel().ConnectedDays();
    });
}

void AppEventManager::LogEvent_Ingame_ButtonClicked(IngameButtonCategory category) {
    ReportButton(GetButtonStr(category));
}
void AppEventManager::LogEvent_Lobby_ButtonClicked(LobbyButtonCategory category) {
    ReportButton(GetButtonStr(category));
}

// --- Quests

static int CompletedQuests(const QuestLocal& quests) {
    // The size at the time of the call: a quest is part of its own TASK_SEQUENCE only if it was
    // marked complete before it was reported.
    return static_cast<int>(quests.Completed.Count());
}

void AppEventManager::LogEvent_MAIN_TASK(int questID) {
    EventDraft::Report("MAIN_TASK", [&](EventDraft& event) {
        event.UserLevel().Add("CATEGORY", questID).EverPaid();
        event.Add("TASK_SEQUENCE", CompletedQuests(*event.Player().Quest)).ConnectedDays();
        event.Add("TASK_GROUP", DataQuest::GetGroup(questID));
    });
}

void AppEventManager::LogEvent_InGame_QuestClear(int count) {
    EventDraft::Report("QUEST_CLEARED", [&](EventDraft& event) {
        event.Count().Add("QUEST_ORDER", count).EverPaid().UserLevel().ConnectedDays();
    });
    // Stands outside the draft, so it runs even when the report above fails.
    LogEvent_InGame_QuestClear_For_Marketing(count);
}

void AppEventManager::LogEvent_EVENT_TASK(MergeBoardIdent boardIdent, int questID) {
    EventDraft::Report("EVENT_TASK", [&](EventDraft& event) {
        // The board and the id together find the quest; an unknown pair calls off the event.
        const IEventQuestRow* const quest = DataEventQuest::GetData(boardIdent, questID);
        if (!quest) throw std::invalid_argument("the event has no such quest");
        event.UserLevel().Add("CATEGORY", questID).EverPaid();
        event.Add("TASK_SEQUENCE", CompletedQuests(event.Player().EventDataLocal->Quest));
        event.Add("TASK_EVENTCOIN", quest->GetRewardEventCoin()).PastEvents().EventTime().ConnectedDays();
    });
}

void AppEventManager::LogEvent_QuestPassRate(int categoryCount, const QuestPassRateDataLocal::Data& data) {
    using Status = QuestPassRateDataLocal::Status;
    EventDraft::Report("QUEST_PASS_RATE", [&](EventDraft& event) {
        constexpr std::size_t toTheSecond = 19;
        event.AccountId("kv_uid").Add("first_time", IsFirstPlay(event.Player()) ? 1 : 0);
        // The first 19 characters of an ISO text are 10 for the date, the T and 8 for the time, so
        // fractions and zone are cut off. This is the UTC clock, not game time.
        event.Add("device_wdate_key", base::Clock::UtcNow().ToIsoText().substr(0, toTheSecond));
        event.Add("quest_id", data.Id);
        // NameOf makes this a text in the JSON too, where a bare enumerator would be a number.
        event.Add("quest_category", base::NameOf(data.Category))
            .Add("retention", GetConnectedDays(event.Player()));
        event.Add("start_or_clear", data.Status == Status::Start ? 1 : 2);
        event.Add("quest_repeat_count", data.RepeatCount).Add("connect_count", data.ConnectCount);
        event.Add("quest_category_repeat_count", categoryCount).UserLevel().ConnectedDays().EverPaid();
    });
}

// --- The event of the lobby

static EventDraft& AddEventPoints(EventDraft& event, int value, EventPointEarnedCategory category) {
    // Returns the draft so that the caller can add the source of the points, a quest or a product,
    // before the lobby keys.
    event.Add("AMOUNT", value).UserLevel().Add("CATEGORY", GetEventPointEarnedStr(category));
    return event.EverPaid().ConnectedDays();
}

static void AddLobbyEvent(EventDraft& event, const std::string& eventKey) {
    const LobbyEventData* const record = event.Player().LobbyEventLocal->GetLobbyEventData(eventKey);
    // A key without a record gives 0 days, and the event is still sent.
    const double days = record ? GameUtils::GetFlooredDiffDays(record->EventStartTime) : 0;
    event.AccountId("UID").Add("EVENT_RETENTION", static_cast<int>(days)).Add("EVENT_KEY", eventKey);
}

void AppEventManager::LogEvent_EVENT_POINT_EARNED(const std::string& eventKey, int value, int questID,
                                                  EventPointEarnedCategory category) {
    // The type of the third argument picks the overload: a number goes out as QUEST_ID, a text as
    // PRODUCT_NAME, both under the same event name.
    EventDraft::Report("EVENT_POINT_EARNED", [&](EventDraft& event) {
        AddLobbyEvent(AddEventPoints(event, value, category).Add("QUEST_ID", questID), eventKey);
    });
}
void AppEventManager::LogEvent_EVENT_POINT_EARNED(const std::string& eventKey, int value,
                                                  std::string_view productID,
                                                  EventPointEarnedCategory category) {
    EventDraft::Report("EVENT_POINT_EARNED", [&](EventDraft& event) {
        AddLobbyEvent(AddEventPoints(event, value, category).Add("PRODUCT_NAME", productID), eventKey);
    });
}

// --- Story, rooms and ratings

void AppEventManager::LogEvent_Lobby_ScriptChoiced(int selectableGroup) {
    EventDraft::Report("SCRIPT_CHOICED", [&](EventDraft& event) {
        event.Count().Add("DIALOGUE_KEY", selectableGroup).EverPaid().ConnectedDays();
    });
}

static void ReportRoom(const char* name, int id) {
    // Props and episodes share one shape: the id goes in as CATEGORY, and the event name tells
    // what it is an id of.
    EventDraft::Report(name, [&](EventDraft& event) {
        event.Count().UserLevel().Add("CATEGORY", id).EverPaid().ConnectedDays();
    });
}

void AppEventManager::LogEvent_Setting_Prop(int probId) {
    ReportRoom("SETTING_PROP", probId);
}
void AppEventManager::LogEvent_Episode_Start(int episodeId) {
    ReportRoom("EPISODE_START", episodeId);
}
void AppEventManager::LogEvent_Episode_End(int episodeId) {
    ReportRoom("EPISODE_END", episodeId);
}

void AppEventManager::LogEvent_Lobby_REVIEW_POPUP(std::string_view CATEGORY, int AMOUNT) {
    EventDraft::Report("REVIEW_POPUP", [&](EventDraft& event) {
        event.Count().Add("CATEGORY", CATEGORY).Add("AMOUNT", AMOUNT).EverPaid().ConnectedDays();
    });
}

}  // namespace QX
