#pragma once

#include <optional>
#include <utility>
#include <vector>

namespace QX {

// Entries side by side; an empty one leaves its place free.
template <class T>
class GridCellRow {
  public:
    const std::optional<T>& operator[](int index) const { return data_.at(index); }
    std::optional<T>& operator[](int index) { return data_.at(index); }
    int Count() const { return static_cast<int>(data_.size()); }
    float CurrentSize() const { return currentSize_; }
    void Add(std::optional<T> data, float size) {
        data_.push_back(std::move(data));
        currentSize_ += size;
    }
    template <class Predicate>
    const T* Find(Predicate matches) const {
        for (const auto& entry : data_)
            if (entry && matches(*entry)) return &*entry;
        return nullptr;
    }

  private:
    std::vector<std::optional<T>> data_;
    float currentSize_ = 0;
};

// Packs entries of different widths into rows of so many places, in their order. A wide one that doesn't fit
// leaves the rest of its row free. Every row but the last has all its places.
template <class T>
class GridCellDataSet {
  public:
    explicit GridCellDataSet(int rowCount) : rowCount_(rowCount) {}

    const GridCellRow<T>& operator[](int index) const { return rows_.at(index); }
    int Count() const { return static_cast<int>(rows_.size()); }
    void Clear() { rows_.clear(); }
    void Add() { rows_.emplace_back(); }

    GridCellRow<T>& GetLastOrAdd() {
        for (auto row = rows_.rbegin(); row != rows_.rend(); ++row)
            if (row->Count() != rowCount_) return *row;
        Add();
        return rows_.back();
    }
    void SetLastOrAdd(T data, float dataSize) {
        GridCellRow<T>* row = &GetLastOrAdd();
        if (row->CurrentSize() + dataSize > static_cast<float>(rowCount_)) {
            while (row->Count() < rowCount_) row->Add(std::nullopt, 1);
            row = &GetLastOrAdd();
        }
        row->Add(std::move(data), dataSize);
    }

  private:
    int rowCount_;
    std::vector<GridCellRow<T>> rows_;
};

}  // namespace QX
