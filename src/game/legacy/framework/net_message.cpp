/*
 * Lists the JSON members of the message structures, hands messages over to the must-send queue and
 * keeps a registry from type name to reader function. LEGACY_NET_EVENT registers each kind through
 * a static NetEventKinds object, and FromJson picks the reader by the stored name.
 */
#include "game/legacy/framework/net_message.h"

#include <map>
#include <stdexcept>

namespace Legacy {

void NetErrorMessage::Members(base::MembersOf<NetErrorMessage>& list) {
    list.Add("result", &NetErrorMessage::result)
        .Add("error", &NetErrorMessage::error)
        .Add("error_name", &NetErrorMessage::error_name)
        .Add("error_message", &NetErrorMessage::error_message);
}

void NetMessage::Members(base::MembersOf<NetMessage>& list) {
    list.Add("messageIdx", &NetMessage::messageIdx)
        .Add("messageType", &NetMessage::messageType)
        .Add("version", &NetMessage::version)
        .Add("uri", &NetMessage::uri)
        .Add("kv_uid", &NetMessage::kv_uid)
        .Add("device_id", &NetMessage::device_id)
        .Add("device", &NetMessage::device);
}

void NetEvent::Members(base::MembersOf<NetEvent>& list) {
    // The callbacks, isMustSend and retryCount are not listed here, so this list neither keeps nor
    // restores them.
    list.Inherit<NetMessage>().Add("isFromFailedCache", &NetEvent::isFromFailedCache);
}

std::string NetEvent::ToText() const {
    return base::NameOf(messageType) + " " + std::to_string(messageIdx);
}

bool NetEvent::IfNeedSetAsMustSend() {
    // The second call answers false, so a caller that moves messages on true moves each of them
    // once.
    if (!isMustSend || isFromFailedCache) return false;
    onSuccess = {};
    onFailed = {};
    isFromFailedCache = true;
    return true;
}

static std::map<std::string, NetEventKinds::Read>& Kinds() {
    // Built on first use, so it exists whichever file's static registrations run first.
    static std::map<std::string, NetEventKinds::Read> kinds;
    return kinds;
}

NetEventKinds::NetEventKinds(std::string name, Read read) {
    // A name that is already registered keeps its first reader.
    Kinds().emplace(std::move(name), read);
}

NetEventPtr NetEventKinds::FromJson(const std::string& name, const std::string& json) {
    const auto kind = Kinds().find(name);
    if (kind == Kinds().end()) throw std::invalid_argument("there is no message type \"" + name + "\"");
    return kind->second(json);
}

}  // namespace Legacy
