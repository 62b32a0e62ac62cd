#pragma once

#include "base/container.h"
#include "game/board/neighbours.h"

namespace QX {

template <class... Neighbours>
void BindIdle(base::Container& scene) {
    const auto bind = [&scene]<class T>(T*) {
        if (!scene.TryResolve<T>()) scene.Single<T>();
    };
    (bind(static_cast<Neighbours*>(nullptr)), ...);
}

// What the boards ask of the rest of the game, where nobody else answers: nothing happens.
inline void BindIdleNeighbours(base::Container& scene) {
    BindIdle<IMergeItemFacadeFactory, IBoardSlotManager, IBoardEffectManager, IGetEffectManager,
             IGameSoundManager, IQuestManager, IEventQuestManager, IFlowerGardenFactoryQuestManager,
             IFlowerBoardQuestManager, ITutorialManager, IInGameEventManager, ILocalEventManager,
             ILobbyEventManager, ITimeSkipRewardAdManager, IAppEventManager>(scene);
}

}  // namespace QX
