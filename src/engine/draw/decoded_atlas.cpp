/*
 * Turns an atlas description in JSON and the pictures beside it into sprites whose places on their
 * pages are checked. Pages come first: each is measured, and its decoding starts on a thread of
 * its own while the sprites are read against the measured sizes. Only then are the pixels
 * collected, compared with those sizes and searched for transparent spots. A std::exception on the
 * way reaches the caller as a std::runtime_error that begins with the path of the description.
 */
#include "engine/draw/decoded_atlas.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <future>
#include <nlohmann/json.hpp>
#include <stdexcept>

namespace engine {
namespace {

using Json = nlohmann::json;

Vec2 ReadVec2(const Json& json) {
    return {json.at(0).get<float>(), json.at(1).get<float>()};
}

// Sprites are read pixel by pixel below: they lie on whole ones, all of them on the page.
bool LiesOnPage(Vec2 corner, Vec2 end, Vec2 page) {
    const auto isWhole = [](Vec2 point) {
        return std::floor(point.x) == point.x && std::floor(point.y) == point.y;
    };
    return isWhole(corner) && isWhole(end) && corner.x >= 0 && corner.y >= 0 && corner.x < end.x &&
           corner.y < end.y && end.x <= page.x && end.y <= page.y;
}

// The rect holds left, top, width and height in pixels; the page corners become fractions of the
// page. On a page of 100 x 200 the rect 10, 20, 30, 40 gives pageMin 0.1, 0.1 and pageMax 0.4,
// 0.3.
Sprite ReadSprite(const Json& json, Vec2 pageSize) {
    const Json& rect = json.at("rect");
    const Vec2 corner = ReadVec2(rect);
    Sprite sprite;
    sprite.pixels = {rect.at(2).get<float>(), rect.at(3).get<float>()};
    const Vec2 end = corner + sprite.pixels;
    if (!LiesOnPage(corner, end, pageSize)) throw std::runtime_error("a sprite must lie on its page");
    sprite.pageMin = corner / pageSize;
    sprite.pageMax = end / pageSize;
    if (json.contains("pivot")) sprite.pivot = ReadVec2(json["pivot"]);
    if (json.contains("border")) {
        const Json& border = json["border"];
        sprite.border = {border.at(0).get<float>(), border.at(1).get<float>(), border.at(2).get<float>(),
                         border.at(3).get<float>()};
    }
    sprite.scale = json.value("scale", 1.0f);
    if (sprite.scale <= 0) throw std::runtime_error("a scale must be above zero");
    return sprite;
}

// Expects four bytes per pixel with alpha as the last. The fractions are rounded back to pixels,
// since a product such as 2.9999 would otherwise be cut down to 2.
bool IsOpaque(const Sprite& sprite, const SDL_Surface& page) {
    const auto whole = [](float pixels) { return static_cast<int>(std::lround(pixels)); };
    const int left = whole(sprite.pageMin.x * static_cast<float>(page.w));
    const int top = whole(sprite.pageMin.y * static_cast<float>(page.h));
    for (int y = top; y < top + whole(sprite.pixels.y); ++y) {
        const auto* row = static_cast<const uint8_t*>(page.pixels) + y * page.pitch;
        for (int x = left; x < left + whole(sprite.pixels.x); ++x)
            if (row[x * 4 + 3] != 255) return false;
    }
    return true;
}

DecodedAtlas::Page MeasurePage(const std::filesystem::path& folder, const std::string& picture) {
    // A name with a folder in it, such as "sub/a.png", differs from its file name "a.png" and is
    // refused.
    if (std::filesystem::path(picture).filename() != picture)
        throw std::runtime_error("a page must lie beside its atlas");
    const Vec2 size = PictureSize(folder / picture);
    if (std::max(size.x, size.y) > LargestSide) throw std::runtime_error("a page is too large");
    return {.size = size};
}

DecodedAtlas Decode(const std::filesystem::path& description, bool withPages) {
    DecodedAtlas atlas{.name = description.stem()};
    std::ifstream file(description);
    const Json json = Json::parse(file);
    std::vector<std::future<SurfaceOwner>> decoding;
    for (const auto& page : json.at("pages")) {
        const std::filesystem::path folder = description.parent_path();
        atlas.pages.push_back(MeasurePage(folder, page.get<std::string>()));
        if (withPages)
            decoding.push_back(std::async(std::launch::async, LoadPicture, folder / page.get<std::string>()));
    }
    for (const auto& [name, sprite] : json.at("sprites").items()) {
        // Without a number the sprite lies on the first page. A negative one turns into a huge
        // size_t, which the check below refuses.
        const size_t page = sprite.value("page", size_t{0});
        if (page >= atlas.pages.size()) throw std::runtime_error("no page for the sprite " + name);
        atlas.sprites.push_back({name, page, ReadSprite(sprite, atlas.pages.at(page).size)});
    }
    // get() waits for the thread and throws again what LoadPicture threw there. Without pages the
    // list is empty.
    for (size_t i = 0; i < decoding.size(); ++i) {
        DecodedAtlas::Page& page = atlas.pages[i];
        page.pixels = decoding[i].get();
        // The sprites were checked against the measured size: in a smaller picture IsOpaque would
        // read past the pixels.
        if (Vec2(page.pixels->w, page.pixels->h) != page.size)
            throw std::runtime_error("a page is not what it says");
    }
    // Has to follow the loop above, which fills in the pixels. Without pages they are null, and
    // IsOpaque is not called.
    for (auto& [name, page, sprite] : atlas.sprites)
        sprite.opaque = withPages && IsOpaque(sprite, *atlas.pages[page].pixels);
    return atlas;
}

}  // namespace

DecodedAtlas DecodeAtlas(const std::filesystem::path& description, bool withPages) {
    try {
        return Decode(description, withPages);
    } catch (const std::exception& error) {
        throw std::runtime_error(description.string() + ": " + error.what());
    }
}

}  // namespace engine
