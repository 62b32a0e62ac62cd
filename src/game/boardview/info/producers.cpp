/*
 * Searches the game tables for the items that yield a chain. Run goes through products, disposable
 * products with their leftovers and chests, and last through the items that turn into one of the
 * chain. Every hit passes Add, which keeps one item for each category, so the order of the passes
 * decides both the order of the result and which item stands for its category.
 */
#include "game/boardview/info/producers.h"

#include <algorithm>
#include <string>

#include "game/data/enums/item_names.h"
#include "game/data/tables/data_item.h"

namespace QX {

namespace {

bool Holds(const std::vector<ItemType>& types, ItemType type) {
    return std::ranges::find(types, type) != types.end();
}

class ProducerSearch {
  public:
    ProducerSearch(ItemCategory category, const std::vector<ItemType>& chain)
        : category_(category), chain_(chain), isEventChain_(IsEventChain(chain)) {}

    // Moves the result out at the end, so a search is good for one run.
    std::vector<ItemType> Run() {
        Give<ReachingProductRow>(
            &ReachingProductRow::Items, [](const ItemRow& item, const ReachingProductRow& row) {
                // Rows are compared by address: an item works by a row when either of its two
                // links points to that very row.
                return item.ReachingProduct.Get() == &row || item.SelfReachingProduct.Get() == &row;
            });
        const auto isDisposable = [](const ItemRow& item, const DisposableProductRow& row) {
            return item.DisposableProduct.Get() == &row;
        };
        Give<DisposableProductRow>(&DisposableProductRow::Items, isDisposable);
        // An item already found may be the leftover as well, hence the true: what it leaves behind
        // still counts.
        Give<DisposableProductRow>(&DisposableProductRow::Consumed, isDisposable, true);
        Give<ChestRow>(&ChestRow::Items,
                       [](const ItemRow& item, const ChestRow& row) { return item.Chest.Get() == &row; });
        Become();
        return std::move(found_);
    }

  private:
    static bool IsEventChain(const std::vector<ItemType>& chain) {
        // The first item speaks for the whole chain; an empty chain is not one of an event.
        const ItemRow* const first = chain.empty() ? nullptr : DataItem::GetData(chain.front());
        return first && DataItemUtils::IsEventItem(*first);
    }

    // The rows of one table that list an item of the chain, and the items that work by these rows. What was
    // found as a producer itself counts as listed only for leftovers.
    template <class Row, class WorksBy>
    void Give(std::vector<std::string> Row::* list, WorksBy worksBy, bool alsoFound = false) {
        for (const Row& row : GameTables::GetAll<Row>())
            for (const std::string& name : row.*list) {
                const ItemRow* const given = DataItem::GetDataByName(name);
                if (!given || !Holds(chain_, given->ItemType())) continue;
                // If item 3 of the chain was found because it gives item 1, later rows that list
                // only item 3 add nothing, while rows that list item 1 still count. The list grows
                // during the pass, so this depends on the order of the rows.
                if (!alsoFound && Holds(found_, given->ItemType())) continue;
                for (const ItemRow& item : GameTables::GetAll<ItemRow>())
                    if (worksBy(item, row)) Add(item);
            }
    }

    void Become() {
        for (const ItemRow& item : GameTables::GetAll<ItemRow>())
            if (DataItem::GetCategory(item.ItemType()) != category_ && BecomesOne(item)) Add(item);
    }
    bool BecomesOne(const ItemRow& item) const {
        // The spawns are links to rows, while the merge result and the timer target are names that
        // RowOf has to look up first. IsOne takes null as no match.
        return IsOne(item.MergeSpawn1.Get()) || IsOne(item.MergeSpawn2.Get()) || IsOne(RowOf(item.Merge)) ||
               IsOne(RowOf(item.TimerChangeTarget));
    }
    static const ItemRow* RowOf(const std::string& name) {
        const ItemRow* row = nullptr;
        DataItem::GetDataByName(name, row);
        return row;
    }
    bool IsOne(const ItemRow* row) const { return row && Holds(chain_, row->ItemType()); }

    void Add(const ItemRow& item) {
        if (DataItemUtils::IsEventItem(item) && !isEventChain_) return;
        const ItemCategory category = DataItem::GetCategory(item.ItemType());
        // The first hit of a category wins: if levels 4 and 5 both give the chain and 4 is met
        // first, only 4 is named.
        if (std::ranges::find(categories_, category) != categories_.end()) return;
        found_.push_back(item.ItemType());
        categories_.push_back(category);
    }

    const ItemCategory category_;
    // Only a reference, so the caller's list has to outlive the search.
    const std::vector<ItemType>& chain_;
    const bool isEventChain_;
    std::vector<ItemType> found_;
    std::vector<ItemCategory> categories_;  // of those found
};

}  // namespace

std::vector<ItemType> FindProducers(ItemCategory category, const std::vector<ItemType>& chain) {
    // Nearly everything gives experience.
    if (Holds(chain, ItemType::XP_01) || Holds(chain, ItemType::Event_XP_01)) return {};
    return ProducerSearch(category, chain).Run();
}

}  // namespace QX
