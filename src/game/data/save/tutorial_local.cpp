/*
 * Gives a new game its fixed first items and ties the tutorial's progress to its saved names. The
 * constructor copies the constant lists into collections, which shrink as items are taken, while
 * the constants stay whole.
 */
#include "game/data/save/tutorial_local.h"

#include "game/data/enums/item_names.h"

namespace QX {

namespace {

using enum ItemType;

// Order and repeats both count, since items are taken from the front: two tools come first, then
// gloves, and so on through 19 entries.
const std::vector<ItemType> FirstGardenTools = {
    GardenTool_01,   GardenTool_01, GardenGloves_01, GardenTool_01,   GardenTool_01,
    GardenTool_01,   GardenTool_01, GardenGloves_01, GardenTool_01,   GardenGloves_01,
    GardenTool_01,   GardenTool_01, GardenTool_01,   GardenGloves_01, GardenGloves_01,
    GardenGloves_01, GardenTool_01, GardenTool_01,   GardenTool_01};
const std::vector<ItemType> FirstBlueChest = {GardenToolbox_01, Flowerpot_01, StoneBasket_01, Energy_02,
                                              Tree_01,          Flowerpot_01, Energy_01,      Energy_01,
                                              Terrarium_01,     Jewel_01,     Jewel_01};
const std::vector<ItemType> FirstBrownChest = {Energy_01, Energy_02,          ToolBox_01,
                                               Jewel_01,  CleaningToolbox_01, Jewel_01,
                                               Energy_02, Jewel_01,           CleaningToolbox_01};

}  // namespace

// Fills the full lists even for a game that is about to be read.
TutorialLocal::TutorialLocal()
    : FixedGardenToolbox(FirstGardenTools),
      FixedBlueChest01(FirstBlueChest),
      FixedBrwonChest01(FirstBrownChest) {}

// The odd spelling in FixedBrwonChest01 is also the saved name, so correcting it here would miss
// the lists in existing documents.
void TutorialLocal::Members(base::MembersOf<TutorialLocal>& list) {
    // A saved list replaces the first one: what was taken from it must not come back.
    list.AddArray("FixedGardenToolbox", &TutorialLocal::FixedGardenToolbox)
        .AddArray("FixedBlueChest01", &TutorialLocal::FixedBlueChest01)
        .AddArray("FixedBrwonChest01", &TutorialLocal::FixedBrwonChest01)
        .Add("CreateFixedProductCnt", &TutorialLocal::CreateFixedProductCnt)
        .Add("TutorialStep", &TutorialLocal::TutorialStep)
        .KeepUnknown(&TutorialLocal::Unknown);
}

}  // namespace QX
