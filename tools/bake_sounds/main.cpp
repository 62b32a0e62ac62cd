#include <filesystem>
#include <fstream>
#include <future>
#include <iostream>

#include "recipe.h"

static void Bake(const std::filesystem::path& folder, const std::string& name, const nlohmann::json& recipe) {
    try {
        PlayRecipe(recipe, name).Save(folder / (name + ".wav"));
    } catch (const std::exception& fault) {
        throw std::runtime_error(name + ": " + fault.what());
    }
}

// bake_sounds FOLDER RECIPES...: one sound file for each member of the recipe files.
int main(int count, char** words) {
    try {
        const std::filesystem::path folder = words[1];
        std::filesystem::remove_all(folder);
        std::filesystem::create_directories(folder);
        std::vector<std::future<void>> sounds;
        for (int i = 2; i < count; ++i) {
            std::ifstream file(words[i]);
            const auto recipes = nlohmann::json::parse(file, nullptr, true, true);
            for (const auto& [name, recipe] : recipes.items())
                sounds.push_back(std::async(std::launch::async, Bake, folder, name, recipe));
        }
        for (auto& sound : sounds) sound.get();
        return 0;
    } catch (const std::exception& fault) {
        std::cerr << "bake_sounds: " << fault.what() << "\n";
        return 1;
    }
}
