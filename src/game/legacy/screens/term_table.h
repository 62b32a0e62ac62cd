#pragma once

#include <string>
#include <string_view>

#include "game/util/localization.h"

namespace Legacy {

// Terms from a table of comma-separated values. The first line names the columns: "Key", and languages by
// their codes ("en") or names ("english"); others are skipped. A value in quotes may hold commas, lines and
// "" for a quote.
struct TermTable {
    QX::Localization::Terms Terms;
    std::string Fault;  // empty: none
};
TermTable ReadTermTable(std::string_view text);

}  // namespace Legacy
