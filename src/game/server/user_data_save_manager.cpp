/*
 * Writes the player's document to the device's store and reads it back. The timer, leaving the
 * game and SaveAsked all end in Save(), which refuses once another document has replaced this one
 * and waits while a Together is open. A stored text that can't be read sets hasUnreadableText_,
 * and nothing is written over it until it has been put aside. Failures of the store are caught
 * here and reported, so callers get a plain result. Where a new game begins or damage is found,
 * ServerCopy is told to begin anew, as the old agreement no longer fits.
 */
#include "game/server/user_data_save_manager.h"

#include "base/json.h"
#include "engine/core/app.h"
#include "game/data/save/user_data.h"
#include "game/data/save/user_data_extensions.h"
#include "game/server/save_at_once.h"
#include "game/server/save_gate.h"
#include "game/server/server_copy.h"
#include "game/util/debug.h"
#include "game/util/loc_format.h"
#include "game/util/reactive_extensions.h"
#include "game/util/save_util.h"
#include "game/util/toast_helper.h"
#include "platform/key_value_store.h"
#include "platform/reports.h"

namespace QX {

namespace {

// What a crash or an empty battery may cost at most.
constexpr double AutoSaveSeconds = 30;

// Picks a single value out of the document, so the version can be asked for without building the
// whole UserData.
struct DataVersionJson {
    int DataVersion = 0;
    static void Members(base::MembersOf<DataVersionJson>& list) {
        list.Add("DataVersion", &DataVersionJson::DataVersion);
    }
};

struct DataSaveTime {
    base::DateTime DateTimeSave;
    static void Members(base::MembersOf<DataSaveTime>& list) {
        list.Add("DateTimeSave", &DataSaveTime::DateTimeSave);
    }
};

// If the text can't be read, the result is a View with its defaults, for example version 0. The
// report names only the size, not the content.
template <class View>
View ViewOf(std::string_view json, const std::string& name) {
    try {
        return base::FromJson<View>(json);
    } catch (const base::JsonError&) {
        GameUtils::LogException("Looking for the " + name + " in a document of " +
                                std::to_string(json.size()) + " bytes failed");
        return {};
    }
}

// Nothing when there is none. Throws StoreError.
std::optional<std::string> StoredText() {
    const auto* store = platform::KeyValueStore::Device();
    // A device without a store is treated like one with nothing stored.
    return store == nullptr ? std::nullopt : store->FindText(UserDataSaveManager::Key);
}

}  // namespace

UserDataSaveManager::UserDataSaveManager(UserData& userData, SceneDisposable& sceneDisposable, SaveGate& gate)
    : userData_(userData), sceneDisposable_(sceneDisposable), gate_(gate) {
    Instance = this;
    asked_ = base::Receive<SaveAsked>().Subscribe([this](const SaveAsked&) { Save(); });
}

UserDataSaveManager::~UserDataSaveManager() {
    // A newer manager may already have taken the place, and its pointer must stay.
    if (Instance == this) Instance = nullptr;
}

void UserDataSaveManager::Initialize() {
    // Without an App, leaving isn't noticed, but the timer and the saves below still work.
    if (engine::App* app = engine::App::Instance())
        SaveWhenLeft(app->Paused(), app->Focused(), app->Quitting());
    sceneDisposable_ += base::Interval(AutoSaveSeconds).Subscribe([this](const auto&) {
        // Only this timer asks for MaySaveByItself. Save() itself checks no more than whether the
        // document was replaced, so a hold stops the timer but not the save on leaving.
        if (gate_.MaySaveByItself()) Save();
    });
    // What diamonds paid for, and what a level brings, is there by the end of the frame.
    sceneDisposable_ += base::Merge(userData_.Jewel.Changes(), userData_.Level.Changes())
                            .BatchFrame()
                            .Subscribe([](base::Unit) { SaveAtOnce(); });
}

void UserDataSaveManager::SaveWhenLeft(base::Observable<bool> paused, base::Observable<bool> focused,
                                       base::Observable<base::Unit> quitting) {
    const auto isPaused = [](bool value) { return value; };
    const auto isUnfocused = [](bool value) { return !value; };
    // Pausing and losing the focus can come in the same frame; the throttle makes one save of
    // them.
    sceneDisposable_ += base::Merge(WithoutValue(paused.Where(isPaused)), quitting.First(),
                                    WithoutValue(focused.Where(isUnfocused)))
                            .ThrottleFirstFrame()
                            .Subscribe([this](const auto&) { Save(); });
}

base::Subscription UserDataSaveManager::Together() {
    // These may be nested. Three calls of Save() inside two nested ones lead to a single write
    // when the outer one ends.
    ++together_;
    return base::Subscription([this] {
        // The count is tested first, so an inner end leaves the flag for the outer one. The flag
        // is cleared before Save() runs.
        if (--together_ == 0 && std::exchange(isSavePutOff_, false)) Save();
    });
}

bool UserDataSaveManager::Save() {
    if (IsReplaced()) return false;
    if (together_ > 0) {
        isSavePutOff_ = true;
        // False means here that nothing is written yet, not that writing failed.
        return false;
    }
    return Save(UserDataExtensions::ToJson(userData_));
}

// Writes the given text without asking whether the document was replaced or a Together is open;
// callers that need those checks go through Save().
bool UserDataSaveManager::Save(const std::string& json) {
    if (KeepUnreadableText()) return SaveUtil::Save(Key, json);
    ToastHelper::Show(GameUtils::LocFormat("Text_NotEnoughStorage"));
    return false;
}

bool UserDataSaveManager::Replace(const std::string& json) {
    // The state changes only after the write succeeded. Otherwise the current document would stop
    // being saved while the other one isn't stored either.
    if (!Save(json)) return false;
    gate_.Settle(SaveState::Replaced);
    return true;
}

bool UserDataSaveManager::IsReplaced() const {
    return !gate_.MaySaveOnDevice();
}

// False when what stands in the store must not be written over yet.
bool UserDataSaveManager::KeepUnreadableText() {
    if (!hasUnreadableText_) return true;
    try {
        auto* const store = platform::KeyValueStore::Device();
        // An empty name means that nothing had to be kept, and the way is free as well. Only a
        // StoreError leaves the flag set, and then each later save tries again.
        const std::string aside = store ? store->KeepAside(Key) : "";
        if (!aside.empty()) Debug::LogError("The unreadable document is kept as " + aside);
        hasUnreadableText_ = false;
    } catch (const platform::StoreError&) {
        GameUtils::LogException("Putting the unreadable document aside failed");
    }
    return !hasUnreadableText_;
}

void UserDataSaveManager::ProtectUnreadable(const std::string& text) {
    try {
        // The text may also be the server's copy, which needs no protection here; only the one
        // that stands in the store does.
        hasUnreadableText_ = hasUnreadableText_ || StoredText() == text;
    } catch (const platform::StoreError&) {
        // The two can't be compared, so the stored one is taken to be unreadable.
        hasUnreadableText_ = true;
    }
    KeepUnreadableText();
}

std::unique_ptr<UserData> UserDataSaveManager::Load(ServerCopy& copy, bool init) {
    std::unique_ptr<UserData> data;
    try {
        // Load gives null for a text it can't read, so that case goes on below like an empty
        // store.
        if (const auto text = StoredText()) data = Load(*text);
    } catch (const platform::StoreError&) {
        GameUtils::LogException("Reading the stored document failed");
        // The document may be intact though the store failed, so the new game must not simply be
        // written over it.
        hasUnreadableText_ = true;
    }
    if (data == nullptr) {
        // The new game doesn't continue anything the server holds, so the former agreement must
        // not make it look like the further one.
        copy.BeginAnew();
        data = InitUserData();
    }
    // With init false the document is returned as it was read, and Init is left to the caller.
    if (init) data->Init();
    return data;
}

std::unique_ptr<UserData> UserDataSaveManager::Load(std::string_view json) {
    try {
        // An empty text gives a document with its default values instead of an error.
        return base::NewFromJson<UserData>(json.empty() ? "{}" : json);
    } catch (const base::JsonError&) {
        const std::string text(json);
        // The rest is the player's own affair.
        const std::string size = std::to_string(text.size()) + " bytes";
        platform::CrashReports::Mark("UserData Load", size);
        GameUtils::LogException("A document of " + size + " cannot be read");
        ProtectUnreadable(text);
        return nullptr;
    }
}

std::unique_ptr<UserData> UserDataSaveManager::LoadServerCopy(std::string_view json) {
    // An empty text means that the server has no copy; Load would turn it into a fresh document,
    // which could then be compared as if somebody had played it.
    return json.empty() ? nullptr : Load(json);
}

bool UserDataSaveManager::IsFromNewerProgram(std::string_view json) {
    // A text whose version can't be read counts as version 0.
    return !json.empty() &&
           ViewOf<DataVersionJson>(json, "version").DataVersion > UserData::CompatibleDataVersion;
}

static SaveDamage FindDamage() {
    // What a newer program wrote is not damaged, even if this one can't load it.
    if (UserDataSaveManager::GetSaveUserDataVersion() > UserData::CompatibleDataVersion)
        return SaveDamage::None;
    try {
        const auto* const store = platform::KeyValueStore::Device();
        const bool isRepaired = store && store->Exists(store->RepairedKey);
        const std::optional<std::string> text = StoredText();
        // No text and no repair mark is a new player: None. A readable text gives None, or
        // Recovered with the mark. An unreadable text, or none although the mark is there, ends as
        // Lost. Loading an unreadable text also puts it aside.
        if (text ? UserDataSaveManager::Load(*text) != nullptr : !isRepaired)
            return isRepaired ? SaveDamage::Recovered : SaveDamage::None;
    } catch (const platform::StoreError&) {
        GameUtils::LogException("Reading the stored document failed");
    }
    return SaveDamage::Lost;
}

SaveDamage UserDataSaveManager::FindDamage(ServerCopy& copy) {
    const SaveDamage damage = QX::FindDamage();
    if (damage != SaveDamage::None) copy.BeginAnew();  // what was recovered may be older than what was sent
    return damage;
}

void UserDataSaveManager::ForgetRepair() {
    try {
        // While the mark stands, FindDamage goes on reporting Recovered for a readable document.
        if (auto* const store = platform::KeyValueStore::Device()) store->Remove(store->RepairedKey);
    } catch (const platform::StoreError&) {
        GameUtils::LogException("The player will be told of the repair once more");
    }
}

bool UserDataSaveManager::ExistSaveData() {
    try {
        const auto* store = platform::KeyValueStore::Device();
        // Tells only that something is stored, not that it can be read. No store, or one that
        // fails, counts as nothing.
        return store != nullptr && store->Exists(Key);
    } catch (const platform::StoreError&) {
        GameUtils::LogException("Looking for the stored document failed");
        return false;
    }
}

int UserDataSaveManager::GetSaveUserDataVersion() {
    try {
        const std::optional<std::string> text = StoredText();
        // 0 stands for several cases: no document, no readable version in it, or a store that
        // failed.
        return text ? ViewOf<DataVersionJson>(*text, "version").DataVersion : 0;
    } catch (const platform::StoreError&) {
        GameUtils::LogException("Reading the stored document's version failed");
        return 0;
    }
}

base::DateTime UserDataSaveManager::GetSaveDateTime(std::string_view json) {
    // A text that can't be read gives a default DateTime, so the result alone doesn't show the
    // failure.
    return ViewOf<DataSaveTime>(json, "time").DateTimeSave;
}

}  // namespace QX
