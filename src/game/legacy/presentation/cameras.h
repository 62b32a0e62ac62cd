#pragma once

#include <optional>

#include "base/enum_names.h"
#include "engine/ui/camera.h"

namespace Legacy {

#define LEGACY_SCALE_POLICIES(X) \
    X(SHOW_ALL, 0)               \
    X(EXACT_FIT, 1)              \
    X(FIXED_WIDTH, 2)            \
    X(FIXED_HEIGHT, 3)           \
    X(NO_BORDER, 4)              \
    X(STRETCH, 5)
BASE_ENUM(ScalePolicy, LEGACY_SCALE_POLICIES)

// Once, at its start: shows the width or the height for which the scene was drawn, whatever the window. The
// picture always keeps the window's proportions.
class MultiScaleCamera : public engine::Component {
  public:
    static void Members(base::MembersOf<MultiScaleCamera>& list);
    void OnStart() override;

  protected:
    // Half the height that is to be seen, in the world's units; nothing: it stays as it is.
    virtual std::optional<float> Fit();

    float HeightSize() const { return desiredHeight_ / 2 / pixelsToUnits_; }
    float WidthSize() const { return HeightSize() * DesiredAspect() / ScreenAspect(); }
    float DesiredAspect() const { return desiredWidth_ / desiredHeight_; }
    static float ScreenAspect();

    float desiredWidth_ = 720, desiredHeight_ = 1280, pixelsToUnits_ = 100;
    ScalePolicy scalePolicy_ = ScalePolicy::SHOW_ALL;
};

// On a window that is narrower than the scene the whole width is seen, whatever was asked.
class MultiScaleCameraTessaly final : public MultiScaleCamera {
  protected:
    std::optional<float> Fit() override;
};

}  // namespace Legacy
