/*
 * Stores each quest status in the saved records and hands the resulting record to analytics, with
 * the board's category count.
 */
#include "game/progress/quest/quest_pass_rate_manager.h"

#include "game/reports/app_event_manager.h"

namespace QX {

// A newer manager that has taken the place stays registered.
QuestPassRateManager::~QuestPassRateManager() {
    if (Instance == this) Instance = nullptr;
}

void QuestPassRateManager::Initialize() {
    Instance = this;
    records_.IncConnectCount();
}

void QuestPassRateManager::SetStatus(MergeBoardIdent board, int questId, Status status) {
    const auto& record = records_.SetStatus(board, questId, status);
    AppEventManager::LogEvent_QuestPassRate(records_.GetCategoryCount(board), record);
}

}  // namespace QX
