/*
 * Looks up the player's country at a geolocation service over HTTP and remembers the answer. A
 * known code is returned without a request; a failed or unreadable reply leaves the stored one
 * empty.
 */
#include "game/server/country_code.h"

#include "base/json.h"
#include "platform/http.h"
#include "platform/settings.h"

namespace QX {

static std::string CodeIn(const std::string& body) {
    const base::JsonDocument reply(body);
    reply.Root().ExpectObject();
    const auto code = reply.Root().Find("countryCode");
    // A missing or null field gives an empty text, so the next call asks again.
    return code && !code->IsNull() ? code->AsText() : "";
}

base::Task<std::string> CountryCode::AsyncCountryCode() {
    if (!code_.empty()) co_return code_;
    const std::string server = platform::Settings::Address("GeolocationServer");
    const std::string query = "/json/?fields=49155&key=" + platform::Settings::Get("GeolocationKey");
    const auto reply = co_await platform::SendHttp({.Address = server + query, .Seconds = 7});
    if (reply.IsSuccess()) {
        try {
            code_ = CodeIn(reply.Body);
        } catch (const base::JsonError&) {
            // The game does without; the next call asks again.
        }
    }
    co_return code_;
}

}  // namespace QX
