/*
 * Remembers short descriptions of games, made by WhatWasPlayed, to tell whether this device or the
 * server went on since they last met. The front of known_ is the agreed one and those behind it
 * were sent; the list is stored with each change. sentFromMemory_ holds what was sent without
 * lying on the device and ends with the program. Compare looks into both lists first, then into
 * what the server's game says was last sent from here.
 */
#include "game/server/server_copy.h"

#include <algorithm>
#include <sstream>

#include "game/data/save/user_data_extensions.h"
#include "game/data/save/what_was_played.h"
#include "game/util/save_util.h"
#include "game/util/time_util.h"
#include "platform/content_hash.h"
#include "platform/device_id.h"

namespace QX {

static constexpr char Key[] = "ServerCopy";
static constexpr std::size_t MostKept = 8;

ServerCopy::ServerCopy() {
    const std::string text = SaveUtil::LoadText(Key);
    // The list stays empty then, as if device and server had never met.
    if (text.find(' ') != text.npos) return;  // an earlier program described them in other words
    std::istringstream lines(text);
    for (std::string one; std::getline(lines, one);) known_.push_back(one);
}

void ServerCopy::Store() const {
    std::string text;
    for (const std::string& one : known_) text += one + "\n";
    SaveUtil::Save(Key, text);
}

void ServerCopy::Remember(const std::string& copy, std::size_t place) {
    // Besides saving a write, this keeps the agreed copy in front when the same game is sent
    // again; place 1 would otherwise move it back.
    if (!known_.empty() && known_.front() == copy) return;
    std::erase(known_, copy);
    // The place is limited to the size: in an empty list, place 1 becomes 0.
    known_.insert(known_.begin() + static_cast<std::ptrdiff_t>(std::min(place, known_.size())), copy);
    // At most one was added, so one removal is enough. The ninth pushes out the one at the back.
    if (known_.size() > MostKept) known_.pop_back();
    Store();
}

static bool Contains(const std::vector<std::string>& copies, const std::string& copy) {
    return std::ranges::find(copies, copy) != copies.end();
}

void ServerCopy::Agree(const std::string& server) {
    // The server has a game that this device doesn't store. If it became the agreed one, the next
    // start would take the older document on the device for one that went on from it.
    if (Contains(sentFromMemory_, server)) return;
    sentFromMemory_.clear();
    Remember(server, 0);
}

void ServerCopy::Sending(const std::string& sent, bool isOnDevice) {
    if (!isOnDevice) return sentFromMemory_.push_back(sent);
    std::erase(sentFromMemory_, sent);
    // Behind the agreed one, since nothing tells yet that it arrived; Agree moves it to the front.
    Remember(sent, 1);
}

void ServerCopy::BeginAnew(const std::string& server) {
    sentFromMemory_.clear();
    // Without a copy, the list holds one empty entry and is not empty itself. Compare therefore
    // doesn't treat the two as never having met, and leaves the choice to the player where it
    // would otherwise pick the latest. The entry survives storing as an empty line.
    known_ = {server};
    Store();
}

// The id itself would open the account.
static std::string ThisDevice() {
    return platform::ContentHash(platform::DeviceId());
}

std::string ServerCopy::Sign(UserData& local) const {
    // Writes the description into the document and returns it, so this has to come before the
    // document is turned into JSON.
    return local.LastSent[ThisDevice()] = WhatWasPlayed(local);
}

bool ServerCopy::IsNews(const UserData& local) const {
    return known_.empty() || known_.front() != WhatWasPlayed(local);
}

bool ServerCopy::WasHere(const std::string& copy) const {
    return Contains(known_, copy) || Contains(sentFromMemory_, copy);
}

ServerCopy::GoesOn ServerCopy::Compare(const UserData& local, const UserData& server) const {
    const std::string here = WhatWasPlayed(local), there = WhatWasPlayed(server);
    // The server's game is the same or one that this device already had, so only the local one can
    // have gone on.
    if (here == there || WasHere(there)) return GoesOn::Local;
    const auto lastSent = server.LastSent.find(ThisDevice());
    // If this equals what the server has now, nobody has played on since this device sent it.
    const std::string sent = lastSent == server.LastSent.end() ? "" : lastSent->second;
    // A server can fall back, to a backup for example: what it has then is no news from elsewhere.
    const bool isOwnAndOlder =
        sent == there && TimeUtil::Since(server.DateTimeSave, local.DateTimeSave) > base::TimeSpan();
    const bool fellBack = isOwnAndOlder || UserDataExtensions::IsBehind(server, local);
    // What was sent last may have arrived though no answer told so.
    const bool isAllSent = sent == here || (!known_.empty() && here == known_.front());
    // Say this device sent A and the server now holds B. If A is still played here, only the
    // server went on and B wins; if C is played here, both went on and the player decides.
    if (isAllSent) return fellBack ? GoesOn::PlayerDecides : GoesOn::Server;
    if (!known_.empty()) return GoesOn::PlayerDecides;
    // They never met.
    const auto latest = UserDataExtensions::LatestComparison(local, &server);
    if (!latest.decided) return GoesOn::PlayerDecides;
    // The choice comes back as a pointer to one of the two games, so addresses are compared, not
    // contents.
    return latest.chosen == &local ? GoesOn::Local : GoesOn::Server;
}

}  // namespace QX
