/*
 * Follows a flower bed from the hold that opens the choice, through preview, payment and growth by
 * the game's clock, to the wish that pays a reward and frees the bed. Tests act either through
 * touches or directly on the managers, then compare three things: the picture on the bed, the
 * saved entry and the number of items owned. Restarting or killing the game between steps shows
 * what was really saved. CoveredBedTest adds a bed that lies under a cover until an errand is
 * completed.
 */
#include <optional>

#include "engine/core/app.h"
#include "engine/ui/input_system.h"
#include "engine/ui/view.h"
#include "game/board/services/owned_items.h"
#include "game/data/calc_item.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/quest_local.h"
#include "game/map/game_pools.h"
#include "game/map/objects/word_bubble.h"
#include "game/map/pan_and_zoom_extension.h"
#include "game/map/slots/change_object_manager.h"
#include "game/map/slots/custom_quest_manager.h"
#include "game/map/slots/ui_view_change_object.h"
#include "game/map/story/dialogue_manager.h"
#include "game/ui/hud/lesson/tutorial_hands.h"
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

    // Opens the choice as a player does. 0.8 seconds is long enough for a hold, while 0.5 is too
    // short, as a test below shows.
    void Open(int bed = 0) {
        game.Hold("Bed" + std::to_string(bed), 0.8);
        game.Advance(1);
    }
    // Plants through the manager, without hold, card or button. This also works on a bed where
    // something already stands, which replaces it.
    void Plant(int variant = 0) {
        ChangeObjectManager::Instance->TryChange(Bed(), false);
        game.Advance(1);
        ChangeObjectManager::Instance->SetChangeableInfo(variant);
        ChangeObjectManager::Instance->Change();
        game.Advance(1);
    }
    // Gives what is drawn on the bed, null for nothing. It can differ from Planted(): a preview is
    // drawn but not saved, and a saved row that is unknown is not drawn.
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
    // With a single item a second payment could not show itself, so there must be at least two.
    ASSERT_GT(before, 1);
    Open();
    game.Tap("CardA");
    game.Advance(1);
    // The card is a preview: the picture has changed, but nothing is saved before Confirm.
    EXPECT_EQ(Seen(), Picture("Planted_Daisies"));
    EXPECT_EQ(Planted(), nullptr);
    // Several quick taps on the button must still cost one item.
    game.TapHastily("Confirm", 2, 8);
    game.Advance(1);
    EXPECT_EQ(Owned(), before - 1);
    EXPECT_FALSE(UIViewChangeObject::Instance->IsShown());
    // The game gets no chance to end in order, so payment and plant must have been saved by now.
    game.Kill();
    game.EnterGrounds();
    EXPECT_EQ(Owned(), before - 1);
    ASSERT_NE(Planted(), nullptr);
    EXPECT_EQ(Planted()->ImageIndex, 0);
}

