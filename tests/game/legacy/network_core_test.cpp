/*
 * Tests the queues of NetworkCore with the test in the server's place. The core's send function is
 * overridden to note the index of the message and keep its callbacks until the test accepts,
 * refuses or stays silent. Pass() runs one frame and one UpdateNetwork(), so sending happens step
 * by step. Coin messages must be sent: they are numbered from 15235, remain among the unsent ones
 * until they are answered, and go out one at a time, while a login is an ordinary message that may
 * fail.
 */
#include "game/legacy/framework/network_core.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "base/scheduler.h"
#include "game/legacy/framework/must_send_queue_data.h"
#include "game/legacy/screens/login_session.h"
#include "platform/network.h"

namespace {

using namespace Legacy;
using testing::ElementsAre;
using testing::IsEmpty;

// A core whose server is the test.
class CoreWithoutServer final : public NetworkCore {
  public:
    // Holds one message at a time; a further send would replace the one still waiting for its
    // answer.
    void SendMessageToServer(const NetEventPtr& message, OnSuccess succeeded, OnFailure failed, int,
                             int) override {
        sent.push_back(message->messageIdx);
        last_ = message;
        succeeded_ = std::move(succeeded);
        failed_ = std::move(failed);
    }
    void Answer(const platform::HttpReply& reply) {
        // Emptied before the core hears of the answer, because the core may send again from within
        // that call. Clearing it afterwards would throw away the new message.
        const auto message = std::exchange(last_, nullptr);
        OnRequestFinished(reply, message, succeeded_, failed_, 0);
    }
    void Accept() { Answer({.Body = R"({"result":true})", .Status = 200}); }
    void KeepSilent() { Answer({.Error = "late", .Late = platform::HttpReply::Lateness::Answering}); }
    // The body carries the server's own verdict beside the HTTP status. Refuse(5, true), for
    // example, answers with {"result":true,"error":5} and status 400.
    void Refuse(int error, bool result) {
        Answer({.Body = R"({"result":)" + std::string(result ? "true" : "false") + R"(,"error":)" +
                        std::to_string(error) + "}",
                .Error = "Status 400",
                .Status = 400});
    }

    std::vector<int> sent;

  private:
    NetEventPtr last_;
    OnSuccess succeeded_;
    OnFailure failed_;
};

NetEventPtr Coins(int amount) {
    return std::make_shared<AmountMessage>(Enum_NetMessageType::get_coins, "/coins/get", amount);
}
NetEventPtr Ordinary() {
    return std::make_shared<LoginMessage>();
}

class NetworkCoreTest : public testing::Test {
  protected:
    // Must-send messages are held back until a user is known.
    NetworkCoreTest() { core.SetUserId("1001"); }
    // The switch belongs to the whole process, so it is put back even when a test ends early.
    ~NetworkCoreTest() override { platform::SetNetworkOff(false); }

    void Pass(double seconds = 0.01) {
        scheduler.RunFrame(seconds);
        core.UpdateNetwork();
    }
    // What the next run would find on the device.
    std::vector<int> Kept(NetworkCore& from) {
        // Filled by DescribeUnsent(). Messages and types are two texts that are read back as a
        // pair, as they would be from the device.
        std::vector<std::string> types;
        const std::string messages = from.DescribeUnsent(types);
        std::vector<int> indexes;
        for (const auto& [index, message] :
             MustSendQueueData::ToDic(messages, base::ToJson(TestJSon{std::move(types)})))
            indexes.push_back(index);
        return indexes;
    }

