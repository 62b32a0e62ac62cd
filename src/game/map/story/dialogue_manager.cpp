#include "game/map/story/dialogue_manager.h"

#include <algorithm>

#include "engine/ui/members.h"
#include "engine/ui/view.h"
#include "game/data/save/user_data.h"
#include "game/map/camera_manager.h"
#include "game/map/out_game.h"
#include "game/map/story/ui_view_full_dialogue.h"
#include "game/reports/app_event_manager.h"
#include "game/ui/hud/lobby_ui_manager.h"
#include "game/ui/hud/top_ui_manager.h"

namespace QX {

static constexpr std::string_view HudKey = "DialogueView";
static constexpr int FirstCutscene = 100, CutsceneWithTopBar = 300;

void DialogueManager::OnStart() {
    base::Start(GetLife(), MendInterruptedStories());
}
void DialogueManager::Construct(base::Container&) {
    IDialogues::Instance = this;
}
void DialogueManager::OnDestroyed() {
    if (IDialogues::Instance == this) IDialogues::Instance = nullptr;
}

bool DialogueManager::IsRunning() {
    return OutGame::Exist() && OutGame::Instance->dialogueManager &&
           OutGame::Instance->dialogueManager->isProgress_.Value();
}

bool DialogueManager::IsToldBefore(const DialogueRow& first) {
    DialogueDataLocal& told = UserData::Instance->DialogueData;
    if (first.CoolTime == -1) {
        if (told.IsCompletedOneTime(first.Group)) return true;
        told.AddCompletedOneTime(first.Group);
    } else if (first.CoolTime >= 1) {
        if (told.IsCompletedCoolTime(first.Group, first.CoolTime)) return true;
        told.AddCompletedCoolTime(first.Group);
    }
    return false;
}

base::Task<> DialogueManager::StartDiaglogue(int group, bool force) {
    if (OutGame::Instance->Test_DialogueOff) co_return;
    if (group == FirstCutscene) AppEventManager::ReportProgress(FirstProgress::First_Cutscene_Started);
    const DialogueLine first = DialogueLines::Get(group, DialogueLines::FirstIndex);
    if (!force && first.size() == 1 && first.front()->CoolTime != 0) {
        while (!UserData::Instance) co_await base::NextFrame();
        if (IsToldBefore(*first.front())) co_return;
    }
    if (!isProgress_.Value() || force) {
        isProgress_.SetValue(true);
        Begin(group);
    } else if (std::ranges::find(waitingDialogue_, group) == waitingDialogue_.end()) {
        waitingDialogue_.push_back(group);
    }
}

void DialogueManager::Begin(int group) {
    if (OutGame::Instance->IsShown()) return StartNextDialogue(group, DialogueLines::FirstIndex);
    deferredGroup_ = group;
    OutGame::Instance->AddResetEvent([this] {
        if (deferredGroup_ != 0)
            StartNextDialogue(std::exchange(deferredGroup_, 0), DialogueLines::FirstIndex);
    });
}

void DialogueManager::StartNextDialogue(int group, int index) {
    currentDialogueDatas_ = DialogueLines::Get(group, index);
    if (group == FirstCutscene && index == 2)
        AppEventManager::ReportProgress(FirstProgress::First_Cutscene_Ended);
    if (currentDialogueDatas_.empty()) return EndGroup(group);
    StageLine();
    base::Start(GetLife(), ShowLine());
}

void DialogueManager::StageLine() {
    for (engine::UIView* view : engine::UIView::VisibleViews())
        if (view->Category() == "General") view->Hide();
    TopUIManager* const top = TopUIManager::Instance.Get();
    if (top && currentDialogueDatas_.front()->Group != CutsceneWithTopBar && top->GetCount() == 0)
        top->Push(HudKey, TopUIType::Empty);
    if (LobbyUIManager::Instance) LobbyUIManager::Instance->Push(HudKey, LobbyBtnType::Default);
    OutGame::Instance->cameraManager->SetLetterBox(1);
    OutGame::Instance->cameraManager->AllowPanAndZoom("Dialogue", false);
    for (const DialogueRow* row : currentDialogueDatas_)
        openQuests_.insert(openQuests_.end(), row->OpenQuest.begin(), row->OpenQuest.end());
}

// The view never opens in the frame of the request: what closes in that frame would take it along.
base::Task<> DialogueManager::ShowLine() {
    UIViewFullDialogue& view = *UIViewFullDialogue::Instance;
    if (view.IsShown()) co_return view.ResetView();
    co_await base::Until([&view] { return view.GetView().State() == engine::ViewState::Hidden; });
    if (!view.IsShown() && !currentDialogueDatas_.empty()) view.Show();
}

void DialogueManager::EndGroup(int group) {
    if (!waitingDialogue_.empty()) {
        const int next = waitingDialogue_.front();
        waitingDialogue_.pop_front();
        return StartNextDialogue(next, DialogueLines::FirstIndex);
    }
    UIViewFullDialogue* const view = UIViewFullDialogue::Instance.Get();
    if (view && view->IsShown()) view->Hide();
    FinishDialogue(group);
}

void DialogueManager::FinishDialogue(int group) {
    if (TopUIManager::Instance) TopUIManager::Instance->Pop(HudKey);
    if (LobbyUIManager::Instance) LobbyUIManager::Instance->Pop(HudKey);
    OutGame::Instance->cameraManager->ResetLetterBox(1);
    OutGame::Instance->cameraManager->AllowPanAndZoom("Dialogue", true);
    base::Publish(DialogueFinish{group});
    isProgress_.SetValue(false);
    OpenQuests();
    if (group == 101 || group == 102) AppEventManager::ReportProgress(FirstProgress::Intro_Cutscene_Ended);
}

void DialogueManager::OpenQuests() {
    for (const int quest : std::exchange(openQuests_, {}))
        if (IMainQuests::Instance) IMainQuests::Instance->OpenQuest(quest);
}

// The game may end in the middle of a story that is told only once. What it would have opened is opened at
// the next start; where the player had not chosen yet, as after the first choice.
base::Task<> DialogueManager::MendInterruptedStories() {
    co_await base::Until([] {
        return UserData::Instance && IMainQuests::Instance &&
               IMainQuests::Instance->InitializeComplete().Value();
    });
    const QuestLocal& quests = UserData::Instance->Quest;
    const auto isKnown = [&quests](int quest) {
        return quests.Opened.Contains(quest) || quests.Completed.Contains(quest);
    };
    for (const int group : std::vector(UserData::Instance->DialogueData.CompletedOneTime.Items()))
        if (std::ranges::none_of(DialogueLines::GetOpenQuests(group), isKnown))
            for (const int quest : DialogueLines::GetQuestsOfFirstChoices(group))
                IMainQuests::Instance->OpenQuest(quest);
}

const base::MemberTable& DialogueManager::Members() {
    static const base::MemberTable table =
        base::MembersOf<DialogueManager>().Add("TextSpeed", &DialogueManager::TextSpeed).Table();
    return table;
}
ENGINE_COMPONENT(DialogueManager)

}  // namespace QX