TEST_F(BedsTest, TheFirstLessonGivesItsFlowersOnceHoweverOftenItBegins) {
    for (int time = 0; time < 2; ++time) {
        // Given twice, yet the count stays at 2 in both rounds and does not rise to 4.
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
    // A tap beside the cards must not bring the lesson to its next text; choosing a card does.
    game.Tap("ChangeObject/Background");
    EXPECT_FALSE(isAsked());
    game.Tap("CardA");
    EXPECT_TRUE(isAsked());
}

// Whatever closes the choice, nothing of it is left.
TEST_F(BedsTest, ClosingTheChoiceByAnyWayLeavesTheBedAsItWas) {
    const int before = Owned();
    auto& fingers = OutGame::Instance->cameraManager->Camera().GetObject().Need<PanAndZoom_Extension>();
    // Four ways out: the back key, the Cancel button, hiding every view, and hiding this one view
    // at once. Each must clear the preview, cost nothing and let the camera go.
    const std::vector<std::function<void()>> ways{[&] { game.Back(); }, [&] { game.Tap("Cancel"); },
                                                  [&] { UIViewManager::Instance->HideAll(); },
                                                  [&] { engine::UIView::Find("ChangeObject")->Hide(true); }};
    for (const auto& close : ways) {
        Open();
        game.Tap("CardA");
        // The choice holds the camera still while it is open. A way out that forgot to release it
        // would leave the grounds stuck.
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
    // The plant keeps its saved time while the clock falls back by the hour, so the bed is young
    // again.
    game.Restart();
    game.EnterGrounds();  // an hour has passed for nobody: the clock's offset is gone
    EXPECT_EQ(Seen(), Picture("Planted_Daisies"));
}

TEST_F(BedsTest, ARipeBedThatIsHeldStaysRipe) {
    Plant();
    PassHours(1);
    ChangeObjectManager::Instance->TryChange(Bed(), false);
    game.Advance(1);
    // Previews another plant over the ripe one. Going back must restore the grown picture and not
    // the freshly planted one.
    game.Tap("CardB");
    game.Back();
    game.Advance(1);
    EXPECT_EQ(Seen(), Picture("Grown_Daisies"));
}

TEST_F(BedsTest, AStoryThatWaitedForThePlayerShowsItsPlace) {
    UserData::Instance->DialogueData->AddCompletedOneTime(100);
    UserData::Instance->Quest->Completed.Add(5010);
    game.Advance(4);  // he sees how the bed gets free
    // Writes the plant straight into the save; the restart then builds the game from it.
    UserData::Instance->MapData->SetChangeable("Meadow", 0, "11", 0);
    game.Restart();
    game.Advance(4);  // in a room
    // The hours pass away from the grounds, so the story has to wait until they are entered.
    PassHours(40);
    game.EnterGrounds();
    game.Advance(2);
    const engine::Object& bed = *OutGame::Instance->mapManager->GetChangeableTransform("Meadow", 0);
    const float way =
        (bed.GetTransform().WorldPosition() - CameraManager::Main()->View().Center()).SquaredLength();
    // Both sides are squared, so the bed must lie less than 300 units from the middle of the view.
    EXPECT_LT(way, 300 * 300);
}

TEST_F(BedsTest, WhatWasPlantedYearsAheadOfAClockPutRightIsGrown) {
    Plant();
    // Puts the clock back by 1460 days, so the time of planting lies in the future. Such a plant
    // counts as grown, or the player would wait for years.
    game.SetClock(TimeUtil::Now().AddDays(-4 * 365));
    game.Advance(2);
    EXPECT_EQ(Seen(), Picture("Grown_Daisies"));
}

TEST_F(BedsTest, AGrantedWishPaysOnceAndFreesTheBed) {
    Plant();
    PassHours(1);
    // Counted after planting, so the one item that is missing below is the price of the wish
    // alone.
    const int before = Owned();
    const int energy = EnergyManager::Instance->Energy().Value();
    const int coins = FundManager::Instance->Gold().Value();
    CustomQuestManager& wishes = *CustomQuestManager::Instance;
    EXPECT_EQ(wishes.CompleteCount().Value(), 1);
    EXPECT_TRUE(wishes.CompleteQuest(1, "FrontGate", 0));
    // The second call is refused. Were it not, price and reward would be counted twice in the sums
    // below.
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
    // Replaces the ripe plant while its wish is still open. Granting that wish must not clear the
    // bed, since what stands there now is younger than the wish.
    Plant();
    EXPECT_TRUE(CustomQuestManager::Instance->CompleteQuest(1, "FrontGate", 0));
    game.Advance(2);
    EXPECT_NE(Planted(), nullptr);
    EXPECT_EQ(Seen(), Picture("Planted_Daisies"));
}

TEST_F(BedsTest, ASavedBedThatNoTableKnowsDoesNotStopTheOthers) {
    // The first bed gets a row that cannot be found, the second a good one. Loading must go on
    // past the first.
    UserData::Instance->MapData->SetChangeable("FrontGate", 0, "no such row", 0);
    UserData::Instance->MapData->SetChangeable("FrontGate", 1, "2", 0);
    game.Restart();
    game.EnterGrounds();
    EXPECT_EQ(Seen(0), nullptr);
    EXPECT_NE(Seen(1), nullptr);
    // The unknown entry is not drawn, but it stays in the save.
    EXPECT_NE(Planted(0), nullptr);
}

TEST_F(BedsTest, AHoldThatMovesOrEndsEarlyOpensNothing) {
    game.Hold("Bed0", 0.5);
    game.Advance(1);
    // The finger stays down long enough, but it has left the bed where it began.
    game.Press("Bed0");
    game.Move("Bed1");
    game.Advance(1);
    game.Release();
    EXPECT_FALSE(UIViewChangeObject::Instance->IsShown());
}

// Another finger was quicker: the choice opens neither over a view nor on another screen.
TEST_F(BedsTest, AHoldOpensNothingWhenAnotherFingerLeavesTheGrounds) {
    // The board comes last because it leads away from the grounds, where Bed0 could no longer be
    // pressed.
    for (const char* const button : {"ButtonShop", "BoardButton"}) {
        const engine::Vec2 place = game.Need(button).GetTransform().WorldRect().Center();
        game.Press("Bed0");
        // Half a second is short of a hold, so the second finger taps while the first is still
        // waiting for its time to run out.
        game.Advance(0.5);
        for (const auto phase : {engine::TouchPhase::Began, engine::TouchPhase::Ended})
            game.App().Input().InjectPointer(1, phase, place);
        game.Advance(2);
        game.Release();
        EXPECT_FALSE(UIViewChangeObject::Instance->IsShown()) << button;
        UIViewManager::Instance->HideAll();
        game.Advance(1);
    }
}

// Each bed has measures of its own, and so has what lies over it.
TEST_F(BedsTest, WhateverLiesOverABedTakesItsTouches) {
    int covered = 0;
    for (const MapAreaFacade* const area : OutGame::Instance->mapManager->GetAllAreaDataList())
        for (int i = 0; i < area->ChangeableCount(); ++i) {
            const ChangeablePressInteractionObj& bed = *area->GetChangeableItem(i);
            // Beds that lie open are passed over; the count makes sure that enough covered ones
            // remain.
            if (!bed.Cover()) continue;
            ++covered;
            OutGame::Instance->cameraManager->MoveTo(bed.GetObject());
            game.Advance(1.5);
            // An old text would otherwise pass for the answer of this bed.
            OutGame::Instance->wordBubble->GetObject().SetActive(false);  // what the last one said
            const engine::Rect shape = bed.GetObject().Need<engine::ShapeCollider>().Bounds();
            // Touches just inside the upper edge, 4 units below the top of the bed's shape, where
            // a cover that is too small would leave the bed bare.
            const engine::Vec2 edge = CameraManager::Main()->ToScreen({shape.Center().x, shape.Max().y - 4});
            game.Hold(std::to_string(edge.x) + "," + std::to_string(edge.y), 0.8);
            game.Advance(0.5);
            EXPECT_FALSE(UIViewChangeObject::Instance->IsShown()) << area->GetName() << " " << i;
            // The cover has to answer with words of its own, and not with the bed's invitation to
            // plant.
            EXPECT_NE(Said(), "") << area->GetName() << " " << i;
            EXPECT_EQ(Said().find("Press and hold"), std::string::npos) << area->GetName() << " " << i;
        }
    // Without this the test would also pass if no bed had a cover.
    EXPECT_GT(covered, 30);
}

TEST_F(BedsTest, ATapTellsToHoldItOrHowLongItStillGrows) {
    game.Tap("Bed0");
    EXPECT_EQ(Said(), "Press and hold to plant something here.");
    Plant();
    // 600 seconds are ten minutes of the hour that this plant needs, which leaves the 50 in the
    // text.
    game.Advance(600);
    game.Tap("Bed0");
    game.Advance(0.5);
    EXPECT_EQ(Said(), "Still growing: 50m");
    const float plant =
        Bed().GetObject().FindChild("Plant")->Need<engine::SpriteRenderer>().WorldBounds().Max().y;
    // The bubble must not sit lower than the top of the plant.
    EXPECT_GE(game.Need("WordBubble").GetTransform().WorldPosition().y, plant);
}

TEST_F(BedsTest, ThePoolGivesTheLongestIdleAndTakesLinkedOnesAlong) {
    GamePools& pools = *OutGame::Instance->gamePools;
    engine::Object* const first = pools.Spawn("Grown", true);
    engine::Object* const second = pools.Spawn("Grown", true);
    // The two are linked both ways, so taking one along with the other must come to an end and not
    // go round for ever.
    pools.AddToDespawnLink(*first, *second);
    pools.AddToDespawnLink(*second, *first);
    pools.Despawn(first);
    EXPECT_FALSE(pools.IsSpawned("Grown"));
    EXPECT_EQ(pools.Spawn("Grown", true), second);  // it was laid down before the one that it is linked to
    EXPECT_EQ(pools.Spawn("no such thing", true), nullptr);
}

// Earlier versions let the player plant also here, under boards that one errand takes away.
class CoveredBedTest : public BedsTest {
  protected:
    static constexpr int Covered = 4, Errand = 5016;

    // Builds the bed's state from an older save. The entry is written before the restart, so that
    // the grounds are set up with it. Without a variant the bed stays empty.
    void BeginWith(std::optional<int> variant) {
        game.UseSave("first_beds");
        game.EnterGrounds();
        UserData::Instance->DialogueData->AddCompletedOneTime(100);
        if (variant) UserData::Instance->MapData->SetChangeable("FrontGate", Covered, "27", *variant);
        game.Restart();
        game.EnterGrounds();
        // A failed ASSERT leaves this function but not the test that called it.
        ASSERT_NE(Bed(Covered).Cover(), nullptr);
    }
};

TEST_F(CoveredBedTest, WhatWasPlantedThereWaitsWithItsWishUntilTheBedIsFree) {
    constexpr int Story = 549, StoryErrand = 5039;
    const auto wishes = [] { return CustomQuestManager::Instance->GetCurrentQuestProgresses().size(); };
    // Something grows there, its wish had even come, or it stays for good.
    const struct {
        int variant;
        bool isTold;
    } cases[] = {{0, false}, {0, true}, {2, false}};
    for (const auto& [variant, isTold] : cases) {
        BeginWith(variant);
        // The story has already been told and its errand opened, so the wish must come back
        // without telling it again.
        if (isTold) UserData::Instance->DialogueData->AddCompletedOneTime(Story);
        if (isTold) UserData::Instance->Quest->Opened.Add(StoryErrand);
        PassHours(30);
        // Thirty hours are more than the plant needs, yet under the cover neither wish nor story
        // may begin.
        EXPECT_EQ(wishes(), 0u);
        EXPECT_FALSE(OutGame::Instance->dialogueManager->IsRunning());
        // Completing this errand takes the cover away.
        UserData::Instance->Quest->Completed.Add(Errand);
        game.WaitFor("the wish", [&] { return wishes() == 1; });
        EXPECT_EQ(Bed(Covered).Cover(), nullptr);
        EXPECT_EQ(OutGame::Instance->dialogueManager->IsRunning(), !isTold);
        EXPECT_NE(Planted(Covered), nullptr);
    }
}

TEST_F(CoveredBedTest, AHandAsksForTheFreedBedUnlessSomethingGrowsThere) {
    // The second value is a plant of variant 0, not an empty bed: the optional counts as true
    // because it holds something, whatever the number.
    for (const auto planted : {std::optional<int>(), std::optional(0)}) {
        BeginWith(planted);
        EXPECT_FALSE(TutorialHandClick::IsShow());
        UserData::Instance->Quest->Completed.Add(Errand);
        game.Advance(5);
        EXPECT_EQ(Bed(Covered).Cover(), nullptr);
        EXPECT_EQ(TutorialHandClick::IsShow(), !planted);
    }
}

}  // namespace
}  // namespace QX