    base::Scheduler scheduler;
    CoreWithoutServer core;
};

TEST_F(NetworkCoreTest, MustSendMessagesAreSentAgainInTheirOrder) {
    for (int i = 0; i < 3; ++i) core.EnqueueNetworkMessage(Coins(i));
    Pass();
    Pass();  // the second one waits for the first one's answer
    EXPECT_THAT(core.sent, ElementsAre(15235));
    EXPECT_THAT(Kept(core), ElementsAre(15235, 15236, 15237)) << "the one on its way belongs to them";
    // Silence does not remove the message: it goes out again under its old index, ahead of the
    // later ones, which is why 15235 appears twice.
    core.KeepSilent();
    for (int i = 0; i < 3; ++i) {
        Pass();
        core.Accept();
    }
    EXPECT_THAT(core.sent, ElementsAre(15235, 15235, 15236, 15237));
    EXPECT_THAT(Kept(core), IsEmpty());
}

TEST_F(NetworkCoreTest, OrdinaryTrafficWaitsBehindTheMustSendQueue) {
    core.EnqueueNetworkMessage(Coins(1));
    Pass();
    core.KeepSilent();
    Pass();  // sends it again
    const NetEventPtr late = Ordinary();
    bool failed = false;
    late->onFailed = [&] { failed = true; };
    core.EnqueueNetworkMessage(late);
    Pass();
    // While a must-send message is unanswered, an ordinary one is failed at once instead of being
    // sent or queued, so its caller is not left waiting.
    EXPECT_TRUE(failed);
    EXPECT_THAT(core.sent, ElementsAre(15235, 15235));
}

TEST_F(NetworkCoreTest, WithoutAUserTheQueueWaitsButALoginPasses) {
    CoreWithoutServer fresh;
    const auto pass = [&] {
        scheduler.RunFrame(0.01);
        fresh.UpdateNetwork();
    };
    for (int i = 0; i < 2; ++i) fresh.EnqueueNetworkMessage(Coins(i));
    for (int i = 0; i < 3; ++i) pass();
    EXPECT_THAT(fresh.sent, IsEmpty());
    // The login overtakes the two waiting messages. It has to, since they cannot leave before
    // there is a user.
    fresh.EnqueueNetworkMessage(Ordinary());
    pass();
    EXPECT_THAT(fresh.sent, ElementsAre(1));
    fresh.Accept();
    fresh.SetUserId("7");
    pass();
    fresh.Accept();
    pass();
    EXPECT_THAT(fresh.sent, ElementsAre(1, 15235, 15236));
}

TEST_F(NetworkCoreTest, ARefusedMessageIsDroppedAndNotCalledBack) {
    for (const bool wasQueued : {false, true}) {
        CoreWithoutServer refusing;
        refusing.SetUserId("1001");
        refusing.EnqueueNetworkMessage(Coins(1));
        scheduler.RunFrame(0.01);
        refusing.UpdateNetwork();
        // After a silence the message is sent again from the must-send queue, so the refusal is
        // tried on both paths: on the first send and on a repeated one.
        if (wasQueued) refusing.KeepSilent();
        if (wasQueued) refusing.UpdateNetwork();
        refusing.Refuse(static_cast<int>(Enum_NetErrorCode::NotEnoughCoin), false);
        EXPECT_THAT(Kept(refusing), IsEmpty()) << wasQueued;
        EXPECT_FALSE(refusing.IsSyncingOfflineData()) << wasQueued;
    }
}

TEST_F(NetworkCoreTest, HaltErrorDropsAQueuedMessageAndTheNextOneGoesOn) {
    for (int i = 0; i < 2; ++i) core.EnqueueNetworkMessage(Coins(i));
    Pass();
    core.KeepSilent();
    Pass();
    // HaltError removes the message even though the result says true. If it stayed, it would hold
    // up 15236 for good.
    core.Refuse(static_cast<int>(Enum_NetErrorCode::HaltError), true);
    Pass();
    EXPECT_THAT(core.sent, ElementsAre(15235, 15235, 15236));
}

TEST_F(NetworkCoreTest, RetriesAsOftenAsTheMessageAllows) {
    const NetEventPtr message = Ordinary();
    // -2 stands for two repeats after the first attempt, three sends in all. The failure is
    // reported once, after the last of them.
    message->retryCount = -2;
    int failures = 0;
    message->onFailed = [&] { ++failures; };
    core.EnqueueNetworkMessage(message);
    Pass();
    // No Pass() in between: an ordinary message is repeated from within the handling of its
    // answer.
    for (int i = 0; i < 3; ++i) core.KeepSilent();
    EXPECT_THAT(core.sent, ElementsAre(1, 1, 1));
    EXPECT_EQ(failures, 1);
}

TEST_F(NetworkCoreTest, ASilentServerIsAskedEveryFiveSeconds) {
    core.EnqueueNetworkMessage(Coins(1));
    Pass();
    // Four silences in a row, each followed by more than five seconds, so that the slow rhythm is
    // certainly reached.
    for (int i = 0; i < 4; ++i) {
        core.KeepSilent();
        Pass(6);
    }
    const std::size_t before = core.sent.size();
    core.KeepSilent();
    // 100 * 0.04 makes 4 seconds, too early for another attempt. The 1.1 after that brings it to
    // 5.1.
    for (int i = 0; i < 100; ++i) Pass(0.04);
    EXPECT_EQ(core.sent.size(), before);
    Pass(1.1);
    EXPECT_EQ(core.sent.size(), before + 1);
}

TEST_F(NetworkCoreTest, LosingTheFocusLeavesNoMessageInTwoQueues) {
    core.EnqueueNetworkMessage(Coins(1));
    core.EnqueueNetworkMessage(Coins(2));
    // Saves while both messages are still waiting to be sent. They must not end up in the queue a
    // second time.
    core.CheckAndSaveUnsentMessages();
    for (int i = 0; i < 4; ++i) {
        Pass();
        // Answers only when this pass has sent something; otherwise there would be no message to
        // answer. The two spare passes give a duplicate the chance to show up.
        if (core.sent.size() == static_cast<std::size_t>(i + 1)) core.Accept();
    }
    EXPECT_THAT(core.sent, ElementsAre(15235, 15236));
}

TEST_F(NetworkCoreTest, WithoutNetworkNothingIsSentAndNothingLost) {
    platform::SetNetworkOff(true);
    core.EnqueueNetworkMessage(Coins(1));
    for (int i = 0; i < 3; ++i) Pass();
    EXPECT_THAT(core.sent, IsEmpty());
    platform::SetNetworkOff(false);
    // The message waited through the outage and leaves with the first pass after it, without being
    // enqueued again.
    Pass();
    EXPECT_THAT(core.sent, ElementsAre(15235));
}

TEST(MustSendQueue, ReadsUpToTheFirstFault) {
    NetworkCore::MustSendQueue queue;
    for (int index : {15235, 15236, 15237}) {
        queue[index] = Coins(index);
        // No core has numbered these, so the index is set by hand to match the key.
        queue[index]->messageIdx = index;
    }
    std::vector<std::string> types;
    const std::string messages = MustSendQueueData::GetJSonString(queue, types);
    const auto count = [&](std::vector<std::string> names) {
        return MustSendQueueData::ToDic(messages, base::ToJson(TestJSon{std::move(names)})).size();
    };
    EXPECT_EQ(count(types), 3U);
    // Reading stops at the unknown type. The third message is lost as well although its type is
    // known, since sending it without the second would break the order.
    EXPECT_EQ(count({types[0], "NobodyKnows", types[2]}), 1U);
    // Two types for three messages: the texts cannot be matched, so not even the first two are
    // taken.
    EXPECT_EQ(count({types[0], types[1]}), 0U) << "files that do not belong together";
    EXPECT_EQ(MustSendQueueData::ToDic("{nonsense", "{}").size(), 0U);
}

}  // namespace
