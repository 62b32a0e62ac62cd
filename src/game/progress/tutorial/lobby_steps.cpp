/*
 * Leads the player from the board to the rooms at home, through a purchase there and back again.
 * Mostly the lessons do not follow single events but look at the game every half second and decide
 * afresh what to point at, so a player who wanders off or closes a window is picked up where he
 * is. Register starts these looks, Look chooses the branch, and the hand and the words follow from
 * there.
 */
#include "game/progress/tutorial/lobby_steps.h"

#include "game/board/services/item_select_manager.h"
#include "game/data/save/episode_data_local.h"
#include "game/data/save/user_data.h"
#include "game/progress/quest/quest_manager.h"
#include "game/ui/hud/lesson/tutorial_dialog.h"
#include "game/ui/hud/lesson/tutorial_hands.h"
#include "game/ui/lobby_places.h"
#include "game/ui/neighbours.h"
#include "game/ui/screen_manager.h"
#include "game/ui/ui_view_manager.h"
#include "game/ui/view/ui_view_name.h"
#include "game/util/reactive_extensions.h"
#include "game/util/zen_id.h"

namespace QX {

static constexpr double LookSeconds = 0.5;

// An id with nothing bound to it gets no hand, and the caller goes on.
static void PointAt(base::Container& scene, const char* place) {
    if (auto* const target = scene.TryResolve<engine::Object>(place)) TutorialHandClick::Spawn(*target);
}

// --- TutorialStepGoToLobby ------------------------------------------------------------------------------

void TutorialStepGoToLobby::Register() {
    // Quest and screen may come in either order: cleared on the board, or before the board is
    // opened. First takes a single match. In the half second after it the player may leave, which
    // is why Finish asks again where he is.
    Watch(CombineLatest(services_.Screen.ScreenState().AsObservable(),
                        services_.Quests.ObservableQuestClear(questId_))
              .Where([](const auto& state) {
                  return std::get<0>(state) == ScreenState::InGame && std::get<1>(state);
              })
              .First()
              .Delay(LookSeconds),
          [this](const auto&) { Finish(); });
    Watch(base::Interval(LookSeconds), [this](int) { Look(); });
}

// Who comes back before there is anything to do at home is led to the board.
void TutorialStepGoToLobby::Look() {
    // The 1020 is fixed, whatever questId_ is: once that quest is clear there is something to do
    // at home, so the step built for 1030 stops pointing at the board as well.
    if (services_.Quests.IsQuestClear(1020) || !IsInLobby() || !HasNoView()) return;
    const IDecoration* const rooms = services_.Places.Rooms();
    if (!rooms || !rooms->IsReady() || TutorialHandClick::IsShow()) return;
    PointAt(services_.Scene, ZenId::RectTransformMainBoardButton);
}

void TutorialStepGoToLobby::Finish() {
    TutorialStepBase::Finish();
    if (!IsInGame()) return;
    PointAt(services_.Scene, ZenId::RectTransformLobbyButton);
    Say();
}

// --- TutorialStepLobbyEpisode ---------------------------------------------------------------------------

void TutorialStepLobbyEpisode::Register() {
    Watch(services_.Screen.ScreenState().AsObservable(), [this](ScreenState) { hasSpoken_ = false; });
    Watch(base::Interval(LookSeconds), [this](int) { Look(); });
    WatchQuiet(1, [this] { PointHome(); });
}

void TutorialStepLobbyEpisode::Look() {
    if (!services_.Quests.IsQuestClear(questId_)) return;
    // Comes before the lobby check, because the way back is also done when the player already
    // stands on the board.
    if (step_ == QX::TutorialStep::LobbyDesign3) return PointBack();
    if (!IsInLobby()) return;
    // LeadToWindow, LeadToPurchase and PointAtMark use Rooms() without testing it and rely on this
    // line.
    if (!services_.Places.Rooms()) return Finish();  // without rooms there is nothing to teach
    if (step_ == QX::TutorialStep::LobbyDesign1 || step_ == QX::TutorialStep::LobbyDesign4)
        LeadToWindow();
    else
        LeadToPurchase();
}

void TutorialStepLobbyEpisode::LeadToWindow() {
    // Look comes here every half second; the exchange lets only the first call subscribe.
    if (!std::exchange(isWatching_, true))
        Watch(services_.Places.Rooms()->ChoiceWindow().ActiveChanges(), [this](bool isOpen) {
            if (isOpen) Finish();
        });
    PointAtMark(options_.Terms);
}

// Who closes the window, or the game, is led to it again. Who cannot pay learns it another time.
void TutorialStepLobbyEpisode::LeadToPurchase() {
    if (UIViewManager::CheckView(UIViewName::CoinMore)) return Finish();
    const IDecoration& rooms = *services_.Places.Rooms();
    if (!rooms.IsReady()) return;
    const int placed = services_.Data.Episode->GetPlacedSlotCount();
    // On the first look value_or compares the count with itself, so nothing ends. With 4 things
    // remembered, a later count of 5 finishes the step.
    if (placedBefore_.value_or(placed) != placed) return Finish();
    placedBefore_ = placed;
    // The button is grey while the player looks at something that stands there already.
    if (!TutorialHandClick::CanPointAt(rooms.BuyButton())) return PointAtMark({"TUTORIAL_LobbyDesign01"});
    if (TutorialHandClick::IsShow()) return;
    TutorialHandClick::Spawn(rooms.BuyButton());
    Say(1);
}

// A room that has nothing left to choose teaches nothing, either.
void TutorialStepLobbyEpisode::PointAtMark(const std::vector<std::string>& terms) {
    // Counts looks in a row, since a mark that is found sets misses_ back to 0: eight misses, half
    // a second apart, are about four seconds. Looks before the rooms are ready or under an open
    // view do not count.
    constexpr int patience = 8;
    const IDecoration& rooms = *services_.Places.Rooms();
    if (!rooms.IsReady() || !HasNoView()) return;
    engine::Object* const mark = rooms.Mark();
    if (!mark) {
        if (++misses_ == patience) Finish();
        return;
    }
    misses_ = 0;
    if (TutorialHandClick::IsShow()) return;
    TutorialHandClick::Spawn(*mark);
    if (TutorialDialog::Instance) TutorialDialog::Instance->Show(terms, TutorialDialog::Height::Middle);
}

void TutorialStepLobbyEpisode::PointBack() {
    // An open view at home keeps the lesson waiting. Away from home it finishes without a hand, as
    // there is no way left to show.
    if (IsInLobby() && !HasNoView()) return;
    Finish();
    if (!IsInLobby()) return;
    PointAt(services_.Scene, ZenId::RectTransformMainBoardButton);
    Say(1);
}

void TutorialStepLobbyEpisode::PointHome() {
    if (!IsInGame() || !HasNoView() || !services_.Quests.IsQuestClear(questId_)) return;
    if (TutorialHandClick::IsShow()) return;
    PointAt(services_.Scene, ZenId::RectTransformLobbyButton);
    // The hand may return as often as it is gone, the words only after a change of screen has
    // cleared hasSpoken_.
    if (!std::exchange(hasSpoken_, true) && TutorialDialog::Instance)
        TutorialDialog::Instance->Show("TUTORIAL_GoToLobby");
}

// --- TutorialStepTask -----------------------------------------------------------------------------------

void TutorialStepTask::Register() {
    Watch(base::Interval(LookSeconds), [this](int) { Look(); });
}

void TutorialStepTask::Look() {
    constexpr double readingSeconds = 3;
    if (!IsInGame() || isShown_) return;
    if (services_.Quests.IsQuestClear(questId_)) return Finish();  // nothing is left to explain
    if (!services_.Quests.IsQuestOpened(questId_)) return;
    // Look keeps running until the step is finished; without this flag it would speak and
    // subscribe again every half second.
    isShown_ = true;
    Say(2);
    // Or as long as the player waits for it.
    const auto& selected = services_.Scene.Resolve<ItemSelectManager>().Select();
    Watch(Merge(WithoutValue(base::Timer(readingSeconds)), WithoutValue(selected.Changes()),
                TutorialDialog::Instance ? TutorialDialog::Instance->ObservableClickOK()
                                         : base::Observable<base::Unit>()),
          [this](base::Unit) { Finish(); });
}

}  // namespace QX
