/*
 * Logs in at the game server, keeps the account's id and the time of the last success, and tells
 * the rest of the game. Ask sends the request again when the answer is too old; LogIn sets the id
 * before it publishes LoggedIn, so receivers already find the right account. The caller gets the
 * server's save.
 */
#include "game/server/server_login.h"

#include <cmath>

#include "base/message_broker.h"
#include "game/data/save/user_id_manager.h"
#include "game/server/net_manager.h"
#include "game/server/requests.h"
#include "game/util/time_util.h"

namespace QX {

std::int64_t ServerLogin::Id() const {
    return account_.Id;
}

base::Task<RecvLogin> ServerLogin::Ask(const PlatformLoginId* accounts) {
    constexpr double longest = 20;  // seconds; while frames run, a request is given up sooner
    for (;;) {
        const base::DateTime asked = TimeUtil::Now();
        auto reply = co_await NetManager::AsyncPost<RecvLogin>(ReqLogin(accounts));
        // A failure is returned at once, however long it took. The absolute value also catches a
        // clock that was set back meanwhile.
        if (!reply.result || std::abs(TimeUtil::Since(asked).TotalSeconds()) <= longest) co_return reply;
    }
}

base::Task<std::optional<std::string>> ServerLogin::LogIn() {
    auto reply = co_await Ask();
    // An answer without myInfo names no account and counts as a failed login.
    isConnected_ = reply.result && reply.myInfo;
    if (!isConnected_) co_return std::nullopt;
    const bool isNews = !since_ || reply.myInfo->uid != Id();
    since_ = TimeUtil::Now();
    if (isNews) account_.SetId(reply.myInfo->uid);
    base::Publish(LoggedIn{std::move(reply.messageInfo)});
    co_return std::move(reply.saveData);
}

}  // namespace QX
