#include <gmock/gmock.h>

#include <algorithm>

#include "engine/core/app.h"
#include "game/community/friends/friend_actions.h"
#include "game/community/friends/gift_track.h"
#include "game/community/friends/interactions.h"
#include "game/community/friends/views/ui_view_friends.h"
#include "game/community/friends_manager.h"
#include "game/community/profile/portraits.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/save/friends_data_local.h"
#include "game/server/net_manager.h"
#include "game/server/requests.h"
#include "game/server/user_data_save_manager.h"
#include "game/util/game_time.h"
#include "tests/server/game_server.h"
#include "tests/support/game_driver.h"
#include "tests/support/scene_service.h"

namespace QX {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

// A player at home, and his village.
struct FriendsTest : testing::Test {
    FriendsTest() {
        game.Server().FillVillage();
        game.SetClock(base::DateTime(2026, 3, 2, 23, 30));
        game.SkipTutorial();
        game.Frames(2);
        game.WaitFor("the game", [this] { return game.App().CurrentScene()->Name() == "SceneGame"; });
        friends = &SceneService<FriendsManager>();
        game.Server().TakeQuestions();
    }

    template <class T>
    static base::Task<> Await(base::Task<T> task, std::optional<T>& answer) {
        answer = co_await task;
    }
    template <class T>
    T Answer(base::Task<T> task) {
        std::optional<T> answer;
        base::Life life;
        base::Start(life, Await(std::move(task), answer));
        game.WaitFor("an answer", [&] { return answer.has_value(); });
        return *answer;
    }

    std::vector<std::string> Names(base::Task<FriendsManager::Friends> task) {
        std::vector<std::string> names;
        for (const ListedFriend& listed : Answer(std::move(task))) names.push_back(RecordOf(listed).Name);
        return names;
    }

