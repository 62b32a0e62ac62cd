#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "base/enum_names.h"
#include "game/community/gift.h"
#include "game/server/replies.h"

namespace QX {

#define MAIL_TYPES(X)   \
    X(Normal, 0)        \
    X(DetailedItem, 1)  \
    X(Item, 2)          \
    X(RequestFriend, 3) \
    X(FriendGift, 4)
// DetailedItem is read before its gifts are taken.
BASE_ENUM(MailType, MAIL_TYPES)

#define MAIL_ORIGINS(X) \
    X(Normal, 0)        \
    X(Firstmail, 1)     \
    X(Dummy, 99)
// Only normal ones come from the server.
BASE_ENUM(DummyType, MAIL_ORIGINS)

// A letter and what lies in it.
struct DataMailBox {
    int UniqueID = 0;        // names it to the server when it is claimed
    int UniqueServerID = 0;  // what the player's document remembers it by
    int SenderID = 0;
    std::string Title, Message;
    std::int64_t ExpiredDateTicks = 0;  // 0: never
    bool IsReceived = false;
    bool IsPaidOut = false;  // the server takes it for claimed, but its answer never arrived
    std::vector<Gift> Gifts;
    QX::MailType MailType = QX::MailType::Item;
    QX::DummyType DummyType = QX::DummyType::Normal;

    DataMailBox() = default;
    explicit DataMailBox(const RecvLogin::MessageInfo& message);
    explicit DataMailBox(const RecvLogin::DummyMessageInfo& message);

    void SetRewardInfos(const List<MsgRewardInfo>& rewards);
    void SetRewardInfos(const std::vector<std::pair<std::string, int>>& rewards);
    bool CheckHasItem() const { return !Gifts.empty(); }
    bool IsWaiting() const;  // neither claimed nor past its time; one that is paid out waits for ever
    int GetOrder() const { return MailType == QX::MailType::DetailedItem ? 0 : 1; }
};

}  // namespace QX
