/*
 * Builds letters from the server's messages or from plain pairs of key and count, and tells which
 * can still be claimed. What the server sends is brought into range on the way in; the pairs are
 * taken as they are. Either way, new gifts replace the old ones.
 */
#include "game/community/mailbox/data_mail_box.h"

#include <algorithm>

#include "game/util/game_time.h"
#include "game/util/time_util.h"

namespace QX {

DataMailBox::DataMailBox(const RecvLogin::MessageInfo& message)
    : UniqueID(message.umid),
      UniqueServerID(message.mid),
      SenderID(message.sender),
      Title(message.subject),
      Message(message.message),
      IsReceived(message.isRead == 1),
      MailType(static_cast<QX::MailType>(message.message_type)) {
    // The server sends seconds from now, kept as a point in time: 3600 ends an hour after the
    // letter was built. Longer spans are cut to ten years.
    constexpr int longest = 10 * 365 * 24 * 60 * 60;
    if (message.expire_date != 0)
        ExpiredDateTicks = TimeUtil::Now().AddSeconds(std::min(message.expire_date, longest)).Ticks();
    SetRewardInfos(message.rewardInfo);
}

DataMailBox::DataMailBox(const RecvLogin::DummyMessageInfo& message)
    : DataMailBox(static_cast<const RecvLogin::MessageInfo&>(message)) {
    DummyType = QX::DummyType::Dummy;
}

// A letter takes nothing, and holds no more things than can lie ready for the board.
static Gift GiftOf(const MsgRewardInfo& reward) {
    constexpr std::int64_t mostThings = 999;
    // A count of -5 becomes 0. Of 5000 things 999 remain, while 5000 of a currency stay 5000.
    Gift gift{reward.id, std::max(reward.cnt, 0)};
    if (!gift.Content().IsCurrency()) gift.Count = std::min(gift.Count, mostThings);
    return gift;
}

void DataMailBox::SetRewardInfos(const List<MsgRewardInfo>& rewards) {
    Gifts.clear();
    if (!rewards) return;
    for (const MsgRewardInfo& reward : *rewards) Gifts.push_back(GiftOf(reward));
}

void DataMailBox::SetRewardInfos(const std::vector<std::pair<std::string, int>>& rewards) {
    Gifts.clear();
    for (const auto& [key, count] : rewards) Gifts.push_back({key, count});
    // A single gift leaves the type as it was.
    if (Gifts.size() > 1) MailType = QX::MailType::DetailedItem;
}

bool DataMailBox::IsWaiting() const {
    const bool isOver = ExpiredDateTicks != 0 && GameUtils::GetGameTime().Ticks() >= ExpiredDateTicks;
    return !IsReceived && (IsPaidOut || !isOver);
}

}  // namespace QX
