/*
 * Passes notices from the game to whatever push object is set, by default the desktop's own.
 * Instance finds or makes the component in the current scene, OnCreated gives it the desktop push
 * if it has none, and NotificationMessage then forwards the text and the delay in seconds.
 */
#include "game/legacy/screens/push_messages.h"

#include "engine/core/app.h"
#include "game/util/debug.h"
#include "platform/notifications.h"

namespace Legacy {

int DesktopPush::SetNotification(const std::string& title, const std::string& message, int secondsFromNow,
                                 const std::string&, const std::string&, const std::string&) {
    if (platform::Notifications::Instance)
        platform::Notifications::Instance->Schedule(title, message,
                                                    base::TimeSpan::FromSeconds(secondsFromNow));
    // Counts from 1 and goes up even when there is no notification service to take the notice.
    return ++lastId_;
}

LorvanePushMessages* LorvanePushMessages::Instance() {
    const engine::App* const app = engine::App::Instance();
    // Without an app or a current scene nothing can be searched or made, so the result may be
    // null.
    if (instance_ || !app || !app->CurrentScene()) return instance_.Get();
    engine::Scene& scene = *app->CurrentScene();
    instance_ = scene.FindActive<LorvanePushMessages>();
    if (!instance_) instance_ = scene.Root().AddChild("_LorvanePushMessages").Add<LorvanePushMessages>();
    return instance_.Get();
}

void LorvanePushMessages::CreateNotificationChannel() {
    if (localPush_) localPush_->CreateNotificationChannel(ChannelID, Title, "Dunmere push notification");
}

void LorvanePushMessages::NotificationMessage(const std::string& message, int seconds) {
    // The icons and the channel matter only to other push objects, since DesktopPush ignores them.
    if (localPush_)
        localPush_->SetNotification(Title, message, seconds, "small_icon_0", "icon_0", ChannelID);
    else
        QX::Debug::LogError("There is nobody who could show notices");
}

ENGINE_COMPONENT(LorvanePushMessages)

}  // namespace Legacy
