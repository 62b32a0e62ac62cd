#include "game/shop/shop_manager.h"

#include <algorithm>

#include "engine/ui/view.h"
#include "game/data/tables/shop_rows.h"
#include "game/data/tables/table.h"
#include "game/ui/view/ui_view_name.h"

namespace QX {

static int PurchasesOf(const ShopLocal& shop, const ShopRow& row) {
    if (!shop.ShopItems.ContainsKey(row.TabID)) return 0;
    const auto& items = shop.ShopItems.At(row.TabID).Items;
    return items.ContainsKey(row.Key) ? items.At(row.Key).PurchaseCount.Value() : 0;
}

bool ShopManager::IsOpen() const {
    return engine::UIView::Find(UIViewName::Shop) != nullptr;
}

int ShopManager::GetPurchasableCount(const std::string& shopKey) const {
    const ShopRow* row = GameTables::Get<ShopRow>(shopKey);
    if (row == nullptr) return 0;
    if (row->PurchaseCount < 1) return 1;
    return std::max(0, row->PurchaseCount - PurchasesOf(userData_.Shop, *row));
}

}  // namespace QX
