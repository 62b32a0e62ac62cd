/*
 * Posts a request for the player's purchases and adds each entry of the reply to the local record,
 * then recalculates VIP over the whole; a failed or empty reply changes nothing.
 */
#include "game/shop/purchase_history.h"

#include "game/data/save/purchase_data_local.h"
#include "game/data/save/user_data.h"
#include "game/server/net_manager.h"
#include "game/server/replies.h"
#include "game/server/requests.h"

namespace QX {

base::Task<> AsyncPurchaseHistory(UserData& user) {
    const auto reply = co_await NetManager::AsyncPost<RecvPurchaseHistory>(ReqPurchaseHistory());
    if (!reply.result || !reply.data) co_return;
    PurchaseDataLocal& purchases = *user.PurchaseData;
    for (const auto& entry : *reply.data) purchases.Add(entry.product_id, entry.wdate);
    purchases.CalcVip(user.FirstAccessDate);
}

}  // namespace QX
