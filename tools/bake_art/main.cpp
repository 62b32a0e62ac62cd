// Draws every sprite of content/art and packs them into atlases, or into contact sheets for the eye.
//
//   bake_art --source PROJECT --out FOLDER      atlases; does nothing when no input has changed
//   bake_art --source PROJECT --sheets FOLDER   contact sheets

#include <malloc.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <string>

#include "atlas.h"
#include "common/in_parallel.h"
#include "common/read_file.h"
#include "contact_sheet.h"
#include "studio.h"

namespace {

namespace fs = std::filesystem;

using Recipes = std::map<std::string, art::Recipe>;
using AtlasRecipes = std::map<std::string, Recipes>;

void AddFiles(const fs::path& folder, std::vector<fs::path>& files) {
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder)) {
        if (entry.is_regular_file()) {
            files.push_back(entry.path());
        }
    }
}

// The drawings of other atlases that a recipe composes its sprite of.
void AddDrawings(const art::Recipe& recipe, const Recipes& all, std::vector<fs::path>& files) {
    for (const art::Layer& layer : recipe.layers) {
        const auto found = all.find(art::SpriteOf(layer));
        if (found != all.end() && !found->second.svg.empty()) {
            files.emplace_back(found->second.svg);
        }
    }
}

fs::path EmojiFolder(const fs::path& source) {
    return source / "content/art/emoji";
}

// Names and sizes only: reading so many pictures for every atlas would slow down each build.
size_t EmojiStamp(const fs::path& source) {
    size_t stamp = 0;
    if (!fs::exists(EmojiFolder(source))) {
        return stamp;
    }
    for (const fs::directory_entry& entry : fs::directory_iterator(EmojiFolder(source))) {
        stamp += std::hash<std::string>{}(entry.path().filename().string()) ^ entry.file_size();
    }
    return stamp;
}

// Changes whenever something that the atlas is drawn from changes, this program included.
std::string Fingerprint(const fs::path& source, const std::string& atlas, const Recipes& recipes,
                        const Recipes& all) {
    std::vector<fs::path> inputs{"/proc/self/exe"};
    for (const auto& [name, recipe] : recipes) {
        AddDrawings(recipe, all, inputs);
    }
    const fs::path drawings = source / "content/art/svg" / atlas;
    if (fs::exists(drawings)) {
        AddFiles(drawings, inputs);
    }
    const auto isComposed = [](const auto& named) { return named.second.svg.empty(); };
    const bool isAnyComposed = std::any_of(recipes.begin(), recipes.end(), isComposed);
    if (isAnyComposed) {
        AddFiles(source / "content/art/recipes", inputs);
        AddFiles(source / "content/art/parts", inputs);
    }
    std::sort(inputs.begin(), inputs.end());
    size_t fingerprint = 0;
    for (const fs::path& input : inputs) {
        const std::string text = input.extension() == ".svg" ? art::ReadSvg(input.string()) : ReadFile(input);
        const std::string content = input.lexically_relative(source).string() + '\n' + text;
        fingerprint = fingerprint * 1099511628211u + std::hash<std::string>{}(content);
    }
    if (isAnyComposed) {
        fingerprint += EmojiStamp(source);
    }
    return std::to_string(fingerprint);
}

// `all` may hold more recipes, which those to draw refer to.
std::vector<art::DrawnSprite> DrawAll(const Recipes& recipes, const Recipes& all, const fs::path& source) {
    const art::Studio studio(all, (source / "content/art").string(), EmojiFolder(source).string());
    std::vector<art::DrawnSprite> sprites;
    for (const auto& [name, recipe] : recipes) {
        sprites.push_back({name, &recipe, {}});
    }
    InParallel(sprites.size(), [&](size_t i) { sprites[i].picture = studio.Draw(sprites[i].name); });
    return sprites;
}

// Removes the files of an atlas, so that no page of an earlier bake stays behind.
void RemoveAtlas(const fs::path& out, const std::string& atlas) {
    for (const fs::directory_entry& entry : fs::directory_iterator(out)) {
        const std::string name = entry.path().filename().string();
        if (name.starts_with(atlas + ".") || name.starts_with(atlas + "_")) {
            fs::remove(entry.path());
        }
    }
}

