#include "game/boardview/info/ui_item_producted_from.h"

#include <algorithm>

#include "base/scheduler.h"
#include "engine/ui/layout.h"
#include "engine/ui/members.h"
#include "game/boardview/info/producers.h"
#include "game/boardview/info/tiles.h"
#include "game/boardview/info/ui_item_info.h"

namespace QX {

void UIItem_ProductedFrom::SetView(ItemCategory currentCategory, const std::vector<ItemType>& itemTypes) {
    const std::vector<ItemType> producers = FindProducers(currentCategory, itemTypes);
    SetItems(producers);
    SetLayouts(static_cast<int>(producers.size()));
}

void UIItem_ProductedFrom::SetItems(const std::vector<ItemType>& types) {
    // Nothing is known to give it: one question mark.
    ShowTiles<UIItemInfo>(*items_, *tile_, std::max<size_t>(types.size(), 1),
                          [&](UIItemInfo& tile, size_t i) {
                              if (i < types.size()) tile.SetItemInfo(types[i]);
                              tile.SetAll(false);
                              tile.SetQuestion(types.empty());
                          });
}

void UIItem_ProductedFrom::SetLayouts(int count) {
    const int rows = count == 0 ? 1 : (count - 1) / 3 + 1;
    engine::Transform& grid = items_->GetTransform();
    grid.SetSize({grid.Size().x, 85.0f + static_cast<float>(rows) * 110});
    // The panel is off now, and comes up in this frame at the earliest.
    rebuild_ = base::Scheduler::Current().NextFrame([this] {
        if (contentFitter_) engine::RebuildLayout(*contentFitter_);
    });
}

const base::MemberTable& UIItem_ProductedFrom::Members() {
    static const base::MemberTable table = base::MembersOf<UIItem_ProductedFrom>()
                                               .Add("Tile", &UIItem_ProductedFrom::tile_)
                                               .Add("Items", &UIItem_ProductedFrom::items_)
                                               .Add("ContentFitter", &UIItem_ProductedFrom::contentFitter_)
                                               .Table();
    return table;
}
ENGINE_COMPONENT(UIItem_ProductedFrom)

}  // namespace QX
