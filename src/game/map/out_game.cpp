/*
 * Builds the grounds from a template, ties their managers together and answers whether the player
 * is there and free to touch things. The constructor sets Instance, Construct binds the object
 * into the scene and finds its managers, and OnStart waits for the map before hasStarted_ turns
 * true. From then on other code moves the camera to a thing through LookAt, or leaves work in
 * resetEvent_ for the next Reset.
 */
#include "game/map/out_game.h"

#include "engine/core/app.h"
#include "engine/ui/input_system.h"
#include "engine/ui/members.h"
#include "game/data/save/user_data.h"
#include "game/map/camera_manager.h"
#include "game/map/game_pools.h"
#include "game/map/map_manager.h"
#include "game/map/map_unit.h"
#include "game/map/objects/grounds_changes.h"
#include "game/map/objects/word_bubble.h"
#include "game/map/slots/change_object_manager.h"
#include "game/map/slots/changeable_press_interaction_obj.h"
#include "game/map/slots/ui_view_change_object.h"
#include "game/map/story/dialogue_manager.h"
#include "game/map/story/quest_mark_manager.h"
#include "game/ui/hud/lesson/tutorial_hands.h"
#include "game/ui/lobby_places.h"
#include "game/ui/ui_view_manager.h"

namespace QX {

static constexpr const char* TemplatePath = "OutGame/OutGame";

OutGame::~OutGame() {
    // Another one may have been made before this one ends; its entry in Instance must stay.
    if (Instance == this) Instance = nullptr;
}
void OutGame::OnDestroyed() {
    if (Instance == this) Instance = nullptr;
}

base::Task<> OutGame::AsyncLoadOutGame() {
    co_await base::NextFrame();
    // The result is dropped on purpose: the call only has the template looked up ahead of
    // InstantiateOutGame, which asks for the same path.
    engine::App::Instance()->Templates().Find(TemplatePath);
}

// It is constructed together with the scene's own objects, when all services are bound.
void OutGame::InstantiateOutGame(engine::Scene& scene) {
    engine::TemplateLibrary& templates = scene.GetApp().Templates();
    const engine::Template* const grounds = templates.Find(TemplatePath);
    // Without the template the scene goes on without grounds, and Instance stays as it was.
    if (grounds) templates.Fill(*grounds, scene.Root().AddChild("OutGame"));
}

void OutGame::Construct(base::Container& scene) {
    scene.Single<OutGame, IHomeMap>().Instance(*this);  // for all that stands here, and comes after it
    scene_ = &scene;
    userData_ = &scene.Resolve<UserData>();
    places_ = &scene.Resolve<LobbyPlaces>();
    views_ = &scene.Resolve<UIViewManager>();
    gamePools = &GetObject().Need<GamePools>();
    mapManager = &GetObject().Need<MapManager>();
    cameraManager = &GetObject().Need<CameraManager>();
    dialogueManager = &GetObject().Need<DialogueManager>();
    questMarkManager = &GetObject().Need<QuestMarkManager>();
}

void OutGame::OnStart() {
    base::Start(GetLife(), Init());
}
base::Task<> OutGame::Init() {
    co_await mapManager->Init();
    // Added only after the map is ready, because LookAtFirstBed asks it for a bed. It runs with
    // the next Reset and is then forgotten.
    AddResetEvent([this] { LookAtFirstBed(); });
    hasStarted_ = true;
}

// Until the first story is told, whatever can happen here happens at the first bed.
void OutGame::LookAtFirstBed() {
    if (!userData_->DialogueData->CompletedOneTime.Items().empty()) return;
    ChangeablePressInteractionObj* const bed = mapManager->GetChangeable("FrontGate", 0);
    if (!bed) return;
    cameraManager->MoveTo(bed->GetObject(), {2 * MapUnit, 2.5f * MapUnit});
    // The hand comes only as long as nothing is saved for this bed.
    if (!userData_->MapData->GetChangeable("FrontGate", 0)) base::Start(GetLife(), PointAt(bed->GetObject()));
}
base::Task<> OutGame::PointAt(engine::Object& bed) {
    co_await base::Delay(cameraManager->MoveDuration());
    // Asked after the camera's way, since the player may have left or opened a view in the
    // meantime.
    if (IsShown() && views_->IsEmpty()) TutorialHandClick::Spawn(bed, GroundsChanges::FreedBedHand);
}

// At first they are active behind a room, only to begin.
bool OutGame::IsShown() const {
    return places_->Place().Value() == LobbyPlace::Grounds && GetObject().ActiveInTree();
}

bool OutGame::IsCovered() const {
    const bool isChanging = UIViewChangeObject::Instance && UIViewChangeObject::Instance->IsShown();
    return isChanging || !views_->IsEmpty();
}
bool OutGame::IsFree() const {
    return !IsCovered() && !engine::InputSystem::Instance()->IsPointerOverUi();
}

bool OutGame::IsDialogueWaiting() const {
    // The manager is null until Construct has run; until then nothing waits.
    return dialogueManager && dialogueManager->IsDeferred();
}

// An action may ask for the next return again.
void OutGame::Reset() {
    // The list is emptied before the first action runs. An action that calls AddResetEvent thus
    // fills a new list, instead of growing the one being walked, which could make the loop's
    // iterators invalid.
    for (const auto& action : std::exchange(resetEvent_, {}))
        base::RunGuarded("A return to the grounds", action);
}

engine::Object* OutGame::CheckAndLoadOutGame(const std::string& areaKey, int index) {
    engine::Object* const object = mapManager->GetPlaceable(areaKey, index);
    if (object) LookAt(*object);
    return object;
}

void OutGame::ShowBed(const std::string& areaKey, int index) {
    if (const auto* const bed = mapManager->GetChangeableTransform(areaKey, index)) LookAt(*bed);
}

void OutGame::LookAt(const engine::Object& thing) {
    cameraManager->MoveTo(thing);
    // The change of size begins while the camera is still on its way: with a move of 2 seconds,
    // after half a second.
    Subscriptions() += base::Timer(cameraManager->MoveDuration() / 4).Subscribe([this](int) {
        cameraManager->UpdateScreenToDefault();
    });
}

bool OutGame::CancelChange() {
    return scene_->Resolve<ChangeObjectManager>().CancelByBackButton();
}

void OutGame::Members(base::MembersOf<OutGame>& list) {
    list.Add("Canvas", &OutGame::OutGameCanvas).Add("WordBubble", &OutGame::wordBubble);
}
ENGINE_COMPONENT(OutGame)

}  // namespace QX
