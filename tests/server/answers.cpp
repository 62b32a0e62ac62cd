/*
 * Answers the game's questions out of accounts held in memory: logins, saves, friends, gifts,
 * mails and names. GameServer::Handle picks the method by path and calls it while holding lock_,
 * so nothing here may lock it again. What a method returns is laid over {"result": true}; an
 * exception, such as at() throws for an unknown uid, becomes {"result": false}. Accounts refer to
 * each other by uid, and accounts, mails and gifts all draw their numbers from lastId_.
 */
#include <algorithm>
#include <stdexcept>

#include "tests/server/game_server.h"

using Json = GameServer::Json;

static constexpr const char* SomeDay = "2026-03-01T09:00:00Z";
static constexpr const char* FarDay = "2099-03-01T09:00:00Z";

static void Remove(std::vector<int>& from, int uid) {
    std::erase(from, uid);
}
// Keeps each uid in a list once, so asking or accepting twice changes nothing.
static void Add(std::vector<int>& to, int uid) {
    if (std::ranges::find(to, uid) == to.end()) to.push_back(uid);
}

GameServer::Account& GameServer::NewAccount(const std::string& name) {
    const int uid = ++lastId_;
    Account& account = accounts_[uid];
    account.uid = uid;
    account.name = name;
    return account;
}

// Throws when the question has no uid or no account has it; the methods here leave that to Handle.
GameServer::Account& GameServer::Asking(const Json& question) {
    return accounts_.at(question.at("uid").get<int>());
}

Json GameServer::Describe(const std::vector<int>& uids) {
    Json list = Json::array();
    for (const int uid : uids) {
        const Account& account = accounts_.at(uid);
        list.push_back({{"kv_uid", uid},
                        {"user_name", account.name},
                        {"user_pic", 0},
                        {"user_age", 0},
                        {"user_gender", 0},
                        {"last_update_date", SomeDay},
                        {"game_level", account.level},
                        {"last_access_date", SomeDay}});
    }
    return list;
}

// ---- Start

Json GameServer::Version(const Json& question) {
    // While newestVersion_ is 0 the asker's own version is sent back, so the game counts as up to
    // date.
    const int version = newestVersion_ ? newestVersion_ : question.at("version").get<int>();
    return {{"data",
             {{"device", "android"}, {"version", version}, {"force_update", forceUpdate_}, {"link", ""}}}};
}

// The first device ever seen gets the prepared player_; each further one gets a new account
// without a name.
int GameServer::AccountOf(const std::string& device) {
    const auto known = devices_.find(device);
    if (known != devices_.end()) return known->second;
    // The right side is worked out before devices_[device] adds its entry, so empty() is still
    // true for the first device.
    return devices_[device] = devices_.empty() ? player_ : NewAccount("").uid;
}

Json GameServer::Login(const Json& question) {
    int uid = question.at("uid");
    // An unknown uid falls back to the device. One that is known wins, whatever device it comes
    // from.
    if (!accounts_.contains(uid)) uid = AccountOf(question.value("device_id", ""));
    if (question.contains("platform")) {
        const std::string platform = question["platform"], user = question.at("platform_uid");
        // The first sign-in ties the platform user to the current uid; later ones keep that tie.
        // If user "u" signed in with uid 5, a second device with uid 9 is answered as 5.
        uid = keys_.try_emplace(platform + " " + user, uid).first->second;
    }
    const Account& account = accounts_.at(uid);
    Json mails = Json::array();
    for (const auto& [id, mail] : account.mails) mails.push_back(mail);
    // saveData is the saved document as a text inside the JSON, since Save stores it with dump().
    return {{"myInfo", {{"uid", uid}}}, {"saveData", account.save}, {"messageInfo", mails}};
}

Json GameServer::SignIn(const Json&) {
    return {{"user", signedIn_}};
}

Json GameServer::Save(const Json& question) {
    Account& account = Asking(question);
    account.save = question.at("data").dump();
    // Friends see this level through Describe; a document without "Level" counts as level 1.
    account.level = question["data"].value("Level", 1);
    return Json::object();
}

Json GameServer::Purchases(const Json& question) {
    return {{"data", Asking(question).purchases}};
}

// ---- Friends

Json GameServer::Friends(const Json& question) {
    const Account& account = Asking(question);
    // A request is stored only with the account that received it, so the ones this player sent are
    // found by going through all accounts.
    std::vector<int> asked;
    for (const auto& [uid, other] : accounts_)
        if (std::ranges::find(other.askedBy, account.uid) != other.askedBy.end()) asked.push_back(uid);
    return {{"friends", Describe(account.friends)},
            {"frequest", Describe(account.askedBy)},
            {"request", Describe(asked)}};
}

