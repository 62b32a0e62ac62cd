#pragma once

#include <set>
#include <string>

#include "engine/ui/camera_rig.h"

namespace QX {

class OutGame;
class PanAndZoom_Extension;

// Moves the camera of the grounds to where something happens, draws bars around a story, and lets the
// player's fingers move it only while nobody forbids it.
class CameraManager final : public engine::Component {
  public:
    static engine::Camera2D* Main();  // null without grounds

    engine::Camera2D& Camera() const { return mapCamera_->Camera(); }
    engine::Vec2 WorldToScreenPoint(engine::Vec2 world) const { return Camera().ToScreen(world); }
    float DefaultCameraValue() const { return defaultCameraValue_; }  // half the visible height
    // How much of the map one unit of the screen covers, as the player has zoomed it.
    float UnitsOfScreen() const;
    engine::Rect Boundaries() const { return mapCamera_->Boundaries(); }
    // What of an area is left to read between the buttons, when the area fills the screen.
    engine::Rect WithoutButtons(const engine::Rect& area) const;

    // Nothing happens while developers hold the camera.
    void MoveTo(const engine::Object& target, engine::Vec2 offset = {});
    void Reveal(const engine::Rect& area);  // moves no further than it takes to read all of it
    void UpdateScreenToDefault();           // takes back the player's zoom
    float MoveDuration() const { return moveDuration_; }

    void SetSmoothness(float value, float duration);  // from the value back to the camera's own
    void SetSmoothness(float value) { mapCamera_->SetSmoothness({value, value}); }
    void ResetSmoothness() { mapCamera_->SetSmoothness(baseSmoothness_); }

    void AllowPanAndZoom(const std::string& key, bool onOff);

    void SetLetterBox(float duration);
    void ResetLetterBox(float duration);

    static void Members(base::MembersOf<CameraManager>& list);
    void Construct(base::Container& scene) override;
    engine::FrameCalls Calls() const override { return {.update = true, .lateUpdate = true}; }
    void OnUpdate() override { FitWindow(); }
    void OnLateUpdate() override;

  private:
    void FitWindow();
    void GlideTo(engine::Vec2 place);
    void TweenLetterBox(float amount, float duration);

    const OutGame* grounds_ = nullptr;
    engine::Ref<engine::CameraRig> mapCamera_;
    engine::Ref<engine::Letterbox> cameraLetterbox_;
    float moveSmoothness_ = 1.5f, moveDuration_ = 0.75f;
    float authoredSize_ = 960, defaultCameraValue_ = 960;
    engine::Vec2 window_;
    engine::Tween smoothnessTweener_, letterBoxTweener_;
    engine::Vec2 baseSmoothness_;
    std::set<std::string> panStack_;
    bool isLetterBox_ = false;
};

}  // namespace QX
