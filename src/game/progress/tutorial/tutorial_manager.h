#pragma once

#include <optional>
#include <utility>
#include <vector>

#include "base/container.h"
#include "game/board/neighbours.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/tutorial_local.h"
#include "game/data/save/user_data.h"
#include "game/ui/neighbours.h"

namespace QX {

class ItemInventoryManager;
class MergeBoardManager;

// How far the player has learnt. The items that the lessons are written for come out of the first toolboxes
// and chests; between the lessons the toolboxes are held, so that none of these items can come too early. It
// also knows which features the player's quests have opened.
class TutorialManager final : public ITutorialManager, public IContentPossible, public ITutorialProcess {
  public:
    TutorialManager(UserData& userData, base::Lazy<MergeBoardManager> boards,
                    base::Lazy<ItemInventoryManager> inventory)
        : userData_(userData), boards_(boards), inventory_(inventory) {
        Instance = this;
    }
    ~TutorialManager() override;
    static inline TutorialManager* Instance = nullptr;

    bool HasFixedBlueChest01() const override;
    ItemType PopFixedBlueChest01() override;
    bool HasFixedBrownChest01() const override;
    ItemType PopFixedBrownChest01() override;
    bool HasFixedGardenToolbox() const override;
    ItemType PopFixedGardenToolbox() override;
    base::Observable<bool> PossibleReachingProduct() const override;
    bool IsTutorialProcess() const override;

    // Live items of the main board that a hand can point at; nothing while another board is played.
    ItemContainer* GetItem(ItemType type) const;
    // Two to be merged. The second one may lie in a web.
    std::optional<std::pair<ItemContainer*, ItemContainer*>> GetMergeItems(ItemType type) const;

    bool PossibleBubble() const override { return !HasFixedGardenToolbox(); }
    bool PossibleUnlockItem() const override { return IsCompleted(1030); }
    bool PossibleShopSale() const override { return IsCompleted(1130); }
    bool PossibleSale(ItemType type) const override;
    bool PossibleFriends() const override { return IsCompleted(1130); }
    base::Observable<bool> ObservableInventory() const override;
    base::Observable<bool> ObservableShopSale() const override;

  private:
    bool IsDone(TutorialStep step) const { return userData_.Tutorial->GetStep(step).Value(); }
    bool IsHeld() const;
    bool HasGardenTool() const;
    bool IsAnyPlaceFree() const;  // on the board that is played, or in the bag
    bool PossibleInventory() const { return IsCompleted(1040) || IsCompleted(1050); }
    bool IsCompleted(int mainQuest) const { return userData_.Quest->Completed.Contains(mainQuest); }
    std::vector<ItemContainer*> GetItems(ItemType type) const;

    UserData& userData_;
    base::Lazy<MergeBoardManager> boards_;
    base::Lazy<ItemInventoryManager> inventory_;
};

}  // namespace QX
