/*
 * Offers the developer console its actions for the running grounds: a static table pairs each
 * label with a function, and on start every row is registered with DeveloperConsole under this
 * component as owner. Choosing an action calls back into the component, which passes the work to
 * MapSteps, the quest functions, the save data or the managers of the map and UI. Construct must
 * come first, as it sets the map pointer and the steps that actions use. The registrations are
 * withdrawn when the component is destroyed.
 */
#include "game/devtools/console/out_game_console.h"

#include "base/log.h"
#include "engine/core/app.h"
#include "game/board/neighbours.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/friends_data_local.h"
#include "game/data/save/merge_board_local.h"
#include "game/data/save/merge_item_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/progress_rows.h"
#include "game/data/tables/table.h"
#include "game/devtools/console/developer_console.h"
#include "game/devtools/console/quest_steps.h"
#include "game/devtools/console/reports.h"
#include "game/map/camera_manager.h"
#include "game/map/game_pools.h"
#include "game/map/layer_manager.h"
#include "game/map/map_manager.h"
#include "game/map/objects/interaction_obj.h"
#include "game/map/objects/placeable_child_facade.h"
#include "game/map/slots/ui_view_change_object.h"
#include "game/progress/quest/quest_pass_rate_manager.h"
#include "game/server/user_data_save_manager.h"
#include "game/services/settings/ui_view_induce_rating.h"
#include "game/ui/hud/lobby/lobby_ui_manager.h"
#include "game/ui/hud/top_bar/top_ui_manager.h"
#include "game/ui/neighbours.h"
#include "game/ui/way_to_title.h"
#include "game/util/localization.h"
#include "game/util/only_dev.h"

