#include "platform/settings.h"

#include <fstream>
#include <iterator>

#include "base/json.h"

namespace platform {

Settings::Values Settings::Read(const std::filesystem::path& file) {
    if (!std::filesystem::exists(file)) return {};
    std::ifstream stream(file, std::ios::binary);
    const std::string text{std::istreambuf_iterator<char>(stream), {}};
    return base::FromJson<Values>(text, {.Strict = true, .Source = file.string()});
}

void Settings::Load(const std::filesystem::path& file) {
    values_ = Read(file);
}

void Settings::Change(const Values& values) {
    for (const auto& [name, value] : values) {
        const auto found = values_.find(name);
        if (found == values_.end()) throw SettingsError("there is no setting '" + name + "'");
        found->second = value;
    }
}

const std::string& Settings::Get(const std::string& name) {
    const auto found = values_.find(name);
    if (found == values_.end()) throw SettingsError("there is no setting '" + name + "'");
    return found->second;
}

}  // namespace platform
