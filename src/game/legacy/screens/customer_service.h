#pragma once

#include <functional>
#include <string>

#include "base/task.h"
#include "engine/ui/button.h"
#include "platform/help_desk.h"

namespace Legacy {

// Leads the player to the answers of the help desk.
class SendMailToCS final : public engine::Component {
  public:
    static platform::HelpDesk::Texts getInstallConfig();
    void SendMail();

    static void Members(base::MembersOf<SendMailToCS>& list);
    void OnCreated() override;

  private:
    engine::Ref<engine::Button> button_;
};

// Sends a picture of what is on the screen.
class ScreenCaptureAndSend final : public engine::Component {
  public:
    static base::Task<> RecordFrame(std::string address, int level, bool isDevelopmentBuild,
                                    std::string appNameAbbreviation, std::function<void(bool sent)> callback);
};

}  // namespace Legacy
