#pragma once

#include <charconv>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "base/members.h"

namespace QX {

// What every row has beside its columns.
struct TableRow {
    std::string RowKey;  // its name in the table
};

// The rows of one table in authored order. They never change and never move: pointers to them stay valid
// until the tables are loaded anew.
template <class Row>
class Table {
  public:
    Table() = default;
    Table(Table&&) noexcept = default;
    Table& operator=(Table&&) noexcept = default;

    const Row* Find(std::string_view key) const {
        const auto found = byKey_.find(key);
        return found == byKey_.end() ? nullptr : found->second;
    }
    const Row* Find(int key) const {
        const auto found = byNumber_.find(key);
        return found == byNumber_.end() ? nullptr : found->second;
    }
    std::span<const Row> Rows() const { return rows_; }

  private:
    friend class TableReader;

    // Ends the filling of the rows: from now on they keep their places.
    void Index() {
        for (const Row& row : rows_) {
            byKey_.try_emplace(row.RowKey, &row);
            if (const std::optional<int> number = NumberOf(row.RowKey)) byNumber_.try_emplace(*number, &row);
        }
    }

    // Only the plain form of a number counts: "0121" is a name like any other.
    static std::optional<int> NumberOf(const std::string& key) {
        int number = 0;
        const auto [stop, error] = std::from_chars(key.data(), key.data() + key.size(), number);
        const bool plain = error == std::errc() && stop == key.data() + key.size();
        return plain && std::to_string(number) == key ? std::optional(number) : std::nullopt;
    }

    std::vector<Row> rows_;
    std::unordered_map<std::string_view, const Row*> byKey_;
    std::unordered_map<int, const Row*> byNumber_;
};

// The game's tables as they were loaded last. Rows are asked for by their type:
//
//   if (const ItemRow* row = GameTables::Get<ItemRow>(121)) ...
//   for (const LevelRow& row : GameTables::GetAll<LevelRow>()) ...
class GameTables {
  public:
    template <class Row>
    static const Row* Get(std::string_view key) {
        return table_<Row>.Find(key);
    }
    template <class Row>
    static const Row* Get(int key) {
        return table_<Row>.Find(key);
    }
    template <class Row>
    static std::span<const Row> GetAll() {
        return table_<Row>.Rows();
    }

  private:
    friend class TableReader;

    template <class Row>
    static inline Table<Row> table_;
};

// A column that names a row of another table, or of its own. Empty when the text is, or names no row.
template <class Row>
class RowReference {
  public:
    const Row* Get() const { return row_; }
    explicit operator bool() const { return row_ != nullptr; }
    const Row* operator->() const { return row_; }
    const Row& operator*() const { return *row_; }

    RowReference() = default;
    explicit RowReference(const Row* row) : row_(row) {}  // for rows that tests make

  private:
    friend class TableReader;
    const Row* row_ = nullptr;
};

}  // namespace QX

template <class Row>
struct base::JsonCodec<QX::RowReference<Row>> {
    static void Read(const JsonValue& value, QX::RowReference<Row>& target);  // in table_reader.h
};
