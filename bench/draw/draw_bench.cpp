// How long a full board takes to draw, and a picture of what text and sprites look like:
//   bench_draw [picture.png]
#include <SDL.h>

#include <chrono>
#include <cstdio>
#include <string>
#include <vector>

#include "bench/brief.h"
#include "engine/draw/atlas.h"
#include "engine/draw/font.h"
#include "engine/draw/painter.h"
#include "engine/draw/picture.h"
#include "engine/draw/text.h"
#include "engine/draw/window.h"

namespace {

using namespace engine;

// A rounded panel with a light rim, so that stretching and edges can be judged.
std::vector<uint8_t> PanelPixels(int side) {
    // Four bytes for each pixel, row by row, in the order red, green, blue, alpha that the texture
    // in Scene expects.
    std::vector<uint8_t> pixels;
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x) {
            const float radius = static_cast<float>(side) / 4;
            const float half = static_cast<float>(side) / 2;
            // How far the pixel's centre lies beyond the inner square, on each axis; zero along
            // the straight parts. With side 64 the radius is 16, and pixel (0, 0) gets 15.5 on
            // both axes. That is a length of 21.9, so inside is -5.9 and the corner is
            // transparent.
            const Vec2 out{std::max(0.0f, std::abs(static_cast<float>(x) + 0.5f - half) - half + radius),
                           std::max(0.0f, std::abs(static_cast<float>(y) + 0.5f - half) - half + radius)};
            const float inside = radius - out.Length();
            // The rim is the outer 4 pixels. Further in, the shade goes with y from 150 in the
            // first row to 209 in the last one of 64.
            const uint8_t shade = inside < 4 ? 255 : static_cast<uint8_t>(150 + 60 * y / side);
            // The half pixel softens the edge: a centre exactly on the outline gets about half the
            // alpha, one half a pixel further in gets all of it.
            const auto alpha = static_cast<uint8_t>(std::clamp(inside + 0.5f, 0.0f, 1.0f) * 255);
            pixels.insert(pixels.end(), {shade, shade, static_cast<uint8_t>(shade * 3 / 4), alpha});
        }
    return pixels;
}

struct Sample {
    const char* language;
    const char* text;
};

// 직 and 골 aside, the characters 直 and 骨 stand in both the Japanese and the Chinese text: they
// share their code points but are written differently, so the picture shows which language's
// shapes were taken. The Arabic text mixes numbers and brackets into a line that runs from right
// to left.
constexpr Sample samples[] = {
    {"en", "Merge two <color=#ffd040>Wooden Crates</color> for +1,250 coins!"},
    {"ko", "같은 물건 두 개를 합치면 <color=red>새로운 물건</color>이 나와요! 12 / 30"},
    {"th", "รวมของสองชิ้นที่เหมือนกันเพื่อรับของใหม่ที่ดีกว่า ที่นี่ 12 / 30 น้ำผึ้ง"},
    {"ar", "ادمج عنصرين متشابهين 12 / 30 للحصول على 25% مكافأة (جديدة)"},
    {"ja", "同じアイテムを二つ合わせると、新しいアイテムが生まれます。直 骨 12 / 30"},
    {"zh", "合并两个相同的物品，就能得到新的物品。直 骨 12 / 30"},
    {"vi", "Ghép hai vật phẩm giống nhau để nhận phần thưởng"},
    {"ru", "Соедините два одинаковых предмета"},
};

