#pragma once

#include "game/board/neighbours.h"
#include "game/data/save/flower_board_quest_local.h"
#include "game/ui/neighbours.h"

namespace QX {

class FundManager;
class ItemCollectionManager;
class LevelManager;
class OwnedItems;
class RewardManager;
class SceneDisposable;
struct UserData;

// The neighbours' orders. Each of the few places has one, and a while after it was served the next one comes.
// On the garden's board they stand above it as customers; there an order's id is its place.
class FlowerBoardQuestManager final : public IFlowerBoardQuestManager,
                                      public IFlowerOrders,
                                      public ICustomerQuests {
  public:
    static constexpr int Places = 4;

    FlowerBoardQuestManager(UserData& userData, FundManager& fund, LevelManager& level,
                            RewardManager& rewards, ItemCollectionManager& collection, OwnedItems& items,
                            IGameSoundManager& sound, SceneDisposable& disposable);
    ~FlowerBoardQuestManager() override;
    static inline FlowerBoardQuestManager* Instance = nullptr;

    void CheckOpen();  // lets new orders come

    bool IsQuestItem(ItemType type) const override;
    int GetAvailableQuestCount() const override;  // to serve, or to be followed by the next one
    // Answer at every change of the orders and of the board.
    base::Observable<bool> ObservableIsQuestItem(ItemType type) const override;
    base::Observable<int> ObservableAvailableQuestCount() const override;

    const base::ReactiveCollection<int>& ObservableOpen() const override { return open_; }
    Wish GetWish(int place) const override;
    bool IsQuestComplete(int place) const override;
    bool CompleteQuest(int place) override;
    base::Observable<bool> ObservableQuestComplete(int place) const override;
    base::Observable<bool> ObservableHasQuestItem(ItemType type, int count) const override;

  private:
    const DataFlowerBoard* OpenOrder(int place) const;  // null: there is none to serve
    bool CanComplete(const DataFlowerBoard& order) const;
    int DrawOrder(int beforeId) const;
    void Pay(const DataFlowerBoard& order);
    void TryLevelUp();

    UserData& userData_;
    FlowerBoardQuestLocal& orders_;
    FundManager& fund_;
    LevelManager& level_;
    RewardManager& rewards_;
    ItemCollectionManager& collection_;
    OwnedItems& items_;
    IGameSoundManager& sound_;
    base::ReactiveCollection<int> open_;
    base::Observable<base::Unit> changes_;
};

}  // namespace QX
