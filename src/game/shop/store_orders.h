#pragma once

#include <string>
#include <vector>

#include "base/container.h"
#include "base/life.h"
#include "base/subscription.h"
#include "base/task.h"
#include "game/ui/neighbours.h"
#include "platform/app_store.h"

namespace QX {

struct UserData;
class ShopManager;

// Gives what the store says was paid, whether somebody waits for it or the game ended in between.
class StoreOrders final : public base::IInitializable {
  public:
    StoreOrders(UserData& userData, ShopManager& shop) : userData_(userData), shop_(shop) {}

    void Initialize() override;  // begins with what was paid when the game last ended

  private:
    void Deliver(const platform::StoreOrder& order);
    bool Give(const std::string& productId);  // false: nobody knows the product, and nothing was given
    base::Task<> ShowArrived(std::vector<DataRewardsInfo> goods);

    UserData& userData_;
    ShopManager& shop_;
    base::Subscription payments_;
    base::Life life_;
};

}  // namespace QX
