/*
 * Draws small, known pictures into a dummy window and reads single pixels back to check sprites,
 * fill, flip, clipping and transparency. The fixture paints a page of four colored quarters and
 * describes it as an atlas, which SpriteLibrary loads and Painter draws from. PixelAt saves what
 * was painted as a PNG and loads it again, so a color goes through the whole path. Other tests
 * cover when a frame counts as changed, pages that are put to rest, atlases that are released and
 * damaged files. The last test needs none of this and checks only the Affine arithmetic.
 */
#include <SDL.h>
#include <SDL_image.h>
#include <gtest/gtest.h>

#include <cstring>
#include <filesystem>
#include <fstream>

#include "base/read_file.h"
#include "engine/draw/atlas.h"
#include "engine/draw/painter.h"
#include "engine/draw/picture.h"
#include "engine/draw/window.h"

namespace engine {
namespace {

// Written as red, green, blue from the highest byte down, the same layout PixelAt returns, so the
// two can be compared directly.
constexpr unsigned red = 0xff0000;
constexpr unsigned green = 0x00ff00;
constexpr unsigned blue = 0x0000ff;
constexpr unsigned white = 0xffffff;

// A folder with one atlas: a page of 8 x 8 pixels, quarters in red, green (above), blue, white (below).
class DrawTest : public testing::Test {
  protected:
    DrawTest() {
        const char* name = testing::UnitTest::GetInstance()->current_test_info()->name();
        folder_ = std::filesystem::temp_directory_path() / (std::string("thatchwood_draw_") + name);
        std::filesystem::create_directories(folder_);
        SDL_Surface* page = SDL_CreateRGBSurfaceWithFormat(0, 8, 8, 32, SDL_PIXELFORMAT_RGBA32);
        const unsigned colors[] = {red, green, blue, white};
        for (int i = 0; i < 4; ++i) {
            // Rows of a surface run downwards: 0 and 1 are the upper quarters, 2 and 3 the lower
            // ones. For i = 2 this gives (0, 4), the lower left, which is blue.
            const SDL_Rect quarter{i % 2 * 4, i / 2 * 4, 4, 4};
            // The casts keep the lowest byte of each shifted value, which is the single channel
            // wanted.
            SDL_FillRect(page, &quarter,
                         SDL_MapRGB(page->format, static_cast<Uint8>(colors[i] >> 16),
                                    static_cast<Uint8>(colors[i] >> 8), static_cast<Uint8>(colors[i])));
        }
        IMG_SavePNG(page, (folder_ / "Things_0.png").c_str());
        SDL_FreeSurface(page);
        Write("Things.json", R"({"pages":["Things_0.png"],"sprites":{
            "All":{"page":0,"rect":[0,0,8,8],"border":[4,4,4,4]},
            "Blue":{"page":0,"rect":[0,4,4,4],"pivot":[0.5,0],"scale":2}}})");
    }
    ~DrawTest() override { std::filesystem::remove_all(folder_); }

    void Write(const char* name, std::string_view text) { std::ofstream(folder_ / name) << text; }

    // What stands on the screen, in y-up pixels.
    unsigned PixelAt(Painter& painter, int x, int y) {
        const auto file = folder_ / "screen.png";
        EXPECT_TRUE(painter.SavePicture(file));
        const SurfaceOwner screen = LoadPicture(file);
        const auto* pixel =
            static_cast<const uint8_t*>(screen->pixels) + (screen->h - 1 - y) * screen->pitch + x * 4;
        return static_cast<unsigned>(pixel[0] << 16 | pixel[1] << 8 | pixel[2]);
    }

    std::filesystem::path folder_;
};

