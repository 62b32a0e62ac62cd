/*
 * Tells which items the garden's factories wish for and which of them lie on the board, and hands
 * them over when a wish is fulfilled. Spawned and removed items and changed wishes feed one shared
 * signal, and the observables answer by asking the current state again rather than by carrying
 * values along.
 */
#include "game/events/garden/flower_garden_factory_quest_manager.h"

#include <algorithm>

#include "game/board/messages.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/events/garden/flower_garden_factory_container.h"
#include "game/util/reactive_extensions.h"

namespace QX {

FlowerGardenFactoryQuestManager::FlowerGardenFactoryQuestManager(UserData& userData, OwnedItems& items,
                                                                 IGameSoundManager& sound)
    : BaseOnBoardQuestManager(userData, items), sound_(sound) {
    auto changes = Merge(WithoutValue(base::Receive<ItemSpawn>()), WithoutValue(base::Receive<ItemRemove>()));
    // The factories are gone through once, here, so the saved garden must already hold them.
    for (const auto& factory : userData.FlowerGardenLocal->Factories)
        changes = Merge(changes, WithoutValue(factory.QuestItems.ObserveCountChanged()));
    check_ = changes.BatchFrame().Share();
}

void FlowerGardenFactoryQuestManager::Init(MergeBoardIdent ident) {
    ident_ = EnumExtensions::IsFlowerGarden(ident) ? ident : MergeBoardIdent::None;
}

bool FlowerGardenFactoryQuestManager::IsQuestItem(ItemType type) const {
    return std::ranges::any_of(
        userData_.FlowerGardenLocal->Factories, [type](const FlowerGardenFactoryLocal& factory) {
            // The same conditions as for PossibleQuest, but read from the saved records, so no
            // container needs to exist.
            return factory.IsOpen.Value() && factory.Start.Value() == base::DateTime() &&
                   factory.End.Value() == base::DateTime() && factory.ProductAmount.Value() < 1 &&
                   factory.QuestItems.Contains(type);
        });
}

BaseOnBoardQuestManager::Taken FlowerGardenFactoryQuestManager::CompleteQuest(GardenFactoryQuest& quest) {
    sound_.PlaySfx("QuestSuccess");
    Needs items;
    for (const ItemType type : quest.QuestItems()) items.emplace_back(type, 1);
    // The work begins before the items go, so during the removal IsQuestItem() no longer counts
    // this factory.
    quest.Complete();
    return RemoveBoardItem(items);
}

int FlowerGardenFactoryQuestManager::GetQuestEventPoints(const GardenFactoryQuest& quest) {
    int points = 0;
    // An item without a row adds nothing, and a negative value counts as 0: 5 and -1 give 5.
    for (const ItemType type : quest.QuestItems())
        if (const ItemRow* const row = DataItem::GetData(type)) points += std::max(row->LobbyEventPoint, 0);
    return points;
}

base::Observable<bool> FlowerGardenFactoryQuestManager::ObservableIsQuestItem(ItemType type) const {
    return check_.Map([this, type](base::Unit) { return IsQuestItem(type); });
}
base::Observable<bool> FlowerGardenFactoryQuestManager::ObservableHasQuestItem(ItemType type) const {
    return check_.StartWith({}).Map([this, type](base::Unit) { return HasQuestItem(type); });
}
base::Observable<bool> FlowerGardenFactoryQuestManager::ObservableIsComplete(
    const GardenFactoryQuest& quest) const {
    // Holds the quest by reference, so the subscription must end before its container is
    // destroyed.
    return check_.StartWith({}).Map([&quest](base::Unit) { return quest.IsComplete(); });
}

}  // namespace QX
