/*
 * Works on server replies after they are read: turns friend entries into the game's own records,
 * tidies the saved game in a login reply and fills in mails that the game writes itself. Fill sets
 * every field of such a mail; the welcome and the samples have umids of their own, from -1 to -5.
 */
#include "game/server/replies.h"

#include "game/util/loc_format.h"

namespace QX {

DataFriend Pkt_FriendExtension::ConvertData(const FriendInfo& info) {
    DataFriend converted;
    converted.Name = info.user_name;
    converted.UniqueID = info.kv_uid;
    converted.Level = info.game_level;
    converted.LatestAccessTime = info.last_access_date.ToLocalTime().Ticks();
    converted.presentUID = -1;
    return converted;
}

std::vector<DataFriend> Pkt_FriendExtension::ConvertData(const List<FriendInfo>& infos) {
    std::vector<DataFriend> converted;
    // A list that the reply lacked becomes an empty one.
    if (!infos) return converted;
    for (const FriendInfo& info : *infos) converted.push_back(ConvertData(info));
    return converted;
}

// Some accounts hold the word for nothing in place of a game.
void RecvLogin::OnAfterRead() {
    constexpr const char* spaces = " \t\r\n";
    const auto first = saveData.find_first_not_of(spaces);
    const auto last = saveData.find_last_not_of(spaces);
    // For " null\n" first is 1 and last is 4, so substr(1, 4) gives null and the text is cleared.
    // Blank text is caught first, as substr would throw at npos. Other text keeps its spaces.
    if (first == std::string::npos || saveData.substr(first, last - first + 1) == "null") saveData.clear();
}

using DummyMessageInfo = RecvLogin::DummyMessageInfo;

static constexpr int Notice = 1, Gift = 2;
static constexpr int Week = 7 * 24 * 60 * 60;

static void Fill(DummyMessageInfo& mail, int umid, int type, std::string subject, std::string message,
                 List<MsgRewardInfo> rewards = {}) {
    mail.umid = umid;
    mail.sender = 1;
    mail.expire_date = Week;
    mail.message_type = type;
    mail.isRead = 0;
    mail.mid = 1;
    mail.subject = std::move(subject);
    mail.message = std::move(message);
    mail.rewardInfo = std::move(rewards);
}

void DummyMessageInfo::SetUpdateData() {
    Fill(*this, -4, Notice, GameUtils::LocFormat("MailBox_Firstmail_title"),
         GameUtils::LocFormat("MailBox_Firstmail_desc"));
    // After Fill, which sets a week: the welcome never expires.
    expire_date = 0;
}

static constexpr const char* SampleText =
    "<p>A first paragraph</p>\n\n<p>Coins 1000</p>\n\n<p>Diamonds 100</p>\n";

void DummyMessageInfo::SetDummyData() {
    // Braces from the outside in: the optional, the vector, one reward.
    Fill(*this, -1, Gift, "Sample", "A mail with a gift", {{{"1001", 100}}});
}
void DummyMessageInfo::SetDummyData2() {
    Fill(*this, -2, Notice, "Notice without a gift", SampleText);
}
void DummyMessageInfo::SetDummyData3() {
    // The same id twice stays two rewards, 100 and 200.
    Fill(*this, -3, Notice, "Notice with gifts", SampleText,
         {{{"1001", 100}, {"1000", 10000}, {"1001", 200}}});
}
void DummyMessageInfo::SetDummyData4() {
    Fill(*this, -5, Gift, "Sample", "A mail with an item", {{{"BlueChest_02", 1}}});
}

}  // namespace QX
