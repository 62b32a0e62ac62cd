/*
 * Shows the chain of one item and pays out its collection rewards. Show picks the category, and
 * the steps after it read the state it leaves behind: the category for the reward, the chain in
 * itemTypes_ for the products. Coins for one level and jewels for the whole chain follow one
 * pattern: check that the reward is still due, pay it, record it as taken, then update the view.
 * The panel of producers is opened and closed apart from this, by button and timer.
 */
#include "game/boardview/info/ui_view_item_info.h"

#include <algorithm>

#include "base/scheduler.h"
#include "engine/ui/layout.h"
#include "engine/ui/members.h"
#include "game/board/services/item_collection_manager.h"
#include "game/boardview/info/tiles.h"
#include "game/boardview/info/ui_item_info.h"
#include "game/boardview/info/ui_item_producted_from.h"
#include "game/boardview/info/ui_view_chest_info.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/tables/data_item.h"
#include "game/reports/app_event_manager.h"
#include "game/sound/play_sfx.h"
#include "game/ui/hud/flights/get_effect_manager.h"
#include "game/ui/misc/press_buttons.h"
#include "game/util/debug.h"

namespace QX {

void UIViewItemInfo::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Instance = this;
    collection_ = &scene.Resolve<ItemCollectionManager>();
    funds_ = &scene.Resolve<FundManager>();
    effects_ = &scene.Resolve<GetEffectManager>();
    // Read here, before FitPanel first changes the size, since it is the upper limit for every
    // later fit.
    fullHeight_ = panel_->GetTransform().Size().y;
    info_->DoWhenPressed = [this](bool onOff) { OnInfoButtonClicked(onOff); };
    Subscriptions() += reward_->Clicks().Subscribe([this](base::Unit) { OnGetRewardButtonClicked(); });
    Subscriptions() += infoBG_->Clicks().Subscribe([this](base::Unit) { OnProductedListBGClicked(); });
}

void UIViewItemInfo::Show(ItemType type) {
    AppEventManager::LogEvent_Ingame_ButtonClicked(IngameButtonCategory::Information);
    const ItemRow* const row = DataItem::GetData(type);
    if (!row) return;
    // These items belong to the chest view. Returning here leaves the state of this view as it
    // was.
    if (row->Chest || row->DisposableProduct || UIViewChestInfo::ExceptedReachingProduct(type)) {
        if (UIViewChestInfo::Instance) UIViewChestInfo::Instance->Show(type);
        return;
    }
    currentItemType_ = type;
    currentCategory_ = DataItem::GetCategory(type);
    itemCategoryData_ = GameTables::Get<ItemCategoryRow>(base::NameOf(currentCategory_));
    if (!itemCategoryData_) return Debug::LogError("No category row for " + row->Name);
    categoryName_->SetTerm(itemCategoryData_->NameKey);
    categoryDesc_->SetTerm(itemCategoryData_->DescriptionKey);
    const std::string reward = std::to_string(itemCategoryData_->CollectionJewel);
    rewardCount_->SetText(reward);
    rewardCount1_->SetText(reward);
    SetReward();
    // SetList must come before SetProduct, which walks the itemTypes_ that it fills.
    SetList();
    SetProduct();
    // The panel of producers starts closed, whatever state the last visit left it in.
    OnOffFromItems(false);
    Show(false);
    FitPanel();
    scrollArea_->SetVerticalPosition(1);
}

// Whatever the panel holds besides the scroll area keeps its height, and the content is added to
// it. With a panel of 1000, a scroll area of 700 and a full height of 1000, the rest is 300:
// content of 500 gives 800, content of 900 would give 1200 and is cut to 1000. The limit is
// fullHeight_ and not the present height, so a panel that shrank for a short chain can grow again
// for a long one.
void UIViewItemInfo::FitPanel() {
    engine::Object& content = *scrollArea_->Content();
    engine::Transform& panel = panel_->GetTransform();
    // The content's height is read below, so its layout has to be up to date with the tiles just
    // set.
    engine::RebuildLayout(content);
    const float around = panel.Size().y - scrollArea_->GetTransform().Size().y;
    panel.SetSize({panel.Size().x, std::min(fullHeight_, around + content.GetTransform().Size().y)});
}

// Also ends a pending timer, so that it does not fire on a view that is closing.
void UIViewItemInfo::OnStartHide() {
    UIViewBase::OnStartHide();
    OnOffFromItems(false);
}

// --- The chain ------------------------------------------------------------------------------------------

