/*
 * Reads the JSON recipes and the folders of drawings into one map from sprite name to Recipe.
 * LoadRecipes first loads the named arrangements, since layers may refer to them, then the recipe
 * files, then the SVG folders. Each recipe starts from the defaults of its file, and ReadRecipe,
 * ReadLayer and ReadPlaces fill it in from the outside inwards, accepting short forms at each
 * level. Mistakes throw, and the outer functions add the file and sprite to the message on the way
 * up.
 */
#include "recipe.h"

#include <algorithm>
#include <filesystem>
#include <nlohmann/json.hpp>
#include <set>
#include <stdexcept>

#include "common/read_file.h"

namespace art {

namespace {

using nlohmann::json;
namespace fs = std::filesystem;

using Arrangements = std::map<std::string, std::vector<Place>>;
using Recipes = std::map<std::string, Recipe>;

// A misspelt field would silently change nothing.
void RefuseUnknownFields(const json& object, const std::set<std::string>& known) {
    for (const auto& [key, value] : object.items()) {
        if (!known.contains(key)) {
            throw std::runtime_error("unknown field \"" + key + "\"");
        }
    }
}

// Numbers fill the fields from the left in the order x, y, size, turn, and those left out keep the
// standard: [0.3, 0.7] moves a layer without changing its size or turn. Numbers beyond the fourth
// are ignored.
Place ReadPlace(const json& numbers, const Place& standard) {
    Place place = standard;
    double* const fields[] = {&place.x, &place.y, &place.size, &place.turn};
    for (size_t i = 0; i < numbers.size() && i < std::size(fields); ++i) {
        *fields[i] = numbers[i].get<double>();
    }
    return place;
}

// Takes three forms: the name of an arrangement, one flat list of numbers for a single place, or a
// list of such lists. An empty list gives no places at all.
std::vector<Place> ReadPlaces(const json& value, const Place& standard, const Arrangements& arrangements) {
    if (value.is_string()) {
        // An arrangement is used as it is, so the size and turn of the layer don't reach it. An
        // unknown name throws.
        return arrangements.at(value.get<std::string>());
    }
    // The test for emptiness has to come first, because a constant array must not be indexed
    // beyond its end.
    if (!value.empty() && value[0].is_number()) {
        return {ReadPlace(value, standard)};
    }
    std::vector<Place> places;
    for (const json& numbers : value) {
        places.push_back(ReadPlace(numbers, standard));
    }
    return places;
}

// A bare string is short for a layer with this art and default settings. In the long form, size
// and turn act as the standard for places that don't give their own.
Layer ReadLayer(const json& value, const Arrangements& arrangements) {
    Layer layer;
    if (value.is_string()) {
        layer.art = value.get<std::string>();
        layer.places = {Place{}};
    } else {
        RefuseUnknownFields(
            value, {"art", "at", "size", "turn", "flip", "alpha", "hue", "saturation", "light", "tint"});
        layer.art = value.at("art").get<std::string>();
        Place standard;
        standard.size = value.value("size", standard.size);
        standard.turn = value.value("turn", standard.turn);
        layer.places = value.contains("at") ? ReadPlaces(value["at"], standard, arrangements)
                                            : std::vector<Place>{standard};
        layer.flip = value.value("flip", false);
        layer.alpha = value.value("alpha", 1.0);
        layer.grading = {value.value("hue", 0.0), value.value("saturation", 1.0), value.value("light", 1.0),
                         value.value("tint", "")};
    }
    // Parts are drawn on the whole square of a sprite, so that they fit each other unplaced.
    const bool isWhole = layer.art.starts_with("part:") || layer.art.starts_with("sprite:");
    // Only without an "at" or "size" does the default of 0.88 give way to 1, so "part:leaf" fills
    // the square while an emoji keeps its margin. Both cases have created exactly one place, so
    // front() is valid.
    if (isWhole && (value.is_string() || (!value.contains("at") && !value.contains("size")))) {
        layer.places.front().size = 1;
    }
    return layer;
}

// Shared by recipes and by the sidecar of an SVG folder. Fields that are missing keep what the
// recipe already holds, such as the scale set for the whole file.
void ReadFrame(const json& value, Recipe& recipe) {
    recipe.scale = value.value("scale", recipe.scale);
    if (value.contains("pivot")) {
        recipe.pivotX = value["pivot"].at(0).get<double>();
        recipe.pivotY = value["pivot"].at(1).get<double>();
    }
    if (value.contains("border")) {
        recipe.border = value["border"].get<std::vector<double>>();
        if (recipe.border.size() != 4) {
            throw std::runtime_error("a border has four numbers: left, bottom, right, top");
        }
    }
}

Recipe ReadRecipe(const json& value, const Recipe& standard, const Arrangements& arrangements) {
    Recipe recipe = standard;
    // An object without "layers" is itself a single layer, and ReadLayer then checks its fields. A
    // string or an array has no options either, and the defaults of the file apply.
    const bool hasOptions = value.is_object() && value.contains("layers");
    if (hasOptions) {
        RefuseUnknownFields(value, {"layers", "view", "size", "shadow", "glow", "scale", "pivot", "border"});
        recipe.size = value.value("size", recipe.size);
        recipe.shadow = value.value("shadow", recipe.shadow);
        recipe.view = value.value("view", recipe.view);
        // An empty view is valid and means an ordinary composition.
        if (!recipe.view.empty() && recipe.view.size() != 4) {
            throw std::runtime_error("a view has four numbers: left, top, width, height");
        }
        recipe.glow = value.value("glow", "");
        ReadFrame(value, recipe);
    }
    // Both sides are references to existing JSON, so nothing is copied. The value of "layers" may
    // again be an array or a single layer.
    const json& layers = hasOptions ? value["layers"] : value;
    if (layers.is_array()) {
        for (const json& layer : layers) {
            recipe.layers.push_back(ReadLayer(layer, arrangements));
        }
    } else {
        recipe.layers.push_back(ReadLayer(layers, arrangements));
    }
    return recipe;
}

void Add(Recipes& recipes, const std::string& name, Recipe recipe) {
    // Sprite names are shared by all atlases and both kinds of source. emplace leaves an existing
    // entry alone and reports it, so a second recipe cannot silently replace the first.
    if (!recipes.emplace(name, std::move(recipe)).second) {
        throw std::runtime_error("two recipes for this sprite");
    }
}

void AddRecipeFile(const fs::path& path, const Arrangements& arrangements, Recipes& recipes) {
    const json file = ReadJson(path);
    // Carries the settings of the whole file; ReadRecipe copies it for each sprite and overrides
    // what that sprite names.
    Recipe standard;
    if (!file.contains("atlas") || !file.contains("sprites")) {
        throw std::runtime_error(path.string() + ": a recipe file names its \"atlas\" and its \"sprites\"");
    }
    standard.atlas = file["atlas"].get<std::string>();
    standard.size = file.value("size", standard.size);
    standard.scale = file.value("scale", standard.scale);
    standard.shadow = file.value("shadow", standard.shadow);
    for (const auto& [name, value] : file.at("sprites").items()) {
        try {
            Add(recipes, name, ReadRecipe(value, standard, arrangements));
        } catch (const std::exception& error) {
            throw std::runtime_error(path.string() + ": " + name + ": " + error.what());
        }
    }
}

// Each drawing becomes a sprite named after its file, in an atlas named after the folder.
// Subfolders are searched but don't show in the name, so equal file names in two of them clash in
// Add.
void AddSvgFolder(const fs::path& folder, Recipes& recipes) {
    const fs::path sidecar = folder / "sprites.json";
    json frames = fs::exists(sidecar) ? ReadJson(sidecar) : json::object();
    // Holds the sidecar's names that have not met a drawing yet. What is left after the walk is an
    // entry for a missing or renamed file, which would otherwise be ignored without a word.
    std::set<std::string> unused;
    for (const auto& [name, frame] : frames.items()) {
        unused.insert(name);
    }
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder)) {
        if (entry.path().extension() != ".svg") {
            continue;
        }
        const std::string name = entry.path().stem().string();
        try {
            Recipe recipe;
            recipe.atlas = folder.filename().string();
            recipe.svg = entry.path().string();
            if (frames.contains(name)) {
                RefuseUnknownFields(frames[name], {"scale", "pivot", "border"});
                ReadFrame(frames[name], recipe);
                unused.erase(name);
            }
            Add(recipes, name, std::move(recipe));
        } catch (const std::exception& error) {
            throw std::runtime_error(entry.path().string() + ": " + error.what());
        }
    }
    if (!unused.empty()) {
        throw std::runtime_error(sidecar.string() + ": no drawing for \"" + *unused.begin() + "\"");
    }
}

