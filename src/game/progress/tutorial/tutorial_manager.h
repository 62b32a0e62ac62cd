#pragma once

#include "game/board/neighbours.h"
#include "game/data/save/user_data.h"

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
    bool PossibleUnlockItem() const override { return IsCompleted(1030); }
    bool PossibleShopSale() const override { return IsCompleted(1130); }
    bool PossibleFriends() const override { return IsCompleted(1130); }
    base::Observable<bool> ObservableInventory() const override;

  private:
    bool IsCompleted(int mainQuest) const { return userData_.Quest.Completed.Contains(mainQuest); }

    UserData& userData_;
};

}  // namespace QX
