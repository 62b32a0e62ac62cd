#include "game/data/save/quest_pass_rate_data_local.h"

#include <algorithm>

namespace QX {

const QuestPassRateDataLocal::Data& QuestPassRateDataLocal::SetStatus(MergeBoardIdent board, int questId,
                                                                      Status status) {
    auto record = std::ranges::find_if(
        Datas, [&](const Data& data) { return data.Category == board && data.Id == questId; });
    if (record == Datas.end()) {
        record = Datas.emplace(Datas.end());
        record->Id = questId;
        record->Category = board;
        record->ConnectCount = 1;
    }
    record->Status = status;
    if (status == Status::Start) ++record->RepeatCount;
    return *record;
}

int QuestPassRateDataLocal::GetCategoryCount(MergeBoardIdent board) const {
    if (board != MergeBoardIdent::LemonTree) return 1;
    const auto count = CategoryRepeatCount.find(board);
    return count == CategoryRepeatCount.end() ? 0 : count->second;
}

void QuestPassRateDataLocal::IncCategoryCount(MergeBoardIdent board) {
    if (board != MergeBoardIdent::LemonTree) return;
    ++CategoryRepeatCount[board];
    std::erase_if(Datas, [board](const Data& data) { return data.Category == board; });
}

void QuestPassRateDataLocal::IncConnectCount() {
    for (Data& data : Datas)
        if (data.Status == Status::Start) ++data.ConnectCount;
}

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
