#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/core/template.h"
#include "engine/tween/tween.h"
#include "game/data/enums/shop_from.h"
#include "game/shop/offer_screen.h"
#include "game/shop/ui_tab_shop.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

// The shop: a market stall with one board below the other, each of them a tab.
class UIView_Shop final : public UIViewBase, public engine::IListSource, public IOfferScreen {
  public:
    static inline engine::Ref<UIView_Shop> Instance;

    using UIViewBase::Show;
    void Show(std::string_view tab, ShopFrom from);
    void ShowTab(std::string_view tab);
    void ResetView();  // builds it anew, from the top, when the frame ends
    void RefreshActiveCellViews();
    void JumpToData(std::string_view tab, float seconds);
    UIItem_Shop* GetItem(const std::string& shopKey) const;  // null while it is out of sight
    float GetScrollPositionForDataIndex(std::string_view tab) const;

    int GetNumberOfCells(engine::ListView&) override { return static_cast<int>(tabs_.size()); }
    float GetCellViewSize(engine::ListView&, int index) override;
    engine::ListCell* GetCellView(engine::ListView&, int index) override;

    std::optional<engine::Vec2> FindReward(const std::string& shopKey, int place) const override;
    void OnPurchased(const ShopBaseData& data) override;
    void OnStale() override;

    static void Members(base::MembersOf<UIView_Shop>& list);
    void Construct(base::Container& scene) override;
    void OnDestroyed() override;

  protected:
    void OnStartShow() override;
    void OnStartHide() override;

  private:
    void SetDatas();
    void ReloadData();
    int IndexOf(std::string_view tab) const;  // the first one for a tab that is not shown
    static std::string KeyOf(std::string_view tab);

    UserData* userData_ = nullptr;
    engine::Ref<engine::ListView> list_;
    std::string tabTarget_;
    ShopFrom shopFrom_ = ShopFrom::Lobby;
    std::vector<std::pair<std::string, ShopRows>> tabs_;
    engine::Tween scrolling_;
    base::Subscription resetting_;
};

}  // namespace QX
