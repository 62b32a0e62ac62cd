/*
 * Moves a shop tab on to the present moment and says when it changes next. UpdateTab chooses by
 * the kind of tab: sale tabs are filled, limited-time tabs go through a chain of steps with rests
 * between them, and tabs with days forget purchases when a day is over. The state lives in the
 * player's shop save, while the offers passed in are the shown copies, changed in place.
 * EndChainStep only moves the saved times after a purchase; the next UpdateTab acts on them.
 */
#include "game/shop/tab_periods.h"

#include "game/data/save/event_data_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/shop/flash_sale.h"
#include "game/util/game_time.h"
#include "game/util/random.h"

namespace QX::DataShop {

namespace {

void MarkNew(const std::vector<ShopBaseData*>& offers, bool isNew) {
    for (ShopBaseData* const data : offers) data->IsNewItem = isNew;
}

// Works on its own copy, so the caller's list of steps stays whole.
Offers CoolTimeOffers(Offers chain) {
    std::erase_if(chain, [](const ShopBaseData& data) { return !data.RepeatInfo_OpenOnCooltime; });
    return chain;
}

// The end must be set first, because the rest is counted from it. A step started at 12:00 with a
// duration of 60 and a cooltime of 30 sells until 13:00 and rests until 13:30.
void StartStep(ShopItemRepeatCollection& chain, const Offers& steps, const ShopBaseData& step,
               const std::vector<ShopBaseData*>& offers) {
    chain.SetItem(step.Key);
    chain.SetEndTime(GameUtils::GetGameTime() + base::TimeSpan::FromMinutes(step.RepeatInfo_Duration));
    chain.SetCoolTime(chain.End + base::TimeSpan::FromMinutes(step.RepeatInfo_Cooltime));
    if (const Offers resting = CoolTimeOffers(steps); !resting.empty())
        chain.SetCoolTimeItem(SequenceExtensions::Random(resting).Key);
    // The chain has moved on even if nobody shows it. A chain sells one step at a time, so just
    // the first shown offer is replaced.
    if (offers.empty()) return;
    *offers.front() = step;
    offers.front()->IsNewItem = true;
}

TabPeriod UpdateChain(UserData& user, const std::string& tab, const std::vector<ShopBaseData*>& offers) {
    using ProgressInfo = ShopItemRepeatCollection::ProgressInfo;
    ShopItemRepeatCollection& chain = user.Shop->GetRepeatItems(tab);
    const Offers steps = GetChain(user, tab);
    if (steps.empty()) return {chain.End};

    // An offer that no longer exists is as good as none.
    const auto present = chain.Item ? GetData(chain.Item->ShopKey) : std::nullopt;
    // Also the very first visit: with no saved step the chain begins at its front, which exists
    // because empty chains have returned above.
    if (!present) {
        StartStep(chain, steps, steps.front(), offers);
        return {chain.End};
    }
    switch (chain.GetProgressInfo()) {
        case ProgressInfo::Cooltime: {
            MarkNew(offers, false);
            // True when the shown offer is already the one for the rest. Otherwise the shop is
            // reported stale, also when there is no such offer or nothing is shown.
            const bool isSold =
                chain.CoolTimeItem && !offers.empty() && offers.front()->Key == chain.CoolTimeItem->ShopKey;
            return {chain.CoolTime, !isSold};
        }
        // However long the player was away, one new step starts, and its time counts from now.
        case ProgressInfo::Expire:
            StartStep(chain, steps, *StepOf(steps, present->Index + 1), offers);
            return {chain.End};
        case ProgressInfo::None:
        case ProgressInfo::Progress:
            break;
    }
    MarkNew(offers, false);
    return {chain.End};
}

}  // namespace

bool UpdateDay(UserData& user, const std::string& tab, bool allOffers) {
    ShopLocal& shop = *user.Shop;
    ShopItemDailyCollection& day = shop.GetDailyItems(tab);
    // Cheap to call at every look: within a running day nothing changes.
    if (!day.CheckExpire()) return false;
    // Counted from today, not from the old end. If the old day ended on Monday and somebody looks
    // on Thursday, the new one ends as Friday begins.
    day.End = GameUtils::GetFlooredGameTime_Day() + base::TimeSpan::FromDays(1);
    for (auto& [key, item] : day.Items) {
        const auto data = GetData(key);
        const bool isWanted = data && (allOffers || data->Has(SaleType::IncreaseCost));
        // A limited purchase that is still running keeps its count over the change of day. Saved
        // keys without an offer are left alone.
        const bool isRunning = data && data->Has(SaleType::LimitedPurchase) && shop.CheckLimitedPurchase(key);
        if (isWanted && !isRunning) item.ResetPurchaseCount();
    }
    return true;
}

TabPeriod UpdateTab(UserData& user, const std::string& tab, const std::vector<ShopBaseData*>& offers) {
    if (IsSaleTab(tab)) {
        const bool isOver = IsEventSaleTab(tab) && !user.EventDataLocal->IsProgress();
        if (offers.empty() || isOver) return {{}, true};
        return {FillSaleTab(user, tab, offers)};
    }
    if (IsLimitedTimeTab(tab)) return UpdateChain(user, tab, offers);
    if (!HasDays(tab)) return {};
    // The offers are marked new in the one call that begins the day, and the next call takes the
    // mark away. This must come before the end is read below, since it sets it.
    MarkNew(offers, UpdateDay(user, tab, CountsEndOf(tab) == CountsEnd::WithTheDay));
    return {user.Shop->GetDailyItems(tab).End};
}

void EndChainStep(UserData& user, const ShopBaseData& data) {
    ShopItemRepeatCollection& chain = user.Shop->GetRepeatItems(data.TabID);
    // The bought offer may be the one sold during the rest, which is not the chain's current step
    // and needs its own test.
    const bool isForRest = chain.CoolTimeItem && chain.CoolTimeItem->ShopKey == data.Key;
    const bool isResting = isForRest && chain.CheckCooltime();
    // Paid for long enough, the chain may have gone on.
    if (!isResting && chain.Item && chain.Item->ShopKey != data.Key) return;
    const base::DateTime now = GameUtils::GetGameTime();
    // A sale that ends now would still run at this very moment, and the shop is built anew within it.
    chain.SetEndTime(base::DateTime(now.Ticks() - 1));
    // The rest counts from the purchase: bought at 12:20 with a cooltime of 30, it lasts until
    // 12:50, whatever end was planned.
    chain.SetCoolTime(now + base::TimeSpan::FromMinutes(data.RepeatInfo_Cooltime));
    // A rest offer is sold once; the rest then goes on without it.
    if (data.RepeatInfo_OpenOnCooltime && isForRest) chain.CoolTimeItem.reset();
}

}  // namespace QX::DataShop
