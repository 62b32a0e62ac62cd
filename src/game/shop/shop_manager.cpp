/*
 * Carries out every deal with the shop: buying an offer, refreshing a tab's goods, and giving out
 * what was paid for elsewhere. TryPurchase and TryRefresh pass through OneAtATime, which lets one
 * deal run at a time. A purchase is checked, paid for, granted and saved, and only then shown to
 * the player and told to the open offer screens. Offers sold for real money leave this path at the
 * store and come back through PurchaseSucceed. The order matters throughout: nothing is granted
 * before its price is taken, and nothing is shown before it is saved.
 */
#include "game/shop/shop_manager.h"

#include "engine/ui/view.h"
#include "game/board/messages.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/reports/app_event_manager.h"
#include "game/server/save_at_once.h"
#include "game/shop/data_shop.h"
#include "game/shop/offer_screen.h"
#include "game/shop/tab_periods.h"
#include "game/shop/ui_view_get_reward.h"
#include "game/shop/ui_view_shop.h"
#include "game/ui/hud/top_bar/shown_balances.h"
#include "game/ui/view/ui_view_name.h"
#include "game/util/debug.h"
#include "game/util/enum_helper.h"
#include "game/util/loc_format.h"
#include "game/util/toast_helper.h"
#include "platform/app_store.h"

