/*
 * Plays a whole game through GameDriver and types lines into the developer console, then reads the
 * outcome from the game's own singletons. A line with a name alone runs an action, and "name =
 * value" sets a variable that later actions use. The fixture turns the developer mode on before
 * anything else and holds each test back until the console has actions. Some tests call the tools'
 * methods directly, where pools, fades, boards or drawing guides are to be looked at. The last
 * test plays without the developer mode and expects no console.
 */
#include <algorithm>

#include <gtest/gtest.h>

#include "base/read_file.h"
#include "engine/core/app.h"
#include "game/board/merge_board_manager.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/user_data.h"
#include "game/devtools/board/cheat_in_game.h"
#include "game/devtools/console/developer_console.h"
#include "game/devtools/console/out_game_console.h"
#include "game/devtools/console/reports.h"
#include "game/devtools/map/test_map.h"
#include "game/map/game_pools.h"
#include "game/map/map_manager.h"
#include "game/map/objects/placeable_child_facade.h"
#include "game/map/slots/ui_view_change_object.h"
#include "game/util/time_util.h"
#include "tests/support/game_driver.h"

namespace QX {
namespace {

class DeveloperTest : public testing::Test {
  protected:
    // The actions are registered some time after the start, so a test that typed at once could
    // find a console with nothing in it.
    DeveloperTest() {
        game.BeDeveloper(true);
        game.SkipTutorial();
        game.WaitFor("the actions", [] { return HasActions(); });
    }
    // The instance is asked first, as it can be null: before the console is there, and in a game
    // without the developer mode.
    static bool HasActions() {
        return DeveloperConsole::Instance && !DeveloperConsole::Instance->Actions().empty();
    }
    // The distance between the game's clock and the unshifted one, 0 when nobody has moved it. The
    // tests compare within 0.01 hours, 36 seconds, which leaves room for the time a test itself
    // takes.
    static double HoursAhead() { return (GameUtils::GetGameTime() - TimeUtil::Now()).TotalHours(); }
    static bool IsOn(const std::string& area, int index = 0) {
        return OutGame::Instance->mapManager->GetPlaceableOnOff(area, index);
    }

