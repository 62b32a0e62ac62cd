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
    // Without wishes it waits for the second level: a newcomer who sells his only crates could do nothing
    // more.
    bool PossibleShopSale() const override {
        return IsCompleted(1130) || (!QuestManager::HasWishes && userData_.Level.Value() > 1);
    }
    bool PossibleFriends() const override { return IsOpen(1130); }
    base::Observable<bool> ObservableInventory() const override;

  private:
    bool IsCompleted(int mainQuest) const { return userData_.Quest.Completed.Contains(mainQuest); }
    // As long as nobody can grant wishes, what they would open is open: a player without bag and scissors
    // would be stuck with a full board.
    bool IsOpen(int mainQuest) const { return IsCompleted(mainQuest) || !QuestManager::HasWishes; }

    UserData& userData_;
};

}  // namespace QX
