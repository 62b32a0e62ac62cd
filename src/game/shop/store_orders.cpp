#include "game/shop/store_orders.h"

#include <algorithm>

#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/reports/app_event_manager.h"
#include "game/server/user_data_save_manager.h"
#include "game/shop/data_shop.h"
#include "game/shop/offer_screen.h"
#include "game/shop/offer_terms.h"
#include "game/shop/purchase_history.h"
#include "game/shop/shop_manager.h"
#include "game/shop/ui_view_get_reward.h"
#include "game/ui/quiet_moments.h"
#include "game/util/debug.h"

namespace QX {

static constexpr std::size_t RememberedOrders = 50;

static void CountStorePurchase(std::string_view tab) {
    if (tab == "FlashSale") AppEventManager::LogDBEvent(AppEventType::buy_flash_sale);
    if (tab == "Diamonds") AppEventManager::LogDBEvent(AppEventType::buy_jewel);
    if (tab == "Coins") AppEventManager::LogDBEvent(AppEventType::buy_coin);
}

void StoreOrders::Initialize() {
    if (!store_) return;
    payments_ = store_->Paid().Subscribe([this](const platform::StoreOrder& order) { Deliver(order); });
    for (const platform::StoreOrder& order : store_->OpenOrders()) Deliver(order);
}

// The order's id is saved together with its goods, and only then is the order closed: whatever ends the
// program in between, they are neither given twice nor not at all. A full disk leaves it open for the next
// start.
void StoreOrders::Deliver(const platform::StoreOrder& order) {
    if (saves_.IsReplaced()) return;  // it stays open for the next scene
    std::vector<std::string>& delivered = userData_.Shop->DeliveredOrders;
    if (std::ranges::find(delivered, order.Id) == delivered.end()) {
        delivered.push_back(order.Id);
        if (!Give(order.ProductId)) {
            std::erase(delivered, order.Id);
            return;
        }
        if (delivered.size() > RememberedOrders) delivered.erase(delivered.begin());
    }
    if (saves_.Save()) store_->Close(order);
}

bool StoreOrders::Give(const std::string& productId) {
    // The tab may have closed while the player paid.
    const Shop_InAppRow* const row = DataShop::GetDataByProductId(productId);
    if (!row) {
        GameUtils::Error("Paid, but not delivered: nobody knows the product " + productId);
        return false;
    }
    const ShopBaseData data(*row);
    if (!DataShop::CanProvide(data)) return false;
    // Paid when the game last ended, or long ago: no offer is in sight that its goods could fly from.
    const std::vector<IOfferScreen*> screens = IOfferScreen::All();
    const bool isSeen = std::ranges::any_of(
        screens, [&](const IOfferScreen* screen) { return screen->FindReward(data.Key, 0).has_value(); });
    const bool isPaid = store_->TakesMoney();
    if (isPaid) {
        AppEventManager::LogEvent_Currency_Purchased(data.Key);
        userData_.Shop->SetPayInfo(data.Key, userData_.FirstInstallVersion, userData_.Jewel.Value(),
                                   userData_.Gold.Value());
        CountStorePurchase(data.TabID);
    }
    shop_.PurchaseSucceed(data);
    if (isPaid) base::Start(life_, AsyncPurchaseHistory(userData_));
    if (isSeen) return true;
    std::vector<DataRewardsInfo> goods;
    for (std::size_t i = 0; i < std::min(data.ItemKey.size(), data.ItemCount.size()); ++i)
        goods.push_back({data.ItemKey[i], data.ItemCount[i]});
    base::Start(life_, ShowArrived(std::move(goods)));
    return true;
}

base::Task<> StoreOrders::ShowArrived(std::vector<DataRewardsInfo> goods) {
    co_await base::Until([this] { return quiet_.IsNow(); });
    if (UIViewGetReward::Instance) UIViewGetReward::Instance->SetView(std::move(goods), "GetReward_Arrived");
}

}  // namespace QX
