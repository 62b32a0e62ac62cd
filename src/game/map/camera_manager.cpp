/*
 * Steers the camera of the grounds through its rig. Construct records the authored size and
 * smoothness, FitWindow adapts the size whenever an update finds a changed window, and the late
 * update moves a rig that is set to manual update. MoveTo and Reveal pass through GlideTo, which
 * shifts the targets the rig follows and lets the smoothness ease back to the camera's own.
 * Fingers may pan and zoom only while panStack_ is empty.
 */
#include "game/map/camera_manager.h"

#include <algorithm>

#include "engine/core/app.h"
#include "engine/ui/canvas.h"
#include "engine/ui/members.h"
#include "game/map/out_game.h"
#include "game/map/pan_and_zoom_extension.h"
#include "game/ui/hud/lobby/lobby_ui_manager.h"
#include "game/ui/interactable_manager.h"

namespace QX {

engine::Camera2D* CameraManager::Main() {
    return OutGame::Exist() ? &OutGame::Instance->cameraManager->Camera() : nullptr;
}

void CameraManager::Construct(base::Container& scene) {
    grounds_ = &scene.Resolve<OutGame>();
    // Read before anything here sets a smoothness, since ResetSmoothness returns to this value.
    baseSmoothness_ = mapCamera_->Smoothness();
    if (auto* const fingers = mapCamera_->GetObject().Get<PanAndZoom_Extension>()) {
        const auto showBelowButtons = [](bool on) {
            if (LobbyUIManager::Instance) LobbyUIManager::Instance->SetSeeThrough(on);
        };
        Subscriptions() += fingers->OnPanStarted().Subscribe([=](base::Unit) { showBelowButtons(true); });
        Subscriptions() += fingers->OnPanFinished().Subscribe([=](base::Unit) { showBelowButtons(false); });
    }
    Subscriptions() += scene.Resolve<InteractableManager>().InteractablePanAndZoom().Subscribe(
        [this](bool isFree) { AllowPanAndZoom("Interactable", isFree); });
    authoredSize_ = defaultCameraValue_ = Camera().HalfHeight();
    FitWindow();
}

// At least as much of the grounds is seen as the screens are made for, but nothing beyond their edges.
void CameraManager::FitWindow() {
    const engine::Vec2 window = engine::Camera2D::WindowPixels(), area = engine::Canvas::Reference;
    // A width of zero would divide by zero below. As window_ is left alone then, the next update
    // tries again.
    if (window == window_ || window.x <= 0) return;
    window_ = window;
    // The player's zoom is kept as a share of the default and laid over the new one. With an
    // authored size of 960, a window 1.25 times as tall for its width as the reference asks for
    // 1200. If the camera grants that, a share of 0.8 makes the second Zoom change it by 1200 *
    // -0.2 = -240. The default is read back from the camera, not taken from the request.
    const float zoom = Camera().HalfHeight() / defaultCameraValue_;
    const float size = authoredSize_ * std::max(1.0f, window.y / window.x * area.x / area.y);
    mapCamera_->Zoom(size - Camera().HalfHeight());
    defaultCameraValue_ = Camera().HalfHeight();
    mapCamera_->Zoom(defaultCameraValue_ * (zoom - 1));
    if (auto* fingers = mapCamera_->GetObject().Get<PanAndZoom_Extension>())
        fingers->SetStartingSize(defaultCameraValue_);
}

void CameraManager::OnLateUpdate() {
    if (!mapCamera_->ManualUpdate()) return;
    const engine::App& app = GetScene().GetApp();
    mapCamera_->Move(
        static_cast<float>(mapCamera_->IgnoresTimeScale() ? app.UnscaledDeltaTime() : app.DeltaTime()));
}

void CameraManager::MoveTo(const engine::Object& target, engine::Vec2 offset) {
    GlideTo(target.GetTransform().WorldPosition() + offset);
}

void CameraManager::GlideTo(engine::Vec2 place) {
    if (grounds_->Test_CameraOff) return;
    SetSmoothness(moveSmoothness_, moveDuration_);
    for (engine::Object* followed : mapCamera_->Targets()) followed->GetTransform().SetWorldPosition(place);
}

float CameraManager::UnitsOfScreen() const {
    const engine::Vec2 window = engine::Camera2D::WindowPixels(), area = engine::Canvas::Reference;
    // Map units per pixel times pixels per screen unit: a view 1920 high on 960 pixels gives 2,
    // and a screen scaled by 0.5 turns that into 1.
    return Camera().View().height / window.y * std::min(window.x / area.x, window.y / area.y);
}

engine::Rect CameraManager::WithoutButtons(const engine::Rect& area) const {
    constexpr float sides = 206, top = 190, bottom = 250;
    const float units = UnitsOfScreen();
    return {area.x + sides * units, area.y + bottom * units, area.width - 2 * sides * units,
            area.height - (top + bottom) * units};
}

// How far a line sticks out of another one.
static float Excess(float from, float to, float least, float most) {
    // Negative below the least, positive beyond the most, zero inside. Between 100 and 500, a line
    // from 40 to 90 gives -60 and one from 450 to 560 gives 60. A line that sticks out at both
    // ends counts by its start.
    return from < least ? from - least : std::max(0.0f, to - most);
}

void CameraManager::Reveal(const engine::Rect& area) {
    const engine::Rect seen = WithoutButtons(Camera().View());
    const engine::Vec2 way{Excess(area.x, area.Max().x, seen.x, seen.Max().x),
                           Excess(area.y, area.Max().y, seen.y, seen.Max().y)};
    if (way != engine::Vec2{}) GlideTo(Camera().View().Center() + way);
}

void CameraManager::SetSmoothness(float value, float duration) {
    // Killing the old tween resets the smoothness through its OnKill, so this must come before the
    // new value is set.
    smoothnessTweener_.Kill();
    SetSmoothness(value);
    smoothnessTweener_ = engine::Tween::Value(duration, [this, value](float share) {
        mapCamera_->SetSmoothness(engine::Lerp(engine::Vec2{value, value}, baseSmoothness_, share));
    });
    smoothnessTweener_.SetTarget(*this).SetEase(engine::Ease::OutCubic).OnKill([this] { ResetSmoothness(); });
}

void CameraManager::UpdateScreenToDefault() {
    if (grounds_->Test_CameraOff) return;
    mapCamera_->ChangeSize(defaultCameraValue_, moveDuration_ * 2 / 3);
}

void CameraManager::AllowPanAndZoom(const std::string& key, bool onOff) {
    auto* const fingers = mapCamera_->GetObject().Get<PanAndZoom_Extension>();
    if (!fingers) return;
    // The keys form a set: forbidding twice under one key needs a single release, while two
    // different keys must both be released.
    if (onOff)
        panStack_.erase(key);
    else
        panStack_.insert(key);
    fingers->AllowPan = fingers->AllowZoom = panStack_.empty();
}

void CameraManager::SetLetterBox(float duration) {
    if (std::exchange(isLetterBox_, true)) return;
    cameraLetterbox_->SetAmount(0);
    cameraLetterbox_->SetEnabled(true);
    TweenLetterBox(0.06f, duration);
}

void CameraManager::ResetLetterBox(float duration) {
    if (!std::exchange(isLetterBox_, false)) return;
    TweenLetterBox(0, duration);
    // TweenLetterBox has just replaced letterBoxTweener_, so the callback can only be attached
    // after that call.
    letterBoxTweener_.OnComplete([this] { cameraLetterbox_->SetEnabled(false); });
}

void CameraManager::TweenLetterBox(float amount, float duration) {
    letterBoxTweener_.Kill();
    letterBoxTweener_ = engine::NumberTo(
        *cameraLetterbox_, [this] { return cameraLetterbox_->Amount(); },
        [this](float value) { cameraLetterbox_->SetAmount(value); }, amount, duration);
}

void CameraManager::Members(base::MembersOf<CameraManager>& list) {
    list.Add("MapCamera", &CameraManager::mapCamera_)
        .Add("CameraLetterbox", &CameraManager::cameraLetterbox_)
        .Add("MoveSmoothness", &CameraManager::moveSmoothness_)
        .Add("MoveDuration", &CameraManager::moveDuration_);
}
ENGINE_COMPONENT(CameraManager)

}  // namespace QX
