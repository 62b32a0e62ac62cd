#pragma once

#include <string>

#include "engine/core/component.h"

namespace Legacy {

// Shows notices while the game is not running.
class ILocalPush {
  public:
    virtual ~ILocalPush() = default;
    virtual void CreateNotificationChannel(const std::string& id, const std::string& title,
                                           const std::string& description) = 0;
    // The notice's number.
    virtual int SetNotification(const std::string& title, const std::string& message, int secondsFromNow,
                                const std::string& smallIcon, const std::string& largeIcon,
                                const std::string& channel) = 0;
};

// The desktop's own notices. It has no channels, and no icons of ours.
class DesktopPush final : public ILocalPush {
  public:
    void CreateNotificationChannel(const std::string&, const std::string&, const std::string&) override {}
    int SetNotification(const std::string& title, const std::string& message, int secondsFromNow,
                        const std::string&, const std::string&, const std::string&) override;

  private:
    int lastId_ = 0;
};

class LocalPushNotification : public engine::Component {
  public:
    virtual void CreateNotificationChannel() = 0;
    void SetLocalPush(ILocalPush* localPush) { localPush_ = localPush; }

  protected:
    ILocalPush* localPush_ = nullptr;
};

class LorvanePushMessages final : public LocalPushNotification {
  public:
    static constexpr const char *Title = "Dunmere", *ChannelID = "1002";

    // One that no scene has is made, and goes with the scene.
    static LorvanePushMessages* Instance();

    void CreateNotificationChannel() override;
    void NotificationMessage(const std::string& message, int seconds);

    void OnCreated() override {
        if (!localPush_) localPush_ = &desktop_;
    }

  private:
    static inline engine::Ref<LorvanePushMessages> instance_;
    DesktopPush desktop_;
};

}  // namespace Legacy
