#pragma once

#include <vector>

#include "engine/core/template.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_area.h"
#include "engine/ui/text.h"
#include "game/data/enums/item_type.h"
#include "game/data/tables/item_rows.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

class ButtonPressing;
class FundManager;
class GetEffectManager;
class ItemCollectionManager;
class UIItem_ProductedFrom;

// All about the chain of an item: its levels as far as the player has found them, the diamonds for finding
// them all, what they give, and, while the info button is held, where they come from. What holds things that
// come out by chance is explained by UIViewChestInfo instead.
class UIViewItemInfo final : public UIViewBase {
  public:
    static inline engine::Ref<UIViewItemInfo> Instance;

    using UIViewBase::Show;
    void Show(ItemType type);
    void OnInfoUnlockButtonClicked(int index);  // a tile of the chain

    static ItemType GetCoinType(int count);  // whose picture stands for the amount
    static ItemType GetJewelType(int count);

    static void Members(base::MembersOf<UIViewItemInfo>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnStartHide() override;

  private:
    void OnInfoButtonClicked(bool onOff);
    void OnOffFromItems(bool onOff);
    void OnProductedListBGClicked();
    void OnGetRewardButtonClicked();

    bool HoldsCoins(ItemType type) const;
    bool CanClaim() const;  // the reward for the whole chain
    void SetReward();
    void SetList();
    void SetProduct();
    void FitPanel();  // no taller than what it shows
    std::vector<ItemType> ProductsOfChain() const;

    const engine::Template *tile_ = nullptr, *productTile_ = nullptr;
    std::vector<engine::Ref<engine::Object>> rewardOnOff_, collectionOnOff_;  // shown for: no, yes
    engine::Ref<UIItem_ProductedFrom> itemFromItems_;
    engine::Ref<engine::Button> reward_, infoBG_;
    engine::Ref<ButtonPressing> info_;
    engine::Ref<engine::Image> imgReward_;
    engine::Ref<engine::Text> categoryName_, categoryDesc_, rewardCount_, rewardCount1_;
    engine::Ref<engine::Object> panel_;
    engine::Ref<engine::Object> items_;                  // the chain's grid
    engine::Ref<engine::Object> product_, listProduct_;  // the section of products, and its grid
    engine::Ref<engine::ScrollArea> scrollArea_;

    std::vector<ItemType> itemTypes_;  // the chain
    ItemCategory currentCategory_{};
    ItemType currentItemType_{};
    const ItemCategoryRow* itemCategoryData_ = nullptr;
    base::Subscription infoBtnTimer_;
    float fullHeight_ = 0;  // of the panel, as it is authored
    ItemCollectionManager* collection_ = nullptr;
    FundManager* funds_ = nullptr;
    GetEffectManager* effects_ = nullptr;
};

}  // namespace QX
