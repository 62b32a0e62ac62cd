/*
 * Fills two kinds of tile: one that shows an item and opens its information, and one that stands
 * for a level of a chain and reports its clicks to the information view. Construct has to run
 * before a tile asks whether the player has found an item, since it fetches the collection. The
 * first kind opens details only while availDetailView_ is set, which happens once it has been
 * given a real item type.
 */
#include "game/boardview/info/ui_item_info.h"

#include "engine/ui/members.h"
#include "game/board/services/item_collection_manager.h"
#include "game/boardview/info/item_picture.h"
#include "game/boardview/info/ui_view_item_info.h"
#include "game/data/enums/item_names.h"
#include "game/data/tables/data_item.h"
#include "game/sound/play_sfx.h"
#include "game/util/debug.h"

namespace QX {

// For a part that is a component, its object is switched; the overload below takes references to
// objects themselves. Both pass over an empty reference, which is how optional marks are left out.
template <class T>
static void SetShown(const engine::Ref<T>& part, bool shown) {
    if (part) part->GetObject().SetActive(shown);
}
static void SetShown(const engine::Ref<engine::Object>& part, bool shown) {
    if (part) part->SetActive(shown);
}

// --- UIItemInfo -----------------------------------------------------------------------------------------

void UIItemInfo::Construct(base::Container& scene) {
    collection_ = &scene.Resolve<ItemCollectionManager>();
    // A tile without the button still shows its item, it just cannot be clicked.
    if (information_)
        Subscriptions() += information_->Clicks().Subscribe([this](base::Unit) { OnInfoButtonClicked(); });
}

void UIItemInfo::SetItemInfo(std::string_view key) {
    // Cleared first, because type_ may still hold the item shown before. The balances and an
    // unknown name return early and so leave the button without effect.
    availDetailView_ = false;
    // The three balances borrow the picture of a fixed item and leave type_ alone.
    if (key == "Diamond") return ItemPicture::Set(icon_.Get(), ItemType::Jewel_04);
    if (key == "Coin") return ItemPicture::Set(icon_.Get(), ItemType::Gold_06);
    if (key == "Energy") return ItemPicture::Set(icon_.Get(), ItemType::Energy_05);
    const std::optional<ItemType> type = base::EnumFromText<ItemType>(key);
    if (!type) return Debug::LogError("No item is called " + std::string(key));
    type_ = *type;
    SetTexts(type_);
    ItemPicture::Set(icon_.Get(), type_);
    availDetailView_ = true;
}

void UIItemInfo::SetItemInfo(ItemType type, bool checkHas) {
    type_ = type;
    SetTexts(type);
    ItemPicture::Set(icon_.Get(), type);
    // The collection is only asked with checkHas. Without it the question mark is taken away, so a
    // tile used before for an unknown item shows its picture again.
    SetQuestion(checkHas && !collection_->HasCollection(type));
    // Set even behind a question mark: the information of an item not yet found can be opened too.
    availDetailView_ = true;
}

void UIItemInfo::SetTexts(ItemType type) {
    if (name_) name_->SetTerm(DataItem::GetNameLocKey(type));
    if (level_) level_->SetTerm("Tooltip_Level", {DataItem::GetLevel(type)});
}

// The question mark takes the place of the picture, so SetAll(true) hides the icon and
// SetAll(false) brings it back.
void UIItemInfo::SetAll(bool onOff) {
    SetLevel(onOff);
    SetWeb(onOff);
    SetQuestion(onOff);
}
void UIItemInfo::SetLevel(bool onOff) {
    SetShown(level_, onOff);
}
void UIItemInfo::SetWeb(bool onOff) {
    SetShown(web_, onOff);
}
void UIItemInfo::SetQuestion(bool onOff) {
    SetShown(icon_, !onOff);
    SetShown(question_, onOff);
}

void UIItemInfo::OnInfoButtonClicked() {
    // Checked before the sound, so a click that opens nothing is silent.
    if (!availDetailView_ || !UIViewItemInfo::Instance) return;
    PlaySfx(SFX::qx_common_click);
    UIViewItemInfo::Instance->Show(type_);
}

void UIItemInfo::Members(base::MembersOf<UIItemInfo>& list) {
    list.Add("Information", &UIItemInfo::information_)
        .Add("Icon", &UIItemInfo::icon_)
        .Add("Web", &UIItemInfo::web_)
        .Add("Name", &UIItemInfo::name_)
        .Add("Level", &UIItemInfo::level_)
        .Add("Question", &UIItemInfo::question_);
}
ENGINE_COMPONENT(UIItemInfo)

// --- UIItemInfo_Unlock ----------------------------------------------------------------------------------

void UIItemInfo_Unlock::Construct(base::Container& scene) {
    collection_ = &scene.Resolve<ItemCollectionManager>();
    // Only a tile with a button on its own object listens; on others this is a plain picture.
    if (const auto* const button = GetObject().Get<engine::Button>())
        Subscriptions() += button->Clicks().Subscribe([this](base::Unit) {
            // The view gets the place of the tile among its siblings, not its type, so the order
            // of the tiles matters. The place is read at the click and follows later changes of
            // that order.
            if (UIViewItemInfo::Instance)
                UIViewItemInfo::Instance->OnInfoUnlockButtonClicked(
                    static_cast<int>(GetObject().SiblingIndex()));
        });
}

void UIItemInfo_Unlock::SetView(ItemType type) {
    Show(type, collection_->HasCollection(type));
}
// Passes for known without asking the collection.
void UIItemInfo_Unlock::SetOnlyView(ItemType type) {
    Show(type, true);
}

void UIItemInfo_Unlock::Show(ItemType type, bool isKnown) {
    SetShown(question_, !isKnown);
    SetShown(item_, isKnown);
    // An unknown item leaves the old sprite in place, which is hidden at that point. The level
    // below is written either way, so a question mark still tells which level it stands for.
    if (isKnown) ItemPicture::Set(item_.Get(), type);
    index_->SetText(std::to_string(DataItem::GetLevel(type)));
}

void UIItemInfo_Unlock::SetSelect(bool selected) {
    SetShown(select_, selected);
}
void UIItemInfo_Unlock::SetArrow(bool shown) {
    SetShown(arrow_, shown);
}

void UIItemInfo_Unlock::SetCoin(bool shown) {
    SetShown(coin_, shown);
}

void UIItemInfo_Unlock::Members(base::MembersOf<UIItemInfo_Unlock>& list) {
    list.Add("Item", &UIItemInfo_Unlock::item_)
        .Add("Question", &UIItemInfo_Unlock::question_)
        .Add("Select", &UIItemInfo_Unlock::select_)
        .Add("Arrow", &UIItemInfo_Unlock::arrow_)
        .Add("Coin", &UIItemInfo_Unlock::coin_)
        .Add("Index", &UIItemInfo_Unlock::index_);
}
ENGINE_COMPONENT(UIItemInfo_Unlock)

}  // namespace QX
