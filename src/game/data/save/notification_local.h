#pragma once

#include <cstdint>
#include <string>

#include "base/date_time.h"
#include "base/members.h"
#include "base/reactive.h"
#include "game/data/enums/item_type.h"

namespace QX {

#define LOCAL_PUSH_TYPES(X) \
    X(Chest, 100)           \
    X(Energy, 200)          \
    X(DailyDeals, 300)
BASE_ENUM(LocalPushType, LOCAL_PUSH_TYPES)

// A notice that the device shows later. Its words are those of the language in which it was made.
struct NotificationItem {
    std::string titleText;
    std::string viewText;
    std::int64_t showTime = 0;  // in ticks
    base::UnknownMembers Unknown;

    NotificationItem() = default;
    NotificationItem(LocalPushType type, base::DateTime time);
    static void Members(base::MembersOf<NotificationItem>& list);
};

// That a certain item can be used again.
struct NotificationItemSpecific : NotificationItem {
    ItemCategory category{};
    std::int64_t itemID = 0;

    NotificationItemSpecific() = default;
    NotificationItemSpecific(ItemCategory itemCategory, std::int64_t item, base::DateTime time);
    static void Members(base::MembersOf<NotificationItemSpecific>& list);
};

// The notices to come: one for each type and one for each item.
struct NotificaltionLocal {
    base::ReactiveDictionary<int, NotificationItem> notifications;  // by LocalPushType
    base::ReactiveDictionary<std::int64_t, NotificationItemSpecific> itemNotifications;
    base::UnknownMembers Unknown;

    void AddNotification(LocalPushType type, base::DateTime time);
    void AddNotification(ItemCategory itemCategory, std::int64_t itemID, base::DateTime time);
    static void Members(base::MembersOf<NotificaltionLocal>& list);
};

}  // namespace QX
