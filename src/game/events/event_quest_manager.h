#pragma once

#include "base/reactive.h"
#include "game/board/neighbours.h"
#include "game/events/board_quests.h"
#include "game/ui/neighbours.h"

namespace QX {

struct QuestLocal;
class FundManager;
class GameSoundManager;
class ItemCollectionManager;
class LocalEventManager;

// The wishes of the timed event's board. They are counted only while that board is played: entering another
// one lets them rest.
class EventQuestManager final : public BaseOnBoardQuestManager, public IEventQuestManager {
  public:
    EventQuestManager(UserData& userData, OwnedItems& items, ItemCollectionManager& collection,
                      LocalEventManager& event, FundManager& fund, IQuestPassRate& passRate,
                      GameSoundManager& sound);
    ~EventQuestManager() override;

    void Init(MergeBoardIdent board) override;
    void Clear() {}
    void CheckDefault();  // opens the event's first wishes
    void CheckOpen();     // and those that follow the completed ones
    void OpenQuest(int questId);
    const base::ReactiveCollection<int>* QuestOpened() const;  // null while they rest

    bool IsClear(int questId) const;
    bool IsQuestComplete(int questId) const;  // all that it needs is there
    bool IsQuestItem(ItemType type) const override;
    // Does not ask whether all is there.
    Taken CompleteQuest(int questId);
    void GetReward(int questId);
    Taken RemoveBoardItem(int questId);

    // These answer at every change of the board or the wishes, once a frame.
    base::Observable<bool> ObservableIsQuestItem(ItemType type) const override;
    base::Observable<bool> ObservableQuestComplete(int questId) const;
    // And these also at once.
    base::Observable<bool> ObservableHasQuestItem(ItemType type, int count) const;
    base::Observable<bool> ObservableIsClear(int questId) const;

  private:
    // The customers above the board.
    class Customers final : public ICustomerQuests {
      public:
        explicit Customers(EventQuestManager& quests) : quests_(quests) {}
        const base::ReactiveCollection<int>& ObservableOpen() const override;
        Wish GetWish(int questId) const override;
        bool IsQuestComplete(int questId) const override { return quests_.IsQuestComplete(questId); }
        bool CompleteQuest(int questId) override;
        base::Observable<bool> ObservableQuestComplete(int questId) const override;
        base::Observable<bool> ObservableHasQuestItem(ItemType type, int count) const override;

      private:
        EventQuestManager& quests_;
    };

    ItemCollectionManager& collection_;
    LocalEventManager& event_;
    FundManager& fund_;
    IQuestPassRate& passRate_;
    GameSoundManager& sound_;
    QuestLocal* quests_ = nullptr;  // of the running event; null while they rest
    base::Observable<base::Unit> check_;
    Customers customers_{*this};
};

}  // namespace QX
