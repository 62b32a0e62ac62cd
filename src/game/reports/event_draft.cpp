/*
 * Fills one analytics event with values from the player's save and sends it. Report makes a draft,
 * hands it to the caller's function and passes the finished parameters to
 * AppEventManager::LogEvent. The methods that add a value return the draft, so calls chain. A
 * draft only refers to the parameters and the player, so it must not be kept after Report returns.
 */
#include "game/reports/event_draft.h"

#include <stdexcept>

#include "game/board/merge_board_manager.h"
#include "game/data/save/app_event_data_local.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/data/save/user_id_manager.h"
#include "game/reports/app_event_manager.h"
#include "game/util/game_time.h"
#include "platform/device_id.h"

namespace QX {

EventDraft& EventDraft::Count() {
    return Add("valueToSum", player_.AppEventData->GetCount(name_));
}
EventDraft& EventDraft::UserLevel() {
    return Add("USER_LEVEL", player_.Level.Value());
}
EventDraft& EventDraft::EverPaid() {
    return Add("DID_PLAYER_EVER_PAY", YesOrNo(player_.Shop->IsPayUser));
}
EventDraft& EventDraft::ConnectedDays() {
    return Add("CONNECTED_DAYS", AppEventManager::GetConnectedDays(player_));
}
EventDraft& EventDraft::LiveBoard() {
    // While there is no board manager the event still gets its TYPE, as None.
    const auto* const boards = MergeBoardManager::Instance;
    return Add("TYPE", boards ? boards->BoardIdent().Value() : MergeBoardIdent::None);
}
EventDraft& EventDraft::AccountId(std::string_view key) {
    return Add(key, UserIdManager::Instance().Id);
}
EventDraft& EventDraft::Device() {
    return Add("DEVICE_ID", platform::DeviceId());
}
EventDraft& EventDraft::PastEvents() {
    return Add("EVENT_PAST", player_.EventDataLocal->PastCompleteCount);
}
EventDraft& EventDraft::EventTime() {
    const auto& event = *player_.EventDataLocal;
    const base::TimeSpan time = GameUtils::GetGameTime() - event.OpenTime.Value();
    // The cast drops the fraction, so 25.9 hours give 25. With no event in progress it is 0,
    // whatever OpenTime holds.
    const int hours = event.IsProgress() ? static_cast<int>(time.TotalHours()) : 0;
    // Hours in both: whoever reads the reports reckons with it.
    return Add("EVENT_TIME", hours).Add("EVENT_DAY", hours);
}

UserData& EventDraft::WhoPlays() {
    if (!UserData::Instance) throw std::logic_error("there is no player yet");
    return *UserData::Instance;
}

void EventDraft::Report(const char* name, const std::function<void(EventDraft&)>& write) {
    try {
        UserData& player = WhoPlays();
        EventParameters parameters;
        AppEventManager::ClearParameters(parameters, player);
        EventDraft draft(name, parameters, player);
        // Runs before LogEvent and inside the try, so a writer can throw to call off its event.
        write(draft);
        AppEventManager::LogEvent(name, &parameters);
    } catch (...) {
        base::LogException("Reporting " + std::string(name));
    }
}

}  // namespace QX