class Scene {
  public:
    // The texture belongs to the renderer given here, so the scene must be gone before that
    // renderer is. In main it is declared last and therefore destroyed first.
    explicit Scene(SDL_Renderer* renderer) {
        constexpr int side = 64;
        std::vector<uint8_t> pixels = PanelPixels(side);
        texture_ = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, side, side);
        SDL_UpdateTexture(texture_, nullptr, pixels.data(), side * 4);
        // The border of 20 is wider than the corner radius of 16, so the round corners lie wholly
        // within the parts that slicing does not stretch.
        panel_ = {.page = texture_,
                  .pageMin = {0, 0},
                  .pageMax = {1, 1},
                  .pixels = {side, side},
                  .pivot = {0.5f, 0.5f},
                  .border = {20, 20, 20, 20},
                  .scale = 1};
    }
    ~Scene() { SDL_DestroyTexture(texture_); }

    // Each text stands twice in a row, at a fixed size with an outline and with bestFit from size
    // 60. Eight rows, 176 apart, go from 1740 to 508 and so stay clear of the shapes around 240.
    void DrawTexts(Painter& painter) {
        float y = 1740;
        for (const Sample& sample : samples) {
            // Must come before the layouts are set. The library is shared, so the last language,
            // ru, still holds when DrawShapes lays out its text.
            FontLibrary::Shared().SetLanguage(sample.language);
            TextStyle style{.size = 44, .bold = true};
            style.outline = {3, Color::FromRgb(0x4a2a10)};
            const Rect area{40, y, 480, 160};
            painter.DrawSprite(&panel_, {}, area, Color::FromRgb(0x70b050), {.mode = SpriteMode::Sliced});
            TextLayout left;
            left.Set(sample.text, style, area.Grown(-16));
            painter.DrawText(left, {});
            TextLayout right;
            const Rect small{560, y, 480, 160};
            painter.DrawSprite(&panel_, {}, small, Color::FromRgb(0xf6e6c8), {.mode = SpriteMode::Sliced});
            right.Set(sample.text, {.size = 60, .bestFit = true, .color = Color::FromRgb(0x5a3a20)},
                      small.Grown(-16));
            painter.DrawText(right, {});
            y -= 176;
        }
    }

    void DrawShapes(Painter& painter) {
        const Affine at = Affine::Translation({100, 240});
        // Columns are 125 apart and the boxes 100 wide, which leaves gaps of 25. Column 7 has its
        // middle at 975 and ends at 1025, within the width of 1080.
        const auto place = [&at](int column) {
            return at * Affine::Translation({static_cast<float>(column) * 125, 0});
        };
        const Rect box = Rect::Around({100, 100});
        painter.DrawSprite(&panel_, place(0), box, {}, {.fill = FillMode::Radial, .fillAmount = 0.7f});
        painter.DrawSprite(&panel_, place(1), box, {}, {.fill = FillMode::Horizontal, .fillAmount = 0.6f});
        painter.DrawSprite(&panel_, place(2), box, {},
                           {.mode = SpriteMode::Sliced, .fill = FillMode::Vertical, .fillAmount = 0.6f});
        painter.DrawSprite(&panel_, place(3), box, {}, {.mode = SpriteMode::Tiled});
        painter.DrawSprite(&panel_, place(4), box, {1, 0.4f, 0.4f, 1}, {.flashAmount = 0.6f});
        painter.DrawSprite(&panel_, place(5) * Affine::Rotation(0.4f), box, {1, 0.4f, 0.4f, 1},
                           {.flipY = true});
        const ParticleQuad sparks[] = {{{-30, 0}, {40, 40}, 0.3f, {1, 0.8f, 0.2f, 0.7f}},
                                       {{20, 10}, {60, 30}, 1.0f, {0.2f, 0.8f, 1, 0.7f}}};
        painter.DrawQuads(&panel_, place(6), sparks, Blend::Additive);
        // The clip is 60 wide and the rectangle 100, so a margin of 20 on each side should be
        // missing in the picture. Without the matching PopClip the texts below would be cut as
        // well.
        painter.PushClip(place(7), Rect::Around({60, 60}));
        painter.DrawRect(place(7), box, Color::FromRgb(0xff8040));
        painter.PopClip();
        TextLayout turned;
        turned.Set("Level 12 up", {.size = 60, .bold = true}, {});
        painter.DrawText(turned, Affine::From({250, 100}, 0.15f, {1.2f, 1.2f}));
        painter.DrawText(turned, Affine::Translation({750, 100}), {}, 7);
    }

    // 63 cells with ground, item, shadow and badges, and as many labels.
    void DrawBoard(Painter& painter, std::vector<TextLayout>& labels) {
        // The sprites go round the 63 cells several times: four on each cell, and a fifth on the
        // first 48. Sprite 100 is cell 37, so column 2 and row 5, at (390, 950).
        for (int i = 0; i < 300; ++i) {
            const Vec2 spot{static_cast<float>(i % 63 % 7) * 150 + 90,
                            static_cast<float>(i % 63 / 7) * 150 + 200};
            painter.DrawSprite(&panel_, Affine::Translation(spot), Rect::Around({130, 130}));
        }
        // Drawn after all the sprites, so that the labels lie on top. Measure passes 60 of them,
        // which leaves the last three cells without one.
        for (size_t i = 0; i < labels.size(); ++i) {
            const Vec2 spot{static_cast<float>(i % 7) * 150 + 90, static_cast<float>(i / 7) * 150 + 200};
            painter.DrawText(labels[i], Affine::Translation(spot));
        }
    }

  private:
    SDL_Texture* texture_;
    Sprite panel_;
};

// Laying out is timed once and apart from the frames, which then draw the same finished layouts
// again and again.
void Measure(Window& window, Painter& painter, Scene& scene) {
    using Clock = std::chrono::steady_clock;
    const auto milliseconds = [](auto duration) {
        return std::chrono::duration<double, std::milli>(duration).count();
    };
    std::vector<TextLayout> labels(60);
    TextStyle style{.size = 30, .bold = true};
    style.outline.width = 2;
    auto start = Clock::now();
    for (size_t i = 0; i < labels.size(); ++i)
        labels[i].Set("Level " + std::to_string(i), style, Rect::Around({120, 40}));
    std::printf("60 texts laid out: %.3f ms\n", milliseconds(Clock::now() - start));

    const int frames = Brief(200, 2);
    Clock::duration collecting{};
    // The ten frames with negative numbers warm up. At frame 0 the clock and the sum start anew,
    // so the division by frames below counts only the others.
    for (int frame = -10; frame < frames; ++frame) {
        if (frame == 0) {
            start = Clock::now();
            collecting = {};
        }
        painter.Begin();
        const auto before = Clock::now();
        scene.DrawBoard(painter, labels);
        painter.End();
        // Begin and Present are left out here but are part of the whole frame time, so the two
        // printed figures differ by them.
        collecting += Clock::now() - before;
        window.Present();
    }
    std::printf("board of 300 sprites, 60 texts: %.2f ms a frame, of it %.3f ms to collect\n",
                milliseconds(Clock::now() - start) / frames, milliseconds(collecting) / frames);
}

}  // namespace

int main(int count, char** arguments) {
    Window window({.title = "bench", .width = 1080, .height = 1920, .screen = Screen::Offscreen});
    Painter painter(window.Renderer());
    Scene scene(window.Renderer());
    if (count > 1) {
        // The picture is saved before End, while the frame is still open. A picture that cannot be
        // written ends the program with 1 before anything is measured.
        painter.Begin(Color::FromRgb(0x3a6a50));
        scene.DrawTexts(painter);
        scene.DrawShapes(painter);
        if (!painter.SavePicture(arguments[1])) return 1;
        painter.End();
        window.Present();
    }
    Measure(window, painter, scene);
    return 0;
}
