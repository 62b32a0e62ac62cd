#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <type_traits>

#include "base/json.h"
#include "game/server/platform_login.h"

namespace QX {

// A question to the game server: where it goes, and who asks, as it was when the question was made. Member
// names are the keys of the protocol.
class IRequest {
  public:
    virtual ~IRequest() = default;
    virtual std::string ToJson() const = 0;
    const std::string& url() const { return url_; }  // behind the server's address; not part of the JSON

    std::int64_t uid;  // 0 while the player has no account
    std::string device_id;
    int version;
    std::string device;
    std::optional<std::string> platform;  // the first linked account
    std::optional<std::string> platform_uid;
    std::string fb_uid;
    std::string gg_uid;
    std::string apple_uid;

    static void Members(base::MembersOf<IRequest>& list);

  protected:
    // Without other accounts it names the linked ones.
    explicit IRequest(std::string url, const PlatformLoginId* accounts = nullptr);

  private:
    std::string url_;
};

// Gives a request its JSON: class ReqLogin : public Request<ReqLogin>.
template <class Record>
class Request : public IRequest {
  public:
    std::string ToJson() const override { return base::ToJson(static_cast<const Record&>(*this)); }

  protected:
    using IRequest::IRequest;
};

// An answer of the game server, and all there is of it for requests that bring nothing back.
struct Recv {
    bool result = false;  // the server did what was asked

    static void Members(base::MembersOf<Recv>& list);
};

}  // namespace QX
