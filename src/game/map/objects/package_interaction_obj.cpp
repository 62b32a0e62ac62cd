/*
 * Shows or hides shop packages on the grounds by whether the shop allows their purchase. OnStart
 * starts InitializeAsync, which switches the object by the answer of CheckCanPurchase and has it
 * asked again at a tap through interactableFunc. The booster pack first waits for a quest to be
 * completed; CheckItem then shows it, listens for its purchase and, if the quest was completed
 * just now, opens the offer as soon as WaitForQuiet allows.
 */
#include "game/map/objects/package_interaction_obj.h"

#include "engine/ui/members.h"
#include "engine/ui/view.h"
#include "game/board/messages.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/shop_rows.h"
#include "game/map/out_game.h"
#include "game/map/story/dialogue_manager.h"
#include "game/ui/hud/lobby/lobby_ui_manager.h"
#include "game/ui/neighbours.h"
#include "game/ui/view/ui_view_name.h"
#include "game/util/reactive_extensions.h"

namespace QX {

base::Task<bool> PackageInteractionObj::CheckCanPurchase() const {
    co_return co_await Shop().CheckCanPurchase(targetKey);
}

base::Task<> PackageInteractionObj::InitializeAsync() {
    GetObject().SetActive(co_await CheckCanPurchase());
    interactableFunc = [this] { return CheckCanPurchase(); };
}

// Without the row this is 0, and the pack then waits for a quest numbered 0.
static int AppearQuest() {
    const auto* row = GameTables::Get<Shop_BaseRow>("BoosterPack_AppearQuest");
    return row ? row->Var_3 : 0;
}

base::Task<> BoosterPackInteractionObj::InitializeAsync() {
    targetKey = "BoosterPack_0";
    interactableFunc = [this] { return CheckCanPurchase(); };
    onClicked = [] { engine::UIView::ShowByName(UIViewName::BoosterPack); };
    const auto& completed = userData_->Quest->Completed;
    // The quest was already done at the start, so the pack appears without opening its view.
    if (completed.Contains(AppearQuest())) co_return co_await CheckItem(false);
    GetObject().SetActive(false);
    // First ends the watch after one match, so further completed quests do not run CheckItem and
    // open the view again.
    Subscriptions() += ObserveChange(completed, false)
                           .Where([&completed](base::Unit) { return completed.Contains(AppearQuest()); })
                           .First()
                           .Subscribe([this](base::Unit) { base::Start(GetLife(), CheckItem(true)); });
}

base::Task<> BoosterPackInteractionObj::CheckItem(bool showPopup) {
    const bool isOffered = co_await CheckCanPurchase();
    GetObject().SetActive(isOffered);
    if (!isOffered) co_return;
    Subscriptions() +=
        base::Receive<PurchaseSucceed>().DelayFrame().Subscribe([this](const PurchaseSucceed& bought) {
            if (bought.ShopKey == targetKey) GetObject().SetActive(false);
        });
    if (!showPopup) co_return;
    co_await WaitForQuiet();
    engine::UIView::ShowByName(UIViewName::BoosterPack);
}

// Nothing opens by itself while something else is going on.
base::Task<> BoosterPackInteractionObj::WaitForQuiet() const {
    co_await base::Until([this] {
        // Without a lobby manager the HUD counts as free.
        const bool isHudFree = !LobbyUIManager::Instance || !LobbyUIManager::Instance->IsHeld();
        return !grounds_->DoingQuest && !grounds_->dialogueManager->IsRunning() && isHudFree;
    });
}

void PackageInteractionObj::Members(base::MembersOf<PackageInteractionObj>& list) {
    list.Inherit<ShopInteractionObj>();
}
ENGINE_COMPONENT(PackageInteractionObj)
ENGINE_COMPONENT(BoosterPackInteractionObj)

}  // namespace QX
