/*
 * Drives the nickname and portrait views of a running game by taps, then compares the user data
 * with the account on the test server. A name takes two taps on Next, one to have it checked and
 * one to confirm it. Killing the game and letting it start again shows whether a choice was really
 * stored.
 */
#include <gmock/gmock.h>

#include "engine/core/app.h"
#include "game/assets/atlas_setting.h"
#include "game/community/profile/ui_view_profile.h"
#include "game/community/profile/ui_view_set_nickname.h"
#include "game/data/save/profile_data_local.h"
#include "game/data/save/user_data.h"
#include "tests/server/game_server.h"
#include "tests/support/game_driver.h"

namespace QX {
namespace {

// The server is asked twice, and may fail at each of the two.
TEST(Nickname, IsConfirmedStoredAndPaidFromTheThirdOn) {
    GameDriver game;
    GameServer& server = game.Server();
    game.SkipTutorial();
    game.Advance(4);
    const auto current = [] { return UserData::Instance->ProfileData->NickName.Value(); };

    // Goes only as far as the first Next; the caller taps it once more to confirm.
    const auto enter = [&](const std::string& name) {
        UIViewSetNickname::Instance->SetView();
        game.Advance(1);
        game.Need("Input/Field").Need<engine::InputField>().SetText(name);
        game.Tap("SetNickname/Panel/Next");
        game.Advance(1);
    };
    for (const char* const name : {"x", "   ", "Moth 🫠"}) {
        enter(name);
        EXPECT_EQ(game.Find("Panel/Confirm"), nullptr) << name;
    }
    for (const char* const path : {"/user/valid_profile", "/user/set_profile"}) {
        server.SetFault(path, GameServer::Fault::ResultFalse);
        enter("Moth");
        // A fault of the first path shows its dialog after the first Next. The second path is
        // asked only on confirming, so without a dialog the tap is still due.
        if (!game.Find("Dialog/Panel/ButtonOK")) game.Tap("SetNickname/Panel/Next");
        game.Advance(1);
        game.Tap("Dialog/Panel/ButtonOK");
        game.Advance(1);
        server.SetFault(path, GameServer::Fault::None);
        EXPECT_EQ(current(), "");
    }
    for (const char* const name : {"Moth", "<b>Fern", "이끼 정원"}) {
        enter(name);
        game.Tap("SetNickname/Panel/Next");
        game.Advance(1);
        EXPECT_EQ(server.GetAccount(server.Player()).name, name);
        game.Kill();
        game.Advance(4);
        EXPECT_EQ(current(), name);
    }
    EXPECT_EQ(UserData::Instance->Jewel.Value(), 50);
    // The first three names left 50 diamonds. With 49 the fourth can't be paid, and both the
    // device and the server must keep the third.
    UserData::Instance->Jewel.SetValue(49);
    enter("Heron");
    game.Tap("SetNickname/Panel/Next");
    game.Advance(1);
    EXPECT_EQ(current(), "이끼 정원");
    EXPECT_EQ(server.GetAccount(server.Player()).name, "이끼 정원");
}

TEST(Portrait, StaysWhateverEndsTheProgram) {
    GameDriver game;
    game.SkipTutorial();
    game.Advance(4);
    UIViewProfileImage::Instance->SetView(std::function<void()>());
    game.Advance(1);
    game.Tap("Faces/Wren");
    for (int tries = 0; tries < 20 && UIViewProfileImage::Instance->IsShown(); ++tries) {
        game.Tap("SetProfileImage/Panel/Choose");  // a picture is refused now and then
        game.Advance(1);
    }
    game.Kill();
    game.Advance(4);
    // Read after the restart, so the face comes from what was stored.
    EXPECT_EQ(UIViewProfileImage::Accepted(), AtlasSetting::GetFace("Wren"));
}

TEST(Nickname, ADoubleClickOnlyAsksWhetherItIsRight) {
    GameDriver game;
    game.SkipTutorial();
    game.Advance(4);
    UIViewSetNickname::Instance->SetView();
    game.Advance(1);
    game.Type("Moth");
    // Next has the same path in both steps, so the second of two quick taps could confirm a name
    // that the player never saw again.
    game.TapHastily("SetNickname/Panel/Next", 2, 8);
    game.Advance(1);
    EXPECT_NE(game.Find("Panel/Confirm"), nullptr);
    EXPECT_EQ(UserData::Instance->ProfileData->NickName.Value(), "");
}

}  // namespace
}  // namespace QX
