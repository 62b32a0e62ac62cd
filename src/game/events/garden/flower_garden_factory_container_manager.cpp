/*
 * Builds one container for each saved factory, in the order of the save, and runs them all on each
 * fixed tick. Init() signals after everything is built, Clear() before anything is destroyed.
 */
#include "game/events/garden/flower_garden_factory_container_manager.h"

#include "game/data/save/user_data.h"

namespace QX {

FlowerGardenFactoryContainerManager::FlowerGardenFactoryContainerManager(
    UserData& userData, FundManager& fund, const FlowerGardenFactoryQuestManager& quests)
    : userData_(userData), fund_(fund), quests_(quests) {}

void FlowerGardenFactoryContainerManager::Init() {
    Clear();
    for (FlowerGardenFactoryLocal& factory : userData_.FlowerGardenLocal->Factories)
        containers_.push_back(std::make_unique<FlowerGardenFactoryContainer>(factory, fund_, quests_));
    built_.Emit();
}

void FlowerGardenFactoryContainerManager::Clear() {
    // Listeners can let go of their containers here, while these still exist.
    clear_.Emit();
    containers_.clear();
}

void FlowerGardenFactoryContainerManager::FixedTick() {
    for (const auto& container : containers_) container->Process();
}

base::Observable<FlowerGardenFactoryContainer*> FlowerGardenFactoryContainerManager::ObservableGetContainer(
    std::size_t index) const {
    // The index is checked when the batched signal arrives, as a Clear() may have emptied the list
    // since.
    return built_.AsObservable()
        .BatchFrame()
        .Where([this, index](base::Unit) { return index < containers_.size(); })
        .Map([this, index](base::Unit) { return containers_[index].get(); });
}

}  // namespace QX
