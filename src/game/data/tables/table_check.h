#pragma once

#include "game/data/tables/table_fault.h"

namespace QX {

// Looks through the loaded tables for what would break the game later: names of items, rows and quests that
// do not exist, lists that should be as long as one another, numbers that cannot be meant.
void CheckTables(TableFaults& faults);

}  // namespace QX
