#pragma once

#include <string>

#include "base/life.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/legacy/framework/net_message.h"

namespace Legacy {

// What the player sees first in the lobby: it slides in, and the coins draw his eye. Opened without the login
// before it, the lobby logs in by itself.
class LobbyOpening final : public engine::Component {
  public:
    void OnStart() override;
};

// Something to gain or spend. The server must learn of it, however late.
class UILobbyContentButton final : public engine::Component {
  public:
    static void Members(base::MembersOf<UILobbyContentButton>& list);
    void OnCreated() override;

  private:
    void OnClick();
    base::Task<> PlayLevel();
    void Tell() const;
    void ShowGain();

    Enum_NetMessageType message_ = Enum_NetMessageType::get_coins;
    std::string uri_;
    int amount_ = 0;
    base::Life level_;
};

// How much the server does not know yet, unless it takes only a moment.
class UIUnsentMessages final : public engine::Component {
  public:
    static void Members(base::MembersOf<UIUnsentMessages>& list);
    engine::FrameCalls Calls() const override { return {.update = true}; }
    void OnStart() override { Show(0); }
    void OnUpdate() override;

  private:
    void Show(int count);

    engine::Ref<engine::Object> board_;
    engine::Ref<engine::Text> text_;
    int shown_ = 0;
    double waiting_ = 0;  // seconds
};

// Lifts the lobby's top bar before the popup that it stands on.
class TopUILift final : public engine::Component {
  public:
    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace Legacy
