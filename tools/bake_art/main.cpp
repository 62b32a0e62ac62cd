// Draws every sprite of content/art and packs them into atlases, or into contact sheets for the eye.
//
//   bake_art --source PROJECT --out FOLDER      atlases; does nothing when no input has changed
//   bake_art --source PROJECT --sheets FOLDER   contact sheets

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <functional>
#include <iterator>
#include <string>
#include <thread>

#include "atlas.h"
#include "contact_sheet.h"
#include "studio.h"

namespace {

namespace fs = std::filesystem;

std::string ReadFile(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

// Changes whenever a drawing, a recipe, the picture package or this program changes.
std::string Fingerprint(const fs::path& source) {
    std::vector<fs::path> inputs{source / "package-lock.json", "/proc/self/exe"};
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(source / "content/art")) {
        if (entry.is_regular_file()) {
            inputs.push_back(entry.path());
        }
    }
    std::sort(inputs.begin(), inputs.end());
    size_t fingerprint = 0;
    for (const fs::path& input : inputs) {
        const std::string content = input.lexically_relative(source).string() + '\n' + ReadFile(input);
        fingerprint = fingerprint * 1099511628211u + std::hash<std::string>{}(content);
    }
    return std::to_string(fingerprint);
}

// Runs the job for each index on all cores; passes the first failure on.
void InParallel(size_t count, const std::function<void(size_t)>& job) {
    std::atomic<size_t> next = 0;
    std::atomic<bool> failed = false;
    std::exception_ptr failure;
    const auto work = [&] {
        for (size_t i = next++; i < count; i = next++) {
            try {
                job(i);
            } catch (...) {
                if (!failed.exchange(true)) {
                    failure = std::current_exception();
                }
            }
        }
    };
    {
        std::vector<std::jthread> workers;
        for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i) {
            workers.emplace_back(work);
        }
    }
    if (failure) {
        std::rethrow_exception(failure);
    }
}

std::vector<art::DrawnSprite> DrawAll(const std::map<std::string, art::Recipe>& recipes,
                                      const fs::path& source) {
    const fs::path pictures = source / "node_modules/@lobehub/fluent-emoji-3d/assets";
    const art::Studio studio(recipes, (source / "content/art").string(), pictures.string());
    std::vector<art::DrawnSprite> sprites;
    for (const auto& [name, recipe] : recipes) {
        sprites.push_back({name, &recipe, {}});
    }
    InParallel(sprites.size(), [&](size_t i) { sprites[i].picture = studio.Draw(sprites[i].name); });
    return sprites;
}

void WriteAtlases(const std::vector<art::DrawnSprite>& sprites, const fs::path& out) {
    std::map<std::string, std::vector<const art::DrawnSprite*>> atlases;
    for (const art::DrawnSprite& sprite : sprites) {
        atlases[sprite.recipe->atlas].push_back(&sprite);
    }
    std::vector<std::string> names;
    for (const auto& [name, members] : atlases) {
        names.push_back(name);
    }
    InParallel(names.size(), [&](size_t i) { art::WriteAtlas(names[i], atlases[names[i]], out.string()); });
}

void Bake(const fs::path& source, const fs::path& out) {
    const fs::path stamp = out / "inputs.stamp";
    const std::string fingerprint = Fingerprint(source);
    if (fs::exists(stamp) && ReadFile(stamp) == fingerprint) {
        return;
    }
    const auto recipes = art::LoadRecipes((source / "content/art").string());
    const auto sprites = DrawAll(recipes, source);
    fs::remove_all(out);  // pages of an earlier bake that are no longer needed
    fs::create_directories(out);
    WriteAtlases(sprites, out);
    std::ofstream(stamp) << fingerprint;
    std::printf("%zu sprites drawn\n", sprites.size());
}

void DrawSheets(const fs::path& source, const fs::path& folder) {
    const auto recipes = art::LoadRecipes((source / "content/art").string());
    fs::create_directories(folder);
    art::WriteContactSheets(DrawAll(recipes, source), folder.string());
    std::printf("contact sheets are in %s\n", folder.c_str());
}

}  // namespace

int main(int argc, char** argv) {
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
