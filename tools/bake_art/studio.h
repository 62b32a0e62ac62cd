#pragma once

#include <map>
#include <string>

#include "recipe.h"

namespace art {

// Draws sprites from their recipes. Holds only inputs: many threads may draw at once.
class Studio {
  public:
    Studio(const std::map<std::string, Recipe>& recipes, std::string artFolder, std::string emojiFolder);

    Picture Draw(const std::string& name) const;

  private:
    Picture View(const Recipe& recipe) const;
    Picture Compose(const Recipe& recipe, int size, int depth) const;
    Picture Source(const std::string& art, int pixels, int depth) const;
    void Place(cairo_t* canvas, const Layer& layer, int size, int depth) const;
    std::string EmojiPath(const std::string& character) const;

    const std::map<std::string, Recipe>& recipes_;
    std::string artFolder_;
    std::string emojiFolder_;
    std::string materials_;
};

}  // namespace art
