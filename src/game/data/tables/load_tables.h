#pragma once

#include <filesystem>
#include <functional>

#include "game/data/tables/table_fault.h"

namespace QX {

// Loads every table of the game from a folder of JSON files and checks them. Faults are logged and answered;
// what is sound can be used all the same. Throws when a table is missing or no JSON: then nothing changes.
TableFaults LoadTables(const std::filesystem::path& folder);

// Called after each loading, when rows that somebody remembers are gone.
void OnTablesLoaded(std::function<void()> callback);

}  // namespace QX
