/*
 * Checks the ways by which a player reaches support: web pages, a prepared letter and the help
 * desk. Desktop and Desk put themselves in place of the platform's hooks and record what the game
 * hands over, so nothing really opens. The tests tap through the settings like a player and then
 * compare the recorded address or facts.
 */
#include <gmock/gmock.h>

#include "engine/core/app.h"
#include "game/data/save/user_data.h"
#include "game/services/settings/button_help_desk.h"
#include "game/services/settings/support_links.h"
#include "platform/help_desk.h"
#include "platform/link_opener.h"
#include "tests/support/game_driver.h"

namespace QX {
namespace {

using testing::HasSubstr;
using testing::Not;

// What leaves the game.
struct Desktop {
    // The hook keeps a pointer to this object, so the destructor has to clear it before the list
    // of addresses goes away.
    Desktop() {
        platform::LinkOpener::Desktop = [this](const std::string& address) { opened.push_back(address); };
    }
    ~Desktop() { platform::LinkOpener::Desktop = nullptr; }
    std::vector<std::string> opened;
};

TEST(Support, OpensPagesAndLettersOnly) {
    const Desktop desktop;
    // Refused are schemes other than http and https, bare paths and options, and also web
    // addresses that contain a blank or a line break.
    for (const char* const address : {"file:///etc/passwd", "/bin/sh", "-x", "", "javascript:1",
                                      "https://a b", "http://a\nb", "smb://host"})
        EXPECT_FALSE(platform::LinkOpener::Open(address)) << address;
    EXPECT_TRUE(desktop.opened.empty());
    // The scheme is accepted in capitals too.
    EXPECT_TRUE(platform::LinkOpener::Open("HTTPS://host/page?a=1"));
    EXPECT_EQ(desktop.opened.size(), 1u);
}

TEST(Support, TheLetterKeepsItsLinesAndBlanks) {
    // A plus sign becomes %2B and a blank %20, so the two stay distinct. The Korean letter is
    // escaped as its three UTF-8 bytes.
    EXPECT_EQ(HelpMail::EscapeURL("a+b c\n한"), "a%2Bb%20c%0A%ED%95%9C");
    const Desktop desktop;
    GameDriver game;
    game.SkipTutorial();
    game.Advance(3);
    game.Tap("Setting/Button");
    game.Advance(1);
    game.Tap("Ways/Mail");
    ASSERT_EQ(desktop.opened.size(), 1u);
    EXPECT_THAT(desktop.opened[0],
                HasSubstr("?subject=%5BOstrella%5D%20Inquiry%20Mail&body=Please%20fill%20in%20here"
                          "%0A%0A%0A%0A%0A%0A%0ASystem%20Info%0AVer."));
    EXPECT_THAT(desktop.opened[0], HasSubstr("UserID%3A0%0A"));
    // Mail programs may show a plus sign as it is, so it must not stand for a blank.
    EXPECT_THAT(desktop.opened[0], Not(HasSubstr("+")));
}

// Keeps the callback it is given, so a test can play the part of the desk and report a new
// conversation.
struct Desk final : platform::HelpDesk {
    Desk() { Instance = this; }
    ~Desk() override { Instance = nullptr; }
    void Install(const std::string&, const std::string&, const Texts&) override {}
    void RegisterCallback(std::function<void(const std::string&)> started) override {
        newConversation = started;
    }
    void UpdateMetaData(const std::string& json) override { facts = json; }
    void ShowFAQs(const Texts&) override { ++shown; }

    std::function<void(const std::string&)> newConversation;
    std::string facts;
    int shown = 0;
};

TEST(Support, TheHelpDeskKnowsWhoAsks) {
    Desk desk;
    GameDriver game;
    game.SkipTutorial();
    game.Advance(3);
    game.Tap("Setting/Button");
    game.Advance(1);
    game.Tap("Ways/Help");
    // No time passes between the two taps, and together they may open the desk only once.
    game.Tap("Ways/Help");
    EXPECT_EQ(desk.shown, 1);
    EXPECT_THAT(desk.facts,
                HasSubstr(R"("Level":1,"Exp":5,"Gold":0,"Jewel":100,"Energy":100,"IsPayUser":false)"));
    // Even an empty argument counts as a conversation.
    desk.newConversation("");
    EXPECT_EQ(UserData::Instance->SupportConversationCount, 1);
}

}  // namespace
}  // namespace QX
