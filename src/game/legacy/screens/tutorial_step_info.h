#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/template.h"
#include "engine/ui/canvas.h"

namespace Legacy {

struct TutorialBlockerInfo {
    bool showTargetCircle = false;  // the blocker is there, with a round hole at the place
    bool blockingEnable = false;    // touches stop at it
    engine::Vec2 pos;               // in window pixels
    int scale = 1;
};
struct TutorialSpeakerInfo {
    std::string spriteName, description;
    engine::Vec2 pos;
};

// One step of a guided tour: what is lifted in front of the blocker, where fingers point, and what else
// happens.
class TutorialStepInfo final : public engine::Component {
  public:
    static constexpr int KeepDepth = -999;

    std::optional<TutorialBlockerInfo> blockInfo;    // none: no blocker
    std::optional<TutorialSpeakerInfo> speakerInfo;  // nobody can speak yet
    std::vector<engine::Ref<engine::Canvas>> showingObjects;
    std::vector<engine::Ref<engine::Object>> createdObjects;
    const engine::Template* prefFinger = nullptr;
    engine::Vec2 fingerPos;  // from its target, in window pixels
    std::vector<engine::Ref<engine::Object>> fingerTargets;
    std::function<void()> onCustomAction;
    int TargetDepth = KeepDepth;  // the order for the targets' canvases

    void Begin(engine::Object& blocker);

    void SetObjectsSortingOrder();
    void SetBlocker(engine::Object& blocker);
    void SetSpeaker();
    void ShowFingers();
    static void ShowFinger(const engine::Object& target, engine::Object& finger, engine::Vec2 offset);
    void SetTargetDepth();
    engine::Object& CreatedObject(const engine::Template& source);
};

}  // namespace Legacy
