/*
 * Signs the player in to an outside service and keeps the id of the linked account. The Login
 * methods only return an id; a Set method must follow to link it. That one clears the earlier
 * links in memory and in the store before it writes the new id.
 */
#include "game/server/platform_login.h"

#include "base/scheduler.h"
#include "game/util/save_util.h"
#include "platform/sign_in.h"

namespace QX {

// A service that lost its window never answers; the player must get his screen back.
static constexpr double MostSecondsToSignIn = 300;

static base::Task<std::string> SignIn(platform::SignInService* service, std::string permission) {
    if (!service) co_return "";
    // Already signed in: the player is not asked again.
    if (std::string user = service->SignedInUser(); !user.empty()) co_return user;
    const auto answer = service->SignIn(permission);
    const base::Scheduler& scheduler = base::Scheduler::Current();
    // Unscaled time, so a paused or slowed game does not stretch the wait.
    const double end = scheduler.Time(base::TimeKind::Unscaled) + MostSecondsToSignIn;
    co_await base::Until([&] { return answer.IsSet() || scheduler.Time(base::TimeKind::Unscaled) >= end; });
    // Tests the answer, not the clock, so one that comes right at the deadline still counts.
    if (answer.IsSet()) co_return co_await answer;
    co_return "";
}

PlatformLoginManager::PlatformLoginManager() {
    instance_ = this;
    ReadStored();
}

void PlatformLoginManager::ReadStored() {
    googleId_ = SaveUtil::LoadText(KeyGoogleId);
    facebookId_ = SaveUtil::LoadText(KeyFacebookId);
}

void PlatformLoginManager::LogoutAll() {
    googleId_.clear();
    facebookId_.clear();
    // The Apple id has no member, so it is cleared in the store alone.
    for (const char* key : {KeyGoogleId, KeyFacebookId, KeyAppleId}) SaveUtil::Save(key, std::string());
}

void PlatformLoginManager::SetGoogleId(const std::string& id) {
    // Must come first: it empties all three keys, the new one's too.
    LogoutAll();
    googleId_ = id;
    SaveUtil::Save(KeyGoogleId, id);
}

void PlatformLoginManager::SetFacebookId(const std::string& id) {
    LogoutAll();
    facebookId_ = id;
    SaveUtil::Save(KeyFacebookId, id);
}

void PlatformLoginManager::SetAppleId(const std::string& id) {
    LogoutAll();
    SaveUtil::Save(KeyAppleId, id);
}

base::Task<std::string> PlatformLoginManager::LoginGoogle() {
    co_await base::NextFrame();  // this service is not offered any more
    co_return "";
}

base::Task<std::string> PlatformLoginManager::LoginFacebook() {
    return SignIn(platform::SignInService::Facebook, "public_profile");
}

base::Task<std::string> PlatformLoginManager::LoginApple() {
    return SignIn(platform::SignInService::Apple, "");
}

}  // namespace QX
