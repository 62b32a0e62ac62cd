#pragma once

#include <memory>
#include <vector>

#include "base/container.h"
#include "game/board/neighbours.h"
#include "game/events/garden/flower_garden_factory_container.h"

namespace QX {

struct UserData;

// The factories that stand on the flower garden's board, as long as it is the one that is played.
class FlowerGardenFactoryContainerManager final : public IFlowerGardenFactoryContainerManager,
                                                  public base::IFixedTickable {
  public:
    FlowerGardenFactoryContainerManager(UserData& userData, FundManager& fund,
                                        const FlowerGardenFactoryQuestManager& quests);

    void Init() override;
    void Clear() override;
    void FixedTick() override;

    // Each factory that is built for that place from now on, at the end of the frame. It is there until
    // ObservableClear tells that it goes.
    base::Observable<FlowerGardenFactoryContainer*> ObservableGetContainer(std::size_t index) const;
    base::Observable<base::Unit> ObservableClear() const { return clear_.AsObservable(); }

  private:
    UserData& userData_;
    FundManager& fund_;
    const FlowerGardenFactoryQuestManager& quests_;
    std::vector<std::unique_ptr<FlowerGardenFactoryContainer>> containers_;
    base::Subject<base::Unit> built_, clear_;
};

}  // namespace QX