TEST_F(DrawTest, FindsSpritesByExactName) {
    // Without a renderer the library can still read and look up descriptions.
    SpriteLibrary library(nullptr);
    // Each of these is wrong in one way: a page number beyond the list, a rectangle wider than the
    // page, and a page path that leaves the folder. The last one leads back to a picture that does
    // exist, so it is the path that gets it refused. One bad atlas must not keep Things from
    // loading.
    Write("Broken.json", R"({"pages":["Things_0.png"],"sprites":{"A":{"page":3,"rect":[0,0,1,1]}}})");
    Write("Outside.json", R"({"pages":["Things_0.png"],"sprites":{"A":{"rect":[0,0,9999,1]}}})");
    Write("Away.json",
          R"({"pages":["../)" + folder_.filename().string() + R"(/Things_0.png"],"sprites":{}})");
    library.LoadFolder(folder_);
    for (const char* broken : {"Broken", "Outside", "Away"}) EXPECT_FALSE(library.HasAtlas(broken)) << broken;
    const Sprite* sprite = library.Find("Things", "Blue");
    ASSERT_NE(sprite, nullptr);
    // The scale divides the pixels: 4 / 2 = 2 units a side. The pivot, at the middle of the lower
    // edge, becomes the origin, so x runs from -1 to 1 and y from 0 to 2.
    EXPECT_EQ(sprite->NativeRect(), (Rect{-1, 0, 2, 2}));
    EXPECT_EQ(library.Find("Things", "blue"), nullptr);
    EXPECT_EQ(library.Find("things", "Blue"), nullptr);
}

TEST_F(DrawTest, DrawsUprightWithFillFlipAndClip) {
    Window window({.title = "test", .width = 64, .height = 64, .screen = Screen::Dummy});
    SpriteLibrary library(window.Renderer());
    library.LoadFolder(folder_);
    const Sprite* all = library.Find("Things", "All");
    ASSERT_NE(all, nullptr);
    Painter painter(window.Renderer());

    painter.Begin();
    painter.DrawSprite(all, {}, {0, 0, 32, 32});
    EXPECT_EQ(PixelAt(painter, 4, 28), red);
    EXPECT_EQ(PixelAt(painter, 4, 4), blue);

    painter.Begin();
    // A quarter of 32 is 8, so x = 4 is painted and x = 12 is not, although red would reach to 16
    // in the full picture. The flipped copy starts at 32 and shows green where red would be.
    painter.DrawSprite(all, {}, {0, 0, 32, 32}, {}, {.fill = FillMode::Horizontal, .fillAmount = 0.25f});
    painter.DrawSprite(all, {}, {32, 0, 32, 32}, {}, {.flipX = true});
    EXPECT_EQ(PixelAt(painter, 4, 28), red);
    EXPECT_EQ(PixelAt(painter, 12, 28), 0u);
    EXPECT_EQ(PixelAt(painter, 36, 28), green);

    painter.Begin();
    painter.PushClip({}, {0, 0, 64, 16});
    // Clips narrow each other: the two strips leave only the 16 by 16 corner they share. The point
    // (24, 8) is inside the first strip but outside the second and stays black.
    painter.PushClip({}, {0, 0, 16, 64});
    painter.DrawSprite(all, {}, {0, 0, 64, 64});
    painter.PopClip();
    // After one pop the first strip applies again, so the rectangle shows at y = 8 and is cut off
    // at y = 24. Each push needs its own pop.
    painter.DrawRect({}, {32, 0, 32, 64}, Color::FromRgb(green));
    painter.PopClip();
    EXPECT_EQ(PixelAt(painter, 8, 8), blue);
    EXPECT_EQ(PixelAt(painter, 24, 8), 0u);
    EXPECT_EQ(PixelAt(painter, 48, 8), green);
    EXPECT_EQ(PixelAt(painter, 48, 24), 0u);
}

