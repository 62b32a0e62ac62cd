#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/date_time.h"
#include "game/shop/data_shop.h"

// Stalls whose goods are drawn, and change together.
namespace QX::DataShop {

struct FlashSaleDraw {
    std::string ItemKey;
    Currencies Currency = Currencies::None;
    int Cost = 0;
};
// What was drawn while one tab is filled: an item is not drawn twice as long as others are left.
using DrawnItems = std::map<std::string, Currencies>;

// Nothing when the table has no goods for this tab and player.
std::optional<FlashSaleDraw> GetRandomItemKey(const UserData& user, std::string_view tab,
                                              const DrawnItems& drawn);
// The goods of a group in their order, behind the present ones.
std::optional<FlashSaleDraw> GetNextGroupItemKey(const UserData& user, std::string_view tab,
                                                 std::string_view itemKey, int group,
                                                 const DrawnItems& drawn);

// When goods sold by this offer's rule change next.
base::DateTime GetNextRefreshTime(const UserData& user, const ShopBaseData& data);

// Puts goods into the offers of a tab: the saved ones, or new ones where their time is over or a slot is
// empty. Answers when they change.
base::DateTime FillSaleTab(UserData& user, const std::string& tab, const std::vector<ShopBaseData*>& offers);

}  // namespace QX::DataShop
