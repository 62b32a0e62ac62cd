/*
 * Shows one tab of the shop: its title, its time left, its button for new goods and its rows of
 * offers. SetView binds the tab to rows owned by the caller, which must outlive the binding
 * because later refreshes read them again. The period and the offers are brought up to date first,
 * then drawn, and the clock starts last since it may sit inside the first offer's cell. When the
 * clock runs out, it calls RefreshCellView, which repeats this without the title and without
 * changing the number of rows.
 */
#include "game/shop/ui_tab_shop.h"

#include <algorithm>
#include <cmath>

#include <fmt/format.h>

#include "engine/core/app.h"
#include "engine/ui/members.h"
#include "game/data/episode/global_functions.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/progress_rows.h"
#include "game/shop/shop_manager.h"
#include "game/shop/tab_periods.h"
#include "game/shop/ui_view_shop.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/misc/green_button.h"
#include "game/ui/misc/scene_pool.h"
#include "game/util/debug.h"
#include "game/util/game_time.h"
#include "game/util/time_util.h"

namespace QX {

// Cells of offers come from the pool under this folder and go back to it, while the rows that hold
// them are instantiated and destroyed.
static constexpr const char* PoolFolder = "OutGame/GamePools/";

// --- UIItemRow_Shop -------------------------------------------------------------------------------------

void UIItemRow_Shop::SetView(const GridCellRow<ShopBaseData>& row) {
    // The former cells are set aside and taken back one by one where they match, so that a refresh
    // keeps the objects on screen instead of spawning them anew. What remains in old at the end is
    // returned to the pool.
    std::vector<Cell> old = std::exchange(cells_, {});
    for (int i = 0; i < row.Count(); ++i) {
        if (!row[i]) continue;
        const ShopBaseData& data = *row[i];
        // A slot for which nothing could be drawn stays empty.
        if (data.Has(SaleType::FlashSale) && data.IsDrawn()) continue;
        // The template has to match as well as the key, since the same offer may now ask for
        // another layout. Item is tested because the object may have been destroyed meanwhile.
        const auto same = std::ranges::find_if(old, [&](const Cell& cell) {
            return cell.Key == data.Key && cell.Template == data.CellTemplateName && cell.Item;
        });
        if (same != old.end()) {
            cells_.push_back(std::move(*same));
            // Taken out of the old ones, so a second offer with the same key cannot claim the same
            // cell, and the loop at the end does not despawn a cell in use.
            old.erase(same);
        } else {
            engine::Object* const object = ScenePool::Spawn(PoolFolder + data.CellTemplateName, *parent_);
            UIItem_Shop* const item = object ? object->Get<UIItem_Shop>() : nullptr;
            // A template that cannot be spawned, or has no UIItem_Shop, costs only this place; the
            // other offers of the row are still shown.
            if (!item) continue;
            cells_.push_back({data.Key, data.CellTemplateName, item});
        }
        // Done for kept and new cells alike, so that their order follows the row and not the order
        // in which they were spawned.
        cells_.back().Item->GetObject().MoveToFront();
        // The call is virtual: the component on the template decides which extras are drawn.
        cells_.back().Item->SetView(data);
    }
    for (const Cell& cell : old)
        if (cell.Item) ScenePool::Despawn(cell.Item->GetObject());
}

UIItem_Shop* UIItemRow_Shop::GetItem(const std::string& shopKey) const {
    const auto cell = std::ranges::find(cells_, shopKey, &Cell::Key);
    return cell == cells_.end() ? nullptr : cell->Item.Get();
}
// The leftmost cell really shown. Empty places are skipped by SetView, so this need not be the
// first place of the row.
UIItem_Shop* UIItemRow_Shop::First() const {
    return cells_.empty() ? nullptr : cells_.front().Item.Get();
}

void UIItemRow_Shop::Members(base::MembersOf<UIItemRow_Shop>& list) {
    list.Add("Parent", &UIItemRow_Shop::parent_);
}
ENGINE_COMPONENT(UIItemRow_Shop)

// --- UITab_Shop -----------------------------------------------------------------------------------------

void UITab_Shop::Construct(base::Container& scene) {
    userData_ = &scene.Resolve<UserData>();
    shop_ = &scene.Resolve<ShopManager>();
}

void UITab_Shop::OnStart() {
    if (buttonRefresh_)
        Subscriptions() += OnClickSoundAsObservable(*buttonRefresh_).Subscribe([this](base::Unit) {
            base::Start(GetLife(), OnRefreshBtnClicked());
        });
}

void UITab_Shop::SetView(UIView_Shop& view, ShopRows& rows) {
    view_ = &view;
    rows_ = &rows;
    // The tab is known only from its offers, so the first place of the first row has to hold one.
    tabKey_ = rows[0][0]->TabID;
    SetTabDatas();
    SetTabImage();
    SetRefresh();
    SpawnItems();
    SetRemainTime();
}

// Relies on rows_ having as many rows as at the last SpawnItems, because BindRows walks the
// existing row objects and uses their index in rows_.
void UITab_Shop::RefreshCellView() {
    SetTabDatas();
    SetRefresh();
    BindRows();
    SetRemainTime();
}

void UITab_Shop::SetTabDatas() {
    std::vector<ShopBaseData*> offers;
    // Gathers pointers into rows_ itself and not copies, so whatever UpdateTab changes in an offer
    // is what BindRows shows afterwards. Empty places are left out.
    for (int i = 0; i < rows_->Count(); ++i)
        for (int place = 0; place < (*rows_)[i].Count(); ++place)
            if (const auto& entry = (*rows_)[i][place]) offers.push_back(const_cast<ShopBaseData*>(&*entry));
    const DataShop::TabPeriod period = DataShop::UpdateTab(*userData_, tabKey_, offers);
    end_ = period.End;
    if (period.IsStale) view_->ResetView();
}

void UITab_Shop::SetTabImage() {
    if (title_) title_->SetActive(tabKey_ != "LimitedTimeSpecial");
    const bool isEvent = DataShop::IsEventSaleTab(tabKey_);
    // The name of an event tab comes from the running event; without one the text stays as it is.
    // Other tabs have a row of their own in the table.
    if (textName_ && isEvent) {
        if (const LocalEventRow* const event = userData_->EventDataLocal->GetData())
            textName_->SetTerm(event->NameKey);
    } else if (textName_) {
        if (const Shop_BaseRow* const name = GameTables::Get<Shop_BaseRow>("TabNameKey_" + tabKey_))
            textName_->SetTerm(name->Var_0);
        else
            GameUtils::Error("The shop's tab " + tabKey_ + " has no name");
    }
    const Shop_BaseRow* const images = GameTables::Get<Shop_BaseRow>("TabImages");
    if (!imageTab_ || !images) return;
    // Var_1 and Var_2 run side by side: a key at place 2 of Var_1 takes the number at place 2 of
    // Var_2, and that number picks the sprite in tabImages_. All event tabs share the one entry
    // for EventSale.
    const auto found = std::ranges::find(images->Var_1, isEvent ? std::string(DataShop::EventSale) : tabKey_);
    const auto place = static_cast<std::size_t>(found - images->Var_1.begin());
    // A key that is not found gives the size of Var_1 as its place, which this test turns away
    // when the lists are equally long.
    if (place >= images->Var_2.size()) return;
    if (const auto image = static_cast<std::size_t>(images->Var_2[place]); image < tabImages_.size())
        imageTab_->SetSprite(std::string_view(tabImages_[image]));
}

void UITab_Shop::SetRefresh() {
    const Shop_BaseRow* const price = GameTables::Get<Shop_BaseRow>("TabRefresh_" + tabKey_);
    // A tab without a price row cannot be refreshed, and the whole block with its button is
    // hidden.
    refresh_->SetActive(price != nullptr);
    if (!price) return;
    SetReady(*buttonRefresh_, DataShop::CheckCanRefresh(*userData_, tabKey_));
    const Shop_BaseRow* const count = GameTables::Get<Shop_BaseRow>("TabRefreshCount_" + tabKey_);
    if (!count) return;
    // With a limit of 5 and 2 refreshes used the text reads 3/5. The lower bound of 0 keeps it
    // from going negative when more were used than the table now allows.
    const int left = std::max(0, count->Var_3 - userData_->Shop->GetRefreshCount(tabKey_));
    textRefresh_->SetText(fmt::format("{}/{}", left, count->Var_3));
    const bool isAd = price->Var_0 == "AD";
    textRefreshPrice_->SetText(isAd ? "" : GlobalFunctions::GetAmountWithComma(price->Var_3));
    imageRefreshCurrency_->SetSprite(std::string_view(isAd                     ? "UI/IconAd"
                                                      : price->Var_0 == "Coin" ? "UI/IconCoin"
                                                                               : "UI/IconDiamond"));
}

void UITab_Shop::SpawnItems() {
    // Fits the number of row objects to the data and keeps those that can stay: going from 4 rows
    // to 2 destroys the last two, going from 2 to 3 adds one.
    while (rowShops_.size() > static_cast<std::size_t>(rows_->Count())) {
        if (rowShops_.back()) rowShops_.back()->GetObject().Destroy();
        rowShops_.pop_back();
    }
    while (rowShops_.size() < static_cast<std::size_t>(rows_->Count())) {
        engine::Object* const row =
            GetScene().GetApp().Templates().Instantiate("OutGame/GamePools/UIItemRow_Shop", *parent_);
        // A row that failed to load is stored as null, so that index i here still means row i of
        // rows_. Users of rowShops_ therefore test each entry.
        rowShops_.push_back(row ? row->Get<UIItemRow_Shop>() : nullptr);
    }
    BindRows();
}
void UITab_Shop::BindRows() {
    for (std::size_t i = 0; i < rowShops_.size(); ++i)
        if (rowShops_[i]) rowShops_[i]->SetView((*rows_)[static_cast<int>(i)]);
}

// --- The time left --------------------------------------------------------------------------------------

void UITab_Shop::SetRemainTime() {
    UIItem_Shop* const first = rowShops_.empty() || !rowShops_.front() ? nullptr : rowShops_.front()->First();
    const bool isChain = DataShop::IsLimitedTimeTab(tabKey_);
    // A limited time tab writes its clock into the first offer's cell if that has a text for it.
    // In that case the tab's own clock is hidden below, so the time is not shown twice.
    engine::Text* const inCell = isChain && first ? first->TimerText() : nullptr;
    // A moment that has passed although all is up to date would be looked at without end.
    const bool hasTime = end_ > GameUtils::GetGameTime();
    if (inCell) first->ShowTimer(hasTime);
    remainTime_->SetActive(hasTime && !inCell);
    shownTime_ = inCell ? inCell : textRemainTime_.Get();
    // The former clock is stopped before the early return, so a tab without an end does not keep
    // the ticks of the one shown before.
    countdown_.End();
    if (!hasTime) return;
    ShowRemainTime();  // the first tick comes within a second, and nobody should see an empty clock until
                       // then
    countdown_ = TimeUtil::IntervalRemainTime().Subscribe([this](base::Unit) { ShowRemainTime(); });
}

void UITab_Shop::ShowRemainTime() {
    const double left = (end_ - GameUtils::GetGameTime()).TotalSeconds();
    // Only when the moment has passed are there other offers.
    if (left < 0) return RefreshCellView();
    if (!shownTime_) return;
    // Rounded down in both units: 59.7 seconds are shown as 59 seconds, and 150 seconds as 2
    // minutes. From exactly 60 on, minutes are used.
    shownTime_->SetText(left < 60 ? GameUtils::GetDuration_Sec(static_cast<float>(std::floor(left)))
                                  : GameUtils::GetTwoDuration_Min(static_cast<float>(std::floor(left / 60))));
}

// By the time it is paid this cell may show another tab, or wait for one.
base::Task<> UITab_Shop::OnRefreshBtnClicked() {
    // Nothing is redrawn when the refresh did not go through. Otherwise the view refreshes its
    // active cells, instead of this cell refreshing itself.
    if (co_await shop_->TryRefresh(tabKey_)) view_->RefreshActiveCellViews();
}

UIItem_Shop* UITab_Shop::GetItem(const std::string& shopKey) const {
    for (const auto& row : rowShops_)
        if (UIItem_Shop* const item = row ? row->GetItem(shopKey) : nullptr) return item;
    return nullptr;
}

void UITab_Shop::Members(base::MembersOf<UITab_Shop>& list) {
    list.Add("ImageTab", &UITab_Shop::imageTab_)
        .AddArray("TabImages", &UITab_Shop::tabImages_)
        .Add("TextName", &UITab_Shop::textName_)
        .Add("Title", &UITab_Shop::title_)
        .Add("TextRemainTime", &UITab_Shop::textRemainTime_)
        .Add("RemainTime", &UITab_Shop::remainTime_)
        .Add("Parent", &UITab_Shop::parent_)
        .Add("Refresh", &UITab_Shop::refresh_)
        .Add("ButtonRefresh", &UITab_Shop::buttonRefresh_)
        .Add("TextRefresh", &UITab_Shop::textRefresh_)
        .Add("TextRefreshPrice", &UITab_Shop::textRefreshPrice_)
        .Add("ImageRefreshCurrency", &UITab_Shop::imageRefreshCurrency_);
}
ENGINE_COMPONENT(UITab_Shop)

}  // namespace QX
