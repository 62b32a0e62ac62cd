/*
 * Logs devices in and records each numbered message once per user, however often it is sent.
 * Answer turns JSON errors from Take, such as a missing field, into status 400. The highest index
 * seen for a user decides whether a message is new.
 */
#include "tests/server/earlier_server.h"

#include <utility>

using Json = nlohmann::ordered_json;

static HttpServer::Response Refuse(int error, const std::string& name) {
    return {
        .Status = 400,
        .Body =
            Json{{"result", false}, {"error", error}, {"error_name", name}, {"error_message", ""}}.dump()};
}

HttpServer::Response EarlierServer::Answer(const std::string& path, const Json& message) {
    try {
        return Take(path, message);
    } catch (const Json::exception&) {
        return {.Status = 400};
    }
}

HttpServer::Response EarlierServer::Take(const std::string& path, const Json& message) {
    // exchange sets the refusal back to 0, so it meets one message only, which may be a login.
    if (const int error = std::exchange(refusal_, 0)) return Refuse(error, "Refused");
    if (path == "auth/login") {
        // The first device becomes user 1001 and the next 1002; a known device keeps its number.
        const auto user =
            users_.try_emplace(message.at("device_id"), std::to_string(users_.size() + 1001)).first;
        lastIndex_.erase(user->second);  // the device may count from the first index again
        return {.Body = Json{{"result", true}, {"kv_uid", user->second}}.dump()};
    }
    const std::string user = message.at("kv_uid");
    const int index = message.at("messageIdx");
    if (index < FirstIndex) return {.Body = R"({"result":true})"};
    bool isKnown = false;
    for (const auto& [device, known] : users_) isKnown |= known == user;
    if (!isKnown) return Refuse(401, "Unauthorized");
    int& last = lastIndex_[user];
    // A new user starts at 0, so 15235 is taken. Sent again it gets the same good answer but is
    // not recorded twice.
    if (index > last) {
        taken_.push_back(std::to_string(index) + " " + path + " " +
                         std::to_string(message.value("amount", 0)));
        last = index;
    }
    return {.Body = R"({"result":true})"};
}
