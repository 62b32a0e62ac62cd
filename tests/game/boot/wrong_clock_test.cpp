/*
 * Starts deals, an event, a workshop, a gift and a story's cool time at one clock reading, then
 * moves the clock back and checks which of them still hold the player up. The fixture brings the
 * game to its home map first, because the steps need the loaded user data and the container of the
 * current scene. WaitsAfter does the starting, the setting back and the reading, and returns one
 * Waits that is compared as a whole, so a failure prints all six answers together.
 */
#include <gtest/gtest.h>

#include "base/clock.h"
#include "engine/core/app.h"
#include "engine/core/scene.h"
#include "game/board/calculations.h"
#include "game/community/friends/interactions.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/save/dialogue_data_local.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/progress_rows.h"
#include "game/events/garden/flower_garden_factory_container.h"
#include "game/events/garden/flower_garden_factory_quest_manager.h"
#include "game/events/local_event_manager.h"
#include "game/shop/shop_manager.h"
#include "game/shop/tab_periods.h"
#include "game/ui/screen_manager.h"
#include "tests/support/game_driver.h"

namespace QX {
namespace {

// What a player began while his clock stood far ahead. Put right, it must not keep him waiting for as long;
// set back by a few hours, which may be a trick, it does.
struct Waits {
    int deals;
    bool isEventOver, isWorkshopDone, isBubbleGone, isGiftDue, isStoryDue;
    bool operator==(const Waits&) const = default;
    friend std::ostream& operator<<(std::ostream& out, const Waits& waits) {
        return out << "deals " << waits.deals << ", event over " << waits.isEventOver << ", workshop done "
                   << waits.isWorkshopDone << ", bubble gone " << waits.isBubbleGone << ", gift due "
                   << waits.isGiftDue << ", story due " << waits.isStoryDue;
    }
};

class WrongClockTest : public testing::Test {
  protected:
    WrongClockTest() {
        game.SkipTutorial();
        // Both instances must be there before WaitsAfter runs, as it takes user data and the
        // scene's container without checking them.
        game.WaitFor("the home map", [] { return ScreenManager::Instance && ShopManager::Instance; }, 30);
    }
    Waits WaitsAfter(base::TimeSpan setBack) {
        UserData& user = *UserData::Instance;
        base::Container& scene = engine::App::Instance()->CurrentScene()->Container();
        const base::DateTime wrong = base::Clock::Now();
        // Brings the deals to the present day before the purchase is counted, so that the second
        // UpdateDay below decides alone whether that purchase still stands.
        DataShop::UpdateDay(user, "DailyDeals", true);
        user.Shop->AddPurchaseCount("DailyDeals_0");
        user.EventDataLocal->SetEvent(*GameTables::Get<LocalEventRow>("Lemon"), 0);
        // The workshop puts its product into this record, which is read after Process, so the
        // record is declared first and outlives the workshop.
        FlowerGardenFactoryLocal record = FlowerGardenFactoryLocal::Create(true);
        FlowerGardenFactoryContainer workshop(record, scene.Resolve<FundManager>(),
                                              scene.Resolve<FlowerGardenFactoryQuestManager>());
        workshop.GardenFactoryQuest.Complete();
        const Interactions::Stamps gifts{{Interactions::Give, Interactions::Now()}};
        user.DialogueData->AddCompletedCoolTime(1);

        base::Clock::Set(wrong - setBack);
        DataShop::UpdateDay(user, "DailyDeals", true);
        workshop.Process();
        // Read only after the clock was moved. The last answer is negated: five hours back,
        // IsCompletedCoolTime(1, 24) is still true, so the story is not yet due.
        return {DataShop::GetPurchasableCount(user, "DailyDeals_0"),
                user.EventDataLocal->CheckGetReward(),
                record.ProductAmount.Value() > 0,
                CalcBubble::BubbleTimeout(wrong),
                Interactions::IsDue(gifts, Interactions::Give),
                !user.DialogueData->IsCompletedCoolTime(1, 24)};
    }

    GameDriver game;
};

TEST_F(WrongClockTest, PutRightByYearsItKeepsNothingAwayAndByHoursEverything) {
    // Both calls share one game, and the second begins where the first left the clock, five hours
    // back. Zero deals means the purchase still counts as made; one means it was forgotten.
    EXPECT_EQ(WaitsAfter(base::TimeSpan::FromHours(5)), (Waits{0, false, false, false, false, false}));
    EXPECT_EQ(WaitsAfter(base::TimeSpan::FromDays(4 * 365)), (Waits{1, true, true, true, true, true}));
}

}  // namespace
}  // namespace QX
