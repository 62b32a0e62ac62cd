#include "game/data/save/quest_pass_rate_data_local.h"

namespace QX {

const base::MemberTable& QuestPassRateDataLocal::Data::Members() {
    using Self = QuestPassRateDataLocal::Data;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("1", &Self::Id)
                                               .Add("2", &Self::Status)
                                               .Add("3", &Self::Category)
                                               .Add("4", &Self::RepeatCount)
                                               .Add("5", &Self::ConnectCount)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& QuestPassRateDataLocal::Members() {
    using Self = QuestPassRateDataLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("1", &Self::CategoryRepeatCount)
                                               .Add("2", &Self::Datas)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

}  // namespace QX
