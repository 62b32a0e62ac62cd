#pragma once

#include <string>
#include <vector>

#include "game/reports/event_categories.h"
#include "game/shop/offer_screen.h"
#include "game/shop/ui_item_shop.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

struct UserData;
class ShopManager;

// A popup that sells one offer. For half a second after it opens it is deaf: the player was tapping something
// else.
class UIViewShopItemPopup : public UIViewBase, public IOfferScreen {
  public:
    std::optional<engine::Vec2> FindReward(const std::string& shopKey, int place) const override;
    static void Members(base::MembersOf<UIViewShopItemPopup>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnStartShow() override;
    virtual void InitializeView() {}
    // Whether it was bought; then the popup closes.
    base::Task<bool> Buy(UIItem_Shop& item);
    void DisableForAMoment(std::vector<engine::Ref<UIItem_Shop>> items);
    void AddButton(UIItem_Shop* item);
    void Bind(const engine::Ref<UIItem_Shop>& item, const std::string& shopKey);  // as it is offered today
    UserData& Player() const { return *userData_; }

  private:
    base::Task<> BuyAndForget(engine::Ref<UIItem_Shop> item);
    static base::Task<> EnableLater(std::vector<engine::Ref<UIItem_Shop>> items);

    engine::Ref<UIItem_Shop> shopItem_;
    std::string targetKey_;
    UserData* userData_ = nullptr;
    ShopManager* shop_ = nullptr;
};

class UIViewBuyEnergyBooster final : public UIViewShopItemPopup {};
// Energy on the timed event's board. A new day begins here for all offers of its tab.
class UIViewBuyEventBoard final : public UIViewShopItemPopup {
  protected:
    void OnStartShow() override;
};

// Opens when the player runs out of energy: more of it for diamonds or for watching an advertisement, and the
// way to the booster.
class UIViewBuyEnergy final : public UIViewShopItemPopup {
  public:
    std::optional<engine::Vec2> FindReward(const std::string& shopKey, int place) const override;
    void OnPurchased(const ShopBaseData& data) override;
    static void Members(base::MembersOf<UIViewBuyEnergy>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnStartShow() override;
    void OnClosed() override;

  private:
    engine::Ref<UIItem_Shop> shopItem_, shopItemAds_, shopBannerItem_;
    engine::Ref<engine::Object> panel_;
    engine::Vec2 panelSize_;  // with room for the booster
    IContentPossible* possible_ = nullptr;
    bool isShowedAdsEnergy_ = false;
    AdsButtonType adsButtonType_ = AdsButtonType::Cancel;
};

}  // namespace QX
