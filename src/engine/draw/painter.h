#pragma once

#include <climits>
#include <filesystem>
#include <span>
#include <vector>

#include "engine/draw/frame_output.h"
#include "engine/draw/glyph_cache.h"
#include "engine/draw/math.h"
#include "engine/draw/recorded_frame.h"
#include "engine/draw/sprite.h"

namespace engine {

class TextLayout;

enum class SpriteMode {
    Simple,  // stretched over the area
    Sliced,  // corners keep their size, see SpriteBorder
    Tiled,   // repeated at native size from the lower left corner
};

enum class FillMode {
    None,
    Horizontal,  // from the left
    Vertical,    // from below
    Radial,      // clockwise from the top
};

struct SpriteOptions {
    SpriteMode mode = SpriteMode::Simple;
    FillMode fill = FillMode::None;
    float fillAmount = 1;
    bool fillFromEnd = false;  // from the right, from above, counter-clockwise
    bool hollow = false;       // a sliced one without its middle: for frames around something that covers it
    bool flipX = false;
    bool flipY = false;
    Blend blend = Blend::Normal;
    // Lights the picture up; 0 = as it is.
    float flashAmount = 0;
    Color flashColor = Color::White();
};

// One particle: a turned rectangle around its centre.
struct ParticleQuad {
    Vec2 center = {};
    Vec2 size = {};
    float radians = 0;
    Color color = {};
};

// Draws one frame. Coordinates are screen pixels after the given transform, y up, origin in the lower left
// corner. Neighbouring draws that share a texture become one call; order of calls is order on the screen.
// All of it is collected first: only what differs from the last frame is drawn in the end.
class Painter {
  public:
    explicit Painter(SDL_Renderer* renderer);
    ~Painter();
    Painter(const Painter&) = delete;
    Painter& operator=(const Painter&) = delete;

    void Begin(Color background = Color::Black());
    const RecordedFrame& Collected();  // since Begin
    // Draws what was collected. False when the screen shows it already: there is nothing to present then.
    bool End();
    // How far a part of the picture went since the last frame, in pixels.
    int LongestMove() const { return output_.LongestMove(); }
    // In place of End: writes the frame as PNG too, before it is presented. False when it cannot be written.
    bool SavePicture(const std::filesystem::path& file);

    // `area` is the rectangle in the transform's own space that the sprite covers. A null sprite, or a
    // released one, draws nothing.
    void DrawSprite(const Sprite* sprite, const Affine& transform, const Rect& area, Color color = {},
                    const SpriteOptions& options = {});
    void DrawRect(const Affine& transform, const Rect& area, Color color, Blend blend = Blend::Normal);
    // `visibleCharacters`: only the first ones, for text that appears letter by letter.
    void DrawText(const TextLayout& layout, const Affine& transform, Color tint = {},
                  int visibleCharacters = INT_MAX);
    void DrawQuads(const Sprite* sprite, const Affine& transform, std::span<const ParticleQuad> quads,
                   Blend blend = Blend::Normal);

    // Only what lies within this and all outer clips is drawn. A turned clip counts with its bounds.
    void PushClip(const Affine& transform, const Rect& area);
    void PopClip();

  private:
    // A rectangle of a sprite's area with its part of the texture; `min` belongs to the lower left corner.
    struct Patch {
        Rect area;
        Vec2 textureMin;
        Vec2 textureMax;
    };

    // One pass over a text: its outline or the letters themselves.
    struct GlyphRow {
        Affine transform;
        Color tint;
        int visible = 0;
        GlyphForm form;
        float unitsPerPixel = 1;
        bool onPixels = false;
        const Color* color = nullptr;  // null: each letter's own
    };

    void CollectPatches(const Sprite& sprite, const Rect& area, const SpriteOptions& options);
    void CollectSliced(const Sprite& sprite, const Rect& area, bool hollow);
    void CollectTiled(const Sprite& sprite, const Rect& area);
    void CutPatches(const Rect& area, const SpriteOptions& options);
    void AddPatches(const Affine& transform, const Rect& area, Color color, const SpriteOptions& options);
    void AddRadial(const Affine& transform, const Patch& patch, Color color, const SpriteOptions& options);
    void DrawGlyphs(const TextLayout& layout, const GlyphRow& row);

    void UseTexture(SDL_Texture* texture, Blend blend);
    void AddQuad(const Vec2 (&corners)[4], const Vec2 (&texture)[4], Color color);
    void AddPatch(const Affine& transform, const Patch& patch, Color color);
    bool Outside(const Rect& bounds) const;
    void Flush();
    SDL_Rect ClipInPixels() const;

    SDL_Renderer* renderer_;
    GlyphCache glyphs_;
    Vec2 screen_;
    std::vector<Rect> clips_;
    // The batch being collected.
    SDL_Texture* texture_ = nullptr;
    Blend blend_ = Blend::Normal;
    // New letters go onto their texture while the frame is collected, and drawing must not have begun by
    // then, or it would have to end before each of them.
    RecordedFrame frame_;
    size_t collected_ = 0;  // vertices that belong to batches
    FrameOutput output_;
    std::vector<Patch> patches_;
};

}  // namespace engine
