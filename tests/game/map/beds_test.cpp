#include "engine/ui/view.h"
#include "game/board/services/owned_items.h"
#include "game/data/calc_item.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/enums/item_names.h"
#include "game/map/game_pools.h"
#include "game/map/pan_and_zoom_extension.h"
#include "game/map/slots/change_object_manager.h"
#include "game/map/slots/custom_quest_manager.h"
#include "game/map/slots/ui_view_change_object.h"
#include "game/map/story/dialogue_manager.h"
#include "game/ui/ui_view_manager.h"
#include "game/util/loc_format.h"
#include "game/util/time_util.h"
#include "tests/game/map/grounds_test.h"
#include "tests/support/scene_service.h"

namespace QX {
namespace {

constexpr ItemType Price = ItemType::GardenTool_02;

class BedsTest : public GroundsTest {
  protected:
    BedsTest() { OutGame::Instance->Test_DialogueOff = true; }

    void Open(int bed = 0) {
        game.Hold("Bed" + std::to_string(bed), 0.8);
        game.Advance(1);
    }
    void Plant(int variant = 0) {
        ChangeObjectManager::Instance->TryChange(Bed(), false);
        game.Advance(1);
        ChangeObjectManager::Instance->SetChangeableInfo(variant);
        ChangeObjectManager::Instance->Change();
        game.Advance(1);
    }
    const engine::Sprite* Seen(int bed = 0) {
        return Bed(bed).GetObject().FindChild("Plant")->Need<engine::SpriteRenderer>().GetSprite();
    }
    static const engine::Sprite* Picture(std::string_view name) {
        return engine::FindSprite("Lobby/" + std::string(name));
    }
    static int Owned() { return SceneService<OwnedItems>().GetTotalUsableItemCount(Price); }
};

TEST_F(BedsTest, WhatIsChosenIsSeenPaidForAndSaved) {
    const int before = Owned();
    ASSERT_GT(before, 1);
    Open();
    game.Tap("CardA");
    game.Advance(1);
    EXPECT_EQ(Seen(), Picture("Planted_Daisies"));
    EXPECT_EQ(Planted(), nullptr);
    game.TapHastily("Confirm", 2, 8);
    game.Advance(1);
    EXPECT_EQ(Owned(), before - 1);
    EXPECT_FALSE(UIViewChangeObject::Instance->IsShown());
    game.Kill();
    game.EnterGrounds();
    EXPECT_EQ(Owned(), before - 1);
    ASSERT_NE(Planted(), nullptr);
    EXPECT_EQ(Planted()->ImageIndex, 0);
}

TEST_F(BedsTest, TheFirstLessonGivesItsFlowersOnceHoweverOftenItBegins) {
    for (int time = 0; time < 2; ++time) {
        UIViewChangeObject::Instance->GiveTutorialFlowers();
        ChangeObjectManager::Instance->TryChange(Bed(), true);
        game.Advance(1);
        EXPECT_EQ(SceneService<OwnedItems>().GetInventoryItemCount(ItemType::Flower_tulip_04), 2);
        UIViewManager::Instance->HideAll();
        game.Advance(1);
    }
}

TEST_F(BedsTest, TheLessonAsksForTheButtonOnlyWhenItIsReady) {
    const auto isAsked = [&] {
        game.Advance(5);  // the text is written letter by letter
        return game.Objects("Tutorial/Label").find(GameUtils::LocFormat("TUTORIAL_ChangeObject2")) !=
               std::string::npos;
    };
    ChangeObjectManager::Instance->TryChange(Bed(), true);
    game.Advance(1);
    game.Tap("ChangeObject/Background");
    EXPECT_FALSE(isAsked());
    game.Tap("CardA");
    EXPECT_TRUE(isAsked());
}

// Whatever closes the choice, nothing of it is left.
TEST_F(BedsTest, ClosingTheChoiceByAnyWayLeavesTheBedAsItWas) {
    const int before = Owned();
    auto& fingers = OutGame::Instance->cameraManager->Camera().GetObject().Need<PanAndZoom_Extension>();
    const std::vector<std::function<void()>> ways{[&] { game.Back(); }, [&] { game.Tap("Cancel"); },
                                                  [&] { UIViewManager::Instance->HideAll(); },
                                                  [&] { engine::UIView::Find("ChangeObject")->Hide(true); }};
    for (const auto& close : ways) {
        Open();
        game.Tap("CardA");
        EXPECT_FALSE(fingers.AllowPan);
        close();
        game.Advance(1);
        EXPECT_EQ(Seen(), nullptr);
        EXPECT_TRUE(fingers.AllowPan);
        EXPECT_EQ(Owned(), before);
    }
}

TEST_F(BedsTest, ItGrowsByTheGamesClockAndBringsItsWish) {
    Plant();
    game.Advance(2);
    EXPECT_EQ(Seen(), Picture("Planted_Daisies"));
    PassHours(1);
    EXPECT_EQ(Seen(), Picture("Grown_Daisies"));
    EXPECT_NE(game.Find("QuestMark"), nullptr);
    game.Restart();
    game.EnterGrounds();  // an hour has passed for nobody: the clock's offset is gone
    EXPECT_EQ(Seen(), Picture("Planted_Daisies"));
}

TEST_F(BedsTest, ARipeBedThatIsHeldStaysRipe) {
    Plant();
    PassHours(1);
    ChangeObjectManager::Instance->TryChange(Bed(), false);
    game.Advance(1);
    game.Tap("CardB");
    game.Back();
    game.Advance(1);
    EXPECT_EQ(Seen(), Picture("Grown_Daisies"));
}

TEST_F(BedsTest, AStoryThatWaitedForThePlayerShowsItsPlace) {
    UserData::Instance->DialogueData->AddCompletedOneTime(100);
    UserData::Instance->MapData->SetChangeable("Meadow", 0, "11", 0);
    game.Restart();
    game.Advance(4);  // in a room
    PassHours(40);
    game.EnterGrounds();
    game.Advance(2);
    const engine::Object& bed = *OutGame::Instance->mapManager->GetChangeableTransform("Meadow", 0);
    const float way =
        (bed.GetTransform().WorldPosition() - CameraManager::Main()->View().Center()).SquaredLength();
    EXPECT_LT(way, 300 * 300);
}

TEST_F(BedsTest, WhatWasPlantedYearsAheadOfAClockPutRightIsGrown) {
    Plant();
    game.SetClock(TimeUtil::Now().AddDays(-4 * 365));
    game.Advance(2);
    EXPECT_EQ(Seen(), Picture("Grown_Daisies"));
}

TEST_F(BedsTest, AGrantedWishPaysOnceAndFreesTheBed) {
    Plant();
    PassHours(1);
    const int before = Owned();
    const int energy = EnergyManager::Instance->Energy().Value();
    const int coins = FundManager::Instance->Gold().Value();
    CustomQuestManager& wishes = *CustomQuestManager::Instance;
    EXPECT_EQ(wishes.CompleteCount().Value(), 1);
    EXPECT_TRUE(wishes.CompleteQuest(1, "FrontGate", 0));
    EXPECT_FALSE(wishes.CompleteQuest(1, "FrontGate", 0));
    EXPECT_EQ(Owned(), before - 1);
    EXPECT_EQ(EnergyManager::Instance->Energy().Value(), energy + CalcItem::GetEnergy(ItemType::Energy_02));
    EXPECT_EQ(FundManager::Instance->Gold().Value(), coins + CalcItem::GetGold(ItemType::Gold_03));
    EXPECT_EQ(Planted(), nullptr);
    game.Advance(2);
    EXPECT_EQ(game.Find("QuestMark"), nullptr);
    EXPECT_TRUE(UIViewChangeObject::Instance->IsShown());  // he can plant again
}

TEST_F(BedsTest, AnOldWishDoesNotTakeWhatWasPlantedSince) {
    Plant();
    PassHours(1);
    Plant();
    EXPECT_TRUE(CustomQuestManager::Instance->CompleteQuest(1, "FrontGate", 0));
    game.Advance(2);
    EXPECT_NE(Planted(), nullptr);
    EXPECT_EQ(Seen(), Picture("Planted_Daisies"));
}

TEST_F(BedsTest, ASavedBedThatNoTableKnowsDoesNotStopTheOthers) {
    UserData::Instance->MapData->SetChangeable("FrontGate", 0, "no such row", 0);
    UserData::Instance->MapData->SetChangeable("FrontGate", 1, "2", 0);
    game.Restart();
    game.EnterGrounds();
    EXPECT_EQ(Seen(0), nullptr);
    EXPECT_NE(Seen(1), nullptr);
    EXPECT_NE(Planted(0), nullptr);
}

TEST_F(BedsTest, AHoldThatMovesOrEndsEarlyOpensNothing) {
    game.Hold("Bed0", 0.5);
    game.Advance(1);
    game.Press("Bed0");
    game.Move("Bed1");
    game.Advance(1);
    game.Release();
    EXPECT_FALSE(UIViewChangeObject::Instance->IsShown());
}

TEST_F(BedsTest, ATapTellsToHoldItOrHowLongItStillGrows) {
    game.Tap("Bed0");
    EXPECT_EQ(Said(), "Press and hold to plant something here.");
    Plant();
    game.Advance(600);
    game.Tap("Bed0");
    game.Advance(0.5);
    EXPECT_EQ(Said(), "Still growing: 50m");
    const float plant =
        Bed().GetObject().FindChild("Plant")->Need<engine::SpriteRenderer>().WorldBounds().Max().y;
    EXPECT_GE(game.Need("WordBubble").GetTransform().WorldPosition().y, plant);
}

TEST_F(BedsTest, ThePoolGivesTheLongestIdleAndTakesLinkedOnesAlong) {
    GamePools& pools = *OutGame::Instance->gamePools;
    engine::Object* const first = pools.Spawn("Grown", true);
    engine::Object* const second = pools.Spawn("Grown", true);
    pools.AddToDespawnLink(*first, *second);
    pools.AddToDespawnLink(*second, *first);
    pools.Despawn(first);
    EXPECT_FALSE(pools.IsSpawned("Grown"));
    EXPECT_EQ(pools.Spawn("Grown", true), second);  // it was laid down before the one that it is linked to
    EXPECT_EQ(pools.Spawn("no such thing", true), nullptr);
}

}  // namespace
}  // namespace QX
