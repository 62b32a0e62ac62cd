#pragma once

#include "engine/core/component.h"

namespace platform {
class HelpDesk;
}

namespace QX {

// Hears from the help desk, as long as the program runs, and counts for whoever plays.
class HelpDeskCallback {
  public:
    explicit HelpDeskCallback(platform::HelpDesk& desk);

  private:
    static void newConversationStarted();
};

// Opens the help desk. It stays away where there is none.
class ButtonHelpDesk final : public engine::Component {
  public:
    void Construct(base::Container& scene) override { scene_ = &scene; }
    void OnStart() override;

  private:
    void InitHelpDesk();
    void UpdateMetaData() const;
    void OnClickShow() const;

    platform::HelpDesk* support_ = nullptr;
    base::Container* scene_ = nullptr;
};

}  // namespace QX
