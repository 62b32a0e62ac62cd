/*
 * Asks the player to pick one of two saved games and returns the pick from a coroutine. The choice
 * lives in the toggles of the two cards; Selected reads it, a toggle change refreshes the select
 * button, and Show waits for a press made while a card is selected.
 */
#include "game/ui/dialog/ui_view_user_data_diff.h"

#include "engine/core/fields.h"
#include "game/ui/misc/green_button.h"

namespace QX {

void UIViewUserDataDiff::Members(base::MembersOf<UIViewUserDataDiff>& list) {
    list.Add("ServerCard", &UIViewUserDataDiff::_userServer)
        .Add("LocalCard", &UIViewUserDataDiff::_userLocal)
        .Add("SelectButton", &UIViewUserDataDiff::_buttonSelect);
}
ENGINE_COMPONENT(UIViewUserDataDiff)

void UIViewUserDataDiff::Construct(base::Container&) {
    // The value of the change is ignored and both cards are asked, since one going off may leave
    // the other on.
    const auto refresh = [this](bool) { SetReady(*_buttonSelect, Selected() != nullptr); };
    Subscriptions() += _userServer->OnToggleValueChanged().Subscribe(refresh);
    Subscriptions() += _userLocal->OnToggleValueChanged().Subscribe(refresh);
    SetReady(*_buttonSelect, false);
}

// If both toggles are on, the server's card is taken; null means that neither is.
const ViewUserData* UIViewUserDataDiff::Selected() const {
    if (_userServer->IsSelect()) return _userServer.Get();
    return _userLocal->IsSelect() ? _userLocal.Get() : nullptr;
}

void UIViewUserDataDiff::Show() {
    GetObject().Need<engine::UIView>().Show();
    GetObject().MoveToFront();
}

void UIViewUserDataDiff::Hide() {
    GetObject().Need<engine::UIView>().Hide();
}

base::Task<const UserData*> UIViewUserDataDiff::Show(const UserData* localData, const UserData* serverData) {
    _userServer->SetData(*serverData);
    _userLocal->SetData(*localData);
    isAsking_ = true;
    Show();
    // A press without a selected card is passed over and the wait goes on.
    const auto isSelected = [this](base::Unit) { return Selected() != nullptr; };
    co_await base::NextValue(_buttonSelect->Clicks().Where(isSelected));
    // Read before the delays, during which the toggles could still change. The pointer is one of
    // the two arguments, as SetData keeps the address.
    const UserData* const picked = Selected()->Data();
    isAsking_ = false;
    co_await base::Delay(0.2);  // the press is seen
    Hide();
    co_await base::Delay(0.5);
    co_return picked;
}

base::Task<const UserData*> UIViewUserDataDiff::ShowFirst(const UserData* localData,
                                                          const UserData* serverData) {
    _userLocal->EnableInitData();
    co_return co_await Show(localData, serverData);
}

}  // namespace QX
