#pragma once

#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

// An empty temporary folder, which the caller removes.
inline std::string NewFolder() {
    std::string name = (std::filesystem::temp_directory_path() / "thatchwood-XXXXXX").string();
    if (!mkdtemp(name.data())) throw std::runtime_error("no temporary folder can be made");
    return name;
}
