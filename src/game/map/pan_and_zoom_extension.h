#pragma once

#include <optional>

#include "base/observable.h"
#include "engine/ui/camera_rig.h"
#include "engine/ui/input_system.h"

namespace QX {

// The player's fingers on the grounds: a drag pulls them along and lets them glide on, two fingers or the
// wheel bring them nearer. What begins on a button moves nothing.
class PanAndZoom_Extension final : public engine::Component, public engine::ICameraPreMove {
  public:
    bool AllowPan = true, AllowZoom = true;

    bool IsPanning() const { return isPanning_; }
    bool IsZooming() const { return isZooming_; }
    base::Observable<base::Unit> OnPanStarted() const { return panStarted_.AsObservable(); }
    base::Observable<base::Unit> OnPanFinished() const { return panFinished_.AsObservable(); }

    void CancelZoom();
    void CenterPanTargetOnCamera(float share);
    void SetStartingSize(float halfHeight) { initialCamSize_ = halfHeight; }  // the zoom's limits go by it

    void PreMove(float seconds) override;

    static void Members(base::MembersOf<PanAndZoom_Extension>& list);
    void Construct(base::Container&) override;
    void OnEnabled() override;
    void OnDisabled() override;

  private:
    struct Gesture {
        float step;  // of the fingers or the wheel, in this frame
        engine::Vec2 point;
    };

    engine::CameraRig& Rig() const { return GetObject().Need<engine::CameraRig>(); }
    engine::Vec2 ToWorld(engine::Vec2 pixels) const { return Rig().Camera().ToWorld(pixels); }
    bool IsDraggable(engine::Vec2 pixels) const;
    bool IsOverUi() const;

    void Pan(float seconds);
    void PanByTouch();
    void PanByMouse();
    bool PanByEdges();
    void StartPan();
    void EndPan();
    void StopGlide();
    void MoveTarget(engine::Vec2 speed);

    void Zoom(float seconds);
    Gesture ReadPinch();
    float LimitedStep(float step);
    void EndZoom();

    bool automaticInputDetection_ = true, useMouseInput_ = false, useTouchInput_ = false;
    bool disableOverUI_ = true, zoomToInputCenter_ = true, usePanByDrag_ = true, allowInteria_ = true;
    bool usePanByMoveToEdges_ = false;
    float mouseZoomSpeed_ = 10, pinchZoomSpeed_ = 50, zoomSmoothness_ = 0.2f;
    float maxZoomInAmount_ = 2, maxZoomOutAmount_ = 2;
    float stopSpeedOnDragStart_ = 0.95f, minPanAmount_ = 0.05f, interiaDuration_ = 1.5f;
    engine::Rect draggableAreaRect_{0, 0, 1, 1};
    engine::Vec2 dragPanSpeedMultiplier_{1, 1}, edgesPanSpeed_{2, 2};
    float topPanEdge_ = 0.9f, bottomPanEdge_ = 0.9f, leftPanEdge_ = 0.9f, rightPanEdge_ = 0.9f;

    engine::Ref<engine::Object> panTarget_;
    bool isPanning_ = false, isZooming_ = false, isZoomStarted_ = false;
    bool isAtSmallestSize_ = false, isAtLargestSize_ = false;
    int finger_ = -1;                        // that pans
    engine::Vec2 previous_;                  // where it was
    std::optional<engine::Vec2> dragStart_;  // of the mouse, in the world
    engine::Vec2 panDelta_;                  // a frame's way of the grounds under the finger
    float zoomStep_ = 0, zoomVelocity_ = 0;  // in map units
    float noticedStep_ = 0;                  // the gesture's last one that could be seen
    engine::Vec2 zoomPoint_;
    double lastPinch_ = -1;
    float initialCamSize_ = 0;
    engine::Vec2 baseSmoothness_;
    engine::Tween glide_;
    base::Subject<base::Unit> panStarted_, panFinished_;
};

}  // namespace QX
