/*
 * Sets the main camera's half height once, from the size the scene was drawn for and the window's
 * proportions. OnStart is shared, and the virtual Fit decides the size; without a size or a main
 * camera nothing changes.
 */
#include "game/legacy/presentation/cameras.h"

#include "engine/ui/members.h"

namespace Legacy {

float MultiScaleCamera::ScreenAspect() {
    const engine::Vec2 window = engine::Camera2D::WindowPixels();
    return window.x / window.y;
}

void MultiScaleCamera::OnStart() {
    const std::optional<float> size = Fit();
    if (engine::Camera2D* const camera = engine::Camera2D::Main(); camera && size)
        camera->SetHalfHeight(*size);
}

std::optional<float> MultiScaleCamera::Fit() {
    switch (scalePolicy_) {
        case ScalePolicy::SHOW_ALL:
            return std::nullopt;
        case ScalePolicy::FIXED_WIDTH:
            return WidthSize();
        case ScalePolicy::EXACT_FIT:
        case ScalePolicy::NO_BORDER:
            // Takes the smaller of the two sizes, so the view never reaches past the drawn scene.
            // With 720 by 1280 at 100 pixels a unit, a window of aspect 0.75 gets 4.8 and loses
            // height; one of 0.45 gets 6.4 and loses width.
            return ScreenAspect() >= DesiredAspect() ? WidthSize() : HeightSize();
        case ScalePolicy::FIXED_HEIGHT:
        case ScalePolicy::STRETCH:
            return HeightSize();
    }
    return std::nullopt;
}

std::optional<float> MultiScaleCameraTessaly::Fit() {
    if (scalePolicy_ == ScalePolicy::SHOW_ALL) return std::nullopt;
    // Overwrites the chosen policy for good. At an aspect of 0.45 the default scene then gets 8
    // instead of 6.4.
    if (ScreenAspect() < DesiredAspect()) scalePolicy_ = ScalePolicy::FIXED_WIDTH;
    const bool isByHeight = scalePolicy_ == ScalePolicy::FIXED_HEIGHT || scalePolicy_ == ScalePolicy::STRETCH;
    return isByHeight ? HeightSize() : WidthSize();
}

void MultiScaleCamera::Members(base::MembersOf<MultiScaleCamera>& list) {
    list.Add("DesiredWidth", &MultiScaleCamera::desiredWidth_)
        .Add("DesiredHeight", &MultiScaleCamera::desiredHeight_)
        .Add("PixelsToUnits", &MultiScaleCamera::pixelsToUnits_)
        .Add("ScalePolicy", &MultiScaleCamera::scalePolicy_);
}
ENGINE_COMPONENT(MultiScaleCamera)
ENGINE_COMPONENT(MultiScaleCameraTessaly)

}  // namespace Legacy
