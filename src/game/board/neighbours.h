#pragma once

#include <functional>
#include <string_view>

#include "base/observable.h"
#include "engine/draw/math.h"
#include "game/board/coord.h"
#include "game/data/enums/item_type.h"
#include "game/data/enums/merge_board_ident.h"

// What the board asks of the rest of the game. Each owner implements his interface and binds it in the game
// scene. What he leaves out, and a test's scene without owners, has the answers given here.
namespace QX {

class ItemContainer;
struct ItemSpawnInfo;

// --- What is seen and heard -----------------------------------------------------------------------------

// What shows one item of the board.
struct IMergeItemFacade {
    virtual ~IMergeItemFacade() = default;
    virtual engine::Vec2 Position() const { return {}; }  // in the world
    virtual void Dispose() {}                             // goes back to its pool
};

struct IMergeItemFacadeFactory {
    virtual ~IMergeItemFacadeFactory() = default;
    // The view stays its pool's. Null: the item has none.
    virtual IMergeItemFacade* Create(ItemContainer&, const ItemSpawnInfo&) { return nullptr; }
};

// The views of the 63 cells.
struct IBoardSlotManager {
    virtual ~IBoardSlotManager() = default;
    virtual void SetRow(int /*openRows*/, MergeBoardIdent) {}
    virtual engine::Vec2 Position(Coord) const { return {}; }  // in the world
};

struct IBoardEffectManager {
    virtual ~IBoardEffectManager() = default;
    virtual void SpawnDestroyMergeItem(Coord) {}  // what stood in the cell falls apart
    virtual void MergeOutEffect(ItemType, engine::Vec2 /*from*/, engine::Vec2 /*to*/) {}
};

// Pictures that fly to the counters.
struct IGetEffectManager {
    virtual ~IGetEffectManager() = default;
    virtual void Get(ItemType, engine::Vec2 /*from*/) {}
    virtual void ScaledOut(ItemType, engine::Vec2 /*at*/) {}
};

struct IGameSoundManager {
    virtual ~IGameSoundManager() = default;
    virtual void PlaySfx(std::string_view /*id*/) {}
    virtual void HapticSelection() {}  // a short pulse in the hand
};

// --- Progress and quests --------------------------------------------------------------------------------

struct IQuestItems {
    virtual ~IQuestItems() = default;
    virtual void Init(MergeBoardIdent) {}  // that board is entered; quests of other boards rest
    virtual bool IsQuestItem(ItemType) const { return false; }
    virtual base::Observable<bool> ObservableIsQuestItem(ItemType) const {
        return base::Observable<bool>().StartWith(false);
    }
};
struct IQuestManager : IQuestItems {};                     // of the main board
struct IEventQuestManager : IQuestItems {};                // of the timed event's board
struct IFlowerGardenFactoryQuestManager : IQuestItems {};  // what the garden's factories wait for
struct IFlowerBoardQuestManager : IQuestItems {};          // what the garden's customers wait for

// The items that the first steps of a player are written for.
struct ITutorialManager {
    virtual ~ITutorialManager() = default;
    virtual bool PossibleBubble() const { return false; }
    virtual base::Observable<bool> PossibleReachingProduct() const {
        return base::Observable<bool>().StartWith(true);
    }
    virtual bool HasFixedBlueChest01() const { return false; }
    virtual ItemType PopFixedBlueChest01() { return {}; }
    virtual bool HasFixedBrownChest01() const { return false; }
    virtual ItemType PopFixedBrownChest01() { return {}; }
    virtual bool HasFixedGardenToolbox() const { return false; }
    virtual ItemType PopFixedGardenToolbox() { return {}; }
};

// --- Events, garden, shop -------------------------------------------------------------------------------

// What an event may add an item of its own to.
enum class CreateType { Merge, Product };

struct IInGameEventManager {
    virtual ~IInGameEventManager() = default;
    virtual ItemType GetRandomCreate(CreateType) { return {}; }  // 0: none
    virtual ItemType GetExpireReplace(ItemType) const;
};

struct ILocalEventManager {
    virtual ~ILocalEventManager() = default;
    virtual void AddEventXp(int) {}
};

struct ILobbyEventManager {
    virtual ~ILobbyEventManager() = default;
    virtual void AddCurrentEventPoint(int /*points*/, engine::Vec2 /*from*/) {}
    virtual bool CanEarnEventPoint(int /*lobbyEvent*/) const { return false; }
    virtual base::Observable<bool> ObservableCanEarnEventPoint(int /*lobbyEvent*/) const {
        return base::Observable<bool>().StartWith(false);
    }
};

// The garden's own bag, if the game scene has one.
struct IFlowerGardenInventoryManager {
    virtual ~IFlowerGardenInventoryManager() = default;
    virtual int GetCount(ItemType) const = 0;
    virtual int RemoveItem(ItemType) = 0;  // takes one; how many it took
    virtual base::Observable<base::Unit> ObservableChanged() const = 0;
};

struct IFlowerGardenFactoryContainerManager {
    virtual ~IFlowerGardenFactoryContainerManager() = default;
    virtual void Init() {}
    virtual void Clear() {}
};

struct ITimeSkipRewardAdManager {
    virtual ~ITimeSkipRewardAdManager() = default;
    virtual bool IsPossible(int /*fullPrice*/, float /*secondsDone*/, float /*secondsTotal*/,
                            bool /*ignoreThePauseBetweenAds*/) const {
        return false;
    }
    // Runs the reward only when the advertisement was watched to its end, which may be after the item is
    // gone.
    virtual void TrySpeedUpAd(std::function<void()> /*reward*/, ItemType) {}
};

// --- Analytics ------------------------------------------------------------------------------------------

struct IAppEventManager {
    virtual ~IAppEventManager() = default;
    virtual void LogDBEvent(std::string_view /*statistic*/) {}  // counts one more
    virtual void LogEvent_InGame_Merged(std::string_view /*itemName*/) {}
    virtual void LogEvent_InGame_Product(std::string_view /*itemName*/) {}
    virtual void LogEvent_InGame_Sale(std::string_view /*itemName*/) {}
    virtual void LogEvent_InGame_UndoSale(std::string_view /*itemName*/) {}
    virtual void LogEvent_CHARGE_ENERGE(MergeBoardIdent, std::string_view /*itemType*/) {}
    virtual void LogEvent_ZERO_ENERGE(MergeBoardIdent, ItemType /*producer*/) {}
    virtual void LogEvent_EVENT_EXP(ItemType) {}
    virtual void LogEvent_Currency_CoinGenerated_Bubble(int /*coins*/) {}
    virtual void TryLogEvent_Currency_CoinGenerated(ItemType /*source*/, ItemType /*product*/) {}
};

}  // namespace QX
