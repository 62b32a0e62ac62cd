/*
 * Runs the popups that sell offers outside the shop: one general popup around a single item, and
 * the energy popup with an item for diamonds, one for an advertisement and a booster banner.
 * Construct subscribes to the buy buttons once, while every opening looks the offers up again and
 * binds them to their items. A tap goes through Buy to ShopManager::TryPurchase, and the popup
 * hides only if that succeeds. ShopManager calls OnPurchased before TryPurchase answers, so the
 * energy popup already knows what was bought when OnClosed reports it.
 */
#include "game/shop/purchase_popups.h"

#include "engine/ui/members.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/reports/app_event_manager.h"
#include "game/shop/data_shop.h"
#include "game/shop/shop_manager.h"
#include "game/shop/tab_periods.h"
#include "game/sound/play_sfx.h"

namespace QX {

static constexpr const char* EnergyKey = "Energy_0";
static constexpr const char* AdsEnergyKey = "AdsEnergy_0";
static constexpr const char* BoosterKey = "EnergyBooster_0";

// --- UIViewShopItemPopup --------------------------------------------------------------------------------

void UIViewShopItemPopup::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    userData_ = &scene.Resolve<UserData>();
    shop_ = &scene.Resolve<ShopManager>();
    AddButton(shopItem_.Get());
}

// An item that is unset or has no button is passed over, so optional items may be handed in
// unchecked. The purchase runs under GetLife() and not under the click.
void UIViewShopItemPopup::AddButton(UIItem_Shop* item) {
    if (!item || !item->PurchaseButton()) return;
    Subscriptions() += item->PurchaseButton()->Clicks().Subscribe(
        [this, item](base::Unit) { base::Start(GetLife(), BuyAndForget(item)); });
}

void UIViewShopItemPopup::OnStartShow() {
    UIViewBase::OnStartShow();
    if (!shopItem_) return;
    Bind(shopItem_, targetKey_);
    DisableForAMoment({shopItem_});
    // Last, so that a derived popup finds the item already bound to its offer.
    InitializeView();
}

void UIViewShopItemPopup::Bind(const engine::Ref<UIItem_Shop>& item, const std::string& shopKey) {
    const auto data = DataShop::GetData(shopKey);
    if (!item || !data) return;
    // Before SetView, so that whatever the new day changes in the player's data is in place when
    // the item is drawn.
    if (data->TabID == "Energy") DataShop::UpdateDay(*userData_, data->TabID, false);
    item->SetView(*data);
}

// The list is taken by value because it moves on into EnableLater, which is still waiting after
// this call has returned. Unset items are skipped in both loops.
void UIViewShopItemPopup::DisableForAMoment(std::vector<engine::Ref<UIItem_Shop>> items) {
    for (const auto& item : items)
        if (item) item->SetButtonEnable(false);
    base::Start(GetLife(), EnableLater(std::move(items)));
}
base::Task<> UIViewShopItemPopup::EnableLater(std::vector<engine::Ref<UIItem_Shop>> items) {
    co_await base::Delay(0.5);
    for (const auto& item : items)
        if (item) item->SetButtonEnable(true);
}

base::Task<> UIViewShopItemPopup::BuyAndForget(engine::Ref<UIItem_Shop> item) {
    if (item) co_await Buy(*item);
}
// False when the item has no offer bound or the deal fails; the popup then stays open with its
// button as it was. After a success the button is disabled before Hide, so a tap while the popup
// closes starts no second purchase.
base::Task<bool> UIViewShopItemPopup::Buy(UIItem_Shop& item) {
    PlaySfx(SFX::qx_common_click);
    if (!item.GetShopData() || !co_await shop_->TryPurchase(*item.GetShopData())) co_return false;
    item.EarnEventPoints();
    item.SetButtonEnable(false);
    Hide();
    co_return true;
}

// Answers only while the popup is shown and only for the offer it holds now; any other key gives
// nullopt, so the caller can ask another screen.
std::optional<engine::Vec2> UIViewShopItemPopup::FindReward(const std::string& shopKey, int place) const {
    const bool isMine =
        IsShown() && shopItem_ && shopItem_->GetShopData() && shopItem_->GetShopData()->Key == shopKey;
    return isMine ? shopItem_->FindReward(place) : std::nullopt;
}

