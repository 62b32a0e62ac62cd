/*
 * Keeps the player's finds and taken rewards as marks in the save data. In CollectionItems a
 * missing key means not found, 0 means found with the reward still open, and 1 means reward taken;
 * categories whose reward was taken stand in a list of their own. Nothing is cached: each question
 * reads these marks again.
 */
#include "game/board/services/item_collection_manager.h"

#include <algorithm>

#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"

namespace QX {

namespace {

constexpr int RewardTaken = 1;
constexpr int Seen = 1;

bool Holds(const std::map<ItemType, int>& marks, ItemType type, int mark) {
    const auto found = marks.find(type);
    return found != marks.end() && found->second == mark;
}

}  // namespace

ItemCollectionManager::~ItemCollectionManager() {
    // A newer manager may have taken over Instance, which must then stay.
    if (Instance == this) Instance = nullptr;
}

bool ItemCollectionManager::HasCollection(ItemType type) const {
    return userData_.CollectionItems.contains(type);
}

void ItemCollectionManager::AddCollection(ItemType type) {
    // Finding a type again must not set a taken reward back to 0, so an existing entry stays as it
    // is.
    userData_.CollectionItems.try_emplace(type, 0);
}

bool ItemCollectionManager::HasCollectionReward(ItemType type) const {
    return Holds(userData_.CollectionItems, type, RewardTaken);
}

void ItemCollectionManager::AddCollectionReward(ItemType type) {
    userData_.CollectionItems[type] = RewardTaken;
}

bool ItemCollectionManager::CheckPerfectCollection(ItemCategory category) const {
    const auto* types = DataItem::GetItemTypes(category);
    // A category without a type list is not complete.
    return types && std::ranges::all_of(*types, [this](ItemType type) { return HasCollection(type); });
}

bool ItemCollectionManager::HasCollectionReward(ItemCategory category) const {
    return std::ranges::find(userData_.CollectionCategories, category) !=
           userData_.CollectionCategories.end();
}

void ItemCollectionManager::AddCollectionReward(ItemCategory category) {
    if (!HasCollectionReward(category)) userData_.CollectionCategories.push_back(category);
}

// Once every level is found and its reward taken, this stays true until the category's own reward
// is taken too.
bool ItemCollectionManager::IsRewardWaiting(ItemCategory category) const {
    const auto* const types = DataItem::GetItemTypes(category);
    const auto isWaiting = [this](ItemType type) {
        return HasCollection(type) && !HasCollectionReward(type);
    };
    return types && (std::ranges::any_of(*types, isWaiting) ||
                     (CheckPerfectCollection(category) && !HasCollectionReward(category)));
}

bool ItemCollectionManager::IsNewChangeable(ItemType type) const {
    return HasCollection(type) && !Holds(userData_.ChangeableItems, type, Seen);
}

void ItemCollectionManager::SetChangeable(ItemType type) {
    userData_.ChangeableItems[type] = Seen;
}

}  // namespace QX
