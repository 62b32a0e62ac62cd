#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "game/data/tables/table.h"
#include "game/data/tables/table_fault.h"

// What the check of the tables asks of single cells. Each answers what is wrong, or an empty text.
namespace QX::CellTests {

std::string Item(std::string_view name);  // an empty name is no item, and no fault
std::string Items(const std::vector<std::string>& names);
std::string ItemsOrCurrencies(const std::vector<std::string>& names);
std::string TypeNames(const std::vector<std::string>& names);  // of item types

std::string AtLeast(int least, int number);
std::string AtLeast(int least, const std::vector<int>& numbers);
std::string Equals(std::string_view expected, std::string_view text);
std::string OneOf(const std::vector<std::string_view>& choices, std::string_view text);
// At most two numbers, the smaller one first.
std::string Range(const std::vector<int>& range);
// A weight for each thing, none negative, one at least positive.
std::string Weights(std::size_t things, const std::vector<int>& weights);
std::string Length(std::size_t expected, std::size_t length);

// 0 is no row, and no fault.
template <class Row>
std::string RowsNumbered(const std::vector<int>& keys) {
    std::string unknown;
    for (const int key : keys)
        if (key != 0 && GameTables::Get<Row>(key) == nullptr) unknown += " " + std::to_string(key);
    return unknown.empty() ? "" : "no row" + unknown;
}

// The tests of one table, column by column:
//
//   Rows<ChestRow>("Chest", faults)
//       .Check("Items", [](const ChestRow& row) { return Items(row.Items); })
template <class Row>
class Rows {
  public:
    Rows(std::string table, TableFaults& faults) : table_(std::move(table)), faults_(faults) {}

    template <class Test>
    Rows& Check(const std::string& column, Test test) {
        for (const Row& row : GameTables::GetAll<Row>()) Note(row, column, test(row));
        return *this;
    }

    // For tables that are read in order: each row against the one before it.
    template <class Test>
    Rows& CheckOrder(const std::string& column, Test test) {
        const Row* previous = nullptr;
        for (const Row& row : GameTables::GetAll<Row>()) {
            if (previous != nullptr) Note(row, column, test(*previous, row));
            previous = &row;
        }
        return *this;
    }

  private:
    void Note(const Row& row, const std::string& column, std::string message) {
        if (!message.empty()) faults_.push_back({table_, row.RowKey, column, std::move(message)});
    }

    std::string table_;
    TableFaults& faults_;
};

}  // namespace QX::CellTests
