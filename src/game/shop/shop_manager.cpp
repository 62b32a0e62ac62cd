#include "game/shop/shop_manager.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/view.h"
#include "game/board/messages.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/save/user_data.h"
#include "game/reports/app_event_manager.h"
#include "game/server/save_at_once.h"
#include "game/server/save_gate.h"
#include "game/shop/data_shop.h"
#include "game/shop/offer_screen.h"
#include "game/shop/purchase_history.h"
#include "game/shop/tab_periods.h"
#include "game/shop/ui_view_get_reward.h"
#include "game/shop/ui_view_shop.h"
#include "game/ui/hud/lobby_ui_manager.h"
#include "game/ui/hud/shown_balances.h"
#include "game/ui/view/ui_view_name.h"
#include "game/util/debug.h"
#include "game/util/enum_helper.h"
#include "game/util/loc_format.h"
#include "game/util/toast_helper.h"

namespace QX {

namespace {

constexpr std::size_t RememberedOrders = 50;

RewardAdsType AdsTypeOf(std::string_view shopKey) {
    return shopKey == "AdsEnergy_0" ? RewardAdsType::Ingame_energy : RewardAdsType::etc;
}

CoinSpent CoinSpentIn(std::string_view tab) {
    if (tab == "FlashSale") return CoinSpent::Flash_Sale;
    if (tab == "DailyDeals") return CoinSpent::Daily_Deals;
    return tab == "Boxes" ? CoinSpent::Boxes : CoinSpent::ETC;
}

void CountStorePurchase(std::string_view tab) {
    if (tab == "FlashSale") AppEventManager::LogDBEvent(AppEventType::buy_flash_sale);
    if (tab == "Diamonds") AppEventManager::LogDBEvent(AppEventType::buy_jewel);
    if (tab == "Coins") AppEventManager::LogDBEvent(AppEventType::buy_coin);
}

void TellStale() {
    const std::vector<IOfferScreen*> screens = IOfferScreen::All();
    for (IOfferScreen* const screen : screens) screen->OnStale();
}

}  // namespace

ShopManager::ShopManager(UserData& userData, FundManager& fund, EnergyManager& energy, RewardManager& rewards,
                         IAdNetworkManager& ads, IEconomyScreen& screen)
    : userData_(userData), fund_(fund), energy_(energy), rewards_(rewards), ads_(ads), screen_(screen) {
    Instance = this;
    IShop::Instance = this;
}
ShopManager::~ShopManager() {
    if (Instance == this) Instance = nullptr;
    if (IShop::Instance == this) IShop::Instance = nullptr;
}

void ShopManager::Initialize() {
    platform::AppStore* const store = platform::AppStore::Instance;
    if (!store) return;
    payments_ = store->Paid().Subscribe([this](const platform::StoreOrder& order) { Deliver(order); });
    for (const platform::StoreOrder& order : store->OpenOrders()) Deliver(order);
}

bool ShopManager::IsOpen() const {
    return engine::UIView::Find(UIViewName::Shop) != nullptr;
}
void ShopManager::ShowShop(std::string_view tab, ShopFrom from) {
    constexpr float JumpSeconds = 0.5F;
    if (!UIView_Shop::Instance) return;
    if (screen_.CheckView(UIViewName::Shop))
        UIView_Shop::Instance->JumpToData(tab, JumpSeconds);
    else
        UIView_Shop::Instance->Show(tab, from);
}

// --- Limits and prices ----------------------------------------------------------------------------------

int ShopManager::GetPurchaseCount(const std::string& shopKey) const {
    return userData_.Shop.GetPurchaseCount(shopKey);
}
int ShopManager::GetPurchasableCount(const std::string& shopKey) const {
    const auto data = DataShop::GetData(shopKey);
    if (!data) return 0;
    if (data->PurchaseCount < 1) return 1;
    return std::max(0, data->PurchaseCount - GetPurchaseCount(shopKey));
}
bool ShopManager::IsPurchasable(const ShopBaseData& data) const {
    if (data.PurchaseCount > 0 && GetPurchasableCount(data.Key) < 1) return false;
    return !data.Has(SaleType::LimitedPurchase) ||
           !userData_.Shop.CheckLimitedPurchase(data.Key, data.LimitedInfo_Cooltime);
}

float ShopManager::GetCost(const ShopBaseData& data) const {
    const auto row = DataShop::GetData(data.Key);
    const int base = data.Has(SaleType::FlashSale) || !row ? data.Cost : row->Cost;
    if (!row || !row->Has(SaleType::IncreaseCost)) return static_cast<float>(base);
    const int count = GetPurchaseCount(data.Key);
    double price = row->Cost_IncreasedValue >= 1
                       ? base + static_cast<double>(count) * row->Cost_IncreasedValue
                       : std::trunc(base * std::pow(static_cast<double>(row->Cost_IncreasedMultiple), count));
    if (row->Cost_MaxValue != 0) price = std::min<double>(price, row->Cost_MaxValue);
    return static_cast<float>(std::max(price, 0.0));
}

base::Task<bool> ShopManager::WatchAd(RewardAdsType type) {
    const base::Completion<bool> answer;
    if (!ads_.ShowRewardAd([answer](bool earned) { answer.Set(earned); }, type)) co_return false;
    co_return co_await answer;
}

base::Task<bool> ShopManager::CheckCanPurchase(ShopBaseData data) {
    if (!IsPurchasable(data)) co_return false;
    if (data.PurchaseType == PurchaseType::InApp) co_return true;
    co_return co_await CheckCanPurchase(data.PurchaseType, static_cast<int>(GetCost(data)),
                                        AdsTypeOf(data.Key));
}
base::Task<bool> ShopManager::CheckCanPurchase(std::string shopKey) {
    const auto data = DataShop::GetConvertedData(shopKey);
    co_return data&& co_await CheckCanPurchase(*data);
}
base::Task<bool> ShopManager::CheckCanPurchase(PurchaseType type, int amount, RewardAdsType ads) {
    switch (type) {
        case PurchaseType::Coin:
            if (fund_.EnoughGold(amount)) co_return true;
            FundManager::DialogNotEnoughResource("Coins", amount);
            co_return false;
        case PurchaseType::Diamond:
            if (fund_.EnoughJewel(amount)) co_return true;
            FundManager::DialogNotEnoughResource("Diamonds", amount);
            co_return false;
        case PurchaseType::AD:
            co_return co_await WatchAd(ads);
        case PurchaseType::Free:
            co_return true;
        case PurchaseType::InApp:
        case PurchaseType::None:
            break;
    }
    co_return false;
}

bool ShopManager::DeductCost(const ShopBaseData& data) {
    const int cost = static_cast<int>(GetCost(data));
    switch (data.PurchaseType) {
        case PurchaseType::AD:
            AppEventManager::LogEvent_REWARD_AD_WATCHING_COMPLETED(
                AdsTypeOf(data.Key), data.ItemKey.empty() ? "" : data.ItemKey.front(),
                data.ItemCount.empty() ? 0 : data.ItemCount.front());
            return true;
        case PurchaseType::Diamond:
            return fund_.UseJewel(cost, data.TabID == "Energy" ? JewelSpent::Energy : JewelSpent::Shop);
        case PurchaseType::Coin:
            return fund_.UseGold(cost, CoinSpentIn(data.TabID));
        case PurchaseType::Free:
        case PurchaseType::InApp:
        case PurchaseType::None:
            break;
    }
    return true;
}
bool ShopManager::DeductCost(PurchaseType type, int amount, JewelSpent spent) {
    if (type == PurchaseType::Diamond) return fund_.UseJewel(amount, spent);
    return type != PurchaseType::Coin || fund_.UseGold(amount, CoinSpent::ETC);
}

// --- Buying ---------------------------------------------------------------------------------------------

// It runs by itself to its end: whoever asked may be gone before the advertisement or the store has answered.
base::Task<bool> ShopManager::TryPurchase(ShopBaseData data) {
    const base::Completion<bool> answer;
    base::Start(life_, Purchase(std::move(data), answer));
    co_return co_await answer;
}
base::Task<> ShopManager::Purchase(ShopBaseData data, base::Completion<bool> answer) {
    bool isBought = false;
    if (!std::exchange(isPurchasing_, true)) {
        try {
            isBought = co_await PurchaseNow(std::move(data));
        } catch (const std::exception&) {
            GameUtils::LogException("buying an offer");
        }
        isPurchasing_ = false;
    }
    answer.Set(isBought);
}

base::Task<bool> ShopManager::PurchaseNow(ShopBaseData data) {
    if (!IsStillOffered(data)) {
        ToastHelper::Refuse(GameUtils::LocFormat("Toast_OfferChanged"));
        TellStale();
        co_return false;
    }
    if (!IsPurchasable(data) || !CanProvide(data)) co_return false;
    if (data.PurchaseType == PurchaseType::InApp) {
        // What is paid arrives in Deliver, and is granted there.
        platform::AppStore* const store = platform::AppStore::Instance;
        co_return store&& co_await store->Purchase(data.InAppKey);
    }
    if (!co_await CheckCanPurchase(data) || !DeductCost(data)) co_return false;
    const Goods goods = Buy(data);
    if (data.PurchaseType == PurchaseType::AD) {
        const base::Subscription held = ShownBalances::HoldBack(ShownBalances::Counter::All);
        co_await ads_.Closed();
    }
    ShowBought(data, goods);
    co_return true;
}

// The view may be older than the shop: another draw, another price, an event that is over.
bool ShopManager::IsStillOffered(const ShopBaseData& data) const {
    if (DataShop::IsEventSaleTab(data.TabID) && !userData_.EventDataLocal.IsProgress()) return false;
    auto now = DataShop::GetData(data.Key);
    if (!now) return false;
    if (!now->Has(SaleType::FlashSale) || !now->IsDrawn()) return true;
    now->TabID = data.TabID;
    return DataShop::SetDrawn(*now) && now->ItemKey == data.ItemKey && now->Cost == data.Cost &&
           now->PurchaseType == data.PurchaseType;
}

ShopManager::Goods ShopManager::Buy(const ShopBaseData& data) {
    if (data.Has(SaleType::LimitedRepeat)) DataShop::EndChainStep(data);
    Goods goods = Grant(data, true);
    AppEventManager::LogEvent_PURCHASED(data.Key);
    return goods;
}

void ShopManager::ShowBought(const ShopBaseData& data, const Goods& goods) {
    Show(data, goods);
    const std::vector<IOfferScreen*> screens = IOfferScreen::All();
    for (IOfferScreen* const screen : screens) screen->OnPurchased(data);
}

void ShopManager::PurchaseSucceed_Force(const std::string& shopKey) {
    auto data = DataShop::GetConvertedData(shopKey);
    if (!data) return GameUtils::Error("There is no offer " + shopKey + " to give");
    data->Key = shopKey;  // a chain may sell another step now
    Show(*data, Grant(*data, false));
}

ShopManager::Goods ShopManager::Grant(const ShopBaseData& data, bool isPurchase) {
    const std::string& shopKey = data.Key;
    Goods goods = Provide(data);
    // A present takes nothing from what the player may still buy or get for free, and makes nothing dearer.
    // But what is had for some hours, or once, is known by its count.
    if (isPurchase || data.Has(SaleType::LimitedPurchase)) userData_.Shop.AddPurchaseCount(shopKey);
    if (shopKey == "EnergyBooster_0")
        userData_.EnergyBoosterEndTime.SetValue(userData_.Shop.GetEnergyBoosterExpiredTime());
    if (shopKey == "StarterPack_0") {
        constexpr int MoreBagSlots = 5;
        userData_.InventoryAmount.SetValue(userData_.InventoryAmount.Value() + MoreBagSlots);
    }
    Save();
    base::Publish(QX::PurchaseSucceed{shopKey});
    return goods;
}

void ShopManager::Save() const {
    SaveAtOnce();
}

// --- The store ------------------------------------------------------------------------------------------

// The order's id is saved together with its goods, and only then is the order closed: whatever ends the
// program in between, they are neither given twice nor not at all. A full disk leaves it open for the next
// start.
void ShopManager::Deliver(const platform::StoreOrder& order) {
    if (!SaveGate::Instance().MaySaveOnDevice()) return;  // it stays open for the next scene
    std::vector<std::string>& delivered = userData_.Shop.DeliveredOrders;
    if (std::ranges::find(delivered, order.Id) == delivered.end()) {
        delivered.push_back(order.Id);
        if (!PurchaseSucceedProductId(order.ProductId)) {
            std::erase(delivered, order.Id);
            return;
        }
        if (delivered.size() > RememberedOrders) delivered.erase(delivered.begin());
    }
    if (UserDataSaveManager::Instance && UserDataSaveManager::Instance->Save())
        platform::AppStore::Instance->Close(order);
}

bool ShopManager::PurchaseSucceedProductId(const std::string& productId) {
    // The tab may have closed while the player paid.
    const Shop_InAppRow* const row = DataShop::GetDataByProductId(productId);
    if (!row) {
        GameUtils::Error("Paid, but not delivered: nobody knows the product " + productId);
        return false;
    }
    const ShopBaseData data(*row);
    if (!CanProvide(data)) return false;
    // Paid when the game last ended, or long ago: no offer is in sight that its goods could fly from.
    const std::vector<IOfferScreen*> screens = IOfferScreen::All();
    const bool isSeen = std::ranges::any_of(
        screens, [&](const IOfferScreen* screen) { return screen->FindReward(data.Key, 0).has_value(); });
    const bool isPaid = platform::AppStore::Instance->TakesMoney();
    if (isPaid) {
        AppEventManager::LogEvent_Currency_Purchased(data.Key);
        userData_.Shop.SetPayInfo(data.Key, userData_.FirstInstallVersion, userData_.Jewel.Value(),
                                  userData_.Gold.Value());
        CountStorePurchase(data.TabID);
    }
    ShowBought(data, Buy(data));
    if (isPaid) base::Start(life_, AsyncPurchaseHistory());
    if (isSeen) return true;
    std::vector<DataRewardsInfo> goods;
    for (std::size_t i = 0; i < std::min(data.ItemKey.size(), data.ItemCount.size()); ++i)
        goods.push_back({data.ItemKey[i], data.ItemCount[i]});
    base::Start(life_, ShowArrived(std::move(goods)));
    return true;
}

base::Task<> ShopManager::ShowArrived(std::vector<DataRewardsInfo> goods) {
    co_await base::Until([] { return LobbyUIManager::IsQuiet(); });
    if (UIViewGetReward::Instance) UIViewGetReward::Instance->SetView(std::move(goods), "GetReward_Arrived");
}

// --- New goods ------------------------------------------------------------------------------------------

bool ShopManager::CheckCanRefresh(const std::string& tab) const {
    const Shop_BaseRow* const count = GameTables::Get<Shop_BaseRow>("TabRefreshCount_" + tab);
    return count && userData_.Shop.GetRefreshCount(tab) < count->Var_3;
}

base::Task<bool> ShopManager::TryRefresh(std::string tab) {
    const base::Completion<bool> answer;
    base::Start(life_, Refresh(std::move(tab), answer));
    co_return co_await answer;
}
base::Task<> ShopManager::Refresh(std::string tab, base::Completion<bool> answer) {
    bool isDone = false;
    if (!std::exchange(isPurchasing_, true)) {
        try {
            isDone = co_await RefreshNow(std::move(tab));
        } catch (const std::exception&) {
            GameUtils::LogException("changing the goods of a tab");
        }
        isPurchasing_ = false;
    }
    answer.Set(isDone);
}

base::Task<bool> ShopManager::RefreshNow(std::string tab) {
    const Shop_BaseRow* const price = GameTables::Get<Shop_BaseRow>("TabRefresh_" + tab);
    if (!price || !CheckCanRefresh(tab)) co_return false;
    if (DataShop::IsEventSaleTab(tab) && !userData_.EventDataLocal.IsProgress()) {
        TellStale();
        co_return false;
    }
    const auto type = base::EnumFromText<PurchaseType>(price->Var_0).value_or(PurchaseType::None);
    if (!co_await CheckCanPurchase(type, price->Var_3, RewardAdsType::etc)) co_return false;
    if (!DeductCost(type, price->Var_3, JewelSpent::ShopRefresh)) co_return false;
    if (DataShop::IsSaleTab(tab)) {
        const MergeBoardIdent board = DataShop::GetBoardType(tab);
        ShopItemBoardCollection stock = userData_.Shop.GetBoard(board);
        stock.Clear();
        userData_.Shop.SetBoard(board, std::move(stock));
    }
    userData_.Shop.AddRefreshCount(tab, 1);
    Save();
    co_return true;
}

}  // namespace QX
