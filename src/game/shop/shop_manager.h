#pragma once

#include <functional>
#include <string>
#include <vector>

#include "base/container.h"
#include "base/life.h"
#include "game/data/economy/economy_neighbours.h"
#include "game/shop/offer_terms.h"
#include "game/ui/neighbours.h"

namespace platform {
class AppStore;
}

namespace QX {

struct UserData;
class EnergyManager;
class FundManager;
class GameSoundManager;
class GetEffectManager;
class RewardManager;
struct Reward;

// Every offer is paid and granted here. Price and goods change hands in one step, which is saved before
// anybody hears of it; where an advertisement or the store comes first, the goods are those that the player
// saw.
class ShopManager final : public IShop {
  public:
    ShopManager(UserData& userData, FundManager& fund, EnergyManager& energy, RewardManager& rewards,
                IAdNetworkManager& ads, IEconomyScreen& screen, GetEffectManager& effects,
                GameSoundManager& sound, platform::AppStore* store);
    ~ShopManager() override;
    static inline ShopManager* Instance = nullptr;

    bool IsOpen() const override;
    void ShowShop(std::string_view tab, ShopFrom from = ShopFrom::Lobby) override;

    int GetPurchasableCount(const std::string& shopKey) const override {
        return DataShop::GetPurchasableCount(userData_, shopKey);
    }

    base::Task<bool> CheckCanPurchase(ShopBaseData data);
    base::Task<bool> CheckCanPurchase(std::string shopKey) override;
    base::Task<bool> CheckCanPurchase(PurchaseType type, int amount, RewardAdsType ads) override;

    // Whether it was bought, when that is seen. One deal at a time: another one meanwhile answers false.
    base::Task<bool> TryPurchase(ShopBaseData data);
    // New goods in a tab, for the price that its settings say.
    base::Task<bool> TryRefresh(std::string tab);

    void PurchaseSucceed(const ShopBaseData& data);  // it is paid: gives and shows it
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

    base::Task<bool> OneAtATime(std::function<base::Task<bool>()> deal);
    base::Task<> Close(std::function<base::Task<bool>()> deal, base::Completion<bool> answer);
    base::Task<bool> PurchaseNow(ShopBaseData data);
    base::Task<bool> RefreshNow(std::string tab);
    base::Task<bool> WatchAd(RewardAdsType type);
    void PlayTaken(const Reward& reward) const;
    base::Task<> AdClosed();  // what it paid shows only when the player sees the counters again

    Goods ChooseRewards(const ShopBaseData& data) const;
    Goods Provide(const ShopBaseData& data);  // grants what it holds, and shows nothing
    void ProvideOne(const ShopBaseData& data, const Chosen& chosen);
    void Show(const ShopBaseData& data, const Goods& goods) const;  // from the offer to where they are now
    Goods Grant(const ShopBaseData& data, bool isPurchase);         // saved when it returns
    Goods Buy(const ShopBaseData& data);  // grants it with all that a player's own purchase brings
    void ShowBought(const ShopBaseData& data, const Goods& goods) const;

    UserData& userData_;
    FundManager& fund_;
    EnergyManager& energy_;
    RewardManager& rewards_;
    IAdNetworkManager& ads_;
    IEconomyScreen& screen_;
    GetEffectManager& effects_;
    GameSoundManager& sound_;
    platform::AppStore* store_;  // null: nothing is sold for money
    bool isDealing_ = false;
    base::Life life_;
};

}  // namespace QX
