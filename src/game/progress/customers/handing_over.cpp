/*
 * Notes where the wished items lie before a quest takes them, then sends a picture flying from
 * each place whose item is gone. The object must be built before the items are taken and used
 * after, while the board it refers to still exists.
 */
#include "game/progress/customers/handing_over.h"

#include <algorithm>

#include "game/board/item/item_features.h"
#include "game/board/merge_board_manager.h"
#include "game/ui/hud/flights/get_effect_manager.h"

namespace QX {

HandedThings::HandedThings(const MergeBoardContainer& board, const ICustomerQuests::Wish& wish)
    : board_(board) {
    for (const MergeItemPtr& item : board.Data()->BoardItems) {
        const bool isWished = item && std::ranges::any_of(wish.Needs, [&](const auto& need) {
                                  return need.first == item->ItemType;
                              });
        const ItemContainer* const container =
            isWished ? board.ItemContainerManager().Get(item.get()) : nullptr;
        const auto* const view = container ? container->TryResolve<IItemFacade>() : nullptr;
        if (view && view->Facade()) seen_.emplace_back(item, view->Facade()->Position());
    }
}

void HandedThings::FlyTo(engine::Object& customer, GetEffectManager& effects) const {
    // With five matching items noted and two taken, the three still on the board are skipped and
    // two fly.
    for (const auto& [item, from] : seen_)
        if (!board_.ItemContainerManager().Contains(item.get()))
            effects.HandOver(item->ItemType, from, customer);
}

}  // namespace QX
