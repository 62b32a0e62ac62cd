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
            return ScreenAspect() >= DesiredAspect() ? WidthSize() : HeightSize();
        case ScalePolicy::FIXED_HEIGHT:
        case ScalePolicy::STRETCH:
            return HeightSize();
    }
    return std::nullopt;
}

std::optional<float> MultiScaleCameraTessaly::Fit() {
    if (scalePolicy_ == ScalePolicy::SHOW_ALL) return std::nullopt;
    if (ScreenAspect() < DesiredAspect()) scalePolicy_ = ScalePolicy::FIXED_WIDTH;
    const bool isByHeight = scalePolicy_ == ScalePolicy::FIXED_HEIGHT || scalePolicy_ == ScalePolicy::STRETCH;
    return isByHeight ? HeightSize() : WidthSize();
}

const base::MemberTable& MultiScaleCamera::Members() {
    using Self = MultiScaleCamera;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("DesiredWidth", &Self::desiredWidth_)
                                               .Add("DesiredHeight", &Self::desiredHeight_)
                                               .Add("PixelsToUnits", &Self::pixelsToUnits_)
                                               .Add("ScalePolicy", &Self::scalePolicy_)
                                               .Table();
    return table;
}
ENGINE_COMPONENT(MultiScaleCamera)
ENGINE_COMPONENT(MultiScaleCameraTessaly)

}  // namespace Legacy
