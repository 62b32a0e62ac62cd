/*
 * Bundles references to the services that board code calls, so that an item feature reaches them
 * through one object. It holds no logic and owns nothing: what the references are bound to must
 * live at least as long as the struct. Features get at it through item_.Services().
 */
#pragma once

namespace QX {

// Declarations are enough for references, so including this header pulls in none of the managers.
// A source file that calls one includes that manager's own header.
struct UserData;
class FundManager;
class EnergyManager;
class LevelManager;
class MergeBoardManager;
class ItemSelectManager;
class ItemStackManager;
class ItemCollectionManager;
class ItemChestManager;
struct IMergeItemFacadeFactory;
struct IBoardSlotManager;
struct IBoardEffectManager;
struct IGetEffectManager;
struct IGameSoundManager;
struct IQuestManager;
struct IEventQuestManager;
struct IFlowerGardenFactoryQuestManager;
struct IFlowerBoardQuestManager;
struct ITutorialManager;
struct IInGameEventManager;
struct ILocalEventManager;
struct ILobbyEventManager;
struct IFlowerGardenFactoryContainerManager;
struct ITimeSkipRewardAdManager;
struct IAppEventManager;

// Everything outside of itself that a live board and its items use. One per game scene.
struct BoardServices {
    // References cannot be rebound, so they all have to be given at construction, and the struct
    // cannot be assigned afterwards.
    UserData& User;
    FundManager& Fund;
    EnergyManager& Energy;
    LevelManager& Level;

    MergeBoardManager& Boards;
    ItemSelectManager& Select;
    ItemStackManager& Stack;
    ItemCollectionManager& Collection;
    ItemChestManager& Chest;

    IMergeItemFacadeFactory& Facades;
    IBoardSlotManager& Slots;
    IBoardEffectManager& BoardEffect;
    IGetEffectManager& GetEffect;
    IGameSoundManager& Sound;

    IQuestManager& Quest;
    IEventQuestManager& EventQuest;
    IFlowerGardenFactoryQuestManager& FlowerFactoryQuest;
    IFlowerBoardQuestManager& FlowerBoardQuest;
    ITutorialManager& Tutorial;

    IInGameEventManager& InGameEvent;
    ILocalEventManager& LocalEvent;
    ILobbyEventManager& LobbyEvent;
    IFlowerGardenFactoryContainerManager& FlowerGardenFactories;
    ITimeSkipRewardAdManager& TimeSkipRewardAd;
    IAppEventManager& AppEvent;

    bool IsBoardEditor = false;  // boards are being drawn: items do nothing of their own
};

}  // namespace QX
