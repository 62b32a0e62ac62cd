/*
 * Fills in what requests have in common: the player, the device, the program's version and the
 * accounts of the login platforms. The constructor takes these values once, so a request made
 * before a login or a change of account keeps the old ones. The Members functions pair JSON keys
 * with fields, and the requests built on IRequest take over its list.
 */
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
    // Accounts that are passed in replace the linked ones as a whole; an empty id among them is
    // not filled from the linked accounts.
    const PlatformLoginId ids = accounts ? *accounts : LinkedAccounts();
    fb_uid = ids.Facebook;
    gg_uid = ids.Google;
    apple_uid = ids.Apple;
    // The first id that isn't empty wins: with Google and Apple linked, platform becomes "google".
    // With none, platform and platform_uid stay without a value.
    for (const auto& [name, id] :
         {std::pair("facebook", &fb_uid), std::pair("google", &gg_uid), std::pair("apple", &apple_uid)}) {
        if (id->empty()) continue;
        platform = name;
        platform_uid = *id;
        break;
    }
}

void IRequest::Members(base::MembersOf<IRequest>& list) {
    list.Add("uid", &IRequest::uid)
        .Add("device_id", &IRequest::device_id)
        .Add("version", &IRequest::version)
        .Add("device", &IRequest::device)
        .Add("platform", &IRequest::platform)
        .Add("platform_uid", &IRequest::platform_uid)
        .Add("fb_uid", &IRequest::fb_uid)
        .Add("gg_uid", &IRequest::gg_uid)
        .Add("apple_uid", &IRequest::apple_uid);
}

void Recv::Members(base::MembersOf<Recv>& list) {
    list.Add("result", &Recv::result);
}

}  // namespace QX
