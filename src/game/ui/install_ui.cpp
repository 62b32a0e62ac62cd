/*
 * Registers the shared UI services in the scene's container and names what they are built from.
 * The object pool comes first and is built right here, since it is reached through static calls
 * that bypass the container. LobbyPlaces feeds EconomyScreen, ScreenManager and BackButtonManager,
 * while QuietMoments draws on both the screens and the views.
 */
#include "game/ui/install_ui.h"

#include "game/data/economy/energy_manager.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/economy/level_manager.h"
#include "game/data/save/user_data.h"
#include "game/ui/back_button_manager.h"
#include "game/ui/board_effect_manager.h"
#include "game/ui/busy_indicator.h"
#include "game/ui/economy_screen.h"
#include "game/ui/home_map.h"
#include "game/ui/hud/flights/get_effect_manager.h"
#include "game/ui/hud/top_bar/shown_balances.h"
#include "game/ui/interactable_manager.h"
#include "game/ui/lobby_places.h"
#include "game/ui/misc/scene_pool.h"
#include "game/ui/neighbours.h"
#include "game/ui/quiet_moments.h"
#include "game/ui/screen_manager.h"
#include "game/ui/ui_view_manager.h"

namespace QX {

void InstallUI(engine::Scene& scene) {
    base::Container& container = scene.Container();
    // The constructor takes the scene itself, so a factory hands it over by reference.
    container.Single<ScenePool>().From(
        [&scene](base::Container&) { return std::make_unique<ScenePool>(scene); });
    // Building the pool sets its static instance; until then ScenePool::Spawn returns null and
    // Despawn does nothing.
    container.Resolve<ScenePool>();
    // Bound under both types: BusyOverlay resolves the class to follow its lock count, while the
    // interface offers only the lock.
    container.Single<BusyIndicator, IIndicator>();
    container.Single<EconomyScreen, IEconomyScreen>()
        .Needs<LobbyPlaces, base::Lazy<MergeBoardManager>, base::Lazy<IContentPossible>, base::Lazy<IShop>>();
    container.Single<BoardEffectManager, IBoardEffectManager>().Needs<base::Container>();
    container.Single<InteractableManager>();
    container.Single<LobbyPlaces>().Needs<UserData, IHomeMap>().AtOnce();
    container.Single<ScreenManager>()
        .Needs<LobbyPlaces, base::Lazy<IScreenTransitionBehaviour>, base::Lazy<MergeBoardManager>>();
    container.Single<UIViewManager>().Needs<InteractableManager, SceneDisposable>();
    container.Single<QuietMoments>().Needs<UserData, IHomeMap, IDialogues, ScreenManager, UIViewManager>();
    container.Single<ShownBalances>().Needs<UserData, SceneDisposable>();
    container.Single<GetEffectManager, IGetEffectManager>()
        .Needs<base::Container, base::Lazy<MergeBoardManager>>()
        .AtOnce();
    container.Single<BackButtonManager>().Needs<ScreenManager, LobbyPlaces>();
}

}  // namespace QX
