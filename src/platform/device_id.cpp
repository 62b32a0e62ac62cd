#include "platform/device_id.h"

#include <cstdio>
#include <random>

#include "base/log.h"
#include "platform/key_value_store.h"

namespace platform {

std::string NewId() {
    std::random_device random;
    char digits[33];
    std::snprintf(digits, sizeof digits, "%08x%08x%08x%08x", random(), random(), random(), random());
    return digits;
}

std::string DeviceId() {
    constexpr const char* key = "DeviceId";
    static const std::string spare = NewId();  // for a run whose store cannot be used
    KeyValueStore* const store = KeyValueStore::Device();
    if (!store) return spare;
    try {
        if (const auto kept = store->FindText(key)) return *kept;
        const std::string id = NewId();
        store->Set(key, id);
        return id;
    } catch (const StoreError&) {
        base::LogException("The device's id could not be kept");
        return spare;
    }
}

}  // namespace platform
