#pragma once

#include <map>
#include <vector>

#include "base/members.h"
#include "game/data/enums/merge_board_ident.h"

namespace QX {

// How often quests were started, and over how many starts of the game they stayed open.
struct QuestPassRateDataLocal {
    enum class Status : int { Start = 1, Clear = 2 };

    struct Data {
        int Id = 0;
        QuestPassRateDataLocal::Status Status{};
        MergeBoardIdent Category = MergeBoardIdent::None;
        int RepeatCount = 0;
        int ConnectCount = 0;
        base::UnknownMembers Unknown;
        static void Members(base::MembersOf<Data>& list);
    };

    std::map<MergeBoardIdent, int>
        CategoryRepeatCount;  // only the timed event's quests are run through again
    std::vector<Data> Datas;
    base::UnknownMembers Unknown;

    const Data& SetStatus(MergeBoardIdent board, int questId, Status status);
    int GetCategoryCount(MergeBoardIdent board) const;
    void IncCategoryCount(MergeBoardIdent board);  // the event's quests begin anew
    void IncConnectCount();                        // the game has started

    static void Members(base::MembersOf<QuestPassRateDataLocal>& list);
};

}  // namespace QX
