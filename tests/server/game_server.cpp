/*
 * Runs an HTTP server with the game's accounts in memory, and lets tests read its state and choose
 * a fault for each path. Handle unpacks and records a request, waits while its path is held back,
 * then answers from a page, the earlier server, a content file or the method that Answers() lists.
 * Tests and requests share the state under lock_: Handle and the methods for tests take it, while
 * FaultOf, WaitForFault, Page and Content count on the caller holding it. A new fault or the
 * closing wakes waiting requests through changed_.
 */
#include "tests/server/game_server.h"

#include <algorithm>
#include <stdexcept>

#include "base/read_file.h"
#include "game/server/compress_util.h"

// Without its query.
static std::string PathOf(const std::string& asked) {
    return asked.substr(0, asked.find('?'));
}

GameServer::GameServer(int lastId)
    : lastId_(lastId), http_([this](const HttpServer::Request& request) { return Handle(request); }) {
    // A request that arrives while the accounts are being made waits in Handle until they are
    // complete.
    const std::lock_guard guard(lock_);
    player_ = NewAccount("").uid;
    // The level is worked out before NewAccount raises lastId_. Starting from 1000, the player is
    // 1001, Hazel gets 1001 % 7 + 3 = 3 and Rowan 4; levels stay within 3 to 9 for numbers that
    // are not negative.
    for (const char* name : {"Hazel", "Rowan", "Wren", "Moss"}) NewAccount(name).level = lastId_ % 7 + 3;
}

GameServer::~GameServer() {
    const std::lock_guard guard(lock_);
    // Ends the wait of requests held by Fault::Late, which would otherwise last until somebody
    // changed the fault.
    closing_ = true;
    changed_.notify_all();
}

// ---- For tests

void GameServer::SetFault(const std::string& path, Fault fault) {
    const std::lock_guard guard(lock_);
    faults_[path] = fault;
    // Held requests look up their fault again, so changing Late to something else lets them go on.
    changed_.notify_all();
}

bool GameServer::HoldsBack(const std::string& address) const {
    if (!address.starts_with(Address())) return false;
    const std::lock_guard guard(lock_);
    // Cuts off the server's address and the query, so that the path has the form in which faults
    // are stored.
    return FaultOf(PathOf(address.substr(Address().size()))) == Fault::Late;
}

GameServer::Fault GameServer::FaultFromText(const std::string& name) {
    static const std::map<std::string, Fault> faults{
        {"none", Fault::None},        {"late", Fault::Late},   {"refused", Fault::Refused},
        {"cutoff", Fault::CutOff},    {"empty", Fault::Empty}, {"notjson", Fault::NotJson},
        {"false", Fault::ResultFalse}};
    if (const auto found = faults.find(name); found != faults.end()) return found->second;
    throw std::invalid_argument("there is no fault '" + name +
                                "': none, late, refused, cutoff, empty, notjson, false");
}

void GameServer::SetVersion(int newest, bool force) {
    const std::lock_guard guard(lock_);
    newestVersion_ = newest;
    forceUpdate_ = force;
}

void GameServer::SetCountry(const std::string& code) {
    const std::lock_guard guard(lock_);
    country_ = code;
}

std::vector<std::string> GameServer::TakenByEarlierServer() {
    const std::lock_guard guard(lock_);
    return earlier_.Taken();
}

void GameServer::RefuseEarlierMessage(int error) {
    const std::lock_guard guard(lock_);
    earlier_.RefuseNext(error);
}

void GameServer::SetSignIn(const std::string& user) {
    const std::lock_guard guard(lock_);
    signedIn_ = user;
}

std::vector<GameServer::Question> GameServer::TakeQuestions() {
    const std::lock_guard guard(lock_);
    // Empties the list as it is read, so the next call returns only questions that came in since.
    return std::exchange(questions_, {});
}

GameServer::Account GameServer::GetAccount(int uid) {
    const std::lock_guard guard(lock_);
    // Returns a copy, which the test can read without the lock while requests go on changing the
    // account.
    return accounts_.at(uid);
}

void GameServer::SetSave(int uid, const std::string& document) {
    const std::lock_guard guard(lock_);
    accounts_.at(uid).save = document;
}

int GameServer::AddMail(int uid, const Json& fields) {
    const std::lock_guard guard(lock_);
    const int id = ++lastId_;
    Json& mail = accounts_.at(uid).mails[id];
    mail = {{"umid", id},  {"sender", 1}, {"expire_date", 0}, {"message_type", 1},
            {"isRead", 0}, {"mid", id},   {"subject", ""},    {"message", ""}};
    // The given fields win over the defaults above. A reward comes only from here, as the defaults
    // have no rewardInfo.
    mail.update(fields);
    return id;
}

// ---- Requests

const std::map<std::string, GameServer::Answer>& GameServer::Answers() {
    using Self = GameServer;
    // Handle looks for the whole path as it was asked, so a leading slash counts: "/friends/list"
    // is found and "friends/list" is not.
    static const std::map<std::string, Answer> answers{
        {"auth/version", &Self::Version},
        {"auth/login", &Self::Login},
        {"sign_in", &Self::SignIn},
        {"save", &Self::Save},
        {"user/purchase_list", &Self::Purchases},
        {"/friends/list", &Self::Friends},
        {"/friends/recommend", &Self::Recommend},
        {"/friends/frequest", &Self::AskFriend},
        {"/friends/frequest_cancel", &Self::CancelFriend},
        {"/friends/accept", &Self::AcceptFriend},
        {"/friends/refuse", &Self::RefuseFriend},
        {"/friends/delete", &Self::DeleteFriend},
        {"/gift/list", &Self::Gifts},
        {"/gift/send", &Self::SendGifts},
        {"/gift/receive", &Self::ReceiveGifts},
        {"/message/reward", &Self::ClaimMail},
        {"/user/valid_profile", &Self::CheckName},
        {"/user/set_profile", &Self::SetName},
        {"", &Self::Listen},  // the maker's analytics
        {"tracker/statistics_bundle", &Self::Listen},
        {"tracker/events", &Self::Listen},
    };
    return answers;
}

