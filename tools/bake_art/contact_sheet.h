#pragma once

#include <string>
#include <vector>

#include "atlas.h"

namespace art {

// Draws pages for the eye: every item chain as a row from humble to splendid, and all other sprites by
// atlas, each with its name.
void WriteContactSheets(const std::vector<DrawnSprite>& sprites, const std::string& folder);

}  // namespace art
