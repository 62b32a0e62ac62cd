/*
 * Numbers the tutorial's lessons from 1 to 40 without a gap and expands them into one enum. There
 * is no entry for 0, so a value that was merely zeroed names no lesson.
 */
#pragma once

#include "base/enum_names.h"

namespace QX {

// The digits in a name are not its number: ProductItem3 is 14 and ProductItem4 is 33, and
// Quest1000 is 15 while QuestClear1000 is 19. Compare lessons by enumerator and do not work one
// out from another by its name. Each number is written out, so moving a line changes nothing, but
// putting a lesson in the middle would mean renumbering those after it; the next free number is
// 41.
#define TUTORIAL_STEPS(X)                      \
    X(Merge_1_GardenToolBox01, 1)              \
    X(Merge_1_GardenToolBox02, 2)              \
    X(Merge_1_GardenToolBox03, 3)              \
    X(Merge_1_GardenGloves01, 4)               \
    X(Merge_1_GardenGloves02, 5)               \
    X(Merge_2_GardenTool01, 6)                 \
    X(Merge_2_GardenTool02, 7)                 \
    X(Merge_3_GardenTool01, 8)                 \
    X(Merge_3_GardenTool02, 9)                 \
    X(Merge_3_GardenTool03, 10)                \
    X(OpenChest, 11)                           \
    X(ProductItem1, 12)                        \
    X(ProductItem2, 13)                        \
    X(ProductItem3, 14)                        \
    X(Quest1000, 15)                           \
    X(Quest1010, 16)                           \
    X(Quest1020, 17)                           \
    X(Quest1030, 18)                           \
    X(QuestClear1000, 19)                      \
    X(QuestClear1010, 20)                      \
    X(QuestClear1020, 21)                      \
    X(QuestClear1030, 22)                      \
    X(StackItemBlueChest01, 23)                \
    X(LevelUp, 24)                             \
    X(UnlockShopSale, 25)                      \
    X(UnlockShopInven, 26)                     \
    X(GoToLobby, 27)                           \
    X(GoToLobby2, 28)                          \
    X(LobbyDesign1, 29)                        \
    X(LobbyDesign2, 30)                        \
    X(LobbyDesign3, 31)                        \
    X(Task01, 32)                              \
    X(ProductItem4, 33)                        \
    X(LobbyDesign4, 34)                        \
    X(LobbyDesign5, 35)                        \
    X(FlowerGarden_FirstInGame, 36)            \
    X(FlowerGarden_FactoryFirstQuestReady, 37) \
    X(FlowerGarden_FactoryFirstWork, 38)       \
    X(FlowerGarden_SpawnMaxFlower, 39)         \
    X(FlowerGarden_FirstInventory, 40)
// The lessons of the first days, each done once.
BASE_ENUM(TutorialStep, TUTORIAL_STEPS)

}  // namespace QX