Json GameServer::Recommend(const Json& question) {
    const Account& account = Asking(question);
    const std::string search = question.value("search", "");
    std::vector<int> found;
    for (const auto& [uid, other] : accounts_) {
        const bool known =
            uid == account.uid || std::ranges::find(account.friends, uid) != account.friends.end();
        // An empty search is found in every name, so it lists everyone who may be shown. Accounts
        // without a name, as new devices have, are left out.
        if (!known && !other.name.empty() && other.name.find(search) != std::string::npos)
            found.push_back(uid);
    }
    return {{"data", Describe(found)}};
}

Json GameServer::AskFriend(const Json& question) {
    Account& other = accounts_.at(question.at("f_uid"));
    // This "result" replaces the true that Handle starts with, so the refusal reaches the game
    // with its code and nothing is stored.
    if (other.refusal) return {{"result", false}, {"code", other.refusal}};
    Add(other.askedBy, Asking(question).uid);
    return {{"code", 0}};
}

Json GameServer::CancelFriend(const Json& question) {
    Remove(accounts_.at(question.at("f_uid")).askedBy, Asking(question).uid);
    return {{"code", 0}};
}

// Friendship is kept in both accounts, so both lists change together here, and DeleteFriend takes
// both entries out again.
Json GameServer::AcceptFriend(const Json& question) {
    Account& account = Asking(question);
    Account& other = accounts_.at(question.at("f_uid"));
    Remove(account.askedBy, other.uid);
    Add(account.friends, other.uid);
    Add(other.friends, account.uid);
    return {{"code", 0}, {"friends", Describe(account.friends)}};
}

Json GameServer::RefuseFriend(const Json& question) {
    Account& account = Asking(question);
    Remove(account.askedBy, question.at("f_uid"));
    return {{"frequest", Describe(account.askedBy)}};
}

Json GameServer::DeleteFriend(const Json& question) {
    Account& account = Asking(question);
    Account& other = accounts_.at(question.at("f_uid"));
    Remove(account.friends, other.uid);
    Remove(other.friends, account.uid);
    return {{"friends", Describe(account.friends)}};
}

// ---- Gifts and mails

// One at a time: the next takes the place of one that still waits.
int GameServer::GiveGift(Account& from, Account& to) {
    // Only gifts from this sender are dropped; those from others go on waiting.
    std::erase_if(to.gifts, [&from](const auto& gift) { return gift.second["sender"] == from.uid; });
    const int id = ++lastId_;
    to.gifts[id] = {{"ugid", id},          {"sender", from.uid},     {"receiver", to.uid},
                    {"reg_date", SomeDay}, {"expire_date", FarDay},  {"isRead", 0},
                    {"isDelete", 0},       {"user_name", from.name}, {"user_pic", 0}};
    return id;
}

Json GameServer::Gifts(const Json& question) {
    Json gifts = Json::array();
    for (const auto& [id, gift] : Asking(question).gifts) gifts.push_back(gift);
    return {{"giftList", gifts}};
}

Json GameServer::SendGifts(const Json& question) {
    Account& account = Asking(question);
    for (const Json& uid : question.at("f_uids")) GiveGift(account, accounts_.at(uid.get<int>()));
    return {{"sendCount", question["f_uids"].size()}};
}

// The count is the difference in size, so a ugid that is not there gives 0 rather than an error.
// With isAll set, ugid is not read at all.
Json GameServer::ReceiveGifts(const Json& question) {
    auto& gifts = Asking(question).gifts;
    const size_t before = gifts.size();
    if (question.at("isAll"))
        gifts.clear();
    else
        gifts.erase(question.at("ugid").get<int>());
    return {{"receiveCount", before - gifts.size()}};
}

Json GameServer::ClaimMail(const Json& question) {
    Json& mail = Asking(question).mails.at(question.at("umid"));
    // A second claim throws and is answered with a false result, so a reward is handed out once.
    if (mail["isRead"] == 1) throw std::runtime_error("claimed before");
    mail["isRead"] = 1;
    return {{"data", {{"rewardInfo", mail["rewardInfo"]}}}};
}

// ---- Profile

Json GameServer::CheckName(const Json& question) {
    const std::string name = question.at("user_name");
    // The asker's own name does not count as taken, so a player may send it again unchanged.
    for (const auto& [uid, other] : accounts_)
        if (other.name == name && uid != question.at("uid")) throw std::runtime_error("taken");
    return {{"data", {{"input_word", name}, {"clean_word", name}}}};
}

Json GameServer::SetName(const Json& question) {
    // Throws for a taken name before anything is changed.
    Json answer = CheckName(question);
    Asking(question).name = question["user_name"];
    answer["data"].update({{"input_pic", 0}, {"input_age", 0}, {"input_gender", 0}});
    return answer;
}

// The empty object leaves just {"result": true}. Handle has already recorded the question, so
// tests can still look at it.
Json GameServer::Listen(const Json&) {
    return Json::object();
}
