#include "game/boot/update/version_check.h"

#include "game/boot/net/country_code.h"
#include "game/boot/net/net_manager.h"
#include "game/boot/net/replies.h"
#include "game/boot/net/requests.h"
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
