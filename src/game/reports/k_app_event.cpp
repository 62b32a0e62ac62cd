/*
 * Posts analytics reports as JSON to an address from the settings. Initialize stores the token and
 * the user id and sends a first report. Each report passes CheckUsable, then gives Send a function
 * that writes its event_params; Send adds the common fields and starts a coroutine that waits for
 * the reply. The state is static: success of the first report sets isInitialized_, and
 * DomainReload ends the run.
 */
#include "game/reports/k_app_event.h"

#include "base/log.h"
#include "base/task.h"
#include "platform/device_id.h"
#include "platform/http.h"
#include "platform/settings.h"

namespace Vantreo::Analytics {

static const std::string& BaseURL() {
    return platform::Settings::Get("MakerAnalyticsServer");
}

bool KAppEvent::HasService() {
    return !BaseURL().empty();
}

void KAppEvent::Initialize(const std::string& token, const std::string& uid) {
    token_ = token;
    uid_ = uid;
    if (CheckUsable()) Send("user_engagement", [](base::JsonWriter& writer) { writer.Text(""); }, true);
}

// Raising run_ makes replies still under way stale, so they cannot set isInitialized_ again.
void KAppEvent::DomainReload() {
    token_.clear();
    isInitialized_ = false;
    ++run_;
}

// A missing address refuses quietly, while a missing token is a wrong order of calls and is
// logged.
bool KAppEvent::CheckUsable() {
    if (!HasService()) return false;
    if (token_.empty()) base::LogError("Initialize 를 먼저 수행하세요.");
    return !token_.empty();
}

// --- Reports

void KAppEvent::Event(const std::string& eventName, const std::string& eventParam) {
    if (CheckUsable()) Send(eventName, [&](base::JsonWriter& writer) { writer.Text(eventParam); });
}

void KAppEvent::ReportProgress(int step, std::int64_t second) {
    // Unlike the other reports, this one also needs the first report to have succeeded; progress
    // before that is dropped, not kept for later.
    if (!CheckUsable() || !IsIntialized()) return;
    Send("progress", [&](base::JsonWriter& writer) {
        writer.BeginObject();
        writer.Key("step");
        writer.Integer(step);
        writer.Key("second");
        writer.Integer(second);
        writer.EndObject();
    });
}

// The pairs hold references, so each text must be a std::string that outlives the call. A literal
// would bind to a temporary that is already gone.
static void WriteTexts(base::JsonWriter& writer,
                       std::initializer_list<std::pair<const char*, const std::string&>> texts) {
    writer.BeginObject();
    for (const auto& [key, text] : texts) {
        writer.Key(key);
        writer.Text(text);
    }
    writer.EndObject();
}

void KAppEvent::ReportAdImpression(AdType type) {
    const std::string name = type == AdType::rewarded ? "rewarded" : "interstitial";
    if (CheckUsable())
        Send("ad_impression", [&](base::JsonWriter& writer) { WriteTexts(writer, {{"type", name}}); });
}

void KAppEvent::ReportInAppPurchase(const std::string& order_id, const std::string& product_id,
                                    const std::string& currency_code, const std::string& currency_price,
                                    const std::string& receipt) {
    if (!CheckUsable()) return;
    Send("inapp_purchase", [&](base::JsonWriter& writer) {
        WriteTexts(writer, {{"order_id", order_id},
                            {"product_id", product_id},
                            {"currency_code", currency_code},
                            {"currency_price", currency_price},
                            {"receipt", receipt}});
    });
}

// --- Sending

static base::Task<> Await(base::Completion<platform::HttpReply> arrival, std::function<void()> succeeded) {
    // Both parameters are taken by value and live in the coroutine, because Send may have returned
    // before the reply comes.
    const platform::HttpReply reply = co_await arrival;
    if (reply.IsSuccess())
        succeeded();
    else
        base::LogError("Vantreo Event Network Error");
}

void KAppEvent::Send(const std::string& eventName, const WriteParameters& parameters, bool isStart) {
    base::JsonWriter writer;
    writer.BeginObject();
    for (const auto& [key, text] : {std::pair<const char*, std::string>{"token", token_},
                                    {"device_id", platform::DeviceId()},
                                    {"custom_user_id", uid_},
                                    {"platform", "android"},
                                    {"event_name", eventName}}) {
        writer.Key(key);
        writer.Text(text);
    }
    writer.Key("event_params");
    // Must write exactly one value, as its key has just been written. It runs before Send returns,
    // so callers may capture by reference.
    parameters(writer);
    writer.EndObject();

    auto arrival = platform::SendHttp(
        {.Address = BaseURL(), .Body = writer.Take(), .Headers = {"Content-Type: application/json"}});
    const auto succeeded = [isStart, run = run_] {
        // If a start is sent in run 0 and DomainReload comes before the reply, run is 0 and run_
        // is 1, so the late reply is ignored.
        if (isStart && run == run_) isInitialized_ = true;
    };
    base::Start(base::Life::Process(), Await(std::move(arrival), succeeded));
}

}  // namespace Vantreo::Analytics
