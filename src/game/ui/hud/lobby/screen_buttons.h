#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/ui/pointer.h"
#include "game/ui/hud/lobby/lobby_button.h"

namespace QX {

class UIViewManager;

// From a board back to the home map.
class ButtonMoveToLobby final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
};

// From another board to the flower garden's.
class ButtonInMoveToGameFlowerGarden final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
};

// Opens a view when it is tapped, if that one is not open already. A button can be made to stay away as long
// as the scene has no such view.
class PointerClickShowView final : public engine::Component,
                                   public engine::IPointerClick,
                                   public ILobbyButtonTutorial {
  public:
    static void Members(base::MembersOf<PointerClickShowView>& list);
    void Construct(base::Container& scene) override { scene_ = &scene; }
    void OnStart() override;
    void OnPointerClick(engine::PointerEvent& event) override;
    bool CantEnable() const override;

  private:
    void LogLevelButton() const;

    std::string category_ = "General", name_;
    bool needsView_ = false;
    base::Container* scene_ = nullptr;
};

// Empties the stack of views, and hides none.
class ButtonClearUIStack final : public engine::Component, public engine::IPointerClick {
  public:
    void Construct(base::Container& scene) override;
    void OnPointerClick(engine::PointerEvent& event) override;

  private:
    UIViewManager* views_ = nullptr;
};

// Follows the lock of the game's buttons.
class SharedInteractable final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
};

}  // namespace QX
