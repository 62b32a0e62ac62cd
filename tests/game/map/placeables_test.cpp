/*
 * Makes a small placeable thing for each kind of appearing and vanishing, and switches it on and
 * off on the real grounds. Place writes a template to disk, loads it and returns the thing; Switch
 * starts the change and lets some time pass. The one test runs once for each kind and checks that
 * the piece ends exactly as it began, however the last change was broken off.
 */
#include <filesystem>
#include <fstream>

#include "engine/core/template.h"
#include "game/map/objects/placeable_obj.h"
#include "tests/game/map/grounds_test.h"

namespace QX {
namespace {

class PlaceablesTest : public GroundsTest, public testing::WithParamInterface<PlaceableSetterType> {
  protected:
    // A thing of one piece that comes and goes in the same way.
    PlaceableObjFacade& Place(const std::string& kind) {
        // The template lies in the game's own data folder, under a root of its own. The kind is
        // written as text for both ways, so the names of the enum values must be those the
        // template reader knows.
        const std::filesystem::path folder = game.DataFolder() + "/things";
        std::filesystem::create_directories(folder / "templates");
        std::ofstream(folder / "templates/Thing.json")
            << R"({"children": [{"name": "Piece", "rect": {"position": [30, 40]}, "components": [
                {"type": "SpriteRenderer"}, {"type": "PlaceableChildFacade", "Container": {"AppearType": ")"
            << kind << R"(", "DisappearType": ")" << kind << R"("}}]}],
                "components": [{"type": "PlaceableObjFacade", "CurrentOnOff": false}]})";
        // The library lives only as long as this call, while the thing is used after it; its
        // parent is the object of the grounds.
        engine::TemplateLibrary library(folder);
        engine::Object& thing = *library.Instantiate("Thing", OutGame::Instance->GetObject());
        thing.FindChild("Piece")->Need<engine::SpriteRenderer>().SetSprite(
            engine::FindSprite("OutGame/Bush_1"));
        return thing.Need<PlaceableObjFacade>();
    }
    void Switch(PlaceableObjFacade& thing, bool on, double seconds) {
        // The change is started and not waited for. When the seconds are too few, it is still
        // running as the next Switch begins.
        base::Start(OutGame::Instance->GetLife(), thing.StartPlaceableAsync(on));
        game.Advance(seconds);
    }
};

// Also when it is called back while it still vanishes.
TEST_P(PlaceablesTest, ItComesToItsPlaceAndGoes) {
    PlaceableObjFacade& thing = Place(base::NameOf(GetParam()));
    thing.SetPlaceable(false);
    engine::Object& piece = *thing.GetObject().FindChild("Piece");
    const auto& picture = piece.Need<engine::SpriteRenderer>();
    // The first round vanishes fully. The second is cut off after half a second, so the third
    // calls the thing back in the middle of its vanishing.
    for (const double meanwhile : {3.0, 0.5, 3.0}) {
        Switch(thing, true, 3);
        EXPECT_TRUE(piece.ActiveInTree() && picture.Enabled());
        // Color, position and scale are compared exactly: a change that leaves a rest of its
        // movement behind, or starts from a half-faded state, fails here.
        EXPECT_EQ(picture.GetColor().a, 1);
        EXPECT_EQ(piece.GetTransform().Position(), (engine::Vec2{30, 40}));
        EXPECT_EQ(piece.GetTransform().Scale(), (engine::Vec2{1, 1}));
        Switch(thing, false, meanwhile);
        // After half a second a slow kind may still be seen and a quick one may be gone, so only
        // the long waits are judged.
        if (meanwhile > 1) EXPECT_FALSE(piece.ActiveInTree() && picture.Enabled());
    }
}
INSTANTIATE_TEST_SUITE_P(Kinds, PlaceablesTest,
                         testing::Values(PlaceableSetterType::UpToDown, PlaceableSetterType::Scale,
                                         PlaceableSetterType::ScaleUp, PlaceableSetterType::DownToUp,
                                         PlaceableSetterType::CutOffFromUp,
                                         PlaceableSetterType::CutOffFromLeft, PlaceableSetterType::Fade,
                                         PlaceableSetterType::Immediate, PlaceableSetterType::ScaleYoyo));

}  // namespace
}  // namespace QX