void UIViewItemInfo::SetList() {
    // A category without a list gives an empty chain, and so no tiles.
    const std::vector<ItemType>* const types = DataItem::GetItemTypes(currentCategory_);
    itemTypes_ = types ? *types : std::vector<ItemType>();
    const size_t count = itemTypes_.size();
    ShowTiles<UIItemInfo_Unlock>(*items_, *tile_, count, [&](UIItemInfo_Unlock& tile, size_t i) {
        tile.SetView(itemTypes_[i]);
        tile.SetSelect(itemTypes_[i] == currentItemType_);
        // An arrow points to the next level in the same row, so the last of a row and the last of
        // the chain have none. With 6 levels, indices 0, 1, 2 and 4 get one; 3 ends the row and 5
        // ends the chain.
        tile.SetArrow(i + 1 < count && (i + 1) % 4 != 0);
        tile.SetCoin(HoldsCoins(itemTypes_[i]));
    });
    SetRows(*items_, count, 4, 220);
    itemFromItems_->SetView(currentCategory_, itemTypes_);
}

// Found, but its coins are not yet taken. This decides both whether the tile shows a coin and
// whether a press pays.
bool UIViewItemInfo::HoldsCoins(ItemType type) const {
    return collection_->HasCollection(type) && !collection_->HasCollectionReward(type);
}

// Coins for having found one level.
void UIViewItemInfo::OnInfoUnlockButtonClicked(int index) {
    if (index >= std::ssize(itemTypes_)) return GameUtils::Error("UIViewItemInfo 타입 카운트 에러");
    const ItemType type = itemTypes_[static_cast<size_t>(index)];
    // A second press on the same tile ends here, because the first has recorded the reward.
    if (!HoldsCoins(type)) return;
    AppEventManager::LogEvent_Ingame_ButtonClicked(IngameButtonCategory::CoinCollection);
    PlaySfx(SFX::qx_common_click);
    PlaySfx(SFX::qx_tap_coin);
    const int coins = DataItem::GetData(type)->InfoUnlockCoin;
    funds_->AddGold(coins, CoinEarnedBy::ETC);
    collection_->AddCollectionReward(type);
    // Tiles stand in the order of itemTypes_, so one index serves for both. Only this tile
    // changes, and the list need not be built again.
    auto& tile = items_->Child(static_cast<size_t>(index)).Need<UIItemInfo_Unlock>();
    tile.SetCoin(false);
    effects_->Get(GetCoinType(coins), tile.GetIconPos());
}

// --- The reward for all of it ---------------------------------------------------------------------------

bool UIViewItemInfo::CanClaim() const {
    // The whole chain must be complete and its reward not yet taken.
    return !collection_->HasCollectionReward(currentCategory_) &&
           collection_->CheckPerfectCollection(currentCategory_);
}

// There are three states. Not complete: the reward is shown with its "no" object. Ready: the "yes"
// object and the other text. Taken: image, count and button are gone and collectionOnOff_ switches
// to its second object. A taken reward cannot be claimed, so rewardOnOff_ is back at "no" then.
void UIViewItemInfo::SetReward() {
    const bool isTaken = collection_->HasCollectionReward(currentCategory_);
    const bool canClaim = CanClaim();
    imgReward_->GetObject().SetActive(!isTaken);
    rewardCount_->GetObject().SetActive(!isTaken);
    reward_->GetObject().SetActive(!isTaken);
    rewardOnOff_[0]->SetActive(!canClaim);
    rewardOnOff_[1]->SetActive(canClaim);
    collectionOnOff_[0]->SetActive(!isTaken);
    collectionOnOff_[0]->Need<engine::Text>().SetTerm(canClaim ? "UIItemInfo_Ready" : "UIItemInfo_Reward");
    collectionOnOff_[1]->SetActive(isTaken);
}

void UIViewItemInfo::OnGetRewardButtonClicked() {
    // The button is also shown while the chain is incomplete, so a press alone proves nothing.
    if (!CanClaim()) return;
    AppEventManager::LogEvent_Ingame_ButtonClicked(IngameButtonCategory::JewelCollection);
    PlaySfx(SFX::qx_common_click);
    PlaySfx(SFX::qx_tap_jewel);
    const int diamonds = itemCategoryData_->CollectionJewel;
    funds_->AddJewel(diamonds, JewelEarnedBy::Object_Collection_Reward);
    collection_->AddCollectionReward(currentCategory_);
    effects_->Get(GetJewelType(diamonds), imgReward_->GetTransform().WorldPosition());
    // Must follow AddCollectionReward, or it would still find the reward unclaimed and leave the
    // button on.
    SetReward();
}

