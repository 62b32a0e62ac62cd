#pragma once

#include "game/board/neighbours.h"
#include "game/data/save/user_data.h"
#include "game/progress/quest_manager.h"

namespace QX {

// Teaches the first steps. The items that they are written for come out of the first boxes and chests.
class TutorialManager final : public ITutorialManager, public IContentPossible {
  public:
    explicit TutorialManager(UserData& userData) : userData_(userData) {}

    bool HasFixedBlueChest01() const override;
    ItemType PopFixedBlueChest01() override;
    bool HasFixedBrownChest01() const override;
    ItemType PopFixedBrownChest01() override;
    bool HasFixedGardenToolbox() const override;
    ItemType PopFixedGardenToolbox() override;

    bool PossibleBubble() const override { return !HasFixedGardenToolbox(); }
    bool PossibleUnlockItem() const override { return IsOpen(1030); }
    bool PossibleShopSale() const override { return IsOpen(1130); }
    bool PossibleFriends() const override { return IsOpen(1130); }
    base::Observable<bool> ObservableInventory() const override;

  private:
    // Whether the wish that opens a feature was granted. As long as nobody can grant wishes, all features are open:
    // a player without bag, selling and scissors would be stuck with a full board.
    bool IsOpen(int mainQuest) const {
        return !QuestManager::HasWishes || userData_.Quest.Completed.Contains(mainQuest);
    }

    UserData& userData_;
};

}  // namespace QX
