/*
 * The single table from which item_names.h makes both ItemCategory and ItemType, and item_type.cpp
 * their names. Each row's levels value is pasted onto ITEM_LEVELS_ to choose the macro that writes
 * out its items. Numbers must be multiples of 30 and unique, since DataItem::GetCategory finds the
 * category by rounding down. They are written out, not counted, so gaps such as the one between
 * 6090 and 6150 do no harm. A category numbered from 33000 to 65999 also counts as a flower for
 * the garden's bag.
 */
#pragma once

// clang-format off

// Every category of items: X(Payload, name, number, levels).
#define ITEM_CATEGORIES(X, Payload) \
    X(Payload, Gold, 30, 6) \
    X(Payload, XP, 60, 5) \
    X(Payload, Jewel, 90, 4) \
    X(Payload, Energy, 120, 5) \
    X(Payload, BrownChest, 150, 2) \
    X(Payload, BlueChest, 180, 2) \
    X(Payload, GoldChest, 210, 1) \
    X(Payload, EnergyBox, 240, 1) \
    X(Payload, Bank, 270, 3) \
    X(Payload, TimeSkip, 300, 9) \
    X(Payload, GardenTool, 330, 15) \
    X(Payload, GardenGloves, 360, 3) \
    X(Payload, GardenToolbox, 390, 10) \
    X(Payload, Terrarium, 420, 7) \
    X(Payload, Flowerpot, 450, 10) \
    X(Payload, SeedPouch, 480, 4) \
    X(Payload, EmptySeedPouch, 510, 4) \
    X(Payload, Flower, 540, 6) \
    X(Payload, StoneBasket, 570, 7) \
    X(Payload, Tile, 600, 3) \
    X(Payload, Brick, 630, 6) \
    X(Payload, Thread, 660, 1) \
    X(Payload, GardeningPack, 690, 1) \
    X(Payload, ToolPack, 720, 1) \
    X(Payload, CleaningPack, 750, 1) \
    X(Payload, SeedPack, 780, 1) \
    X(Payload, CleaningToolbox, 810, 10) \
    X(Payload, CleaningTool, 840, 12) \
    X(Payload, Cleansers, 870, 7) \
    X(Payload, ToolBox, 900, 10) \
    X(Payload, Tools, 930, 11) \
    X(Payload, Screws, 960, 5) \
    X(Payload, Paint, 990, 4) \
    X(Payload, MagicTimer, 1020, 8) \
    X(Payload, Bench, 1050, 8) \
    X(Payload, Statue, 1080, 13) \
    X(Payload, Fond, 1110, 7) \
    X(Payload, LemonBag, 1140, 7) \
    X(Payload, Tree, 1170, 8) \
    X(Payload, Logs, 1200, 3) \
    X(Payload, Light, 1230, 6) \
    X(Payload, Butterfly, 1260, 6) \
    X(Payload, BubblePop, 1290, 3) \
    X(Payload, Vase, 1320, 11) \
    X(Payload, Anemone, 1350, 6) \
    X(Payload, LemonTree, 6000, 9) \
    X(Payload, LemonLeaf, 6030, 4) \
    X(Payload, LemonFlower, 6060, 3) \
    X(Payload, Lemon, 6090, 1) \
    X(Payload, LemonPeel, 6150, 2) \
    X(Payload, Lemonflesh, 6180, 8) \
    X(Payload, LemonSeed, 6210, 1) \
    X(Payload, LemonFood, 6240, 9) \
    X(Payload, LemonSoap, 6270, 8) \
    X(Payload, LemonCosmetic, 6300, 9) \
    X(Payload, Event_XP, 6330, 5) \
    X(Payload, HalloweenXP, 7200, 5) \
    X(Payload, Flower_Water, 30000, 7) \
    X(Payload, Flower_Soil, 30030, 5) \
    X(Payload, Flower_pot, 30060, 5) \
    X(Payload, Flower_light, 30090, 6) \
    X(Payload, Flower_lily_pouch, 30120, 1) \
    X(Payload, Flower_iris_pouch, 30150, 1) \
    X(Payload, Flower_hydrangea_pouch, 30180, 1) \
    X(Payload, Flower_eucalyptus_pouch, 30210, 1) \
    X(Payload, Flower_pinkrose_pouch, 30240, 1) \
    X(Payload, Flower_tulip_pouch, 30270, 1) \
    X(Payload, Flower_sunflower_pouch, 30300, 1) \
    X(Payload, Flower_hibiscus_pouch, 30330, 1) \
    X(Payload, Flower_Water_Product, 30360, 1) \
    X(Payload, Flower_Soil_Product, 30390, 1) \
    X(Payload, Flower_pot_Product, 30420, 1) \
    X(Payload, Flower_light_Product, 30450, 1) \
    X(Payload, Flower_mysterypouch, 30480, 3) \
    X(Payload, Flower_pumpkin_pouch, 30510, 1) \
    X(Payload, Flower_lily, 33000, 5) \
    X(Payload, Flower_iris, 33030, 5) \
    X(Payload, Flower_hydrangea, 33060, 5) \
    X(Payload, Flower_eucalyptus, 33090, 3) \
    X(Payload, Flower_pinkrose, 33120, 4) \
    X(Payload, Flower_tulip, 33150, 4) \
    X(Payload, Flower_sunflower, 33180, 4) \
    X(Payload, Flower_hibiscus, 33210, 5) \
    X(Payload, Flower_pumpkin, 33240, 5)

