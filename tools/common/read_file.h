#pragma once

#include <filesystem>
#include <fstream>
#include <iterator>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <string>

// Empty when there is no such file.
inline std::string ReadFile(const std::filesystem::path& path) {
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

// Throws std::runtime_error, with the file's name, for what is no JSON.
inline nlohmann::json ReadJson(const std::filesystem::path& path) {
    try {
        return nlohmann::json::parse(ReadFile(path));
    } catch (const nlohmann::json::exception& error) {
        throw std::runtime_error(path.string() + ": " + error.what());
    }
}
