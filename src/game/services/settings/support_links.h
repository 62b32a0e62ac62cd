#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/ui/pointer.h"
#include "game/data/enums/button_categories.h"

namespace QX {

class UserIdManager;

// A button that leads out of the game. It stays away where there is nowhere to go.
class LinkButton : public engine::Component {
  public:
    void OnStart() override;

  protected:
    virtual bool HasTarget() const = 0;
    virtual void Click() = 0;  // it was heard already
    void Report(LobbyButtonCategory button);
};

// A letter to those who answer players, with what they need to know about this device.
class HelpMail final : public engine::Component, public engine::IPointerClick {
  public:
    static bool HasAddress();
    static void SendMail(const UserIdManager& account);
    static std::string EscapeURL(const std::string& url);

    void OnPointerClick(engine::PointerEvent&) override;
};

class ButtonHelpMail final : public LinkButton {
    bool HasTarget() const override { return HelpMail::HasAddress(); }
    void Click() override;
};

// A web page, whose address stands in the settings.
class ButtonOpenURL final : public LinkButton {
  public:
    static void Members(base::MembersOf<ButtonOpenURL>& list);

  private:
    bool HasTarget() const override;
    void Click() override;

    std::string setting_;
};

// The game's own page in the store.
class ButtonVantreoPellory final : public LinkButton {
    bool HasTarget() const override;
    void Click() override;
};

}  // namespace QX
