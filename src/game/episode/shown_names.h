#pragma once

#include <string>

#include "game/util/loc_format.h"

// What the tables call people and furniture, in the player's language as far as there is a term for it.
namespace QX::ShownNames {

inline std::string TermOr(const std::string& term, const std::string& name) {
    return GameUtils::CheckLocKey(term) ? GameUtils::LocFormat(term) : name;
}
inline std::string OfSpeaker(const std::string& characterName) {
    return TermOr("Character_" + characterName, characterName);
}
inline std::string OfSlot(int slotID, const std::string& itemName) {
    return TermOr("RoomItem_" + std::to_string(slotID), itemName);
}

}  // namespace QX::ShownNames
