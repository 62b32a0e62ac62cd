/*
 * Fills the cells in which offers of the shop are shown, and starts the purchase when one is
 * clicked. SetView of UIItem_Shop keeps a copy of the offer and passes it on to the name, the
 * rewards and the price; the two derived kinds set their own extras first and then hand over to
 * it. Each reward is drawn by a UIItemInfo_Shop, which can also open the details of an item.
 * Construct has to run before SetView, which reads the player's data, and a click does nothing
 * until SetView has stored an offer.
 */
#include "game/shop/ui_item_shop.h"

#include <algorithm>

#include <fmt/format.h>

#include "engine/core/scene.h"
#include "engine/ui/members.h"
#include "engine/ui/view.h"
#include "game/assets/atlas_setting.h"
#include "game/board/neighbours.h"
#include "game/boardview/info/ui_view_item_info.h"
#include "game/data/episode/global_functions.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/reports/app_event_manager.h"
#include "game/server/country_code.h"
#include "game/shop/data_shop.h"
#include "game/shop/shop_manager.h"
#include "game/sound/play_sfx.h"
#include "game/ui/hud/flights/shown_reward.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/misc/green_button.h"
#include "game/util/debug.h"
#include "game/util/loc_format.h"
#include "platform/app_store.h"
#include "platform/reports.h"

