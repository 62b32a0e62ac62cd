#pragma once

#include "base/enum_names.h"
#include "base/task.h"
#include "engine/core/component.h"
#include "engine/ui/text.h"
#include "game/community/friends/friends_book.h"

namespace QX {

class FriendsManager;

// Leads to the friends from the lobby.
class ButtonFriends final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
};

// "(3/20)": how many friends the player has, and how many he can have.
class TextMyFriends final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
    static std::string Count(const FriendsManager& manager, int friends, int villagers);
};

#define FRIENDS_TUTORIAL_STEPS(X) \
    X(FriendsBtn, 0)              \
    X(FriendsManagerBtn, 1)       \
    X(FriendsRequestBtn, 2)       \
    X(AcceptFriendBtn, 3)         \
    X(ReceivePresentBtn, 4)       \
    X(SendPresentBtn, 5)
BASE_ENUM(FriendsTutorialStep, FRIENDS_TUTORIAL_STEPS)

// A hint at one of the first steps with friends. It is there as long as the player stands at its step, and
// what it would lie on makes room meanwhile.
class TutorialFriends final : public engine::Component {
  public:
    void OnOff(bool onOff);  // off: it stays away whatever the step

    static void Members(base::MembersOf<TutorialFriends>& list);
    void Construct(base::Container& scene) override;

  private:
    base::Task<> ShowLater();
    void Show();

    FriendsTutorialStep tutorialType_ = FriendsTutorialStep::FriendsBtn;
    bool forceHide = false;
    engine::Ref<engine::Text> tutorialDescription;
    engine::Ref<engine::Object> insteadOf_;
    const FriendsDataLocal* _friendsDataLocal = nullptr;
};

}  // namespace QX
