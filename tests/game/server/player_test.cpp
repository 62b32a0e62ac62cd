/*
 * Checks that linking an account replaces the one linked before, and that sign-in and country
 * lookup come to an end however the server behaves. The tests swap the sign-in service through a
 * static pointer and set faults on the fixture's server, then wait for the answers with Await.
 */
#include "game/server/country_code.h"
#include "platform/sign_in.h"
#include "tests/game/server/net_test.h"

namespace QX {
namespace {

class SilentService : public platform::SignInService {
  public:
    std::string SignedInUser() override { return {}; }
    // Nobody keeps a handle to this completion, so nothing can answer it: the caller has to end
    // the wait by itself.
    base::Completion<std::string> SignIn(const std::string&) override { return {}; }
};

TEST_F(NetTest, OneAccountIsLinkedAtATimeAndSurvivesARestart) {
    PlatformLoginManager::Instance().SetGoogleId("greta");
    PlatformLoginManager::Instance().SetFacebookId("flora");
    Restart();
    // Read after the restart, so the unlinking of Google must have been stored and not merely done
    // in memory.
    EXPECT_EQ(PlatformLoginManager::Instance().GoogleId(), "");
    EXPECT_EQ(PlatformLoginManager::Instance().FacebookId(), "flora");
    PlatformLoginManager::Instance().SetAppleId("ada");
    EXPECT_EQ(store.Store->FindText("FaceBookId"), "");
    EXPECT_EQ(store.Store->FindText("AppleId"), "ada");
}

TEST_F(NetTest, ASignInThatIsNeverAnsweredEnds) {
    SilentService silent;
    platform::SignInService::Facebook = &silent;
    EXPECT_EQ(Await(PlatformLoginManager::Instance().LoginFacebook()), "");

    platform::Settings::Change({{"SignInServer", server.Address()}});
    platform::ServerSignIn service(platform::Settings::Address("SignInServer"));
    platform::SignInService::Facebook = &service;
    EXPECT_EQ(Await(PlatformLoginManager::Instance().LoginFacebook()), "gardener");
    server.SetFault("sign_in", GameServer::Fault::NotJson);
    EXPECT_EQ(Await(PlatformLoginManager::Instance().LoginFacebook()), "");
    // The pointer is static and both services are locals of this test, so it must be cleared
    // before they go.
    platform::SignInService::Facebook = nullptr;
    EXPECT_EQ(Await(PlatformLoginManager::Instance().LoginApple()), "");
}

TEST_F(NetTest, TheCountryIsAskedForUntilItIsKnown) {
    CountryCode country;
    platform::Settings::Change(
        {{"GeolocationServer", server.Address()}, {"GeolocationKey", "abcdefghijklmno"}});
    for (const auto fault : {GameServer::Fault::Late, GameServer::Fault::NotJson, GameServer::Fault::Empty,
                             GameServer::Fault::ResultFalse}) {
        server.SetFault("json/", fault);
        double seconds = 0;
        EXPECT_EQ(Await(country.AsyncCountryCode(), &seconds), "");
        EXPECT_LE(seconds, 7.2);
    }
    server.SetFault("json/", GameServer::Fault::None);
    EXPECT_EQ(Await(country.AsyncCountryCode()), "KR");
    EXPECT_EQ(Await(country.AsyncCountryCode()), "KR");
    // Four failed questions and one answered make five. The second "KR" asked nothing: a found
    // country is kept, a failure is not.
    EXPECT_EQ(server.TakeQuestions().size(), 5u);
    EXPECT_TRUE(errors.empty());
}

}  // namespace
}  // namespace QX