namespace QX {

// --- UIItemInfo_Shop ------------------------------------------------------------------------------------

void UIItemInfo_Shop::OnStart() {
    if (buttonInfo_)
        Subscriptions() +=
            OnClickSoundAsObservable(*buttonInfo_).Subscribe([this](base::Unit) { OnInfoButtonClicked(); });
}

// The text given through SetItemCountText wins over the cell's own. A single piece shows no number
// unless showCount_ is set: with the flag off, a count of 1 hides the text, while 3 with the
// prefix x reads x3.
void UIItemInfo_Shop::SetItemCount(int count, std::string_view prefix) {
    engine::Text* const text = countElsewhere_ ? countElsewhere_.Get() : textCount_.Get();
    if (!text) return;
    text->GetObject().SetActive(count != 1 || showCount_);
    text->SetText(std::string(prefix) + GlobalFunctions::GetAmountWithComma(count));
}

// A picture of the shop stands for no particular item, so the details are turned off. type_ keeps
// what an earlier offer left there, and only availDetailView_ stops OnInfoButtonClicked from
// showing it.
void UIItemInfo_Shop::SetShopInfo(const std::string& iconKey, int count) {
    availDetailView_ = false;
    if (buttonInfo_) buttonInfo_->GetObject().SetActive(false);
    SetItemCount(count, "");
    icon_->SetSprite(AtlasSetting::GetShopIcon(iconKey));
}

void UIItemInfo_Shop::SetItemInfo(const std::string& key, int count) {
    const Reward reward = Reward::Of(key, count);
    // Currency is written as an addition to a balance, such as +50, and anything else as a number
    // of pieces, such as x2.
    SetItemCount(count, reward.IsCurrency() ? "+" : "x");
    if (!reward.IsKnown()) GameUtils::Error("No item " + key + " to show in the shop");
    type_ = reward.Item;
    // A reward that names no item leaves type_ at its default value, and then there are no details
    // to open.
    availDetailView_ = type_ != ItemType{};
    if (buttonInfo_) buttonInfo_->GetObject().SetActive(availDetailView_);
    // Without a picture for the reward the sprite stays as it was.
    if (const engine::Sprite* const icon = ShownReward::Icon(reward)) icon_->SetSprite(icon);
}

engine::Vec2 UIItemInfo_Shop::GetIconPos() const {
    return icon_->GetTransform().WorldPosition();
}

void UIItemInfo_Shop::OnInfoButtonClicked() {
    // The view of details is reached through its global instance, so in a scene without one the
    // click has no effect.
    if (availDetailView_ && UIViewItemInfo::Instance) UIViewItemInfo::Instance->Show(type_);
}

void UIItemInfo_Shop::Members(base::MembersOf<UIItemInfo_Shop>& list) {
    list.Add("Icon", &UIItemInfo_Shop::icon_)
        .Add("TextCount", &UIItemInfo_Shop::textCount_)
        .Add("ButtonInfo", &UIItemInfo_Shop::buttonInfo_)
        .Add("ShowCount", &UIItemInfo_Shop::showCount_);
}
ENGINE_COMPONENT(UIItemInfo_Shop)

// --- UIItem_Shop ----------------------------------------------------------------------------------------

static void MarkButton(const std::string& step) {
    // The last step marked tells how far a button got: 0 and 1 enclose the wiring in OnStart, 2
    // and 3 the search for the popup in OnClick, and after them comes the popup's name, empty for
    // a direct purchase.
    platform::CrashReports::Mark("UIItem_Shop SetButtons Flow", step);
}

void UIItem_Shop::Construct(base::Container& scene) {
    scene_ = &scene;
    userData_ = &scene.Resolve<UserData>();
    shop_ = &scene.Resolve<ShopManager>();
    // The store is the one optional service here. Without it SetPurchaseType leaves prices in real
    // money blank.
    store_ = scene.TryResolve<platform::AppStore>();
}

void UIItem_Shop::OnStart() {
    // With the flag off the click is not wired here; an owner that wants to handle it can take the
    // button from PurchaseButton.
    if (!setButtonsOnStart_) return;
    MarkButton("0");
    if (!buttonPurchase_) return;
    // A double click buys once.
    Subscriptions() +=
        buttonPurchase_->Clicks().ThrottleFirst(0.5).Subscribe([this](base::Unit) { OnClick(); });
    MarkButton("1");
}

void UIItem_Shop::SetView(const ShopBaseData& data) {
    // Kept as a copy because a click and the event points come long after this call, when the
    // caller's object may have changed.
    shopData_ = data;
    const bool isThere = DataShop::IsPurchasable(*userData_, data);
    const bool isGift = data.PurchaseType == PurchaseType::Free && data.PurchaseCount > 0;
    // Where all goods change at once, a dot on each would point at nothing.
    const bool isNews = data.IsNewItem && DataShop::IsLimitedTimeTab(data.TabID);
    // The dot needs an offer that can be bought now. A free one with a PurchaseCount of 1 has it
    // while IsPurchasable holds; a free one with a PurchaseCount of 0 does not count as a gift.
    if (redDot_) redDot_->SetActive(isThere && (isNews || isGift));
    if (buttonPurchase_) SetReady(*buttonPurchase_, isThere);
    SetText(data);
    SetItemInfos(data);
    SetPurchaseType(data);
    // Logged with each binding, so refreshing a limited time tab logs its offers again.
    if (DataShop::IsLimitedTimeTab(data.TabID)) AppEventManager::LogEvent_VIEW_SHOP_PACKAGE(data.Key);
}

void UIItem_Shop::SetText(const ShopBaseData& data) {
    const int left = DataShop::GetPurchasableCount(*userData_, data.Key);
    // An offer without a name of its own is called like what it holds.
    const ItemRow* item = nullptr;
    // Only a single reward can lend its name. An offer with several rewards and no NameKey ends up
    // with an empty name, and its label is hidden.
    const bool hasItem = data.NameKey.empty() && data.ItemKey.size() == 1 &&
                         DataItem::GetDataByName(data.ItemKey.front(), item);
    const std::string name = hasItem ? DataItem::GetNameLocKey(item->ItemType()) : data.NameKey;
    if (textName_) {
        textName_->GetObject().SetActive(!name.empty());
        if (!name.empty()) textName_->SetTerm(name);
    }
    if (!textLeft_) return;
    // A PurchaseCount of 0 hides the label, whatever term is written to it below. Otherwise 2 left
    // gives UIShop_ItemLeft with a 2, and none left gives one of the two other terms.
    textLeft_->GetObject().SetActive(data.PurchaseCount > 0);
    if (left > 0)
        textLeft_->SetTerm("UIShop_ItemLeft", {left});
    else  // what costs nothing was given, not sold
        textLeft_->SetTerm(data.PurchaseType == PurchaseType::Free || data.PurchaseType == PurchaseType::AD
                               ? "UIShop_Tomorrow"
                               : "UIShop_OutOfStock");
}

void UIItem_Shop::SetItemInfos(const ShopBaseData& data) {
    for (std::size_t i = 0; i < itemInfos_.size(); ++i) {
        UIItemInfo_Shop* const info = itemInfos_[i].Get();
        if (!info) continue;
        // The shorter of the two lists decides. With two keys, two counts and four places in the
        // layout, the first two places are filled and the last two hidden.
        const bool isUsed = i < data.ItemCount.size() && i < data.ItemKey.size();
        info->GetObject().SetActive(isUsed);
        if (!isUsed) continue;
        // The offer's own picture replaces that of its reward only when there is just one reward;
        // in a bundle each place has to show its own item.
        if (i == 0 && !data.ItemIcon.empty() && data.ItemKey.size() == 1)
            info->SetShopInfo(data.ItemIcon, data.ItemCount[i]);
        else
            info->SetItemInfo(data.ItemKey[i], data.ItemCount[i]);
    }
}

void UIItem_Shop::ShowPriceIcon(const char* sprite) {
    if (!imagePrice_) return;
    imagePrice_->GetObject().SetActive(sprite != nullptr);
    if (sprite) imagePrice_->SetSprite(std::string_view(sprite));
}

void UIItem_Shop::SetPurchaseType(const ShopBaseData& data) {
    // The old prices must be let go before anything else, also when the new offer is not sold for
    // money. A cell is used again for other offers, and a late price of the former product would
    // overwrite the new text.
    price_.End();
    salePrice_.End();
    if (textPriceSaled_) textPriceSaled_->GetObject().SetActive(!data.SalePriceKey.empty());
    if (!textPrice_) return;
    // Writes the store's price of a product now or whenever it arrives, for as long as the
    // returned subscription lives. The text is held as a Ref and tested again in the callback,
    // since it may be gone by then.
    const auto follow = [this](engine::Ref<engine::Text> text, const std::string& product) {
        if (!store_ || !text) return base::Subscription();
        return store_->Price(product).Subscribe([text](const std::string& price) {
            if (text) text->SetText(price);
        });
    };
    switch (data.PurchaseType) {
        case PurchaseType::Free:
            ShowPriceIcon(nullptr);
            return textPrice_->SetTerm("Text_Free");
        case PurchaseType::AD:
            ShowPriceIcon("UI/IconAd");
            return textPrice_->SetTerm("Text_Free");
        case PurchaseType::InApp:
            ShowPriceIcon(nullptr);
            // Cleared so that the price of the offer shown before is not read as this one's while
            // the store has yet to answer.
            textPrice_->SetText("");
            price_ = follow(textPrice_, data.InAppKey);
            if (!data.SalePriceKey.empty()) salePrice_ = follow(textPriceSaled_, data.SalePriceKey);
            return;
        case PurchaseType::Coin:
        case PurchaseType::Diamond:
            ShowPriceIcon(data.PurchaseType == PurchaseType::Coin ? "UI/IconCoin" : "UI/IconDiamond");
            // The cost is asked from DataShop with the player's data and not read from the offer
            // alone.
            return textPrice_->SetText(
                GlobalFunctions::GetAmountWithComma(DataShop::GetCost(*userData_, data)));
        case PurchaseType::None:
            return;
    }
}

std::optional<engine::Vec2> UIItem_Shop::FindReward(int place) const {
    // Asked for the place of a reward among those of the offer. A place beyond the layout falls
    // back to the first picture: with three places, 5 gives the position of place 0. A negative
    // one turns into a huge index and ends there too.
    const auto index = static_cast<std::size_t>(place);
    // A cell that is not on screen has no position worth flying from, so the caller gets nothing.
    if (!GetObject().ActiveInTree() || itemInfos_.empty()) return std::nullopt;
    const auto& info = index < itemInfos_.size() ? itemInfos_[index] : itemInfos_.front();
    return info ? std::optional(info->GetIconPos()) : std::nullopt;
}

void UIItem_Shop::SetButtonEnable(bool on) {
    if (buttonPurchase_) buttonPurchase_->SetEnabled(on);
}
void UIItem_Shop::ShowTimer(bool on) {
    if (timer_) timer_->SetActive(on);
}

void UIItem_Shop::OnClick() {
    if (!shopData_) return;
    MarkButton("2");
    const std::string popup(DataShop::GetShopDetailPopup(shopData_->Key));
    MarkButton("3");
    MarkButton(popup);
    // Without a popup for details the purchase starts at once, bound to the life of this cell.
    // With one, the click only opens it and buys nothing.
    if (popup.empty()) return base::Start(GetLife(), OnPurchaseButtonClicked());
    engine::UIView::ShowByName(popup);
}

base::Task<> UIItem_Shop::OnPurchaseButtonClicked() {
    PlaySfx(SFX::qx_common_click);
    // Points are earned only when TryPurchase reports success, so a purchase that was cancelled or
    // failed gives none.
    if (co_await shop_->TryPurchase(*shopData_)) EarnEventPoints();
}

void UIItem_Shop::EarnEventPoints() const {
    // Looked up at the moment of earning, as the scene may have no event manager. Offers worth 0
    // points are left out, and the position of the button is handed over along with the points.
    auto* const events = scene_->TryResolve<ILobbyEventManager>();
    const int points = shopData_ ? shopData_->LobbyEventPoint : 0;
    if (events && points > 0 && buttonPurchase_)
        events->AddCurrentEventPoint(points, buttonPurchase_->GetTransform().WorldPosition());
}

void UIItem_Shop::Members(base::MembersOf<UIItem_Shop>& list) {
    list.Add("ButtonPurchase", &UIItem_Shop::buttonPurchase_)
        .Add("ImagePrice", &UIItem_Shop::imagePrice_)
        .Add("TextPrice", &UIItem_Shop::textPrice_)
        .Add("TextPriceSaled", &UIItem_Shop::textPriceSaled_)
        .Add("TextName", &UIItem_Shop::textName_)
        .Add("TextLeft", &UIItem_Shop::textLeft_)
        .Add("TextTimer", &UIItem_Shop::textTimer_)
        .Add("Timer", &UIItem_Shop::timer_)
        .Add("RedDot", &UIItem_Shop::redDot_)
        .AddArray("ItemInfos", &UIItem_Shop::itemInfos_)
        .Add("SetButtonsOnStart", &UIItem_Shop::setButtonsOnStart_);
}
ENGINE_COMPONENT(UIItem_Shop)

// --- Its kinds ------------------------------------------------------------------------------------------

void UIItem_ShopInApp::SetView(const ShopBaseData& data) {
    // Has to precede the common SetView, which writes the counts: from here on the first reward
    // writes its count into the large text. If the layout has no such text, null is passed and the
    // reward uses its own.
    if (!ItemInfos().empty() && ItemInfos().front()) ItemInfos().front()->SetItemCountText(textCount_.Get());
    // Some countries have lists of their own.
    const std::string& country = GetScene().Container().Resolve<CountryCode>().GetCode();
    const auto isListed = [&](const std::string& list) {
        // A list for the country replaces the general one and is not merged with it. If the
        // country's row exists but lacks this offer, the offer has no mark, even when the general
        // list names it.
        const Shop_BaseRow* row = GameTables::Get<Shop_BaseRow>(list + "_" + country);
        if (!row) row = GameTables::Get<Shop_BaseRow>(list);
        return row && std::ranges::find(row->Var_1, data.Key) != row->Var_1.end();
    };
    if (best_) best_->SetActive(isListed("InApp_BestProduct"));
    if (most_) most_->SetActive(isListed("InApp_MostProduct"));
    UIItem_Shop::SetView(data);
}
void UIItem_ShopInApp::Members(base::MembersOf<UIItem_ShopInApp>& list) {
    // The fields of UIItem_Shop are private there and cannot be named here, so Inherit has to
    // bring in its list.
    list.Add("TextCount", &UIItem_ShopInApp::textCount_)
        .Add("Best", &UIItem_ShopInApp::best_)
        .Add("Most", &UIItem_ShopInApp::most_)
        .Inherit<UIItem_Shop>();
}
ENGINE_COMPONENT(UIItem_ShopInApp)

void UIItem_ShopLimitedTime::SetView(const ShopBaseData& data) {
    // The colours repeat along the chain: with three of them, the offer with Index 4 takes 4 % 3 =
    // 1, the second colour. The test for an empty list also keeps the remainder from dividing by
    // zero.
    if (background_ && !backgrounds_.empty())
        background_->SetColor(GameUtils::GetColorFromHtmlString(
            backgrounds_[static_cast<std::size_t>(data.Index) % backgrounds_.size()]));
    // One number carries two meanings. A rate of 30 reads 30% with the term UIShop_Sale, 150 reads
    // +150% with UIShop_More, and 100 still counts as a sale. At 0 or below the tag is hidden.
    const bool isCheaper = data.DiscountedRate <= 100;  // else there is more for the same money
    if (saleTag_) saleTag_->SetActive(data.DiscountedRate > 0);
    if (textSale_) textSale_->SetText(fmt::format("{}{}%", isCheaper ? "" : "+", data.DiscountedRate));
    if (textSaleDescription_) textSaleDescription_->SetTerm(isCheaper ? "UIShop_Sale" : "UIShop_More");
    UIItem_Shop::SetView(data);
}
void UIItem_ShopLimitedTime::Members(base::MembersOf<UIItem_ShopLimitedTime>& list) {
    list.Add("Background", &UIItem_ShopLimitedTime::background_)
        .Add("SaleTag", &UIItem_ShopLimitedTime::saleTag_)
        .Add("TextSale", &UIItem_ShopLimitedTime::textSale_)
        .Add("TextSaleDescription", &UIItem_ShopLimitedTime::textSaleDescription_)
        .AddArray("Backgrounds", &UIItem_ShopLimitedTime::backgrounds_)
        .Inherit<UIItem_Shop>();
}
ENGINE_COMPONENT(UIItem_ShopLimitedTime)

}  // namespace QX
