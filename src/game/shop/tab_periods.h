#pragma once

#include <string>
#include <vector>

#include "base/date_time.h"
#include "game/shop/data_shop.h"

// The shop's days, draws and chains go on when somebody looks: whoever shows offers of a tab brings it up to
// date first.
namespace QX::DataShop {

struct TabPeriod {
    base::DateTime End;    // the tab's next change; the earliest date when it has none
    bool IsStale = false;  // other offers are on sale by now: the shop must be built anew
};
TabPeriod UpdateTab(UserData& user, const std::string& tab, const std::vector<ShopBaseData*>& offers);

// Begins a new day in a tab where the old one is over: its purchases are forgotten, of all offers or only of
// those whose price rises. What was bought for some hours goes on. True: a new day began.
bool UpdateDay(UserData& user, const std::string& tab, bool allOffers);

// A purchase ends the sale of a step of a chain.
void EndChainStep(UserData& user, const ShopBaseData& data);

}  // namespace QX::DataShop
