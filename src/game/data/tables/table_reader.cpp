/*
 * Reads one table file at a time into memory and puts the results in place at the end. Read in the
 * header calls FileText, then ReadRow for each row; ReadRow keeps row_ and column_ at the current
 * place, and Remember copies them for later faults. Install has to follow the last Read.
 */
#include "game/data/tables/table_reader.h"

#include <stdexcept>

#include "base/read_file.h"

namespace QX {

std::string TableReader::FileText() const {
    const std::filesystem::path path = folder_ / (table_ + ".json");
    if (auto text = base::ReadFile(path)) return *std::move(text);
    throw std::runtime_error("cannot read the table " + path.string());
}

void TableReader::ReadRow(const base::JsonValue& value, const base::MemberTable& columns, void* row) {
    row_ = value.Key();
    if (!value.IsObject()) return faults_.push_back({table_, row_, "-", "is no row"});
    for (std::size_t i = 0; i < value.Size(); ++i) {
        const base::JsonValue cell = value.At(i);
        column_ = cell.Key();
        const base::MemberTable::Member* column = columns.Find(column_);
        if (column == nullptr) {
            faults_.push_back({table_, row_, column_, "no such column"});
            continue;
        }
        try {
            column->Read(row, cell);
        } catch (const base::JsonError& error) {
            const std::string what = error.what();
            // Keeps what follows the last ": " of the message, as the fault names the place
            // itself.
            faults_.push_back({table_, row_, column_, what.substr(what.rfind(": ") + 2)});
        }
    }
}

void TableReader::Install() {
    // Tables go in first: a reference may name a row of a table that was read after its own.
    for (const auto& install : installs_) install();
    for (const auto& resolve : references_) resolve();
}

}  // namespace QX
