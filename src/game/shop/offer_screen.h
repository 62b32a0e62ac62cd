#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/draw/math.h"
#include "game/shop/shop_base_data.h"

namespace QX {

// A view that sells something: the goods fly out of it, and it shows at once what a purchase changed. While
// it lives it is known here.
class IOfferScreen {
  public:
    IOfferScreen() { All().push_back(this); }
    virtual ~IOfferScreen() { std::erase(All(), this); }
    IOfferScreen(const IOfferScreen&) = delete;
    IOfferScreen& operator=(const IOfferScreen&) = delete;

    // Where the reward at that place of an offer is seen, in the world.
    virtual std::optional<engine::Vec2> FindReward(const std::string& shopKey, int place) const = 0;
    virtual void OnPurchased(const ShopBaseData& /*data*/) {}
    virtual void OnStale() {}  // what it shows is no longer on sale

    static std::vector<IOfferScreen*>& All() {
        static std::vector<IOfferScreen*> screens;
        return screens;
    }
};

}  // namespace QX
