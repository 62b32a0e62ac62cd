#pragma once

#include <condition_variable>
#include <cstdint>
#include <filesystem>
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <vector>

#include <nlohmann/json.hpp>

#include "tests/server/earlier_server.h"
#include "tests/server/http_server.h"

// The game's server as far as the game can tell: accounts, saves, friends, gifts and mails in memory, gone at
// its end. Test equipment: it believes whatever it is told. Paths are written as the game writes them,
// "/friends/list".
class GameServer {
  public:
    using Json = nlohmann::ordered_json;
    // Late: no answer before the fault is taken away. Refused: a status of 500 with the proper body.
    enum class Fault { None, Late, Refused, CutOff, Empty, NotJson, ResultFalse };
    struct Question {
        std::string Path;
        bool Packed = false;
        Json Body;
    };
    struct Account {
        int uid = 0;
        std::string name;
        std::string save;  // the document as text
        int level = 1;
        std::vector<int> friends;
        std::vector<int> askedBy;
        std::map<int, Json> gifts;  // by id
        std::map<int, Json> mails;
        Json purchases = Json::array();
        int refusal = 0;  // the code with which it answers whoever wants to be its friend
    };

    explicit GameServer(int lastId = 1000);  // its ids come after that one
    ~GameServer();

    std::string Address() const { return http_.Address(); }

    void SetFault(const std::string& path, Fault fault);  // "*" for every path without one of its own
    bool HoldsBack(const std::string& address) const;     // the answer to whoever asks there
    static Fault FaultFromText(const std::string& name);  // throws std::invalid_argument
    // Files below "episode_data/", as a content server gives them.
    void ServeContent(const std::filesystem::path& folder);
    void SetVersion(int newest, bool force);
    void SetCountry(const std::string& code);
    std::vector<std::string> TakenByEarlierServer();  // see EarlierServer::Taken
    void RefuseEarlierMessage(int error);
    void SetSignIn(const std::string& user);  // whom the sign-in service finds; empty: he refuses

    // What the game asked, oldest first, and forgets it.
    std::vector<Question> TakeQuestions();

    // The account of the first device that logs in. Each further one gets an account of its own.
    int Player() const { return player_; }
    Account GetAccount(int uid);
    void SetSave(int uid, const std::string& document);
    int AddMail(int uid, const std::string& subject, const Json& rewards) {
        return AddMail(uid, {{"subject", subject}, {"rewardInfo", rewards}});
    }
    int AddMail(int uid, const Json& fields);
    void FillVillage();  // letters, friends, requests and gifts for the first player

  private:
    using Answer = Json (GameServer::*)(const Json& question);

    HttpServer::Response Handle(const HttpServer::Request& request);
    HttpServer::Response Content(const std::string& path, Fault fault) const;
    // For a path at which no game asks a question.
    std::optional<HttpServer::Response> Page(const std::string& path) const;
    Fault FaultOf(const std::string& path) const;
    Fault WaitForFault(std::unique_lock<std::mutex>& guard, const std::string& path);
    static const std::map<std::string, Answer>& Answers();

    Account& NewAccount(const std::string& name);
    int AccountOf(const std::string& device);  // that never logged in anywhere else
    Account& Asking(const Json& question);     // throws when nobody of that id is known
    Json Describe(const std::vector<int>& uids);
    int GiveGift(Account& from, Account& to);

    Json Version(const Json& question);
    Json Login(const Json& question);
    Json SignIn(const Json& question);
    Json Save(const Json& question);
    Json Purchases(const Json& question);
    Json Friends(const Json& question);
    Json Recommend(const Json& question);
    Json AskFriend(const Json& question);
    Json CancelFriend(const Json& question);
    Json AcceptFriend(const Json& question);
    Json RefuseFriend(const Json& question);
    Json DeleteFriend(const Json& question);
    Json Gifts(const Json& question);
    Json SendGifts(const Json& question);
    Json ReceiveGifts(const Json& question);
    Json ClaimMail(const Json& question);
    Json CheckName(const Json& question);
    Json SetName(const Json& question);
    Json Listen(const Json& question);

    mutable std::mutex lock_;
    std::condition_variable changed_;
    bool closing_ = false;
    std::filesystem::path content_;
    std::map<std::string, Fault> faults_;
    std::vector<Question> questions_;
    int newestVersion_ = 0;
    bool forceUpdate_ = false;
    std::string country_ = "KR";
    std::string signedIn_ = "gardener";
    EarlierServer earlier_;
    std::map<int, Account> accounts_;
    std::map<std::string, int> devices_;
    std::map<std::string, int> keys_;  // outside accounts to ids
    int lastId_;                       // of whatever needs one
    int player_ = 0;
    HttpServer http_;  // last: it begins to ask at once
};
