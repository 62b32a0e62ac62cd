/*
 * Fills and opens the view that lists what an item can give. Show turns the item's data row into a
 * list of contents, draws the icon, the name and one tile per entry from it, and opens the view
 * last. Other views reach it through Instance, which is set in Construct, so they test it first.
 */
#include "game/boardview/info/ui_view_chest_info.h"

#include "engine/core/object.h"
#include "engine/ui/members.h"
#include "game/boardview/info/item_picture.h"
#include "game/boardview/info/tiles.h"
#include "game/boardview/info/ui_item_info.h"
#include "game/data/enums/item_names.h"
#include "game/data/tables/data_item.h"

namespace QX {

void UIViewChestInfo::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Instance = this;
}

// UIViewItemInfo asks this to decide which of the two views explains an item.
bool UIViewChestInfo::ExceptedReachingProduct(ItemType type) {
    return type == ItemType::Flower_Water_Product_01 || type == ItemType::Flower_Soil_Product_01 ||
           type == ItemType::Flower_pot_Product_01 || type == ItemType::Flower_light_Product_01;
}

void UIViewChestInfo::Show(ItemType type) {
    SetDatas(type);
    ItemPicture::Set(itemIcon_.Get(), type);
    titleName_->SetTerm(DataItem::GetNameLocKey(type));
    ShowTiles<UIItemInfo>(*panel_, *tile_, itemTypes_.size(), [this](UIItemInfo& tile, size_t i) {
        tile.SetItemInfo(itemTypes_[i].Type);
        tile.SetLevel(true);
        tile.SetWeb(itemTypes_[i].IsLock);
    });
    SetRows(*panel_, itemTypes_.size(), 4, 330);
    // This is the inherited Show, which opens the view once the tiles are filled.
    Show(false);
}

// The first kind of content present wins, in the order written: a row with both DisposableProduct
// and Chest lists the former alone. An unknown type leaves the list empty, as it was cleared
// first. Only disposable products can carry the lock.
void UIViewChestInfo::SetDatas(ItemType type) {
    itemTypes_.clear();
    const ItemRow* const row = DataItem::GetData(type);
    if (!row) return;
    if (row->DisposableProduct)
        Add(row->DisposableProduct->Items, row->DisposableProduct->IsLock);
    else if (row->Chest)
        Add(row->Chest->Items, false);
    else if (row->ReachingProduct)
        Add(row->ReachingProduct->Items, false);
}

// Names without a data row are skipped, while a name given twice yields two tiles.
void UIViewChestInfo::Add(const std::vector<std::string>& names, bool isLock) {
    for (const std::string& name : names)
        if (const ItemRow* const item = DataItem::GetDataByName(name))
            itemTypes_.push_back({item->ItemType(), isLock});
}

void UIViewChestInfo::Members(base::MembersOf<UIViewChestInfo>& list) {
    list.Add("Tile", &UIViewChestInfo::tile_)
        .Add("ItemIcon", &UIViewChestInfo::itemIcon_)
        .Add("TitleName", &UIViewChestInfo::titleName_)
        .Add("Panel", &UIViewChestInfo::panel_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewChestInfo)

}  // namespace QX
