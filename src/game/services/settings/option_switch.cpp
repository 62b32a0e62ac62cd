/*
 * Ties a button to one boolean property of SettingsLocal, picked by name in the template. Reading
 * the template turns that name into a member entry, In() turns the entry into the live property,
 * and a click flips it. The looks follow the property through a subscription, so a change made
 * elsewhere shows as well.
 */
#include "game/services/settings/option_switch.h"

#include "engine/core/scene.h"
#include "engine/ui/members.h"
#include "game/data/save/settings_local.h"
#include "game/data/save/user_data.h"
#include "game/reports/app_event_manager.h"
#include "game/services/settings/lobby_click.h"
#include "game/ui/misc/click_sound.h"
#include "game/util/debug.h"

void base::JsonCodec<QX::PlayerOption>::Read(const JsonValue& value, QX::PlayerOption& target) {
    const MemberTable::Member* const member = TableOf(QX::SettingsLocal::Members).Find(value.AsText());
    // In() casts without a check, so a member of another kind has to be refused here.
    if (!member || member->Kind != &KindOf<QX::PlayerOption::Value>())
        value.Fail("SettingsLocal has no switch '" + value.AsText() + "'");
    target.member_ = member;
}

namespace QX {

PlayerOption::Value& PlayerOption::In(SettingsLocal& settings) const {
    // Place is the member's distance in bytes from the start of settings; member_ must not be
    // null.
    return *reinterpret_cast<Value*>(reinterpret_cast<char*>(&settings) + member_->Place);
}

void ShowSwitch(const SwitchLooks& looks, bool on) {
    if (!looks.empty() && looks[0]) looks[0]->SetActive(!on);
    if (looks.size() > 1 && looks[1]) looks[1]->SetActive(on);
}

void OptionSwitch::Construct(base::Container& scene) {
    settings_ = &*scene.Resolve<UserData>().Settings;
}

void OptionSwitch::OnCreated() {
    // Nothing is subscribed without an option, so Turn() never reaches In() with a null member.
    if (!option_) return Debug::LogError("The switch " + GetObject().Name() + " names no option");
    Subscriptions() += option_.In(*settings_).Subscribe([this](bool on) { ShowSwitch(looks_, on); });
    // The click is heard before the switch turns: switching sounds off still clicks.
    Subscriptions() +=
        OnClickSoundAsObservable(GetObject().Need<engine::Button>()).Subscribe([this](base::Unit) {
            Turn();
        });
}

void OptionSwitch::Turn() {
    PlayerOption::Value& option = option_.In(*settings_);
    // The report goes out first and is given the state to come: an option that is on reports
    // false, then becomes false.
    Report(!option.Value());
    option.SetValue(!option.Value());
}

void OptionSwitch::Report(bool on) {
    // Outside the lobby this holds back eventOff_ too.
    if (!IsInLobby(GetScene().Container())) return;
    if (const auto& report = on ? reportOn_ : reportOff_)
        AppEventManager::LogEvent_Lobby_ButtonClicked(*report);
    if (eventOff_ && !on) AppEventManager::LogDBEvent(*eventOff_);
}

void OptionSwitch::Members(base::MembersOf<OptionSwitch>& list) {
    list.Add("Option", &OptionSwitch::option_)
        .Add("Looks", &OptionSwitch::looks_)
        .Add("ReportOn", &OptionSwitch::reportOn_)
        .Add("ReportOff", &OptionSwitch::reportOff_)
        .Add("EventOff", &OptionSwitch::eventOff_);
}
ENGINE_COMPONENT(OptionSwitch)

}  // namespace QX
