#pragma once

#include <map>
#include <string>
#include <vector>

#include "recipe.h"

namespace art {

// A sprite that is drawn and waits for its place.
struct DrawnSprite {
    std::string name;
    const Recipe* recipe = nullptr;
    Picture picture;
};

// Packs the sprites of one atlas into pages and writes ATLAS.json and ATLAS_0.png, ATLAS_1.png ...
void WriteAtlas(const std::string& atlas, std::vector<const DrawnSprite*> sprites, const std::string& folder);

}  // namespace art
