#pragma once

#include <optional>
#include <utility>

#include "base/grid.h"
#include "base/observable.h"

namespace QX {

template <class T>
struct Collection2DReplaceEvent {
    int X;
    int Y;
    T OldValue;
    T NewValue;
    bool operator==(const Collection2DReplaceEvent&) const = default;
};
template <class T>
struct Collection2DRemoveEvent {
    int X;
    int Y;
    T Value;
    bool operator==(const Collection2DRemoveEvent&) const = default;
};
template <class T>
struct Collection2DMoveEvent {
    int OldX;
    int OldY;
    int NewX;
    int NewY;
    T Value;
    bool operator==(const Collection2DMoveEvent&) const = default;
};

// Tells what happens to the cells of a grid that its owner keeps, as long as the changes are made through
// here. T is a pointer of any kind; null is an empty cell.
template <class T>
class Reactive2DArrayCollection {
  public:
    explicit Reactive2DArrayCollection(base::Grid<T>& cells) : cells_(cells) {}

    int Width() const { return cells_.Columns(); }
    int Height() const { return cells_.Rows(); }
    const T& GetItem(int x, int y) const { return cells_.At(x, y); }

    void SetItem(int x, int y, T item) {
        T old = std::exchange(cells_.At(x, y), item);
        replaced_.Emit({x, y, std::move(old), std::move(item)});
    }
    void RemoveItem(int x, int y) {
        if (T removed = std::exchange(cells_.At(x, y), nullptr)) removed_.Emit({x, y, std::move(removed)});
    }
    void MoveItem(int oldX, int oldY, int newX, int newY) {
        cells_.At(newX, newY);  // refuses a target outside before anything is taken away
        const T item = GetItem(oldX, oldY);
        RemoveItem(oldX, oldY);
        SetItem(newX, newY, item);
        moved_.Emit({oldX, oldY, newX, newY, item});
    }
    void SwapItem(int oldX, int oldY, int newX, int newY) {
        const T first = GetItem(oldX, oldY);
        const T second = GetItem(newX, newY);
        SetItem(oldX, oldY, second);
        SetItem(newX, newY, first);
        moved_.Emit({oldX, oldY, newX, newY, first});
        moved_.Emit({newX, newY, oldX, oldY, second});
    }
    // The first cell that holds it, row by row.
    std::optional<std::pair<int, int>> GetCoord(const T& item) const {
        if (!item) return {};
        for (int y = 0; y < Height(); ++y)
            for (int x = 0; x < Width(); ++x)
                if (GetItem(x, y) == item) return std::pair(x, y);
        return {};
    }

    base::Observable<Collection2DReplaceEvent<T>> ObserveReplace() const { return replaced_.AsObservable(); }
    base::Observable<Collection2DRemoveEvent<T>> ObserveRemove() const { return removed_.AsObservable(); }
    base::Observable<Collection2DMoveEvent<T>> ObserveMove() const { return moved_.AsObservable(); }

    // The cells can still be used; nobody hears of it any more.
    void Dispose() {
        replaced_.Complete();
        removed_.Complete();
        moved_.Complete();
    }

  private:
    base::Grid<T>& cells_;
    base::Subject<Collection2DReplaceEvent<T>> replaced_;
    base::Subject<Collection2DRemoveEvent<T>> removed_;
    base::Subject<Collection2DMoveEvent<T>> moved_;
};

template <class T>
Reactive2DArrayCollection<T> ToReactiveCollection(base::Grid<T>& cells) {
    return Reactive2DArrayCollection<T>(cells);
}

}  // namespace QX
