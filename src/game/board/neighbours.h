#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "base/date_time.h"
#include "base/observable.h"
#include "base/task.h"
#include "engine/draw/math.h"
#include "game/board/coord.h"
#include "game/data/enums/button_categories.h"
#include "game/data/enums/item_type.h"
#include "game/data/enums/merge_board_ident.h"
#include "game/data/enums/reward_ads_type.h"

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

struct IContentPossible {
    virtual ~IContentPossible() = default;
    virtual bool PossibleBubble() const { return false; }
    virtual bool PossibleUnlockItem() const { return false; }
    virtual bool PossibleShopSale() const { return false; }  // selling, and the mailbox
    // Also before that when it is the only way out of a full board.
    virtual bool PossibleSale(ItemType) const { return PossibleShopSale(); }
    virtual bool PossibleFriends() const { return false; }
    virtual base::Observable<bool> ObservableInventory() const {
        return base::Observable<bool>().StartWith(false);
    }
    virtual base::Observable<bool> ObservableShopSale() const {
        return base::Observable<bool>().StartWith(false);
    }
};

struct IQuestItems {
    virtual ~IQuestItems() = default;
    virtual void Init(MergeBoardIdent) {}  // that board is entered; quests of other boards rest
    virtual bool IsQuestItem(ItemType) const { return false; }
    virtual base::Observable<bool> ObservableIsQuestItem(ItemType) const {
        return base::Observable<bool>().StartWith(false);
    }
};
struct IQuestManager : IQuestItems {  // of the main board
    // The lists of open or completed quests have changed; once a frame.
    virtual base::Observable<base::Unit> ObservableQuestOpenComplete() const { return {}; }
};
struct IEventQuestManager : IQuestItems {};                // of the timed event's board
struct IFlowerGardenFactoryQuestManager : IQuestItems {};  // what the garden's factories wait for
struct IFlowerBoardQuestManager : IQuestItems {};          // what the garden's customers wait for

// The items that the first steps of a player are written for.
struct ITutorialManager {
    virtual ~ITutorialManager() = default;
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

struct IInGameEventManager {
    enum class CreateType { Merge, Product };
    virtual ~IInGameEventManager() = default;
    virtual ItemType GetRandomCreate(CreateType) { return {}; }  // 0: none
    virtual ItemType GetExpireReplace(ItemType) const { return ItemType::Gold_06; }
};

struct ILocalEventManager {
    virtual ~ILocalEventManager() = default;
    virtual void AddEventXp(int) {}
    virtual void CheckEvent() {}  // counts anew what is left of it
    virtual base::TimeSpan GetLeftTime() const { return {}; }
    // Its time or its name has changed, or it is over; once a frame.
    virtual base::Observable<base::Unit> ObservableCheckEvent() const { return {}; }
    static MergeBoardIdent GetBoardIdent(std::string_view eventKey) {
        return eventKey == "Lemon" ? MergeBoardIdent::LemonTree : MergeBoardIdent::Main;
    }
};

struct ILobbyEventManager {
    virtual ~ILobbyEventManager() = default;
    virtual void AddCurrentEventPoint(int /*points*/, engine::Vec2 /*from*/) {}
    virtual void AddCurrentFriendEventPoint(int /*gifts*/, engine::Vec2 /*from*/) {}
    virtual bool CanEarnEventPoint(int /*lobbyEvent*/) const { return false; }
    virtual base::Observable<bool> ObservableCanEarnEventPoint(int /*lobbyEvent*/) const {
        return base::Observable<bool>().StartWith(false);
    }
};

// The garden's own bag. Null while the game scene has none.
struct IFlowerGardenInventoryManager {
    virtual ~IFlowerGardenInventoryManager() = default;
    virtual int GetCount(ItemType) const = 0;
    virtual int RemoveItem(ItemType) = 0;                           // takes one; how many it took
    virtual bool PossibleAddItem(ItemType) const { return false; }  // a finished flower, and there is room
    virtual bool AddItem(ItemType) { return false; }
    static inline IFlowerGardenInventoryManager* Instance = nullptr;
};

struct IFlowerGardenFactoryContainerManager {
    virtual ~IFlowerGardenFactoryContainerManager() = default;
    virtual void Init() {}
    virtual void Clear() {}
};

// Advertisements that the player chooses to watch.
struct IAdNetworkManager {
    virtual ~IAdNetworkManager() = default;
    // Calls back once: with true as soon as it was watched long enough, with false when it is closed before.
    // False: none is ready, which the player is told, and nobody is called back.
    virtual bool ShowRewardAd(std::function<void(bool)> /*rewardCallBack*/, RewardAdsType) { return false; }
    // The same for tasks: whether the reward was earned.
    virtual base::Task<bool> AsyncShowRewardAd(RewardAdsType) { co_return false; }
    // Until none lies over the screen: what was earned is granted at once, and shown after that.
    virtual base::Task<> Closed() { co_return; }
    virtual void ShowInterstitial() {}  // one that nobody asked for; nothing when none is there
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
    virtual void LogEvent_InGame_SaleConform(std::string_view /*itemName*/, bool /*yes*/) {}
    virtual void LogEvent_InGame_Moved(bool /*moveToEmpty*/) {}
    virtual void LogEvent_Ingame_ButtonClicked(IngameButtonCategory) {}
    virtual void LogEvent_Lobby_ButtonClicked(LobbyButtonCategory) {}
    virtual void LogEvent_CHARGE_ENERGE(MergeBoardIdent, std::string_view /*itemType*/) {}
    virtual void LogEvent_ZERO_ENERGE(MergeBoardIdent, ItemType /*producer*/) {}
    virtual void LogEvent_EVENT_EXP(ItemType) {}
    virtual void LogEvent_Currency_CoinGenerated_Bubble(int /*coins*/) {}
    virtual void TryLogEvent_Currency_CoinGenerated(ItemType /*source*/, ItemType /*product*/) {}
};

}  // namespace QX
