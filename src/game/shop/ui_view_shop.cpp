/*
 * Builds the shop as one scrolling list with a cell for each tab that has something to offer, and
 * keeps it in step with purchases and expired offers. Showing the view runs SetDatas, which sorts
 * the current offers into tabs_, and then ReloadData, which makes the list read them again through
 * the IListSource methods and jumps to the wanted tab. Sizes, cells and scroll positions all come
 * from tabs_, so the list must be reloaded whenever it changes. A rebuild after a purchase or a
 * stale offer waits for the end of the frame.
 */
#include "game/shop/ui_view_shop.h"

#include <algorithm>

#include "base/scheduler.h"
#include "engine/core/app.h"
#include "engine/ui/members.h"
#include "game/data/save/user_data.h"
#include "game/reports/app_event_manager.h"
#include "game/shop/data_shop.h"
#include "platform/reports.h"

namespace QX {

namespace {

constexpr int Places = 3;  // side by side
constexpr float TabTitleSize = 100, RemainTimeSize = 50, RefreshSize = 130, ItemVerticalSize = 434,
                ItemPaddingSize = 20, BottomPaddingSize = 50;

// For what else a tab shows: the time left, and the button for new goods.
float GetAdditionalHeight(const std::string& tab, const ShopBaseData& first) {
    const bool hasRefresh = GameTables::Get<Shop_BaseRow>("TabRefresh_" + tab) != nullptr;
    const float refresh = hasRefresh ? RefreshSize : 0;
    // Takes away the title height that GetCellViewSize adds for every tab, so the two cancel out.
    if (tab == "LimitedTimeSpecial") return refresh - TabTitleSize;  // it has no title
    if (DataShop::HasOwnCountdown(tab)) return refresh;
    const bool isTimed = first.Has(SaleType::TimeRefresh) || first.Has(SaleType::LimitedRepeat) ||
                         first.Has(SaleType::EventSale);
    return DataShop::HasDays(tab) || DataShop::IsSaleTab(tab) || isTimed ? refresh + RemainTimeSize : 0;
}

void MarkJump(const char* step) {
    platform::CrashReports::Mark("UIVIew_Shop JumpToData Flow", step);
}

const char* OrderFrom(ShopFrom from) {
    if (from == ShopFrom::InGameEvent) return "TabOrder_Event";
    return from == ShopFrom::InGameFlower ? "TabOrder_Flower" : "TabOrder";
}

}  // namespace

void UIView_Shop::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Instance = this;
    userData_ = &scene.Resolve<UserData>();
    list_->SetSource(this);
}
void UIView_Shop::OnDestroyed() {
    scrolling_.Kill();
    // The list may be gone before the view. If it is not, it must stop asking a source that is
    // being destroyed.
    if (list_) list_->SetSource(nullptr);
}

// --- Opening --------------------------------------------------------------------------------------------

void UIView_Shop::Show(std::string_view tab, ShopFrom from) {
    // Both are set before the base shows the view, because OnStartShow takes the tab order and the
    // jump from them.
    tabTarget_ = tab;
    shopFrom_ = from;
    const std::string_view place = from == ShopFrom::InGameFlower  ? "InGameFlower"
                                   : from == ShopFrom::InGameEvent ? "InGameEvent"
                                                                   : "Lobby";
    AppEventManager::LogEvent_VIEW_SHOP_POPUP(tab.empty() ? place : tab);
    UIViewBase::Show(false);
}

void UIView_Shop::OnStartShow() {
    UIViewBase::OnStartShow();
    SetDatas();
    ReloadData();
    AppEventManager::LogDBEvent(AppEventType::Shop_open);
}
void UIView_Shop::OnStartHide() {
    UIViewBase::OnStartHide();
    // Otherwise the next plain Show() would open at the old tab and in the old order.
    tabTarget_.clear();
    shopFrom_ = ShopFrom::Lobby;
    scrolling_.Kill();
    // A rebuild still waiting for the end of the frame must not run on a hidden view.
    resetting_.End();
}

// All event sale tabs share one board, so their ids fold into one key. Folding twice changes
// nothing, so JumpToData may hand IndexOf a key that is folded already.
std::string UIView_Shop::KeyOf(std::string_view tab) {
    return std::string(DataShop::IsEventSaleTab(tab) ? DataShop::EventSale : tab);
}

// The order row decides which tabs there are and how they follow each other. A key listed twice
// counts once, an offer whose tab is not in the row is dropped, and without the row the shop stays
// empty.
void UIView_Shop::SetDatas() {
    tabs_.clear();
    if (const Shop_BaseRow* const order = GameTables::Get<Shop_BaseRow>(OrderFrom(shopFrom_)))
        for (const std::string& key : order->Var_1)
            if (std::ranges::find(tabs_, key, [](const auto& tab) { return tab.first; }) == tabs_.end())
                tabs_.emplace_back(key, ShopRows(Places));
    for (const ShopBaseData& data : DataShop::GetAppearedDatas(*userData_)) {
        const std::string key = KeyOf(data.TabID);
        for (auto& [tab, rows] : tabs_)
            if (tab == key) rows.SetLastOrAdd(data, data.ShopItemSize);
    }
    // GetCellViewSize reads rows[0][0] of a tab, so none without offers may remain.
    std::erase_if(tabs_, [](const auto& tab) { return tab.second.Count() == 0; });
}

