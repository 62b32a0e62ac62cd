/*
 * Runs the quest manager inside a whole game and checks which quests open, what completing one
 * takes and pays, and what a restart keeps. The tests call Start first, then change the player's
 * data directly and ask the services for the outcome. The last but one replaces the service behind
 * a view by a small class that notes each call, and the last needs no game at all.
 */
#include "game/data/enums/item_names.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/quest_pass_rate_data_local.h"
#include "game/progress/quest/quest_manager.h"
#include "game/ui/neighbours.h"

#include <gmock/gmock.h>

#include "base/message_broker.h"
#include "game/board/messages.h"
#include "game/data/save/user_data.h"
#include "game/progress/customers/event_customer_controller.h"
#include "game/progress/quest_views/quest_info.h"
#include "game/ui/screen_manager.h"
#include "tests/support/game_driver.h"
#include "tests/support/scene_service.h"

using namespace QX;
using testing::ElementsAre;

namespace {

class QuestsTest : public testing::Test {
  protected:
    // These accessors look up the current objects at each call. A reference kept over game_.Kill()
    // would belong to the ended game.
    UserData& Player() { return *UserData::Instance; }
    QuestManager& Quests() { return SceneService<QuestManager>(); }
    MergeBoardLocal& Board() { return *Player().DictBoardLocals.At(MergeBoardIdent::Main); }

    // Asks for one GardenTool_02.
    void Start() {
        // The services and the player's data are there only after the game has come up, so each
        // test that uses them begins with this.
        game_.WaitFor("the game", [] { return ScreenManager::Instance != nullptr; });
        game_.Frames(5);
    }
    MergeItemPtr Lay(int column, int row, ItemType type) {
        // Puts the item straight into the board's data in place of what was there, and sends no
        // message. The returned pointer is the item on the board, so a test can still change its
        // flags.
        return Board().BoardItems.At(column, row) = MergeItemLocalFactory::CreateDefault(type);
    }

    GameDriver game_;
};

const ItemType trowel = ItemType::GardenTool_02;

}  // namespace

TEST_F(QuestsTest, OnlyUsableItemsCountAndTheUppermostIsTaken) {
    Start();
    // One trowel is locked, one is in a bubble and one is not possible on the board, so none may
    // count for the quest.
    Lay(2, 2, trowel)->Lock = true;
    Lay(3, 2, trowel)->InsideBubble = true;
    Lay(4, 2, trowel)->PossibleBoard = false;
    EXPECT_FALSE(Quests().CompleteQuest(1000));
    EXPECT_THAT(Player().Quest->Opened.Items(), ElementsAre(1000));

    const MergeItemPtr lower = Lay(2, 5, trowel), upper = Lay(4, 3, trowel);
    // Lay tells nobody, so this message makes the quests count the board again.
    base::Publish(ItemSpawn{});
    game_.Frames(2);
    // Counts quests that can be completed, not items: two trowels lie ready, and it is 1.
    EXPECT_EQ(Quests().CompleteCount().Value(), 1);
    EXPECT_TRUE(Quests().CompleteQuest(1000));
    EXPECT_EQ(Board().BoardItems.At(4, 3), nullptr);
    // Row 3 is above row 5, so the trowel there is used up and the lower one stays the same
    // object.
    EXPECT_EQ(Board().BoardItems.At(2, 5), lower);
    EXPECT_EQ(Player().Gold.Value(), 20);
    EXPECT_THAT(Player().Quest->Completed.Items(), ElementsAre(1000));
    EXPECT_THAT(Player().Quest->Opened.Items(), ElementsAre(1010)) << "the next customer comes";
    EXPECT_FALSE(Quests().CompleteQuest(1000)) << "paid once";
    // After a kill only what was saved is left, so the payment and the completed quest must have
    // reached the save.
    game_.Kill();
    Start();
    EXPECT_EQ(Player().Gold.Value(), 20);
    EXPECT_THAT(Player().Quest->Completed.Items(), ElementsAre(1000));
}

TEST_F(QuestsTest, ACustomerWhoIsSoughtMayBeServedBeforeHeHasShownHimself) {
    Start();
    Lay(4, 3, trowel);
    // The customer is pointed at before the board opens, so that he is sought from the start.
    EventCustomerController::PointAt(1000);
    ScreenManager::Instance->TransitionInGame();
    game_.WaitFor("the customer", [this] { return game_.Find("Customer_1000") != nullptr; });
    auto& customer = game_.Need("Customer_1000").Need<EventCustomer>();
    // Completes as soon as the object exists, without first giving him time to appear. The work is
    // bound to his own life.
    base::Start(customer.GetLife(), customer.Complete());
    game_.Advance(1);
    EXPECT_EQ(game_.Find("Customer_1000"), nullptr);
    EXPECT_EQ(Player().Gold.Value(), 20);
}

TEST_F(QuestsTest, WhoIsThroughWithTheFirstLevelGoesOnWithTheSecond) {
    Start();
    // Completes the ten quests from 1000 to 1090 without their items.
    for (int id = 1000; id <= 1090; id += 10) Quests().CompleteQuest_Force(id);
    Quests().CheckOpen();
    EXPECT_EQ(Quests().GetQuestCount(), 0);
    // The change of level has to open new quests by itself, as CheckOpen is not called again.
    Player().Level.SetValue(2);
    EXPECT_GT(Quests().GetQuestCount(), 0);
}

