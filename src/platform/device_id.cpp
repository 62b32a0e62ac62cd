/*
 * Gives the installation one lasting id. DeviceId returns the store's id, or moves the spare into
 * a store that has none. GuardDeviceId has to run before the first DeviceId, because it fills the
 * spare from the guard file and an empty store takes its id from there.
 */
#include "platform/device_id.h"

#include <cstdio>
#include <random>
#include <utility>

#include "base/log.h"
#include "base/read_file.h"
#include "base/write_file.h"
#include "platform/key_value_store.h"

namespace platform {

std::string NewId() {
    std::random_device random;
    char digits[33];
    std::snprintf(digits, sizeof digits, "%08x%08x%08x%08x", random(), random(), random(), random());
    return digits;
}

// For a store that has none yet, or cannot be used.
static std::string& Spare() {
    static std::string spare = NewId();
    return spare;
}

std::string DeviceId() {
    constexpr const char* key = "DeviceId";
    KeyValueStore* const store = KeyValueStore::Device();
    if (!store) return Spare();
    try {
        if (const auto kept = store->FindText(key)) return *kept;
        // If Set throws, the spare is left as it was, so later calls still return the same id.
        store->Set(key, Spare());
        return std::exchange(Spare(), NewId());
    } catch (const StoreError&) {
        base::LogException("The device's id could not be kept");
        return Spare();
    }
}

static bool IsId(const std::string& text) {
    return text.size() == 32 && text.find_first_not_of("0123456789abcdef") == std::string::npos;
}

void GuardDeviceId(const std::filesystem::path& file) {
    const std::string guarded = base::ReadFile(file).value_or("");
    Spare() = IsId(guarded) ? guarded : NewId();
    const std::string id = DeviceId();
    // An id that the store already held wins over the guarded one, and the file is rewritten to
    // match.
    if (id != guarded && !base::ReplaceFile(file, id)) base::LogError("The device's id could not be guarded");
}

}  // namespace platform
