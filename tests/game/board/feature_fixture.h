#pragma once

#include "game/board/features/chest.h"
#include "game/board/features/product_progress.h"
#include "game/board/services/item_chest_manager.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/economy/fund_manager.h"
#include "tests/game/board/board_fixture.h"

namespace QX {

// Items that work, with times that are easy to count. See board_text.h for their letters.
class FeatureFixture : public BoardFixture {
  protected:
    FeatureFixture() {
        // b2 charges 1 in 10 s, then 2 in 20 s. T2 does the same and drops them itself; T3 does both. S1
        // stands in the flower garden. b4's row cannot work.
        Write("ReachingProduct", R"({
            "Tap": {"MaxAmount": 4, "ChargeTime": [10, 20], "ChargeAmount": [1, 2], "SpeedUpJewel": [10, 20],
                    "SpeedUpAd": true, "Items": ["GardenTool_01", "GardenTool_02"], "Probability": [50, 50]},
            "Bad": {"MaxAmount": 4, "ChargeTime": [], "ChargeAmount": [], "Items": ["GardenTool_01"],
                    "Probability": [1]}})");
        // s1 gives two t1 for energy and leaves a coin; s2 gives one t1 in a web and leaves a t2; s3 nothing.
        Write("DisposableProduct", R"({
            "Coin": {"ChargeTime": 60, "SpeedUpJewel": 6, "Amount": 2, "UseEnergy": true,
                     "Items": ["GardenTool_01"], "Probability": [1], "Consumed": ["Gold_01"],
                     "ConsumedProbability": [1]},
            "Tool": {"ChargeTime": 0, "Amount": 1, "IsLock": true, "Items": ["GardenTool_01"],
                     "Probability": [1], "Consumed": ["GardenTool_02"], "ConsumedProbability": [1]},
            "Nothing": {"ChargeTime": 0, "Amount": 1, "Items": ["GardenTool_01"], "Probability": [1]}})");
        Write("Chest", R"({
            "Blue": {"Name": "BlueChest_01", "OpenTime": 600, "SpeedUpJewel": 12, "SpeedUpAd": true,
                     "Amount": 2, "Items": ["GardenTool_01"], "Probability": [1]},
            "Brown": {"Name": "BrownChest_01", "OpenTime": 600, "Amount": 2, "Items": ["GardenTool_01"],
                      "Probability": [1]},
            "Other": {"Name": "BrownChest_02", "OpenTime": 3600, "Amount": 2, "Items": ["GardenTool_01"],
                      "Probability": [1]},
            "Open": {"Name": "BlueChest_02", "OpenTime": 0, "Amount": 2, "Items": ["GardenTool_01"],
                     "Probability": [1]}})");
        Write("ItemTap", R"({"Gold_01": {"Gold": 5}, "XP_01": {"XP": 3}, "TimeSkip_01": {"TimeSkip": 30},
                             "MagicTimer_01": {"TimeBooster": 5}})");
        // f1 becomes f2 after a minute, f2 becomes f3 after two; f4 turns round for ever with f5.
        Write("Item", R"({
            "31": {"Type": 30, "Level": 1, "Name": "Gold_01", "ItemTap": "Gold_01"},
            "33": {"Type": 30, "Level": 3, "Name": "Gold_03"},
            "61": {"Type": 60, "Level": 1, "Name": "XP_01", "ItemTap": "XP_01"},
            "151": {"Type": 150, "Level": 1, "Name": "BrownChest_01", "Chest": "Brown"},
            "152": {"Type": 150, "Level": 2, "Name": "BrownChest_02", "Chest": "Other"},
            "181": {"Type": 180, "Level": 1, "Name": "BlueChest_01", "Chest": "Blue"},
            "182": {"Type": 180, "Level": 2, "Name": "BlueChest_02", "Chest": "Open"},
            "301": {"Type": 300, "Level": 1, "Name": "TimeSkip_01", "ItemTap": "TimeSkip_01"},
            "331": {"Type": 330, "Level": 1, "Name": "GardenTool_01", "Merge": "GardenTool_02",
                    "BubbleUnlockJewel": 25, "UnlockJewel": 7},
            "332": {"Type": 330, "Level": 2, "Name": "GardenTool_02"},
            "391": {"Type": 390, "Level": 1, "Name": "GardenToolbox_01", "Merge": "GardenToolbox_02"},
            "392": {"Type": 390, "Level": 2, "Name": "GardenToolbox_02", "ReachingProduct": "Tap"},
            "394": {"Type": 390, "Level": 4, "Name": "GardenToolbox_04", "ReachingProduct": "Bad"},
            "421": {"Type": 420, "Level": 1, "Name": "Terrarium_01", "Merge": "Terrarium_02",
                    "SelfReachingProduct": "Tap"},
            "422": {"Type": 420, "Level": 2, "Name": "Terrarium_02", "SelfReachingProduct": "Tap"},
            "423": {"Type": 420, "Level": 3, "Name": "Terrarium_03", "SelfReachingProduct": "Tap",
                    "ReachingProduct": "Tap"},
            "451": {"Type": 450, "Level": 1, "Name": "Flowerpot_01", "TimerChange": 60,
                    "TimerChangeTarget": "Flowerpot_02"},
            "452": {"Type": 450, "Level": 2, "Name": "Flowerpot_02", "TimerChange": 120,
                    "TimerChangeTarget": "Flowerpot_03"},
            "453": {"Type": 450, "Level": 3, "Name": "Flowerpot_03"},
            "454": {"Type": 450, "Level": 4, "Name": "Flowerpot_04", "TimerChange": 1,
                    "TimerChangeTarget": "Flowerpot_05"},
            "455": {"Type": 450, "Level": 5, "Name": "Flowerpot_05", "TimerChange": 1,
                    "TimerChangeTarget": "Flowerpot_04"},
            "456": {"Type": 450, "Level": 6, "Name": "Flowerpot_06", "TimerChange": 1,
                    "TimerChangeTarget": "NoSuchItem"},
            "481": {"Type": 480, "Level": 1, "Name": "SeedPouch_01", "DisposableProduct": "Coin"},
            "482": {"Type": 480, "Level": 2, "Name": "SeedPouch_02", "DisposableProduct": "Tool"},
            "483": {"Type": 480, "Level": 3, "Name": "SeedPouch_03", "DisposableProduct": "Nothing"},
            "1021": {"Type": 1020, "Level": 1, "Name": "MagicTimer_01", "ItemTap": "MagicTimer_01"},
            "30391": {"Type": 30390, "Level": 1, "Name": "Flower_Soil_Product_01", "EventKey": "Flower",
                      "ReachingProduct": "Tap"}
        })");
        Load();
        user_->Energy.SetValue(EnergyManager::MaxEnergy);
        user_->Jewel.SetValue(100);
    }

    void Tap(int x, int y) { At(x, y).TryResolve<IItemTap>()->Tap(); }
    // Time passes for the items only, in one step; what they do because of it happens.
    void Skip(float seconds) {
        Items().ProcessAllItem(seconds);
        Items().ProcessAllItemLate();
        scheduler_.BeginFrame(0, 0);
        scheduler_.RunEndOfFrame();
    }
    // The board is left for the home map and entered again; the time away is made up for.
    void LeaveFor(double minutes) {
        const MergeBoardIdent ident = Board().BoardIdent();
        base::Publish(ClearInGame{});
        base::Clock::Advance(base::TimeSpan::FromMinutes(minutes));
        Get<MergeBoardManager>().Init(ident);
        Pass(0.6);
    }
    // Only what is saved stays.
    void Restart() {
        const MergeBoardIdent ident = Board().BoardIdent();
        const std::string text = base::ToJson(*user_);
        CloseScene();
        user_ = base::NewFromJson<UserData>(text);
        Get<MergeBoardManager>().Init(ident);
    }

    int Energy() { return user_->Energy.Value(); }
    int Jewel() { return user_->Jewel.Value(); }
};

}  // namespace QX
