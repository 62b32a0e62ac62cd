#pragma once

#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "base/waits.h"

namespace platform {

// A part of a form that carries files.
struct FormPart {
    std::string Name, Content;
    std::string FileName;  // of a file; empty: a field
};

struct HttpRequest {
    std::string Address;              // http or https
    std::optional<std::string> Body;  // sent with POST; without one, and without a form, the request is a GET
    std::vector<FormPart> Form;       // sent with POST in place of a body
    std::vector<std::string> Headers;
    double ConnectSeconds = 15;        // until somebody picks up
    double Seconds = 15;               // from the start to the last byte; 0: as long as something arrives
    double QuietSeconds = 15;          // without anything arriving
    std::size_t MostBytes = 16 << 20;  // of the answer, as it comes and unpacked; a longer one is a failure
    std::function<void(double)> OnProgress;  // the share that has arrived, where the answer tells its length
};

struct HttpReply {
    std::string Body;
    std::string Error;  // why it failed; never names the address, which may hold a key
    int Status = 0;     // 0: there was no answer. A refusal may say more in its body
    enum class Lateness { None, Connecting, Answering } Late = Lateness::None;

    bool IsSuccess() const { return Error.empty(); }
};

// Sends the request; the frames carry it on, and the reply arrives on the main thread in one of them. Nobody
// needs to wait for it: the exchange goes on when the one who asked is gone. Redirects and every status
// outside of 200 to 299 are failures. An address that is none fails at once.
base::Completion<HttpReply> SendHttp(HttpRequest request);

// The body of a request that sends fields as a form of a web page does.
std::string FormBody(const std::vector<std::pair<std::string, std::string>>& fields);

// Frames pass while an answer is awaited. Where they take no time, in tests, this may hold each of them up:
// it gets the request, and what carries it on and tells whether it has ended.
using HttpPatience = std::function<void(const HttpRequest&, const std::function<bool()>& hasEnded)>;
void SetHttpPatience(HttpPatience patience);

}  // namespace platform
