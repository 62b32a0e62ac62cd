/*
 * Waits for a fitting moment after the start, then shows the starter pack if it is on sale and its
 * pause is over. The time of the last show lies in the player's FirstViewTime, and ShowStarterPack
 * both tests and renews it.
 */
#include "game/shop/first_view_manager.h"

#include "engine/ui/view.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/shop_rows.h"
#include "game/ui/neighbours.h"
#include "game/ui/quiet_moments.h"
#include "game/ui/screen_transition.h"
#include "game/ui/view/ui_view_name.h"
#include "game/util/game_time.h"

namespace QX {

bool StarterPack::IsOnSale(const UserData& user) {
    const ShopLocal& shop = *user.Shop;
    const std::string key = "StarterPack_0";
    return shop.GetPurchaseCount(key) == 0 && shop.GetEndTime(key) >= GameUtils::GetGameTime();
}

void FirstViewManager::Initialize() {
    base::Start(life_, StartInitializeAsync());
}
base::Task<> FirstViewManager::StartInitializeAsync() {
    co_await base::Until([] { return ScreenTransition::ScreenState() == ScreenState::InGame; });
    // Both are tested together, so they must hold at the same moment.
    co_await base::Until([this] { return quests_.InitializeComplete().Value() && quiet_.IsNow(); });
    ShowStarterPack();
}

void FirstViewManager::ShowStarterPack() {
    auto& views = userData_.FirstViewTime;
    const std::string key = "StarterPack";
    if (!views.ContainsKey(key)) views.Set(key, {});
    const Game_BaseRow* const pause = GameTables::Get<Game_BaseRow>("FirstViewCoolTime_StarterPack");
    const base::DateTime now = GameUtils::GetGameTime();
    // With a Var_1 of 24, a pack shown on Monday at 10:00 may return only after 10:00 on Tuesday.
    // Without the row there is no pause.
    if (now <= views.At(key) + base::TimeSpan::FromHours(pause ? pause->Var_1 : 0) ||
        !StarterPack::IsOnSale(userData_))
        return;
    // Noted only when the pack is really shown, so a refusal does not begin a new pause.
    views.Set(key, now);
    engine::UIView::ShowByName(UIViewName::StarterPack);
}

}  // namespace QX
