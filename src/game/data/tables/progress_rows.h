#pragma once

#include <array>
#include <string>
#include <vector>

#include "base/date_time.h"

#include "game/data/tables/table.h"

namespace QX {

// A request of the main board's customers, by its id.
struct NormalQuestRow : TableRow {
    int Id = 0;
    int Group = 0;  // quests of one group are offered together
    int RewardGold = 0;
    std::string Actor;  // the customer's portrait
    std::string CompleteDialogue;
    std::vector<int> MinMaxLevel;  // every player level at which it may be offered
    std::vector<int> NeedItemCount;
    std::vector<std::string> NeedItem;  // items, or currencies

    static void Members(base::MembersOf<NormalQuestRow>& list);
};

// What the quests of every event board have in common.
struct IEventQuestRow {
    virtual ~IEventQuestRow() = default;
    virtual const std::string& GetKey() const = 0;
    virtual int GetId() const = 0;
    virtual const std::vector<int>& GetCompleteOpenQuest() const = 0;
    virtual int GetRewardEventCoin() const = 0;
    virtual int GetRewardEventXP() const = 0;
    virtual const std::vector<std::string>& GetNeedItem() const = 0;
    virtual const std::vector<int>& GetNeedItemCount() const = 0;
    virtual const std::string& GetCompleteDialogue() const = 0;
    virtual const std::string& GetActor() const = 0;
};

struct EventQuestLemonTreeRow : TableRow, IEventQuestRow {
    int Id = 0;
    int RewardEventCoin = 0;
    int RewardEventXP = 0;
    std::string Key;
    std::string Actor;
    std::string CompleteDialogue;
    std::vector<int> CompleteOpenQuest;  // quests that follow it
    std::vector<int> NeedItemCount;
    std::vector<std::string> NeedItem;

    const std::string& GetKey() const override { return Key; }
    int GetId() const override { return Id; }
    const std::vector<int>& GetCompleteOpenQuest() const override { return CompleteOpenQuest; }
    int GetRewardEventCoin() const override { return RewardEventCoin; }
    int GetRewardEventXP() const override { return RewardEventXP; }
    const std::vector<std::string>& GetNeedItem() const override { return NeedItem; }
    const std::vector<int>& GetNeedItemCount() const override { return NeedItemCount; }
    const std::string& GetCompleteDialogue() const override { return CompleteDialogue; }
    const std::string& GetActor() const override { return Actor; }
    static void Members(base::MembersOf<EventQuestLemonTreeRow>& list);
};

struct LevelRow : TableRow {
    int Level = 0;
    int Exp = 0;                      // counted from the start of the game
    std::vector<std::string> Reward;  // one of each

    static void Members(base::MembersOf<LevelRow>& list);
};

struct LocalEventRow : TableRow {
    int OpenedLevel = 0;  // the player's least level
    int OpenPeriod = 0;   // hours
    int Cooltime = 0;
    int MarkObjIndex = 0;
    std::string Key;
    std::string NameKey;
    std::string DescriptionKey;
    std::string RewardDescriptionKey;
    std::string ShopTabKey;
    std::string MarkAreaKey;     // the place on the map that carries the marks
    std::string OpenQuestMark;   // the mark's template before the event is open
    std::string EnterEventMark;  // and while it runs

    static void Members(base::MembersOf<LocalEventRow>& list);
};

struct LocalEventLevelRow : TableRow {
    int Level = 0;
    int Exp = 0;  // counted from the start of the event
    std::string Key;
    std::string EventKey;
    std::vector<int> RewardCount;
    std::vector<std::string> Reward;

    static void Members(base::MembersOf<LocalEventLevelRow>& list);
};

// Makes up for a quest that paid too little in an older build. Given once.
struct AdditionalItemRewardRow : TableRow {
    int Id = 0;
    int ConditionQuestId = 0;
    std::vector<int> RewardCount;
    std::vector<std::string> RewardItems;

