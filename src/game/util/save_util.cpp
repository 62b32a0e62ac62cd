/*
 * Writes and reads single values in the device's store. Both saves share one template that turns
 * an exception into a log entry, a toast and false; loading shows the player nothing.
 */
#include "game/util/save_util.h"

#include "game/util/debug.h"
#include "game/util/loc_format.h"
#include "game/util/toast_helper.h"
#include "platform/key_value_store.h"

namespace QX {

namespace {

template <class T>
bool SaveValue(const std::string& key, const T& value) {
    try {
        platform::KeyValueStore* store = platform::KeyValueStore::Device();
        // A store that is not open thus joins the failure path of a failed write.
        if (store == nullptr) throw platform::StoreError("store: not open");
        store->Set(key, value);
        return true;
    } catch (const std::exception&) {
        GameUtils::LogException("Saving \"" + key + "\" failed");
        ToastHelper::Show(GameUtils::LocFormat("Text_NotEnoughStorage"));
        return false;
    }
}

}  // namespace

bool SaveUtil::Save(const std::string& key, const std::string& value) {
    return SaveValue(key, value);
}
bool SaveUtil::Save(const std::string& key, std::int64_t value) {
    return SaveValue(key, value);
}

std::string SaveUtil::LoadText(const std::string& key) {
    try {
        const auto* const store = platform::KeyValueStore::Device();
        // Here a store that is not open counts like a missing key: empty text, nothing logged.
        return store ? store->FindText(key).value_or("") : "";
    } catch (const platform::StoreError&) {
        GameUtils::LogException("Reading \"" + key + "\" failed");
        return "";
    }
}

}  // namespace QX
