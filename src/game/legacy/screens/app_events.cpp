/*
 * Reports named events with text parameters to the social network's log, and one kind to the
 * attribution service. Two of the events go out only on a device's first run, which is decided
 * once per process, because deciding it also writes the mark that makes later runs answer no. When
 * the receiving service is null, the event is dropped without an error.
 */
#include "game/legacy/screens/app_events.h"

#include "game/legacy/framework/define_values.h"
#include "game/legacy/framework/singleton.h"
#include "game/util/save_util.h"
#include "platform/key_value_store.h"
#include "platform/marketing.h"

namespace Legacy {

namespace {

// Lives as long as the process.
class FirstRun final : public Singleton<FirstRun> {
  public:
    bool IsNow() {
        if (!isNow_) isNow_ = Begin();
        return *isNow_;
    }

  private:
    static bool Begin() {
        constexpr const char* key = "FirstOpen";
        const auto* const store = platform::KeyValueStore::Device();
        // The mark is looked for before it is saved, so only the run that writes it counts as the
        // first. No store, or a save that fails, makes the answer false.
        return store && !store->Exists(key) && QX::SaveUtil::Save(key, 1);
    }
    std::optional<bool> isNow_;
};

}  // namespace

bool AppEventManagerCorvale::IsFirstPlay() {
    FirstRun* const run = FirstRun::Instance();
    return run && run->IsNow();
}

void AppEventManagerCorvale::AppEvent_BUTTON_CLICKED(Enum_AppEvent_ButtonType button) {
    SendEvent("BUTTON_CLICKED", {{"CATEGORY", base::NameOf(button)}});
}

void AppEventManagerCorvale::AppEvent_FIRST_SESSION_TIME(int seconds) {
    if (!IsFirstPlay()) return;
    SendEvent(
        "FIRST_SESSION_TIME",
        {{"SESSION_TIME_SO_FAR", std::to_string(seconds)}, {"PLAYER_UID", DefineValues::DeviceUniqueID()}},
        static_cast<float>(seconds));
}

void AppEventManagerCorvale::AppEvent_INITIAL_LAUNCH_FUNNEL(const std::string& step) {
    const platform::SocialEvents* const service = platform::SocialEvents::Instance;
    // IsFirstPlay() comes last, so a call made before the service is ready does not yet decide,
    // and mark, the first run.
    if (!service || !service->IsInitialized() || !IsFirstPlay()) return;
    SendEvent("INITIAL_LAUNCH_FUNNEL", {{"STEP", step}, {"DEVICE_PLATFORM", "android"}});
}

void AppEventManagerCorvale::SendEvent(const std::string& name, const Parameters& parameters,
                                       std::optional<float> valueToSum) {
    if (!platform::SocialEvents::Instance) return;
    platform::SocialEvents::Parameters sent;
    for (const auto& [key, value] : parameters) sent[key] = value.value_or("0");
    platform::SocialEvents::Instance->LogEvent(name, valueToSum, sent);
}

void AppEventForAttribution::SendCrossPromotionEvent(const std::string& name) {
    if (platform::Attribution::Instance) platform::Attribution::Instance->CustomEvent(name);
}

}  // namespace Legacy
