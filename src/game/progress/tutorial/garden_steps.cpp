/*
 * Waits for single events around the flower garden and the talks, then points, speaks, finishes a
 * lesson or opens a notice. The two free-standing helpers hold their own subscriptions and do
 * nothing before Initialize; the lessons use Register and Finish of TutorialStepBase. The notices
 * subscribe in Construct and, once their condition holds, start a task that waits for a quiet
 * moment before showing. What may have changed during that wait is checked again after it.
 */
#include "game/progress/tutorial/garden_steps.h"

#include <algorithm>

#include "base/message_broker.h"
#include "engine/ui/members.h"
#include "game/board/merge_board_manager.h"
#include "game/board/messages.h"
#include "game/data/save/quest_local.h"
#include "game/data/tables/data_item.h"
#include "game/ui/hud/lesson/tutorial_dialog.h"
#include "game/ui/hud/lesson/tutorial_hands.h"
#include "game/ui/hud/lobby/button_move_to_in_game.h"
#include "game/ui/quiet_moments.h"
#include "game/ui/screen_manager.h"
#include "game/ui/ui_view_manager.h"
#include "game/util/reactive_extensions.h"
#include "game/util/zen_id.h"

namespace QX {

static constexpr int GardenQuest = 36010;

// --- After a talk ---------------------------------------------------------------------------------------

void TutorialStepDialogueAfterOpenBoard::Initialize() {
    // The filter stands before First, so talks of other groups do not use up the single event.
    // After the first match Run is started once and no later talk starts it again.
    finish_ = base::Receive<DialogueFinish>()
                  .Where([this](const DialogueFinish& talk) { return talk.Group == dialogueGroup_; })
                  .First()
                  .Subscribe([this](const DialogueFinish&) { base::Start(life_, Run()); });
}

base::Task<> TutorialStepDialogueAfterOpenBoard::Run() {
    auto* const button = services_.Scene.TryResolve<engine::Object>(ZenId::RectTransformMainBoardButton);
    // Without the button there is neither a place to point at nor a condition to wait for, so the
    // progress is not reported either.
    if (!button) co_return;
    // After the second talk he first chooses what to plant.
    co_await base::Until([this, button] { return button->ActiveInTree() && services_.Views.IsEmpty(); });
    // Asked only after the wait, so the mark fits the state in which the hand appears. Without a
    // completed wish the hand goes to the board button.
    engine::Object* const wish = services_.Scene.Resolve<ICustomQuests>().GetCompleteMark();
    TutorialHandClick::Spawn(wish ? *wish : *button);
    // Reported once the hand is shown, not when the talk ends; a step made without a progress
    // value reports nothing.
    if (progress_) AppEventManager::ReportProgress(*progress_);
}

void TutorialStepShowClickDialogueAfter::Initialize() {
    // Without groups there is no talk to wait for, so the condition is watched at once.
    if (groups_.empty()) return Register();
    finish_ = base::Receive<DialogueFinish>()
                  .Where([this](const DialogueFinish& talk) {
                      // Any one of the groups is enough; the talks need not all have ended.
                      return std::ranges::find(groups_, talk.Group) != groups_.end();
                  })
                  .First()
                  .Subscribe([this](const DialogueFinish&) { Register(); });
}
void TutorialStepShowClickDialogueAfter::Register() {
    // Only the first true counts. The delay comes after First, so a property that falls back to
    // false within the 0.1 does not call off Run.
    condition_ = WhereTrue(property_).First().Delay(0.1).Subscribe([this](bool) { Run(); });
}
void TutorialStepShowClickDialogueAfter::Run() const {
    // Hand and message are independent: a target that is gone still leaves the message, and an
    // empty message still leaves the hand.
    if (target_) TutorialHandClick::Spawn(*target_);
    if (!msg_.empty() && TutorialDialog::Instance) TutorialDialog::Instance->Show(msg_);
}

// --- The garden's board ---------------------------------------------------------------------------------

TutorialStepFlowerGardenFirstInGame::TutorialStepFlowerGardenFirstInGame(const TutorialServices& services)
    : TutorialStepBase(services, QX::TutorialStep::FlowerGarden_FirstInGame,
                       {{"Tutorial_flower_dialogue1"}, {}, {}, {}}) {}

void TutorialStepFlowerGardenFirstInGame::Register() {
    // Board and screen change separately, so both latest values are compared together. The
    // garden's board chosen while another screen is open does not finish the lesson, nor does the
    // game screen with another board.
    Watch(CombineLatest(services_.Screen.ScreenState().AsObservable(),
                        services_.Scene.Resolve<MergeBoardManager>().BoardIdent().AsObservable()),
          [this](const auto& state) {
              if (state == std::tuple(ScreenState::InGame, MergeBoardIdent::FlowerGarden)) Finish();
          });
}
void TutorialStepFlowerGardenFirstInGame::Finish() {
    TutorialStepBase::Finish();
    Say(1);  // so that the workshops, of which the hand shows one, stay in view
}

TutorialStepFlowerGardenFactoryFirstQuestReady::TutorialStepFlowerGardenFactoryFirstQuestReady(
    const TutorialServices& services)
    : TutorialStepBase(services, QX::TutorialStep::FlowerGarden_FactoryFirstQuestReady, {}) {}

void TutorialStepFlowerGardenFactoryFirstQuestReady::Register() {
    Watch(base::Receive<FlowerFactoryQuestReady>(), [this](const FlowerFactoryQuestReady& ready) {
        // The lesson finishes even if the message names no owner; only the hand depends on it. The
        // hand comes after Finish, as the result of the lesson and not as a hint towards it.
        Finish();
        if (ready.QuestOwner) TutorialHandClick::Spawn(*ready.QuestOwner);
    });
}

TutorialStepFlowerGardenFactoryFirstWork::TutorialStepFlowerGardenFactoryFirstWork(
    const TutorialServices& services)
    : TutorialStepBase(services, QX::TutorialStep::FlowerGarden_FactoryFirstWork, {}) {}

void TutorialStepFlowerGardenFactoryFirstWork::Register() {
    Watch(base::Receive<FlowerFactoryStartWork>(), [this](const FlowerFactoryStartWork&) { Finish(); });
}
void TutorialStepFlowerGardenFactoryFirstWork::Finish() {
    TutorialStepBase::Finish();
    // Removes the click hand, which the lesson about the ready workshop may have left there, now
    // that work has started.
    TutorialHandClick::Despawn();
}

TutorialStepFlowerGardenSpawnMaxFlower::TutorialStepFlowerGardenSpawnMaxFlower(
    const TutorialServices& services)
    : TutorialStepBase(services, QX::TutorialStep::FlowerGarden_SpawnMaxFlower,
                       {{"Tutorial_flower_dialogue2", "Tutorial_flower_dialogue3"}, {}, {}, {}}) {}

void TutorialStepFlowerGardenSpawnMaxFlower::Register() {
    Watch(base::Receive<ItemSpawn>(), [this](const ItemSpawn& spawn) {
        // Both tests are needed: a top-level item from elsewhere or a garden item that can still
        // grow does not count.
        if (DataItem::IsFlowerGardenItem(spawn.itemType) && DataItem::IsMaxLevel(spawn.itemType)) Finish();
    });
}
void TutorialStepFlowerGardenSpawnMaxFlower::Finish() {
    TutorialStepBase::Finish();
    // The text is spoken at the end of the lesson, since the spawned flower is both its trigger
    // and its subject.
    Say();
}

TutorialStepFlowerGardenFactoryFirstInventory::TutorialStepFlowerGardenFactoryFirstInventory(
    const TutorialServices& services, base::Observable<base::Unit> changes)
    : TutorialStepBase(services, QX::TutorialStep::FlowerGarden_FirstInventory,
                       {{"Tutorial_flower_dialogue4"}, {}, {}, {}}),
      changes_(std::move(changes)) {}

void TutorialStepFlowerGardenFactoryFirstInventory::Register() {
    Watch(changes_, [this](base::Unit) {
        // A change outside the game screen is passed over, and the lesson goes on waiting for a
        // later one.
        if (IsInGame()) Finish();
    });
}
void TutorialStepFlowerGardenFactoryFirstInventory::Finish() {
    TutorialStepBase::Finish();
    Say();
}

// --- The notices ----------------------------------------------------------------------------------------

void UIViewTutorial_FlowerGarden::Construct(base::Container& scene) {
    UIViewNotice::Construct(scene);
    const QuestLocal& quests = *scene.Resolve<UserData>().Quest;
    quests_ = &quests;
    story_ = &scene.Resolve<IDialogues>();
    // A quest that is already open or completed when the scene is built gets no notice; only an
    // opening during this scene does.
    if (quests.Completed.Contains(GardenQuest) || quests.Opened.Contains(GardenQuest)) return;
    // Contains is checked on each change because other quests opening change the same collection.
    // First then keeps the notice to one.
    opening_ = ObserveChange(quests.Opened, false)
                   .Where([&quests](base::Unit) { return quests.Opened.Contains(GardenQuest); })
                   .First()
                   .Subscribe([this](base::Unit) { base::Start(GetLife(), ShowWhenQuiet()); });
}

base::Task<> UIViewTutorial_FlowerGarden::ShowWhenQuiet() {
    co_await base::Until([this] { return !story_->IsProgress().Value(); });
    // Checked again because the quest may have left Opened while the talk was still going on.
    if (quests_->Opened.Contains(GardenQuest)) Show(false);
}

void UIViewTutorial_FlowerGarden::Members(base::MembersOf<UIViewTutorial_FlowerGarden>& list) {
    list.Inherit<UIViewNotice>();
}
ENGINE_COMPONENT(UIViewTutorial_FlowerGarden)

void UIViewTutorial_UnlockFlowerGarden::Construct(base::Container& scene) {
    UIViewNotice::Construct(scene);
    scene_ = &scene;
    const UserData& user = scene.Resolve<UserData>();
    // StartWith gives one value at once, so a garden that is already open is noticed without
    // waiting for the next quest to open. If it is still closed, each later signal asks again
    // until IsOpened holds.
    opening_ = scene.Resolve<IMainQuests>()
                   .ObservableQuestOpenComplete()
                   .StartWith({})
                   .Where([&user](base::Unit) {
                       return ButtonMoveToInGame::IsOpened(user, MergeBoardIdent::FlowerGarden);
                   })
                   .First()
                   .Subscribe([this](base::Unit) { base::Start(GetLife(), ShowWhenQuiet()); });
}

base::Task<> UIViewTutorial_UnlockFlowerGarden::ShowWhenQuiet() {
    const auto& quiet = scene_->Resolve<QuietMoments>();
    co_await base::Until([&quiet] { return quiet.IsNow(); });
    // Looked up after the wait, since the player may have reached the garden meanwhile. An entry
    // for its board means that the notice is no longer needed.
    if (scene_->Resolve<UserData>().DictBoardLocals.Find(MergeBoardIdent::FlowerGarden)) co_return;
    // The action goes through the same ButtonMoveToInGame whose IsOpened let the notice start.
    SetView("TutorialFlowerGarden_Open",
            [this] { ButtonMoveToInGame::OnClicked(*scene_, MergeBoardIdent::FlowerGarden); });
}

void UIViewTutorial_UnlockFlowerGarden::Members(base::MembersOf<UIViewTutorial_UnlockFlowerGarden>& list) {
    list.Inherit<UIViewNotice>();
}
ENGINE_COMPONENT(UIViewTutorial_UnlockFlowerGarden)

}  // namespace QX
