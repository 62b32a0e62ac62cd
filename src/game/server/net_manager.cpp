/*
 * Sends requests to the game server and turns trouble with the reply into a logged failure. Send
 * builds the HTTP request; Read in the header waits for the reply, has CheckReply throw on a bad
 * one and LogFailure write it down. Thin wrappers serve callers who want only a yes or no, or
 * nothing at all.
 */
#include "game/server/net_manager.h"

#include <stdexcept>

#include "game/server/compress_util.h"
#include "game/util/debug.h"
#include "platform/settings.h"

namespace QX {

bool NetManager::HasServer() {
    return !platform::Settings::Address("GameServer").empty();
}

base::Completion<platform::HttpReply> NetManager::Send(const std::string& url,
                                                       std::optional<std::string> json) {
    // Some paths begin with a slash of their own: there the server expects two.
    platform::HttpRequest request{.Address = platform::Settings::Address("GameServer") + "/" + url};
    if (json) {
        request.Headers = {"Content-Type: application/json; charset=UTF-8"};
        std::string packed = CompressUtil::CompressGZip(*json);
        // gzip adds at least 18 bytes of header and trailer, so a tiny body such as {} would grow
        // and goes out plain.
        if (packed.size() < json->size()) {
            request.Headers.push_back("Content-Encoding: gzip");
            json = std::move(packed);
        }
        request.Body = std::move(json);
    }
    return platform::SendHttp(std::move(request));
}

void NetManager::CheckReply(const platform::HttpReply& reply) {
    if (!reply.IsSuccess()) throw std::runtime_error(reply.Error);
    // The bare word null is valid JSON but holds no reply.
    if (base::JsonDocument(reply.Body).Root().IsNull()) throw std::runtime_error("The reply is empty");
}

void NetManager::LogFailure(const std::string& url, std::string_view reason) {
    if (!HasServer()) return;  // nothing is wrong
    Debug::LogError("[Network|Recv|" + url + "] Error \n " + std::string(reason));
}

static base::Task<bool> IsAccepted(base::Task<Recv> exchange) {
    co_return (co_await exchange).result;
}

base::Task<bool> NetManager::AsyncPostSuccess(const IRequest& request) {
    // AsyncPost reads the request before this returns; the coroutine gets only the task and keeps
    // no reference to the request.
    return IsAccepted(AsyncPost(request));
}

void NetManager::PostForget(const IRequest& request) {
    PostForget(request.url(), request.ToJson());
}

static base::Task<> Finish(base::Task<Recv> exchange) {
    co_await exchange;
}

void NetManager::PostForget(const std::string& url, const std::string& json) {
    // Read logs failures by itself, so the reply can be dropped.
    base::Start(base::Life::Process(), Finish(Read<Recv>(url, Send(url, json))));
}

}  // namespace QX