namespace QX {

namespace {

RewardAdsType AdsTypeOf(std::string_view shopKey) {
    return shopKey == "AdsEnergy_0" ? RewardAdsType::Ingame_energy : RewardAdsType::etc;
}

CoinSpent CoinSpentIn(std::string_view tab) {
    if (tab == "FlashSale") return CoinSpent::Flash_Sale;
    if (tab == "DailyDeals") return CoinSpent::Daily_Deals;
    return tab == "Boxes" ? CoinSpent::Boxes : CoinSpent::ETC;
}

// Loops over a list of its own, so a screen that joins or leaves All() during OnStale does not
// upset the iteration.
void TellStale() {
    const std::vector<IOfferScreen*> screens = IOfferScreen::All();
    for (IOfferScreen* const screen : screens) screen->OnStale();
}

}  // namespace

ShopManager::ShopManager(UserData& userData, FundManager& fund, EnergyManager& energy, RewardManager& rewards,
                         IAdNetworkManager& ads, IEconomyScreen& screen, GetEffectManager& effects,
                         GameSoundManager& sound, platform::AppStore* store)
    : userData_(userData),
      fund_(fund),
      energy_(energy),
      rewards_(rewards),
      ads_(ads),
      screen_(screen),
      effects_(effects),
      sound_(sound),
      store_(store) {
    Instance = this;
}
ShopManager::~ShopManager() {
    // A newer manager may have taken Instance over already, and must keep it.
    if (Instance == this) Instance = nullptr;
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

// --- Paying ---------------------------------------------------------------------------------------------

base::Task<bool> ShopManager::WatchAd(RewardAdsType type) {
    // The callback holds a copy of answer, through which the result reaches this waiting
    // coroutine. If no advertisement could be started there is nothing to wait for, and the answer
    // is false at once.
    const base::Completion<bool> answer;
    if (!ads_.ShowRewardAd([answer](bool earned) { answer.Set(earned); }, type)) co_return false;
    co_return co_await answer;
}

// The offer is taken by value, as the coroutine may wait through a whole advertisement while the
// caller's copy goes away.
base::Task<bool> ShopManager::CheckCanPurchase(ShopBaseData data) {
    if (!DataShop::IsPurchasable(userData_, data)) co_return false;
    // There is no balance to look at here: the store itself takes the money.
    if (data.PurchaseType == PurchaseType::InApp) co_return true;
    // The cost is cut to a whole number just as in DeductCost, so 12.9 is checked as 12 and
    // charged as 12.
    co_return co_await CheckCanPurchase(
        data.PurchaseType, static_cast<int>(DataShop::GetCost(userData_, data)), AdsTypeOf(data.Key));
}
base::Task<bool> ShopManager::CheckCanPurchase(std::string shopKey) {
    const auto data = DataShop::GetConvertedData(userData_, shopKey);
    co_return data&& co_await CheckCanPurchase(*data);
}
// More than a question: a shortage of coins or diamonds opens a dialog, and for AD the
// advertisement is played here, true meaning that it earned its reward. Call it only when the
// player really wants to buy. InApp and None are refused.
base::Task<bool> ShopManager::CheckCanPurchase(PurchaseType type, int amount, RewardAdsType ads) {
    switch (type) {
        case PurchaseType::Coin:
            if (fund_.EnoughGold(amount)) co_return true;
            fund_.DialogNotEnoughResource("Coins", amount);
            co_return false;
        case PurchaseType::Diamond:
            if (fund_.EnoughJewel(amount)) co_return true;
            fund_.DialogNotEnoughResource("Diamonds", amount);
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

// Takes the price after CheckCanPurchase has agreed. False means that the funds did not give the
// amount, and then nothing may be granted. An advertisement was already watched during the check,
// so it is only reported here; the remaining types take nothing and succeed.
bool ShopManager::DeductCost(const ShopBaseData& data) {
    const int cost = static_cast<int>(DataShop::GetCost(userData_, data));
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
// For prices that belong to no offer, such as a tab's refresh. Types other than Diamond and Coin
// cost nothing here and succeed.
bool ShopManager::DeductCost(PurchaseType type, int amount, JewelSpent spent) {
    if (type == PurchaseType::Diamond) return fund_.UseJewel(amount, spent);
    return type != PurchaseType::Coin || fund_.UseGold(amount, CoinSpent::ETC);
}

// --- Buying ---------------------------------------------------------------------------------------------

// It runs by itself to its end: whoever asked may be gone before the advertisement or the store has answered.
base::Task<bool> ShopManager::OneAtATime(std::function<base::Task<bool>()> deal) {
    // A second deal is not queued but answered false at once, so a double tap can't buy twice.
    // Purchases and refreshes share the flag and shut each other out as well.
    if (isDealing_) co_return false;
    isDealing_ = true;
    const base::Completion<bool> answer;
    base::Start(life_, Close(std::move(deal), answer));
    co_return co_await answer;
}
// The one place that ends a deal. An exception counts as a failed deal and is logged; if it got
// through, isDealing_ would stay set and the shop would refuse all further deals.
base::Task<> ShopManager::Close(std::function<base::Task<bool>()> deal, base::Completion<bool> answer) {
    bool isDone = false;
    try {
        isDone = co_await deal();
    } catch (const std::exception&) {
        GameUtils::LogException("a deal with the shop");
    }
    // Cleared before the answer is given, so that whoever is woken by it can start the next deal
    // right away.
    isDealing_ = false;
    answer.Set(isDone);
}

// The offer moves into the function itself, which keeps it for as long as the deal runs, whatever
// becomes of the caller.
base::Task<bool> ShopManager::TryPurchase(ShopBaseData data) {
    return OneAtATime([this, data = std::move(data)] { return PurchaseNow(data); });
}
base::Task<bool> ShopManager::TryRefresh(std::string tab) {
    return OneAtATime([this, tab = std::move(tab)] { return RefreshNow(tab); });
}

base::Task<bool> ShopManager::PurchaseNow(ShopBaseData data) {
    // Comes before all else, so that the player never pays for an offer that has changed since it
    // was drawn. The screens are told, and can draw themselves anew.
    if (!DataShop::IsStillOffered(userData_, data)) {
        ToastHelper::Refuse(GameUtils::LocFormat("Toast_OfferChanged"));
        TellStale();
        co_return false;
    }
    // Both are asked before any money or advertisement is involved: goods that can't be given must
    // not be paid for.
    if (!DataShop::IsPurchasable(userData_, data) || !DataShop::CanProvide(data)) co_return false;
    if (data.PurchaseType == PurchaseType::InApp) {
        // What is paid arrives in StoreOrders, and is granted there.
        co_return store_&& co_await store_->Purchase(data.InAppKey);
    }
    // The check may wait for an advertisement, but from DeductCost to the end of Buy nothing
    // waits, so no other code of the game comes between the payment and the goods.
    if (!co_await CheckCanPurchase(data) || !DeductCost(data)) co_return false;
    const Goods goods = Buy(data);
    // The goods are granted and saved by now; only showing them waits until the advertisement is
    // out of the way.
    if (data.PurchaseType == PurchaseType::AD) co_await AdClosed();
    ShowBought(data, goods);
    co_return true;
}

ShopManager::Goods ShopManager::Buy(const ShopBaseData& data) {
    // Before Grant, so that the save made there includes the step of the chain.
    if (data.Has(SaleType::LimitedRepeat)) DataShop::EndChainStep(userData_, data);
    Goods goods = Grant(data, true);
    AppEventManager::LogEvent_PURCHASED(data.Key);
    return goods;
}

// Runs before TryPurchase answers, so a popup hears OnPurchased first and hides itself afterwards.
void ShopManager::ShowBought(const ShopBaseData& data, const Goods& goods) const {
    Show(data, goods);
    const std::vector<IOfferScreen*> screens = IOfferScreen::All();
    for (IOfferScreen* const screen : screens) screen->OnPurchased(data);
}

// Neither checks nor charges: the payment must be settled before the call.
void ShopManager::PurchaseSucceed(const ShopBaseData& data) {
    ShowBought(data, Buy(data));
}

// Gives an offer as a present, without price, limits or report. It ends no step of a chain and
// tells no offer screen, and Grant counts it only if it has the LimitedPurchase rule. An unknown
// key is logged and gives nothing.
void ShopManager::PurchaseSucceed_Force(const std::string& shopKey) {
    auto data = DataShop::GetConvertedData(userData_, shopKey);
    if (!data) return GameUtils::Error("There is no offer " + shopKey + " to give");
    data->Key = shopKey;  // a chain may sell another step now
    Show(*data, Grant(*data, false));
}

ShopManager::Goods ShopManager::Grant(const ShopBaseData& data, bool isPurchase) {
    const std::string& shopKey = data.Key;
    Goods goods = Provide(data);
    // A present takes nothing from what the player may still buy or get for free, and makes nothing dearer.
    // But what is had for some hours, or once, is known by its count.
    if (isPurchase || data.Has(SaleType::LimitedPurchase)) userData_.Shop->AddPurchaseCount(shopKey);
    // Read after the count has been raised, because the booster's time is known by that count.
    if (shopKey == "EnergyBooster_0")
        userData_.EnergyBoosterEndTime.SetValue(userData_.Shop->GetEnergyBoosterExpiredTime());
    if (shopKey == "StarterPack_0") {
        constexpr int MoreBagSlots = 5;
        // Added to what the player has now: 20 slots become 25.
        userData_.InventoryAmount.SetValue(userData_.InventoryAmount.Value() + MoreBagSlots);
    }
    // One save after all the changes above, and before the message, so that its listeners find the
    // goods, the count and the extras already stored.
    SaveAtOnce();
    base::Publish(QX::PurchaseSucceed{shopKey});
    return goods;
}

// --- New goods ------------------------------------------------------------------------------------------

base::Task<bool> ShopManager::RefreshNow(std::string tab) {
    // The price stands in a row named after the tab, "TabRefresh_FlashSale" for FlashSale, with
    // the currency in Var_0 and the amount in Var_3. A tab without such a row can't be refreshed.
    const Shop_BaseRow* const price = GameTables::Get<Shop_BaseRow>("TabRefresh_" + tab);
    if (!price || !DataShop::CheckCanRefresh(userData_, tab)) co_return false;
    // The event may have ended while its tab was still on the screen, so this is asked before
    // anything is paid.
    if (DataShop::IsEventSaleTab(tab) && !userData_.EventDataLocal->IsProgress()) {
        TellStale();
        co_return false;
    }
    // A text that names no currency becomes None, which CheckCanPurchase refuses, so a bad row
    // never leads to a free refresh.
    const auto type = base::EnumFromText<PurchaseType>(price->Var_0).value_or(PurchaseType::None);
    if (!co_await CheckCanPurchase(type, price->Var_3, RewardAdsType::etc)) co_return false;
    if (!DeductCost(type, price->Var_3, JewelSpent::ShopRefresh)) co_return false;
    if (DataShop::IsSaleTab(tab)) {
        const MergeBoardIdent board = DataShop::GetBoardType(tab);
        // A copy: emptying it changes nothing in the save until SetBoard puts it back.
        ShopItemBoardCollection stock = userData_.Shop->GetBoard(board);
        stock.Clear();
        userData_.Shop->SetBoard(board, std::move(stock));
    }
    // Done for each kind of tab, once the price is paid. For tabs that are not sale tabs it is the
    // only change made here before the save.
    userData_.Shop->AddRefreshCount(tab, 1);
    SaveAtOnce();
    co_return true;
}

}  // namespace QX
