#pragma once

#include <filesystem>

#include "game/data/tables/table_fault.h"

namespace QX {

// Loads what saved states are read with: the tables, and from then on the templates of the boards. Takes the
// content's folder. Throws like LoadTables.
TableFaults LoadGameData(const std::filesystem::path& content);

}  // namespace QX
