#pragma once

#include <cstdint>
#include <string>

#include "game/data/save/friend_records.h"

// Gifts between the player and one friend: when there was the last one, and how many there were. Days are
// those of the calendar, on the game clock.
namespace QX::Interactions {

inline const std::string Give = "PresentGive";        // the player gave one
inline const std::string Receive = "PresentReceive";  // he took one
inline const std::string Asked = "PresentAsked";      // he wanted to take one, whatever became of it

using Stamps = std::map<std::string, std::int64_t>;

std::int64_t Now();
// Whether it is so many days ago, or never was.
bool IsDue(const Stamps& stamps, const std::string& key, double days = 1);

int Count(const FriendRecord& record, const std::string& key);
void Add(FriendRecord& record, const std::string& key);

// Grows the faster, the more gifts there were.
int Familiarity(const DataFriend& record);
int Familiarity(const DataFakeFriend& record);

}  // namespace QX::Interactions
