#pragma once

#include <string>

#include "game/data/save/user_data.h"
#include "game/ui/neighbours.h"

namespace QX {

// What can be bought, and how often still.
class ShopManager final : public IShop {
  public:
    explicit ShopManager(UserData& userData) : userData_(userData) {}

    bool IsOpen() const override;
    // In the present period; 1 when there is no limit.
    int GetPurchasableCount(const std::string& shopKey) const override;

  private:
    UserData& userData_;
};

}  // namespace QX
