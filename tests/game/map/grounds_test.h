#pragma once

#include <gtest/gtest.h>

#include "engine/ui/text.h"
#include "game/data/save/user_data.h"
#include "game/map/camera_manager.h"
#include "game/map/map_manager.h"
#include "game/map/out_game.h"
#include "game/map/slots/changeable_press_interaction_obj.h"
#include "tests/support/game_driver.h"

namespace QX {

// The real game, with the player on his grounds: he has some tools, and two beds are free.
class GroundsTest : public testing::Test {
  protected:
    GroundsTest() {
        game.UseSave("first_beds");
        game.EnterGrounds();
    }
    ChangeablePressInteractionObj& Bed(int index = 0) {
        return *OutGame::Instance->mapManager->GetChangeable("FrontGate", index);
    }
    const ChangeableObjData* Planted(int index = 0) {
        return UserData::Instance->MapData->GetChangeable("FrontGate", index);
    }
    std::string Said() {  // by the last one who was tapped; empty when it is over
        const engine::Object* const text = game.Find("WordBubble/Box/Text");
        return text ? text->Need<engine::Text>().Content() : "";
    }
    void PassHours(double hours) {  // for the game's clock only
        OutGame::Instance->test_dateTime_enabled = true;
        OutGame::Instance->test_deltaTimeHour += hours;
        game.Advance(1.5);
    }

    GameDriver game;
};

}  // namespace QX
