/*
 * Opens an event in the user's data, has the mark manager check it and looks at what then stands
 * on the grounds. Run sets the event and ends with Refresh, which asks for the check. A test that
 * alters the event afterwards has to call Refresh itself.
 */
#include "game/data/save/event_data_local.h"
#include "game/map/story/quest_mark.h"
#include "game/map/story/quest_mark_manager.h"
#include "game/ui/screen_manager.h"
#include "game/util/game_time.h"
#include "tests/game/map/grounds_test.h"

namespace QX {
namespace {

class EventMarkTest : public GroundsTest {
  protected:
    void Run(double hours) {
        EventDataLocal& event = *UserData::Instance->EventDataLocal;
        event.EventKey.SetValue("Lemon");
        event.OpenTime.SetValue(GameUtils::GetGameTime());
        // Both times come from the game's clock, so Run(5) gives an event that opens now and ends
        // five hours later.
        event.EndTime.SetValue(GameUtils::GetGameTime() + base::TimeSpan::FromHours(hours));
        Refresh();
    }
    void Refresh() {
        OutGame::Instance->questMarkManager->CheckEventEnterMark("Lemon");
        game.Advance(3);
    }
    size_t Marks() { return OutGame::Instance->GetObject().AllInChildren<EventEnterMark>(false).size(); }
};

TEST_F(EventMarkTest, ItStandsOnceOverTheTubAndLeadsToTheBoard) {
    Run(5);
    // Run has already checked once; a second check must not add another mark.
    Refresh();
    EXPECT_EQ(Marks(), 1U);
    const engine::Object& tub = *OutGame::Instance->mapManager->GetPlaceable("LemonOrchard_1", 0);
    EXPECT_TRUE(
        OutGame::Instance->cameraManager->Camera().View().Contains(tub.GetTransform().WorldPosition()));
    game.Tap("LemonEnterMark");
    game.Advance(3);
    EXPECT_EQ(ScreenManager::Instance->ScreenState().Value(), ScreenState::InGame);
}

TEST_F(EventMarkTest, ItGoesWithTheEvent) {
    Run(5);
    // Only the key changes. The end is still hours ahead, so the mark cannot go merely because the
    // time ran out.
    UserData::Instance->EventDataLocal->EventKey.SetValue("");
    Refresh();
    EXPECT_EQ(game.Find("LemonEnterMark"), nullptr);
}

}  // namespace
}  // namespace QX
