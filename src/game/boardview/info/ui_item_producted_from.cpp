/*
 * Fills the panel that tells where a chain comes from. SetView finds the producers of the
 * category, shows a tile for each and sets the grid to match. The grid's new size reaches
 * contentFitter_ a frame later, because the panel is still switched off while it is filled.
 */
#include "game/boardview/info/ui_item_producted_from.h"

#include <algorithm>

#include "base/scheduler.h"
#include "engine/ui/layout.h"
#include "engine/ui/members.h"
#include "game/boardview/info/producers.h"
#include "game/boardview/info/tiles.h"
#include "game/boardview/info/ui_item_info.h"
#include "platform/reports.h"

namespace QX {

void UIItem_ProductedFrom::SetView(ItemCategory currentCategory, const std::vector<ItemType>& itemTypes) {
    platform::CrashReports::Mark("UIItem_ProductedFrom SetView", base::NameOf(currentCategory));
    const std::vector<ItemType> producers = FindProducers(currentCategory, itemTypes);
    SetItems(producers);
    SetLayouts(producers.size());
}

void UIItem_ProductedFrom::SetItems(const std::vector<ItemType>& types) {
    // Nothing is known to give it: one question mark.
    ShowTiles<UIItemInfo>(*items_, *tile_, std::max<size_t>(types.size(), 1),
                          [&](UIItemInfo& tile, size_t i) {
                              // With no producers the single tile has index 0 and types has no
                              // element to read, so it gets only the question mark.
                              if (i < types.size()) tile.SetItemInfo(types[i]);
                              tile.SetAll(false);
                              tile.SetQuestion(types.empty());
                          });
}

void UIItem_ProductedFrom::SetLayouts(size_t count) {
    SetRows(*items_, count, 3, 110, 85);
    // The panel is off now, and comes up in this frame at the earliest.
    rebuild_ = base::Scheduler::Current().NextFrame([this] {
        // Rebuilding at once would measure a panel that is not active yet. Without a
        // contentFitter_ there is nothing to rebuild.
        if (contentFitter_) engine::RebuildLayout(*contentFitter_);
    });
}

void UIItem_ProductedFrom::Members(base::MembersOf<UIItem_ProductedFrom>& list) {
    list.Add("Tile", &UIItem_ProductedFrom::tile_)
        .Add("Items", &UIItem_ProductedFrom::items_)
        .Add("ContentFitter", &UIItem_ProductedFrom::contentFitter_);
}
ENGINE_COMPONENT(UIItem_ProductedFrom)

}  // namespace QX
