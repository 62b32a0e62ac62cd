#include "game/server/server_copy.h"

#include <algorithm>
#include <sstream>
#include <vector>

#include "game/util/save_util.h"

namespace QX {

using UserDataExtensions::Played;

static constexpr char Key[] = "ServerCopy";
static constexpr std::size_t MostKept = 8;

// First the one that the device last found there or heard to have arrived, then others that it knows: what
// was sent may arrive after all.
static std::vector<Played> Known() {
    std::istringstream lines(SaveUtil::LoadText(Key));
    std::vector<Played> known;
    for (Played one; std::getline(lines, one.Progress) && std::getline(lines, one.Rest);)
        known.push_back(one);
    return known;
}

static void Remember(const Played& copy, std::size_t place) {
    std::vector<Played> known = Known();
    if (!known.empty() && known.front() == copy) return;
    std::erase(known, copy);
    known.insert(known.begin() + std::min(place, known.size()), copy);
    if (known.size() > MostKept) known.pop_back();
    std::string text;
    for (const Played& one : known) text += one.Progress + "\n" + one.Rest + "\n";
    SaveUtil::Save(Key, text);
}

void ServerCopy::Agree(const Played& server) {
    if (std::ranges::find(sentFromMemory_, server) != sentFromMemory_.end()) return;
    sentFromMemory_.clear();
    Remember(server, 0);
}

void ServerCopy::Sending(const Played& sent, bool isOnDevice) {
    if (!isOnDevice) return sentFromMemory_.push_back(sent);
    std::erase(sentFromMemory_, sent);
    Remember(sent, 1);
}

ServerCopy::GoesOn ServerCopy::Compare(const UserData& local, const UserData& server) const {
    const Played here = UserDataExtensions::WhatWasPlayed(local);
    const Played there = UserDataExtensions::WhatWasPlayed(server);
    if (here == there) return GoesOn::Local;
    const auto ahead = UserDataExtensions::CompareProgress(local, server);
    const std::vector<Played> known = Known();
    for (const auto& own : {known, sentFromMemory_})
        if (std::ranges::find(own, there) != own.end()) return GoesOn::Local;
    if (known.empty()) {
        const auto latest = UserDataExtensions::LatestComparison(local, &server);
        if (!latest.decided) return GoesOn::PlayerDecides;
        return latest.chosen == &local ? GoesOn::Local : GoesOn::Server;
    }
    // Somebody went on elsewhere. What was done since the devices agreed is given up only where it was
    // little.
    const Played& agreed = known.front();
    if (here == agreed && ahead == 0) return GoesOn::Server;
    if (here.Progress == agreed.Progress && ahead < 0) return GoesOn::Server;
    if (there.Progress == agreed.Progress && ahead > 0) return GoesOn::Local;
    return GoesOn::PlayerDecides;
}

}  // namespace QX
