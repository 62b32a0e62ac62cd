#include <gmock/gmock.h>

#include "game/community/mailbox/mail_box_manager.h"
#include "game/data/save/mail_data_local.h"
#include "game/util/loc_format.h"

namespace QX {
namespace {

TEST(Letters, WordsOfOthersAreShownAsTheyAre) {
    EXPECT_EQ(GameUtils::ForeignText("one\r\n\ttwo\x01"), "one\ntwo");
    EXPECT_EQ(GameUtils::ForeignText("<color=red>"), "<\u2060color=red>");
    EXPECT_EQ(GameUtils::ForeignText("a\xff"), "a\uFFFD");
    EXPECT_EQ(GameUtils::ForeignName("\u202Eevil\nname "), "evil name");
    EXPECT_EQ(GameUtils::ForeignName("{0} 이끼"), "{0} 이끼");
    EXPECT_EQ(GameUtils::ForeignName(std::string(1000, 'x'), 3), "xxx…");
}

TEST(Letters, ClaimedOnesAreRememberedUntilTheyExpire) {
    MailDataLocal known;
    known.AddMid(7, 1);
    known.AddMid(8, 0);
    known.AddMid(8, 0);
    EXPECT_FALSE(known.ContainsMid(7));
    EXPECT_EQ(known.Mid.size(), 1u);
}

TEST(Letters, CountThoseThatCanBeOpened) {
    RecvLogin::MessageInfo fresh, read, past;
    fresh.umid = 1, read.umid = 2, past.umid = 3;
    fresh.expire_date = 3600, read.isRead = 1, past.expire_date = -1;
    fresh.rewardInfo = {{"1001", 5}, {"BlueChest_02", 1}};
    MailBoxManager::SetMailList({{fresh, read, past}});
    EXPECT_EQ(MailBoxManager::MailCount.Value(), 1);
    EXPECT_EQ(MailBoxManager::MailDatas[0].Gifts[0].Key, "Diamonds");
    EXPECT_EQ(MailBoxManager::MailDatas[0].Gifts[1].Key, "BlueChest_02");
    MailBoxManager::CleanUp();
}

}  // namespace
}  // namespace QX
