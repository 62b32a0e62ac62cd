#pragma once

#include <cairo.h>

#include <cstdint>
#include <string>
#include <vector>

namespace art {

struct Colour {
    double red = 0, green = 0, blue = 0, alpha = 1;
};

// "#rrggbb" or "#rrggbbaa"; throws for anything else.
Colour ParseColour(const std::string& text);

// A drawing surface with premultiplied pixels, owned by value.
class Picture {
  public:
    Picture() = default;
    Picture(int width, int height);
    Picture(Picture&& other) noexcept;
    Picture& operator=(Picture&& other) noexcept;
    ~Picture();

    int Width() const;
    int Height() const;
    uint32_t* Row(int y);
    const uint32_t* Row(int y) const;
    cairo_surface_t* Surface() const { return surface_; }
    Picture Copy() const;
    // Call after changing pixels through Row.
    void MarkDirty() { cairo_surface_mark_dirty(surface_); }

  private:
    cairo_surface_t* surface_ = nullptr;
};

// Changes of colour that turn one source picture into several relatives.
struct Grading {
    double hue = 0;         // degrees around the colour wheel
    double saturation = 1;  // 0 = grey
    double light = 1;       // factor on all channels
    std::string tint;       // recolour wholly: shadows dark, lights pale
    bool IsPlain() const { return hue == 0 && saturation == 1 && light == 1 && tint.empty(); }
};

Picture LoadWebp(const std::string& path);
// The text of a vector file, with the shared definitions that it takes in and those given.
std::string ReadSvg(const std::string& path, const std::string& definitions = "");
// Draws a vector file at `scale` pixels per unit of its own size.
Picture LoadSvg(const std::string& path, double scale);
// Draws a vector file so that its longer side has `pixels` pixels. `definitions` holds gradients and
// filters that the file may use besides its own.
Picture LoadSvgFitted(const std::string& path, int pixels, const std::string& definitions = "");

struct PlacedPicture {
    Picture picture;
    double x, y;  // of its upper left corner, in pixels
};
// Draws a vector file with `scale` pixels per unit of its view box, and tells where that lies.
PlacedPicture LoadPlacedSvg(const std::string& path, double scale);

void Grade(Picture& picture, const Grading& grading);
// The shape of the picture alone, softened and filled with one colour. `strength` above 1 makes the
// soft edge steeper: a glow turns into an outline.
Picture SoftShape(const Picture& source, int radius, const Colour& colour, double strength);

// Writes pixels with straight alpha. Clear pixels take the colour of their neighbours, so that smooth
// scaling in the game shows no dark rims.
void SavePng(const Picture& picture, const std::string& path);

}  // namespace art
