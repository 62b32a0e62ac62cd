#pragma once

#include "game/board/neighbours.h"
#include "game/events/board_quests.h"

namespace QX {

class GardenFactoryQuest;

// What the flower garden's factories wish for, compared with what lies on its board.
class FlowerGardenFactoryQuestManager final : public IFlowerGardenFactoryQuestManager,
                                              public BaseOnBoardQuestManager {
  public:
    FlowerGardenFactoryQuestManager(UserData& userData, OwnedItems& items, IGameSoundManager& sound);

    void Init(MergeBoardIdent ident) override;

    bool IsQuestItem(ItemType type) const override;  // for a factory whose wish stands open
    bool HasQuestItem(ItemType type) const { return GetItemCount(type) > 0; }
    // Begins the factory's work and takes the items. Whether all of them are there is the caller's to know.
    Taken CompleteQuest(GardenFactoryQuest& quest);
    static int GetQuestEventPoints(const GardenFactoryQuest& quest);

    // Answer once in each frame in which the board or a wish changed; the last two also at once.
    base::Observable<bool> ObservableIsQuestItem(ItemType type) const override;
    base::Observable<bool> ObservableHasQuestItem(ItemType type) const;
    base::Observable<bool> ObservableIsComplete(const GardenFactoryQuest& quest) const;

  private:
    IGameSoundManager& sound_;
    base::Observable<base::Unit> check_;
};

}  // namespace QX
