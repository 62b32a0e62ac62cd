#pragma once

#include "base/container.h"
#include "game/data/enums/merge_board_ident.h"
#include "game/data/save/quest_pass_rate_data_local.h"
#include "game/data/save/user_data.h"
#include "game/ui/neighbours.h"

namespace QX {

// Tells analytics how players get through the quests of each board: every start, every clear, and how many
// starts of the game lay between.
class QuestPassRateManager final : public IQuestPassRate, public base::IInitializable {
  public:
    using Status = QuestPassRateDataLocal::Status;

    explicit QuestPassRateManager(UserData& userData) : records_(*userData.QuestPassRateDataLocal) {}
    ~QuestPassRateManager() override;
    static inline QuestPassRateManager* Instance = nullptr;

    void Initialize() override;
    void SetStatus(MergeBoardIdent board, int questId, Status status);
    void QuestStarted(MergeBoardIdent board, int questId) override {
        SetStatus(board, questId, Status::Start);
    }
    void QuestCleared(MergeBoardIdent board, int questId) override {
        SetStatus(board, questId, Status::Clear);
    }
    void IncCategoryCount(MergeBoardIdent board) { records_.IncCategoryCount(board); }

  private:
    QuestPassRateDataLocal& records_;
};

}  // namespace QX
