#include "game/ui/lobby_places.h"

#include "game/data/save/tutorial_local.h"
#include "game/ui/home_map.h"
#include "game/ui/neighbours.h"

namespace QX {

LobbyPlaces::LobbyPlaces(UserData& userData) : userData_(userData) {
    Instance = this;
}
LobbyPlaces::~LobbyPlaces() {
    Instance = nullptr;
}

bool LobbyPlaces::IsDoorOpen() const {
    const auto& steps = userData_.Tutorial->TutorialStep;
    const auto lastLesson = steps.find(TutorialStep::LobbyDesign5);
    return IDecoration::Instance && IHomeMap::Instance && lastLesson != steps.end() &&
           lastLesson->second.Value();
}

bool LobbyPlaces::IsStoryWaiting() const {
    return IsDoorOpen() && IHomeMap::Instance->IsDialogueWaiting();
}

void LobbyPlaces::Enter() {
    if (!IDecoration::Instance || IsStoryWaiting()) next_ = LobbyPlace::Grounds;
    if (next_ == LobbyPlace::Grounds && !IHomeMap::Instance) next_ = LobbyPlace::Room;
    Show(next_);
    if (isBegun_) return;
    isBegun_ = true;
    base::Start(life_, RestGrounds());
}

void LobbyPlaces::Leave() {
    Show(LobbyPlace::None);
}

void LobbyPlaces::FollowStory() {
    if (place_.Value() == LobbyPlace::Room && hasGroundsStarted_ && IsStoryWaiting()) Enter();
}

bool LobbyPlaces::IsRoomBusy() const {
    return place_.Value() == LobbyPlace::Room && IDecoration::Instance && IDecoration::Instance->IsBusy();
}

bool LobbyPlaces::ClosePanel() {
    return (IDecoration::Instance && IDecoration::Instance->ClosePanel()) ||
           (IHomeMap::Instance && IHomeMap::Instance->CancelChange());
}

void LobbyPlaces::Show(LobbyPlace place) {
    SwitchGrounds(place == LobbyPlace::Grounds);
    place_.SetValue(place);
}

void LobbyPlaces::SwitchGrounds(bool isShown) {
    if (!IHomeMap::Instance) return;
    // At first they stay on, unseen: what grows there begins only once it has started.
    IHomeMap::Instance->Root().SetActive(isShown || !hasGroundsStarted_);
    if (isShown) IHomeMap::Instance->Reset();
}

base::Task<> LobbyPlaces::RestGrounds() {
    co_await base::NextFrame();
    while (IHomeMap::Instance && !IHomeMap::Instance->HasStarted()) co_await base::NextFrame();
    hasGroundsStarted_ = true;
    if (IHomeMap::Instance) IHomeMap::Instance->Root().SetActive(place_.Value() == LobbyPlace::Grounds);
    FollowStory();
}

}  // namespace QX
