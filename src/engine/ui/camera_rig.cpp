/*
 * Moves a camera after the mean of its targets and draws letterbox bars. Move() runs the
 * pre-movers, then reads the target place, eases each axis towards it and hands the result to
 * Place(), which clamps it to the boundaries. Jumps and size changes end in Place() as well, so
 * the limits hold after them too.
 */
#include "engine/ui/camera_rig.h"

#include <algorithm>
#include <cmath>

#include "engine/core/app.h"
#include "engine/draw/painter.h"
#include "engine/ui/insertion_sort.h"
#include "engine/ui/members.h"

namespace engine {

// Also drops references whose object is gone, and all entries of a target that was added twice.
void CameraRig::RemoveTarget(const Object& target) {
    std::erase_if(targets_, [&](const Ref<Object>& one) { return !one || one.Get() == &target; });
}

std::vector<Object*> CameraRig::Targets() const {
    std::vector<Object*> targets;
    for (const Ref<Object>& target : targets_)
        if (target) targets.push_back(target.Get());
    return targets;
}

// Targets at x 0 and 100 with an offset of 10 give 60. Without a living target the offset is left
// out, or the camera would drift by it in every frame.
Vec2 CameraRig::TargetPlace() const {
    Vec2 sum;
    int count = 0;
    for (const Ref<Object>& target : targets_)
        if (target) sum += target->GetTransform().WorldPosition(), ++count;
    return count > 0 ? sum / static_cast<float>(count) + offset_ : GetTransform().WorldPosition();
}

void CameraRig::AddPreMover(Component& mover) {
    preMovers_.emplace_back(mover);
    // Dead references must go before the sort, because it dereferences each one. The cast throws
    // for a component that is no ICameraPreMove.
    std::erase_if(preMovers_, [](const Ref<Component>& one) { return !one; });
    const auto order = [](const Ref<Component>& one) {
        return dynamic_cast<ICameraPreMove&>(*one).PrMOrder();
    };
    InsertionSort(preMovers_, [&](const auto& a, const auto& b) { return order(a) < order(b); });
}

void CameraRig::OnLateUpdate() {
    if (manualUpdate_) return;
    const App& app = *App::Instance();
    Move(static_cast<float>(ignoreTimeScale_ ? app.UnscaledDeltaTime() : app.DeltaTime()));
}

void CameraRig::Move(float seconds) {
    // Going by index with the size read anew stays valid when PreMove() adds a mover and the
    // vector moves in memory.
    for (size_t i = 0; i < preMovers_.size(); ++i)
        if (auto* mover = dynamic_cast<ICameraPreMove*>(preMovers_[i].Get())) mover->PreMove(seconds);
    const Vec2 here = GetTransform().WorldPosition(), there = TargetPlace();
    const auto follow = [&](float from, float to, float smoothness) {
        if (smoothness <= 0) return to;
        // The distance left shrinks by e^-3 within the smoothness time: of 100 units, about 5
        // remain after 0.15 seconds at 0.15. For a resting target, two short steps end where one
        // long step does.
        const float left = (to - from) * std::exp(-3 * seconds / smoothness);
        // It comes to rest once nobody could see it move.
        return std::abs(left) < Camera().HalfHeight() * 1e-5f ? to : to - left;
    };
    Place({follow(here.x, there.x, smoothness_.x), follow(here.y, there.y, smoothness_.y)});
}

void CameraRig::JumpToTargets() {
    Place(TargetPlace());
}

void CameraRig::Place(Vec2 center) {
    // Cleared first, so that it stays 0 without boundaries and on an axis that is wholly in view.
    held_ = {};
    if (!boundaries_.Empty()) {
        const Vec2 half = Camera().View().Size() / 2;
        const auto keep = [](float at, float least, float most, float& held) {
            if (least > most) return (least + most) / 2;  // all of it is in view
            held = at < least ? -1.0f : at > most ? 1.0f : 0.0f;
            return std::clamp(at, least, most);
        };
        // The center keeps half a view away from each edge. Boundaries from 0 to 1000 with a view
        // 400 wide allow 200 to 800; a view 1200 wide gives 600 and 400, which cross, so the
        // middle, 500, is taken.
        const Vec2 min = boundaries_.Min() + half, max = boundaries_.Max() - half;
        center = {keep(center.x, min.x, max.x, held_.x), keep(center.y, min.y, max.y, held_.y)};
    }
    GetTransform().SetWorldPosition(center);
}

void CameraRig::SetSize(float size) {
    if (!boundaries_.Empty()) {
        const Vec2 window = Camera2D::WindowPixels();
        // Half the visible width is size * window.x / window.y, so the width limit is turned
        // round: boundaries 1080 wide in a 540 by 960 window allow 540 * 960 / 540 = 960.
        size = std::min({size, boundaries_.height / 2, boundaries_.width / 2 * window.y / window.x});
    }
    // Stays above zero, since the camera divides by it.
    Camera().SetHalfHeight(std::max(size, 0.001f));
    // A larger view may reach over a boundary from the same place, so the center is clamped again.
    Place(GetTransform().WorldPosition());
}

void CameraRig::ChangeSize(float size, float seconds, Ease ease) {
    sizeChange_.Kill();
    // The starting size is captured now, while the limits are applied anew at every step.
    sizeChange_ = Tween::Value(seconds, [this, from = Camera().HalfHeight(), size](float share) {
        SetSize(Lerp(from, size, share));
    });
    sizeChange_.SetTarget(*this).SetEase(ease).SetUnscaled(ignoreTimeScale_);
}

void CameraRig::Zoom(float step) {
    sizeChange_.Kill();
    SetSize(Camera().HalfHeight() + step);
}

void Letterbox::Draw(const DrawPass& pass) {
    if (amount_ <= 0) return;
    const Affine place = pass.view * GetTransform().LocalToWorld();
    Rect bar = GetTransform().LocalRect();
    // The top edge is kept before the bar shrinks, as the upper bar hangs down from it. An amount
    // of 0.1 on a height of 1920 makes two bars of 192.
    const float top = bar.y + bar.height;
    bar.height *= amount_;
    pass.painter.DrawRect(place, bar, color_ * pass.tint);
    bar.y = top - bar.height;
    pass.painter.DrawRect(place, bar, color_ * pass.tint);
}

void CameraRig::Members(base::MembersOf<CameraRig>& list) {
    list.Add("Targets", &CameraRig::targets_)
        .Add("Smoothness", &CameraRig::smoothness_)
        .Add("Offset", &CameraRig::offset_)
        .Add("Boundaries", &CameraRig::boundaries_)
        .Add("ManualUpdate", &CameraRig::manualUpdate_)
        .Add("IgnoreTimeScale", &CameraRig::ignoreTimeScale_);
}
void Letterbox::Members(base::MembersOf<Letterbox>& list) {
    list.Add("Amount", &Letterbox::amount_).Add("Color", &Letterbox::color_);
}
ENGINE_COMPONENT(CameraRig)
ENGINE_COMPONENT(Letterbox)

}  // namespace engine
