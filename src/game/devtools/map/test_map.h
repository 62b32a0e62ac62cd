#pragma once

#include <filesystem>
#include <vector>

#include "engine/ui/ui_part.h"
#include "game/map/map_area.h"

namespace QX {

// Helps to draw the grounds: guides in the two slants of its paths, names for new areas, and a list of what
// stands where. Designers put it beside the areas while they work; its actions are in the console.
class TestMap final : public engine::UiPart {
  public:
    struct Guide {
        engine::Vec2 from, to;
        bool isStrong;  // every fifth one
    };

    // In units of the map's designers. The angles are those of the slants, the steps follow from them.
    bool GizmoOnOff = false;
    float width = 70, height = 50, offset = 1;
    float angle1 = 30.75f, angle2 = 31.5f;
    float xValue1 = 1, yValue1 = 0.3f, xValue2 = 1, yValue2 = 0.3f;

    void Test_SetBaseValue();
    void Test_SetTestEnum();
    // Into defaultAreaFileName below the folder, which by default is that of the content.
    void GetNewAreaDatas_AddCharPos(std::filesystem::path folder = {});
    static constexpr const char* defaultAreaFileName = "03_Prefabs/Resources/OutGame/defaultAreas.text";

    std::vector<Guide> Guides() const;

    static void Members(base::MembersOf<TestMap>& list);
    void OnStart() override;
    void OnDestroyed() override;
    void Draw(const engine::DrawPass& pass) override;
    int SortingOrder() const override { return 1000; }
};

}  // namespace QX
