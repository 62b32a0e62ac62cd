/*
 * Connects small widgets to the friends data: a button opens the friends view, a counter follows
 * the number of friends, and hints follow the tutorial. They resolve what they need in Construct
 * and then react to clicks or reported changes. Button and hints meet in the saved tutorial step,
 * which the click tries to move to 1 and which each hint compares with its own.
 */
#include "game/community/friends/views/friends_widgets.h"

#include "base/waits.h"
#include "engine/ui/button.h"
#include "engine/ui/members.h"
#include "game/community/friends/views/ui_view_friends.h"
#include "game/community/friends_manager.h"
#include "game/ui/misc/click_sound.h"
#include "game/util/loc_format.h"
#include "game/util/reactive_extensions.h"

namespace QX {

// --- ButtonFriends --------------------------------------------------------------------------------------

void ButtonFriends::Construct(base::Container& scene) {
    FriendsBook& book = scene.Resolve<FriendsManager>().Book();
    Subscriptions() +=
        OnClickSoundAsObservable(GetObject().Need<engine::Button>()).Subscribe([&book](base::Unit) {
            UIViewFriends::Instance->SetView();
            // TryTutorial is declared never to go back, so a player at step 4 stays there when he
            // opens the view again.
            book.TryTutorial(1);
        });
}
ENGINE_COMPONENT(ButtonFriends)

// --- TextMyFriends --------------------------------------------------------------------------------------

// Villagers take nobody's place.
std::string TextMyFriends::Count(const FriendsManager& manager, int friends, int villagers) {
    // The number of friends includes the villagers. Only a total above the limit raises the limit
    // by them: with a limit of 20 and 3 villagers, 18 friends read 18/20 and 22 read 22/23.
    const int most = manager.MaxFriendCount();
    return "(" + std::to_string(friends) + "/" + std::to_string(friends > most ? most + villagers : most) +
           ")";
}

void TextMyFriends::Construct(base::Container& scene) {
    auto& text = GetObject().Need<engine::Text>();
    auto& manager = scene.Resolve<FriendsManager>();
    const FriendsBook& book = manager.Book();
    const auto show = [&text, &manager, &book] {
        // Villagers are not counted in MyList, so they are added here, and their changes are
        // followed separately below.
        const int villagers = static_cast<int>(book.GetFakeFriends(FakeFriendStatus::Friend).size());
        text.SetText(Count(manager, book.Data().MyList.Count() + villagers, villagers));
    };
    // The first text does not wait for a reported change.
    show();
    Subscriptions() += Merge(WithoutValue(book.Data().MyList.ObserveCountChanged()),
                             FakeFriendsUpdate::Receive(FakeFriendStatus::Friend),
                             FakeFriendsUpdate::Receive(FakeFriendStatus::Reject))
                           .Subscribe([show](base::Unit) { show(); });
}
ENGINE_COMPONENT(TextMyFriends)

// --- TutorialFriends ------------------------------------------------------------------------------------

void TutorialFriends::Construct(base::Container& scene) {
    _friendsDataLocal = &scene.Resolve<FriendsManager>().Book().Data();
    // Hidden before the step is followed, so that what Show decides afterwards stands.
    GetObject().SetActive(false);
    // The key ends in the number of the step: the hint for step 3 reads TutorialFriends_3.
    // Renumbering the steps would mix up the texts.
    GameUtils::LocFormat(*tutorialDescription,
                         "TutorialFriends_" + std::to_string(static_cast<int>(tutorialType_)));
    Subscriptions() += _friendsDataLocal->CurrentTutorialIndex.Subscribe([this](int step) {
        // Only the first hint waits. Show tests the step again after the delay, so if the player
        // moves on within those 1.5 seconds, it stays hidden.
        if (step == 0 && tutorialType_ == FriendsTutorialStep::FriendsBtn)
            base::Start(GetLife(), ShowLater());
        else
            Show();
    });
}

base::Task<> TutorialFriends::ShowLater() {
    co_await base::Delay(1.5);
    Show();
}

void TutorialFriends::Show() {
    // The steps have to be equal: a hint for step 3 is hidden at 2 and at 4.
    const bool isReached = _friendsDataLocal->CurrentTutorialIndex.Value() == static_cast<int>(tutorialType_);
    const bool shows = isReached && !forceHide;
    // Hints of other steps may take the same place: only the one that leaves it gives it back.
    if (insteadOf_ && shows != GetObject().ActiveSelf()) insteadOf_->SetActive(!shows);
    // Comes last, because the comparison above needs the state from before.
    GetObject().SetActive(shows);
}

void TutorialFriends::OnOff(bool onOff) {
    // Kept apart from the step, so a step that arrives later cannot bring back a hint that was
    // turned off.
    forceHide = !onOff;
    Show();
}

void TutorialFriends::Members(base::MembersOf<TutorialFriends>& list) {
    list.Add("Step", &TutorialFriends::tutorialType_)
        .Add("Text", &TutorialFriends::tutorialDescription)
        .Add("InsteadOf", &TutorialFriends::insteadOf_);
}
ENGINE_COMPONENT(TutorialFriends)

}  // namespace QX
