#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "base/date_time.h"
#include "base/members.h"
#include "base/part.h"
#include "base/reactive.h"
#include "game/data/enums/item_type.h"
#include "game/data/enums/merge_board_ident.h"
#include "game/util/reactive_numbers.h"

namespace QX {

struct AppEventDataLocal;
struct DialogueDataLocal;
struct EpisodeDataLocal;
struct EventDataLocal;
struct FlowerBoardQuestLocal;
struct FlowerGardenLocal;
struct FriendsDataLocal;
struct LobbyEventLocal;
struct MailDataLocal;
struct MapDataLocal;
struct MergeBoardLocal;
struct MergeItemLocal;
struct NotificaltionLocal;
struct ProfileDataLocal;
struct PurchaseDataLocal;
struct QuestLocal;
struct QuestPassRateDataLocal;
struct SettingsLocal;
struct ShopLocal;
struct TimeSkipRewardAdLocal;
struct TutorialLocal;

// Everything that one player has, as one document. The game scene has one of it; every service changes it in
// place. Make it by reading a text (UserDataSaveManager::Load): reading settles what no constructor can know,
// and a new player is what "{}" reads as. The parts have headers of their own: include those that you use.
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
    base::ReactiveCollection<std::shared_ptr<MergeItemLocal>> Inventory;  // the bag
    base::ReactiveProperty<int> InventoryAmount{5};                       // its slots
    base::Part<QuestLocal> Quest;
    base::Part<EpisodeDataLocal> Episode;
    base::Part<ShopLocal> Shop;
    base::Part<TutorialLocal> Tutorial;
    base::DateTime DateTimeSave;
    base::Part<SettingsLocal> Settings;
    base::Part<NotificaltionLocal> Notification;
    base::Part<MapDataLocal> MapData;
    ObscuredIntReactiveProperty LastStep{-1};
    base::Part<AppEventDataLocal> AppEventData;
    ObscuredIntReactiveProperty InduceRating{-1};  // stars given; -1: none
    base::Part<QX::MailDataLocal> MailDataLocal;
    base::Part<QX::EventDataLocal> EventDataLocal;
    base::ReactiveProperty<base::DateTime> EnergyBoosterEndTime;
    ObscuredIntReactiveProperty EventCoin;
    ObscuredIntReactiveProperty MainBoardForceExpand{
        Undecided};  // 1: the board was enlarged for an old player
    base::Part<FriendsDataLocal> FriendsData;
    base::Part<ProfileDataLocal> ProfileData;
    base::ReactiveDictionary<std::string, base::DateTime> FirstViewTime;  // by offer
    base::Part<DialogueDataLocal> DialogueData;
    base::Part<PurchaseDataLocal> PurchaseData;
    std::map<ItemType, int> CollectionItems;  // found: 0; its reward taken: 1
    std::vector<ItemCategory> CollectionCategories;
    std::map<ItemType, int> ChangeableItems;  // no longer new: 1
    int AdditionalItemReward = 0;
    int GameVersion = 0;         // of the build that wrote the document
    int brownChestTutorial = 0;  // 0: the next chest opens fast; 1: a blue one does; 2: the brown one did
    int FirstInstallVersion = 0;
    int IsFirstPlay = 0;  // 0 until analytics heard of the first run
    base::DateTime FirstAccessDate;
    base::Part<QX::QuestPassRateDataLocal> QuestPassRateDataLocal;
    base::ReactiveDictionary<MergeBoardIdent, std::shared_ptr<MergeBoardLocal>> DictBoardLocals;
    std::vector<ItemType> ItemSold;
    base::Part<QX::FlowerGardenLocal> FlowerGardenLocal;
    base::Part<QX::FlowerBoardQuestLocal> FlowerBoardQuestLocal;
    base::Part<QX::TimeSkipRewardAdLocal> TimeSkipRewardAdLocal;
    base::Part<QX::LobbyEventLocal> LobbyEventLocal;
    int SupportConversationCount = 0;
    std::map<std::string, std::string> LastSent;  // by each device, what was played then (see ServerCopy)
    base::UnknownMembers Unknown;

    UserData();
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
    std::shared_ptr<MergeBoardLocal> Board(MergeBoardIdent ident);

    static void Members(base::MembersOf<UserData>& list);

  private:
    void OnAfterRead();
    void Mend();
    void ExpandMainBoard();
    void Migrate();
    void OnBeforeWrite();
};

}  // namespace QX
