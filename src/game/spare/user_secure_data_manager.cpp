/*
 * Keeps texts by key in memory and in a key-value file. SetData changes only the memory and marks
 * the key; Commit writes the marked texts, also when the app pauses or quits. GetData asks the
 * memory first and then the file, and the typed getters parse what it returns. Init has to open
 * the file before anything is loaded or stored, but texts set earlier wait in memory for a later
 * Commit.
 */
#include "game/spare/user_secure_data_manager.h"

#include <charconv>

#include "engine/core/app.h"
#include "game/util/debug.h"
#include "platform/data_folder.h"

namespace QX {

namespace {

constexpr std::size_t LongestGoodText = 5000;

// Only the file uses the prefixed key; the maps in memory use the bare one. Changing the prefix
// would leave texts already stored unfound.
std::string FileKey(const std::string& key) {
    return "USD_" + key;
}

// The name is a setting that a player can change: it must not lead out of the folder.
std::string FileName() {
    const std::string usual = "arbszPsOCg.es";
    const auto* device = platform::KeyValueStore::Device();
    const std::string name = device == nullptr ? usual : device->FindText("DefDataKey").value_or(usual);
    // The explicit length 3 keeps the null character in the set, which would otherwise end the
    // text. A name with a separator or a null falls back to the usual one.
    const bool isPlain = !name.empty() && name != "." && name != ".." &&
                         name.find_first_of(std::string("/\\\0", 3)) == std::string::npos;
    return isPlain ? name : usual;
}

template <class Number>
std::string NumberText(Number number) {
    // to_chars ignores the locale and writes the shortest text that reads back as the same number,
    // for which 64 characters are ample.
    char digits[64];
    return std::string(digits, std::to_chars(digits, digits + sizeof digits, number).ptr);
}

template <class Number>
Number NumberOr(const std::optional<std::string>& text, Number defaultValue) {
    if (!text) return defaultValue;
    Number number{};
    const char* end = text->data() + text->size();
    const auto [stop, error] = std::from_chars(text->data(), end, number);
    // The whole text must be one number that fits the type. Read as an int, "12" gives 12, while
    // "12a", "1.5", "3000000000" and an empty text give the default.
    return !text->empty() && error == std::errc() && stop == end ? number : defaultValue;
}

}  // namespace

void UserSecureDataManager::OnCreated() {
    engine::App* app = engine::App::Instance();
    if (app == nullptr) return;
    Subscriptions() += app->Paused().Subscribe([this](bool paused) {
        if (paused) Commit();
    });
    Subscriptions() += app->Quitting().Subscribe([this](const auto&) { Commit(); });
}

void UserSecureDataManager::Init() {
    try {
        savePath_ = FileName();
        // A repeated Init keeps the open file, even if the name has changed. After a failure file_
        // stays null, so a later Init can try again.
        if (!IsAvailable()) file_ = platform::OpenStore(platform::DataFolder::Path / savePath_).Store;
    } catch (const platform::StoreError&) {
        GameUtils::LogException("Opening the store of texts failed");
    }
}

std::optional<std::string> UserSecureDataManager::GetData(const std::string& key) {
    // The memory goes first because it may hold a newer text than the file.
    if (const auto found = bufferData_.find(key); found != bufferData_.end()) return found->second;
    if (!IsAvailable()) return std::nullopt;
    try {
        std::optional<std::string> text = file_->FindText(FileKey(key));
        // Only texts that were found are kept, so a missing key is looked up in the file each
        // time.
        if (text) bufferData_[key] = *text;
        return text;
    } catch (const platform::StoreError&) {
        GameUtils::LogException("Reading a stored text failed");
        return std::nullopt;
    }
}

int UserSecureDataManager::GetData_Int(const std::string& key, int defaultValue) {
    return NumberOr(GetData(key), defaultValue);
}
std::int64_t UserSecureDataManager::GetData_Long(const std::string& key, std::int64_t defaultValue) {
    return NumberOr(GetData(key), defaultValue);
}
double UserSecureDataManager::GetData_Double(const std::string& key, double defaultValue) {
    return NumberOr(GetData(key), defaultValue);
}
float UserSecureDataManager::GetData_Float(const std::string& key, float defaultValue) {
    return NumberOr(GetData(key), defaultValue);
}

void UserSecureDataManager::SetData(const std::string& key, const std::string& data) {
    // Only a report: the long text is stored all the same.
    if (data.size() > LongestGoodText)
        Debug::LogError("A stored text is far too long: " + key + " = " + std::to_string(data.size()));
    bufferData_[key] = data;
    unsaved_.insert(key);
}
void UserSecureDataManager::SetData(const std::string& key, std::int64_t data) {
    SetData(key, NumberText(data));
}
void UserSecureDataManager::SetData(const std::string& key, double data) {
    SetData(key, NumberText(data));
}
void UserSecureDataManager::SetData(const std::string& key, float data) {
    SetData(key, NumberText(data));
}

void UserSecureDataManager::Commit() {
    if (!IsAvailable()) return;
    try {
        while (!unsaved_.empty()) {
            const std::string& key = *unsaved_.begin();
            // at() finds every unsaved key, because SetData fills both containers and no entry
            // leaves bufferData_. The key is erased only after Set returns, since it is a
            // reference into the set and must survive a failure.
            file_->Set(FileKey(key), bufferData_.at(key));
            unsaved_.erase(unsaved_.begin());
        }
    } catch (const platform::StoreError&) {
        GameUtils::LogException("Storing a text failed");  // it stays unsaved until the next time
    }
}

ENGINE_COMPONENT(UserSecureDataManager)

}  // namespace QX
