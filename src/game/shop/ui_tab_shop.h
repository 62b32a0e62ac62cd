#pragma once

#include <map>

#include "engine/ui/list_view.h"
#include "game/shop/ui_item_shop.h"
#include "game/ui/misc/grid_cells.h"

namespace QX {

struct UserData;
class ShopManager;
class UIView_Shop;
using ShopRows = GridCellDataSet<ShopBaseData>;

// Offers side by side on one board of the stall.
class UIItemRow_Shop final : public engine::Component {
  public:
    void SetView(const GridCellRow<ShopBaseData>& row);
    UIItem_Shop* GetItem(const std::string& shopKey) const;
    UIItem_Shop* First() const;

    static void Members(base::MembersOf<UIItemRow_Shop>& list);

  private:
    struct Cell {
        std::string Key, Template;
        engine::Ref<UIItem_Shop> Item;
    };
    engine::Ref<engine::Object> parent_;
    std::vector<Cell> cells_;  // from left to right
};

// One tab of the shop, as a cell of its list: its name, the time left, the button for new goods, and its
// offers.
class UITab_Shop final : public engine::ListCell {
  public:
    void SetView(UIView_Shop& view, ShopRows& rows);
    void RefreshCellView() override;
    UIItem_Shop* GetItem(const std::string& shopKey) const;

    static void Members(base::MembersOf<UITab_Shop>& list);
    void Construct(base::Container& scene) override;
    void OnStart() override;
    void OnDisabled() override { countdown_.End(); }

  private:
    void SetTabDatas();
    void SetTabImage();
    void SetRefresh();
    void SpawnItems();
    void BindRows();
    void SetRemainTime();
    void ShowRemainTime();
    base::Task<> OnRefreshBtnClicked();

    engine::Ref<engine::Image> imageTab_;
    engine::Ref<engine::Text> textName_, textRemainTime_, textRefresh_, textRefreshPrice_;
    engine::Ref<engine::Image> imageRefreshCurrency_;
    engine::Ref<engine::Object> title_, remainTime_, parent_, refresh_;
    engine::Ref<engine::Button> buttonRefresh_;
    std::vector<std::string> tabImages_;

    UserData* userData_ = nullptr;
    ShopManager* shop_ = nullptr;
    UIView_Shop* view_ = nullptr;
    ShopRows* rows_ = nullptr;
    std::string tabKey_;
    base::DateTime end_;
    engine::Ref<engine::Text> shownTime_;
    std::vector<engine::Ref<UIItemRow_Shop>> rowShops_;
    base::Subscription countdown_;
};

}  // namespace QX