GameServer::Fault GameServer::FaultOf(const std::string& path) const {
    // A path's own entry comes before "*". With "*" set to Late and "save" set to None, only
    // "save" is answered at once.
    for (const std::string& name : {path, std::string("*")})
        if (const auto found = faults_.find(name); found != faults_.end()) return found->second;
    return Fault::None;
}

GameServer::Fault GameServer::WaitForFault(std::unique_lock<std::mutex>& guard, const std::string& path) {
    // wait gives up the lock while it sleeps, so SetFault and other requests can go on. When
    // closing ends the wait, the fault returned may still be Late.
    changed_.wait(guard, [&] { return closing_ || FaultOf(path) != Fault::Late; });
    return FaultOf(path);
}

std::optional<HttpServer::Response> GameServer::Page(const std::string& path) const {
    const std::string promotion = "promotion/";
    if (path.starts_with(promotion)) {
        // A missing picture gives an empty body, not an error status.
        return HttpServer::Response{.Body = base::ReadFile(TEST_SERVER_FOLDER + path).value_or("")};
    }
    if (path == "common/api.php")
        return HttpServer::Response{.Body = Json{{"success", true},
                                                 {"data",
                                                  {{"show_lobby_icon_on", 1},
                                                   {"url", Address() + "web?game=other"},
                                                   {"icon_image", Address() + promotion + "icon.png"},
                                                   {"banner_image", Address() + promotion + "banner.png"}}}}
                                                .dump()};
    if (path == "web" || path == "help/faq")
        return HttpServer::Response{.Headers = "Content-Type: text/html\r\n", .Body = "<h1>Thatchwood</h1>"};
    if (path.starts_with("help/players/")) return HttpServer::Response{};
    // No page has this path; Handle goes on to the other kinds of answer.
    return std::nullopt;
}

void GameServer::ServeContent(const std::filesystem::path& folder) {
    const std::lock_guard guard(lock_);
    content_ = folder;
}

HttpServer::Response GameServer::Content(const std::string& path, Fault fault) const {
    const auto file = base::ReadFile(content_ / path);
    // A path containing ".." is answered like a missing file, so only what lies below content_ is
    // handed out.
    if (!file || path.find("..") != std::string::npos) return {.Status = 404};
    return {.Status = fault == Fault::Refused ? 500 : 200, .Body = *file, .CutOff = fault == Fault::CutOff};
}

HttpServer::Response GameServer::Handle(const HttpServer::Request& request) {
    // A unique_lock, since WaitForFault has to release it while it waits.
    std::unique_lock guard(lock_);
    const std::string path = PathOf(request.Path);
    const auto encoding = request.Headers.find("content-encoding");
    const bool packed = encoding != request.Headers.end() && encoding->second == "gzip";
    const std::string text = packed ? QX::CompressUtil::DecompressGZip(request.Body) : request.Body;
    // Parsing without exceptions: a body that is not JSON gives a value that is no object, which
    // is still recorded and later leads to 404 where a question is needed.
    const Json question = Json::parse(text, nullptr, false);
    // Recorded before the wait, so a test can see a request that is still held back.
    questions_.push_back({path, packed, question});

    const Fault fault = WaitForFault(guard, path);
    if (fault == Fault::Empty) return {};
    if (fault == Fault::NotJson) return {.Body = "<html>Good morning</html>"};
    // Pages are served only when there is no fault. With Refused set, "web" goes on to the lookup
    // below and ends as 404.
    if (const auto page = fault == Fault::None ? Page(path) : std::nullopt) return *page;
    if (fault == Fault::ResultFalse) return {.Body = R"({"result":false})"};
    if (path.starts_with("api/") && question.is_object()) {
        // Refused before the earlier server sees the message, so it is not taken. With CutOff it
        // is taken and only the answer is lost, so the game will send it again to a server that
        // knows it.
        if (fault == Fault::Refused) return {.Status = 500, .Body = R"({"result":true})"};
        // Drops "api/": "api/auth/login" is passed on as "auth/login".
        HttpServer::Response response = earlier_.Answer(path.substr(4), question);
        response.CutOff = fault == Fault::CutOff;
        return response;
    }
    if (path.starts_with("episode_data/")) return Content(path, fault);
    // The method's fields are laid over this, so one that returns its own "result", as AskFriend
    // does, replaces the true.
    Json answer{{"result", true}};
    const auto known = Answers().find(path);
    try {
        // Replaces the whole answer and needs no question, so this comes before the check that
        // turns other unknown paths away.
        if (path == "json/")
            answer = {{"countryCode", country_}};
        else if (known == Answers().end() || !question.is_object())
            return {.Status = 404};
        else
            answer.update((this->*known->second)(question));
    } catch (const std::exception&) {
        answer = {{"result", false}};  // somebody or something in the question is not known
    }
    // The method has already run here, so under Refused or CutOff a save or gift is kept although
    // the game is told of a failure.
    return {.Status = fault == Fault::Refused ? 500 : 200,
            .Headers = "Content-Encoding: gzip\r\n",
            .Body = QX::CompressUtil::CompressGZip(answer.dump()),
            .CutOff = fault == Fault::CutOff};
}
