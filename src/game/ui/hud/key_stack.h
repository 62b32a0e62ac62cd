#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace QX {

// Wishes by the name of whoever has them, the newest last. A name is there once: wishing again replaces its
// wish in place.
template <class T>
class KeyStack {
  public:
    int Count() const { return static_cast<int>(entries_.size()); }
    bool IsEmpty() const { return entries_.empty(); }
    T Last() const { return entries_.back().second; }

    void Set(std::string_view key, T wish) {
        for (auto& [held, value] : entries_)
            if (held == key) {
                value = wish;
                return;
            }
        entries_.emplace_back(key, wish);
    }
    bool Remove(std::string_view key) {
        return std::erase_if(entries_, [key](const auto& entry) { return entry.first == key; }) > 0;
    }

  private:
    std::vector<std::pair<std::string, T>> entries_;
};

}  // namespace QX
