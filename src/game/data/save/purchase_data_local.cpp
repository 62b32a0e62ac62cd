/*
 * Collects the purchases reported by the server and ranks the player by them. Add only stores, so
 * CalcVip must run afterwards to bring the total and both VIP tiers up to date.
 */
#include "game/data/save/purchase_data_local.h"

#include <algorithm>

#include "game/data/tables/shop_tabs.h"
#include "game/util/game_time.h"

namespace QX {

namespace {

// The highest tier above the first bound, and so on down to none at or below the last.
VIPType TierOf(float dollars, const float (&bounds)[7]) {
    // Starts at the top and steps down once for each bound not exceeded: 600 against 2500, 1000,
    // 500 ends two below Crown. A sum equal to a bound does not exceed it. VIPType's numbers must
    // run without gaps.
    int tier = static_cast<int>(VIPType::Crown);
    for (const float bound : bounds) {
        if (dollars > bound) break;
        --tier;
    }
    return static_cast<VIPType>(tier);
}

}  // namespace

void PurchaseDataLocal::Add(const std::string& productId, const base::DateTime& date) {
    // Both product and date must match, so buying the same product again at another time counts.
    const auto isSame = [&](const Data& data) { return data.ProductID == productId && data.Date == date; };
    if (std::ranges::none_of(Datas, isSame)) Datas.push_back({productId, date, {}});
}

void PurchaseDataLocal::CalcVip(const base::DateTime& firstAccess) {
    std::vector<std::string> products;
    for (const Data& data : Datas) products.push_back(data.ProductID);
    TotalUSD = DataShopInApp::TotalUSD(products);
    // At least one day, so the first day does not divide by zero. 60 dollars over 3 days is a
    // speed of 20, which passes the bound of 10 but not that of 20.
    const double days = std::max(1.0, GameUtils::GetFlooredDiffDays(firstAccess));
    VIPTotalAmount = TierOf(TotalUSD, {2500, 1000, 500, 300, 200, 100, 0});
    VIPPurchasedSpeed = TierOf(TotalUSD / static_cast<float>(days), {200, 100, 50, 30, 20, 10, 0});
}

void PurchaseDataLocal::Data::Members(base::MembersOf<Data>& list) {
    list.Add("ProductID", &Data::ProductID).Add("Date", &Data::Date).KeepUnknown(&Data::Unknown);
}

void PurchaseDataLocal::Members(base::MembersOf<PurchaseDataLocal>& list) {
    list.Add("1", &PurchaseDataLocal::Datas).KeepUnknown(&PurchaseDataLocal::Unknown);
}

}  // namespace QX
