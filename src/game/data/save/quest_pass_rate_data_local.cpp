/*
 * Tracks how each quest of a board is going: its status, its starts and its connects. SetStatus
 * finds or makes the record, and IncConnectCount raises those still at Start. Only the lemon tree
 * board has rounds, and a new round discards its records.
 */
#include "game/data/save/quest_pass_rate_data_local.h"

#include <algorithm>

namespace QX {

const QuestPassRateDataLocal::Data& QuestPassRateDataLocal::SetStatus(MergeBoardIdent board, int questId,
                                                                      Status status) {
    // Board and id are compared together, so the same id on two boards has two records.
    auto record = std::ranges::find_if(
        Datas, [&](const Data& data) { return data.Category == board && data.Id == questId; });
    if (record == Datas.end()) {
        record = Datas.emplace(Datas.end());
        record->Id = questId;
        record->Category = board;
        // The current connect counts already; the next IncConnectCount makes it 2 if the quest is
        // still at Start.
        record->ConnectCount = 1;
    }
    record->Status = status;
    if (status == Status::Start) ++record->RepeatCount;
    // The reference lasts only until records are added to or erased from Datas.
    return *record;
}

int QuestPassRateDataLocal::GetCategoryCount(MergeBoardIdent board) const {
    // Other boards are in their one and only round; the lemon tree gives 0 until IncCategoryCount
    // is first called.
    if (board != MergeBoardIdent::LemonTree) return 1;
    const auto count = CategoryRepeatCount.find(board);
    return count == CategoryRepeatCount.end() ? 0 : count->second;
}

void QuestPassRateDataLocal::IncCategoryCount(MergeBoardIdent board) {
    if (board != MergeBoardIdent::LemonTree) return;
    // A missing count is made as 0 first, so the first call gives 1.
    ++CategoryRepeatCount[board];
    std::erase_if(Datas, [board](const Data& data) { return data.Category == board; });
}

void QuestPassRateDataLocal::IncConnectCount() {
    for (Data& data : Datas)
        if (data.Status == Status::Start) ++data.ConnectCount;
}

void QuestPassRateDataLocal::Data::Members(base::MembersOf<Data>& list) {
    list.Add("1", &Data::Id)
        .Add("2", &Data::Status)
        .Add("3", &Data::Category)
        .Add("4", &Data::RepeatCount)
        .Add("5", &Data::ConnectCount)
        .KeepUnknown(&Data::Unknown);
}

void QuestPassRateDataLocal::Members(base::MembersOf<QuestPassRateDataLocal>& list) {
    list.Add("1", &QuestPassRateDataLocal::CategoryRepeatCount)
        .Add("2", &QuestPassRateDataLocal::Datas)
        .KeepUnknown(&QuestPassRateDataLocal::Unknown);
}

}  // namespace QX