TEST_F(QuestsTest, WhoRisesQuicklyGetsTheLessonsWishesFirst) {
    Start();
    Quests().CompleteQuest_Force(1000);
    Player().Level.SetValue(2);
    Player().Quest->Opened.Clear();
    // Six quests, 100 to 150, stand open although the lessons have only got past 1000.
    for (int id = 100; id <= 150; id += 10) Player().Quest->Opened.Add(id);  // as they once came to him
    Quests().Initialize();
    // After Initialize the six have given way to 1010, and 1020 and 1030 follow one at a time.
    // Only then may several be open together.
    for (int id = 1010; id <= 1030; id += 10) {
        EXPECT_THAT(Player().Quest->Opened.Items(), ElementsAre(id));
        Quests().CompleteQuest_Force(id);
        Quests().CheckOpen();
    }
    EXPECT_GT(Quests().GetQuestCount(), 1);
}

TEST_F(QuestsTest, OnAFullBoardSomethingCanBeSoldBeforeItsLesson) {
    Start();
    ScreenManager::Instance->TransitionInGame();
    game_.Advance(3);
    const auto& possible = SceneService<IContentPossible>();
    EXPECT_FALSE(possible.PossibleSale(ItemType::Flower_01));
    // Fills the free cells of the 7 by 9 board and leaves the others as they are, so no cell is
    // empty afterwards and the sale of a flower becomes possible.
    for (int row = 0; row < 9; ++row)
        for (int column = 0; column < 7; ++column)
            if (!Board().BoardItems.At(column, row)) Lay(column, row, ItemType::Flower_01);
    EXPECT_TRUE(possible.PossibleSale(ItemType::Flower_01));
    EXPECT_FALSE(possible.PossibleSale(trowel)) << "the first wishes need it";
}

TEST_F(QuestsTest, QuestsThatAnUpdateTookAwayMakeRoomForOthers) {
    Start();
    Player().Quest->Opened.Clear();
    for (int id = 1; id <= 12; ++id) Player().Quest->Opened.Add(id);
    Quests().Initialize();
    // Twelve entries without a quest behind them must not take up places, so the first lesson
    // opens as if the list were empty.
    EXPECT_THAT(Player().Quest->Opened.Items(), ElementsAre(1000));
}

namespace {

struct PlantedQuest final : QuestProgressItem, ICustomQuestProgress {
    // The one wish has 1 of 1, so the quest is ready to be handed in. Area and index together give
    // the "Bed2" expected below.
    PlantedQuest() : QuestProgressItem(1, {{.Type = trowel, .Cur = 1, .Goal = 1}}, "Custom") {}
    std::string AreaKey() const override { return "Bed"; }
    int ObjIndex() const override { return 2; }
};

struct Grounds final : ICustomQuests {
    const base::ReactiveProperty<int>& CompleteCount() const override { return count; }
    std::vector<std::shared_ptr<const IQuestProgress>> GetCurrentQuestProgresses() const override {
        return {};
    }
    std::string GetActor(int) const override { return {}; }
    std::vector<ItemType> GetReward(int) const override { return {ItemType::Energy_01}; }
    // Accepts every call and notes it. A second tap is therefore not refused here, and the view
    // has to hold it back.
    bool CompleteQuest(int, const std::string& mapArea, int index) override {
        completed.push_back(mapArea + std::to_string(index));
        return true;
    }
    base::ReactiveProperty<int> count;
    std::vector<std::string> completed;
};

}  // namespace

TEST_F(QuestsTest, AQuestOfTheGroundsIsHandedInOnceHoweverOftenTheButtonIsTapped) {
    Start();
    Grounds grounds;
    // A child of the scene's container: it gives out grounds for ICustomQuests and leaves other
    // requests to its parent. It is declared after grounds, so it goes first.
    base::Container planted(&game_.App().CurrentScene()->Container());
    planted.Single<ICustomQuests>().Instance(grounds);
    // A further copy of the view is made beside the present one, with the container above, so that
    // its button reaches grounds.
    engine::Object& views = *UIViewQuestInfoItem::Instance->GetObject().Parent();
    game_.App().Templates().Instantiate("Views/QuestInfoItem", views, &planted);
    SceneService<IQuestInfo>().Show(std::make_shared<PlantedQuest>());
    game_.Advance(1);
    game_.TapHastily("QuestInfoItem/Panel/Complete", 3, 4);
    game_.Advance(1);
    EXPECT_THAT(grounds.completed, ElementsAre("Bed2"));
    EXPECT_EQ(game_.Find("QuestInfoItem"), nullptr) << "the view has closed";
}

TEST(QuestPassRateTest, CountsStartsAndTheGameStartsBetween) {
    using Status = QuestPassRateDataLocal::Status;
    QuestPassRateDataLocal records;
    records.SetStatus(MergeBoardIdent::Main, 12, Status::Start);
    records.SetStatus(MergeBoardIdent::LemonTree, 12, Status::Start);
    records.IncConnectCount();
    records.SetStatus(MergeBoardIdent::Main, 12, Status::Clear);
    records.IncConnectCount();
    // The second start of quest 12 on Main makes RepeatCount 2, and the two game starts since the
    // first make ConnectCount 2. The same number on LemonTree has a record of its own.
    const auto& again = records.SetStatus(MergeBoardIdent::Main, 12, Status::Start);
    EXPECT_EQ(again.RepeatCount, 2);
    EXPECT_EQ(again.ConnectCount, 2);

    records.IncCategoryCount(MergeBoardIdent::Main);
    // Counting the category leaves both records for Main, but for LemonTree it brings them from
    // two to one.
    EXPECT_EQ(records.Datas.size(), 2u);
    records.IncCategoryCount(MergeBoardIdent::LemonTree);
    EXPECT_EQ(records.Datas.size(), 1u);
    EXPECT_EQ(records.GetCategoryCount(MergeBoardIdent::LemonTree), 1);
}
