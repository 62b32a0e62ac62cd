#include "game/data/save/flower_board_quest_local.h"

namespace QX {

const base::MemberTable& DataFlowerBoard::Members() {
    using Self = DataFlowerBoard;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("Index", &Self::Index)
                                               .Add("QuestID", &Self::QuestID)
                                               .Add("IsComplete", &Self::IsComplete)
                                               .Add("OpenTime", &Self::OpenTime)
                                               .Add("NextQuestTime", &Self::NextQuestTime)
                                               .Add("Rate", &Self::Rate)
                                               .Add("RewardItemType", &Self::RewardItemType)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& DataFlowerBoardList::Members() {
    using Self = DataFlowerBoardList;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("_data", &Self::_data).KeepUnknown(&Self::Unknown).Table();
    return table;
}

const base::MemberTable& FlowerBoardQuestLocal::Members() {
    using Self = FlowerBoardQuestLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("Level", &Self::Level)
                                               .Add("SendCount", &Self::SendCount)
                                               .Add("IsNew", &Self::IsNew)
                                               .Add("OpenType", &Self::OpenType)
                                               .Add("CompleteTime", &Self::CompleteTime)
                                               .Add("Opened", &Self::Opened)
                                               .Add("PlayCount", &Self::PlayCount)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

}  // namespace QX
