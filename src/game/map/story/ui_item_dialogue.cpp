/*
 * Fills one answer button and handles its click: first the reports, then the action given to
 * SetView. SetView must run before the first click, because the click reads the row without
 * testing for null.
 */
#include "game/map/story/ui_item_dialogue.h"

#include "engine/ui/members.h"
#include "game/reports/app_event_manager.h"
#include "game/ui/misc/click_sound.h"
#include "game/util/loc_format.h"

namespace QX {

void UIItem_Dialogue::Construct(base::Container&) {
    Subscriptions() +=
        OnClickSoundAsObservable(GetObject().Need<engine::Button>()).Subscribe([this](base::Unit) {
            OnClickDialogueButton();
        });
}

void UIItem_Dialogue::SetView(const DialogueRow& row, std::function<void()> action) {
    data_ = &row;
    onClick_ = std::move(action);
    GameUtils::LocFormat(*dialogue_, row.DescriptionKey);
}

void UIItem_Dialogue::OnClickDialogueButton() {
    // Groups 100 and 200 alone count as progress steps; the lobby event below is logged for every
    // answer. All reports come before the action, which may lead to this button being filled with
    // another row.
    if (data_->Group == 100) AppEventManager::ReportProgress(FirstProgress::First_Choice_Ended);
    if (data_->Group == 200) AppEventManager::ReportProgress(FirstProgress::Second_Choice_Ended);
    AppEventManager::LogEvent_Lobby_ScriptChoiced(data_->SelectingGroup);
    const auto action = onClick_;  // it gives this object back to the pool
    if (action) action();
}

void UIItem_Dialogue::Members(base::MembersOf<UIItem_Dialogue>& list) {
    list.Add("Dialogue", &UIItem_Dialogue::dialogue_);
}
ENGINE_COMPONENT(UIItem_Dialogue)

}  // namespace QX
