/*
 * Puts the views of the items in drawing order whenever items merge, move, spawn or go.
 */
#include "game/boardview/board/merge_item_sibling_sort.h"

#include <algorithm>

#include "game/board/item/item_container.h"
#include "game/board/messages.h"
#include "game/boardview/item/item_facade.h"
#include "game/util/reactive_extensions.h"

namespace QX {

void MergeItemSiblingSort::OnStart() {
    // The messages only say that something changed, so their values are dropped and those of one
    // frame share a sort. StartWith asks for one sort without any message.
    Subscriptions() +=
        Merge(WithoutValue(base::Receive<ItemMerge>()), WithoutValue(base::Receive<ItemRemove>()),
              WithoutValue(base::Receive<ItemMove>()), WithoutValue(base::Receive<ItemMoveTweenComplete>()),
              WithoutValue(base::Receive<ItemSpawn>()))
            .StartWith({})
            .BatchFrame()
            .Subscribe([this](base::Unit) { Sort(); });
}

void MergeItemSiblingSort::Sort() {
    sorted_.clear();
    for (size_t i = 0; i < GetObject().ChildCount(); ++i) {
        engine::Object& view = GetObject().Child(i);
        const ItemContainer* const item = view.ActiveSelf() ? ItemView::ItemOf(view) : nullptr;
        if (item) sorted_.emplace_back(item->Coord().Index(), &view);
    }
    std::sort(sorted_.begin(), sorted_.end());
    // Each view goes in front of those before it: indices 3, 7, 12 end with 12 on top. Children
    // that were skipped stay behind them all.
    for (const auto& [index, view] : sorted_) view->MoveToFront();
}

ENGINE_COMPONENT(MergeItemSiblingSort)

}  // namespace QX