Arrangements LoadArrangements(const fs::path& path) {
    Arrangements arrangements;
    const json file = ReadJson(path);
    for (const auto& [name, places] : file.items()) {
        // The unfinished map is passed in, so an arrangement can be an alias of one read before
        // it. The JSON library sorts keys, so "trio" may name "pair", but "pair" naming "trio"
        // throws.
        arrangements[name] = ReadPlaces(places, Place{}, arrangements);
    }
    return arrangements;
}

}  // namespace

// Gives "tree" for "sprite:tree" and an empty string for "part:leaf" or an emoji.
std::string SpriteOf(const Layer& layer) {
    constexpr std::string_view prefix = "sprite:";
    return layer.art.starts_with(prefix) ? layer.art.substr(prefix.size()) : "";
}

Recipes LoadRecipes(const std::string& artFolder) {
    const fs::path folder = artFolder;
    const fs::path arrangementFile = folder / "recipes/arrangements.json";
    const Arrangements arrangements = LoadArrangements(arrangementFile);
    Recipes recipes;
    for (const fs::directory_entry& entry : fs::directory_iterator(folder / "recipes")) {
        // The arrangements lie in the same folder but have another structure, and AddRecipeFile
        // would refuse them for lacking an atlas.
        if (entry.path().extension() == ".json" && entry.path() != arrangementFile) {
            AddRecipeFile(entry.path(), arrangements, recipes);
        }
    }
    for (const fs::directory_entry& entry : fs::directory_iterator(folder / "svg")) {
        // Drawings that lie directly in svg/ belong to no atlas and are passed over.
        if (entry.is_directory()) {
            AddSvgFolder(entry.path(), recipes);
        }
    }
    return recipes;
}

}  // namespace art
