/*
 * Keeps the widgets of the selection panel in step with the one selection held by
 * ItemSelectManager. Each subscribes to it on its own, and null means that nothing is selected.
 * Icon and name ignore null and keep the last item, while SelectItemActive switches its target on
 * or off by selection and live board. The description also depends on cooldowns and chests, so it
 * gathers signals from several sources and builds its text once from the current values.
 */
#include "game/boardview/select/select_item_panel.h"

#include "engine/ui/button.h"
#include "engine/ui/members.h"
#include "game/board/features/speed_up.h"
#include "game/board/merge_board_manager.h"
#include "game/board/messages.h"
#include "game/board/services/item_chest_manager.h"
#include "game/board/services/item_collection_manager.h"
#include "game/board/services/item_select_manager.h"
#include "game/boardview/info/item_picture.h"
#include "game/boardview/info/ui_view_item_info.h"
#include "game/data/tables/data_item.h"
#include "game/sound/play_sfx.h"
#include "game/util/loc_format.h"

namespace QX {

// Returns the manager's own property, not a copy. Some subscribers below keep the reference and
// read Value later, so the manager has to outlive them.
static const base::ReactiveProperty<ItemContainer*>& Selection(base::Container& scene) {
    return scene.Resolve<ItemSelectManager>().Select();
}

// --- SelectItemActive -----------------------------------------------------------------------------------

void SelectItemActive::Construct(base::Container& scene) {
    const auto& boards = scene.Resolve<MergeBoardManager>();
    Subscriptions() += CombineLatest(Selection(scene).AsObservable(), boards.BoardIdent().AsObservable())
                           .Subscribe([this](const auto& latest) {
                               const auto& [selected, live] = latest;
                               // An ident_ of None fits every live board, but a live board of None
                               // turns the target off whatever is selected. With ident_ set to one
                               // board, the target stays off on the others.
                               const bool isHere = live != MergeBoardIdent::None &&
                                                   (ident_ == MergeBoardIdent::None || ident_ == live);
                               SetTargetActive(isHere && IsWanted(selected));
                           });
}
void SelectItemActive::Members(base::MembersOf<SelectItemActive>& list) {
    list.Add("Ident", &SelectItemActive::ident_).Inherit<TargetActive>();
}
void NonSelectItemActive::Members(base::MembersOf<NonSelectItemActive>& list) {
    list.Inherit<SelectItemActive>();
}
ENGINE_COMPONENT(SelectItemActive)
ENGINE_COMPONENT(NonSelectItemActive)

// --- SelectItemIcon -------------------------------------------------------------------------------------

void SelectItemIcon::Construct(base::Container& scene) {
    // Off until the first item comes, so no image without a picture is seen. SetItem switches it
    // on, and a later null selection leaves the last picture in place.
    image_->SetEnabled(false);
    Subscriptions() += Selection(scene).Subscribe([this](const ItemContainer* item) {
        if (item) SetItem(item->ItemType(), item->ItemLocal()->Lock);
    });
}
void SelectItemIcon::SetItem(ItemType type, bool locked) {
    ItemPicture::Set(image_.Get(), type);
    // The same image serves one item after another, so the colour has to be set in both cases;
    // otherwise the grey of a locked item would stay on the next one.
    image_->SetColor(locked ? engine::Color{0.55f, 0.55f, 0.55f, 1} : engine::Color{});
    image_->SetEnabled(true);
}
void SelectItemIcon::Members(base::MembersOf<SelectItemIcon>& list) {
    list.Add("Image", &SelectItemIcon::image_);
}
ENGINE_COMPONENT(SelectItemIcon)

// --- SelectItemName -------------------------------------------------------------------------------------

void SelectItemName::Construct(base::Container& scene) {
    Subscriptions() += Selection(scene).Subscribe([this](const ItemContainer* item) {
        if (item) SetItem(item->ItemType(), item->ItemLocal()->Lock);
    });
}
void SelectItemName::SetItem(ItemType type, bool locked) {
    // The level is formatted on its own and then put into the second term beside the name. A
    // locked item gets the ItemLocked text in square brackets in front of that.
    const std::string level = GameUtils::LocFormat("Tooltip_Level", {DataItem::GetLevel(type)});
    const std::string web = locked ? "[" + GameUtils::LocFormat("ItemLocked") + "] " : "";
    text_->SetText(web + GameUtils::LocFormat("Tooltip_ItemLevel", {DataItem::GetNameLoc(type), level}));
}
void SelectItemName::Members(base::MembersOf<SelectItemName>& list) {
    list.Add("Text", &SelectItemName::text_);
}
ENGINE_COMPONENT(SelectItemName)

// --- SelectItemDesc -------------------------------------------------------------------------------------

void SelectItemDesc::Construct(base::Container& scene) {
    const auto& selection = Selection(scene);
    const auto& opening = scene.Resolve<ItemChestManager>().OpeningChest();
    // Many of them change together, and the item is whole again only at the end.
    Subscriptions() +=
        changes_.AsObservable().BatchFrame().Subscribe([this, &selection, &opening](base::Unit) {
            // The signal carries no value: selection and opening chest are read here, after the
            // batch. Selecting another item in the frame in which a chest starts to open therefore
            // sets the text once, from the final state of both. A text that is not on the screen
            // is skipped.
            if (text_->GetObject().ActiveInTree()) SetText(GetText(selection.Value(), opening.Value()));
        });
    // The listener on changes_ is already in place, so a signal sent while these two subscribe is
    // not lost.
    Subscriptions() += opening.Subscribe([this](const IItemChest*) { changes_.Emit(); });
    Subscriptions() += selection.Subscribe([this](ItemContainer* item) { Follow(item); });
}

void SelectItemDesc::Follow(ItemContainer* item) {
    // The streams of the previous item go first, or its changes would go on causing refreshes. The
    // signal comes before the null check, so that deselecting refreshes too; GetText then returns
    // an empty string.
    following_.Clear();
    changes_.Emit();
    if (!item) return;
    // The selection stays the same when a cooldown ends or a chest changes its state, so both are
    // followed for as long as the item is selected.
    following_ += ItemSpeedUpExtensions::ObservablePossibleSpeedUp(item->SpeedUp()).Subscribe([this](bool) {
        changes_.Emit();
    });
    if (const auto* const chest = item->TryResolve<IItemChest>())
        following_ += chest->ChestState().Subscribe([this](ChestState) { changes_.Emit(); });
}

static std::string ChestText(const IItemChest& chest, const IItemChest* openingChest, ItemType type) {
    const ChestState state = chest.ChestState().Value();
    // Chests are compared by address. While chest A is opening, A gets the opening text and an
    // unopened chest B the text that only one may open; with none opening, B falls through to its
    // own description. An opened chest can be tapped whatever the others do.
    if (state == ChestState::Opening && openingChest == &chest)
        return GameUtils::LocFormat("StatusBar_OpeningChestDesc");
    if (state == ChestState::Opened) return GameUtils::LocFormat("StatusBar_ChestCanBeTapDesc");
    if (state == ChestState::NotOpen && openingChest)
        return GameUtils::LocFormat("StatusBar_OnlyOneChestOpen");
    return DataItem::GetDescLoc(type);
}

static std::string StatusText(ItemContainer& item, const IItemChest* openingChest) {
    // The first match wins, so the order matters: a bubble comes before a lock, a lock before a
    // cooldown, and a cooldown before the state of a chest.
    if (item.ItemLocal()->InsideBubble) return GameUtils::LocFormat("StatusBar_BubbleBreakDesc");
    if (item.ItemLocal()->Lock) return GameUtils::LocFormat("StatusBar_UnlockItemDesc");
    // The term is put together from the item's data name, so every kind of item that gets here
    // needs its own ItemDescCooldown_ entry.
    if (ItemSpeedUpExtensions::PossibleSpeedUp(item.SpeedUp()))
        return GameUtils::LocFormat("ItemDescCooldown_" + DataItem::GetName(item.ItemType()));
    if (const auto* const chest = item.TryResolve<IItemChest>())
        return ChestText(*chest, openingChest, item.ItemType());
    return DataItem::GetDescLoc(item.ItemType());
}

std::string SelectItemDesc::GetText(ItemContainer* item, const IItemChest* openingChest) const {
    if (!item) return {};
    const std::string text = StatusText(*item, openingChest);
    if (!preLevel_) return text;
    const ItemType type = item->ItemType();
    // Both branches are wrapped in FormatValue because a conditional needs one common type, and a
    // text and a level have none. At level 4 the prefix is formatted with 4, at the highest level
    // with Max; a comma and the status text follow.
    const base::FormatValue level =
        DataItem::IsMaxLevel(type) ? base::FormatValue("Max") : base::FormatValue(DataItem::GetLevel(type));
    return GameUtils::LocFormat("Tooltip_Level", {level}) + "," + text;
}
void SelectItemDesc::Members(base::MembersOf<SelectItemDesc>& list) {
    list.Add("Text", &SelectItemDesc::text_).Add("PreLevel", &SelectItemDesc::preLevel_);
}
ENGINE_COMPONENT(SelectItemDesc)

// --- ButtonSelectItemInfo -------------------------------------------------------------------------------

void ButtonSelectItemInfo::Construct(base::Container& scene) {
    const auto& selection = Selection(scene);
    const auto& collection = scene.Resolve<ItemCollectionManager>();
    // The subscriptions below take copies of this lambda, since the local one ends with Construct.
    // What it captures by reference belongs to the managers and not to this function, so the
    // copies can go on using it.
    const auto refresh = [this, &selection, &collection] {
        const ItemContainer* const item = selection.Value();
        // Without a data entry there is nothing to show about the item, so the button goes as it
        // does when nothing is selected.
        GetObject().SetActive(item && DataItem::GetData(item->ItemType()));
        // The reward is looked up by category, so the dot appears on any item of a category that
        // has one waiting, not just on a certain level.
        redDot_->SetActive(item && collection.IsRewardWaiting(DataItem::GetCategory(item->ItemType())));
    };
    Subscriptions() += selection.Subscribe([refresh](const ItemContainer*) { refresh(); });
    // A waiting reward can change while the selection does not, so the same refresh also runs on
    // each UIViewPop message.
    Subscriptions() += base::Receive<UIViewPop>().Subscribe([refresh](const UIViewPop&) { refresh(); });
    Subscriptions() += GetObject().Need<engine::Button>().Clicks().Subscribe([&selection](base::Unit) {
        const ItemContainer* const item = selection.Value();
        // The selection is read at the click and not remembered from the refresh. Without a popup
        // instance the click does nothing, and the sound stays off as well.
        if (!item || !UIViewItemInfo::Instance) return;
        UIViewItemInfo::Instance->Show(item->ItemType());
        PlaySfx(SFX::qx_common_click);
    });
}
void ButtonSelectItemInfo::SetInteractable(bool interactable) {
    GetObject().Need<engine::Button>().SetInteractable(interactable);
}
void ButtonSelectItemInfo::Members(base::MembersOf<ButtonSelectItemInfo>& list) {
    list.Add("RedDot", &ButtonSelectItemInfo::redDot_);
}
ENGINE_COMPONENT(ButtonSelectItemInfo)

}  // namespace QX
