/*
 * Builds the notices that the device is to show and files them by type or by item. Title and text
 * are put into the current language when a notice is made, and the finished strings are what is
 * saved. Adding a notice under a key already in use replaces the earlier one, so rescheduling
 * needs no removal first.
 */
#include "game/data/save/notification_local.h"

#include "game/data/save/save_tables.h"
#include "game/util/loc_format.h"

namespace QX {

namespace {

const char* TermOf(LocalPushType type) {
    switch (type) {
        case LocalPushType::Chest:
            return "Notification_Chest";
        case LocalPushType::Energy:
            return "Notification_Energy";
        case LocalPushType::DailyDeals:
            return "Notification_DailyDeals";
    }
    // Reached by a value outside the three types, such as a number cast to the enum.
    return nullptr;
}

}  // namespace

NotificationItem::NotificationItem(LocalPushType type, base::DateTime time)
    : titleText(GameUtils::LocFormat("App_Name")), showTime(time.Ticks()) {
    // Without a term viewText stays empty, and Members then leaves it out of the save.
    if (const char* term = TermOf(type)) viewText = GameUtils::LocFormat(term);
}

NotificationItemSpecific::NotificationItemSpecific(ItemCategory itemCategory, std::int64_t item,
                                                   base::DateTime time)
    : category(itemCategory), itemID(item) {
    // The lookup is a hook that may be unset. With no hook or no key, the text is still made, with
    // an empty name in it.
    const std::string nameKey = SaveTables::NameKeyOfCategory ? SaveTables::NameKeyOfCategory(category) : "";
    const std::string name = nameKey.empty() ? "" : GameUtils::LocFormat(nameKey);
    // The base is built by its default constructor, as its other one wants a LocalPushType; title,
    // text and time are therefore filled in here.
    titleText = GameUtils::LocFormat("App_Name");
    viewText = GameUtils::LocFormat("Notification_ItemActivationReady", {name});
    showTime = time.Ticks();
}

void NotificaltionLocal::AddNotification(LocalPushType type, base::DateTime time) {
    // The key is the enum's number, so Energy is filed under 200.
    notifications.Set(static_cast<int>(type), NotificationItem(type, time));
}

void NotificaltionLocal::AddNotification(ItemCategory itemCategory, std::int64_t itemID,
                                         base::DateTime time) {
    itemNotifications.Set(itemID, NotificationItemSpecific(itemCategory, itemID, time));
}

void NotificationItem::Members(base::MembersOf<NotificationItem>& list) {
    list.Add("titleText", &NotificationItem::titleText)
        .AddUnlessEmpty("viewText", &NotificationItem::viewText)
        .Add("showTime", &NotificationItem::showTime)
        .KeepUnknown(&NotificationItem::Unknown);
}

void NotificationItemSpecific::Members(base::MembersOf<NotificationItemSpecific>& list) {
    // Title, text, time and unknown members belong to the base, so they come in through Inherit.
    list.Add("category", &NotificationItemSpecific::category)
        .Add("itemID", &NotificationItemSpecific::itemID)
        .Inherit<NotificationItem>();
}

void NotificaltionLocal::Members(base::MembersOf<NotificaltionLocal>& list) {
    list.Add("notifications", &NotificaltionLocal::notifications)
        .Add("itemNotifications", &NotificaltionLocal::itemNotifications)
        .KeepUnknown(&NotificaltionLocal::Unknown);
}

}  // namespace QX