// The items of one category: X(name_01, number + 1) X(name_02, number + 2) ...
#define ITEM_LEVELS_1(X, category, base) X(category##_01, base + 1)
// Each macro first expands the one before it and then adds its own item, so levels come out in
// rising order. For BrownChest at 150 this gives BrownChest_01 as 151 and BrownChest_02 as 152.
#define ITEM_LEVELS_2(X, category, base) ITEM_LEVELS_1(X, category, base) X(category##_02, base + 2)
// The category's own number is never an item: 270 is Bank, and its items are 271 to 273.
#define ITEM_LEVELS_3(X, category, base) ITEM_LEVELS_2(X, category, base) X(category##_03, base + 3)
#define ITEM_LEVELS_4(X, category, base) ITEM_LEVELS_3(X, category, base) X(category##_04, base + 4)
// X receives the number as a sum such as 60 + 5, not as 65, so an X that does more than assign it
// needs parentheses.
#define ITEM_LEVELS_5(X, category, base) ITEM_LEVELS_4(X, category, base) X(category##_05, base + 5)
#define ITEM_LEVELS_6(X, category, base) ITEM_LEVELS_5(X, category, base) X(category##_06, base + 6)
// No category's name may be defined as a macro where the list is expanded: it would be replaced on
// its way down the chain, before the suffix is pasted on.
#define ITEM_LEVELS_7(X, category, base) ITEM_LEVELS_6(X, category, base) X(category##_07, base + 7)
#define ITEM_LEVELS_8(X, category, base) ITEM_LEVELS_7(X, category, base) X(category##_08, base + 8)
#define ITEM_LEVELS_9(X, category, base) ITEM_LEVELS_8(X, category, base) X(category##_09, base + 9)
// Suffixes have two digits, so _09 is followed by _10.
#define ITEM_LEVELS_10(X, category, base) ITEM_LEVELS_9(X, category, base) X(category##_10, base + 10)
#define ITEM_LEVELS_11(X, category, base) ITEM_LEVELS_10(X, category, base) X(category##_11, base + 11)
#define ITEM_LEVELS_12(X, category, base) ITEM_LEVELS_11(X, category, base) X(category##_12, base + 12)
#define ITEM_LEVELS_13(X, category, base) ITEM_LEVELS_12(X, category, base) X(category##_13, base + 13)
// No category has 14 levels, but the macro for 15 expands through this one.
#define ITEM_LEVELS_14(X, category, base) ITEM_LEVELS_13(X, category, base) X(category##_14, base + 14)
// GardenTool, the longest category, fills 331 to 345. A longer one needs further macros here, up
// to 29 levels at most: a 30th would be 330 + 30 = 360, which is GardenGloves itself and reads as
// level 0.
#define ITEM_LEVELS_15(X, category, base) ITEM_LEVELS_14(X, category, base) X(category##_15, base + 15)

// clang-format on
