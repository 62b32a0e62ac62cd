/*
 * Small components for what is drawn, clicked and heard, each working on its own object and
 * independent of the others here. Some act every frame, some prepare themselves once at their
 * start, and the sorting group writes its order into its children whenever it is applied.
 */
#include "game/legacy/presentation/display.h"

#include <algorithm>

#include "engine/audio/audio.h"
#include "engine/core/app.h"
#include "engine/draw/atlas.h"
#include "engine/ui/camera.h"
#include "engine/ui/members.h"
#include "engine/ui/particle_emitter.h"

namespace Legacy {

// ---- UIZoom

void UIZoom::OnUpdate() {
    // Only a change zooms: a value that stays the same is applied once, not in every frame.
    if (deltaF == fFormerValue_) return;
    SetVal(deltaF);
    fFormerValue_ = deltaF;
}

// The step is added to the present scale, so successive values build on each other. The bounds
// come from the initial scale: from 1 with a maximum of 3, a scale of 2.9 and a step of 0.2 end at
// 3. std::clamp needs the lower bound not to exceed the upper, so for a positive initial scale the
// maximum must be at least 1.
void UIZoom::SetVal(float value) {
    const engine::Vec2 wanted = GetTransform().Scale() + engine::Vec2{1, 1} * (zoomSpeed_ * value);
    const engine::Vec2 least = initialScale_, most = initialScale_ * maxZoom_;
    GetTransform().SetScale(
        engine::Vec2{std::clamp(wanted.x, least.x, most.x), std::clamp(wanted.y, least.y, most.y)});
}

// ---- RVSortingGroup

void RVSortingGroup::Apply() {
    // The order within the layer has to stay below OrdersOfLayer, or the result lands among the
    // orders of the next layer.
    const int order = static_cast<int>(sortingLayer_) * OrdersOfLayer + orderInLayer_;
    for (size_t i = 0; i < GetObject().ChildCount(); ++i) {
        const engine::Object& child = GetObject().Child(i);
        child.EachInChildren<engine::SpriteRenderer>(
            [order](auto& picture) { picture.SetSortingOrder(order); });
        child.EachInChildren<engine::ParticleEmitter>(
            [order](auto& emitter) { emitter.SetSortingOrder(order); });
    }
}

// ---- ImageRayIgnoreAlpha

void ImageRayIgnoreAlpha::OnStart() {
    // The alpha is read once, from the sprite that is set at the start.
    if (GetSprite()) alpha_ = GetScene().GetApp().Sprites().ReadAlpha(*GetSprite());
}

bool ImageRayIgnoreAlpha::Hits(engine::Vec2 world) const {
    // The plain test comes first, so only a point that the image itself accepts is looked up in
    // the alpha.
    if (!Image::Hits(world)) return false;
    const engine::Rect area = GetTransform().LocalRect();
    const engine::Vec2 local = GetTransform().WorldToLocal(world);
    // Turns the point into fractions of the area: with a left edge of -50 and a width of 100, a
    // local x of 25 becomes 0.75. An alpha equal to the threshold still counts as a hit.
    return alpha_.At({(local.x - area.x) / area.width, (local.y - area.y) / area.height}) >= threshold_;
}

// ---- UIClickSound

void UIClickSound::OnStart() {
    // An object without a button simply stays silent.
    if (const auto* const button = GetObject().Get<engine::Button>())
        Subscriptions() += button->Clicks().Subscribe([this](base::Unit) { PlayClickSound(); });
}
void UIClickSound::PlayClickSound() {
    GetScene().GetApp().GetAudio().Play(clickSoundName_);
}

// ---- NowPositionPrinter

void NowPositionPrinter::OnUpdate() {
    worldPos = GetTransform().WorldPosition();
    const engine::Camera2D* const camera = engine::Camera2D::Main();
    // Without a main camera the world position stands in for the screen position.
    screenPos = camera ? camera->ToScreen(worldPos) : worldPos;
}

void UIZoom::Members(base::MembersOf<UIZoom>& list) {
    list.Add("ZoomSpeed", &UIZoom::zoomSpeed_)
        .Add("MaxZoom", &UIZoom::maxZoom_)
        .Add("DeltaF", &UIZoom::deltaF);
}
void RVSortingGroup::Members(base::MembersOf<RVSortingGroup>& list) {
    list.Add("OrderInLayer", &RVSortingGroup::orderInLayer_)
        .Add("SortingLayer", &RVSortingGroup::sortingLayer_);
}
void CanvasChangeOrder::Members(base::MembersOf<CanvasChangeOrder>& list) {
    list.Add("TargetCanvas", &CanvasChangeOrder::targetCanvas_);
}
void ImageRayIgnoreAlpha::Members(base::MembersOf<ImageRayIgnoreAlpha>& list) {
    list.Add("Threshold", &ImageRayIgnoreAlpha::threshold_).Inherit<engine::Image>();
}
void SpriteMaskControl::Members(base::MembersOf<SpriteMaskControl>& list) {
    list.Add("Mask", &SpriteMaskControl::mask_);
}
void UIClickSound::Members(base::MembersOf<UIClickSound>& list) {
    list.Add("ClickSoundName", &UIClickSound::clickSoundName_);
}
ENGINE_COMPONENT(UIZoom)
ENGINE_COMPONENT(RVSortingGroup)
ENGINE_COMPONENT(CanvasChangeOrder)
ENGINE_COMPONENT(ImageRayIgnoreAlpha)
ENGINE_COMPONENT(SpriteMaskControl)
ENGINE_COMPONENT(UIClickSound)
ENGINE_COMPONENT(NowPositionPrinter)
ENGINE_COMPONENT(OnlyWorksOnDevCondition)

}  // namespace Legacy
