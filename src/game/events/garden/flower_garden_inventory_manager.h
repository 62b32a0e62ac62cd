#pragma once

#include <optional>
#include <utility>
#include <vector>

#include "game/board/neighbours.h"
#include "game/data/save/flower_garden_local.h"
#include "game/ui/neighbours.h"

namespace QX {

struct UserData;

// The flower garden's own bag: finished flowers, stacked by kind. Every change is in the saved state at once.
class FlowerGardenInventoryManager final : public IFlowerGardenInventoryManager, public IFlowerBag {
  public:
    explicit FlowerGardenInventoryManager(UserData& userData);
    ~FlowerGardenInventoryManager() override;
    static inline FlowerGardenInventoryManager* Instance = nullptr;

    int GetCount(ItemType type) const override;
    int RemoveItem(ItemType type) override;
    bool PossibleAddItem(ItemType type) const override;
    bool AddItem(ItemType type) override;

    // Slots outside of the bag throw std::out_of_range.
    Content GetSlot(int slot) const;
    std::vector<int> GetAllExistSlot() const;  // those that hold something
    bool AddItem(int slot, int count);         // more of what it holds; false for an empty one
    bool RemoveItem(int slot, int count);      // false for an empty one
    bool IsSameType(int from, int to) const;   // false when one is empty
    // Of one kind: as many as there is room for go over. How many stay behind; none when nothing does.
    std::optional<int> Merge(int from, int to);
    void Swap(int from, int to);

    base::Observable<base::Unit> ObservableChanged() const override { return changed_.AsObservable(); }
    base::Observable<std::pair<int, int>> ObservableSwap() const { return swapped_.AsObservable(); }
    base::Observable<Content> ObservableSlot(int slot) const override;  // once a frame

  private:
    using Slot = std::unique_ptr<FlowerGardenInventorySlotLocal>;
    const Slot& At(int slot) const;
    Slot& At(int slot) { return const_cast<Slot&>(std::as_const(*this).At(slot)); }
    std::optional<int> SlotFor(ItemType type) const;  // with room for one more

    FlowerGardenInventoryLocal& bag_;
    base::Subject<base::Unit> changed_;
    base::Subject<std::pair<int, int>> swapped_;
};

}  // namespace QX
