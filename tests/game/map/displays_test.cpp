/*
 * Checks how the bag's places are spread over the flower displays, and that a flower gained away
 * from the grounds shows in its pot after the return.
 */
#include "base/reactive.h"
#include "game/data/enums/item_names.h"
#include "game/events/garden/flower_garden_inventory_manager.h"
#include "game/map/objects/flower_displays.h"
#include "game/ui/screen_manager.h"
#include "tests/game/map/grounds_test.h"
#include "tests/support/scene_service.h"

namespace QX {
namespace {

using FlowerDisplaysTest = GroundsTest;

TEST_F(FlowerDisplaysTest, APotStandsForEachPlaceOfTheBag) {
    // The bag is numbered in rows of six, and each group takes a block of two by two: group 4 with
    // index 2 is place 20, one row below its place 14.
    const std::vector<std::vector<int>> groups{{0, 1, 6, 7},     {2, 3, 8, 9},     {4, 5, 10, 11},
                                               {12, 13, 18, 19}, {14, 15, 20, 21}, {16, 17, 22, 23}};
    for (int group = 0; group < 6; ++group)
        for (int index = 0; index < 4; ++index)
            EXPECT_EQ(ChangeableFlowerInventoryObj::SlotIndex(group, index),
                      groups.at(static_cast<size_t>(group)).at(static_cast<size_t>(index)));
}

// The player finished a flower at a board: back on the grounds he is shown where it stands now.
TEST_F(FlowerDisplaysTest, WhatCameMeanwhileIsShownAtTheReturn) {
    const auto& flower = game.Need("Pot0").FindChild("Flower")->Need<engine::SpriteRenderer>();
    EXPECT_EQ(flower.GetSprite(), nullptr);
    ScreenManager::Instance->TransitionInGame();
    game.Advance(3);
    auto& bag = SceneService<FlowerGardenInventoryManager>();
    // The flower comes while the board is on the screen, so the pot has to catch up when the
    // grounds are entered again.
    bag.AddItem(ItemType::Flower_tulip_04);
    game.Advance(1);
    game.EnterGrounds();
    game.Advance(3);
    EXPECT_NE(flower.GetSprite(), nullptr);
    EXPECT_TRUE(OutGame::Instance->cameraManager->Camera().View().Contains(
        game.Need("Pot0").GetTransform().WorldPosition()));
}

}  // namespace
}  // namespace QX
