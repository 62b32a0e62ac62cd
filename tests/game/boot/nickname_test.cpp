#include <gmock/gmock.h>

#include "engine/core/app.h"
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
    const ProfileDataLocal& profile = *UserData::Instance->ProfileData;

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
        if (!game.Find("Dialog/Panel/ButtonOK")) game.Tap("SetNickname/Panel/Next");
        game.Advance(1);
        game.Tap("Dialog/Panel/ButtonOK");
        game.Advance(1);
        server.SetFault(path, GameServer::Fault::None);
        EXPECT_EQ(profile.NickName.Value(), "");
    }
    for (const char* const name : {"Moth", "<b>Fern", "이끼 정원"}) {
        enter(name);
        game.Tap("SetNickname/Panel/Next");
        game.Advance(1);
        EXPECT_EQ(profile.NickName.Value(), name);
        EXPECT_EQ(server.GetAccount(server.Player()).name, name);
    }
    EXPECT_EQ(UserData::Instance->Jewel.Value(), 50);
    UserData::Instance->Jewel.SetValue(49);
    enter("Heron");
    game.Tap("SetNickname/Panel/Next");
    game.Advance(1);
    EXPECT_EQ(profile.NickName.Value(), "이끼 정원");
    EXPECT_EQ(server.GetAccount(server.Player()).name, "이끼 정원");
}

}  // namespace
}  // namespace QX
