/*
 * Runs the baker as a process of its own on a project in a temporary folder and looks at what it
 * leaves there: atlas descriptions, pages and its log. A test writes its drawings and recipes with
 * Write and Draw, calls Bake, and reads the results. Several tests change one file and bake again
 * into the same output, to see what is made anew and what is left alone.
 */
#include <gtest/gtest.h>
#include <png.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <nlohmann/json.hpp>
#include <vector>

namespace {

namespace fs = std::filesystem;
using nlohmann::json;

// A small project of its own with drawings, baked by the real program.
class BakeArt : public testing::Test {
  protected:
    void SetUp() override {
        std::string folder = (fs::temp_directory_path() / "bake_art_XXXXXX").string();
        ASSERT_NE(mkdtemp(folder.data()), nullptr);
        // Only now, because mkdtemp puts the final name into the string itself.
        root_ = folder;
        Write("content/art/recipes/arrangements.json", "{}");
        Write("content/art/parts/materials.xml", "");
        fs::create_directories(root_ / "content/art/svg");
    }
    void TearDown() override { fs::remove_all(root_); }

    void Write(const std::string& path, const std::string& text) {
        fs::create_directories((root_ / path).parent_path());
        // The stream is gone at the end of this statement, so the text is in the file before the
        // baker starts.
        std::ofstream(root_ / path) << text;
    }
    void Draw(const std::string& sprite, int width, int height) {
        // Used for both the picture and its rectangle, so red fills the sprite to its edges.
        const std::string size =
            "width='" + std::to_string(width) + "' height='" + std::to_string(height) + "'";
        Write("content/art/svg/" + sprite + ".svg",
              "<svg xmlns='http://www.w3.org/2000/svg' " + size + "><rect " + size + " fill='red'/></svg>");
    }
    bool Bake() {
        // The log takes both output and errors, and starts afresh with each bake, so it tells of
        // the last one only.
        const std::string command = std::string(BAKE_ART) + " --source " + root_.string() + " --out " +
                                    (root_ / "out").string() + " >" + (root_ / "log").string() + " 2>&1";
        return std::system(command.c_str()) == 0;
    }
    // A file that isn't there reads as an empty text.
    std::string Read(const std::string& path) {
        std::ifstream file(root_ / path);
        return {std::istreambuf_iterator<char>(file), {}};
    }

