#pragma once

#include <vector>

#include "engine/core/object.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/shop/shop_base_data.h"

namespace platform {
class AppStore;
}

namespace QX {

struct UserData;
class ShopManager;

// One reward in the cell of an offer: its picture and how much of it there is.
class UIItemInfo_Shop final : public engine::Component {
  public:
    void SetShopInfo(const std::string& iconKey, int count);  // a picture of the shop
    void SetItemInfo(const std::string& key, int count);      // coins, diamonds, energy or an item
    // Writes its count there from now on, as the large number of a pack.
    void SetItemCountText(engine::Text* text) { countElsewhere_ = text; }
    engine::Vec2 GetIconPos() const;

    static void Members(base::MembersOf<UIItemInfo_Shop>& list);
    void OnStart() override;

  private:
    void SetItemCount(int count, std::string_view prefix);
    void OnInfoButtonClicked();

    engine::Ref<engine::Image> icon_;
    engine::Ref<engine::Text> textCount_, countElsewhere_;
    engine::Ref<engine::Button> buttonInfo_;
    bool showCount_ = false;  // also when there is one
    ItemType type_{};
    bool availDetailView_ = false;
};

// The cell of one offer, in the shop and in the popups that sell a single one.
class UIItem_Shop : public engine::Component {
  public:
    virtual void SetView(const ShopBaseData& data);
    const ShopBaseData* GetShopData() const { return shopData_ ? &*shopData_ : nullptr; }
    std::optional<engine::Vec2> FindReward(int place) const;

    void EarnEventPoints() const;  // those of the offer, after it was bought
    void SetButtonEnable(bool on);
    engine::Button* PurchaseButton() const { return buttonPurchase_.Get(); }
    // Where the time left of this offer is written; null: it has no place for it.
    engine::Text* TimerText() const { return textTimer_.Get(); }
    void ShowTimer(bool on);

    static void Members(base::MembersOf<UIItem_Shop>& list);
    void Construct(base::Container& scene) override;
    void OnStart() override;

  protected:
    const std::vector<engine::Ref<UIItemInfo_Shop>>& ItemInfos() const { return itemInfos_; }

  private:
    void SetText(const ShopBaseData& data);
    void SetItemInfos(const ShopBaseData& data);
    void SetPurchaseType(const ShopBaseData& data);
    void ShowPriceIcon(const char* sprite);
    void OnClick();
    base::Task<> OnPurchaseButtonClicked();

    engine::Ref<engine::Button> buttonPurchase_;
    engine::Ref<engine::Image> imagePrice_;
    engine::Ref<engine::Text> textPrice_, textPriceSaled_, textName_, textLeft_, textTimer_;
    engine::Ref<engine::Object> redDot_, timer_;
    std::vector<engine::Ref<UIItemInfo_Shop>> itemInfos_;
    base::Container* scene_ = nullptr;
    UserData* userData_ = nullptr;
    ShopManager* shop_ = nullptr;
    platform::AppStore* store_ = nullptr;  // null: nothing is sold for money
    bool setButtonsOnStart_ = true;
    std::optional<ShopBaseData> shopData_;
    base::Subscription price_, salePrice_;
};

// A pack of coins or diamonds for money.
class UIItem_ShopInApp final : public UIItem_Shop {
  public:
    void SetView(const ShopBaseData& data) override;
    static void Members(base::MembersOf<UIItem_ShopInApp>& list);

  private:
    engine::Ref<engine::Text> textCount_;
    engine::Ref<engine::Object> best_, most_;
};

// A step of a chain, with its tag.
class UIItem_ShopLimitedTime final : public UIItem_Shop {
  public:
    void SetView(const ShopBaseData& data) override;
    static void Members(base::MembersOf<UIItem_ShopLimitedTime>& list);

  private:
    engine::Ref<engine::Image> background_;
    engine::Ref<engine::Object> saleTag_;
    engine::Ref<engine::Text> textSale_, textSaleDescription_;
    std::vector<std::string> backgrounds_;
};

}  // namespace QX
