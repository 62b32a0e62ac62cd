/*
 * Carries HTTP requests on in small steps over one shared curl multi handle. SendHttp starts Run
 * as a task, which owns an Exchange and polls its HasEnded until there is a result or a time limit
 * has passed; then it takes the reply and sets the completion. A poll serves the transfers of all
 * exchanges, so one may find its result already set by another's poll. There are no locks: all of
 * it belongs on the thread that runs the scheduler.
 */
#include "platform/http.h"

#include <curl/curl.h>

#include <memory>

#include "base/log.h"
#include "base/scheduler.h"
#include "base/task.h"

namespace platform {

namespace {

HttpPatience patience;

double Now() {
    return base::Scheduler::Current().Time(base::TimeKind::Unscaled);
}

// Shared by all exchanges, so that they can reuse open connections.
CURLM* Connections() {
    // Built at the first call, so that the global setup comes before any multi handle and happens
    // once.
    static CURLM* const connections = [] {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        return curl_multi_init();
    }();
    return connections;
}

bool IsWebAddress(const std::string& address) {
    return address.starts_with("https://") || address.starts_with("http://");
}

// One request on its way. Destroying it hangs up.
class Exchange {
  public:
    // The options must be complete before the handle is added, since the next poll of any exchange
    // may start the transfer.
    explicit Exchange(HttpRequest request) : request_(std::move(request)) {
        SetOptions();
        curl_multi_add_handle(Connections(), handle_.get());
    }
    // This runs before the members are destroyed, so the handle has left the shared one by the
    // time it is cleaned up.
    ~Exchange() { curl_multi_remove_handle(Connections(), handle_.get()); }
    Exchange(const Exchange&) = delete;
    Exchange& operator=(const Exchange&) = delete;

    // Moves the transfers on by a step, and by more if a patience is set, then tells progress and
    // checks the limits.
    bool HasEnded() {
        const auto hasEnded = [this] {
            CarryOn();
            return result_.has_value();
        };
        if (!hasEnded() && patience) patience(request_, hasEnded);
        if (request_.OnProgress)
            base::RunGuarded("Telling a download's progress failed", [this] { TellProgress(); });
        // The result is looked at first: an answer that is complete counts even if a limit passed
        // in the same frame.
        return result_ || IsLate();
    }

    // Call it once, after HasEnded was true: it moves the body out. Having no result then means
    // that a limit was passed.
    HttpReply TakeReply() {
        using Lateness = HttpReply::Lateness;
        if (!result_)
            return {.Error = "No answer in time",
                    .Late = IsConnected() ? Lateness::Answering : Lateness::Connecting};
        if (*result_ != CURLE_OK) return {.Error = curl_easy_strerror(*result_)};
        long status = 0;
        curl_easy_getinfo(handle_.get(), CURLINFO_RESPONSE_CODE, &status);
        // Redirects are not followed, so a 302 ends here as "Status 302", with its body kept.
        const bool isRefusal = status < 200 || status > 299;
        return {.Body = std::move(body_),
                .Error = isRefusal ? "Status " + std::to_string(status) : "",
                .Status = static_cast<int>(status)};
    }

  private:
    void SetOptions();
    void AddForm();
    static std::size_t Receive(char* bytes, std::size_t, std::size_t count, void* exchange);

    // Serves all exchanges, not only this one.
    static void CarryOn() {
        int running = 0;
        curl_multi_perform(Connections(), &running);
        // A message may belong to any exchange. The private pointer, set in SetOptions, leads to
        // the right one, which is why an Exchange must not be copied or moved.
        while (const CURLMsg* message = curl_multi_info_read(Connections(), &running)) {
            Exchange* ended = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &ended);
            ended->result_ = message->data.result;
        }
    }

    // Never while the library calls back: it takes no new requests then, and an exception would leave it
    // unable to carry on any.
    void TellProgress() {
        curl_off_t whole = 0, arrived = 0;  // both as packed on the way
        curl_easy_getinfo(handle_.get(), CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &whole);
        curl_easy_getinfo(handle_.get(), CURLINFO_SIZE_DOWNLOAD_T, &arrived);
        // The length is -1 when the answer does not tell it. With 250 of 1000 bytes arrived this
        // tells 0.25, and nothing more until the count changes.
        if (whole <= 0 || std::exchange(told_, arrived) == arrived) return;
        request_.OnProgress(static_cast<double>(arrived) / static_cast<double>(whole));
    }

    bool IsConnected() const {
        curl_off_t asked = 0;  // when the request itself could leave
        curl_easy_getinfo(handle_.get(), CURLINFO_PRETRANSFER_TIME_T, &asked);
        return asked > 0;
    }

    bool IsLate() const {
        const double now = Now();
        // Silence is counted from the start until the first bytes come. With Seconds at 0,
        // QuietSeconds at 15 and the last bytes 10 seconds after the start, it is late at 25.
        return (now - start_ >= request_.ConnectSeconds && !IsConnected()) ||
               (request_.Seconds > 0 && now - start_ >= request_.Seconds) ||
               now - lastArrival_ >= request_.QuietSeconds;
    }