    GameDriver game;
    FriendsManager* friends = nullptr;
};

TEST_F(FriendsTest, ListsComeFromTheServerOnceInAWhileAndStayWithoutIt) {
    EXPECT_THAT(Names(friends->GetMyPresentList()), ElementsAre("Alder", "Bryony", "이끼"));
    EXPECT_THAT(Names(friends->GetReceivedList()), ElementsAre("Clover 🌻👩🏽‍🌾🫖", "<b>Dill"));
    const auto questions = game.Server().TakeQuestions();
    EXPECT_EQ(std::ranges::count(questions, "/friends/list", &GameServer::Question::Path), 1);
    EXPECT_EQ(friends->Book().GetPresentCount(), 2);
    EXPECT_EQ(Names(friends->GetRecommendedList()).size(), 5u);
    EXPECT_THAT(Names(friends->GetRecommendedList("Busy")), ElementsAre("Busy"));

    for (const auto fault :
         {GameServer::Fault::Refused, GameServer::Fault::Empty, GameServer::Fault::CutOff}) {
        game.Server().SetFault("*", fault);
        game.Advance(11);
        EXPECT_EQ(Names(friends->GetMyPresentList()).size(), 3u);
        EXPECT_EQ(Names(friends->GetRecommendedList()).size(), 5u);
    }
    friends->SetMyList(std::nullopt);  // an answer that forgot its list
    EXPECT_EQ(friends->Book().Data().MyList.Count(), 3);
}

TEST_F(FriendsTest, OneGiftADayAlsoToWhoComesBack) {
    Names(friends->GetMyList());
    FriendsBook& book = friends->Book();
    const DataFriend alder = book.Data().MyList.begin()->second;
    book.AddInteraction(alder.UniqueID, Interactions::Give);
    book.SetMyList({});
    book.SetMyList({alder});
    EXPECT_FALSE(book.CheckInteraction(alder.UniqueID, Interactions::Give));
    game.Step(31 * 60);  // midnight
    EXPECT_TRUE(book.CheckInteraction(alder.UniqueID, Interactions::Give));
}

TEST_F(FriendsTest, TheVillageComesByItself) {
    FakeFriends& fakes = friends->Fakes();
    friends->Init_Fake();
    EXPECT_THAT(friends->Book().GetFakeFriends(FakeFriendStatus::Received), ElementsAre(-1));
    fakes.SetStatus(-1, FakeFriendStatus::Friend);
    friends->Init_Fake();
    friends->Init_Fake();
    EXPECT_EQ(friends->Book().GetPresentCount(), 1);
    game.Server().SetFault("/gift/receive", GameServer::Fault::ResultFalse);  // the village needs no server
    EXPECT_THAT(Answer(SceneService<FriendActions>().TakeAllGifts()), ElementsAre(-1));
    EXPECT_EQ(friends->Book().Data().CurrentPresentCount.Value(), 1);
    fakes.SetStatus(-1, FakeFriendStatus::Reject);
    friends->Init_Fake();
    EXPECT_THAT(friends->Book().GetFakeFriends(FakeFriendStatus::Received), IsEmpty());
    fakes.SetStatus(-99, FakeFriendStatus::Friend);  // of a longer list
    EXPECT_EQ(friends->Book().Data().FakeFriendSaveDatas.Count(), 1);
}

TEST_F(FriendsTest, VillagersBringGiftsAsOftenAsIsWrittenOfThem) {
    FriendActions& actions = SceneService<FriendActions>();
    constexpr int daily = -1, everyOtherDay = -2, threeInAll = -4;
    std::map<int, int> gifts;
    for (const int villager : {daily, everyOtherDay, threeInAll})
        friends->Fakes().SetStatus(villager, FakeFriendStatus::Friend);
    for (int day = 0; day < 6; ++day, game.Step(24 * 60 * 60))
        for (int visit = 0; visit < 2; ++visit) {
            friends->Init_Fake();
            for (const int villager : {daily, everyOtherDay, threeInAll})
                gifts[villager] += Answer(actions.TakeGift(villager));
        }
    EXPECT_THAT(gifts, ElementsAre(Pair(threeInAll, 3), Pair(everyOtherDay, 3), Pair(daily, 6)));
}

// Whatever is asked, a server that fails changes nothing, and the next try does it.
TEST_F(FriendsTest, WhatFailsCanBeDoneAgain) {
    FriendActions& actions = SceneService<FriendActions>();
    Names(friends->GetMyPresentList());
    FriendsDataLocal& data = friends->Book().Data();
    const int gardener = game.Server().Player();
    const int bryony = std::next(data.MyList.begin())->first, clover = data.ReceivedList.begin()->first;

    game.Server().SetFault("*", GameServer::Fault::ResultFalse);
    EXPECT_FALSE(Answer(actions.SendGift(bryony)));
    EXPECT_FALSE(Answer(actions.TakeGift(bryony)));
    EXPECT_FALSE(Answer(actions.Accept(clover)));
    EXPECT_FALSE(Answer(actions.Remove(bryony)));
    game.Server().SetFault("*", GameServer::Fault::None);
    EXPECT_TRUE(Answer(actions.SendGift(bryony)));
    EXPECT_FALSE(Answer(actions.SendGift(bryony)));
    EXPECT_EQ(game.Server().GetAccount(bryony).gifts.size(), 1u);
    EXPECT_TRUE(Answer(actions.TakeGift(bryony)));
    EXPECT_FALSE(Answer(actions.TakeGift(bryony)));
    EXPECT_EQ(data.CurrentPresentCount.Value(), 1);
    EXPECT_TRUE(Answer(actions.Accept(clover)));
    EXPECT_THAT(game.Server().GetAccount(clover).friends, ElementsAre(gardener));
    EXPECT_TRUE(Answer(actions.Remove(clover)));
    EXPECT_EQ(data.MyList.Count(), 3);
}

TEST_F(FriendsTest, AskingIsTakenBackAndAnswered) {
    FriendActions& actions = SceneService<FriendActions>();
    Names(friends->GetMyList());
    FriendsDataLocal& data = friends->Book().Data();
    const auto found = [this](const char* name) {
        return std::get<DataFriend>(Answer(friends->GetRecommendedList(name)).at(0));
    };
    const DataFriend fern = found("Fern");
    game.Server().SetFault("*", GameServer::Fault::CutOff);
    EXPECT_FALSE(Answer(actions.Ask(fern, true)));
    game.Server().SetFault("*", GameServer::Fault::None);
    EXPECT_FALSE(Answer(actions.Ask(found("Popular"), true)));  // whose list is full
    EXPECT_FALSE(Answer(actions.Ask(found("Busy"), true)));
    EXPECT_EQ(data.RequestList.Count(), 0);
    EXPECT_TRUE(Answer(actions.Ask(fern, true)));
    EXPECT_TRUE(actions.IsAsked(fern.UniqueID));

    game.Server().SetFault("*", GameServer::Fault::ResultFalse);
    EXPECT_FALSE(Answer(actions.CancelAsking(fern.UniqueID)));
    EXPECT_TRUE(actions.IsAsked(fern.UniqueID));
    game.Server().SetFault("*", GameServer::Fault::None);
    EXPECT_TRUE(Answer(actions.CancelAsking(fern.UniqueID)));
    EXPECT_THAT(game.Server().GetAccount(fern.UniqueID).askedBy, IsEmpty());
    game.Server().TakeQuestions();
    EXPECT_FALSE(Answer(actions.CancelAsking(fern.UniqueID)));
    EXPECT_TRUE(game.Server().TakeQuestions().empty());

    const int clover = data.ReceivedList.begin()->first;
    EXPECT_TRUE(Answer(actions.Reject(clover)));
    EXPECT_FALSE(data.ReceivedList.ContainsKey(clover));
    EXPECT_EQ(game.Server().GetAccount(game.Server().Player()).askedBy.size(), 1u);
}

// The server gave the gifts away, and its answer got lost. Each counts once, whichever way that comes out.
TEST_F(FriendsTest, AGiftWhoseAnswerGotLostCountsOnce) {
    FriendActions& actions = SceneService<FriendActions>();
    Names(friends->GetMyPresentList());
    FriendsDataLocal& data = friends->Book().Data();
    const int bryony = data.PresentList.begin()->first;

    game.Server().SetFault("/gift/receive", GameServer::Fault::Refused);
    EXPECT_FALSE(Answer(actions.TakeGift(bryony)));
    game.Server().SetFault("/gift/receive", GameServer::Fault::None);
    EXPECT_TRUE(Answer(actions.TakeGift(bryony)));  // the next try finds nothing there any more
    EXPECT_EQ(data.CurrentPresentCount.Value(), 1);

    game.Server().SetFault("/gift/receive", GameServer::Fault::Refused);
    EXPECT_THAT(Answer(actions.TakeAllGifts()), IsEmpty());
    EXPECT_EQ(data.CurrentPresentCount.Value(), 1);
    game.Server().SetFault("/gift/receive", GameServer::Fault::None);
    for (int i = 0; i < 2; ++i) {
        game.Advance(11);
        Names(friends->GetMyPresentList());  // the next list misses it
        EXPECT_EQ(data.CurrentPresentCount.Value(), 2);
        EXPECT_EQ(friends->Book().GetPresentCount(), 0);
    }
}

// Yesterday's gift was given away, and its answer got lost: today's is another one.
TEST_F(FriendsTest, AGiftWhoseAnswerGotLostLeavesTheNextDayAlone) {
    FriendActions& actions = SceneService<FriendActions>();
    Names(friends->GetMyPresentList());
    const int bryony = friends->Book().Data().PresentList.begin()->first;
    game.Server().SetFault("/gift/receive", GameServer::Fault::Refused);
    EXPECT_FALSE(Answer(actions.TakeGift(bryony)));
    game.Server().SetFault("/gift/receive", GameServer::Fault::None);
    game.Step(31 * 60);  // midnight
    ReqSendPresents next(game.Server().Player());
    next.uid = bryony;
    EXPECT_TRUE(Answer(NetManager::AsyncPostSuccess(next)));
    Names(friends->GetMyPresentList());
    EXPECT_EQ(friends->Book().Data().CurrentPresentCount.Value(), 1);
    EXPECT_TRUE(actions.CanTake(bryony));
}

TEST_F(FriendsTest, TwoWhoAskedEachOtherOnlyNeedAYes) {
    FriendActions& actions = SceneService<FriendActions>();
    Names(friends->GetMyList());
    FriendsDataLocal& data = friends->Book().Data();
    const int clover = data.ReceivedList.begin()->first;
    friends->Book().AddtoRequestList(data.ReceivedList.At(clover));
    EXPECT_FALSE(actions.IsAsked(clover));
    EXPECT_TRUE(friends->Sent().empty());
    EXPECT_TRUE(Answer(actions.Accept(clover)));
    EXPECT_TRUE(actions.Friend(clover));
    EXPECT_FALSE(data.RequestList.ContainsKey(clover));
}

TEST_F(FriendsTest, ASilentServerKeepsNoWindowShut) {
    Names(friends->GetMyPresentList());
    game.Advance(11);
    game.Server().SetFault("*", GameServer::Fault::Late);
    base::Start(game.SceneLife(), UIViewFriends::Instance->SetViewAsync());
    game.Advance(0.5);
    EXPECT_THAT(game.Objects("Card/Name"), testing::HasSubstr("Alder"));
    game.Tap("Friends/Panel/Manage");
    game.Advance(0.5);
    game.Tap("Tabs/Line/Requests");
    game.Advance(0.5);
    EXPECT_THAT(game.Objects("Card/Name"), testing::HasSubstr("Clover"));
    game.Server().SetFault("*", GameServer::Fault::None);
}

// What was pressed while it popped in or out is not forgotten.
TEST_F(FriendsTest, ALockThatEndsDuringTheAnimationHidesTheMailAfterIt) {
    game.App();
    base::Life life;
    bool isShown = false;
    const auto show = [](bool& shown) -> base::Task<> {
        co_await UIViewFriends::Instance->SetViewAsync();
        shown = true;
    };
    base::Start(life, show(isShown));
    game.WaitFor("the friends", [&isShown] { return isShown; });
    FXUIView& mail = game.Need("Friends/Panel/MyList/Mail").Need<FXUIView>();
    base::Subscription first = mail.ScopeLock();
    game.Advance(0.2);
    first.End();
    game.Advance(0.2);
    EXPECT_TRUE(mail.Picture().ActiveSelf());
    game.Advance(1);
    EXPECT_FALSE(mail.Picture().ActiveSelf());
    {
        const base::Subscription second = mail.ScopeLock(), third = mail.ScopeLock();
        first = {};
        game.Advance(1);
        EXPECT_TRUE(mail.Picture().ActiveSelf());
    }
    game.Advance(1);
    EXPECT_FALSE(mail.Picture().ActiveSelf());
}

// The first hint comes late; by then the player may have moved on.
TEST_F(FriendsTest, AHintDoesNotComeBehindItsStep) {
    const engine::Object* const button = game.App().CurrentScene()->Root().FindDescendant("ButtonFriends");
    const engine::Object* const hint = button->FindChild("Hint");
    friends->Book().TryTutorial_Force(0);
    game.Advance(1);
    EXPECT_FALSE(hint->ActiveSelf());
    game.Advance(1);
    EXPECT_TRUE(hint->ActiveSelf());
    friends->Book().TryTutorial_Force(1);
    friends->Book().TryTutorial_Force(0);
    friends->Book().TryTutorial(1);
    game.Advance(2);
    EXPECT_FALSE(hint->ActiveSelf());
}

// A face is named by the player's document, which the server may have written.
TEST_F(FriendsTest, AnyFaceNameIsOnlyAName) {
    DataFriend record;
    record.UniqueID = 7;
    const engine::Sprite* const usual = Portraits::Of(record);
    for (const char* const name : {"../UI/Panel", "/etc/passwd", "..\\Mira", "Nobody"}) {
        record.ProfileImg = name;
        EXPECT_EQ(Portraits::Of(record), usual) << name;
    }
}

TEST_F(FriendsTest, AFullTrackGivesItsPresentOnce) {
    GiftTrack track(*UserData::Instance, *UserDataSaveManager::Instance, SceneService<GiftGiver>());
    const int energy = EnergyManager::Instance->Energy().Value();
    track.Add(track.Need() + 1);
    EXPECT_EQ(track.TryTake({}).size(), 1u);
    EXPECT_TRUE(track.TryTake({}).empty());
    EXPECT_EQ(track.Have(), 1);
    EXPECT_EQ(EnergyManager::Instance->Energy().Value(), energy + 20);
}

TEST_F(FriendsTest, TheTrackGoesFromPresentToPresentAndBeginsAnew) {
    GiftTrack track(*UserData::Instance, *UserDataSaveManager::Instance, SceneService<GiftGiver>());
    std::vector<int> needs;
    for (int i = 0; i < 5; ++i) {
        needs.push_back(track.Need());
        track.Add(track.Need());
        EXPECT_FALSE(track.TryTake({}).empty());
    }
    EXPECT_THAT(needs, ElementsAre(3, 5, 7, 10, 3));
}

TEST_F(FriendsTest, NobodyIsAskedBeyondTheLimit) {
    FriendActions& actions = SceneService<FriendActions>();
    Names(friends->GetMyList());
    const DataFriend fern = std::get<DataFriend>(Answer(friends->GetRecommendedList("Fern")).at(0));
    for (int i = 0; i < friends->MaxFriendRequestCount(); ++i)
        friends->Book().Data().RequestList.Set(9000 + i, {});
    EXPECT_FALSE(Answer(actions.Ask(fern, false)));
    EXPECT_TRUE(game.Server().GetAccount(fern.UniqueID).askedBy.empty());
}

TEST(Friends, FamiliarityGrowsWithTheGifts) {
    DataFriend record;
    record.InteractionCount = {{Interactions::Give, 3}, {Interactions::Receive, 2}};
    EXPECT_EQ(Interactions::Familiarity(record), 9);
    record.InteractionCount[Interactions::Give] = 1'000'000;
    EXPECT_EQ(Interactions::Familiarity(record), 99999);
}

}  // namespace
}  // namespace QX
