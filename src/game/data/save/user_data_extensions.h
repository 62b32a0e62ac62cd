#pragma once

#include <compare>
#include <string>

#include "game/data/save/user_data.h"

namespace QX {

// Saved states as text, and which of two copies is further: more quests, then more experience, then the
// larger bag, then the later time.
namespace UserDataExtensions {

std::string ToJson(const UserData& data);

struct Comparison {
    const UserData* chosen;
    bool decided;  // false: the server's copy is newer with equal progress, and the player is to choose
};
// The server's copy may be null.
Comparison LatestComparison(const UserData& localData, const UserData* serverData);

// The same without the time, which also passes for whoever doesn't play.
std::strong_ordering CompareProgress(const UserData& a, const UserData& b);

// What a player did, as short texts. Energy and charges that grew, or a later save, change neither.
struct Played {
    std::string Progress;  // quests, experience, bag
    std::string Rest;      // money, and what lies on the boards and in the bag

    bool operator==(const Played&) const = default;
};
Played WhatWasPlayed(const UserData& data);

// Whether there was such a board. The main one stays.
bool RemoveEventBoard(UserData& data, MergeBoardIdent ident);

}  // namespace UserDataExtensions

}  // namespace QX