TEST_F(DrawTest, WhatIsBehindShowsOnlyThroughHolesAndFadedPictures) {
    SDL_Surface* page = SDL_CreateRGBSurfaceWithFormat(0, 8, 8, 32, SDL_PIXELFORMAT_RGBA32);
    const SDL_Rect leftHalf{0, 0, 4, 8};
    // The right half is left as the surface was created, all zero and thus fully transparent.
    SDL_FillRect(page, &leftHalf, SDL_MapRGBA(page->format, 0, 0, 255, 255));
    IMG_SavePNG(page, (folder_ / "Holes_0.png").c_str());
    SDL_FreeSurface(page);
    Write("Holes.json", R"({"pages":["Holes_0.png"],"sprites":{
        "Whole":{"rect":[0,0,4,8]},"Half":{"rect":[0,0,8,8]}}})");
    Window window({.title = "test", .width = 64, .height = 64, .screen = Screen::Dummy});
    SpriteLibrary library(window.Renderer());
    library.LoadFolder(folder_);
    const Sprite* whole = library.Find("Holes", "Whole");
    Painter painter(window.Renderer());
    painter.Begin(Color::FromRgb(red));
    painter.DrawSprite(whole, {}, {0, 0, 16, 16});
    painter.DrawSprite(whole, {}, {16, 0, 16, 16}, Color::White().WithAlpha(0.5f));
    painter.DrawSprite(library.Find("Holes", "Half"), {}, {32, 0, 32, 16});
    // Whether a sprite is opaque depends on its own rectangle, not on the page: Whole covers only
    // the painted half, though the page has holes.
    EXPECT_TRUE(whole->opaque);
    EXPECT_EQ(PixelAt(painter, 8, 8), blue);
    // Half of the red behind, 255 * 0.5, comes through the faded sprite. The shift leaves just the
    // red channel.
    EXPECT_NEAR(PixelAt(painter, 24, 8) >> 16, 127, 2);
    EXPECT_EQ(PixelAt(painter, 36, 8), blue);
    EXPECT_EQ(PixelAt(painter, 60, 8), red);
}

TEST_F(DrawTest, ShowsAFrameOnlyWhenItLooksDifferent) {
    Window window({.title = "test", .width = 64, .height = 64, .screen = Screen::Dummy});
    SpriteLibrary library(window.Renderer());
    library.LoadFolder(folder_);
    Painter painter(window.Renderer());
    const auto draw = [&](float x) {
        painter.Begin();
        painter.DrawSprite(library.Find("Things", "All"), {}, {x, 0, 8, 8});
        painter.DrawRect({}, {100, 0, 8, x}, {});  // beside the screen
        // End tells whether the frame had to be shown. The sprite is looked up by name on each
        // call, so after a reload the new one is drawn.
        return painter.End();
    };
    EXPECT_TRUE(draw(0));
    EXPECT_FALSE(draw(0));
    EXPECT_TRUE(draw(1));
    // The picture looks the same, but comparing texture addresses alone could not tell old from
    // new, so the reload has to count as a change.
    library.LoadFolder(folder_);  // another texture, perhaps at the same address
    EXPECT_TRUE(draw(1));
    EXPECT_FALSE(draw(1));
    SDL_Event uncovered{.type = SDL_WINDOWEVENT};
    uncovered.window.event = SDL_WINDOWEVENT_EXPOSED;
    // What the window showed may be lost once it was covered, so an unchanged frame must be shown
    // again too.
    SDL_PushEvent(&uncovered);
    EXPECT_TRUE(draw(1));
}

TEST_F(DrawTest, PagesRestUntilTheyAreDrawnAgain) {
    Window window({.title = "test", .width = 16, .height = 16, .screen = Screen::Dummy});
    SpriteLibrary library(window.Renderer());
    library.LoadFolder(folder_);
    const Sprite* all = library.Find("Things", "All");
    // With no time allowed, any page not in use goes to rest at once. Its texture shrinks from 8
    // pixels to 1, while the Sprite and the pointer to it stay usable.
    library.RestUnseen(std::chrono::seconds(0));
    int width = 0;
    SDL_QueryTexture(all->page, nullptr, nullptr, &width, nullptr);
    EXPECT_EQ(width, 1);
    Painter painter(window.Renderer());
    // Drawing only collects; BringBack then restores the pages the collected drawing needs, before
    // anything is painted. It returns true only if there was something to restore, so the second
    // round gives false. PixelAt at the end shows that the full picture is back.
    const auto collect = [&] {
        painter.Begin();
        painter.DrawSprite(all, {}, {0, 0, 16, 16});
        return library.BringBack(painter.Collected());
    };
    EXPECT_TRUE(collect());
    EXPECT_FALSE(collect());
    EXPECT_EQ(PixelAt(painter, 2, 14), red);
}

