/*
 * Writes small JSON templates to a folder, builds objects from them and checks the result: nested
 * templates, overrides, references by name and the wording of faults. TestLabel has fields of the
 * different kinds the loader must fill, listed under the names the files use. FaultOf turns a
 * broken template into its error text, so the faults can be checked from one table.
 */
#include "engine/core/template.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/core/fields.h"
#include "engine/core/scene.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// References are written in the files as object names and become Refs on loading. For next the
// loader has to go on from the named object to the TestLabel on it.
class TestLabel : public Component {
  public:
    std::string text = "none";
    Vec2 offset;
    Color color;
    Ref<Object> icon;
    Ref<TestLabel> next;
    std::vector<Ref<Object>> parts;
    const Template* row = nullptr;
    // The files use the names given here, such as "Text", and not the C++ names. A key missing
    // from this list is a fault, as "Txt" shows below.
    static void Members(base::MembersOf<TestLabel>& list) {
        list.Add("Text", &TestLabel::text)
            .Add("Offset", &TestLabel::offset)
            .Add("Color", &TestLabel::color)
            .Add("Icon", &TestLabel::icon)
            .Add("Next", &TestLabel::next)
            .Add("Parts", &TestLabel::parts)
            .Add("Row", &TestLabel::row);
    }
};
ENGINE_COMPONENT(TestLabel)

class TemplateTest : public testing::Test {
  protected:
    TemplateTest() { std::filesystem::create_directories(folder / "templates" / "Widgets"); }
    ~TemplateTest() override { std::filesystem::remove_all(folder); }
    void Write(const std::string& name, const std::string& text) {
        std::ofstream(folder / "templates" / (name + ".json")) << text;
    }
    // Makes a new library for every text, so nothing read from an earlier Faulty.json can be used
    // again. A template that loads without a fault gives "none", which then fails the match in the
    // caller.
    std::string FaultOf(const std::string& text) {
        Write("Faulty", text);
        try {
            TemplateLibrary(folder).Instantiate("Faulty", scene.Root());
        } catch (const std::exception& fault) {
            return fault.what();
        }
        return "none";
    }
    std::filesystem::path folder = std::filesystem::path(testing::TempDir()) /
                                   testing::UnitTest::GetInstance()->current_test_info()->name();
    Scene scene{"Test"};
};

TEST_F(TemplateTest, NestedTemplatesTakeOverridesAndReferToTheInstance) {
    Write("Widgets/Label",
          R"({"components": [{"type": "TestLabel", "Text": "inner", "Icon": "Icon", "Parts": ["", "Icon"]}],
        "children": [{"name": "Icon", "components": [{"type": "TestLabel", "Color": "#ff000080"}]}]})");
    // "set" reaches into the nested template: a plain key names a component on its top object,
    // "Icon:TestLabel" one on a child, and "Icon:active" the child's switch. Names in an override
    // are looked up in Panel, the file that holds them, so "One" and "Two" are found although
    // Widgets/Label knows neither.
    Write("Panel", R"({"rect": {"stretch": [10, 20, 30, 40]}, "children": [
        {"use": "Widgets/Label", "name": "One", "set": {"TestLabel": {"Text": "outer", "Next": "Two", "Parts": ["Two"]},
                                                        "Icon:TestLabel": {"Offset": [1, 2], "Icon": "One"},
                                                        "Icon:active": false}},
        {"use": "Widgets/Label", "name": "Two"}]})");
    TemplateLibrary library(folder);
    // Built twice on purpose: the references checked below must lead into the second panel and not
    // back to the first.
    library.Instantiate("Panel", scene.Root());
    Object& panel = *library.Instantiate("Panel", scene.Root());
    Object& one = panel.Child(0);
    Object& two = panel.Child(1);
    const auto& label = one.Need<TestLabel>();
    EXPECT_EQ(label.text, "outer");
    EXPECT_EQ(label.icon.Get(), &one.Child(0));
    EXPECT_EQ(label.next.Get(), two.Get<TestLabel>());
    // An overridden list replaces the template's list and is not added to it: two parts became
    // one.
    EXPECT_THAT(label.parts, ElementsAre(Ref<Object>(two)));
    const auto& icon = one.Child(0).Need<TestLabel>();
    EXPECT_EQ(icon.offset, (Vec2{1, 2}));
    EXPECT_EQ(icon.icon.Get(), &one);
    // The last two digits of the color are alpha: 0x80 is 128 of 255, about 0.502.
    EXPECT_NEAR(icon.color.a, 0.5f, 0.01f);
    EXPECT_FALSE(one.Child(0).ActiveSelf());
    EXPECT_EQ(two.Need<TestLabel>().text, "inner");
    EXPECT_THAT(two.Need<TestLabel>().parts, ElementsAre(Ref<Object>(two), Ref<Object>(two.Child(0))));
    scene.Root().GetTransform().SetSizeDelta({100, 100});
    // The stretch numbers are the distances from left, bottom, right and top. The parent spans -50
    // to 50, so the panel runs from -50 + 10 = -40 to 50 - 30 = 20 across and from -30 to 10
    // upwards, which makes it 60 by 40.
    EXPECT_EQ(panel.GetTransform().WorldRect(), (Rect{-40, -30, 60, 40}));
}

TEST_F(TemplateTest, FaultsNameTheFileAndThePlace) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"components": [{"type": "Nonsense"}]})", "there is no component 'Nonsense'"},
        {R"({"components": [{"type": "TestLabel", "Txt": "a"}]})",
         "components[0].Txt: TestLabel has no such field"},
        {R"({"components": [{"type": "TestLabel", "Icon": "Nobody"}]})", "there is no object 'Nobody'"},
        {R"({"components": [{"type": "TestLabel", "Offset": [1]}]})", "expected 2 numbers"},
        {R"({"components": [{"type": "TestLabel", "Row": "Missing"}]})", "there is no template 'Missing'"},
        {R"({"children": [{"name": "a", "rectangle": {}}]})", "children[0].rectangle: unknown key"},
        {R"({"children": [{"use": "Faulty"}]})", "'Faulty' uses itself"},
        {R"({"children": [{"name": "a"}], "set": {"b:active": true}})", "there is no object 'b' to set"},
    };
    for (const auto& [text, fault] : cases) {
        EXPECT_THAT(FaultOf(text), testing::AllOf(HasSubstr("templates/Faulty.json"), HasSubstr(fault)));
        // A template that fails halfway leaves nothing behind under the parent.
        EXPECT_EQ(scene.Root().ChildCount(), 0u);
    }
    // Faulty.json still holds the last case and is the only template in the folder, hence one
    // fault.
    EXPECT_EQ(TemplateLibrary(folder).CheckAll(scene.Root()).size(), 1u);
    // Asking for an unknown template gives null, while a field that names one is a fault of the
    // file and throws.
    EXPECT_EQ(TemplateLibrary(folder).Instantiate("Missing", scene.Root()), nullptr);
}

}  // namespace
}  // namespace engine
