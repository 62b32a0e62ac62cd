#include "game/progress/quest/quest_pass_rate_manager.h"

namespace QX {

QuestPassRateManager::~QuestPassRateManager() {
    if (Instance == this) Instance = nullptr;
}

void QuestPassRateManager::Initialize() {
    Instance = this;
    records_.IncConnectCount();
}

void QuestPassRateManager::SetStatus(MergeBoardIdent board, int questId, Status status) {
    records_.SetStatus(board, questId, status);
}

}  // namespace QX
