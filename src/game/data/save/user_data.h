#pragma once

#include <map>
#include <string>
#include <vector>

#include "base/date_time.h"
#include "base/members.h"
#include "base/reactive.h"
#include "game/data/enums/item_type.h"
#include "game/data/enums/merge_board_ident.h"
#include "game/data/save/app_event_data_local.h"
#include "game/data/save/dialogue_data_local.h"
#include "game/data/save/episode_data_local.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/flower_board_quest_local.h"
#include "game/data/save/flower_garden_local.h"
#include "game/data/save/friends_data_local.h"
#include "game/data/save/lobby_event_local.h"
#include "game/data/save/mail_data_local.h"
#include "game/data/save/map_data_local.h"
#include "game/data/save/merge_board_local.h"
#include "game/data/save/notification_local.h"
#include "game/data/save/profile_data_local.h"
#include "game/data/save/purchase_data_local.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/quest_pass_rate_data_local.h"
#include "game/data/save/settings_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/time_skip_reward_ad_local.h"
#include "game/data/save/tutorial_local.h"
#include "game/util/reactive_numbers.h"

namespace QX {

// Everything that one player has, as one document. The game scene has one of it; every service changes it in
// place. Make it by reading a text (UserDataSaveManager::Load): reading settles what no constructor can know,
// and a new player is what "{}" reads as.
struct UserData {
    static constexpr int CompatibleDataVersion = 4;  // what this build writes
    static constexpr int Undecided = -1;

    int DataVersion = 0;
    ObscuredIntReactiveProperty Gold;
    ObscuredIntReactiveProperty Jewel{100};
    ObscuredIntReactiveProperty Exp;
    ObscuredIntReactiveProperty Level{1};
    ObscuredIntReactiveProperty Energy{100};
    base::ReactiveProperty<base::DateTime> LastEnergyChargeTime;
    base::ReactiveCollection<MergeItemPtr> Inventory;  // the bag
    base::ReactiveProperty<int> InventoryAmount{5};    // its slots
    QuestLocal Quest;
    EpisodeDataLocal Episode;
    ShopLocal Shop;
    TutorialLocal Tutorial;
    base::DateTime DateTimeSave;
    SettingsLocal Settings;
    NotificaltionLocal Notification;
    MapDataLocal MapData;
    ObscuredIntReactiveProperty LastStep{-1};
    AppEventDataLocal AppEventData;
    ObscuredIntReactiveProperty InduceRating{-1};  // stars given; -1: none
    QX::MailDataLocal MailDataLocal;
    QX::EventDataLocal EventDataLocal;
    base::ReactiveProperty<base::DateTime> EnergyBoosterEndTime;
    ObscuredIntReactiveProperty EventCoin;
    ObscuredIntReactiveProperty MainBoardForceExpand{
        Undecided};  // 1: the board was enlarged for an old player
    FriendsDataLocal FriendsData;
    ProfileDataLocal ProfileData;
    base::ReactiveDictionary<std::string, base::DateTime> FirstViewTime;  // by offer
    DialogueDataLocal DialogueData;
    PurchaseDataLocal PurchaseData;
    std::map<ItemType, int> CollectionItems;  // found: 0; its reward taken: 1
    std::vector<ItemCategory> CollectionCategories;
    std::map<ItemType, int> ChangeableItems;  // no longer new: 1
    int AdditionalItemReward = 0;
    int GameVersion = 0;         // of the build that wrote the document
    int brownChestTutorial = 0;  // 0: the next chest opens fast; 1: a blue one does; 2: the brown one did
    int FirstInstallVersion = 0;
    int IsFirstPlay = 0;  // 0 until analytics heard of the first run
    base::DateTime FirstAccessDate;
    QX::QuestPassRateDataLocal QuestPassRateDataLocal;
    base::ReactiveDictionary<MergeBoardIdent, MergeBoardPtr> DictBoardLocals;
    std::vector<ItemType> ItemSold;
    QX::FlowerGardenLocal FlowerGardenLocal;
    QX::FlowerBoardQuestLocal FlowerBoardQuestLocal;
    QX::TimeSkipRewardAdLocal TimeSkipRewardAdLocal;
    QX::LobbyEventLocal LobbyEventLocal;
    int SupportConversationCount = 0;
    base::UnknownMembers Unknown;

    UserData() = default;
    ~UserData();
    UserData(const UserData&) = delete;
    UserData& operator=(const UserData&) = delete;

    // Since when the player is away. Until he surely goes on with this copy, saving must not make it look
    // newer than that.
    std::optional<base::DateTime> AwaySince;

    // Makes this the document of the running game.
    void Init();
    static inline UserData* Instance = nullptr;

    // The saved board; a new one when the player has never had it.
    MergeBoardPtr Board(MergeBoardIdent ident);

    static void Members(base::MembersOf<UserData>& list);

  private:
    void OnAfterRead();
    void Mend();
    void ExpandMainBoard();
    void Migrate();
    void OnBeforeWrite();
};

}  // namespace QX
