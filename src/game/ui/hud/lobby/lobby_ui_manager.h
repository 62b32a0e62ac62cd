#pragma once

#include <vector>

#include "base/enum_names.h"
#include "base/life.h"
#include "engine/core/component.h"
#include "engine/core/ref.h"
#include "engine/ui/canvas.h"
#include "game/ui/hud/key_stack.h"

namespace QX {

class LobbyButton;

#define LOBBY_BTN_TYPES(X) \
    X(Default, 0)          \
    X(SelectShow, 1)
// The sets of lobby buttons that a view may want beside it. Default ones give way to every view.
BASE_ENUM(LobbyBtnType, LOBBY_BTN_TYPES)

// The buttons at the sides of the home map: they slide out of the way of views, and back when all are closed.
class LobbyUIManager final : public engine::Component {
  public:
    static inline engine::Ref<LobbyUIManager> Instance;

    void Push(std::string_view key, LobbyBtnType btnType);
    void Pop(std::string_view key);
    bool IsHeld() const { return !uiStack_.IsEmpty(); }  // by a view or a talk
    void Show(LobbyBtnType btnType, float duration);
    void Hide(float duration);
    // The player wants to see what lies below them: they fade, and let his finger through.
    void SetSeeThrough(bool on);
    void UpdateInGameBtnPos();  // after one of the board buttons changed its size

    static void Members(base::MembersOf<LobbyUIManager>& list);
    void Construct(base::Container& scene) override;

  private:
    void SlideOut(LobbyButton& button, float duration);
    void UpdatePositions();

    std::vector<engine::Ref<engine::Object>> columns_;  // each laid out as a line
    std::vector<LobbyButton*> buttons_;
    bool hasPlaces_ = false;  // the layout has run
    LobbyBtnType current_ = LobbyBtnType::Default;
    KeyStack<LobbyBtnType> uiStack_;
    engine::CanvasGroup* group_ = nullptr;  // of all of them
    base::Subscription return_, nextFrame_, firstShow_, solidAgain_;
};

}  // namespace QX
