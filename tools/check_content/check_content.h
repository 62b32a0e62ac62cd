#pragma once

#include <filesystem>
#include <set>
#include <string>

namespace QX {

struct ContentFolders {
    std::filesystem::path Content;
    std::filesystem::path Baked;    // atlases and sounds, as the build made them of the content
    std::filesystem::path Sources;  // of the game: they name terms too
};

// "tables/Shop.json: Coins_1: Cost: ..." each: file, place and what is wrong.
using ContentFaults = std::set<std::string>;

// Reads everything that authors write, with the game's own readers, and tells all that is wrong in it.
ContentFaults CheckContent(const ContentFolders& folders);

}  // namespace QX
