#pragma once

#include <string>

namespace QX {

struct UserData;

// All that a player did and was given, and nothing that time brings without him: two copies of a game with
// the same text differ by waiting only. A line for each thing; computers remember its hash.
//
// An update must not change the text of a game that it does not change: each player would seem to have gone
// on elsewhere. So what a new player has is left out, and where he has nothing yet, what is empty, 0 or
// false: new members begin so.
std::string ThingsPlayed(const UserData& data);

std::string WhatWasPlayed(const UserData& data);  // the hash

}  // namespace QX