    GameDriver game;
};

TEST_F(DeveloperTest, AShiftedClockEndsWithTheGroundsAndTheActionsComeAgain) {
    // Hours and minutes are set apart and add up to one step of 2.5 hours; two steps make the 5
    // below.
    game.Console("시간값(시간) = 2");
    game.Console("시간값(분) = 30");
    game.Console("시간 앞당기기");
    game.Console("시간 앞당기기");
    EXPECT_NEAR(HoursAhead(), 5, 0.01);
    // Ending the events adds 72 hours to the shift that is there already: 5 + 72 = 77.
    game.Console("이벤트 시간 종료");
    EXPECT_NEAR(HoursAhead(), 77, 0.01);
    // This takes back the whole shift at once, not just the last step.
    game.Console("시간 되돌리기");
    EXPECT_NEAR(HoursAhead(), 0, 0.01);
    // A new shift, so that the way back to the title has something to clear; without it the 0
    // below would prove nothing.
    game.Console("시간 앞당기기");

    game.Console("타이틀씬으로 되돌아가기");
    // Long enough for the old actions to be gone, too short for the new ones to be there.
    game.Frames(3);
    EXPECT_FALSE(HasActions());
    EXPECT_NEAR(HoursAhead(), 0, 0.01);
    game.WaitFor("the actions", [] { return HasActions(); });
    // A list that was registered twice, or only in part, would show in this number. The variables,
    // unlike the shift, outlast the return to the title.
    EXPECT_EQ(DeveloperConsole::Instance->Actions().size(), 32u);
    EXPECT_EQ(DeveloperConsole::Instance->Variables.timeHourVar.AsInteger(), 2);
}

TEST_F(DeveloperTest, QuestsAreCompletedWithAllThatLeadToThem) {
    // Held by reference, so that each check sees what the commands before it have completed.
    const auto& completed = UserData::Instance->Quest->Completed;
    // The quest that is named is the bound and stays open itself: with 1070, quest 1040 gets
    // completed and 1070 does not. Opening the flower garden's board then completes 1070 as well.
    game.Console("해당 퀘스트까지 모두 클리어 = 1070");
    game.Console("특정 퀘스트까지 모두 클리어");
    EXPECT_TRUE(completed.Contains(1040));
    EXPECT_FALSE(completed.Contains(1070));
    game.Console("꽃밭 인게임 열기");
    EXPECT_TRUE(completed.Contains(1070));
    EXPECT_TRUE(completed.Contains(36590));
    EXPECT_FALSE(completed.Contains(5001)) << "of another chain";
}

TEST_F(DeveloperTest, ThingsOfTheGroundsAreSteppedForthAndBack) {
    game.EnterGrounds();
    game.Console("(신규)다음 오브젝트 로드");
    EXPECT_FALSE(IsOn("Eaves"));
    EXPECT_TRUE(IsOn("FrontGate")) << "done since long";
    game.Console("(신규)다음 오브젝트 로드");  // there is no other one
    // One step back is enough to bring the Eaves again, so the load that found nothing must not
    // have left a step of its own. The next call goes back once more than there were loads, and
    // has to do so quietly.
    game.Console("(신규)로드 되돌리기");
    EXPECT_TRUE(IsOn("Eaves"));
    game.Console("(신규)로드 되돌리기");

    game.Console("퀘스트구역 켜고/끄기");
    EXPECT_FALSE(IsOn("FrontGate"));
    game.Advance(1);
    game.Console("퀘스트구역 켜고/끄기");
    EXPECT_TRUE(IsOn("FrontGate"));

    const MapAreaList& areas = OutGame::Instance->mapManager->GetAllAreaDataList();
    const std::string report = MapReports::Areas({areas.begin(), areas.end()}, true);
    // The Eaves must be back by now, since the report is expected to hold their Ladder, while the
    // finished FrontGate must not appear in it.
    EXPECT_NE(report.find("Eaves\n\t0\tLadder\t0\t-1\n"), std::string::npos) << report;
    EXPECT_EQ(report.find("FrontGate"), std::string::npos);
}

TEST_F(DeveloperTest, PartsOfTheGroundsAreTriedAlone) {
    game.EnterGrounds();
    OutGameConsole& console = *OutGameConsole::Instance;
    const GamePools& pools = *OutGame::Instance->gamePools;
    console.Test_SpawnItem("Test_MapLogger");
    EXPECT_EQ(pools.GetSpawnedItems("Test_MapLogger").size(), 1u);
    console.Test_DespawnItems("Test_MapLogger");
    EXPECT_TRUE(pools.GetSpawnedItems("Test_MapLogger").empty());

    // The piece is taken from the running scene and dereferenced at once, which is why the grounds
    // have to be entered first.
    auto& piece = *game.App().CurrentScene()->FindActive<PlaceableChildFacade>();
    for (const bool isHidden : {true, false}) {
        // The first round leaves the piece inactive, so it is switched on again to give both
        // directions the same start.
        piece.GetObject().SetActive(true);
        console.Test_Gradation(piece, isHidden, GradationType::Up, 0.5f);
        // The fade lasts 0.5 seconds. After 0.3 the piece is still active either way; after 0.7 it
        // is inactive if it was to be hidden and active otherwise. Switching it off at the start
        // would cut the fade short.
        game.Advance(0.3);
        EXPECT_TRUE(piece.GetObject().ActiveSelf());
        game.Advance(0.4);
        EXPECT_NE(piece.GetObject().ActiveSelf(), isHidden);
    }

    OutGameConsole::Test_Show();
    game.Advance(1);
    EXPECT_TRUE(UIViewChangeObject::Instance->IsShown());
}

TEST_F(DeveloperTest, ItemsAreCreatedWithWhateverSettingsAndWherever) {
    auto& cheats = game.App().CurrentScene()->Root().Add<CheatInGame>();
    game.Frames(3);
    const MergeBoardContainer* const board = MergeBoardManager::Instance->BoardContainer().Value();
    ASSERT_TRUE(board);
    EXPECT_EQ(board->BoardIdent(), MergeBoardIdent::Test);
    // The lambda keeps the pointer to this one board, so it counts rightly only until another
    // board is loaded.
    const auto items = [board] { return board->ItemContainerManager().ItemContainers().size(); };

    // Those of every kind, as hidden ones too.
    cheats.Visibility = ItemVisibility::HiddenWithVisibleInside;
    // The cell stays the same for every kind, and no frame passes in between; whatever the number
    // of kinds, one item remains.
    for (const ItemType type : base::AllValues<ItemType>()) {
        cheats.ItemType = type;
        cheats.CreateItem();
    }
    EXPECT_EQ(items(), 1u);
    cheats.Visibility = ItemVisibility::Visible;
    for (const ItemType type : base::AllValues<ItemType>()) {
        cheats.ItemType = type;
        cheats.CreateItem();
        // Here each item lives through a frame, so that its update runs too, which the round above
        // leaves out.
        game.Frames(1);
    }
    // A cell with a negative coordinate: the call has to get by without a place for the item.
    cheats.Cell = {9, -4};
    cheats.CreateItem();
    cheats.RemoveAll();
    EXPECT_EQ(items(), 0u);
    // The first pop finds nothing to give. After the push the second one does, which makes the
    // single item below.
    cheats.PopStackItem();
    cheats.PushStackItem();
    cheats.PopStackItem();
    EXPECT_EQ(items(), 1u);
    cheats.CreateItemAll();
    // The item that lay there before is part of the 63.
    EXPECT_EQ(items(), 63u);
    cheats.RandomCreate();
    // The outcome is random, hence a range. The upper end lies below 63, so the full board from
    // before cannot have been kept.
    EXPECT_GT(items(), 10u);
    EXPECT_LT(items(), 53u);

    // The timed event's board has fewer rows.
    cheats.LoadBoard(MergeBoardIdent::LemonTree);
    cheats.CreateItemAll();
    // The container is asked for anew, because the pointer from above belongs to the board before.
    EXPECT_EQ(
        MergeBoardManager::Instance->BoardContainer().Value()->ItemContainerManager().ItemContainers().size(),
        49u);
}

TEST_F(DeveloperTest, GuidesAndTheListOfThingsHelpToDrawTheGrounds) {
    // The tool is put on the object that holds the areas, and works from there.
    auto& tool = OutGame::Instance->GetObject().FindChild("Areas")->Add<TestMap>();
    const auto guides = tool.Guides();
    EXPECT_EQ(guides.size(), 420u);
    // One guide in five is a strong one: 420 / 5 = 84.
    EXPECT_EQ(std::ranges::count_if(guides, &TestMap::Guide::isStrong), 84);
    tool.Test_SetBaseValue();
    EXPECT_NEAR(tool.xValue1, 1.956, 0.001);
    EXPECT_NEAR(tool.yValue2, 1.173, 0.001);

    tool.GetNewAreaDatas_AddCharPos(game.DataFolder());
    // The list is written to a file in the game's data folder and read back from there; without
    // the file, value() throws and the test fails.
    const std::string text = base::ReadFile(game.DataFolder() + "/" + TestMap::defaultAreaFileName).value();
    EXPECT_TRUE(text.starts_with("모든 영역 정보 읽어오기\nMeadow\n")) << text;

    // This exchanges the areas of the map: Crossroads3 comes and Meadow goes. It has to follow the
    // export, whose text is expected to begin with Meadow.
    tool.Test_SetTestEnum();
    EXPECT_TRUE(OutGame::Instance->mapManager->GetArea("Crossroads3"));
    EXPECT_FALSE(OutGame::Instance->mapManager->GetArea("Meadow"));
}

// Does without the fixture, whose constructor would turn the developer mode on. The grounds are
// awaited and a second more is played, so that a console would have had the time to appear.
TEST(PlayerTest, HasNoConsole) {
    GameDriver game;
    game.SkipTutorial();
    game.WaitFor("the grounds", [] { return OutGame::Exist(); });
    game.Advance(1);
    EXPECT_FALSE(DeveloperConsole::Instance);
    EXPECT_FALSE(OutGameConsole::Instance);
    EXPECT_FALSE(game.Find("Console"));
}

}  // namespace
}  // namespace QX
