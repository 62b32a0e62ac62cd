#pragma once

#include <string>
#include <vector>

namespace QX {

// Something wrong in the authored tables, and where.
struct TableFault {
    std::string Table;
    std::string Row;
    std::string Column;
    std::string Message;

    std::string ToText() const { return Table + ": " + Row + ": " + Column + ": " + Message; }
};

using TableFaults = std::vector<TableFault>;

}  // namespace QX
