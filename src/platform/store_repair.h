#pragma once

#include <filesystem>

namespace platform {

// Puts a store of all the entries that can still be read in the place of a damaged one, and that one aside.
// Returns where it lies now. Whenever the program is killed meanwhile, the next start finds the damaged file
// still there, or finishes the repair.
std::filesystem::path Repair(const std::filesystem::path& file);
void FinishRepair(const std::filesystem::path& file);

}  // namespace platform
