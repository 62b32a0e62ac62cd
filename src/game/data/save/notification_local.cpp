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
    return nullptr;
}

}  // namespace

NotificationItem::NotificationItem(LocalPushType type, base::DateTime time)
    : titleText(GameUtils::LocFormat("App_Name")), showTime(time.Ticks()) {
    if (const char* term = TermOf(type)) viewText = GameUtils::LocFormat(term);
}

NotificationItemSpecific::NotificationItemSpecific(ItemCategory itemCategory, std::int64_t item,
                                                   base::DateTime time)
    : category(itemCategory), itemID(item) {
    const std::string nameKey = SaveTables::NameKeyOfCategory ? SaveTables::NameKeyOfCategory(category) : "";
    const std::string name = nameKey.empty() ? "" : GameUtils::LocFormat(nameKey);
    titleText = GameUtils::LocFormat("App_Name");
    viewText = GameUtils::LocFormat("Notification_ItemActivationReady", {name});
    showTime = time.Ticks();
}

void NotificaltionLocal::AddNotification(LocalPushType type, base::DateTime time) {
    notifications.Set(static_cast<int>(type), NotificationItem(type, time));
}

void NotificaltionLocal::AddNotification(ItemCategory itemCategory, std::int64_t itemID,
                                         base::DateTime time) {
    itemNotifications.Set(itemID, NotificationItemSpecific(itemCategory, itemID, time));
}

const base::MemberTable& NotificationItem::Members() {
    using Self = NotificationItem;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("titleText", &Self::titleText)
                                               .AddUnlessEmpty("viewText", &Self::viewText)
                                               .Add("showTime", &Self::showTime)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& NotificationItemSpecific::Members() {
    using Self = NotificationItemSpecific;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("category", &Self::category)
                                               .Add("itemID", &Self::itemID)
                                               .Inherit<NotificationItem>()
                                               .Table();
    return table;
}

const base::MemberTable& NotificaltionLocal::Members() {
    using Self = NotificaltionLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("notifications", &Self::notifications)
                                               .Add("itemNotifications", &Self::itemNotifications)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

}  // namespace QX
