/*
 * Starts, advances and ends the lobby's tours. CreateTutorial must come first, since it files the
 * tour under its code, where the other methods look it up. TutorialStart shows the blocker and
 * gives the tour a callback to SetEndTutorial, MoveNextStep pushes the running tour on, and
 * SetEndTutorial clears the state before it tells the caller.
 */
#include "game/legacy/screens/tutorial_manager_lobby.h"

#include "engine/ui/members.h"
#include "game/util/debug.h"

namespace Legacy {

void TutorialManager_Lobby::OnCreated() {
    instance_ = *this;
    blocker_->SetActive(false);
}

void TutorialManager_Lobby::CreateTutorial(Enum_TutorialCode code) {
    // Other codes leave the map as it is, so Find gives null for them and TutorialStart returns
    // false.
    if (code != Enum_TutorialCode::FirstSlot) return;
    first_step_->GetObject().SetActive(true);
    dicTutorialInfo_[code] = *first_step_;
    first_step_->code = code;
}

TutorialSenarioBase* TutorialManager_Lobby::Find(Enum_TutorialCode code) const {
    const auto found = dicTutorialInfo_.find(code);
    return found == dicTutorialInfo_.end() ? nullptr : found->second.Get();
}

bool TutorialManager_Lobby::TutorialStart(Enum_TutorialCode code, std::function<void()> onEnd) {
    TutorialSenarioBase* const tutorial = Find(code);
    if (!tutorial) return false;
    onEndCallBack_ = std::move(onEnd);
    // Comes before the tour starts, because a step sets the blocker's state for itself when it
    // begins, and switching it on afterwards could undo that.
    SetStartTutorial();
    currentTutorial_ = *tutorial;
    tutorial->StartTutorial(*blocker_, [this] { SetEndTutorial(); });
    return true;
}

void TutorialManager_Lobby::SetStartTutorial() {
    isTutorialInProgress_ = true;
    blocker_->SetActive(true);
}

void TutorialManager_Lobby::SetEndTutorial() {
    isTutorialInProgress_ = false;
    blocker_->SetActive(false);
    currentTutorial_ = nullptr;
    // Calls a copy: the callback may start another tour, which replaces onEndCallBack_ while the
    // function is still running.
    if (const auto callBack = onEndCallBack_) callBack();
}

bool TutorialManager_Lobby::MoveNextStep(Enum_TutorialCode code) {
    if (!currentTutorial_ || currentTutorial_->code != code) return false;
    currentTutorial_->MoveNext();
    return true;
}

bool TutorialManager_Lobby::CheckAvailibility(Enum_TutorialCode code) const {
    if (TutorialSenarioBase* const tutorial = Find(code)) return tutorial->CheckAvailibility();
    QX::Debug::LogError("Tutorial set is not exist " + base::NameOf(code));
    return false;
}

void TutorialManager_Lobby::Members(base::MembersOf<TutorialManager_Lobby>& list) {
    list.Add("Blocker", &TutorialManager_Lobby::blocker_)
        .Add("FirstStep", &TutorialManager_Lobby::first_step_);
}
ENGINE_COMPONENT(TutorialManager_Lobby)

}  // namespace Legacy
