#pragma once

#include <vector>

#include "engine/tween/tween.h"
#include "engine/ui/camera.h"
#include "engine/ui/ui_part.h"

namespace engine {

// Something that moves the targets before the camera follows them, such as the player's fingers.
class ICameraPreMove {
  public:
    virtual ~ICameraPreMove() = default;
    virtual void PreMove(float seconds) = 0;
    virtual int PrMOrder() const { return 0; }  // lower ones first
};

// Lets the camera on its object glide after the middle of its targets, without ever showing what lies beyond
// the boundaries.
class CameraRig : public Component {
  public:
    Camera2D& Camera() const { return GetObject().Need<Camera2D>(); }

    void AddTarget(Object& target) { targets_.emplace_back(target); }
    void RemoveTarget(const Object& target);
    std::vector<Object*> Targets() const;
    Vec2 TargetPlace() const;  // offset included; the camera's own place without targets

    // Seconds in which it about catches up, for each direction. Zero: at once.
    Vec2 Smoothness() const { return smoothness_; }
    void SetSmoothness(Vec2 smoothness) { smoothness_ = smoothness; }
    Vec2 Offset() const { return offset_; }
    void SetOffset(Vec2 offset) { offset_ = offset; }
    Rect Boundaries() const { return boundaries_; }
    void SetBoundaries(Rect boundaries) { boundaries_ = boundaries; }  // empty: none
    // For each direction: -1 or 1 while a boundary there stops the camera, else 0.
    Vec2 HeldAtBoundary() const { return held_; }

    void AddPreMover(Component& mover);  // an ICameraPreMove; leaves with its object

    bool ManualUpdate() const { return manualUpdate_; }  // then somebody calls Move
    bool IgnoresTimeScale() const { return ignoreTimeScale_; }
    void Move(float seconds);
    void JumpToTargets();

    // The size is half the visible height. A new change ends the one before.
    void ChangeSize(float size, float seconds, Ease ease = Ease::InQuad);
    void Zoom(float step);  // at once
    Rect ScreenRect() const { return {0, 0, Camera2D::WindowPixels().x, Camera2D::WindowPixels().y}; }

    static void Members(base::MembersOf<CameraRig>& list);
    FrameCalls Calls() const override { return {.lateUpdate = true}; }
    void OnLateUpdate() override;

  private:
    void SetSize(float size);
    void Place(Vec2 center);

    std::vector<Ref<Object>> targets_;
    std::vector<Ref<Component>> preMovers_;
    Vec2 smoothness_{0.15f, 0.15f}, offset_, held_;
    Rect boundaries_;
    bool manualUpdate_ = false, ignoreTimeScale_ = false;
    Tween sizeChange_;
};

// Black bars at the upper and the lower edge of its canvas; the amount is each one's share of the height.
class Letterbox : public UiPart {
  public:
    float Amount() const { return amount_; }
    void SetAmount(float amount) { amount_ = amount; }
    static void Members(base::MembersOf<Letterbox>& list);
    void Draw(const DrawPass& pass) override;

  private:
    float amount_ = 0;
    Color color_ = Color::Black();
};

}  // namespace engine
