#pragma once

#include <vector>

#include "base/enum_names.h"
#include "engine/ui/graphic.h"

namespace engine {

#define ENGINE_CANVAS_SPACES(X) \
    X(Screen, 0)                \
    X(Map, 1)
BASE_ENUM(CanvasSpace, ENGINE_CANVAS_SPACES)

// The root of a piece of UI. A screen canvas covers the window: world positions below it are window pixels,
// y up. A map canvas hangs in the map and is seen through the camera.
class Canvas : public UiPart {
  public:
    static constexpr Vec2 Reference{1080, 1920};  // the authored area; always wholly inside the window

    bool OnMap() const { return space_ == CanvasSpace::Map; }
    int SortOrder() const { return sortOrder_; }
    void SetSortOrder(int order) { sortOrder_ = order; }
    // Off: nothing below it can be hit.
    void SetRaycaster(bool on) { raycaster_ = on; }
    // Pixels per canvas unit.
    float CanvasScale() const { return scale_; }

    // Lies inside another canvas without an order of its own: drawn among its siblings.
    bool IsPartOfParent() const;

    // Fits the canvas into the window; called before input, layout and drawing.
    void FitWindow(Vec2 pixels);

    static const std::vector<Canvas*>& All();  // the enabled ones, in the order they are drawn
    static void Members(base::MembersOf<Canvas>& list);
    void OnEnabled() override;
    void OnDisabled() override;
    void Enter(UiState& state) const override;
    bool EndsWalk() const override { return !Enabled() || !IsPartOfParent(); }
    int SortingOrder() const override { return sortOrder_; }

  private:
    bool IsNested() const;

    CanvasSpace space_ = CanvasSpace::Screen;
    int sortOrder_ = 0;
    bool raycaster_ = true;
    float scale_ = 1;
};

// Fades, locks or hides from the pointer everything below it.
class CanvasGroup : public UiPart {
  public:
    float Alpha() const { return alpha_; }
    void SetAlpha(float alpha) { alpha_ = alpha; }
    bool Interactable() const { return interactable_; }
    void SetInteractable(bool interactable) { interactable_ = interactable; }
    void SetBlocksRaycasts(bool blocks) { blocksRaycasts_ = blocks; }

    static void Members(base::MembersOf<CanvasGroup>& list);
    void Enter(UiState& state) const override;

  private:
    float alpha_ = 1;
    bool interactable_ = true, blocksRaycasts_ = true;
};

// Draws and hits nothing below it outside of its rectangle.
class RectMask : public UiPart {
  public:
    void Enter(UiState& state) const override;
};

// Keeps its rectangle off the edges of the screen that are not fully usable. On the desktop all are, unless a
// test sets margins.
class SafeArea : public UiPart {
  public:
    struct Margins {
        float left = 0, bottom = 0, right = 0, top = 0;  // pixels
        bool operator==(const Margins&) const = default;
    };
    static void SetMargins(Margins margins);
    static Margins GetMargins();

    FrameCalls Calls() const override { return {.lateUpdate = true}; }
    void OnEnabled() override { Apply(); }
    void OnLateUpdate() override { Apply(); }

  private:
    void Apply();
};

}  // namespace engine
