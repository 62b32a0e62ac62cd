#pragma once

#include <functional>
#include <map>
#include <string>

namespace platform {

// An outside service that answers players: questions with their answers, and conversations with people.
class HelpDesk {
  public:
    using Texts = std::map<std::string, std::string>;

    virtual ~HelpDesk() = default;
    virtual void Install(const std::string& key, const std::string& appId, const Texts& settings) = 0;
    virtual void RegisterCallback(std::function<void(const std::string& message)> newConversationStarted) = 0;
    // About the player, for those who answer.
    virtual void UpdateMetaData(const std::string& factsAsJson) = 0;
    virtual void ShowFAQs(const Texts& settings) = 0;

    static inline HelpDesk* Instance = nullptr;  // null where there is none
};

// For the desktop: the service's own web pages, below an address that a setting names. What it should know of
// the player it is told directly, so that nothing of it shows in the address of a page.
class WebHelpDesk final : public HelpDesk {
  public:
    explicit WebHelpDesk(std::string address) : address_(std::move(address)) {}

    void Install(const std::string& key, const std::string& appId, const Texts&) override;
    void RegisterCallback(std::function<void(const std::string&)>) override {}  // pages don't tell
    void UpdateMetaData(const std::string& factsAsJson) override;
    void ShowFAQs(const Texts&) override;

  private:
    std::string address_, key_, appId_;
};

}  // namespace platform
