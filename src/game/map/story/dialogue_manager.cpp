/*
 * Plays the stories of the grounds from a record in the save that holds a line number and the
 * answers so far. Starting a story adds its record, and TellLine works out the current line from
 * it, saves, prepares the screen and hands the line to the view. NextLine, Answer and SkipLines
 * just change the record and call TellLine again. When no line is left, EndScene removes the
 * record, opens the quests and either tells the next waiting story or gives the screen back.
 */
#include "game/map/story/dialogue_manager.h"

#include <algorithm>
#include <cstdlib>

#include "engine/ui/members.h"
#include "engine/ui/view.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/user_data.h"
#include "game/map/camera_manager.h"
#include "game/map/out_game.h"
#include "game/map/story/ui_view_full_dialogue.h"
#include "game/reports/app_event_manager.h"
#include "game/server/save_at_once.h"
#include "game/server/user_data_save_manager.h"
#include "game/ui/hud/lobby/lobby_ui_manager.h"
#include "game/ui/hud/top_bar/top_ui_manager.h"
#include "game/util/loc_format.h"

namespace QX {

static constexpr std::string_view HudKey = "DialogueView";
static constexpr int FirstCutscene = 100, CutsceneWithTopBar = 300;

void DialogueManager::OnStart() {
    base::Start(GetLife(), GoOn());
}
void DialogueManager::Construct(base::Container& scene) {
    scene_ = &scene;
    grounds_ = &scene.Resolve<OutGame>();
    userData_ = &scene.Resolve<UserData>();
    scene.Single<DialogueManager, IDialogues>().Instance(*this);
}

// ---- What is due

static constexpr std::string_view SceneOfGrounds = "Talk_";

static std::string SceneOf(int group) {
    return GameUtils::StringConcat({SceneOfGrounds, group});
}
// Reads the number behind the prefix: "Talk_101" gives 101. The name must start with that prefix,
// which Current makes sure of.
static int GroupOf(const SceneProgress& scene) {
    return std::atoi(scene.Scene.c_str() + SceneOfGrounds.size());
}

// The first match in the saved list is the story being told. The pointer leads into the save
// itself, so changes made through it are what gets saved.
SceneProgress* DialogueManager::Current() const {
    auto& scenes = userData_->DialogueData->Scenes;
    const auto first = std::ranges::find_if(
        scenes, [](const SceneProgress& scene) { return scene.Scene.starts_with(SceneOfGrounds); });
    return first == scenes.end() ? nullptr : &*first;
}

bool DialogueManager::IsDue(int group) const {
    return userData_->DialogueData->Find(SceneOf(group)) != nullptr;
}

// -1 means told once, 1 or more means a rest before it may be told again. 0, or a first line that
// is a question or is absent, sets no limit.
static int RestOf(int group) {  // as the first line's CoolTime says it
    const DialogueLine first = DialogueLines::Get(group, DialogueLines::FirstIndex);
    return first.size() == 1 ? first.front()->CoolTime : 0;
}

static bool IsToldBefore(const DialogueDataLocal& told, int group) {
    const int rest = RestOf(group);
    return (rest == -1 && told.IsCompletedOneTime(group)) ||
           (rest >= 1 && told.IsCompletedCoolTime(group, rest));
}

static void RememberAsTold(DialogueDataLocal& told, int group) {
    const int rest = RestOf(group);
    if (rest == -1) told.AddCompletedOneTime(group);
    if (rest >= 1) told.AddCompletedCoolTime(group);
}

// While another story is running, the inner Begin returns at once; the new record stays in the
// save and EndScene comes to it later.
base::Task<> DialogueManager::StartDiaglogue(int group, bool force) {
    if (grounds_->Test_DialogueOff) co_return;
    if (group == FirstCutscene) AppEventManager::ReportProgress(FirstProgress::First_Cutscene_Started);
    if (!force && IsToldBefore(*userData_->DialogueData, group)) co_return;
    userData_->DialogueData->Begin(SceneOf(group));
    Begin();
}

// What earlier versions noted as told when it began, and cut off before its errand, is due again.
static void TakeUpLostScenes(UserData& user) {
    const auto isKnown = [&user](int quest) {
        return user.Quest->Opened.Contains(quest) || user.Quest->Completed.Contains(quest);
    };
    // Loops over a copy, because the body removes groups from the original.
    for (const int group : std::vector(user.DialogueData->CompletedOneTime.Items())) {
        const std::vector<int> quests = DialogueLines::GetOpenQuests(group);
        // One quest that is open or completed is enough to show that the story reached its errand.
        if (quests.empty() || std::ranges::any_of(quests, isKnown)) continue;
        user.DialogueData->CompletedOneTime.Remove(group);
        user.DialogueData->Begin(SceneOf(group));
    }
}

base::Task<> DialogueManager::GoOn() {
    const auto& isReady = scene_->Resolve<IMainQuests>().InitializeComplete();
    // TakeUpLostScenes compares with the opened and completed quests, so the main quests have to
    // be set up first.
    co_await base::Until([&isReady] { return isReady.Value(); });
    TakeUpLostScenes(*userData_);
    if (Current()) Begin();
}

// ---- Line by line

void DialogueManager::Begin() {
    if (isProgress_.Value()) return;
    // Set before the grounds are checked: a second call during the wait then does not register
    // another reset event.
    isProgress_.SetValue(true);
    if (grounds_->IsShown()) return TellLine();
    isDeferred_ = true;
    grounds_->AddResetEvent([this] {
        isDeferred_ = false;
        TellLine();
    });
}

static DialogueLines::Place PlaceOf(const SceneProgress& scene) {
    return DialogueLines::Find(GroupOf(scene), scene.Line, scene.Answers);
}

DialogueLine DialogueManager::GetLineBefore() const {
    const SceneProgress* const scene = Current();
    // The first line has nothing before it.
    if (!scene || scene->Line < 2) return {};
    return DialogueLines::Find(GroupOf(*scene), scene->Line - 1, scene->Answers).Line;
}

void DialogueManager::TellLine() {
    const SceneProgress* const scene = Current();
    DialogueLines::Place place = scene ? PlaceOf(*scene) : DialogueLines::Place();
    // Only the line is moved out; the group and the quests of the place are still needed for
    // EndScene.
    currentDialogueDatas_ = std::move(place.Line);
    if (currentDialogueDatas_.empty()) return EndScene(place.Group, place.OpenQuests);
    // Saved before the line is shown, so a story cut off here goes on from this line.
    scene_->Resolve<UserDataSaveManager>().Save();
    if (scene->Line == 2 && GroupOf(*scene) == FirstCutscene)
        AppEventManager::ReportProgress(FirstProgress::First_Cutscene_Ended);
    StageLine();
    base::Start(GetLife(), ShowLine());
}

void DialogueManager::NextLine() {
    if (SceneProgress* const scene = Current()) ++scene->Line;
    TellLine();
}

void DialogueManager::Answer(int index) {
    // The line number stays as it is. With the added answer, Find narrows the same question down
    // to the chosen row, which is told next; NextLine then moves past it.
    if (SceneProgress* const scene = Current()) scene->Answers.push_back(index);
    TellLine();
}

static bool IsSkipped(const DialogueLine& line) {
    return line.size() == 1 && line.front()->CanSkip;
}

void DialogueManager::SkipLines() {
    SceneProgress* const scene = Current();
    if (!scene) return;
    constexpr int MostLines = 99;  // a story may lead back to where it was
    // Stops at a question, at a row that may not be skipped, and at the end, where the line is
    // empty.
    for (int line = 0; line < MostLines && IsSkipped(PlaceOf(*scene).Line); ++line) ++scene->Line;
    TellLine();
}

void DialogueManager::StageLine() {
    for (engine::UIView* view : engine::UIView::VisibleViews())
        if (view->Category() == "General") view->Hide();
    TopUIManager* const top = TopUIManager::Instance.Get();
    // Runs again for later lines, so the count keeps the bar from being pushed a second time.
    // FinishDialogue pops the same key.
    if (top && currentDialogueDatas_.front()->Group != CutsceneWithTopBar && top->GetCount() == 0)
        top->Push(HudKey, TopUIType::Empty);
    if (LobbyUIManager::Instance) LobbyUIManager::Instance->Push(HudKey, LobbyBtnType::Default);
    grounds_->cameraManager->SetLetterBox(1);
    grounds_->cameraManager->AllowPanAndZoom("Dialogue", false);
}

// The view never opens in the frame of the request: what closes in that frame would take it along.
base::Task<> DialogueManager::ShowLine() {
    UIViewFullDialogue& view = *UIViewFullDialogue::Instance;
    // An open view just takes over the new line.
    if (view.IsShown()) co_return view.ResetView();
    co_await base::Until([&view] { return view.GetView().State() == engine::ViewState::Hidden; });
    // Asked again after the wait, in which the view may have been opened or the story may have
    // ended.
    if (!view.IsShown() && !currentDialogueDatas_.empty()) view.Show();
}

// All that a scene leads to happens in one save with its end.
void DialogueManager::EndScene(int lastGroup, const std::vector<int>& openQuests) {
    if (const SceneProgress* const scene = Current()) {
        RememberAsTold(*userData_->DialogueData, GroupOf(*scene));
        // The name is copied, because End gets rid of the record that it belongs to. For the same
        // reason the story is noted as told before this.
        userData_->DialogueData->End(std::string(scene->Scene));
    }
    // Looks at the save anew: a story that was waiting is now the current one.
    const bool isLast = !Current();
    // Comes before the quests are opened, so that a story started by one of them finds no other in
    // progress.
    if (isLast) FinishDialogue(lastGroup);
    for (const int quest : openQuests) scene_->Resolve<IMainQuests>().OpenQuest(quest);
    SaveAtOnce();
    if (!isLast) TellLine();
}

// Undoes what StageLine set up. The group is the one in which the story ended, which can differ
// from the one it began with.
void DialogueManager::FinishDialogue(int group) {
    UIViewFullDialogue* const view = UIViewFullDialogue::Instance.Get();
    if (view && view->IsShown()) view->Hide();
    if (TopUIManager::Instance) TopUIManager::Instance->Pop(HudKey);
    if (LobbyUIManager::Instance) LobbyUIManager::Instance->Pop(HudKey);
    grounds_->cameraManager->ResetLetterBox(1);
    grounds_->cameraManager->AllowPanAndZoom("Dialogue", true);
    base::Publish(DialogueFinish{group});
    isProgress_.SetValue(false);
    if (group == 101 || group == 102) AppEventManager::ReportProgress(FirstProgress::Intro_Cutscene_Ended);
}

void DialogueManager::Members(base::MembersOf<DialogueManager>& list) {
    list.Add("TextSpeed", &DialogueManager::TextSpeed);
}
ENGINE_COMPONENT(DialogueManager)

}  // namespace QX