// The last of a chain whose own worth is not more than the count, or the first.
static ItemType TypeForAmount(ItemCategory category, int levels, int ItemTapRow::* worth, int count) {
    // Stops at the first level worth more than count and takes the one before it, which relies on
    // worth rising with the level. With worths of 1, 5 and 10, a count of 7 passes level 2, stops
    // at level 3 and gives level 2; a count of 5 also gives level 2, and 0 gives level 1. A level
    // without a row is passed over, and a count that reaches every worth gives the last level.
    for (int level = 2; level <= levels; ++level) {
        const ItemType next = DataItem::TypeOf(category, level);
        const auto* const row = GameTables::Get<ItemTapRow>(base::NameOf(next));
        if (row && count < row->*worth) return DataItem::TypeOf(category, level - 1);
    }
    return DataItem::TypeOf(category, levels);
}
ItemType UIViewItemInfo::GetCoinType(int count) {
    // The number is the highest level that can be chosen, here and for the jewels below.
    return TypeForAmount(ItemCategory::Gold, 6, &ItemTapRow::Gold, count);
}
ItemType UIViewItemInfo::GetJewelType(int count) {
    return TypeForAmount(ItemCategory::Jewel, 4, &ItemTapRow::Jewel, count);
}

// --- What the chain gives -------------------------------------------------------------------------------

std::vector<ItemType> UIViewItemInfo::ProductsOfChain() const {
    std::vector<ItemType> products;
    // The parameter points to a member of ItemRow, so the same walk over the chain serves for both
    // kinds of producer.
    const auto add = [&](RowReference<ReachingProductRow> ItemRow::* producer) {
        for (const ItemType type : itemTypes_) {
            const auto& row = DataItem::GetData(type)->*producer;
            if (!row) continue;
            for (const std::string& name : row->Items) {
                const ItemRow* const item = DataItem::GetDataByName(name);
                // Several levels often give the same item, and it is listed once, where it was
                // first met. Names without a data row are left out.
                if (item && std::ranges::find(products, item->ItemType()) == products.end())
                    products.push_back(item->ItemType());
            }
        }
    };
    // The order of these calls is the order on screen: products of the first kind for the whole
    // chain, then those of the second that are new.
    add(&ItemRow::ReachingProduct);
    add(&ItemRow::SelfReachingProduct);
    return products;
}

void UIViewItemInfo::SetProduct() {
    const std::vector<ItemType> products = ProductsOfChain();
    // A chain that gives nothing hides the whole section, not just its tiles.
    product_->SetActive(!products.empty());
    ShowTiles<UIItemInfo_Unlock>(*listProduct_, *productTile_, products.size(),
                                 [&](UIItemInfo_Unlock& tile, size_t i) { tile.SetOnlyView(products[i]); });
}

// --- Where the chain comes from -------------------------------------------------------------------------

void UIViewItemInfo::OnInfoButtonClicked(bool onOff) {
    // Pressing opens the panel, and letting go starts the time after which it closes, so it can
    // still be read for a while.
    if (onOff) {
        AppEventManager::LogEvent_Ingame_ButtonClicked(IngameButtonCategory::PopupInformation);
        OnOffFromItems(true);
    } else {
        infoBtnTimer_ =
            base::Scheduler::Current().After(3, base::TimeKind::Scaled, [this] { OnOffFromItems(false); });
    }
}

void UIViewItemInfo::OnOffFromItems(bool onOff) {
    // Ends the countdown of an earlier release. Without this, letting go and pressing again 2
    // seconds later would have the panel vanish 1 second into the new press.
    infoBtnTimer_.End();
    itemFromItems_->GetObject().SetActive(onOff);
    infoBG_->GetObject().SetActive(onOff);
}

// A press on the background closes the panel without waiting for the timer.
void UIViewItemInfo::OnProductedListBGClicked() {
    PlaySfx(SFX::qx_common_click);
    OnOffFromItems(false);
}

void UIViewItemInfo::Members(base::MembersOf<UIViewItemInfo>& list) {
    list.Add("Tile", &UIViewItemInfo::tile_)
        .Add("ProductTile", &UIViewItemInfo::productTile_)
        .Add("Panel", &UIViewItemInfo::panel_)
        .Add("Items", &UIViewItemInfo::items_)
        .Add("ItemFromItems", &UIViewItemInfo::itemFromItems_)
        .Add("InfoBG", &UIViewItemInfo::infoBG_)
        .Add("Info", &UIViewItemInfo::info_)
        .AddArray("RewardOnOff", &UIViewItemInfo::rewardOnOff_)
        .AddArray("CollectionOnOff", &UIViewItemInfo::collectionOnOff_)
        .Add("Reward", &UIViewItemInfo::reward_)
        .Add("ImgReward", &UIViewItemInfo::imgReward_)
        .Add("RewardCount", &UIViewItemInfo::rewardCount_)
        .Add("RewardCount1", &UIViewItemInfo::rewardCount1_)
        .Add("CategoryName", &UIViewItemInfo::categoryName_)
        .Add("CategoryDesc", &UIViewItemInfo::categoryDesc_)
        .Add("ScrollArea", &UIViewItemInfo::scrollArea_)
        .Add("Product", &UIViewItemInfo::product_)
        .Add("ListProduct", &UIViewItemInfo::listProduct_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewItemInfo)

}  // namespace QX