    HttpRequest request_;  // the library reads the body from here
    std::string body_;
    curl_off_t told_ = 0;  // how much had arrived when progress was last told
    std::optional<CURLcode> result_;
    double start_ = Now(), lastArrival_ = start_;
    std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> headers_{nullptr, curl_slist_free_all};
    std::unique_ptr<curl_mime, decltype(&curl_mime_free)> form_{nullptr, curl_mime_free};
    // Declared last and so destroyed first: the handle points to the form, the headers and the
    // body, which must outlive it.
    std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> handle_{curl_easy_init(), curl_easy_cleanup};
};

void Exchange::SetOptions() {
    CURL* const handle = handle_.get();
    curl_easy_setopt(handle, CURLOPT_PRIVATE, this);
    curl_easy_setopt(handle, CURLOPT_URL, request_.Address.c_str());
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 0L);
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L);       // no frame waits for a slow name server
    curl_easy_setopt(handle, CURLOPT_ACCEPT_ENCODING, "");  // all that it can unpack
    // This judges the packed size; Receive counts the unpacked bytes.
    curl_easy_setopt(handle, CURLOPT_MAXFILESIZE_LARGE, static_cast<curl_off_t>(request_.MostBytes));
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, &Exchange::Receive);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, this);
    if (request_.Body) {
        // The size is given because a body may contain zero bytes, which would otherwise end it
        // early.
        curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request_.Body->size()));
        curl_easy_setopt(handle, CURLOPT_POSTFIELDS, request_.Body->data());
    }
    if (!request_.Form.empty()) AddForm();
    request_.Headers.push_back("Expect:");  // no asking beforehand whether the body is welcome
    // Appending returns the head of the list. The pointer is released first, so that reset does
    // not free the list it is about to own again.
    for (const std::string& header : request_.Headers)
        headers_.reset(curl_slist_append(headers_.release(), header.c_str()));
    curl_easy_setopt(handle, CURLOPT_HTTPHEADER, headers_.get());
}

void Exchange::AddForm() {
    form_.reset(curl_mime_init(handle_.get()));
    for (const FormPart& part : request_.Form) {
        curl_mimepart* const added = curl_mime_addpart(form_.get());
        curl_mime_name(added, part.Name.c_str());
        curl_mime_data(added, part.Content.data(), part.Content.size());
        // Without a file name the part stays a plain field.
        if (part.FileName.empty()) continue;
        curl_mime_filename(added, part.FileName.c_str());
        curl_mime_type(added, "application/octet-stream");
    }
    curl_easy_setopt(handle_.get(), CURLOPT_MIMEPOST, form_.get());
}

std::size_t Exchange::Receive(char* bytes, std::size_t, std::size_t count, void* exchange) {
    auto& self = *static_cast<Exchange*>(exchange);
    // The body never grows past MostBytes, so the subtraction cannot wrap. With a limit of 100 and
    // 90 bytes held, 10 more fit; at 11 the return of 0 makes curl break off with a write error.
    if (count > self.request_.MostBytes - self.body_.size())
        return 0;  // a few packed bytes can hold gigabytes
    self.body_.append(bytes, count);
    self.lastArrival_ = Now();
    return count;
}

// Takes both by value, since the task outlives the call that started it. The inner block ends the
// exchange before the reply is handed over.
base::Task<> Run(HttpRequest request, base::Completion<HttpReply> arrival) {
    HttpReply reply;
    {
        Exchange exchange(std::move(request));
        co_await base::Until([&exchange] { return exchange.HasEnded(); });
        reply = exchange.TakeReply();
    }
    arrival.Set(std::move(reply));
}

}  // namespace

base::Completion<HttpReply> SendHttp(HttpRequest request) {
    base::Completion<HttpReply> arrival;
    if (IsWebAddress(request.Address))
        base::Start(base::Life::Process(), Run(std::move(request), arrival));
    else
        arrival.Set({.Error = "There is no address to ask"});
    return arrival;
}

// Fields keep their order and repeated names stay. The pair "a b" and "c&d" becomes "a%20b=c%26d",
// so a value cannot be taken for a separator.
std::string FormBody(const std::vector<std::pair<std::string, std::string>>& fields) {
    const auto escape = [](const std::string& text) {
        const std::unique_ptr<char, decltype(&curl_free)> escaped(
            curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size())), curl_free);
        return std::string(escaped ? escaped.get() : "");
    };
    std::string body;
    for (const auto& [name, value] : fields) {
        if (!body.empty()) body += '&';
        body += escape(name) + '=' + escape(value);
    }
    return body;
}

// An empty function switches it off again.
void SetHttpPatience(HttpPatience chosen) {
    patience = std::move(chosen);
}

}  // namespace platform
