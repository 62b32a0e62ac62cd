/*
 * Checks how letters from the server are cleaned up, counted and claimed. The first tests feed
 * values straight into text helpers and mail types. The later ones start a whole game against a
 * test server and claim letters through the scene's MailBoxManager. Those look at the save on the
 * device as well as the running user data, because a letter's gifts and the note that it was
 * claimed must reach the save together.
 */
#include <gmock/gmock.h>

#include <limits>

#include "base/clock.h"
#include "game/board/messages.h"
#include "game/community/mailbox/mail_box_manager.h"
#include "game/community/mailbox/mail_list.h"
#include "game/data/save/mail_data_local.h"
#include "game/data/save/user_data.h"
#include "game/server/user_data_save_manager.h"
#include "game/ui/screen_manager.h"
#include "game/util/loc_format.h"
#include "platform/key_value_store.h"
#include "tests/server/game_server.h"
#include "tests/support/game_driver.h"
#include "tests/support/scene_service.h"

namespace QX {
namespace {

TEST(Letters, WordsOfOthersAreShownAsTheyAre) {
    EXPECT_EQ(GameUtils::ForeignText("one\r\n\ttwo\x01"), "one\ntwo");
    // An invisible word joiner (U+2060) goes in right behind the bracket, so the text looks the
    // same but no longer matches a tag.
    EXPECT_EQ(GameUtils::ForeignText("<color=red>"), "<\u2060color=red>");
    EXPECT_EQ(GameUtils::ForeignText("a\xff"), "a\uFFFD");
    // A name has to fit on one line: the newline becomes a space, the space at the end goes, and
    // so does the character that reverses the writing direction.
    EXPECT_EQ(GameUtils::ForeignName("\u202Eevil\nname "), "evil name");
    EXPECT_EQ(GameUtils::ForeignName("{0} 이끼"), "{0} 이끼");
    EXPECT_EQ(GameUtils::ForeignName("🌻👋🏽🫠"), "🌻👋✿");  // the last one is newer than the fonts
    // The limit counts the kept characters, and the ellipsis comes on top: three of the 1000 stay
    // and the result has four.
    EXPECT_EQ(GameUtils::ForeignName(std::string(1000, 'x'), 3), "xxx…");
}

TEST(Letters, ClaimedOnesAreRememberedUntilTheyExpire) {
    MailDataLocal known;
    known.AddMid(7, 1);
    known.AddMid(8, 0);
    // Adding the same id twice must leave one entry. The 0 doesn't count as a time long past, as
    // the 1 of letter 7 does.
    known.AddMid(8, 0);
    EXPECT_FALSE(known.ContainsMid(7));
    EXPECT_EQ(known.Mid.size(), 1u);
}

TEST(Letters, CountThoseThatCanBeOpened) {
    RecvLogin::MessageInfo fresh, read, past;
    fresh.umid = 1, read.umid = 2, past.umid = 3;
    // Time left counts from now, so -1 is over. Of the three only the first counts: the second was
    // read, the third has expired.
    fresh.expire_date = 3600, read.isRead = 1, past.expire_date = -1;
    fresh.rewardInfo = {{"1001", 5}, {"BlueChest_02", 1}};
    MailList letters;
    letters.SetMailList({{fresh, read, past}});
    EXPECT_EQ(letters.Count().Value(), 1);
    EXPECT_EQ(letters.Mails()[0].Gifts[0].Content(), Reward::Of("Diamonds", 5));
    EXPECT_EQ(letters.Mails()[0].Gifts[1].Key, "BlueChest_02");
}

TEST(Letters, OddAmountsAndDatesAreBroughtIntoRange) {
    RecvLogin::MessageInfo letter;
    letter.expire_date = std::numeric_limits<int>::max();
    // A negative amount becomes 0 and a million chests become 999, but that limit doesn't apply to
    // "1001", which keeps its million.
    letter.rewardInfo = {{"1000", -99900}, {"BlueChest_02", 1'000'000}, {"1001", 1'000'000}};
    const DataMailBox read(letter);
    std::vector<std::int64_t> counts;
    for (const Gift& gift : read.Gifts) counts.push_back(gift.Count);
    EXPECT_THAT(counts, testing::ElementsAre(0, 999, 1'000'000));
    EXPECT_LT(read.ExpiredDateTicks, base::Clock::Now().AddDays(4000).Ticks());
}

// The server gave it away, but its answer got lost: the gifts are the player's, however late he comes.
TEST(Letters, ThatArePaidOutWaitBeyondTheirTime) {
    RecvLogin::MessageInfo message;
    message.expire_date = -1;
    DataMailBox letter(message);
    EXPECT_FALSE(letter.IsWaiting());
    letter.IsPaidOut = true;
    EXPECT_TRUE(letter.IsWaiting());
    // Received outweighs paid out, otherwise the same gifts could be fetched again.
    letter.IsReceived = true;
    EXPECT_FALSE(letter.IsWaiting());
}

TEST(Letters, ThatArePaidOutStaySoInTheNextScene) {
    GameDriver game;
    game.SkipTutorial();
    game.WaitFor("the game", [] { return ScreenManager::Instance != nullptr; }, 30);
    RecvLogin::MessageInfo message;
    message.umid = 1, message.isRead = 1, message.expire_date = 3600;
    // The note is stored under the UniqueID made from the same message, which is how the letter in
    // the list is matched. The letter is already read, so only this note keeps it waiting.
    UserData::Instance->MailDataLocal->SetAsked(DataMailBox(message).UniqueID, true);
    auto& letters = SceneService<MailList>();
    letters.SetMailList({{message}});
    for (int scene = 0; scene < 2; ++scene) {
        const MailBoxManager entered(*UserData::Instance, *UserDataSaveManager::Instance,
                                     SceneService<GiftGiver>(), letters);
        EXPECT_TRUE(letters.Mails().front().IsPaidOut);
        EXPECT_TRUE(letters.Mails().front().IsWaiting());
    }
}

// The letter is taken by value because the coroutine may go on after the list it came from has
// changed. The box is only referred to and must outlive the claim.
static base::Task<> Claim(MailBoxManager& box, DataMailBox letter) {
    co_await box.Claim(std::move(letter), {});
}

// An offer saves by itself when it is given. A program that ended just then must not have kept that alone.
TEST(Letters, AreStoredAsClaimedOnlyWithAllThatLayInThem) {
    GameDriver game;
    game.SkipTutorial();
    GameServer& server = game.Server();
    server.AddMail(server.Player(),
                   {{"rewardInfo", {{{"id", "DailyDeals_1"}, {"cnt", 1}}, {{"id", "1001"}, {"cnt", 7000}}}}});
    game.WaitFor(
        "the letter", [] { return ScreenManager::Instance && !SceneService<MailList>().Mails().empty(); },
        30);

    // Reads what a program started at this moment would find, not the user data in memory.
    const auto stored = [] {
        return UserDataSaveManager::Load(
            platform::KeyValueStore::Device()->FindText(UserDataSaveManager::Key).value_or("{}"));
    };
    // True when both sides agree: no claimed letter and fewer than 7000 diamonds, or a claimed one
    // and at least 7000. A save with just one of the two is a half.
    const auto isWhole = [&stored] {
        const auto user = stored();
        return user->MailDataLocal->Mid.empty() == (user->Jewel.Value() < 7000);
    };
    int offers = 0;
    const auto watching = base::Receive<PurchaseSucceed>().Subscribe([&](const PurchaseSucceed&) {
        ++offers;
        EXPECT_TRUE(isWhole());
    });
    base::Life life;
    base::Start(life, Claim(SceneService<MailBoxManager>(), SceneService<MailList>().Mails().front()));
    game.WaitFor("the gifts", [&] { return !stored()->MailDataLocal->Mid.empty(); });
    EXPECT_EQ(offers, 1);
    EXPECT_TRUE(isWhole());
}

// The way back to the title has begun: what a letter held would go with the game that is left.
TEST(Letters, StayClosedWhileNothingIsSaved) {
    GameDriver game;
    game.SkipTutorial();
    GameServer& server = game.Server();
    server.AddMail(server.Player(), "Diamonds", {{{"id", "1001"}, {"cnt", 7000}}});
    const auto arrive = [&game] {
        game.WaitFor(
            "the letter", [] { return ScreenManager::Instance && !SceneService<MailList>().Mails().empty(); },
            30);
    };
    arrive();
    const auto claim = [&game] {
        auto& box = SceneService<MailBoxManager>();
        const DataMailBox letter = SceneService<MailList>().Mails().front();
        base::Start(game.SceneLife(), Claim(box, letter));
        game.WaitFor("the answer", [&] { return !box.IsClaiming(letter.UniqueID); });
    };
    const int before = UserData::Instance->Jewel.Value();
    // From here on the running game no longer writes its save, so a claim has to leave the letter
    // with the server. After the restart the diamonds are as before, and the second claim brings
    // the 7000.
    ASSERT_TRUE(UserDataSaveManager::Instance->Replace(game.SavedDocument()));
    claim();
    game.Kill();
    game.Frames(1);
    arrive();
    EXPECT_EQ(UserData::Instance->Jewel.Value(), before);
    claim();
    EXPECT_EQ(UserData::Instance->Jewel.Value(), before + 7000);
}

}  // namespace
}  // namespace QX
