/*
 * Builds the signed messages for login and amounts, and runs the login as a loop in the
 * background. Login starts CoLogin, which calls AskServer until a user id comes back, hands that
 * id to the network client and ends. The caller's callback runs after the first try whatever its
 * result, and later tries go on quietly.
 */
#include "game/legacy/screens/login_session.h"

#include "base/log.h"
#include "base/scheduler.h"
#include "game/legacy/framework/define_values.h"
#include "game/legacy/framework/network_client.h"

namespace Legacy {

static void Sign(NetMessage& message, Enum_NetMessageType type, std::string uri) {
    message.messageType = type;
    message.uri = std::move(uri);
    // Read when the message is made, so the version must have been set by then.
    message.version = DefineValues::Version;
    message.device_id = DefineValues::DeviceUniqueID();
    message.device = "desktop";
}

LoginMessage::LoginMessage() {
    Sign(*this, Enum_NetMessageType::login, "/auth/login");
}

AmountMessage::AmountMessage(Enum_NetMessageType type, std::string uri, int amount) : amount(amount) {
    Sign(*this, type, std::move(uri));
    // Set for amounts only: a lost login needs no keeping, because CoLogin asks again.
    isMustSend = true;
}

void AmountMessage::Members(base::MembersOf<AmountMessage>& list) {
    list.Inherit<NetEvent>().Add("amount", &AmountMessage::amount);
}

LEGACY_NET_EVENT(LoginMessage)
LEGACY_NET_EVENT(AmountMessage)

void LoginSession::Login(std::function<void()> answered) {
    // Stops the earlier loop, so that two never run side by side. A callback it had not yet called
    // is dropped with it.
    attempts_.CancelAll();
    base::Start(attempts_, CoLogin(std::move(answered)));
}

// Empty when the reply names nobody.
static std::string UserIn(const std::string& reply) {
    std::string user;
    base::RunGuarded("Reading who logged in", [&] {
        const base::JsonDocument document(reply);
        if (const auto field = document.Root().Find("kv_uid")) user = field->AsText();
    });
    return user;
}

// Empty when there is no answer. A message that the server refused outright is never called back.
static base::Task<std::string> AskServer() {
    constexpr double patience = 6;  // seconds
    NetworkClient* const client = NetworkClient::Instance();
    // The empty result counts as a failed try, so the question is put again after the pause.
    if (!client || client->Core().AwaitsConfirmation()) co_return "";
    // The callbacks hold copies of this, so a reply that comes after the time is up still has
    // something to set, though nobody reads it.
    const base::Completion<std::string> user;
    const auto message = std::make_shared<LoginMessage>();
    message->onSuccess = [user](const std::string& reply) { user.Set(UserIn(reply)); };
    message->onFailed = [user] { user.Set(""); };
    client->SendToServer(message);
    const auto now = [] { return base::Scheduler::Current().Time(base::TimeKind::Unscaled); };
    // The end is fixed once: asked at 100 seconds, it gives up at 106. With the pause in CoLogin,
    // a silent server is asked about every 11 seconds.
    co_await base::Until([user, now, end = now() + patience] { return user.IsSet() || now() >= end; });
    co_return user.IsSet() ? co_await user : "";
}

base::Task<> LoginSession::CoLogin(std::function<void()> answered) {
    constexpr double pause = 5;  // seconds
    for (isLoggedIn_ = false; !isLoggedIn_;) {
        const std::string user = co_await AskServer();
        isLoggedIn_ = !user.empty();
        if (isLoggedIn_) NetworkClient::Instance()->Core().SetUserId(user);
        // The user id is set before this call, so the callback can rely on it after a success. The
        // exchange leaves nothing to call in later rounds.
        if (const auto call = std::exchange(answered, {})) call();
        if (!isLoggedIn_) co_await base::Delay(pause);
    }
}

}  // namespace Legacy
