#include "game/data/tables/progress_rows.h"

#include "game/data/tables/table_reader.h"

namespace QX {

std::vector<MainBoardAreaLockRow::Cell> MainBoardAreaLockRow::LockCoordInt() const {
    std::vector<Cell> cells;
    for (const auto& [x, y] : LockCoord) cells.push_back({static_cast<int>(x), static_cast<int>(y)});
    return cells;
}

base::DateTime LobbyEventRow::GetDateParse(int date) {
    return {date / 10000, date / 100 % 100, date % 100, 0, 0, 0, base::DateTimeKind::Local};
}

const base::MemberTable& NormalQuestRow::Members() {
    static const base::MemberTable table = base::MembersOf<NormalQuestRow>()
                                               .Add("Id", &NormalQuestRow::Id)
                                               .Add("Group", &NormalQuestRow::Group)
                                               .Add("RewardGold", &NormalQuestRow::RewardGold)
                                               .Add("Actor", &NormalQuestRow::Actor)
                                               .Add("CompleteDialogue", &NormalQuestRow::CompleteDialogue)
                                               .Add("MinMaxLevel", &NormalQuestRow::MinMaxLevel)
                                               .Add("NeedItemCount", &NormalQuestRow::NeedItemCount)
                                               .Add("NeedItem", &NormalQuestRow::NeedItem)
                                               .Table();
    return table;
}

const base::MemberTable& EventQuestLemonTreeRow::Members() {
    static const base::MemberTable table =
        base::MembersOf<EventQuestLemonTreeRow>()
            .Add("Id", &EventQuestLemonTreeRow::Id)
            .Add("RewardEventCoin", &EventQuestLemonTreeRow::RewardEventCoin)
            .Add("RewardEventXP", &EventQuestLemonTreeRow::RewardEventXP)
            .Add("Key", &EventQuestLemonTreeRow::Key)
            .Add("Actor", &EventQuestLemonTreeRow::Actor)
            .Add("CompleteDialogue", &EventQuestLemonTreeRow::CompleteDialogue)
            .Add("CompleteOpenQuest", &EventQuestLemonTreeRow::CompleteOpenQuest)
            .Add("NeedItemCount", &EventQuestLemonTreeRow::NeedItemCount)
            .Add("NeedItem", &EventQuestLemonTreeRow::NeedItem)
            .Table();
    return table;
}

const base::MemberTable& LevelRow::Members() {
    static const base::MemberTable table = base::MembersOf<LevelRow>()
                                               .Add("Level", &LevelRow::Level)
                                               .Add("Exp", &LevelRow::Exp)
                                               .Add("Reward", &LevelRow::Reward)
                                               .Table();
    return table;
}

const base::MemberTable& LocalEventRow::Members() {
    static const base::MemberTable table =
        base::MembersOf<LocalEventRow>()
            .Add("OpenedLevel", &LocalEventRow::OpenedLevel)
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
            .Add("EnterEventMark", &LocalEventRow::EnterEventMark)
            .Table();
    return table;
}

const base::MemberTable& LocalEventLevelRow::Members() {
    static const base::MemberTable table = base::MembersOf<LocalEventLevelRow>()
                                               .Add("Level", &LocalEventLevelRow::Level)
                                               .Add("Exp", &LocalEventLevelRow::Exp)
                                               .Add("Key", &LocalEventLevelRow::Key)
                                               .Add("EventKey", &LocalEventLevelRow::EventKey)
                                               .Add("RewardCount", &LocalEventLevelRow::RewardCount)
                                               .Add("Reward", &LocalEventLevelRow::Reward)
                                               .Table();
    return table;
}

const base::MemberTable& AdditionalItemRewardRow::Members() {
    static const base::MemberTable table =
        base::MembersOf<AdditionalItemRewardRow>()
            .Add("Id", &AdditionalItemRewardRow::Id)
            .Add("ConditionQuestId", &AdditionalItemRewardRow::ConditionQuestId)
            .Add("RewardCount", &AdditionalItemRewardRow::RewardCount)
            .Add("RewardItems", &AdditionalItemRewardRow::RewardItems)
            .Table();
    return table;
}

const base::MemberTable& MainBoardAreaLockRow::Members() {
    static const base::MemberTable table = base::MembersOf<MainBoardAreaLockRow>()
                                               .Add("Id", &MainBoardAreaLockRow::Id)
                                               .Add("UnlockLevel", &MainBoardAreaLockRow::UnlockLevel)
                                               .Add("LockCoord", &MainBoardAreaLockRow::LockCoord)
                                               .Table();
    return table;
}

const base::MemberTable& LobbyEventRow::Members() {
    static const base::MemberTable table =
        base::MembersOf<LobbyEventRow>()
            .Add("PointStartDate", &LobbyEventRow::PointStartDate)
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
            .Add("StartQuest", &LobbyEventRow::StartQuest)
            .Table();
    return table;
}

const base::MemberTable& LobbyObjectRow::Members() {
    static const base::MemberTable table = base::MembersOf<LobbyObjectRow>()
                                               .Add("ChangeableIndex", &LobbyObjectRow::ChangeableIndex)
                                               .Add("Key", &LobbyObjectRow::Key)
                                               .Add("LobbyEvent", &LobbyObjectRow::LobbyEvent)
                                               .Add("IconKey", &LobbyObjectRow::IconKey)
                                               .Add("RewardIconKey", &LobbyObjectRow::RewardIconKey)
                                               .Add("NameKey", &LobbyObjectRow::NameKey)
                                               .Add("MapArea", &LobbyObjectRow::MapArea)
                                               .Add("FirstSetEffect", &LobbyObjectRow::FirstSetEffect)
                                               .Table();
    return table;
}

const base::MemberTable& LobbyEventShopRow::Members() {
    static const base::MemberTable table =
        base::MembersOf<LobbyEventShopRow>()
            .Add("Index", &LobbyEventShopRow::Index)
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
            .Add("ItemKey", &LobbyEventShopRow::ItemKey)
            .Table();
    return table;
}

const base::MemberTable& LobbyEventShopRewardRow::Members() {
    static const base::MemberTable table = base::MembersOf<LobbyEventShopRewardRow>()
                                               .Add("Level", &LobbyEventShopRewardRow::Level)
                                               .Add("PurchaseCount", &LobbyEventShopRewardRow::PurchaseCount)
                                               .Add("Key", &LobbyEventShopRewardRow::Key)
                                               .Add("LobbyEvent", &LobbyEventShopRewardRow::LobbyEvent)
                                               .Add("ItemCount", &LobbyEventShopRewardRow::ItemCount)
                                               .Add("ItemKey", &LobbyEventShopRewardRow::ItemKey)
                                               .Table();
    return table;
}

const base::MemberTable& QuestRow::Members() {
    static const base::MemberTable table =
        base::MembersOf<QuestRow>()
            .Add("Id", &QuestRow::Id)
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
            .Add("NeedItem", &QuestRow::NeedItem)
            .Table();
    return table;
}

}  // namespace QX
