#pragma once

#include <filesystem>
#include <string>

struct sqlite3;

namespace platform {

// Makes a new store of all the entries that can still be read in an open one, damaged or taken away, and puts
// it in this place. Returns where to find what lay there. The note is a key that the new store holds from its
// beginning. Whenever the program is killed meanwhile, the next start finds the old file still there, or
// finishes the repair.
std::filesystem::path Rescue(sqlite3* source, const std::filesystem::path& file,
                             const std::string& note = "");
void FinishRepair(const std::filesystem::path& file);

}  // namespace platform
