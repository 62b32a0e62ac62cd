/*
 * Checks that a settings file with broken JSON makes Settings::Read throw a SettingsError whose
 * text names the file.
 */
#include "platform/settings.h"

#include <gmock/gmock.h>

#include <cstdlib>
#include <fstream>

namespace {

using platform::Settings;

// The start tells this kind of fault in a window.
TEST(Settings, AFileThatCannotBeReadIsNamed) {
    std::string name = (std::filesystem::temp_directory_path() / "settings-XXXXXX").string();
    const std::filesystem::path folder = mkdtemp(name.data());
    // The comma before the closing brace is what makes this invalid JSON.
    std::ofstream(folder / "settings.json") << R"({"GameServer": "http://host",})";
    try {
        Settings::Read(folder / "settings.json");
        // Reached only if Read did not throw, which would otherwise pass unnoticed.
        ADD_FAILURE() << "it was read";
    } catch (const platform::SettingsError& fault) {
        EXPECT_THAT(fault.what(), testing::HasSubstr("settings.json"));
    }
    std::filesystem::remove_all(folder);
}

}  // namespace
