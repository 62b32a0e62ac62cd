/*
 * Draws two crossing families of slanted guide lines and offers actions for the areas beneath this
 * object. Test_SetBaseValue turns the angles and the offset into steps, from which Guides makes
 * the lines that Draw paints while GizmoOnOff is set. The area actions number the area names by
 * sibling order and write a report of the new areas to a file. All are registered at start if
 * there is a DeveloperConsole, and withdrawn at the end.
 */
#include "game/devtools/map/test_map.h"

#include <cmath>
#include <fstream>

#include "base/format.h"
#include "engine/core/app.h"
#include "engine/draw/painter.h"
#include "engine/ui/members.h"
#include "game/devtools/console/developer_console.h"
#include "game/devtools/console/reports.h"
#include "game/map/map_unit.h"

namespace QX {

void TestMap::OnStart() {
    DeveloperConsole* const console = DeveloperConsole::Instance;
    if (!console) return;
    console->Register(this, "Test_SetBaseValue", [this] { Test_SetBaseValue(); });
    console->Register(this, "Test_SetTestEnum", [this] { Test_SetTestEnum(); });
    console->Register(this, "GetNewAreaDatas_AddCharPos", [this] { GetNewAreaDatas_AddCharPos(); });
}
void TestMap::OnDestroyed() {
    if (DeveloperConsole::Instance) DeveloperConsole::Instance->Withdraw(this);
}

// ---- Guides

// How far apart along x the lines of a slant stand, and how much they rise on that way.
static engine::Vec2 StepOf(float degrees, float distance) {
    const float angle = degrees * engine::Degree;
    // Lines at this angle that stand x apart lie distance apart when measured at right angles: for
    // 30 degrees and 1, x is 2 and the rise about 1.15. The sine must not be 0.
    const float x = distance / std::sin(angle);
    return {x, std::tan(angle) * x};
}

void TestMap::Test_SetBaseValue() {
    // The steps are stored, so a new angle or offset moves the lines once this has run.
    const engine::Vec2 first = StepOf(angle1, offset), second = StepOf(angle2, offset);
    xValue1 = first.x, yValue1 = first.y;
    xValue2 = second.x, yValue2 = second.y;
}

// Parallel lines, each `direction` steps to the side of the one before.
static void AddSlant(std::vector<TestMap::Guide>& guides, float start, engine::Vec2 bottomAndWidth,
                     engine::Vec2 step, float direction) {
    const float count = 3 * bottomAndWidth.y / step.x;
    for (int k = 0; static_cast<float>(k) < count; ++k) {
        const engine::Vec2 from{start + direction * static_cast<float>(k) * step.x, bottomAndWidth.x};
        const engine::Vec2 way{direction * count * step.x, count * step.y};
        guides.push_back({from, from + way, k % 5 == 0});
    }
}

std::vector<TestMap::Guide> TestMap::Guides() const {
    std::vector<Guide> guides;
    AddSlant(guides, -1.9f * width, {-height, width}, {xValue1, yValue1}, 1);
    AddSlant(guides, 2.4f * width, {-height, width}, {xValue2, yValue2}, -1);
    return guides;
}

void TestMap::Draw(const engine::DrawPass& pass) {
    if (!GizmoOnOff) return;
    constexpr float thickness = 3;
    constexpr engine::Color strong{0.85f, 0.2f, 0.2f, 1}, weak{0.5f, 0.5f, 0.5f, 0.6f};
    for (const Guide& guide : Guides()) {
        const engine::Vec2 from = guide.from * MapUnit, way = guide.to * MapUnit - from;
        // The line is a rectangle laid along x, turned to its direction and moved to its start.
        // MapUnit is already in both points, so it does not scale the thickness.
        const engine::Affine place = pass.view * engine::Affine::Translation(from) *
                                     engine::Affine::Rotation(std::atan2(way.y, way.x));
        pass.painter.DrawRect(place, {0, 0, way.Length(), thickness}, guide.isStrong ? strong : weak);
    }
}

// ---- Areas

void TestMap::Test_SetTestEnum() {
    GetObject().EachInChildren<MapAreaFacade>([](MapAreaFacade& area) {
        area.SetName(base::Format("Crossroads{0}", {static_cast<int>(area.GetObject().SiblingIndex()) + 1}));
    });
}

void TestMap::GetNewAreaDatas_AddCharPos(std::filesystem::path folder) {
    if (folder.empty()) folder = GetScene().GetApp().Settings().contentFolder;
    const std::filesystem::path path = folder / defaultAreaFileName;
    std::filesystem::create_directories(path.parent_path());
    std::ofstream file;
    // Switched on before open, so that a failure to open throws and is not passed over.
    file.exceptions(std::ios::failbit | std::ios::badbit);
    file.open(path, std::ios::binary);
    file << MapReports::Areas(GetObject().AllInChildren<MapAreaFacade>(false), true);
    // Closed by hand because a failed last write throws here, while the destructor would swallow
    // it.
    file.close();
}

void TestMap::Members(base::MembersOf<TestMap>& list) {
    list.Add("GizmoOnOff", &TestMap::GizmoOnOff)
        .Add("width", &TestMap::width)
        .Add("height", &TestMap::height)
        .Add("offset", &TestMap::offset)
        .Add("angle1", &TestMap::angle1)
        .Add("angle2", &TestMap::angle2)
        .Add("xValue1", &TestMap::xValue1)
        .Add("yValue1", &TestMap::yValue1)
        .Add("xValue2", &TestMap::xValue2)
        .Add("yValue2", &TestMap::yValue2);
}
ENGINE_COMPONENT(TestMap)

}  // namespace QX
