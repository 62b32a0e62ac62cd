#pragma once

#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "base/container.h"
#include "base/life.h"
#include "base/subscription.h"
#include "engine/draw/math.h"
#include "game/board/neighbours.h"
#include "game/data/economy/economy_neighbours.h"
#include "game/shop/shop_base_data.h"
#include "game/ui/neighbours.h"
#include "platform/app_store.h"

namespace QX {

struct UserData;
class EnergyManager;
class FundManager;
class RewardManager;
struct Reward;

// Every offer is paid and granted here. Price and goods change hands in one step, which is saved before
// anybody hears of it; where an advertisement or the store comes first, the goods are those that the player
// saw.
class ShopManager final : public IShop, public base::IInitializable {
  public:
    ShopManager(UserData& userData, FundManager& fund, EnergyManager& energy, RewardManager& rewards,
                IAdNetworkManager& ads, IEconomyScreen& screen);
    ~ShopManager() override;
    static inline ShopManager* Instance = nullptr;

    void Initialize() override;  // grants what was paid when the game last ended

    bool IsOpen() const override;
    void ShowShop(std::string_view tab, ShopFrom from = ShopFrom::Lobby) override;

    int GetPurchaseCount(const std::string& shopKey) const;
    int GetPurchasableCount(const std::string& shopKey) const override;
    bool IsPurchasable(const ShopBaseData& data) const;
    float GetCost(const ShopBaseData& data) const;

    base::Task<bool> CheckCanPurchase(ShopBaseData data);
    base::Task<bool> CheckCanPurchase(std::string shopKey) override;
    base::Task<bool> CheckCanPurchase(PurchaseType type, int amount, RewardAdsType ads) override;

    // Whether it was bought, when that is seen. One purchase at a time: another one meanwhile answers false.
    base::Task<bool> TryPurchase(ShopBaseData data);
    // New goods in a tab, for the price that its settings say.
    base::Task<bool> TryRefresh(std::string tab);
    bool CheckCanRefresh(const std::string& tab) const;

    // What the store says was paid. False: nobody knows the product, and nothing was given.
    bool PurchaseSucceedProductId(const std::string& productId);
    void PurchaseSucceed_Force(const std::string& shopKey) override;

    bool DeductCost(const ShopBaseData& data);  // false, and nothing paid, when there is not enough
    bool DeductCost(PurchaseType type, int amount, JewelSpent spent);
    DataRewardsInfo JustProvideItems(const std::string& shopKey) override;

    base::Task<> ShowReward(DataRewardsInfo reward) override;

    int GetCurrentCurrency(Currencies currency) const override;
    void ConsumeCurrency(Currencies currency, int amount) override;

  private:
    struct Chosen {
        std::string Key;
        int Count = 0;
        int Place = 0;  // among what the offer shows
    };
    using Goods = std::vector<Chosen>;

    base::Task<> Purchase(ShopBaseData data, base::Completion<bool> answer);
    base::Task<> Refresh(std::string tab, base::Completion<bool> answer);
    base::Task<bool> PurchaseNow(ShopBaseData data);
    base::Task<bool> RefreshNow(std::string tab);
    base::Task<bool> WatchAd(RewardAdsType type);
    void Deliver(const platform::StoreOrder& order);

    bool IsStillOffered(const ShopBaseData& data) const;
    bool CanProvide(const ShopBaseData& data) const;
    Goods ChooseRewards(const ShopBaseData& data) const;
    Goods Provide(const ShopBaseData& data);  // grants what it holds, and shows nothing
    void ProvideOne(const ShopBaseData& data, const Chosen& chosen);
    void ProvideItem(const Reward& item, bool isEventItem);
    static void Show(const ShopBaseData& data, const Goods& goods);  // from the offer to where they are now
    Goods Grant(const ShopBaseData& data, bool isPurchase);          // saved when it returns
    base::Task<> ShowArrived(std::vector<DataRewardsInfo> goods);
    Goods Buy(const ShopBaseData& data);  // grants it with all that a player's own purchase brings
    static void ShowBought(const ShopBaseData& data, const Goods& goods);
    void Save() const;

    UserData& userData_;
    FundManager& fund_;
    EnergyManager& energy_;
    RewardManager& rewards_;
    IAdNetworkManager& ads_;
    IEconomyScreen& screen_;
    bool isPurchasing_ = false;
    base::Subscription payments_;
    base::Life life_;
};

}  // namespace QX
