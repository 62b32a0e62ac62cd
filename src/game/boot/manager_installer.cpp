/*
 * Registers the managers of the game scene with the container: for each its class, the interfaces
 * that reach the same single object, and what it must be given. The container builds a manager
 * when somebody asks for it, or without being asked where the binding says AtOnce, and whatever it
 * needs is built before it. Needs may therefore name types bound further down, while the order of
 * the lines still decides the order of the hooks. The bindings of the economy and of the badge
 * counts come from functions of their own, called at their place in that order.
 */
#include "game/boot/manager_installer.h"

#include "game/board/services/item_collection_manager.h"
#include "game/board/services/item_inventory_manager.h"
#include "game/board/services/owned_items.h"
#include "game/boot/badge_counts.h"
#include "game/community/friends/friend_actions.h"
#include "game/community/friends_manager.h"
#include "game/community/gift.h"
#include "game/community/mailbox/mail_box_manager.h"
#include "game/community/mailbox/mail_list.h"
#include "game/data/economy/additional_item_reward_manager.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/economy/install_economy.h"
#include "game/data/economy/level_manager.h"
#include "game/data/economy/reward_manager.h"
#include "game/data/save/user_id_manager.h"
#include "game/events/event_quest_manager.h"
#include "game/events/garden/flower_board_quest_manager.h"
#include "game/events/garden/flower_garden_factory_container_manager.h"
#include "game/events/garden/flower_garden_factory_quest_manager.h"
#include "game/events/garden/flower_garden_inventory_manager.h"
#include "game/events/in_game_event_manager.h"
#include "game/events/lobby_event_manager.h"
#include "game/events/local_event_manager.h"
#include "game/events/local_event_schedule.h"
#include "game/map/out_game.h"
#include "game/map/slots/change_object_manager.h"
#include "game/map/slots/custom_quest_manager.h"
#include "game/map/slots/custom_quest_needs.h"
#include "game/progress/quest/interstitial_gate.h"
#include "game/progress/quest/quest_manager.h"
#include "game/progress/quest/quest_needs.h"
#include "game/progress/quest/quest_opener.h"
#include "game/progress/quest/quest_pass_rate_manager.h"
#include "game/progress/quest_views/quest_info.h"
#include "game/progress/tutorial/tutorial_lessons.h"
#include "game/progress/tutorial/tutorial_manager.h"
#include "game/reports/app_event_listener.h"
#include "game/reports/game_app_event_manager.h"
#include "game/server/user_data_save_manager.h"
#include "game/services/notifications/local_notification_manager.h"
#include "game/shop/first_view_manager.h"
#include "game/shop/shop_manager.h"
#include "game/shop/store_orders.h"
#include "game/shop/time_skip_reward_ad_manager.h"
#include "game/sound/game_sound_manager.h"
#include "game/ui/hud/flights/get_effect_manager.h"
#include "game/ui/indicator.h"
#include "game/ui/interactable_manager.h"
#include "game/ui/lobby_places.h"
#include "game/ui/quiet_moments.h"
#include "game/ui/screen_manager.h"
#include "game/ui/ui_view_manager.h"
#include "game/util/zen_id.h"
#include "platform/notifications.h"

