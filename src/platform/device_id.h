#pragma once

#include <filesystem>
#include <string>

namespace platform {

// Tells this installation from all others: 32 hexadecimal digits, made at the first use and kept in the
// device's store.
std::string DeviceId();

// Keeps it in this file too. A store that was lost takes it from there: it is what leads the player to the
// game that the server holds for him.
void GuardDeviceId(const std::filesystem::path& file);

// 32 hexadecimal digits that nobody else has.
std::string NewId();

}  // namespace platform