void UIViewShopItemPopup::Members(base::MembersOf<UIViewShopItemPopup>& list) {
    list.Add("ShopItem", &UIViewShopItemPopup::shopItem_)
        .Add("ShopKey", &UIViewShopItemPopup::targetKey_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewShopItemPopup)
ENGINE_COMPONENT(UIViewBuyEnergyBooster)

void UIViewBuyEventBoard::OnStartShow() {
    // Must precede the base call, which binds and draws the item.
    DataShop::UpdateDay(Player(), "Energy", true);
    UIViewShopItemPopup::OnStartShow();
}
ENGINE_COMPONENT(UIViewBuyEventBoard)

// --- UIViewBuyEnergy ------------------------------------------------------------------------------------

void UIViewBuyEnergy::Construct(base::Container& scene) {
    UIViewShopItemPopup::Construct(scene);
    possible_ = &scene.Resolve<IContentPossible>();
    // The full size is kept once here. OnStartShow works from it and not from the current size,
    // otherwise the panel would shrink again at each opening without the booster.
    panelSize_ = panel_->GetTransform().SizeDelta();
    // This is the class's own shopItem_, listed as ShopItemEnergy. The base has a private field of
    // the same name, listed as ShopItem, which its Construct has already dealt with.
    AddButton(shopItem_.Get());
    AddButton(shopItemAds_.Get());
}

void UIViewBuyEnergy::OnStartShow() {
    UIViewShopItemPopup::OnStartShow();
    // Set anew at each opening, so that closing without a purchase is reported as Cancel and not
    // as the choice of last time.
    adsButtonType_ = AdsButtonType::Cancel;
    Bind(shopItem_, EnergyKey);
    Bind(shopItemAds_, AdsEnergyKey);
    Bind(shopBannerItem_, BoosterKey);
    const auto ads = DataShop::GetData(AdsEnergyKey);
    // Remembered for OnClosed, which reports only if the advertisement was on offer when the popup
    // opened; watching it may change the answer in the meantime.
    isShowedAdsEnergy_ = ads && DataShop::IsPurchasable(Player(), *ads);
    shopItemAds_->GetObject().SetActive(isShowedAdsEnergy_);
    const bool hasBooster = !Player().Shop->CheckEnergyBooster() && possible_->PossibleShopSale();
    shopBannerItem_->GetObject().SetActive(hasBooster);
    constexpr float BoosterHeight = 410;
    // Without the banner the panel gives up its height: one 1000 high with it is 590 high without
    // it.
    panel_->GetTransform().SetSizeDelta({panelSize_.x, panelSize_.y - (hasBooster ? 0 : BoosterHeight)});
    // The base call disables only its own item, and does nothing if that is unset, so these three
    // are asked for here.
    DisableForAMoment({shopItem_, shopItemAds_, shopBannerItem_});
}

// Called for purchases made anywhere in the game, so keys other than these two leave the choice
// alone.
void UIViewBuyEnergy::OnPurchased(const ShopBaseData& data) {
    if (data.Key == EnergyKey) adsButtonType_ = AdsButtonType::Jewel;
    if (data.Key == AdsEnergyKey) adsButtonType_ = AdsButtonType::AD_Watch;
}

void UIViewBuyEnergy::OnClosed() {
    const auto energy = DataShop::GetData(EnergyKey);
    if (!isShowedAdsEnergy_ || !energy) return;
    AppEventManager::LogEvent_LOBBY_AD_BUTTON_EXPOSED(adsButtonType_,
                                                      static_cast<int>(DataShop::GetCost(Player(), *energy)));
}

// Replaces the base search, which knows only the base's own item. The booster banner is not
// searched: its key gives nullopt.
std::optional<engine::Vec2> UIViewBuyEnergy::FindReward(const std::string& shopKey, int place) const {
    if (!IsShown()) return std::nullopt;
    if (shopKey == EnergyKey) return shopItem_->FindReward(place);
    return shopKey == AdsEnergyKey ? shopItemAds_->FindReward(place) : std::nullopt;
}

void UIViewBuyEnergy::Members(base::MembersOf<UIViewBuyEnergy>& list) {
    list.Add("ShopItemEnergy", &UIViewBuyEnergy::shopItem_)
        .Add("ShopItemAds", &UIViewBuyEnergy::shopItemAds_)
        .Add("ShopBannerItem", &UIViewBuyEnergy::shopBannerItem_)
        .Add("Panel", &UIViewBuyEnergy::panel_)
        .Inherit<UIViewShopItemPopup>();
}
ENGINE_COMPONENT(UIViewBuyEnergy)

}  // namespace QX
