#pragma once

#include "game/data/economy/energy_manager.h"
#include "game/data/save/notification_local.h"
#include "game/data/save/user_data.h"
#include "game/ui/neighbours.h"
#include "game/util/disposables.h"

namespace platform {
class Notifications;
}

namespace QX {

// Tells the player, while the game is not before him, what has become ready: chests, producers, the deals of
// the day and full energy. Notices exist only in that time; each absence makes them anew.
class LocalNotificationManager final {
  public:
    // Without a desktop there are no notices.
    LocalNotificationManager(UserData& userData, SceneDisposable& disposable, EnergyManager& energy,
                             IShop& shop, platform::Notifications* desktop);
    ~LocalNotificationManager();
    LocalNotificationManager(const LocalNotificationManager&) = delete;
    LocalNotificationManager& operator=(const LocalNotificationManager&) = delete;
    static inline LocalNotificationManager* Instance = nullptr;

    SettingsLocal& settingsLocal() { return *userData_.Settings; }
    NotificaltionLocal& notificaltionLocal() { return *userData_.Notification; }

    void OnApplicationPuase(bool pause);
    void SetNotifications();
    void RemovePast();
    void AddNotification(const NotificationItem& item);  // unless its time has come

  private:
    void AddProducers();
    void AddDailyDeals();

    UserData& userData_;
    EnergyManager& energy_;
    IShop& shop_;
    platform::Notifications* desktop_;
};

}  // namespace QX
