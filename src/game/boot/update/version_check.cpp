/*
 * Sends the country code to the server and turns the reply into None, Optional or Forced.
 */
#include "game/boot/update/version_check.h"

#include "game/server/country_code.h"
#include "game/server/net_manager.h"
#include "game/server/replies.h"
#include "game/server/requests.h"
#include "game/util/static_set.h"

namespace QX {

base::Task<UpdateNeed> CheckVersion(CountryCode& country) {
    const std::string code = co_await country.AsyncCountryCode();
    const auto reply = co_await NetManager::AsyncPost<RecvVersion>(ReqVersion(code));
    // Equal numbers need no update: 12 here and 12 there gives None, 13 there lets force_update
    // decide.
    if (!reply.result || !reply.data || StaticSet::VersionNumber() >= reply.data->version)
        co_return UpdateNeed::None;
    co_return reply.data->force_update ? UpdateNeed::Forced : UpdateNeed::Optional;
}

}  // namespace QX
