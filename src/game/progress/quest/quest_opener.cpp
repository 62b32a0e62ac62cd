#include "game/progress/quest/quest_opener.h"

#include <algorithm>
#include <vector>

#include "base/format.h"
#include "game/board/services/item_collection_manager.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_progress.h"
#include "game/progress/quest/quest_opening.h"
#include "game/progress/quest/quest_pass_rate_manager.h"
#include "game/ui/screen_manager.h"
#include "game/util/debug.h"

namespace QX {

QuestOpener::QuestOpener(UserData& userData, ItemCollectionManager& collection,
                         QuestPassRateManager& passRate, ScreenManager& screen, SceneDisposable& disposable,
                         const bool* isBoardEditor)
    : userData_(userData),
      quests_(*userData.Quest),
      collection_(collection),
      passRate_(passRate),
      boardEditor_(isBoardEditor && *isBoardEditor) {
    disposable += screen.ScreenState()
                      .AsObservable()
                      .Where([](ScreenState state) { return state == ScreenState::InGame; })
                      .BatchFrame()
                      .Subscribe([this](base::Unit) { CheckOpen(); });
    // The first level has few quests: who is through with them waits for the second one.
    disposable += userData_.Level.Changes().Subscribe([this](int) {
        if (quests_.Opened.IsEmpty()) CheckOpen();
    });
}

void QuestOpener::Begin() {
    // They would hold the places of others for good: those that an update took out of the table, and those
    // that once came to a quick player before the lesson was over.
    for (const int id : std::vector(quests_.Opened.Items())) {
        const NormalQuestRow* const row = DataQuest::GetData(id);
        const bool isTooEarly =
            row && LevelOfWishes() == 1 && std::ranges::find(row->MinMaxLevel, 1) == row->MinMaxLevel.end();
        if (!row || isTooEarly) quests_.Opened.Remove(id);
    }
    if (!boardEditor_) CheckOpen();
}

// The lesson's wishes need each other: until the last one is granted no others come between, however quickly
// the player has risen.
int QuestOpener::LevelOfWishes() const {
    constexpr int lastOfLesson = 1030;
    return quests_.Completed.Contains(lastOfLesson) ? userData_.Level.Value() : 1;
}

void QuestOpener::CheckOpen() {
    const QuestOpening opening =
        ChooseQuests(GameTables::GetAll<NormalQuestRow>(), {.Level = LevelOfWishes(),
                                                            .Opened = quests_.Opened.Items(),
                                                            .Completed = quests_.Completed.Items(),
                                                            .LastGroup = exClearGroup_});
    for (const int id : opening.Reopen) quests_.Completed.Remove(id);
    for (const int id : opening.Open) Open(id);
}

void QuestOpener::Open(int questId) {
    if (quests_.Opened.Contains(questId) || quests_.Completed.Contains(questId)) return;
    if (!DataQuest::GetData(questId))
        return Debug::LogError(base::Format("Quest ID:{0} 데이터가 없음!", {questId}));
    quests_.Opened.Add(questId);
    passRate_.SetStatus(MergeBoardIdent::Main, questId, QuestPassRateManager::Status::Start);
    for (const auto& [need, count] : DataQuest::GetNeedItem(questId))
        if (need.item != ItemType{}) collection_.AddCollection(need.item);
}

void QuestOpener::RememberGroup(int questId) {
    exClearGroup_ = DataQuest::GetGroup(questId);
}

}  // namespace QX
