#include "game/community/mailbox/data_mail_box.h"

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
    if (message.expire_date != 0) ExpiredDateTicks = TimeUtil::Now().AddSeconds(message.expire_date).Ticks();
    SetRewardInfos(message.rewardInfo);
}

DataMailBox::DataMailBox(const RecvLogin::DummyMessageInfo& message)
    : DataMailBox(static_cast<const RecvLogin::MessageInfo&>(message)) {
    DummyType = QX::DummyType::Dummy;
}

static std::string KeyOf(const std::string& id) {
    if (id == "1000") return "Coins";
    if (id == "1001") return "Diamonds";
    if (id == "1002") return "Energy";
    return id;
}

void DataMailBox::SetRewardInfos(const List<MsgRewardInfo>& rewards) {
    Gifts.clear();
    if (!rewards) return;
    for (const MsgRewardInfo& reward : *rewards) Gifts.push_back({KeyOf(reward.id), reward.cnt});
}

void DataMailBox::SetRewardInfos(const std::vector<std::pair<std::string, int>>& rewards) {
    Gifts.clear();
    for (const auto& [key, count] : rewards) Gifts.push_back({key, count});
    if (Gifts.size() > 1) MailType = QX::MailType::DetailedItem;
}

bool DataMailBox::IsWaiting() const {
    return !IsReceived && (ExpiredDateTicks == 0 || GameUtils::GetGameTime().Ticks() < ExpiredDateTicks);
}

}  // namespace QX