    fs::path root_;
};

TEST_F(BakeArt, PacksSpritesApartAndScalesTheirFrames) {
    // Thirty different sizes, from 100 by 900 to 1173 by 233, so that the packing isn't a plain
    // grid. Box3 is 211 wide.
    for (int i = 0; i < 30; ++i) {
        Draw("UI/Box" + std::to_string(i), 100 + 37 * i, 900 - 23 * i);
    }
    Write("content/art/svg/UI/sprites.json", R"({"Box3": {"scale": 0.5, "border": [10, 20, 30, 40]}})");
    ASSERT_TRUE(Bake()) << Read("log");
    const json atlas = json::parse(Read("out/UI.json"));
    const json& box = atlas["sprites"]["Box3"];
    // The border is scaled by 0.5 along with the picture.
    EXPECT_EQ(box["border"], json({5, 10, 15, 20}));
    EXPECT_EQ(box["rect"][2], 106);  // half of 211, with the last half pixel
    for (const auto& [name, sprite] : atlas["sprites"].items()) {
        for (const auto& [otherName, other] : atlas["sprites"].items()) {
            // At least two pixels must lie between the two along this axis: after a sprite from 0
            // with size 106, the next may start at 108.
            const auto apart = [&](int axis) {
                const int start = sprite["rect"][axis], size = sprite["rect"][axis + 2];
                const int otherStart = other["rect"][axis], otherSize = other["rect"][axis + 2];
                return start + size + 2 <= otherStart || otherStart + otherSize + 2 <= start;
            };
            // Being apart along one axis is enough. A sprite isn't compared with itself, and
            // sprites on different pages can't touch.
            EXPECT_TRUE(name == otherName || sprite["page"] != other["page"] || apart(0) || apart(1))
                << name << " touches " << otherName;
        }
    }
}

TEST_F(BakeArt, RedrawsOnlyWhatChangedAndLeavesNothingBehind) {
    Draw("UI/Panel", 40, 40);
    Draw("Title/Logo", 40, 40);
    ASSERT_TRUE(Bake());
    // The time of the file shows whether it was written again, which equal contents would not.
    const auto logoTime = fs::last_write_time(root_ / "out/Title_0.png");
    Draw("UI/Panel", 60, 40);
    ASSERT_TRUE(Bake());
    EXPECT_EQ(json::parse(Read("out/UI.json"))["sprites"]["Panel"]["rect"][2], 60);
    EXPECT_EQ(fs::last_write_time(root_ / "out/Title_0.png"), logoTime);
    // With its only drawing gone, the page from the earlier bake has to go too.
    fs::remove_all(root_ / "content/art/svg/Title");
    ASSERT_TRUE(Bake());
    EXPECT_FALSE(fs::exists(root_ / "out/Title_0.png"));
}

TEST_F(BakeArt, RedrawsWhatTakesInAChangedFile) {
    // Changes only the shared part. The text of Tree.svg stays the same, so the baker has to
    // notice the change through the reference in it.
    const auto paint = [&](const std::string& colour) {
        Write("content/art/parts/grounds.xml",
              "<linearGradient id='leaf'><stop stop-color='" + colour + "'/></linearGradient>");
    };
    paint("red");
    Write("content/art/svg/OutGame/Tree.svg",
          "<svg xmlns='http://www.w3.org/2000/svg' width='40' height='40'>"
          "<defs href=\"../../parts/grounds.xml\"/><rect width='40' height='40' fill='url(#leaf)'/></svg>");
    Draw("Title/Logo", 40, 40);
    ASSERT_TRUE(Bake()) << Read("log");
    const std::string before = Read("out/OutGame_0.png");
    const auto logoTime = fs::last_write_time(root_ / "out/Title_0.png");
    paint("lime");
    ASSERT_TRUE(Bake());
    EXPECT_NE(Read("out/OutGame_0.png"), before);
    // The logo doesn't refer to the part, so its page must not be written again.
    EXPECT_EQ(fs::last_write_time(root_ / "out/Title_0.png"), logoTime);
}

TEST_F(BakeArt, ShowsPartOfARoomAndRedrawsItWithItsFurniture) {
    Write("content/art/parts/cottage.xml",
          "<linearGradient id='oak'><stop stop-color='red'/></linearGradient>");
    // The rectangle reaches from -500 to 500, far beyond either box, so the box alone decides
    // where a drawing ends. The table's box starts at 0, which puts its left and upper edges
    // there.
    const auto drawing = [&](const std::string& name, const std::string& box, const std::string& fill) {
        Write("content/art/svg/episodeatlas_10011/" + name + ".svg",
              "<svg xmlns='http://www.w3.org/2000/svg' width='100' height='100' viewBox='" + box +
                  "'><defs href=\"../../parts/cottage.xml\"/><rect x='-500' y='-500' width='1000' "
                  "height='1000' "
                  "fill='" +
                  fill + "'/></svg>");
    };
    drawing("Room", "-50 -50 100 100", "blue");
    drawing("Table", "0 0 100 100", "url(#oak)");
    // The view is 40 units wide and 40 pixels large, one pixel for each unit, and begins at -20,
    // -10. Pixel 10, 15 is thus the point -10, 5, where only the room is, and pixel 30, 15 is 10,
    // 5, on the table.
    Write("content/art/recipes/rooms.json", R"({"atlas": "Episode", "size": 40, "sprites": {
        "Picture": {"view": [-20, -10, 40, 20], "layers": ["sprite:Room", "sprite:Table"]}}})");
    ASSERT_TRUE(Bake()) << Read("log");
    const auto colourAt = [&](int x, int y) {
        png_image image{.version = PNG_IMAGE_VERSION};
        png_image_begin_read_from_file(&image, (root_ / "out/Episode_0.png").c_str());
        // Set between the two calls: beginning to read fills in the file's own format, and the
        // size of the buffer depends on the one chosen here.
        image.format = PNG_FORMAT_RGB;
        std::vector<uint8_t> pixels(PNG_IMAGE_SIZE(image));
        png_image_finish_read(&image, nullptr, pixels.data(), 0, nullptr);
        // The sprite starts two pixels into the page both ways, and a pixel has three bytes. For
        // 10, 15 that is column 12 of row 17.
        const uint8_t* pixel = &pixels.at((static_cast<size_t>(y + 2) * image.width + x + 2) * 3);
        return std::vector<int>(pixel, pixel + 3);
    };
    EXPECT_EQ(colourAt(10, 15), std::vector({0, 0, 255}));  // left of the table
    EXPECT_EQ(colourAt(30, 15), std::vector({255, 0, 0}));
    EXPECT_TRUE(fs::exists(root_ / "out/bundles/episodeatlas_10011.json"));
    // Neither the recipe nor the room changes, so the picture has to be made anew because of one
    // of its layers.
    drawing("Table", "0 0 100 100", "lime");
    ASSERT_TRUE(Bake());
    EXPECT_EQ(colourAt(30, 15), std::vector({0, 255, 0}));
}

TEST_F(BakeArt, NamesFileAndSpriteOfAMistake) {
    // The recipe is valid JSON with a misspelt key. Baking must fail, not pass over the key, and
    // the log must name the file, the sprite and the key.
    Write("content/art/recipes/items.json",
          R"({"atlas": "InGame", "sprites": {"Gold_01": {"art": "part:coin", "tnit": "#ffffff"}}})");
    EXPECT_FALSE(Bake());
    const std::string log = Read("log");
    EXPECT_NE(log.find("items.json"), std::string::npos) << log;
    EXPECT_NE(log.find("Gold_01"), std::string::npos) << log;
    EXPECT_NE(log.find("tnit"), std::string::npos) << log;
}

}  // namespace
