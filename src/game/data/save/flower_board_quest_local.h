#pragma once

#include <vector>

#include "base/date_time.h"
#include "base/members.h"
#include "base/reactive.h"
#include "game/data/enums/item_type.h"

namespace QX {

struct FlowerBoardQuestRow;

// The neighbours' orders have changed.
struct FlowerBoardUpdate {
    enum class UpdateType { NewLevel = 0, Open = 1, Complete = 2 };
    UpdateType Type{};
};

// One order of the flower order board.
struct DataFlowerBoard {
    int Index = 0;  // its slot
    int QuestID = 0;
    bool IsComplete = false;
    base::DateTime OpenTime;
    base::DateTime NextQuestTime;  // from then on the slot takes a new order
    float Rate = 0;                // places every ranged value of the order between its two bounds
    ItemType RewardItemType{};
    base::UnknownMembers Unknown;

    DataFlowerBoard() = default;
    explicit DataFlowerBoard(int questId);  // comes now, with a rate and a seed of its own

    bool HasData() const { return Data() != nullptr; }  // else its row is gone from the tables
    ItemType NeedItemType() const;
    int NeedItemCount() const;
    int RewardXP() const;
    int RewardCoin() const;
    int RewardSeed() const;
    int Cooltime() const;  // minutes
    int RefreshCost() const;
    int GetQuestEventPoints() const;  // for an event that is played all over the game
    int Complete();                   // how many items went with it

    static void Members(base::MembersOf<DataFlowerBoard>& list);

  private:
    const FlowerBoardQuestRow* Data() const;
    int ValueOf(std::vector<int> FlowerBoardQuestRow::* range) const;  // 0 without a row
};

// Orders are found by their Index, not by their place.
struct DataFlowerBoardList {
    base::ReactiveCollection<DataFlowerBoard> _data;
    base::UnknownMembers Unknown;

    DataFlowerBoard* Get(int index);  // null when that slot has none
    void Set(int index, DataFlowerBoard order);
    bool Contains(int index) { return Get(index) != nullptr; }
    int Count() const { return _data.Count(); }

    static void Members(base::MembersOf<DataFlowerBoardList>& list);
};

struct FlowerBoardQuestLocal {
    base::ReactiveProperty<int> Level{1};
    base::ReactiveProperty<int> SendCount;  // items delivered at this level
    base::ReactiveProperty<bool> IsNew;
    base::ReactiveProperty<int> OpenType;
    base::DateTime CompleteTime;
    DataFlowerBoardList Opened;
    int PlayCount = 0;  // finished levels
    base::UnknownMembers Unknown;

    static constexpr int OpenPhase = 1;  // of OpenType

    void SetOpenedQuest(int index, int questId);
    void CompleteQuest(int index);  // whoever calls it takes the items and pays
    void SetOpenType(int value);    // all but the open phase begin a new level

    static void Members(base::MembersOf<FlowerBoardQuestLocal>& list);
};

}  // namespace QX
