#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>

namespace platform {

// The store could not be read or written: disk full, no permission, damage. The old value stands.
class StoreError : public std::runtime_error {
  public:
    using std::runtime_error::runtime_error;
};

// There was no room left for it.
class DiskFullError : public StoreError {
  public:
    using StoreError::StoreError;
};

// Texts and whole numbers under keys, kept on the device. A value is safe on the disk when Set returns; a
// failure or a power cut in between leaves the old one. Every operation may throw StoreError.
class KeyValueStore {
  public:
    // Stands in a store that was damaged when it was opened, until somebody removes it.
    static constexpr const char* RepairedKey = "StoreWasRepaired";

    virtual ~KeyValueStore() = default;

    virtual bool Exists(const std::string& key) const = 0;
    // Nothing when the key is missing or holds the other kind of value.
    virtual std::optional<std::string> FindText(const std::string& key) const = 0;
    virtual std::optional<std::int64_t> FindInteger(const std::string& key) const = 0;
    virtual void Set(const std::string& key, const std::string& text) = 0;
    virtual void Set(const std::string& key, std::int64_t number) = 0;
    virtual void Remove(const std::string& key) = 0;
    // What the function writes is kept as a whole or not at all, whatever happens meanwhile.
    virtual void Together(const std::function<void()>& writes) = 0;
    virtual void RemoveAll() = 0;

    // Copies a text that nobody can read to a free key beside its own ("UserData.unreadable1"), before
    // something else is written over it: it may be all that is left of a player's game. Returns that key;
    // empty when there is no text.
    std::string KeepAside(const std::string& key);

    // The store of the running game; null before it is opened.
    static KeyValueStore* Device() { return device_; }
    static void SetDevice(KeyValueStore* store) { device_ = store; }

  private:
    static KeyValueStore* device_;
};

// A store in a file of its own. A damaged file is moved aside ("save.db.damaged1"), and the new one begins
// with all that could still be read in it; the caller learns it from DamagedCopy.
struct OpenedStore {
    std::unique_ptr<KeyValueStore> Store;
    std::optional<std::filesystem::path> DamagedCopy;
};
OpenedStore OpenStore(const std::filesystem::path& file);

}  // namespace platform
