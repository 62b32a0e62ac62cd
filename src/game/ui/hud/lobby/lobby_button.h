#pragma once

#include "base/enum_names.h"
#include "engine/core/object.h"
#include "engine/tween/tween.h"
#include "engine/ui/canvas.h"
#include "game/ui/hud/lobby/lobby_ui_manager.h"

namespace QX {

struct UserData;
struct IContentPossible;

#define LOBBY_HIDE_TYPES(X) \
    X(Right, 0)             \
    X(Left, 1)
// The side to which a lobby button slides out.
BASE_ENUM(LobbyHideType, LOBBY_HIDE_TYPES)

#define LOBBY_BTN_TUTORIAL_TYPES(X) \
    X(None, 0)                      \
    X(Friends, 1)                   \
    X(EventBtn, 2)                  \
    X(MailBox, 3)                   \
    X(StarterPack, 4)               \
    X(InGameBtn, 5)                 \
    X(Interface, 6)
// The rule that says when a lobby button may be seen.
BASE_ENUM(LobbyBtnTutorialType, LOBBY_BTN_TUTORIAL_TYPES)

// Another component of a lobby button that may keep it away.
class ILobbyButtonTutorial {
  public:
    virtual ~ILobbyButtonTutorial() = default;
    virtual bool CantEnable() const = 0;
};

// A button at the side of the home map. It slides out and fades when a view needs the room, and fades in
// again at its place, unless its feature is not open to the player yet.
class LobbyButton final : public engine::Component {
  public:
    void Show(float duration);
    void Hide(engine::Vec2 pos, float duration);
    void UpdateInitPos();        // the layout has moved it
    bool CheckTutorial() const;  // it must stay away

    bool IsShowed() const { return isShowed_; }
    engine::Vec2 InitPos() const { return initPos_; }
    LobbyHideType HideType() const { return hideType_; }
    LobbyBtnTutorialType GetLobbyBtnTutorialType() const { return tutorialType_; }
    LobbyBtnType GetLobbyBtnType() const { return btnType_; }

    static void Members(base::MembersOf<LobbyButton>& list);
    void Construct(base::Container& scene) override;
    void OnStart() override;

  private:
    void FadeAll(bool on, float duration);
    void ComeBack();  // the event that it belongs to has begun
    bool CheckEvent() const;
    bool CheckStarterPack() const;

    LobbyHideType hideType_ = LobbyHideType::Right;
    LobbyBtnTutorialType tutorialType_ = LobbyBtnTutorialType::None;
    LobbyBtnType btnType_ = LobbyBtnType::Default;
    bool isShowed_ = true;
    engine::Vec2 initPos_;
    engine::Tween tweener_;
    engine::CanvasGroup* group_ = nullptr;
    UserData* userData_ = nullptr;
    IContentPossible* contentPossible_ = nullptr;
};

}  // namespace QX
