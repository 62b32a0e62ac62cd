#pragma once

#include "game/board/neighbours.h"

namespace QX {

struct UserData;
class FundManager;
class EnergyManager;
class LevelManager;
class ItemSelectManager;
class ItemStackManager;
class ItemCollectionManager;
class ItemChestManager;

// Everything outside of itself that a live board and its items use. One per game scene.
struct BoardServices {
    UserData& User;
    FundManager& Fund;
    EnergyManager& Energy;
    LevelManager& Level;

    ItemSelectManager& Select;
    ItemStackManager& Stack;
    ItemCollectionManager& Collection;
    ItemChestManager& Chest;

    IMergeItemFacadeFactory& Facades;
    IBoardSlotManager& Slots;
    IBoardEffectManager& BoardEffect;
    IGetEffectManager& GetEffect;
    IGameSoundManager& Sound;

    IContentPossible& ContentPossible;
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
