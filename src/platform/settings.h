#pragma once

#include <filesystem>
#include <map>
#include <stdexcept>
#include <string>

namespace platform {

class SettingsError : public std::runtime_error {
  public:
    using std::runtime_error::runtime_error;
};

// Addresses, keys and identifiers of the services outside of the game. content/settings.json names every
// setting there is; a player's or developer's own file and the command line change their values. An empty
// address means that there is no such service. Values may be secret: log names only.
class Settings {
  public:
    using Values = std::map<std::string, std::string>;

    // Begins anew with the settings that the file names.
    static void Load(const std::filesystem::path& file);
    static void Change(const Values& values);  // of settings that exist

    static Values Read(const std::filesystem::path& file);  // nothing when there is no such file

    static const std::string& Get(const std::string& name) { return Find(name); }

    // One that is an address, with or without a slash at its end: "http://host" and the like, never with one.
    // Add what follows with its slash.
    static std::string Address(const std::string& name);

  private:
    static std::string& Find(const std::string& name);

    static inline Values values_;
};

}  // namespace platform
