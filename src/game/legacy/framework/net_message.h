#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "base/enum_names.h"
#include "base/json.h"

namespace Legacy {

#define LEGACY_NET_ERROR_CODES(X) \
    X(Ok, 0)                      \
    X(IndexError, 1)              \
    X(NotEnoughCoin, 2)           \
    X(UnauthorizedError, 401)     \
    X(HaltError, 442)             \
    X(FatalError, 444)            \
    X(JsonParseFailed, 99999)
BASE_ENUM(Enum_NetErrorCode, LEGACY_NET_ERROR_CODES)

#define LEGACY_NET_MESSAGE_TYPES(X)       \
    X(ping, 99)                           \
    X(check_version, 100)                 \
    X(auth_device, 101)                   \
    X(login, 102)                         \
    X(check_level_version, 103)           \
    X(send_data, 104)                     \
    X(test_message, 105)                  \
    X(game_play_start, 106)               \
    X(game_play_end, 107)                 \
    X(game_play_end_extra_coins, 108)     \
    X(tutorial_state_update, 109)         \
    X(episode_progress_info, 300)         \
    X(switch_episode, 301)                \
    X(select_episode_slot, 302)           \
    X(episode_clear, 303)                 \
    X(episode_startend, 304)              \
    X(ingame_item_purchase, 305)          \
    X(ingame_item_use, 306)               \
    X(ad_reward, 307)                     \
    X(purchase_jewel, 500)                \
    X(purchase_package, 501)              \
    X(use_jewel, 502)                     \
    X(level_load, 503)                    \
    X(load_new_levels, 504)               \
    X(load_piggy_bank, 505)               \
    X(ad_view, 506)                       \
    X(episode_special_progress_info, 507) \
    X(get_coins, 508)
BASE_ENUM(Enum_NetMessageType, LEGACY_NET_MESSAGE_TYPES)

// How one request ended.
#define LEGACY_REQUEST_OUTCOMES(X) \
    X(Initial, 0)                  \
    X(Queued, 1)                   \
    X(Processing, 2)               \
    X(Finished, 3)                 \
    X(Error, 4)                    \
    X(Aborted, 5)                  \
    X(ConnectionTimedOut, 6)       \
    X(TimedOut, 7)
BASE_ENUM(RequestOutcome, LEGACY_REQUEST_OUTCOMES)

// What the server says about a message that it did not take.
struct NetErrorMessage {
    bool result = false;
    Enum_NetErrorCode error = Enum_NetErrorCode::Ok;
    std::string error_name, error_message;
    static void Members(base::MembersOf<NetErrorMessage>& list);
};

struct NetMessage {
    int messageIdx = 0;
    Enum_NetMessageType messageType{};
    int version = 0;
    std::string uri;     // behind the server's "/api"
    std::string kv_uid;  // who the server says we are; empty before it said so
    std::string device_id, device;
    static void Members(base::MembersOf<NetMessage>& list);
};

// A message on its way, with what is to happen afterwards. Each kind derives from it:
//   struct GetCoins : NetEvent { GetCoins(); int coins = 0; ... }
//   LEGACY_NET_EVENT(GetCoins)
struct NetEvent : NetMessage {
    virtual ~NetEvent() = default;
    virtual std::string ToJson() const = 0;
    virtual std::string TypeName() const = 0;  // under which it is kept on the device
    std::string ToText() const;                // for the log

    // Once: from then on the message belongs to the must-send queue and calls nobody back.
    bool IfNeedSetAsMustSend();

    bool isMustSend = false;
    std::function<void(const std::string& reply)> onSuccess;
    std::function<void()> onFailed;
    bool isFromFailedCache = false;
    int retryCount = 0;  // -2: may be sent twice more
    std::optional<NetErrorMessage> errorMessage;

    static void Members(base::MembersOf<NetEvent>& list);
};
using NetEventPtr = std::shared_ptr<NetEvent>;

// The kinds of messages that can be read back from the device, by their names.
class NetEventKinds {
  public:
    using Read = NetEventPtr (*)(const std::string& json);
    NetEventKinds(std::string name, Read read);
    static NetEventPtr FromJson(const std::string& name, const std::string& json);  // throws
};

#define LEGACY_NET_EVENT(Type)                                                  \
    std::string Type::ToJson() const {                                          \
        return base::ToJson(*this);                                             \
    }                                                                           \
    std::string Type::TypeName() const {                                        \
        return #Type;                                                           \
    }                                                                           \
    static const NetEventKinds kind_##Type(#Type, [](const std::string& json) { \
        auto message = std::make_shared<Type>();                                \
        const base::JsonDocument document(json);                                \
        base::JsonCodec<Type>::Read(document.Root(), *message);                 \
        return NetEventPtr(std::move(message));                                 \
    });

}  // namespace Legacy
