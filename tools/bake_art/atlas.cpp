/*
 * Packs drawn sprites into PNG pages of at most 2048 by 2048 pixels and writes a JSON index that
 * tells where each one lies. WriteAtlas sorts the sprites, gives each a spot on the first page
 * with room for it, and only then paints and saves the pages, each in a thread of its own. The
 * threads share the sprites, pages and spots but merely read them, so they need no lock. The index
 * is written last, once all pages are saved.
 */
#include "atlas.h"

#include <algorithm>
#include <fstream>
#include <future>
#include <nlohmann/json.hpp>
#include <stdexcept>

namespace art {

namespace {

constexpr int kPageSize = 2048;
constexpr int kPadding = 2;  // each sprite repeats its edge this far outwards

// Place sets x and y to the corner of the padded area; WriteAtlas then moves them inwards to the
// corner of the sprite itself.
struct Spot {
    int page = 0, x = 0, y = 0;
};

// One page filled from the top; remembers for each column how far down it is taken.
class Page {
  public:
    // Rests the rectangle on the deepest column below it at each step and takes the highest such
    // place, the leftmost among equals. With columns 0 to 49 taken down to 100 and the rest free,
    // a width of 40 lands at x 52, y 0. When nothing fits, the page and the spot stay as they
    // were.
    bool Place(int width, int height, Spot& spot) {
        int bestX = -1;
        int bestY = kPageSize;
        for (int x = 0; x + width <= kPageSize; x += kStep) {
            const int y = *std::max_element(taken_.begin() + x, taken_.begin() + x + width);
            if (y + height <= kPageSize && y < bestY) {
                bestX = x;
                bestY = y;
            }
        }
        if (bestX < 0) {
            return false;
        }
        // Gaps under the rectangle are given up: its columns all count as taken down to its lower
        // edge.
        std::fill_n(taken_.begin() + bestX, width, bestY + height);
        spot.x = bestX;
        spot.y = bestY;
        usedWidth_ = std::max(usedWidth_, bestX + width);
        usedHeight_ = std::max(usedHeight_, bestY + height);
        return true;
    }
    int UsedWidth() const { return usedWidth_; }
    int UsedHeight() const { return usedHeight_; }

  private:
    static constexpr int kStep = 4;  // finer steps find no better places, only slower
    std::vector<int> taken_ = std::vector<int>(kPageSize, 0);
    int usedWidth_ = 0, usedHeight_ = 0;
};

void Copy(const Picture& sprite, Picture& page, int left, int top) {
    for (int y = -kPadding; y < sprite.Height() + kPadding; ++y) {
        // Clamping repeats the edge: for a height of 10, rows -2 and -1 read row 0, and rows 10
        // and 11 read row 9. Smooth scaling at the rim then meets the sprite's own colours and not
        // a neighbour's.
        const uint32_t* source = sprite.Row(std::clamp(y, 0, sprite.Height() - 1));
        uint32_t* target = page.Row(top + y) + left;
        for (int x = -kPadding; x < sprite.Width() + kPadding; ++x) {
            target[x] = source[std::clamp(x, 0, sprite.Width() - 1)];
        }
    }
}

nlohmann::ordered_json Describe(const DrawnSprite& sprite, const Spot& spot) {
    const Recipe& recipe = *sprite.recipe;
    nlohmann::ordered_json entry{
        {"page", spot.page},
        {"rect", {spot.x, spot.y, sprite.picture.Width(), sprite.picture.Height()}},
        {"pivot", {recipe.pivotX, recipe.pivotY}},
    };
    if (!recipe.border.empty()) {
        for (const double units : recipe.border) {
            // Borders are stored in pixels: 12 units at a scale of 2 become 24. Without a border
            // the entry has no such key.
            entry["border"].push_back(units * recipe.scale);
        }
    }
    entry["scale"] = recipe.scale;
    return entry;
}

}  // namespace

void WriteAtlas(const std::string& atlas, std::vector<const DrawnSprite*> sprites,
                const std::string& folder) {
    // Tall ones first: what follows fills the gaps beside them.
    std::sort(sprites.begin(), sprites.end(), [](const DrawnSprite* a, const DrawnSprite* b) {
        // The negative height puts tall sprites first, and the name decides between equals, so the
        // layout does not depend on the order passed in.
        const auto key = [](const DrawnSprite* s) { return std::pair(-s->picture.Height(), s->name); };
        return key(a) < key(b);
    });
    std::vector<Page> pages;
    std::vector<Spot> spots(sprites.size());
    for (size_t i = 0; i < sprites.size(); ++i) {
        const int width = sprites[i]->picture.Width() + 2 * kPadding;
        const int height = sprites[i]->picture.Height() + 2 * kPadding;
        // Sprites may thus measure up to 2044 a side. Whatever passes fits on an empty page, which
        // is why the result of Place on a new page needs no check.
        if (width > kPageSize || height > kPageSize) {
            throw std::runtime_error(sprites[i]->name + " is larger than an atlas page");
        }
        size_t page = 0;
        while (page < pages.size() && !pages[page].Place(width, height, spots[i])) {
            ++page;
        }
        if (page == pages.size()) {
            pages.emplace_back().Place(width, height, spots[i]);
        }
        spots[i] = {static_cast<int>(page), spots[i].x + kPadding, spots[i].y + kPadding};
    }
    nlohmann::ordered_json index{{"pages", nlohmann::ordered_json::array()},
                                 {"sprites", nlohmann::ordered_json::object()}};
    std::vector<std::future<void>> writing;
    for (size_t page = 0; page < pages.size(); ++page) {
        const std::string file = atlas + "_" + std::to_string(page) + ".png";
        index["pages"].push_back(file);
        // The page number and file name are copied because they change with the loop. The futures
        // are declared after the data used by reference, so even on an exception they wait for
        // their threads before that data goes.
        writing.push_back(std::async(std::launch::async, [&, page, file] {
            Picture picture(pages[page].UsedWidth(), pages[page].UsedHeight());
            for (size_t i = 0; i < sprites.size(); ++i) {
                if (spots[i].page == static_cast<int>(page)) {
                    Copy(sprites[i]->picture, picture, spots[i].x, spots[i].y);
                }
            }
            picture.MarkDirty();
            SavePng(picture, folder + "/" + file);
        }));
    }
    for (std::future<void>& page : writing) {
        // Rethrows here what went wrong in the thread, so no index is written for a page that
        // failed.
        page.get();
    }
    for (size_t i = 0; i < sprites.size(); ++i) {
        index["sprites"][sprites[i]->name] = Describe(*sprites[i], spots[i]);
    }
    std::ofstream file(folder + "/" + atlas + ".json");
    file << index.dump() << "\n";
    // Flushing brings a write error to light now; the destructor would swallow it.
    if (!file.flush()) {
        throw std::runtime_error("cannot write " + folder + "/" + atlas + ".json");
    }
}

}  // namespace art