void UIView_Shop::ReloadData() {
    list_->ReloadData(0);
    if (!tabTarget_.empty()) JumpToData(tabTarget_, 0);
}

void UIView_Shop::ShowTab(std::string_view tab) {
    tabTarget_ = tab;
    SetDatas();
    ReloadData();
}
// Whoever finds that other offers are on sale may be one of the tabs, in the middle of its own.
void UIView_Shop::ResetView() {
    // The empty tab clears tabTarget_, so ReloadData leaves the list at the top.
    resetting_ = base::Scheduler::Current().EndOfFrame([this] { ShowTab(""); });
}
void UIView_Shop::RefreshActiveCellViews() {
    list_->RefreshActiveCellViews();
}

// --- The list -------------------------------------------------------------------------------------------

float UIView_Shop::GetCellViewSize(engine::ListView&, int index) {
    const auto& [tab, rows] = tabs_[static_cast<std::size_t>(index)];
    // A plain tab with two rows takes 50 + 0 + 100 + 2 * (434 + 20) = 1058; with remaining time
    // and refresh button it takes 180 more, 1238.
    return BottomPaddingSize + GetAdditionalHeight(tab, *rows[0][0]) + TabTitleSize +
           static_cast<float>(rows.Count()) * (ItemVerticalSize + ItemPaddingSize);
}

engine::ListCell* UIView_Shop::GetCellView(engine::ListView& list, int index) {
    const engine::Template* const source = GetScene().GetApp().Templates().Find("Shop/Tab");
    // Null when the template is missing or its cell is no UITab_Shop.
    auto* const cell = source ? dynamic_cast<UITab_Shop*>(list.GetCell(*source)) : nullptr;
    if (cell) cell->SetView(*this, tabs_[static_cast<std::size_t>(index)].second);
    return cell;
}

int UIView_Shop::IndexOf(std::string_view tab) const {
    const auto found = std::ranges::find(tabs_, KeyOf(tab), [](const auto& entry) { return entry.first; });
    return found == tabs_.end() ? 0 : static_cast<int>(found - tabs_.begin());
}

float UIView_Shop::GetScrollPositionForDataIndex(std::string_view tab) const {
    const int index = IndexOf(tab);
    // The last tab scrolls to the very end of the list, and no other tab goes beyond that point.
    // JumpToData turns away an empty tabs_ before it asks.
    const bool isLast = index + 1 == static_cast<int>(tabs_.size());
    return isLast ? list_->ScrollSize() : std::min(list_->ScrollSize(), list_->ScrollPositionOf(index));
}

void UIView_Shop::JumpToData(std::string_view tab, float seconds) {
    MarkJump("0");
    // Comes before the early return, so an empty tab stops a running scroll too.
    scrolling_.Kill();
    if (tab.empty() || tabs_.empty()) return;
    const std::string key = KeyOf(tab);
    MarkJump("1");
    const int index = IndexOf(key);
    MarkJump("2");
    if (seconds <= 0) {
        list_->JumpTo(index);
        return MarkJump("3");
    }
    // The way is measured once, at the start: from 200 to 1000 it is 800, and at a share of 0.25
    // the list stands at 400.
    const float from = list_->ScrollPosition(), way = GetScrollPositionForDataIndex(tab) - from;
    MarkJump("4");
    // The callback holds `this`, which is why hiding and destroying the view both kill the tween.
    scrolling_ = engine::Tween::Value(seconds, [this, from, way](float share) {
        MarkJump("5");
        list_->SetScrollPosition(from + way * share);
    });
    scrolling_.SetEase(engine::Ease::OutCubic).SetTarget(*list_);
}

// Searches only the cells that the list has active, so an offer that is on sale but scrolled away
// gives null as well.
UIItem_Shop* UIView_Shop::GetItem(const std::string& shopKey) const {
    if (!IsShown()) return nullptr;
    for (engine::ListCell* const cell : list_->ActiveCells())
        if (const auto* tab = dynamic_cast<UITab_Shop*>(cell))
            if (UIItem_Shop* const item = tab->GetItem(shopKey)) return item;
    return nullptr;
}

// --- Purchases ------------------------------------------------------------------------------------------

std::optional<engine::Vec2> UIView_Shop::FindReward(const std::string& shopKey, int place) const {
    const UIItem_Shop* const item = GetItem(shopKey);
    return item ? item->FindReward(place) : std::nullopt;
}
void UIView_Shop::OnPurchased(const ShopBaseData& data) {
    if (!IsShown()) return;
    // What is gone for now leaves a gap that only a new build closes.
    if (data.Has(SaleType::LimitedRepeat) || data.Has(SaleType::LimitedPurchase)) return ResetView();
    RefreshActiveCellViews();
}
void UIView_Shop::OnStale() {
    if (IsShown()) ResetView();
}

void UIView_Shop::Members(base::MembersOf<UIView_Shop>& list) {
    list.Add("List", &UIView_Shop::list_).Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIView_Shop)

}  // namespace QX
