#pragma once

#include <string>

namespace QX {

// The title appears before the player's document is read, and should speak his language already.
namespace LastLanguage {
void Remember(const std::string& language);
std::string Find();  // empty when none was chosen
}  // namespace LastLanguage

}  // namespace QX
