#include "platform/device_id.h"

#include <cstdio>
#include <random>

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

static constexpr const char* Key = "DeviceId";

std::string DeviceId() {
    static const std::string spare = NewId();  // for a run whose store cannot be used
    KeyValueStore* const store = KeyValueStore::Device();
    if (!store) return spare;
    try {
        if (const auto kept = store->FindText(Key)) return *kept;
        const std::string id = NewId();
        store->Set(Key, id);
        return id;
    } catch (const StoreError&) {
        base::LogException("The device's id could not be kept");
        return spare;
    }
}

static bool IsId(const std::string& text) {
    return text.size() == 32 && text.find_first_not_of("0123456789abcdef") == std::string::npos;
}

void GuardDeviceId(const std::filesystem::path& file) {
    const std::string guarded = base::ReadFile(file).value_or("");
    try {
        KeyValueStore& store = *KeyValueStore::Device();
        if (IsId(guarded) && !store.Exists(Key)) store.Set(Key, guarded);
        const std::string id = DeviceId();
        if (id != guarded && store.Exists(Key) && !base::ReplaceFile(file, id))
            base::LogError("The device's id could not be guarded");
    } catch (const StoreError&) {
        base::LogException("The device's id could not be guarded");
    }
}

}  // namespace platform
