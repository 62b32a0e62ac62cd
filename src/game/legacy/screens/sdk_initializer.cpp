/*
 * Brings up the attribution and social event services at launch, and signs the player in to and
 * out of the social network. CreateSDKInitializer finds or makes one component, which then sets up
 * both services. The social one answers through a callback, which sends the launch event and, on a
 * first play, starts the loop that reports the session's length. Signing in is a separate path:
 * FBLogin stores the caller's callback, runs Ask as a task, and AuthCallback hands over the
 * outcome.
 */
#include "game/legacy/screens/sdk_initializer.h"

#include "game/legacy/framework/define_values.h"
#include "game/legacy/screens/app_events.h"
#include "platform/marketing.h"
#include "platform/sign_in.h"

namespace Legacy {

void SDKInitializer::CreateSDKInitializer() {
    engine::App* const app = engine::App::Instance();
    // While an instance lives, a further call ends here, so Init does not run a second time.
    if (instance_) return;
    if (app->CurrentScene()) instance_ = app->CurrentScene()->FindActive<SDKInitializer>();
    if (!instance_)
        instance_ = app->PersistentScene().Root().AddChild("_SDKInitializer").Add<SDKInitializer>();
    instance_->Init();
}

void SDKInitializer::Init() {
    KeepThroughScenes(GetObject());
    AttributionInit();
    FacebookSDKInit();
}

void SDKInitializer::AttributionInit() {
    platform::Attribution* const service = platform::Attribution::Instance;
    if (!service) return;
    // The user id goes in before Init, so that the service already has it when it starts.
    service->SetCustomerUserId(DefineValues::DeviceUniqueID());
    service->Init();
}

void SDKInitializer::FacebookSDKInit() {
    if (!platform::SocialEvents::Instance) return;
    // The answer may come after the component is gone, so the callback holds a Ref and checks it
    // instead of trusting a bare this.
    platform::SocialEvents::Instance->Init([self = engine::Ref<SDKInitializer>(this)] {
        if (self) self->OnInitComplete();
    });
}

void SDKInitializer::OnInitComplete() {
    if (AppEventManagerCorvale::IsFirstPlay()) base::Start(GetLife(), CoSendAppEvent());
    AppEventManagerCorvale::AppEvent_INITIAL_LAUNCH_FUNNEL("00. App Launched");
}

base::Task<> SDKInitializer::CoSendAppEvent() {
    constexpr int pause = 5;  // seconds
    // Reports 0 at once, then 5, 10, 15 and so on. The loop has no end of its own: it runs until
    // the Life it was started on stops it.
    for (int seconds = 0;; seconds += pause) {
        AppEventManagerCorvale::AppEvent_FIRST_SESSION_TIME(seconds);
        co_await base::Delay(pause);
    }
}

void FacebookLogin::FBLogin(std::function<void(bool)> onLoginComplete) {
    onLoginComplete_ = std::move(onLoginComplete);
    // Without this, the answer to an earlier question would reach the callback that has just
    // replaced the old one.
    question_.CancelAll();
    base::Start(question_, Ask());
}

base::Task<> FacebookLogin::Ask() {
    platform::SignInService* const service = platform::SignInService::Facebook;
    const std::string user = service ? co_await service->SignIn("public_profile,email") : "";
    AuthCallback(!user.empty());
}

void FacebookLogin::AuthCallback(bool isSignedIn) {
    if (!isSignedIn) myLog_.LogError("User cancelled login");
    if (onLoginComplete_) onLoginComplete_(isSignedIn);
}

void FacebookLogin::FBLogout() {
    if (platform::SignInService::Facebook) platform::SignInService::Facebook->SignOut();
}

bool FacebookLogin::IsLoggedIn() {
    return platform::SignInService::Facebook && !platform::SignInService::Facebook->SignedInUser().empty();
}

ENGINE_COMPONENT(SDKInitializer)
ENGINE_COMPONENT(FacebookLogin)

}  // namespace Legacy
