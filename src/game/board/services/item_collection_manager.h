#pragma once

#include "game/data/enums/item_type.h"

namespace QX {

struct UserData;

// What the player has found, and which rewards he took for it. The records only grow.
class ItemCollectionManager {
  public:
    explicit ItemCollectionManager(UserData& userData) : userData_(userData) { Instance = this; }
    ~ItemCollectionManager();
    ItemCollectionManager(const ItemCollectionManager&) = delete;
    ItemCollectionManager& operator=(const ItemCollectionManager&) = delete;
    static inline ItemCollectionManager* Instance = nullptr;

    bool HasCollection(ItemType type) const;
    void AddCollection(ItemType type);
    bool HasCollectionReward(ItemType type) const;
    void AddCollectionReward(ItemType type);

    bool CheckPerfectCollection(ItemCategory category) const;  // every level was found
    bool HasCollectionReward(ItemCategory category) const;
    void AddCollectionReward(ItemCategory category);
    bool IsRewardWaiting(ItemCategory category) const;  // for one of its levels, or for all of them

    // Variants for the home map that were found and not looked at yet.
    bool IsNewChangeable(ItemType type) const;
    void SetChangeable(ItemType type);

  private:
    UserData& userData_;
};

}  // namespace QX