namespace QX {

// A need that is wanted directly must never lead back to the manager that asks, or neither could
// be built first. MailBoxManager shows how long such a chain gets: it needs GiftGiver, which needs
// ILobbyEventManager, which needs IMainQuests, which is QuestManager. A direct need of
// QuestManager for the mailbox would close that circle.
void ManagerInstaller::Install(base::Container& scene) {
    scene.Single<AppEventListener, IAppEventManager, IEconomyEvents>();

    // AtOnce also pulls in what a manager needs: a binding without the mark is still built early
    // if one with the mark depends on it.
    scene.Single<FlowerGardenInventoryManager, IFlowerGardenInventoryManager, IFlowerBag>()
        .Needs<UserData>()
        .AtOnce();
    scene.Single<QuestPassRateManager, IQuestPassRate>().Needs<UserData>();
    // The store is optional, so the shop has to work on a platform that has none.
    scene.Single<ShopManager, IShop>()
        .Needs<UserData, FundManager, EnergyManager, RewardManager, IAdNetworkManager, IEconomyScreen,
               GetEffectManager, GameSoundManager, base::Optional<platform::AppStore>>();
    // Asks for ShopManager by its class, where others ask for IShop; both lead to the one object
    // bound above.
    scene.Single<StoreOrders>()
        .Needs<UserData, ShopManager, UserDataSaveManager, QuietMoments,
               base::Optional<platform::AppStore>>();
    // The board and the inventory are lazy needs: the tutorial can be built without building them
    // first, and must not count on them in its constructor.
    scene.Single<TutorialManager, ITutorialManager, IContentPossible, ITutorialProcess>()
        .Needs<UserData, base::Lazy<MergeBoardManager>, base::Lazy<ItemInventoryManager>>();
    // Takes the container itself, so what the lessons fetch from it does not show in this list.
    // Look there before removing a binding that seems to have no user.
    scene.Single<TutorialLessons>().Needs<base::Container>();
    // The call stands in the middle on purpose of order: its bindings come after the tutorial's
    // and before those of the quests.
    InstallEconomy(scene);
    // It takes IGameSoundManager where EventQuestManager takes the class. The sound manager is
    // bound under both names, so they share one object.
    scene.Single<FlowerBoardQuestManager, IFlowerBoardQuestManager, IFlowerOrders>()
        .Needs<UserData, FundManager, LevelManager, RewardManager, ItemCollectionManager, OwnedItems,
               IGameSoundManager, SceneDisposable>()
        .AtOnce();
    // Its needs bring LocalEventManager and the pass rates to life early too, though neither is
    // marked AtOnce.
    scene.Single<EventQuestManager, IEventQuestManager>()
        .Needs<UserData, OwnedItems, ItemCollectionManager, LocalEventManager, FundManager, IQuestPassRate,
               GameSoundManager>()
        .AtOnce();
    scene.Single<FlowerGardenFactoryQuestManager, IFlowerGardenFactoryQuestManager>()
        .Needs<UserData, OwnedItems, IGameSoundManager>();
    // Wants the quest manager bound just above by its class, not by its interface.
    scene.Single<FlowerGardenFactoryContainerManager, IFlowerGardenFactoryContainerManager>()
        .Needs<UserData, FundManager, FlowerGardenFactoryQuestManager>();
    scene.Single<QuestNeeds>().Needs<IShop, OwnedItems>();
    // The flag with the id BoardEditor is there only if some other code binds it; without it the
    // opener receives an empty value.
    scene.Single<QuestOpener>()
        .Needs<UserData, ItemCollectionManager, QuestPassRateManager, ScreenManager, SceneDisposable,
               base::Optional<bool, ZenId::BoardEditor>>();
    scene.Single<InterstitialGate>().Needs<UserData, IAdNetworkManager, SceneDisposable>();
    // Joins the opener, the needs and the gate bound above. The later managers that only follow
    // the main quests ask for IMainQuests and so stay apart from this class.
    scene.Single<QuestManager, IQuestManager, IMainQuests>()
        .Needs<UserData, QuestOpener, QuestNeeds, FundManager, AdditionalItemRewardManager,
               QuestPassRateManager, GameSoundManager, InterstitialGate, SceneDisposable>();
    scene.Single<QuestInfo, IQuestInfo>();
    scene.Single<GameSoundManager, IGameSoundManager>().Needs<UserData, SceneDisposable, engine::Audio>();
    // Nothing asks for it: it works by itself.
    scene.Single<LocalNotificationManager>()
        .Needs<UserData, SceneDisposable, EnergyManager, IShop, base::Optional<platform::Notifications>>()
        .AtOnce();
    scene.Single<GiftGiver>().Needs<IShop, RewardManager, ILobbyEventManager>();
    scene.Single<MailBoxManager>().Needs<UserData, UserDataSaveManager, GiftGiver, MailList>();
    // RewardManager is lazy here, while other managers take it directly. Making it a direct need
    // would build the rewards before the local events and could close a circle.
    scene.Single<LocalEventManager, ILocalEventManager, ILocalEvent>()
        .Needs<UserData, base::Lazy<RewardManager>, ScreenManager, MergeBoardManager, UIViewManager,
               SceneDisposable>();
    scene.Single<LocalEventSchedule>()
        .Needs<UserData, UserDataSaveManager, LobbyPlaces, QuietMoments, SceneDisposable>();
    scene.Single<FriendsManager>().Needs<UserData, UserIdManager>();
    scene.Single<FriendActions>().Needs<FriendsManager, UserDataSaveManager, IIndicator>();
    // CustomQuestManager needs this one, so it is built first whichever of the two is reached
    // first.
    scene.Single<ChangeObjectManager>().Needs<UserData, OutGame, OwnedItems>().AtOnce();
    scene.Single<CustomQuestNeeds>().Needs<LevelManager, IShop, OwnedItems>();
    scene.Single<CustomQuestManager, ICustomQuests>()
        .Needs<UserData, CustomQuestNeeds, InteractableManager, RewardManager, IQuestInfo,
               ChangeObjectManager, OutGame, SceneDisposable>()
        .AtOnce();
    // This is the object GiftGiver receives as ILobbyEventManager, although it is bound after it.
    scene.Single<LobbyEventManager, ILobbyEventManager, ILobbyEvents>()
        .Needs<UserData, IMainQuests, GetEffectManager>();
    scene.Single<InGameEventManager, IInGameEventManager>();
    scene.Single<GameAppEventManager>().Needs<MergeBoardManager, SceneDisposable>();
    // It knows the first screen before anything happens.
    scene.Single<AppEventScreenManager>().Needs<MergeBoardManager, SceneDisposable>().Priority(-1);
    // Being built at once, it also brings QuestManager to life through IMainQuests.
    scene.Single<FirstViewManager>().Needs<UserData, IMainQuests, QuietMoments>().AtOnce();
    scene.Single<TimeSkipRewardAdManager, ITimeSkipRewardAdManager>()
        .Needs<UserData, SceneDisposable, IAdNetworkManager>()
        .AtOnce();
    // Comes last, so its bindings stand behind all the managers above.
    BindBadgeCounts(scene);
}

}  // namespace QX
