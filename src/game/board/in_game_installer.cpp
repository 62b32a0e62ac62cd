/*
 * Tells the scene's container how to make the board managers and what each one needs.
 * BoardServices gathers the references that items use on the board, and CollectServices fills it
 * from the scene. The managers and BoardServices refer to each other, so one side of that circle
 * has to be resolved late.
 */
#include "game/board/in_game_installer.h"

#include "game/board/merge_board_manager.h"
#include "game/board/neighbours.h"
#include "game/board/services/item_chest_manager.h"
#include "game/board/services/item_collection_manager.h"
#include "game/board/services/item_inventory_manager.h"
#include "game/board/services/item_merge_hint_manager.h"
#include "game/board/services/item_sale_manager.h"
#include "game/board/services/item_select_manager.h"
#include "game/board/services/item_stack_manager.h"
#include "game/board/services/owned_items.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/economy/level_manager.h"
#include "game/data/save/user_data.h"

namespace QX {

namespace {

// Only for what a game scene may do without. Everything else has an owner, and a forgotten one must be
// noticed.
template <class T>
T& BoundOrIdle(base::Container& scene) {
    // One idle object for each type, shared by all scenes and kept until the program ends, so it
    // must not gather state that belongs to one scene.
    static T idle;
    T* const bound = scene.TryResolve<T>();
    return bound ? *bound : idle;
}

std::unique_ptr<BoardServices> CollectServices(base::Container& scene) {
    // The flag is optional: a scene that binds none counts as a normal game, not as the board
    // editor.
    const bool* const isBoardEditor = scene.TryResolve<bool>("BoardEditor");
    // The members are named here, which needs braces and so rules out make_unique. The names must
    // stay in the order in which BoardServices declares them, and the lookups run in that order
    // too.
    return std::unique_ptr<BoardServices>(new BoardServices{
        .User = scene.Resolve<UserData>(),
        .Fund = scene.Resolve<FundManager>(),
        .Energy = scene.Resolve<EnergyManager>(),
        .Level = scene.Resolve<LevelManager>(),
        .Boards = scene.Resolve<MergeBoardManager>(),
        .Select = scene.Resolve<ItemSelectManager>(),
        .Stack = scene.Resolve<ItemStackManager>(),
        .Collection = scene.Resolve<ItemCollectionManager>(),
        .Chest = scene.Resolve<ItemChestManager>(),
        .Facades = scene.Resolve<IMergeItemFacadeFactory>(),
        .Slots = scene.Resolve<IBoardSlotManager>(),
        .BoardEffect = scene.Resolve<IBoardEffectManager>(),
        .GetEffect = scene.Resolve<IGetEffectManager>(),
        .Sound = scene.Resolve<IGameSoundManager>(),
        .Quest = scene.Resolve<IQuestManager>(),
        .EventQuest = scene.Resolve<IEventQuestManager>(),
        .FlowerFactoryQuest = scene.Resolve<IFlowerGardenFactoryQuestManager>(),
        .FlowerBoardQuest = scene.Resolve<IFlowerBoardQuestManager>(),
        .Tutorial = scene.Resolve<ITutorialManager>(),
        .InGameEvent = scene.Resolve<IInGameEventManager>(),
        .LocalEvent = scene.Resolve<ILocalEventManager>(),
        .LobbyEvent = scene.Resolve<ILobbyEventManager>(),
        .FlowerGardenFactories = BoundOrIdle<IFlowerGardenFactoryContainerManager>(scene),
        .TimeSkipRewardAd = scene.Resolve<ITimeSkipRewardAdManager>(),
        .AppEvent = scene.Resolve<IAppEventManager>(),
        .IsBoardEditor = isBoardEditor && *isBoardEditor,
    });
}

}  // namespace

void InGameInstaller::Install(base::Container& scene) {
    scene.Single<BoardServices>().From(CollectServices);
    scene.Single<ItemCollectionManager>().Needs<UserData>();
    // BoardServices holds a reference to this manager, so the manager takes it as Lazy. Asking for
    // it directly would make each wait for the other. The select and stack managers close the same
    // circle, since they need this manager and are in BoardServices themselves.
    scene.Single<MergeBoardManager>().Needs<UserData, base::Lazy<BoardServices>, SceneDisposable>();
    // The garden's inventory is optional, so scenes without one can still count the owned items.
    scene.Single<OwnedItems>()
        .Needs<UserData, MergeBoardManager, base::Optional<IFlowerGardenInventoryManager>>();
    scene.Single<ItemChestManager>().Needs<SceneDisposable>().AtOnce();
    scene.Single<ItemSelectManager>().Needs<MergeBoardManager, SceneDisposable>();
    // BoardServices has no member for the hint, inventory and sale managers; AtOnce has them made
    // without an item asking for them.
    scene.Single<ItemMergeHintManager>().Needs<MergeBoardManager, BoardServices, SceneDisposable>().AtOnce();
    scene.Single<ItemStackManager>().Needs<MergeBoardManager>().AtOnce();
    scene.Single<ItemInventoryManager>().Needs<MergeBoardManager, BoardServices, SceneDisposable>().AtOnce();
    scene.Single<ItemSaleManager>().Needs<MergeBoardManager, BoardServices, SceneDisposable>().AtOnce();
}

}  // namespace QX
