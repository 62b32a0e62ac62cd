#pragma once

#include <optional>
#include <string_view>

#include "game/data/economy/economy_neighbours.h"
#include "game/data/enums/currencies.h"
#include "game/util/reactive_numbers.h"

namespace QX {

struct UserData;

// The wallet: coins, diamonds and the timed event's coins are earned and spent only here. Whoever cannot pay
// with coins or diamonds is led to the shop.
class FundManager {
  public:
    FundManager(UserData& userData, IEconomyScreen& screen, IEconomyEvents& events);
    ~FundManager();
    FundManager(const FundManager&) = delete;
    FundManager& operator=(const FundManager&) = delete;
    static inline FundManager* Instance = nullptr;

    const ObscuredIntReactiveProperty& Gold() const;
    const ObscuredIntReactiveProperty& Jewel() const;
    const ObscuredIntReactiveProperty& EventCoin() const;

    // Additions leave it to the caller when the counters move. A negative one takes back an earlier one.
    void AddGold(int value, CoinEarnedBy earnedBy);
    void AddJewel(int value, JewelEarnedBy earnedBy);
    void AddEventCoin(int value);

    bool EnoughGold(int value) const;
    bool EnoughJewel(int value) const;
    bool EnoughEventCoin(int value) const;

    // False, and nothing paid, when there is not enough.
    bool UseGold(int value, CoinSpent coinSpent);
    bool UseJewel(int value, JewelSpent spent, std::optional<SkippedTime> skipped = {});
    bool UseEventCoin(int value);  // does not lead to the shop

    // Says how many "Coins" or "Diamonds" the price lacks, and opens the shop where there are some.
    void DialogNotEnoughResource(std::string_view resource, int price);
    ShopFrom ShopFromLiveBoard() const;  // where a visit to the shop begins now

  private:
    UserData& userData_;
    IEconomyScreen& screen_;
    IEconomyEvents& events_;
};

}  // namespace QX
