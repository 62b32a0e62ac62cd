#include "game/server/request.h"

#include <utility>

#include "game/data/save/user_id_manager.h"
#include "game/util/static_set.h"
#include "platform/device_id.h"

namespace QX {

static PlatformLoginId LinkedAccounts() {
    const PlatformLoginManager& linked = PlatformLoginManager::Instance();
    return {.Google = linked.GoogleId(), .Apple = linked.AppleId(), .Facebook = linked.FacebookId()};
}

IRequest::IRequest(std::string url, const PlatformLoginId* accounts)
    : uid(UserIdManager::Instance().Id),
      device_id(platform::DeviceId()),
      version(StaticSet::VersionNumber()),
      device("android"),  // the only kind of device that the server knows
      url_(std::move(url)) {
    const PlatformLoginId ids = accounts ? *accounts : LinkedAccounts();
    fb_uid = ids.Facebook;
    gg_uid = ids.Google;
    apple_uid = ids.Apple;
    for (const auto& [name, id] :
         {std::pair("facebook", &fb_uid), std::pair("google", &gg_uid), std::pair("apple", &apple_uid)}) {
        if (id->empty()) continue;
        platform = name;
        platform_uid = *id;
        break;
    }
}

const base::MemberTable& IRequest::Members() {
    using Self = IRequest;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("uid", &Self::uid)
                                               .Add("device_id", &Self::device_id)
                                               .Add("version", &Self::version)
                                               .Add("device", &Self::device)
                                               .Add("platform", &Self::platform)
                                               .Add("platform_uid", &Self::platform_uid)
                                               .Add("fb_uid", &Self::fb_uid)
                                               .Add("gg_uid", &Self::gg_uid)
                                               .Add("apple_uid", &Self::apple_uid)
                                               .Table();
    return table;
}

const base::MemberTable& Recv::Members() {
    static const base::MemberTable table = base::MembersOf<Recv>().Add("result", &Recv::result).Table();
    return table;
}

}  // namespace QX
