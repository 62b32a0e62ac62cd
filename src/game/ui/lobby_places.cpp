/*
 * Decides whether the Lobby shows the rooms or the grounds, and switches the grounds' root to
 * match. Enter picks the place and, the first time, starts RestGrounds, which waits until the
 * grounds have started and only then lets them be switched off. A waiting story overrides the
 * chosen place, but only once the door is open.
 */
#include "game/ui/lobby_places.h"

#include "game/data/save/tutorial_local.h"
#include "game/data/save/user_data.h"
#include "game/ui/home_map.h"
#include "game/ui/neighbours.h"

namespace QX {

LobbyPlaces::LobbyPlaces(UserData& userData, IHomeMap& grounds) : userData_(userData), grounds_(grounds) {}

bool LobbyPlaces::IsDoorOpen() const {
    const auto& steps = userData_.Tutorial->TutorialStep;
    const auto lastLesson = steps.find(TutorialStep::LobbyDesign5);
    return rooms_ && lastLesson != steps.end() && lastLesson->second.Value();
}

bool LobbyPlaces::IsStoryWaiting() const {
    return IsDoorOpen() && grounds_.IsDialogueWaiting();
}

void LobbyPlaces::Enter() {
    // This overwrites next_, so later visits also open at the grounds until OpenNextAt says
    // otherwise.
    if (!rooms_ || IsStoryWaiting()) next_ = LobbyPlace::Grounds;
    Show(next_);
    if (isBegun_) return;
    isBegun_ = true;
    base::Start(life_, RestGrounds());
}

void LobbyPlaces::Leave() {
    Show(LobbyPlace::None);
}

void LobbyPlaces::FollowStory() {
    // A story that comes before the grounds have started is not lost: RestGrounds calls this again
    // once they have.
    if (place_.Value() == LobbyPlace::Room && hasGroundsStarted_ && IsStoryWaiting()) Enter();
}

bool LobbyPlaces::IsRoomBusy() const {
    return place_.Value() == LobbyPlace::Room && rooms_ && rooms_->IsBusy();
}

bool LobbyPlaces::ClosePanel() {
    // The rooms are asked first, and if they close something the grounds keep theirs for the next
    // press.
    return (rooms_ && rooms_->ClosePanel()) || grounds_.CancelChange();
}

void LobbyPlaces::Show(LobbyPlace place) {
    // Done before the place changes, so whoever listens to it finds the grounds already switched.
    SwitchGrounds(place == LobbyPlace::Grounds);
    place_.SetValue(place);
}

void LobbyPlaces::SwitchGrounds(bool isShown) {
    // At first they stay on, unseen: what grows there begins only once it has started.
    grounds_.Root().SetActive(isShown || !hasGroundsStarted_);
    if (isShown) grounds_.Reset();
}

base::Task<> LobbyPlaces::RestGrounds() {
    co_await base::NextFrame();
    while (!grounds_.HasStarted()) co_await base::NextFrame();
    hasGroundsStarted_ = true;
    // Reads the place afresh, since it may have changed during the wait.
    grounds_.Root().SetActive(place_.Value() == LobbyPlace::Grounds);
    FollowStory();
}

}  // namespace QX