namespace QX {

static constexpr int FlowerGardenAreaQuest = 3360, FlowerGardenBoardQuest = 36590;

// Looked up at each use, so an action reads the values that stand in the console when it runs.
static ConsoleVariables& Variables() {
    return DeveloperConsole::Instance->Variables;
}

// The component arrives as an argument because run is a plain function pointer, so the lambdas
// cannot capture anything.
struct OutGameConsole::Entry {
    const char* name;
    void (*run)(OutGameConsole&);
};

// As a static member, the table is initialised in class scope, which lets the lambdas call private
// methods such as StartEvent.
const OutGameConsole::Entry OutGameConsole::Entries[] = {
    {"타이틀씬으로 되돌아가기", [](OutGameConsole& c) { c.Test_LoadTitleScene(); }},
    {"퀘스트 되돌리기",
     [](OutGameConsole& c) {
         if (!c.map_->DoingQuest) c.Test_RollbackQuest(false);
     }},
    {"다음 퀘스트 클리어",
     [](OutGameConsole& c) {
         if (!c.map_->DoingQuest) c.Test_LoadNextQuest(false);
     }},
    {"(신규)로드 되돌리기", [](OutGameConsole& c) { c.Test_RollbackObjects(true); }},
    {"(신규)다음 오브젝트 로드", [](OutGameConsole& c) { c.Test_LoadNextObjects(true, true); }},
    {"(신규)다음 오브젝트 로드 - 설명 없이", [](OutGameConsole& c) { c.Test_LoadNextObjects(false, true); }},
    {"(기존)로드 되돌리기", [](OutGameConsole& c) { c.Test_RollbackObjects(false); }},
    {"(기존)다음 오브젝트 로드", [](OutGameConsole& c) { c.Test_LoadNextObjects(true, false); }},
    {"(기존)다음 오브젝트 로드 - 설명 없이", [](OutGameConsole& c) { c.Test_LoadNextObjects(false, false); }},
    {"인앱리뷰유도 테스트", [](OutGameConsole&) { UIVIewInduceReview::ShowInAppReview(); }},
    {"리뷰유도 테스트", [](OutGameConsole&) { UIVIewInduceRating::Instance->Show(); }},
    {"이벤트 시작", [](OutGameConsole& c) { c.StartEvent(); }},
    {"이벤트 경험치 획득",
     [](OutGameConsole& c) { c.GetScene().Container().Resolve<ILocalEventManager>().AddEventXp(2000); }},
    {"이벤트 시간 종료", [](OutGameConsole& c) { c.ShiftClock(72, 0); }},
    {"언어 - 영어 설정", [](OutGameConsole& c) { c.Test_SetLanguageEnglish(); }},
    {"언어 - 한글 설정", [](OutGameConsole& c) { c.Test_SetLanguageKorean(); }},
    {"모든 가짜친구 비친구 상태로", [](OutGameConsole& c) { c.Test_SetAllFakeUnFriends(); }},
    {"특정 퀘스트까지 모두 클리어",
     [](OutGameConsole& c) { Test_PassAllQuset(c.Quests(), Variables().questVar.AsInteger(), false); }},
    {"특정 퀘스트까지 모두 클리어(포함)",
     [](OutGameConsole& c) { Test_PassAllQuset(c.Quests(), Variables().questVar.AsInteger(), true); }},
    {"특정 퀘스트 강제 Open",
     [](OutGameConsole& c) { c.Test_OpenQuestForce(Variables().questVar.AsInteger()); }},
    {"특정 퀘스트 강제 Complete",
     [](OutGameConsole& c) { c.Test_CompleteQuestForce(Variables().questVar.AsInteger()); }},
    {"시간 앞당기기",
     [](OutGameConsole& c) {
         c.ShiftClock(Variables().timeHourVar.AsInteger(), Variables().timeMinuteVar.AsInteger());
     }},
    {"시간 되돌리기", [](OutGameConsole& c) { c.ResetClock(); }},
    {"꽃밭 구역 오픈", [](OutGameConsole& c) { Test_PassAllQuset(c.Quests(), FlowerGardenAreaQuest, true); }},
    {"꽃밭 인게임 열기",
     [](OutGameConsole& c) { Test_PassAllQuset(c.Quests(), FlowerGardenBoardQuest, true); }},
    {"UI 켜고/끄기", [](OutGameConsole& c) { c.ToggleUI(); }},
    {"카메라 이동 켜고/끄기", [](OutGameConsole& c) { c.map_->Test_CameraOff = !c.map_->Test_CameraOff; }},
    {"캐릭터 켜고/끄기", [](OutGameConsole& c) { c.ToggleLayer(LayerManager::ModelLayer); }},
    {"퀘스트마크 켜고/끄기",
     [](OutGameConsole& c) {
         // Marks and dialogues are each inverted from their own present state, not set to a common
         // one.
         c.ToggleLayer(LayerManager::MarkLayer);
         c.map_->Test_DialogueOff = !c.map_->Test_DialogueOff;
     }},
    {"퀘스트구역 켜고/끄기",
     [](OutGameConsole& c) {
         base::Start(c.GetLife(), c.steps_->ToggleQuestArea(Variables().questAreaVar.AsText()));
     }},
    {"할로윈 이벤트 포인트 획득",
     [](OutGameConsole& c) {
         c.GetScene().Container().Resolve<ILobbyEventManager>().AddCurrentEventPoint(100, {500, 500});
     }},
    {"테스트용", [](OutGameConsole& c) { c.ForgetTestQuests(); }},
};

void OutGameConsole::Construct(base::Container&) {
    Instance = this;
    // InstallDevTools adds the component to the object that holds OutGame, which is why Need finds
    // it there.
    map_ = &GetObject().Need<OutGame>();
    // MapSteps keeps a reference to the map, so it is made once map_ is known; until then steps_
    // is empty and must not be used.
    steps_.emplace(*map_);
}

// The panels come now: they ask for services, which are not there while the scene is being built.
void OutGameConsole::OnStart() {
    Test_ConsoleStart();
    for (const char* panel : {"DevTools/Console", "DevTools/BoardCheats"})
        GetScene().GetApp().Templates().Instantiate(panel, GetScene().Root());
}

void OutGameConsole::OnDestroyed() {
    Test_ConsoleDestroy();
    // Cleared only if it still points here, so a newer console that has already taken the place
    // keeps it.
    if (Instance == this) Instance = nullptr;
}

void OutGameConsole::Test_ConsoleStart() {
    // entry can be captured by reference because Entries is static and outlives the registrations.
    // The captured this does not, so Test_ConsoleDestroy has to run before the component goes.
    for (const Entry& entry : Entries)
        DeveloperConsole::Instance->Register(this, entry.name, [this, &entry] { entry.run(*this); });
}
void OutGameConsole::Test_ConsoleDestroy() {
    DeveloperConsole::Instance->Withdraw(this);
}

// ---- The game around the grounds

void OutGameConsole::Test_LoadTitleScene() {
    ReturnToTitle(*UserDataSaveManager::Instance);
}
void OutGameConsole::Test_SetLanguageEnglish() {
    ILocalization::Instance()->SetCurrentLanguage("english");
}
void OutGameConsole::Test_SetLanguageKorean() {
    ILocalization::Instance()->SetCurrentLanguage("korean");
}
void OutGameConsole::Test_SetAllFakeUnFriends() {
    UserData::Instance->FriendsData->FakeFriendSaveDatas.Clear();
}

void OutGameConsole::StartEvent() {
    constexpr int progressQuest = 100000;
    const auto* const lemon = GameTables::Get<LocalEventRow>("Lemon");
    // Without a "Lemon" row nothing is saved or counted.
    if (!lemon) return;
    UserData::Instance->EventDataLocal->SetEvent(*lemon, progressQuest);
    GetScene().Container().Resolve<QuestPassRateManager>().IncCategoryCount(
        ILocalEvent::GetBoardIdent(lemon->Key));
}

void OutGameConsole::ShiftClock(double hours, double minutes) {
    // The shift adds up: from zero, the 72-hour action run twice leaves test_deltaTimeHour at 144.
    // Hours and minutes are kept apart without a carry, so 90 minutes stay 90.
    map_->test_dateTime_enabled = true;
    map_->test_deltaTimeHour += hours;
    map_->test_deltaTimeMinute += minutes;
}
void OutGameConsole::ResetClock() {
    // Both amounts go back to zero along with the flag, or the next ShiftClock would add to the
    // old shift.
    map_->test_dateTime_enabled = false;
    map_->test_deltaTimeHour = map_->test_deltaTimeMinute = 0;
}

void OutGameConsole::ForgetTestQuests() {
    UserData& userData = *UserData::Instance;
    // Takes out the marks by which 14000 counts as completed, 14030 as opened and HalloweenPoint
    // as already viewed.
    userData.Quest->Completed.Remove(14000);
    userData.Quest->Opened.Remove(14030);
    userData.FirstViewTime.Remove("HalloweenPoint");
}

// ---- What is seen

void OutGameConsole::ToggleUI() {
    constexpr std::string_view key = "TestForce";
    if (uiOnOff_) {
        // uiOnOff_ starts as true, so the first call takes this branch and the second pops what
        // was pushed here under the same key.
        TopUIManager::Instance->Push(key, TopUIType::Empty);
        LobbyUIManager::Instance->Push(key, LobbyBtnType::Default);
        // These labels are destroyed and not hidden, so the other branch does not bring them back.
        for (OnlyDev* label : GetScene().Root().AllInChildren<OnlyDev>(false)) label->GetObject().Destroy();
    } else {
        TopUIManager::Instance->Pop(key);
        LobbyUIManager::Instance->Pop(key);
    }
    uiOnOff_ = !uiOnOff_;
}

void OutGameConsole::ToggleLayer(int layer) {
    engine::Camera2D& camera = map_->cameraManager->Camera();
    camera.SetLayerShown(layer, !camera.ShowsLayer(layer));
}

// ---- Without an action

IMainQuests& OutGameConsole::Quests() const {
    return GetScene().Container().Resolve<IMainQuests>();
}
void OutGameConsole::Test_OpenQuestForce(int id) {
    Quests().OpenQuest(id);
}
void OutGameConsole::Test_CompleteQuestForce(int id) {
    Quests().CompleteQuest_Force(id);
}

void OutGameConsole::Test_StackItem() {
    UserData::Instance->Board(MergeBoardIdent::Main)
        ->Stack.Add(MergeItemLocalFactory::CreateDefault(ItemType::EmptySeedPouch_04));
}

void OutGameConsole::Test_EnergyBoosterPurchaseCnt() {
    // A shop tab or item that is not in the save ends it quietly, with nothing reset.
    if (auto* const tab = UserData::Instance->Shop->ShopItems.Find("Energy"))
        if (auto* const item = tab->Items.Find("EnergyBooster_0")) item->ResetPurchaseCount();
}

void OutGameConsole::Test_AddRewardAdsShownCount() {
    // Counted first and in every case; the interaction is published just for the first area, and
    // not at all when there is none.
    UserData::Instance->Shop->AddPurchaseCount("AdsInteraction_0");
    const auto& areas = map_->mapManager->GetCurrentAdsInteractionArea();
    if (!areas.empty()) MapObjInteraction::Publish(MapObjInteraction::MapObjType::RewardAds, areas.front());
}

void OutGameConsole::GetAllAreaDatas_AddCharPos() {
    const MapAreaList& areas = map_->mapManager->GetAllAreaDataList();
    // Areas takes a vector, so the pointers are copied out of the map's list. The flag false keeps
    // the areas that IsPassed knows; true in the next method leaves them out.
    base::LogInfo(MapReports::Areas({areas.begin(), areas.end()}, false));
}
void OutGameConsole::GetNewAreaDatas_AddCharPos() {
    const MapAreaList& areas = map_->mapManager->GetAllAreaDataList();
    base::LogInfo(MapReports::Areas({areas.begin(), areas.end()}, true));
}
void OutGameConsole::Test_GetQuestCompleteCharcaterPos() {
    base::LogInfo(MapReports::QuestCompletions(*map_->mapManager));
}
void OutGameConsole::Test_GetDialogueCharcaterPos() {
    base::LogInfo(MapReports::Dialogues(*map_->mapManager));
}

void OutGameConsole::Test_SpawnItem(const std::string& templateName) {
    map_->gamePools->Spawn(templateName, true);
}
void OutGameConsole::Test_DespawnItems(const std::string& templateName) {
    map_->gamePools->DespawnAllItems(templateName);
}

void OutGameConsole::Test_Gradation(PlaceableChildFacade& piece, bool isHide, GradationType type,
                                    float duration) {
    auto* const wipe = map_->gamePools->Spawn<SpriteGradation>("SpriteGradation", true, &piece.GetObject());
    engine::SpriteRenderer* const picture = piece.GetSpriteRenderer();
    if (!wipe || !picture) return;
    // Both functions share a signature, so a pointer to member picks the direction and the call
    // below is written once.
    const auto start = isHide ? &SpriteGradation::StartGradation_Hide : &SpriteGradation::StartGradation_Show;
    // Runs on the piece's life, since the callback holds a reference to the piece. With isHide
    // true the callback makes it inactive, with false active.
    base::Start(piece.GetLife(), (wipe->*start)(*picture, type, duration,
                                                [&piece, isHide] { piece.GetObject().SetActive(!isHide); }));
}

void OutGameConsole::Test_Show() {
    ChangeableObjectRow row;
    // The two lists run in parallel: the type at index 0 goes with the count at index 0, here 3.
    row.NeedItemTypes = {base::NameOf(ItemType::GardenGloves_03)};
    row.NeedItemCounts = {3};
    UIViewChangeObject::Instance->SetView(row, false);
}

}  // namespace QX