// The rooms and their speakers travel in bundles of their own; the game loads all others at its start.
fs::path FolderOf(const std::string& atlas, const fs::path& out) {
    const bool isBundled = atlas.starts_with("episodeatlas_") || atlas == "cutscenecharacteratlas";
    return isBundled ? out / "bundles" : out;
}

void RemoveForeign(const fs::path& folder, const AtlasRecipes& atlases) {
    for (const fs::directory_entry& entry : fs::directory_iterator(folder)) {
        const std::string name = entry.path().stem().string();
        const bool isKnown = atlases.contains(name) || atlases.contains(name.substr(0, name.rfind('_')));
        if (entry.is_regular_file() && !isKnown) {
            fs::remove(entry.path());
        }
    }
}

void Bake(const fs::path& source, const fs::path& out) {
    const Recipes all = art::LoadRecipes((source / "content/art").string());
    AtlasRecipes atlases;
    for (const auto& [name, recipe] : all) {
        atlases[recipe.atlas].emplace(name, recipe);
    }
    fs::create_directories(out / "bundles");
    RemoveForeign(out, atlases);
    RemoveForeign(out / "bundles", atlases);
    Recipes changed;
    std::map<std::string, std::string> fingerprints;
    for (const auto& [atlas, recipes] : atlases) {
        const std::string fingerprint = Fingerprint(source, atlas, recipes, all);
        if (ReadFile(FolderOf(atlas, out) / (atlas + ".stamp")) != fingerprint) {
            fingerprints[atlas] = fingerprint;
            changed.insert(recipes.begin(), recipes.end());
        }
    }
    const std::vector<art::DrawnSprite> sprites = DrawAll(changed, all, source);
    std::map<std::string, std::vector<const art::DrawnSprite*>> members;
    for (const art::DrawnSprite& sprite : sprites) {
        members[sprite.recipe->atlas].push_back(&sprite);
    }
    for (const auto& [atlas, fingerprint] : fingerprints) {
        const fs::path folder = FolderOf(atlas, out);
        RemoveAtlas(folder, atlas);
        art::WriteAtlas(atlas, members[atlas], folder.string());
        std::ofstream(folder / (atlas + ".stamp")) << fingerprint;
        std::printf("%s: %zu sprites drawn\n", atlas.c_str(), members[atlas].size());
    }
}

void DrawSheets(const fs::path& source, const fs::path& folder) {
    const Recipes recipes = art::LoadRecipes((source / "content/art").string());
    fs::create_directories(folder);
    art::WriteContactSheets(DrawAll(recipes, recipes, source), folder.string());
    std::printf("contact sheets are in %s\n", folder.c_str());
}

// Drawing asks for large surfaces thousands of times. Fetching each from the system and giving it back
// takes many times longer than the drawing itself, so the memory stays in one pool.
void KeepMemory() {
    mallopt(M_ARENA_MAX, 1);
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
    mallopt(M_TRIM_THRESHOLD, 2147483647);
    mallopt(M_TOP_PAD, 64 << 20);
}

}  // namespace

int main(int argc, char** argv) {
    KeepMemory();
    std::map<std::string, std::string> options;
    for (int i = 1; i + 1 < argc; i += 2) {
        options[argv[i]] = argv[i + 1];
    }
    try {
        if (options.contains("--source") && options.contains("--out")) {
            Bake(fs::absolute(options["--source"]), options["--out"]);
        } else if (options.contains("--source") && options.contains("--sheets")) {
            DrawSheets(fs::absolute(options["--source"]), options["--sheets"]);
        } else {
            std::fprintf(stderr, "usage: bake_art --source PROJECT (--out FOLDER | --sheets FOLDER)\n");
            return 2;
        }
    } catch (const std::exception& error) {
        std::fprintf(stderr, "bake_art: %s\n", error.what());
        return 1;
    }
    return 0;
}
