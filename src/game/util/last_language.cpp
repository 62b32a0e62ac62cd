#include "game/util/last_language.h"

#include "game/util/debug.h"
#include "game/util/save_util.h"
#include "platform/key_value_store.h"

namespace QX {

static constexpr const char* Key = "LastLanguage";

// A store that fails costs no more than a title in the desktop's language.
void LastLanguage::Remember(const std::string& language) {
    auto* const store = platform::KeyValueStore::Device();
    if (!store || Find() == language) return;
    try {
        store->Set(Key, language);
    } catch (const platform::StoreError&) {
        GameUtils::LogException("The language could not be remembered");
    }
}

std::string LastLanguage::Find() {
    return SaveUtil::LoadText(Key);
}

}  // namespace QX
