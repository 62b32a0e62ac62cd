#include "game/shop/purchase_history.h"

#include "game/data/save/purchase_data_local.h"
#include "game/data/save/user_data.h"
#include "game/server/net_manager.h"
#include "game/server/replies.h"
#include "game/server/requests.h"

namespace QX {

base::Task<> AsyncPurchaseHistory() {
    const auto reply = co_await NetManager::AsyncPost<RecvPurchaseHistory>(ReqPurchaseHistory());
    if (!reply.result || !reply.data || !UserData::Instance) co_return;
    PurchaseDataLocal& purchases = *UserData::Instance->PurchaseData;
    for (const auto& entry : *reply.data) purchases.Add(entry.product_id, entry.wdate);
    purchases.CalcVip(UserData::Instance->FirstAccessDate);
}

}  // namespace QX
