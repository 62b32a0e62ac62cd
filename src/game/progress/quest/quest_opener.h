#pragma once

#include "game/util/disposables.h"

namespace QX {

class ItemCollectionManager;
class QuestPassRateManager;
class ScreenManager;
struct QuestLocal;
struct UserData;

// Lets new wishes come to the main board: when a board is entered, and when others were granted.
class QuestOpener final {
  public:
    // Who draws boards wants no wishes.
    QuestOpener(UserData& userData, ItemCollectionManager& collection, QuestPassRateManager& passRate,
                ScreenManager& screen, SceneDisposable& disposable, const bool* isBoardEditor);

    void Begin();  // once, with the saved wishes
    void CheckOpen();
    void Open(int questId);
    void RememberGroup(int questId);  // its group does not come back at once

  private:
    int LevelOfWishes() const;

    UserData& userData_;
    QuestLocal& quests_;
    ItemCollectionManager& collection_;
    QuestPassRateManager& passRate_;
    const bool boardEditor_;
    int exClearGroup_ = 0;
};

}  // namespace QX
