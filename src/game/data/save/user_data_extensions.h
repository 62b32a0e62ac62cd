#pragma once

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

// In any of wishes, experience and bag, which playing never lessens: it cannot have gone on from the other.
bool IsBehind(const UserData& data, const UserData& other);

// Whether there was such a board. The main one stays.
bool RemoveEventBoard(UserData& data, MergeBoardIdent ident);

}  // namespace UserDataExtensions

}  // namespace QX
