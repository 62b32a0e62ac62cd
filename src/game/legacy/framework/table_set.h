#pragma once

#include <map>
#include <stdexcept>
#include <vector>

namespace Legacy {

// A row that a table finds by its key.
template <class Key>
struct TableBase {
    Key tKey{};
};

// Authored rows, and a map of them that is made when it is first needed. Of two rows with one key the later
// counts.
template <class Key, class Row>
class TableSet {
  public:
    TableSet() = default;
    explicit TableSet(std::vector<Row> values) : values_(std::move(values)) {}

    void UpdateDic() {
        if (!dict_.empty()) return;
        for (const Row& row : values_) dict_.insert_or_assign(row.tKey, row);
    }
    const Row& Item(const Key& key) { return Dict().at(key); }  // throws std::out_of_range
    std::vector<Key> Keys() {
        std::vector<Key> keys;
        for (const auto& [key, row] : Dict()) keys.push_back(key);
        return keys;
    }
    std::vector<Row> Values() {
        std::vector<Row> rows;
        for (const auto& [key, row] : Dict()) rows.push_back(row);
        return rows;
    }
    auto begin() { return Dict().cbegin(); }
    auto end() { return Dict().cend(); }
    int Count() { return static_cast<int>(Dict().size()); }
    bool ContainsKey(const Key& key) { return Dict().contains(key); }
    // A key that is taken is an error; the row is then in the list all the same.
    void Add(const Key& key, Row row) {
        UpdateDic();
        values_.push_back(row);
        if (!dict_.emplace(key, std::move(row)).second)
            throw std::invalid_argument("the key is there already");
    }

  private:
    const std::map<Key, Row>& Dict() {
        UpdateDic();
        return dict_;
    }

    std::vector<Row> values_;
    std::map<Key, Row> dict_;
};

}  // namespace Legacy