TEST_F(DrawTest, ReleasedSpritesDrawNothing) {
    Window window({.title = "test", .width = 16, .height = 16, .screen = Screen::Dummy});
    SpriteLibrary library(window.Renderer());
    library.LoadFolder(folder_);
    const Sprite* all = library.Find("Things", "All");
    // The pointer is used after the release, so the library has to keep the Sprite itself alive
    // when its texture goes. The painter then leaves it out and the screen stays black.
    library.ReleaseAtlas("Things");
    Painter painter(window.Renderer());
    painter.Begin();
    painter.DrawSprite(all, {}, {0, 0, 16, 16});
    EXPECT_EQ(PixelAt(painter, 4, 4), 0u);
}

TEST_F(DrawTest, TakesPicturesFromOutsideWithinBounds) {
    SpriteLibrary library(nullptr);
    std::string bytes = base::ReadFile(folder_ / "Things_0.png").value();
    // Refers to bytes instead of copying it, so that the loop below can put in a broken picture
    // and call it again. The limit applies to the side: 8 lets the 8 by 8 page in, 7 does not.
    const auto load = [&](int largest) {
        return library.FromPicture(std::as_bytes(std::span(bytes)), largest);
    };
    const Sprite* sprite = load(8);
    ASSERT_NE(sprite, nullptr);
    EXPECT_EQ(sprite->NativeSize(), (Vec2{8, 8}));
    EXPECT_EQ(load(7), nullptr);
    const std::string sound = bytes;
    // A PNG begins with an 8 byte signature and a header chunk of 25 bytes: length 4, type 4, data
    // 13, checksum 4. A chunk may therefore be slipped in at 33.
    constexpr size_t header = 33;
    // The start of a chunk that claims 0x00020000 = 131072 bytes, far more than the file has. The
    // length 8 must be given because the text contains zero bytes.
    const std::string tooLong("\0\2\0\0sRGB", 8);
    for (const std::string& broken :
         {sound.substr(0, sound.size() / 2), sound.substr(0, sound.size() - 12),
          sound.substr(0, header) + tooLong + sound.substr(header), std::string("no picture")}) {
        bytes = broken;
        // The same bytes fail in two manners: null for a picture handed in from outside, an
        // exception for a file of the game's own.
        EXPECT_EQ(load(8), nullptr);
        Write("Things_0.png", broken);
        EXPECT_THROW(LoadPicture(folder_ / "Things_0.png"), std::runtime_error);
    }
}

TEST(Affine, InverseUndoesAndTheChildComesFirst) {
    const Affine parent = Affine::From({10, -4}, 0.7f, {2, 3});
    const Affine child = Affine::Translation({5, 1});
    // Read from the right: the child moves (1, 2) to (6, 3), and only then does the parent apply.
    // The other order would turn and scale the point before moving it.
    const Vec2 point = parent * child * Vec2{1, 2};
    EXPECT_LT(Distance(point, parent * Vec2{6, 3}), 1e-4f);
    EXPECT_LT(Distance(parent.Inverse() * point, {6, 3}), 1e-4f);
    // The angle is in radians here, whereas Transform::SetRotation takes degrees. A quarter turn
    // to the left sends the corner (4, 2) to (-2, 4), so the bounds start at (-2, 0) and width and
    // height change places.
    const Rect bounds = Affine::Rotation(3.14159265f / 2).Bounds({0, 0, 4, 2});
    EXPECT_LT(Distance(bounds.Min(), {-2, 0}), 1e-4f);
    EXPECT_LT(Distance(bounds.Size(), {2, 4}), 1e-4f);
}

}  // namespace
}  // namespace engine
