/*
 * Gives the rows for quests, levels, events and home map objects their member lists, and converts
 * two raw forms into usable ones: lock coordinates and day numbers. Each Members function pairs a
 * name with a pointer to the field, so the field's declared type travels with the name. The lists
 * hold fields as they are stored; conversion happens when LockCoordInt or one of LobbyEventRow's
 * date getters is called. A field added to a struct stays out of its list until a line is added
 * here too.
 */
#include "game/data/tables/progress_rows.h"

#include "game/data/tables/table_reader.h"

namespace QX {

// Builds a new vector on each call, in the order of LockCoord and with duplicates kept. The cast
// cuts toward zero and does not round: {3.0, 5.9} becomes column 3, row 5. An empty LockCoord
// gives an empty result.
std::vector<MainBoardAreaLockRow::Cell> MainBoardAreaLockRow::LockCoordInt() const {
    std::vector<Cell> cells;
    for (const auto& [x, y] : LockCoord) cells.push_back({static_cast<int>(x), static_cast<int>(y)});
    return cells;
}

// Takes the digits apart by integer division: for 20260301, / 10000 leaves 2026, / 100 leaves
// 202603, whose % 100 is 3, and % 100 leaves 1. The three zeros are the time of day. The fields'
// default 0 comes out as year 0, month 0, day 0, which is no day, so the getter of a day left
// unset throws.
base::DateTime LobbyEventRow::GetDateParse(int date) {
    return {date / 10000, date / 100 % 100, date % 100, 0, 0, 0, base::DateTimeKind::Local};
}

// String and pointer are independent: renaming a field in C++ leaves the name in the list as it
// is, and the compiler does not notice a name paired with the wrong field.
void NormalQuestRow::Members(base::MembersOf<NormalQuestRow>& list) {
    list.Add("Id", &NormalQuestRow::Id)
        .Add("Group", &NormalQuestRow::Group)
        .Add("RewardGold", &NormalQuestRow::RewardGold)
        .Add("Actor", &NormalQuestRow::Actor)
        .Add("CompleteDialogue", &NormalQuestRow::CompleteDialogue)
        .Add("MinMaxLevel", &NormalQuestRow::MinMaxLevel)
        .Add("NeedItemCount", &NormalQuestRow::NeedItemCount)
        .Add("NeedItem", &NormalQuestRow::NeedItem);
}

// The fields belong to this struct, since IEventQuestRow has only virtual getters. Those getters
// return these same members, so what is filled through the list is what users of the interface
// see.
void EventQuestLemonTreeRow::Members(base::MembersOf<EventQuestLemonTreeRow>& list) {
    list.Add("Id", &EventQuestLemonTreeRow::Id)
        .Add("RewardEventCoin", &EventQuestLemonTreeRow::RewardEventCoin)
        .Add("RewardEventXP", &EventQuestLemonTreeRow::RewardEventXP)
        .Add("Key", &EventQuestLemonTreeRow::Key)
        .Add("Actor", &EventQuestLemonTreeRow::Actor)
        .Add("CompleteDialogue", &EventQuestLemonTreeRow::CompleteDialogue)
        .Add("CompleteOpenQuest", &EventQuestLemonTreeRow::CompleteOpenQuest)
        .Add("NeedItemCount", &EventQuestLemonTreeRow::NeedItemCount)
        .Add("NeedItem", &EventQuestLemonTreeRow::NeedItem);
}

void LevelRow::Members(base::MembersOf<LevelRow>& list) {
    list.Add("Level", &LevelRow::Level).Add("Exp", &LevelRow::Exp).Add("Reward", &LevelRow::Reward);
}

void LocalEventRow::Members(base::MembersOf<LocalEventRow>& list) {
    list.Add("OpenedLevel", &LocalEventRow::OpenedLevel)
        .Add("OpenPeriod", &LocalEventRow::OpenPeriod)
        .Add("Cooltime", &LocalEventRow::Cooltime)
        .Add("MarkObjIndex", &LocalEventRow::MarkObjIndex)
        .Add("Key", &LocalEventRow::Key)
        .Add("NameKey", &LocalEventRow::NameKey)
        .Add("DescriptionKey", &LocalEventRow::DescriptionKey)
        .Add("RewardDescriptionKey", &LocalEventRow::RewardDescriptionKey)
        .Add("ShopTabKey", &LocalEventRow::ShopTabKey)
        .Add("MarkAreaKey", &LocalEventRow::MarkAreaKey)
        .Add("OpenQuestMark", &LocalEventRow::OpenQuestMark)
        .Add("EnterEventMark", &LocalEventRow::EnterEventMark);
}

// Reward comes with a RewardCount here, while LevelRow has names alone. The two are separate
// entries, so the list itself does not tie their lengths together.
void LocalEventLevelRow::Members(base::MembersOf<LocalEventLevelRow>& list) {
    list.Add("Level", &LocalEventLevelRow::Level)
        .Add("Exp", &LocalEventLevelRow::Exp)
        .Add("Key", &LocalEventLevelRow::Key)
        .Add("EventKey", &LocalEventLevelRow::EventKey)
        .Add("RewardCount", &LocalEventLevelRow::RewardCount)
        .Add("Reward", &LocalEventLevelRow::Reward);
}

void AdditionalItemRewardRow::Members(base::MembersOf<AdditionalItemRewardRow>& list) {
    list.Add("Id", &AdditionalItemRewardRow::Id)
        .Add("ConditionQuestId", &AdditionalItemRewardRow::ConditionQuestId)
        .Add("RewardCount", &AdditionalItemRewardRow::RewardCount)
        .Add("RewardItems", &AdditionalItemRewardRow::RewardItems);
}

// LockCoord is listed in its stored form, pairs of floats; whole-number cells exist only as the
// result of LockCoordInt.
void MainBoardAreaLockRow::Members(base::MembersOf<MainBoardAreaLockRow>& list) {
    list.Add("Id", &MainBoardAreaLockRow::Id)
        .Add("UnlockLevel", &MainBoardAreaLockRow::UnlockLevel)
        .Add("LockCoord", &MainBoardAreaLockRow::LockCoord);
}

// The five days are listed as plain ints, with no date type to reject a wrong one. A number that
// is no day makes its getter throw.
void LobbyEventRow::Members(base::MembersOf<LobbyEventRow>& list) {
    list.Add("PointStartDate", &LobbyEventRow::PointStartDate)
        .Add("PointStartDateMin", &LobbyEventRow::PointStartDateMin)
        .Add("PointEndDate", &LobbyEventRow::PointEndDate)
        .Add("ShopStartDate", &LobbyEventRow::ShopStartDate)
        .Add("ShopEndDate", &LobbyEventRow::ShopEndDate)
        .Add("PresentObtainedPoint", &LobbyEventRow::PresentObtainedPoint)
        .Add("Index", &LobbyEventRow::Index)
        .Add("AddedMultipleTime", &LobbyEventRow::AddedMultipleTime)
        .Add("MaxMultipleTime", &LobbyEventRow::MaxMultipleTime)
        .Add("MultipleValue", &LobbyEventRow::MultipleValue)
        .Add("Key", &LobbyEventRow::Key)
        .Add("StartNoticeQuest", &LobbyEventRow::StartNoticeQuest)
        .Add("StartQuest", &LobbyEventRow::StartQuest);
}

void LobbyObjectRow::Members(base::MembersOf<LobbyObjectRow>& list) {
    list.Add("ChangeableIndex", &LobbyObjectRow::ChangeableIndex)
        .Add("Key", &LobbyObjectRow::Key)
        .Add("LobbyEvent", &LobbyObjectRow::LobbyEvent)
        .Add("IconKey", &LobbyObjectRow::IconKey)
        .Add("RewardIconKey", &LobbyObjectRow::RewardIconKey)
        .Add("NameKey", &LobbyObjectRow::NameKey)
        .Add("MapArea", &LobbyObjectRow::MapArea)
        .Add("FirstSetEffect", &LobbyObjectRow::FirstSetEffect);
}

// LobbyObject is a typed reference to a LobbyObjectRow, whereas LobbyEvent is a plain string.
// StartDate and EndDate are ints without date getters in this struct, unlike the days of
// LobbyEventRow.
void LobbyEventShopRow::Members(base::MembersOf<LobbyEventShopRow>& list) {
    list.Add("Index", &LobbyEventShopRow::Index)
        .Add("Cost", &LobbyEventShopRow::Cost)
        .Add("StartDate", &LobbyEventShopRow::StartDate)
        .Add("EndDate", &LobbyEventShopRow::EndDate)
        .Add("PurchasableCount", &LobbyEventShopRow::PurchasableCount)
        .Add("Key", &LobbyEventShopRow::Key)
        .Add("LobbyEvent", &LobbyEventShopRow::LobbyEvent)
        .Add("LobbyObject", &LobbyEventShopRow::LobbyObject)
        .Add("NeedCompleteQuest", &LobbyEventShopRow::NeedCompleteQuest)
        .Add("ItemCount", &LobbyEventShopRow::ItemCount)
        .Add("NeedPurchaseItems", &LobbyEventShopRow::NeedPurchaseItems)
        .Add("ItemKey", &LobbyEventShopRow::ItemKey);
}

void LobbyEventShopRewardRow::Members(base::MembersOf<LobbyEventShopRewardRow>& list) {
    list.Add("Level", &LobbyEventShopRewardRow::Level)
        .Add("PurchaseCount", &LobbyEventShopRewardRow::PurchaseCount)
        .Add("Key", &LobbyEventShopRewardRow::Key)
        .Add("LobbyEvent", &LobbyEventShopRewardRow::LobbyEvent)
        .Add("ItemCount", &LobbyEventShopRewardRow::ItemCount)
        .Add("ItemKey", &LobbyEventShopRewardRow::ItemKey);
}

// CompleteDialogue is a number here, but a string in NormalQuestRow and EventQuestLemonTreeRow.
// CompleteObjOnOff and CompleteObjIndexes belong together by position: indexes {4, 7} with {true,
// false} leave 4 showing and 7 hidden. They are separate entries, so a change to one list needs
// the matching change in the other.
void QuestRow::Members(base::MembersOf<QuestRow>& list) {
    list.Add("Id", &QuestRow::Id)
        .Add("NeedLevel", &QuestRow::NeedLevel)
        .Add("CompleteDialogue", &QuestRow::CompleteDialogue)
        .Add("OpenDialogue", &QuestRow::OpenDialogue)
        .Add("CompletePosIndex", &QuestRow::CompletePosIndex)
        .Add("OpenPosIndex", &QuestRow::OpenPosIndex)
        .Add("RepeatType", &QuestRow::RepeatType)
        .Add("CompleteAreaKey", &QuestRow::CompleteAreaKey)
        .Add("Desc", &QuestRow::Desc)
        .Add("OpenAreaKey", &QuestRow::OpenAreaKey)
        .Add("Title", &QuestRow::Title)
        .Add("NeedEvent", &QuestRow::NeedEvent)
        .Add("Type", &QuestRow::Type)
        .Add("LocalEvent", &QuestRow::LocalEvent)
        .Add("CompleteObjOnOff", &QuestRow::CompleteObjOnOff)
        .Add("OpenObjOnOff", &QuestRow::OpenObjOnOff)
        .Add("CompleteOpenQuest", &QuestRow::CompleteOpenQuest)
        .Add("CompleteSelectableQuest", &QuestRow::CompleteSelectableQuest)
        .Add("NeedItemCount", &QuestRow::NeedItemCount)
        .Add("OpenObjIndexes", &QuestRow::OpenObjIndexes)
        .Add("EventEndOpenQuest", &QuestRow::EventEndOpenQuest)
        .Add("CompleteObjIndexes", &QuestRow::CompleteObjIndexes)
        .Add("Reward", &QuestRow::Reward)
        .Add("NeedItem", &QuestRow::NeedItem);
}

}  // namespace QX
