/*
 * Sends requests through NetManager to a server inside the test and checks the replies, the
 * failures and the form on the wire. A request turns into JSON, the exchange moves on while Await
 * or Advance runs frames, and the answer comes back as a Recv type whose result is false after a
 * failure. Tests that need a special server put its address into the settings. Who is asking comes
 * from the shared UserIdManager and PlatformLoginManager, so an id has to be set before the
 * request that should carry it.
 */
#include "game/server/net_manager.h"

#include <limits>

#include "game/server/compress_util.h"
#include "game/server/replies.h"
#include "game/server/requests.h"
#include "game/server/user_data_save_manager.h"
#include "tests/game/server/net_test.h"

namespace QX {
namespace {

using Json = GameServer::Json;
using Fault = GameServer::Fault;

TEST_F(NetTest, EveryFailureOfTheExchangeIsARefusalAndOneLineInTheLog) {
    // The seconds are the longest that each failure may take; the check below adds 0.2, which is
    // two frames.
    const struct {
        Fault fault;
        double seconds;
    } cases[] = {
        {Fault::Late, 15}, {Fault::Refused, 1}, {Fault::CutOff, 1}, {Fault::Empty, 1}, {Fault::NotJson, 1}};
    for (const auto& [fault, most] : cases) {
        SCOPED_TRACE(static_cast<int>(fault));
        // Cleared for each case, so the one line counted below belongs to this fault.
        errors.clear();
        server.SetFault("auth/login", fault);
        double seconds = 0;
        const auto reply = Await(NetManager::AsyncPost<RecvLogin>(ReqLogin()), &seconds);
        EXPECT_FALSE(reply.result);
        EXPECT_FALSE(reply.myInfo);
        EXPECT_LE(seconds, most + 0.2);
        EXPECT_EQ(errors.size(), 1u);
        // at throws when nothing was logged, where an index would read past the end.
        EXPECT_TRUE(errors.at(0).starts_with("[Network|Recv|auth/login] Error \n ")) << errors[0];
    }
    // The last fault of the list, NotJson, is still set here.
    EXPECT_FALSE(Await(NetManager::AsyncPostSuccess(ReqLogin())));
    server.SetFault("auth/login", Fault::None);
    EXPECT_TRUE(Await(NetManager::AsyncPostSuccess(ReqLogin())));
}

// A few packed bytes can hold more than the memory.
TEST_F(NetTest, AnAnswerThatUnpacksWithoutEndIsAFailure) {
    // Unpacked this is a little over 20 MiB. Spaces after the object are valid JSON, so the size
    // alone can make the answer fail.
    const std::string packed = CompressUtil::CompressGZip("{\"result\":true}" + std::string(20 << 20, ' '));
    const HttpServer flood([&packed](const HttpServer::Request&) {
        return HttpServer::Response{.Headers = "Content-Encoding: gzip\r\n", .Body = packed};
    });
    platform::Settings::Change({{"GameServer", flood.Address()}});
    EXPECT_FALSE(Await(NetManager::AsyncPostSuccess(ReqLogin())));
}

// Whoever hears how far a download is may ask for something else meanwhile, and may fail.
TEST_F(NetTest, WhoeverHearsOfProgressEndsNoOtherRequest) {
    const std::string packed = CompressUtil::CompressGZip(std::string(1 << 20, 'x'));
    const HttpServer files([&packed](const HttpServer::Request&) {
        return HttpServer::Response{.Headers = "Content-Encoding: gzip\r\n", .Body = packed};
    });
    const auto get = [&](std::function<void(double)> onProgress) {
        return platform::SendHttp({.Address = files.Address(), .OnProgress = std::move(onProgress)});
    };
    // Filled from inside the callback too, which runs during Advance, when the first request is
    // already in the list.
    std::vector<base::Completion<platform::HttpReply>> replies;
    double arrived = 0;
    replies.push_back(get([&](double share) {
        arrived = share;
        // The size is 1 only until the second request is added, so however often progress is told,
        // just one more starts.
        if (replies.size() == 1) replies.push_back(get({}));
        throw std::runtime_error("nobody listens");
    }));
    Advance(20);
    ASSERT_EQ(replies.size(), 2u);
    // Both must succeed although the listener threw each time it was called.
    for (const auto& reply : replies) EXPECT_TRUE(reply.IsSet() && reply.Wait().Take().IsSuccess());
    EXPECT_EQ(arrived, 1);
}

// No frame runs in this test: the task has to be done as soon as AsyncPost returns.
TEST_F(NetTest, WithoutAServerARequestFailsBeforeTheNextFrame) {
    platform::Settings::Change({{"GameServer", ""}});
    auto exchange = NetManager::AsyncPost(ReqLogin());
    ASSERT_TRUE(exchange.IsDone());
    EXPECT_FALSE(exchange.Take().result);
}

TEST_F(NetTest, AnAddressNeedsNoLastSlash) {
    std::string address = server.Address();
    address.pop_back();
    platform::Settings::Change({{"GameServer", address}});
    EXPECT_TRUE(Await(NetManager::AsyncPostSuccess(ReqLogin())));
}

TEST_F(NetTest, ARequestSaysWhoAsks) {
    Await(NetManager::AsyncPost(ReqVersion("")));
    // More than 32 bits can hold (4,294,967,295), so an id cut short on its way would show.
    UserIdManager::Instance().SetId(9'000'000'000);
    PlatformLoginManager::Instance().SetFacebookId("flora");
    Await(NetManager::AsyncPost(ReqGetFriendsList()));
    // Names another account than the linked one. The request must carry google and an empty
    // fb_uid, although flora is linked by now.
    const PlatformLoginId asked{.Google = "greta", .Facebook = ""};
    Await(NetManager::AsyncPost(ReqLogin(&asked)));

    const auto questions = server.TakeQuestions();
    ASSERT_EQ(questions.size(), 3u);
    const Json& first = questions[0].Body;
    const std::string device = first.at("device_id");
    EXPECT_EQ(device.size(), 32u);
    // Compares the whole object, so a member too many fails as well as a missing one. The device
    // id is not known beforehand and is taken from the request itself.
    EXPECT_EQ(first, Json::parse(R"({"country_code": "", "uid": 0, "device_id": ")" + device +
                                 R"(", "version": 1037, "device": "android",
                                 "fb_uid": "", "gg_uid": "", "apple_uid": ""})"));
    EXPECT_EQ(questions[1].Path, "/friends/list");
    EXPECT_EQ(questions[1].Body.at("uid"), 9'000'000'000);
    EXPECT_EQ(questions[1].Body.at("device_id"), device);
    EXPECT_EQ(questions[1].Body.at("platform"), "facebook");
    EXPECT_EQ(questions[1].Body.at("platform_uid"), "flora");
    EXPECT_EQ(questions[2].Body.at("platform"), "google");
    EXPECT_EQ(questions[2].Body.at("fb_uid"), "");
}

TEST_F(NetTest, ASavedGameGoesOutPackedAndComesBackAsText) {
    const auto login = Await(NetManager::AsyncPost<RecvLogin>(ReqLogin()));
    ASSERT_TRUE(login.result);
    EXPECT_EQ(login.saveData, "");
    // The save below has to go out under the id that this login gave, or the second login would
    // not bring it back.
    UserIdManager::Instance().SetId(login.myInfo->uid);

    const auto game = UserDataSaveManager::InitUserData();
    game->Gold.SetValue(4321);
    EXPECT_TRUE(Await(NetManager::AsyncPostSuccess(ReqSave(*game))));
    const auto questions = server.TakeQuestions();
    EXPECT_TRUE(questions.back().Packed);
    // The save travels as an object inside the request, while the login returns it as text, which
    // Load reads.
    EXPECT_TRUE(questions.back().Body.at("data").is_object());

    const auto again = Await(NetManager::AsyncPost<RecvLogin>(ReqLogin()));
    const auto loaded = UserDataSaveManager::Load(again.saveData);
    ASSERT_TRUE(loaded);
    EXPECT_EQ(loaded->Gold.Value(), 4321);

    // Gives nothing to wait for, so frames are run by hand until it has arrived.
    NetManager::PostForget("tracker/events", R"({"a":1})");
    Advance(1);
    EXPECT_FALSE(server.TakeQuestions().back().Packed);  // packing would make it longer
}

// The level 99999999999 does not fit an int and becomes its maximum, 2147483647. The second
// friend's id is far outside every integer type, and that friend still counts.
TEST_F(NetTest, OneOddNumberDoesNotCostTheReply) {
    const auto reply = base::FromJson<RecvGetFriendsList>(
        R"({"result":true,"friends":[{"kv_uid":7,"game_level":99999999999},{"kv_uid":-1e300}]})",
        JsonUtil::RequestOptions());
    ASSERT_EQ(reply.friends->size(), 2u);
    EXPECT_EQ(reply.friends->at(0).kv_uid, 7);
    EXPECT_EQ(reply.friends->at(0).game_level, std::numeric_limits<int>::max());
}

TEST_F(NetTest, OneReplyServesAllSubscribersAndIsAskedForOnce) {
    int replies = 0, refusals = 0, ends = 0;
    const auto stream = NetManager::Post(ReqLogin());
    const auto count = [&](const Recv&) { ++replies; };
    const auto early = WhereSuccess(stream).Subscribe(count, [&] { ++ends; });
    const auto refused = WhereFailed(stream).Subscribe([&](const Recv&) { ++refusals; });
    Advance(1);
    // Subscribes after the reply came and gets it without another frame: replies and ends are 2,
    // one for each subscriber, from a single request.
    const auto late = WhereSuccess(stream).Subscribe(count, [&] { ++ends; });
    EXPECT_EQ(replies, 2);
    EXPECT_EQ(refusals, 0);
    EXPECT_EQ(ends, 2);
    EXPECT_EQ(server.TakeQuestions().size(), 1u);
}

// Whoever asked may be gone when the reply comes; the request itself still arrives.
TEST_F(NetTest, AnAskerMayGo) {
    server.SetFault("*", Fault::Late);
    bool resumed = false;
    {
        base::Life screen;
        // The pointer is a parameter and not a capture: a coroutine copies its parameters into its
        // own frame, while captures stay behind in the lambda object.
        const auto ask = [](bool* resumed) -> base::Task<> {
            co_await NetManager::AsyncPost(ReqLogin());
            *resumed = true;
        };
        base::Start(screen, ask(&resumed));
        // Ten frames are enough to send the request but not for the late answer. The block then
        // ends the life of screen, and the waiting task with it.
        Advance(1);
    }
    server.SetFault("*", Fault::None);
    Advance(2);
    EXPECT_FALSE(resumed);
    EXPECT_EQ(server.TakeQuestions().size(), 1u);
}

TEST_F(NetTest, RepliesFillTheirRecords) {
    const int uid = server.Player();
    UserIdManager::Instance().SetId(uid);
    const int mail = server.AddMail(uid, "Hello", {{{"id", "1001"}, {"cnt", 20}}});

    const auto login = Await(NetManager::AsyncPost<RecvLogin>(ReqLogin()));
    // An assertion, because the next line reads the first message and would have nothing to read
    // without it.
    ASSERT_TRUE(login.messageInfo && login.messageInfo->size() == 1);
    EXPECT_EQ(login.messageInfo->at(0).umid, mail);
    const auto claimed = Await(NetManager::AsyncPost<RecvTryGetMail>(ReqTryGetMail(mail)));
    ASSERT_TRUE(claimed.data && claimed.data->rewardInfo.size() == 1);
    EXPECT_EQ(claimed.data->rewardInfo[0].id, "1001");
    // The same mail can be claimed only once; the second try is refused.
    EXPECT_FALSE(Await(NetManager::AsyncPost<RecvTryGetMail>(ReqTryGetMail(mail))).result);

    const auto found =
        Await(NetManager::AsyncPost<RecvGetRecommendFriendsList>(ReqGetRecommendFriendsList("Wren")));
    const auto friends = Pkt_FriendExtension::ConvertData(found.data);
    ASSERT_EQ(friends.size(), 1u);
    EXPECT_EQ(friends[0].Name, "Wren");
    EXPECT_EQ(friends[0].presentUID, -1);
    // A reply without a friends list converts to an empty list and not to a failure.
    EXPECT_TRUE(Pkt_FriendExtension::ConvertData(RecvGetFriendsList().friends).empty());
    EXPECT_EQ(Await(NetManager::AsyncPost<RecvSendPresents>(ReqSendPresents(friends[0].UniqueID))).sendCount,
              1);
}

// Only where the wire is not simply a member's name and value.
TEST_F(NetTest, RequestsFollowTheProtocol) {
    // No server takes part here: the request is written out and read back as JSON.
    const auto with = [](const IRequest& request) { return Json::parse(request.ToJson()); };
    EXPECT_EQ(with(ReqSendPresents(7)).at("f_uids"), Json::parse("[7]"));
    // The type of the argument chooses the meaning: true asks for all presents and sends ugid 0,
    // while a number such as 5 asks for one and sends isAll false.
    EXPECT_EQ(with(ReqReceivePresents(true)).at("ugid"), 0);
    EXPECT_EQ(with(ReqReceivePresents(5)).at("isAll"), false);
    EXPECT_FALSE(with(ReqGetRecommendFriendsList()).contains("search"));
    EXPECT_EQ(with(ReqSetProfile("Moss")).at("user_gender"), 0);
    EXPECT_FALSE(with(ReqLogin()).contains("url"));

    const auto full = base::FromJson<RecvAcceptToBeFriend>(R"({"result": false, "code": 201})");
    EXPECT_TRUE(full.IsTargetFriendsFull());
}

}  // namespace
}  // namespace QX
