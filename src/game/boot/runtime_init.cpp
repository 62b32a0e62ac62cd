/*
 * Starts the services beside the game in one constructor: cross promotion, then attribution and
 * social events where the platform has them, then the reports, then advertisements. The social
 * service is told of each return from a pause as well, through a subscription the object holds.
 * The destructor cleans up the reports.
 */
#include "game/boot/runtime_init.h"

#include "base/message_broker.h"
#include "engine/core/app.h"
#include "game/reports/app_event_manager.h"
#include "game/services/ads/ad_network_manager.h"
#include "game/services/promotion/cross_promotion_manager.h"
#include "platform/device_id.h"
#include "platform/key_value_store.h"
#include "platform/marketing.h"
#include "platform/settings.h"

namespace QX {

RuntimeInit::RuntimeInit(engine::App& app, CrossPromotionManager& promotion, AdNetworkManager& ads,
                         platform::Analytics* analytics, platform::Attribution* attribution,
                         platform::SocialEvents* social) {
    promotion.Init(platform::Settings::Get("CrossPromotionKey"), "get_xpm_info", "android",
                   CROSS_PROMOTION_DISPLAY_PLACE::lobby_icon);
    if (attribution) InitAttribution(*attribution);
    if (social) {
        InitActivateApp(*social);
        // Only the end of a pause counts. The pointer is captured as it is, so the service must
        // outlive this subscription.
        pauses_ = app.Paused().Subscribe([social](bool paused) {
            if (!paused) InitActivateApp(*social);
        });
    }
    AppEventManager::RuntimeInit(analytics, attribution);
    ads.Init();
}

RuntimeInit::~RuntimeInit() {
    AppEventManager::Cleanup();
}

// The user id is set before Init, so the service knows it from its start.
void RuntimeInit::InitAttribution(platform::Attribution& service) {
    service.SetCustomerUserId(platform::DeviceId());
    service.RegisterForStoreNetwork();
    service.Init();
}

// Players of platforms that ask for it must have allowed it.
static bool MayTrack() {
    // Without a store, or with any value but 1, the answer is no.
    const auto* store = platform::KeyValueStore::Device();
    return store && store->FindInteger("ApplePermission_ATE") == 1;
}

void RuntimeInit::InitActivateApp(platform::SocialEvents& service) {
    if (service.IsInitialized()) return service.ActivateApp();
    // The answer on tracking is set before the activation is reported, and the message goes out
    // last, when both are done.
    service.Init([&service] {
        service.SetAdvertiserTracking(MayTrack());
        service.ActivateApp();
        base::Publish(MsgFaceBookInitialized());
    });
}

}  // namespace QX
