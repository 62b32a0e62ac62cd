#pragma once

#include <map>
#include <string>
#include <vector>

#include "picture.h"

namespace art {

// Where a layer lies: centre and longer side as fractions of the sprite, y down; turn in degrees.
struct Place {
    double x = 0.5, y = 0.5, size = 0.88, turn = 0;
};

// One picture of a composition. `art` is an emoji character, "part:NAME" (content/art/parts) or
// "sprite:NAME" (another recipe).
struct Layer {
    std::string art;
    std::vector<Place> places;
    bool flip = false;
    double alpha = 1;
    Grading grading;
};

// The sprite that a layer shows; empty for any other kind of art.
std::string SpriteOf(const Layer& layer);

struct Recipe {
    std::string atlas;
    std::string svg;  // a drawing that becomes a sprite as it is; then `layers` is empty
    std::vector<Layer> layers;
    int size = 160;            // pixels; with a view its width
    std::vector<double> view;  // left, top, width, height: the layers lie where their own view boxes say
    bool shadow = true;
    std::string glow;
    double scale = 1;
    double pivotX = 0.5, pivotY = 0.5;
    std::vector<double> border;  // left, bottom, right, top in canvas units
};

// All recipes of content/art by sprite name: those of recipes/*.json, and one for each file in svg/ATLAS/.
// Throws with file and sprite name for anything that it doesn't understand.
std::map<std::string, Recipe> LoadRecipes(const std::string& artFolder);

}  // namespace art
