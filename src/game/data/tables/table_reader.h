#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "base/json.h"
#include "game/data/tables/table.h"
#include "game/data/tables/table_fault.h"

namespace QX {

// Reads the files of all tables, then puts the tables in the place of the loaded ones together. A column that
// cannot be read is noted and stays empty.
class TableReader {
  public:
    TableReader(std::filesystem::path folder, TableFaults& faults)
        : folder_(std::move(folder)), faults_(faults) {}

    // Throws when there is no such file, or when it is not JSON.
    template <class Row>
    void Read(const std::string& table) {
        auto fresh = std::make_shared<Table<Row>>();
        table_ = table;
        const base::JsonDocument document(FileText(), {.Strict = true, .Context = this, .Source = table});
        const base::JsonValue root = document.Root();
        root.ExpectObject();
        fresh->rows_.resize(root.Size());
        for (std::size_t i = 0; i < root.Size(); ++i) {
            fresh->rows_[i].RowKey = root.At(i).Key();
            ReadRow(root.At(i), base::TableOf(Row::Members), &fresh->rows_[i]);
        }
        fresh->Index();
        if (fresh->byKey_.size() != root.Size())
            faults_.push_back({table, "-", "-", "a row key occurs twice"});
        installs_.push_back([fresh] { GameTables::table_<Row> = std::move(*fresh); });
    }

    // Called while a row is read: what a reference names is looked up when all tables are there.
    template <class Row>
    void Remember(RowReference<Row>& reference, std::string key) {
        if (key.empty()) return;
        references_.push_back([this, &reference, fault = TableFault{table_, row_, column_, ""}, key] {
            reference.row_ = GameTables::Get<Row>(key);
            if (!reference)
                faults_.push_back({fault.Table, fault.Row, fault.Column, "no row \"" + key + "\""});
        });
    }

    void Install();

  private:
    std::string FileText() const;
    void ReadRow(const base::JsonValue& value, const base::MemberTable& columns, void* row);

    std::filesystem::path folder_;
    TableFaults& faults_;
    std::string table_;  // the place being read
    std::string row_;
    std::string column_;
    std::vector<std::function<void()>> installs_;
    std::vector<std::function<void()>> references_;
};

}  // namespace QX

template <class Row>
void base::JsonCodec<QX::RowReference<Row>>::Read(const JsonValue& value, QX::RowReference<Row>& target) {
    value.ContextAs<QX::TableReader>().Remember(target, value.AsText());
}
