/*
 * Carries a lesson from its start to its saved end. Initialize waits for the step before it, if
 * there is one, and then lets the derived lesson set up its watches through Register. These sit in
 * life_, which is emptied when the lesson finishes, while always_ keeps what must outlast that.
 * Finish marks the step in the save, takes back the lesson's words and reports progress.
 */
#include "game/progress/tutorial/tutorial_step.h"

#include <algorithm>

#include "base/message_broker.h"
#include "game/board/item/item_container.h"
#include "game/board/merge_board_manager.h"
#include "game/board/messages.h"
#include "game/board/services/item_select_manager.h"
#include "game/boardview/item/item_facade.h"
#include "game/data/save/user_data.h"
#include "game/progress/quest/quest_manager.h"
#include "game/progress/tutorial/tutorial_manager.h"
#include "game/ui/hud/lesson/tutorial_dialog.h"
#include "game/ui/hud/lesson/tutorial_hands.h"
#include "game/ui/lobby_places.h"
#include "game/ui/screen_manager.h"
#include "game/ui/ui_view_manager.h"
#include "game/util/reactive_extensions.h"

namespace QX {

TutorialServices::TutorialServices(base::Container& scene)
    : Scene(scene),
      Data(scene.Resolve<UserData>()),
      Manager(scene.Resolve<TutorialManager>()),
      Screen(scene.Resolve<ScreenManager>()),
      Places(scene.Resolve<LobbyPlaces>()),
      Views(scene.Resolve<UIViewManager>()),
      Quests(scene.Resolve<QuestManager>()) {}

TutorialStepBase::TutorialStepBase(const TutorialServices& services, QX::TutorialStep step,
                                   TutorialOptions options)
    : services_(services), options_(std::move(options)), property_(services.Data.Tutorial->GetStep(step)) {}

// Separate from the constructor because Register belongs to the derived class, which does not
// exist yet while the base is being built.
void TutorialStepBase::Initialize() {
    const auto whenDone = [this](QX::TutorialStep step) {
        return WhereTrue(services_.Data.Tutorial->GetStep(step).AsObservable()).First();
    };
    // Going through Watch means that a lesson already done does not register when its forerunner
    // is done.
    if (options_.PreSolving)
        Watch(whenDone(*options_.PreSolving), [this](bool) { Register(); });
    else
        Register();
    // Kept in always_, since Finish runs inside this very subscription and has life_ disposed.
    if (options_.TakeUntil) always_ += whenDone(*options_.TakeUntil).Subscribe([this](bool) { Finish(); });
}

void TutorialStepBase::Finish() {
    // Comes first: from here on IsDone holds, so Watch passes nothing more on although its
    // subscriptions last until the end of the frame.
    property_.SetValue(true);
    FallSilent();
    if (options_.Progress) AppEventManager::ReportProgress(*options_.Progress);
    // Not at once: this may run within one of them.
    always_ += base::Scheduler::Current().EndOfFrame([this] { life_.Dispose(); });
}

base::Observable<base::Unit> TutorialStepBase::Stirs() const {
    // Only entering the board counts as a stir; leaving it for another screen does not.
    const auto inGame = services_.Screen.ScreenState().AsObservable().Where(
        [](ScreenState screen) { return screen == ScreenState::InGame; });
    return Merge(WithoutValue(inGame), WithoutValue(base::Receive<ItemMoveRestore>()),
                 WithoutValue(base::Receive<ItemMove>()), WithoutValue(base::Receive<ItemSpawn>()),
                 WithoutValue(base::Receive<UIViewPush>()), WithoutValue(base::Receive<UIViewPop>()),
                 WithoutValue(services_.Scene.Resolve<ItemSelectManager>().Select().Changes()));
}
// The action needs a stir to set it off, and passes through Watch, so it no longer runs once the
// lesson is done.
void TutorialStepBase::WatchQuiet(double seconds, std::function<void()> action) {
    Watch(Stirs().Throttle(seconds), [action = std::move(action)](base::Unit) { action(); });
}

bool TutorialStepBase::IsInGame() const {
    return services_.Screen.ScreenState().Value() == ScreenState::InGame;
}
bool TutorialStepBase::IsInLobby() const {
    return services_.Screen.ScreenState().Value() == ScreenState::Lobby;
}
bool TutorialStepBase::HasNoView() const {
    return services_.Views.IsEmpty();
}

bool TutorialStepBase::IsFreeToTeach() const {
    // The order matters: the board manager is resolved only when the game screen is on and no view
    // is open. A missing dialog counts as not shown.
    return IsInGame() && HasNoView() &&
           services_.Scene.Resolve<MergeBoardManager>().BoardIdent().Value() == MergeBoardIdent::Main &&
           !TutorialHandClick::IsShow() && !(TutorialDialog::Instance && TutorialDialog::Instance->IsShown());
}

// Unless something else is said by now.
void TutorialStepBase::FallSilent() const {
    // A lesson without terms hides nothing, as there is no term to find.
    TutorialDialog* const dialog = TutorialDialog::Instance.Get();
    if (dialog &&
        std::ranges::any_of(options_.Terms, [&](const auto& term) { return dialog->IsSaying(term); }))
        dialog->Hide();
}

void TutorialStepBase::Say(int height) const {
    if (TutorialDialog::Instance)
        TutorialDialog::Instance->Show(options_.Terms, static_cast<TutorialDialog::Height>(height));
    // Reported on each call, even when there is no dialog; ReportProgress itself lets a step
    // through once per run.
    if (options_.Start) AppEventManager::ReportProgress(*options_.Start);
}

// Null comes back in three cases: the item has no facade holder, the holder has no facade, or the
// facade is of another kind.
engine::Object* ViewOf(const ItemContainer& item) {
    const auto* const holder = item.TryResolve<IItemFacade>();
    auto* const view = holder ? dynamic_cast<ItemView::ItemFacade*>(holder->Facade()) : nullptr;
    return view ? &view->GetObject() : nullptr;
}

}  // namespace QX
