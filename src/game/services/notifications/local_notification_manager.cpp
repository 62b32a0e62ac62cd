/*
 * Schedules the desktop notices for the time the player is away and cancels them when he returns.
 * Pausing and quitting both lead to OnApplicationPuase, which on a pause has SetNotifications
 * build the set anew from the saved notices, the shop and the energy. Each notice passes through
 * AddNotification, which turns its show time into a delay from now. The saved notices are only
 * read here, apart from those whose time has passed, which are removed.
 */
#include "game/services/notifications/local_notification_manager.h"

#include <vector>

#include "engine/core/app.h"
#include "game/data/save/notification_local.h"
#include "game/data/save/settings_local.h"
#include "game/util/game_time.h"
#include "game/util/time_util.h"
#include "platform/notifications.h"

namespace QX {

LocalNotificationManager::LocalNotificationManager(UserData& userData, SceneDisposable& disposable,
                                                   EnergyManager& energy, IShop& shop,
                                                   platform::Notifications* desktop)
    : userData_(userData), energy_(energy), shop_(shop), desktop_(desktop) {
    Instance = this;
    if (desktop_) desktop_->CancelAll();
    if (auto* app = engine::App::Instance()) {
        disposable += app->Paused().Subscribe([this](bool paused) { OnApplicationPuase(paused); });
        disposable += app->Quitting().First().Subscribe([this](base::Unit) { OnApplicationPuase(true); });
    }
}
LocalNotificationManager::~LocalNotificationManager() {
    if (Instance == this) Instance = nullptr;
}

void LocalNotificationManager::OnApplicationPuase(bool pause) {
    // Cancelling comes first in both directions. SetNotifications only adds, so a quit that
    // follows a pause would otherwise schedule everything twice.
    if (desktop_) desktop_->CancelAll();
    if (pause) SetNotifications();
}

void LocalNotificationManager::SetNotifications() {
    // This runs before the chest is looked up, because the pointer found below must not be
    // followed by a removal from the same dictionary.
    RemovePast();
    const SettingsLocal& options = *userData_.Settings;
    if (!options.OptionNotification.Value()) return;
    const auto* chest = userData_.Notification->notifications.Find(static_cast<int>(LocalPushType::Chest));
    if (options.OptionNotification_Chest.Value() && chest != nullptr) AddNotification(*chest);
    AddProducers();
    if (options.OptionNotification_DailyDeals.Value()) AddDailyDeals();
    if (options.OptionNotification_Energy.Value())
        AddNotification(NotificationItem(LocalPushType::Energy, energy_.FullChargeTime()));
}

void LocalNotificationManager::AddProducers() {
    const auto& wanted = userData_.Settings->OptionNotification_SpawnerList;
    // A category that the list doesn't hold counts as unwanted.
    for (const auto& [id, item] : userData_.Notification->itemNotifications)
        if (const bool* isWanted = wanted.Find(item.category); isWanted && *isWanted) AddNotification(item);
}

// At eight in the morning: today's or tomorrow's while there is something to buy, and then ten more days.
void LocalNotificationManager::AddDailyDeals() {
    if (!shop_.IsOpen()) return;
    const base::DateTime today = GameUtils::GetFlooredGameTime_Day();
    base::DateTime next = today.AddHours(8);
    // At seven the next notice is today's, at eight hours; at eight exactly it is already
    // tomorrow's, at 24 + 8 = 32.
    if (TimeUtil::Now() >= next) next = today.AddHours(32);
    if (shop_.GetPurchasableCount("DailyDeals_0") >= 1)
        AddNotification(NotificationItem(LocalPushType::DailyDeals, next));
    for (int day = 1; day <= 10; ++day)
        AddNotification(NotificationItem(LocalPushType::DailyDeals, next.AddHours(24 * day)));
}

static base::TimeSpan Until(const NotificationItem& notice) {
    return -TimeUtil::Since(base::DateTime(notice.showTime, base::DateTimeKind::Local));
}

template <class Key, class Notice>
static void RemovePastOf(base::ReactiveDictionary<Key, Notice>& notices) {
    // Keys are gathered first, since removing an entry inside the loop would disturb the
    // iteration.
    std::vector<Key> past;
    for (const auto& [key, notice] : notices)
        if (Until(notice) < base::TimeSpan()) past.push_back(key);
    for (const Key& key : past) notices.Remove(key);
}

void LocalNotificationManager::RemovePast() {
    RemovePastOf(userData_.Notification->notifications);
    RemovePastOf(userData_.Notification->itemNotifications);
}

void LocalNotificationManager::AddNotification(const NotificationItem& item) {
    const base::TimeSpan delay = Until(item);
    // Energy and the daily deals never pass through RemovePast, so a time of theirs that is now or
    // past is dropped here.
    if (delay.Ticks() > 0 && desktop_) desktop_->Schedule(item.titleText, item.viewText, delay);
}

}  // namespace QX
