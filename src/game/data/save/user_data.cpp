/*
 * Carries the player's whole saved game through its life. After a document is read, gaps are
 * filled, impossible values are limited and old data is brought up to date, in that order; Init
 * then makes the object the current one and applies its language. Before writing, the time and the
 * versions are stamped, and the next reading compares with them. Boards are created when first
 * asked for and kept with the rest.
 */
#include "game/data/save/user_data.h"

#include <algorithm>
#include <limits>

#include "game/data/board_size.h"
#include "game/data/enums/item_names.h"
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
#include "game/data/save/save_tables.h"
#include "game/data/save/settings_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/time_skip_reward_ad_local.h"
#include "game/data/save/tutorial_local.h"
#include "game/util/debug.h"
#include "game/util/game_time.h"
#include "game/util/last_language.h"
#include "game/util/localization.h"
#include "game/util/static_set.h"
#include "game/util/time_util.h"

namespace QX {

namespace {

constexpr int EnlargedBoardQuest = 1000;
constexpr const char* EnlargedBoardOffer = "BoardExpand_0";
// Migrate sets the map's times anew only in builds up to and including this one.
constexpr int LastVersionWithNewMapTimes = 1036;

// This pouch no longer exists; who has one finds thread instead.
void ReplaceOldPouch(const MergeItemPtr& item) {
    // Changes the item in place, so whatever points to it sees thread. Null entries are passed
    // over, which lets callers walk lists with gaps.
    if (item && item->ItemType == ItemType::EmptySeedPouch_04) item->ItemType = ItemType::Thread_01;
}

}  // namespace

UserData::UserData() = default;
UserData::~UserData() {
    // Another object may have become the current one through Init in the meantime; that one must
    // stay.
    if (Instance == this) Instance = nullptr;
}

// Belongs after reading: the language comes from the saved settings, and CalcVip needs the first
// access date, which OnAfterRead fills in when it is missing.
void UserData::Init() {
    Instance = this;
    // Without a chosen language nothing is set or remembered, and the language in use stays.
    if (ILocalization* localization = ILocalization::Instance();
        localization != nullptr && !Settings->SelectedLanguage.empty()) {
        localization->SetCurrentLanguage(Settings->SelectedLanguage);
        LastLanguage::Remember(Settings->SelectedLanguage);
    }
    PurchaseData->CalcVip(FirstAccessDate);
}

MergeBoardPtr UserData::Board(MergeBoardIdent ident) {
    // An entry that holds a null pointer counts as missing and is replaced below.
    if (const MergeBoardPtr* saved = DictBoardLocals.Find(ident); saved != nullptr && *saved) return *saved;
    MergeBoardPtr board = MergeBoardLocal::CreateBoard(ident);
    // CreateBoard may give nothing for an ident; a board of the default size then stands in, so
    // callers do not get null.
    if (!board) board = std::make_shared<MergeBoardLocal>(ident, Define::BoardCol, Define::BoardRow);
    DictBoardLocals.Set(ident, board);
    return board;
}

static void Limit(ObscuredIntReactiveProperty& number, int least, int most) {
    number.SetValue(std::clamp(number.Value(), least, most));
}
static void DropEmptyEntries(base::ReactiveCollection<MergeItemPtr>& items) {
    // Each turn removes one null entry, and the loop ends when Remove finds no more.
    while (items.Remove(nullptr)) {
    }
}

// A damaged document may hold what nothing in the game could work with.
void UserData::Mend() {
    // The limits lie far outside normal play, so they change only broken values: a Level of 0
    // becomes 1, for example. Energy may be negative and has no upper limit beyond that of int.
    constexpr int farBeyondReach = 1'000'000;
    Limit(Level, 1, farBeyondReach);
    Limit(EventDataLocal->Level, 0, farBeyondReach);
    Limit(Energy, -farBeyondReach, std::numeric_limits<int>::max());
    Limit(InventoryAmount, 0, 1000);
    DropEmptyEntries(Inventory);
    // The dictionary's key decides which board it is, whatever the board itself says. Null entries
    // are left for Board to replace. Only Stack loses its empty entries; BoardItems is not
    // touched.
    for (const auto& [ident, board] : DictBoardLocals) {
        if (!board) continue;
        board->BoardIdent = ident;
        DropEmptyEntries(board->Stack);
    }
}

void UserData::OnAfterRead() {
    // Migrate dereferences the main board without a test, so it must exist from here on.
    const MergeBoardPtr* main = DictBoardLocals.Find(MergeBoardIdent::Main);
    if (main == nullptr || *main == nullptr)
        DictBoardLocals.Set(MergeBoardIdent::Main, MergeBoardLocal::DefaultBoard());
    const int version = StaticSet::VersionNumber();
    // Zero and the earliest date mean that the document had no such value. GameVersion still names
    // the build that wrote the document, and Migrate depends on that.
    if (GameVersion == 0) GameVersion = version;
    if (DataVersion == 0) DataVersion = CompatibleDataVersion;
    if (DateTimeSave == base::DateTime::MinValue()) DateTimeSave = TimeUtil::Now();
    // Filled in before the first-play test below. In build 1050, a document from 1040 without this
    // value gets 1050; that differs from 1040, so IsFirstPlay becomes 1. A new game has 1050 in
    // both and keeps 0.
    if (FirstInstallVersion == 0) FirstInstallVersion = version;
    if (FirstAccessDate == base::DateTime::MinValue()) FirstAccessDate = TimeUtil::Now();
    // Another build began this game, so its first run is long over.
    if (IsFirstPlay == 0 && GameVersion != FirstInstallVersion) IsFirstPlay = 1;
    Mend();
    Migrate();
}

void UserData::Migrate() {
    // Runs until a decision is stored; after that the saved 0 or 1 keeps it from recording the
    // purchase again.
    if (MainBoardForceExpand.Value() == Undecided) ExpandMainBoard();
    const MergeBoardLocal& main = *DictBoardLocals.At(MergeBoardIdent::Main);
    for (const MergeItemPtr& item : main.BoardItems) ReplaceOldPouch(item);
    for (const MergeItemPtr& item : main.Stack) ReplaceOldPouch(item);
    for (const MergeItemPtr& item : Inventory) ReplaceOldPouch(item);

    const int version = StaticSet::VersionNumber();
    // A document from 1030 opened in 1036 gets new times. A new game is skipped because both
    // versions are equal, and so is every build from 1037 on.
    if (GameVersion >= version || version > LastVersionWithNewMapTimes) return;
    for (auto& [key, area] : MapData->MapSaveDatas)
        for (auto& [index, object] : area.ChangeableObjDatas) object.SaveTime = GameUtils::GetGameTime();
}

// Players of the time when every main board was large keep that size: as if they had bought it.
void UserData::ExpandMainBoard() {
    // The completed quest is the sign of such a player. Everyone else is settled with 0 and not
    // asked about again.
    if (!Quest->Completed.Contains(EnlargedBoardQuest)) return MainBoardForceExpand.SetValue(0);
    // Calling an empty std::function would throw, so an unset one is treated like a missing row.
    const std::string tab = SaveTables::TabOfOffer ? SaveTables::TabOfOffer(EnlargedBoardOffer) : "";
    // Left undecided, the next reading makes up for it.
    if (tab.empty()) return Debug::LogError("No offer to record the enlarged board with");
    // Recorded before the decision is stored, so a 1 written here has its purchase beside it.
    // ShopLocal::CheckBoardExpand looks for this same offer.
    Shop->AddDailyPurchase(tab, EnlargedBoardOffer);
    MainBoardForceExpand.SetValue(1);
}

void UserData::OnBeforeWrite() {
    // While AwaySince is set, that moment is saved instead of the present one.
    DateTimeSave = AwaySince.value_or(TimeUtil::Now());
    DataVersion = CompatibleDataVersion;
    // Only now does the old version give way. Replaced earlier, it would hide from Migrate that
    // another build wrote the document.
    GameVersion = StaticSet::VersionNumber();
}

// The saved name is the contract with existing documents, not the member's name:
// SupportConversationCount is stored as HSC. The two hooks stamp the document before writing and
// repair it after reading.
void UserData::Members(base::MembersOf<UserData>& list) {
    list.Add("AdditionalItemReward", &UserData::AdditionalItemReward)
        .Add("GameVersion", &UserData::GameVersion)
        .Add("brownChestTutorial", &UserData::brownChestTutorial)
        .Add("DataVersion", &UserData::DataVersion)
        .Add("Gold", &UserData::Gold)
        .Add("Jewel", &UserData::Jewel)
        .Add("Exp", &UserData::Exp)
        .Add("Level", &UserData::Level)
        .Add("Energy", &UserData::Energy)
        .Add("LastEnergyChargeTime", &UserData::LastEnergyChargeTime)
        .Add("Inventory", &UserData::Inventory)
        .Add("InventoryAmount", &UserData::InventoryAmount)
        .Add("Quest", &UserData::Quest)
        .Add("Episode", &UserData::Episode)
        .Add("Shop", &UserData::Shop)
        .Add("Tutorial", &UserData::Tutorial)
        .Add("DateTimeSave", &UserData::DateTimeSave)
        .Add("Settings", &UserData::Settings)
        .Add("Notification", &UserData::Notification)
        .Add("MapData", &UserData::MapData)
        .Add("LastStep", &UserData::LastStep)
        .Add("AppEventData", &UserData::AppEventData)
        .Add("InduceRating", &UserData::InduceRating)
        .Add("MailDataLocal", &UserData::MailDataLocal)
        .Add("EventDataLocal", &UserData::EventDataLocal)
        .Add("EnergyBoosterEndTime", &UserData::EnergyBoosterEndTime)
        .Add("EventCoin", &UserData::EventCoin)
        .Add("MainBoardForceExpand", &UserData::MainBoardForceExpand)
        .Add("FriendsData", &UserData::FriendsData)
        .Add("ProfileData", &UserData::ProfileData)
        .Add("FirstViewTime", &UserData::FirstViewTime)
        .Add("DialogueData", &UserData::DialogueData)
        .Add("PurchaseData", &UserData::PurchaseData)
        .Add("CollectionItems", &UserData::CollectionItems)
        .Add("CollectionCategories", &UserData::CollectionCategories)
        .Add("ChangeableItems", &UserData::ChangeableItems)
        .Add("FirstInstallVersion", &UserData::FirstInstallVersion)
        .Add("IsFirstPlay", &UserData::IsFirstPlay)
        .Add("FirstAccessDate", &UserData::FirstAccessDate)
        .Add("QuestPassRateDataLocal", &UserData::QuestPassRateDataLocal)
        .Add("DictBoardLocals", &UserData::DictBoardLocals)
        .Add("ItemSold", &UserData::ItemSold)
        .Add("FlowerGardenLocal", &UserData::FlowerGardenLocal)
        .Add("FlowerBoardQuestLocal", &UserData::FlowerBoardQuestLocal)
        .Add("TimeSkipRewardAdLocal", &UserData::TimeSkipRewardAdLocal)
        .Add("LobbyEventLocal", &UserData::LobbyEventLocal)
        .Add("HSC", &UserData::SupportConversationCount)
        .AddUnlessEmpty("LastSent", &UserData::LastSent)
        .BeforeWrite(&UserData::OnBeforeWrite)
        .AfterRead(&UserData::OnAfterRead)
        .KeepUnknown(&UserData::Unknown);
}

}  // namespace QX
