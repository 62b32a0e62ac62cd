#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "base/json.h"
#include "base/observable.h"
#include "base/task.h"
#include "game/server/request.h"
#include "game/util/json_util.h"
#include "platform/http.h"

namespace QX {

// Talks to the game server:
//
//   const auto reply = co_await NetManager::AsyncPost<RecvLogin>(ReqLogin());
//   if (!reply.result) ...
//
// A request is sent at once, also when nobody waits for the reply, and never twice. Whatever goes wrong on
// the way is logged and gives a reply whose result is false and which holds nothing.
class NetManager {
  public:
    static bool HasServer();  // else the game is played without one

    template <class Reply = Recv>
    static base::Task<Reply> AsyncPost(const IRequest& request) {
        return Read<Reply>(request.url(), Send(request.url(), request.ToJson()));
    }
    // The same reply for every subscriber, also for a later one.
    template <class Reply = Recv>
    static base::Observable<Reply> Post(const IRequest& request);

    static base::Task<bool> AsyncPostSuccess(const IRequest& request);  // whether the server accepted it
    static void PostForget(const IRequest& request);
    static void PostForget(const std::string& url, const std::string& json);

    // Asks for the path alone, without saying who asks.
    template <class Reply = Recv>
    static base::Task<Reply> AsyncGet(const IRequest& request) {
        return Read<Reply>(request.url(), Send(request.url(), std::nullopt));
    }

  private:
    static base::Completion<platform::HttpReply> Send(const std::string& url,
                                                      std::optional<std::string> json);
    static void CheckReply(const platform::HttpReply& reply);  // throws when there is nothing to read
    static void LogFailure(const std::string& url, std::string_view reason);

    template <class Reply>
    static base::Task<Reply> Read(std::string url, base::Completion<platform::HttpReply> arrival) {
        const platform::HttpReply reply = co_await arrival;
        try {
            CheckReply(reply);
            co_return base::FromJson<Reply>(reply.Body, JsonUtil::RequestOptions());
        } catch (const std::exception& failure) {
            LogFailure(url, failure.what());
        }
        co_return Reply{};
    }

    template <class Reply>
    struct Shared {
        std::optional<Reply> reply;
        base::Subject<Reply> arrival;
    };
    template <class Reply>
    static base::Task<> Deliver(base::Task<Reply> exchange, std::shared_ptr<Shared<Reply>> shared) {
        shared->reply = co_await exchange;
        shared->arrival.Emit(*shared->reply);
        shared->arrival.Complete();
    }
};

template <class Reply>
base::Observable<Reply> NetManager::Post(const IRequest& request) {
    auto shared = std::make_shared<Shared<Reply>>();
    base::Start(base::Life::Process(), Deliver(AsyncPost<Reply>(request), shared));
    return base::Observable<Reply>([shared](auto next, auto done) {
        if (!shared->reply) return shared->arrival.Subscribe(std::move(next), std::move(done));
        next(*shared->reply);
        if (done) done();
        return base::Subscription();
    });
}

template <class Reply>
base::Observable<Reply> WhereSuccess(const base::Observable<Reply>& replies) {
    return replies.Where([](const Reply& reply) { return reply.result; });
}
template <class Reply>
base::Observable<Reply> WhereFailed(const base::Observable<Reply>& replies) {
    return replies.Where([](const Reply& reply) { return !reply.result; });
}

}  // namespace QX
