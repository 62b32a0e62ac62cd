/*
 * Sends facts about the player to the service over HTTP and leaves its pages to the browser;
 * Install has to come first, since the headers carry its key and app id.
 */
#include "platform/help_desk.h"

#include "platform/device_id.h"
#include "platform/http.h"
#include "platform/link_opener.h"

namespace platform {

void WebHelpDesk::Install(const std::string& key, const std::string& appId, const Texts&) {
    key_ = key;
    appId_ = appId;
}

void WebHelpDesk::UpdateMetaData(const std::string& factsAsJson) {
    // The reply is dropped, so a failed update goes unnoticed here.
    SendHttp({.Address = address_ + "/players/" + DeviceId(),
              .Body = factsAsJson,
              .Headers = {"Content-Type: application/json", "X-App: " + appId_, "X-Key: " + key_}});
}

void WebHelpDesk::ShowFAQs(const Texts&) {
    LinkOpener::Open(address_ + "/faq");
}

}  // namespace platform
