#pragma once

#include <optional>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/core/ref.h"
#include "game/data/enums/button_categories.h"
#include "game/data/save/settings_local.h"
#include "game/reports/event_categories.h"

namespace QX {

// The two looks of a switch: off and on. Either may be missing.
using SwitchLooks = std::vector<engine::Ref<engine::Object>>;
void ShowSwitch(const SwitchLooks& looks, bool on);

// One of the yes-or-no options in SettingsLocal, by its name there.
class PlayerOption {
  public:
    using Value = base::ReactiveProperty<bool>;
    explicit operator bool() const { return member_ != nullptr; }
    Value& In(SettingsLocal& settings) const;

  private:
    friend struct base::JsonCodec<PlayerOption>;
    const base::MemberTable::Member* member_ = nullptr;
};

// A click on the button beside it turns the option that the template names. A new switch needs the option, a
// {"use": "Settings/Switch"} in the template of a view, and its term.
class OptionSwitch final : public engine::Component {
  public:
    static void Members(base::MembersOf<OptionSwitch>& list);
    void Construct(base::Container& scene) override;
    void OnCreated() override;

  private:
    void Turn();
    void Report(bool on);

    PlayerOption option_;
    SwitchLooks looks_;
    std::optional<LobbyButtonCategory> reportOn_, reportOff_;  // what the click is called in the reports
    std::optional<AppEventType> eventOff_;
    SettingsLocal* settings_ = nullptr;
};

}  // namespace QX

template <>
struct base::JsonCodec<QX::PlayerOption> {
    static void Read(const JsonValue& value, QX::PlayerOption& target);
};
