#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "base/date_time.h"
#include "base/enum_names.h"
#include "base/message_broker.h"
#include "base/observable.h"
#include "base/reactive.h"
#include "base/task.h"
#include "engine/core/object.h"
#include "engine/core/ref.h"
#include "engine/draw/math.h"
#include "game/data/enums/currencies.h"
#include "game/data/enums/item_type.h"
#include "game/data/enums/merge_board_ident.h"
#include "game/data/enums/reward_ads_type.h"
#include "game/data/enums/shop_from.h"

// What the features ask of each other. They stand side by side and never include one another: the owner
// implements his interface, and the scene's container hands it out.
namespace QX {

// --- Wishes ---------------------------------------------------------------------------------------------

// An entry of the quest list, whoever offers it.
struct IQuestProgress {
    virtual ~IQuestProgress() = default;
    virtual int Id() const = 0;
    virtual int SortOrder() const = 0;
    virtual bool IsComplete() const = 0;
    virtual std::string Type() const = 0;
};

// The main board's quests.
struct IMainQuests {
    virtual ~IMainQuests() = default;
    virtual int GetQuestCount() const = 0;  // open ones
    virtual const base::ReactiveProperty<int>& CompleteCount() const = 0;
    virtual const base::ReactiveProperty<bool>& InitializeComplete() const = 0;
    virtual bool IsQuestComplete(int questId) const = 0;                         // all that it needs is there
    virtual bool IsQuestClear(int questId) const = 0;                            // it was handed in
    virtual base::Observable<bool> ObservableQuestClear(int questId) const = 0;  // with the present answer
    virtual bool CompleteQuest(int questId) = 0;
    // For developers: whatever the quest needs, and without taking it.
    virtual bool CompleteQuest_Force(int questId) = 0;
    virtual void RollbackQuest_Force(int questId) = 0;
    virtual void OpenQuest(int questId) = 0;
    // The lists of open or completed quests have changed; once a frame.
    virtual base::Observable<base::Unit> ObservableQuestOpenComplete() const = 0;
};

// The wishes of a board as the customers above it show them. Who has some for his board enters himself in
// OfBoard while the game scene lives; the other boards show those of the main one.
struct ICustomerQuests {
    struct Wish {
        std::string Actor;  // the customer's picture
        int Coins = 0;
        Currencies Currency = Currencies::Coin;  // of which kind
        std::vector<std::pair<ItemType, int>> Needs;
    };
    static inline std::map<MergeBoardIdent, ICustomerQuests*> OfBoard;
    virtual ~ICustomerQuests() = default;
    virtual const base::ReactiveCollection<int>& ObservableOpen() const = 0;
    virtual Wish GetWish(int questId) const = 0;
    virtual bool IsQuestComplete(int questId) const = 0;  // all that it needs is there
    virtual bool CompleteQuest(int questId) = 0;
    // At every change of what they lack; the latter also at once.
    virtual base::Observable<bool> ObservableQuestComplete(int questId) const = 0;
    virtual base::Observable<bool> ObservableHasQuestItem(ItemType type, int count) const = 0;
};

// The quests of places on the grounds. They are handed in in the quest views.
struct ICustomQuests {
    virtual ~ICustomQuests() = default;
    virtual const base::ReactiveProperty<int>& CompleteCount() const = 0;
    virtual std::vector<std::shared_ptr<const IQuestProgress>> GetCurrentQuestProgresses() const = 0;
    virtual std::string GetActor(int questId) const = 0;  // who tells about it; empty: nobody
    virtual std::vector<ItemType> GetReward(int questId) const = 0;
    virtual bool CompleteQuest(int questId, const std::string& mapArea, int index) = 0;
    // Over the place of one that can be handed in now; null: there is none.
    virtual engine::Object* GetCompleteMark() const { return nullptr; }
};

// Tells analytics how players get through the quests of a board.
struct IQuestPassRate {
    virtual ~IQuestPassRate() = default;
    virtual void QuestStarted(MergeBoardIdent board, int questId) = 0;
    virtual void QuestCleared(MergeBoardIdent board, int questId) = 0;
};

// Opens the view of an entry of quest_progress.h, with its button to hand it in.
struct IQuestInfo {
    virtual ~IQuestInfo() = default;
    virtual void Show(std::shared_ptr<const IQuestProgress> quest) = 0;
};

// A mark of the grounds is there: whatever it stands for is counted anew.
struct QuestMarkSpawned {};

// What the player has come far enough for.
struct IContentPossible {
    virtual ~IContentPossible() = default;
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

struct ITutorialProcess {
    virtual ~ITutorialProcess() = default;
    virtual bool IsTutorialProcess() const = 0;  // a purchase in a room is being shown
};

struct TutorialStepFinish {
    int Step = 0;
};

// --- Rooms, grounds, story ------------------------------------------------------------------------------

// The cottage's rooms, as the tutorial and the quest button see them. LobbyPlaces knows them.
struct IDecoration {
    virtual ~IDecoration() = default;
    virtual bool IsReady() const = 0;              // the room is loaded and no cut-scene plays
    virtual bool IsBusy() const { return false; }  // a room loads, sells something or tells its story
    virtual void ShowList() = 0;
    virtual bool ClosePanel() { return false; }  // for the back key; false: nothing is open in the room
    // Where a lesson points. The mark of a place to furnish is null while none is seen.
    virtual engine::Object* Mark() const = 0;
    virtual engine::Object& ChoiceWindow() const = 0;  // active while the player chooses something
    virtual engine::Object& BuyButton() const = 0;     // in that window
};

// The story told on the grounds. Who tells it is authored there: none is known before the grounds are.
struct IDialogues {
    virtual ~IDialogues() = default;
    virtual const base::ReactiveProperty<bool>& IsProgress() const = 0;  // one runs or waits for the grounds
};

struct DialogueFinish {
    int Group = 0;
};

// --- Shop -----------------------------------------------------------------------------------------------

#define PURCHASE_TYPES(X) \
    X(None, 0)            \
    X(Free, 1)            \
    X(Coin, 2)            \
    X(Diamond, 3)         \
    X(InApp, 4)           \
    X(AD, 5)
BASE_ENUM(PurchaseType, PURCHASE_TYPES)

struct DataRewardsInfo {
    std::string ItemKey;  // "Diamond", "Coin", "Energy" or the name of an item
    int Count = 0;
};

struct IShop {
    virtual ~IShop() = default;
    virtual bool IsOpen() const { return false; }  // whether the player can go there
    virtual void ShowShop(std::string_view /*tab*/, ShopFrom) {
    }  // scrolls to the tab when it is open already
    virtual int GetPurchasableCount(const std::string& /*shopKey*/) const { return 0; }  // 1: no limit
    virtual int GetCurrentCurrency(Currencies) const { return 0; }
    virtual void ConsumeCurrency(Currencies, int /*amount*/) {}
    // Whether the row can be paid for now; tells the player what is missing, and shows the advertisement of a
    // row that is paid by watching one.
    virtual base::Task<bool> CheckCanPurchase(std::string /*shopKey*/) { co_return false; }
    virtual base::Task<bool> CheckCanPurchase(PurchaseType, int /*count*/, RewardAdsType) { co_return false; }
    // Grants what the row holds without effects; the last of it.
    virtual DataRewardsInfo JustProvideItems(const std::string& /*shopKey*/) { return {}; }
    virtual void PurchaseSucceed_Force(const std::string& /*shopKey*/) {}  // grants the row without payment
    // The popup of a reward, as soon as no advertisement lies over it.
    virtual base::Task<> ShowReward(DataRewardsInfo) { co_return; }
};

// --- Advertisements -------------------------------------------------------------------------------------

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

// --- Events ---------------------------------------------------------------------------------------------

struct ILocalEvent {
    virtual ~ILocalEvent() = default;
    // Its entry in the quest list, while it runs or its reward waits; else null.
    virtual std::shared_ptr<const IQuestProgress> GetProgress() const = 0;
    virtual void CheckEvent() = 0;  // counts anew what is left of it
    virtual base::TimeSpan GetLeftTime() const = 0;
    // Its time or its name has changed, or it is over; once a frame.
    virtual base::Observable<base::Unit> ObservableCheckEvent() const = 0;
    static MergeBoardIdent GetBoardIdent(std::string_view eventKey) {
        return eventKey == "Lemon" ? MergeBoardIdent::LemonTree : MergeBoardIdent::Main;
    }
};

// Events that are played all over the game.
struct ILobbyEvents {
    virtual ~ILobbyEvents() = default;
    virtual void AddCurrentFriendEventPoint(int gifts, engine::Vec2 from) = 0;
};

// --- Flower garden --------------------------------------------------------------------------------------

struct FlowerFactoryQuestReady {
    engine::Ref<engine::Object> QuestOwner;
};
struct FlowerFactoryStartWork {};

// The neighbours' orders at the green door.
struct IFlowerOrders {
    virtual ~IFlowerOrders() = default;
    virtual int GetAvailableQuestCount() const = 0;  // that the player can act on now
    virtual base::Observable<int> ObservableAvailableQuestCount() const = 0;
};

// The flower garden's bag, place by place.
struct IFlowerBag {
    struct Content {
        ItemType Type{};
        int Count = 0;  // 0: an empty place
        bool operator==(const Content&) const = default;
    };
    virtual ~IFlowerBag() = default;
    virtual int GetCount(ItemType type) const = 0;
    virtual bool PossibleAddItem(ItemType type) const = 0;  // a finished flower, and there is room
    virtual bool AddItem(ItemType type) = 0;
    virtual base::Observable<Content> ObservableSlot(int slot) const = 0;  // the present content first
    virtual base::Observable<base::Unit> ObservableChanged() const = 0;
};

}  // namespace QX
