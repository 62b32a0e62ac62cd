#pragma once

#include <string>

#include "game/data/save/user_data.h"

namespace QX {

// What can be bought, and how often still.
class ShopManager final {
  public:
    explicit ShopManager(UserData& userData) : userData_(userData) {}

    // In the present period; 1 when there is no limit.
    int GetPurchasableCount(const std::string& shopKey) const;

  private:
    UserData& userData_;
};

}  // namespace QX
