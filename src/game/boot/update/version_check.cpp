#include "game/boot/update/version_check.h"

#include "game/server/country_code.h"
#include "game/server/net_manager.h"
#include "game/server/replies.h"
#include "game/server/requests.h"
#include "game/util/static_set.h"

namespace QX {

base::Task<UpdateNeed> CheckVersion() {
    const std::string country = co_await CountryCode::AsyncCountryCode();
    const auto reply = co_await NetManager::AsyncPost<RecvVersion>(ReqVersion(country));
    if (!reply.result || !reply.data || StaticSet::VersionNumber() >= reply.data->version)
        co_return UpdateNeed::None;
    co_return reply.data->force_update ? UpdateNeed::Forced : UpdateNeed::Optional;
}

}  // namespace QX
