/*
 * Holds the current settings in one static map of names to text. Load replaces that map with the
 * contents of a file, and Change then overwrites single values through Find. Because Find throws
 * for an unknown name, a misspelled one never becomes a new entry.
 */
#include "platform/settings.h"

#include "base/json.h"
#include "base/read_file.h"

namespace platform {

Settings::Values Settings::Read(const std::filesystem::path& file) {
    if (!std::filesystem::exists(file)) return {};
    try {
        return base::FromJson<Values>(base::ReadFile(file).value_or(""),
                                      {.Strict = true, .Source = file.string()});
    } catch (const base::JsonError& fault) {
        throw SettingsError(fault.what());
    }
}

void Settings::Load(const std::filesystem::path& file) {
    // Read answers a missing file with an empty map, which here would leave no settings at all.
    if (!std::filesystem::exists(file))
        throw SettingsError("the game's own files are missing or incomplete: there is no " + file.string());
    values_ = Read(file);
}

std::string& Settings::Find(const std::string& name) {
    const auto found = values_.find(name);
    if (found == values_.end()) throw SettingsError("there is no setting '" + name + "'");
    return found->second;
}

std::string Settings::Address(const std::string& name) {
    std::string address = Get(name);
    while (address.ends_with('/')) address.pop_back();
    return address;
}

void Settings::Change(const Values& values) {
    for (const auto& [name, value] : values) Find(name) = value;
}

}  // namespace platform
