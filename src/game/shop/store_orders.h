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
class QuietMoments;
class ShopManager;
class UserDataSaveManager;

// Gives what the store says was paid, whether somebody waits for it or the game ended in between.
class StoreOrders final : public base::IInitializable {
  public:
    // Without a store there is nothing to deliver.
    StoreOrders(UserData& userData, ShopManager& shop, UserDataSaveManager& saves, const QuietMoments& quiet,
                platform::AppStore* store)
        : userData_(userData), shop_(shop), saves_(saves), quiet_(quiet), store_(store) {}

    void Initialize() override;  // begins with what was paid when the game last ended

  private:
    void Deliver(const platform::StoreOrder& order);
    bool Give(const std::string& productId);  // false: nobody knows the product, and nothing was given
    base::Task<> ShowArrived(std::vector<DataRewardsInfo> goods);

    UserData& userData_;
    ShopManager& shop_;
    UserDataSaveManager& saves_;
    const QuietMoments& quiet_;
    platform::AppStore* store_;
    base::Subscription payments_;
    base::Life life_;
};

}  // namespace QX