    static void Members(base::MembersOf<AdditionalItemRewardRow>& list);
};

struct MainBoardAreaLockRow : TableRow {
    struct Cell {
        int X = 0;  // column
        int Y = 0;  // row
        bool operator==(const Cell&) const = default;
    };
    int Id = 0;
    int UnlockLevel = 0;
    std::vector<std::array<float, 2>> LockCoord;

    std::vector<Cell> LockCoordInt() const;
    static void Members(base::MembersOf<MainBoardAreaLockRow>& list);
};

// An event of the home map. Days are written as 20260301.
struct LobbyEventRow : TableRow {
    int PointStartDate = 0;
    int PointStartDateMin = 0;
    int PointEndDate = 0;
    int ShopStartDate = 0;
    int ShopEndDate = 0;
    int PresentObtainedPoint = 0;  // for each gift of a friend
    int Index = 0;
    int AddedMultipleTime = 0;
    int MaxMultipleTime = 0;
    float MultipleValue = 0;
    std::string Key;
    std::vector<int> StartNoticeQuest;
    std::vector<int> StartQuest;  // all must be complete before points count

    base::DateTime GetPointStartDate() const { return GetDateParse(PointStartDate); }
    base::DateTime GetPointStartDateMin() const { return GetDateParse(PointStartDateMin); }
    base::DateTime GetPointEndDate() const { return GetDateParse(PointEndDate); }
    base::DateTime GetShopStartDate() const { return GetDateParse(ShopStartDate); }
    base::DateTime GetShopEndDate() const { return GetDateParse(ShopEndDate); }
    // Midnight of that day, local time. Throws std::out_of_range when there is no such day.
    static base::DateTime GetDateParse(int date);
    static void Members(base::MembersOf<LobbyEventRow>& list);
};

struct LobbyObjectRow : TableRow {
    int ChangeableIndex = 0;
    std::string Key;
    std::string LobbyEvent;
    std::string IconKey;
    std::string RewardIconKey;
    std::string NameKey;
    std::string MapArea;
    std::string FirstSetEffect;

    static void Members(base::MembersOf<LobbyObjectRow>& list);
};

struct LobbyEventShopRow : TableRow {
    int Index = 0;
    int Cost = 0;
    int StartDate = 0;
    int EndDate = 0;
    int PurchasableCount = 0;
    std::string Key;
    std::string LobbyEvent;
    RowReference<LobbyObjectRow> LobbyObject;
    std::vector<int> NeedCompleteQuest;
    std::vector<int> ItemCount;
    std::vector<std::string> NeedPurchaseItems;
    std::vector<std::string> ItemKey;

    static void Members(base::MembersOf<LobbyEventShopRow>& list);
};

struct LobbyEventShopRewardRow : TableRow {
    int Level = 0;
    int PurchaseCount = 0;
    std::string Key;
    std::string LobbyEvent;
    std::vector<int> ItemCount;
    std::vector<std::string> ItemKey;

    static void Members(base::MembersOf<LobbyEventShopRewardRow>& list);
};

// Quests of the home map.
struct QuestRow : TableRow {
    int Id = 0;
    int NeedLevel = 0;
    int CompleteDialogue = 0;
    int OpenDialogue = 0;
    int CompletePosIndex = 0;
    int OpenPosIndex = 0;
    int RepeatType = 0;
    std::string CompleteAreaKey;
    std::string Desc;
    std::string OpenAreaKey;
    std::string Title;
    std::string NeedEvent;
    std::string Type;  // "EventOpen": opens LocalEvent
    RowReference<LocalEventRow> LocalEvent;
    std::vector<bool> CompleteObjOnOff;  // for each of CompleteObjIndexes: whether it shows afterwards
    std::vector<bool> OpenObjOnOff;
    std::vector<int> CompleteOpenQuest;
    std::vector<int> CompleteSelectableQuest;
    std::vector<int> NeedItemCount;
    std::vector<int> OpenObjIndexes;
    std::vector<int> EventEndOpenQuest;
    std::vector<int> CompleteObjIndexes;
    std::vector<std::string> Reward;
    std::vector<std::string> NeedItem;

    static void Members(base::MembersOf<QuestRow>& list);
};

}  // namespace QX
