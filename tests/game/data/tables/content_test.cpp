#include <gtest/gtest.h>

#include "game/data/tables/load_tables.h"

namespace QX {

TEST(Content, TablesAreSound) {
    for (const TableFault& fault : LoadTables("content/tables")) ADD_FAILURE() << fault.ToText();
}

}  // namespace QX
