#pragma once

#include <string>
#include <vector>

#include "engine/draw/alpha_map.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"

namespace Legacy {

// Zooms its object: every change of the input adds to the scale.
class UIZoom final : public engine::Component {
  public:
    float deltaF = 1;  // the input

    void SetVal(float value);

    static void Members(base::MembersOf<UIZoom>& list);
    engine::FrameCalls Calls() const override { return {.update = true}; }
    void OnCreated() override { initialScale_ = GetTransform().Scale(); }
    void OnUpdate() override;

  private:
    engine::Vec2 initialScale_;
    float zoomSpeed_ = 0.1f, maxZoom_ = 10, fFormerValue_ = 1;
};

#define LEGACY_SORTING_LAYERS(X) \
    X(Background, -1)            \
    X(Default, 0)                \
    X(Foreground, 1)
BASE_ENUM(SortingLayerName, LEGACY_SORTING_LAYERS)

// One place in the order of drawing for everything below its object on the map.
class RVSortingGroup final : public engine::Component {
  public:
    static constexpr int OrdersOfLayer = 1000;  // a layer lies wholly in front of the one before it

    SortingLayerName SortingLayer() const { return sortingLayer_; }
    void SetSortingLayer(SortingLayerName layer) { sortingLayer_ = layer; }
    void Apply();

    static void Members(base::MembersOf<RVSortingGroup>& list);

  private:
    int orderInLayer_ = 0;
    SortingLayerName sortingLayer_ = SortingLayerName::Default;
};

class CanvasChangeOrder final : public engine::Component {
  public:
    engine::Canvas* TargetCanvas() const { return targetCanvas_.Get(); }
    void ChangeOrder(int orderInLayer) { targetCanvas_->SetSortOrder(orderInLayer); }
    void ReturnToDefault() { targetCanvas_->SetSortOrder(defaultSortingOrder_); }

    static void Members(base::MembersOf<CanvasChangeOrder>& list);
    void OnCreated() override { defaultSortingOrder_ = targetCanvas_->SortOrder(); }

  private:
    engine::Ref<engine::Canvas> targetCanvas_;
    int defaultSortingOrder_ = 0;
};

// A picture that lets touches through where it is more transparent than the threshold.
class ImageRayIgnoreAlpha final : public engine::Image {
  public:
    bool Hits(engine::Vec2 world) const override;

    static void Members(base::MembersOf<ImageRayIgnoreAlpha>& list);
    void OnStart() override;

  private:
    float threshold_ = 0.5f;
    engine::AlphaMap alpha_;
};

class SpriteMaskControl final : public engine::Component {
  public:
    void On() { mask_->SetEnabled(true); }
    void Off() { mask_->SetEnabled(false); }
    static void Members(base::MembersOf<SpriteMaskControl>& list);

  private:
    engine::Ref<engine::RectMask> mask_;
};

// Gives the button beside it a sound.
class UIClickSound final : public engine::Component {
  public:
    void PlayClickSound();
    static void Members(base::MembersOf<UIClickSound>& list);
    void OnStart() override;

  private:
    std::string clickSoundName_ = "qx_common_click";
};

// Where its object is, for whoever looks at it in a debugger.
class NowPositionPrinter final : public engine::Component {
  public:
    engine::Vec2 worldPos, screenPos;
    engine::FrameCalls Calls() const override { return {.update = true}; }
    void OnUpdate() override;
};

// Removes what was only for development.
class OnlyWorksOnDevCondition final : public engine::Component {
  public:
    void OnCreated() override { GetObject().Destroy(); }
};

}  // namespace Legacy
