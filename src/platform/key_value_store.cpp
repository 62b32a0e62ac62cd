/*
 * Keeps the entries in one SQLite table and replaces the file when it is damaged or taken away.
 * OpenStore finishes an earlier repair, then opens the file, and on damage rescues it and opens a
 * new one. Later every change goes through Write, which renews the store if needed and repeats the
 * change. Reads do not repair: a failure in them goes to the caller.
 */
#include "platform/key_value_store.h"

#include "base/log.h"
#include "platform/sqlite_command.h"
#include "platform/store_repair.h"

namespace platform {

namespace {

namespace fs = std::filesystem;
using sqlite::Command;

class FileStore : public KeyValueStore {
  public:
    explicit FileStore(const fs::path& file) : file_(file), database_(Connect(file)) {}

    // True for either kind of value, so a key can exist while FindText returns nothing.
    bool Exists(const std::string& key) const override {
        Command command(database_.get(), Select);
        return command.Bind(1, key).Step();
    }
    std::optional<std::string> FindText(const std::string& key) const override {
        Command command(database_.get(), Select);
        if (!command.Bind(1, key).Step() || !command.Holds(SQLITE_TEXT)) return std::nullopt;
        return command.Text();
    }
    std::optional<std::int64_t> FindInteger(const std::string& key) const override {
        Command command(database_.get(), Select);
        if (!command.Bind(1, key).Step() || !command.Holds(SQLITE_INTEGER)) return std::nullopt;
        return command.Integer();
    }
    void Set(const std::string& key, const std::string& text) override { Upsert(key, text); }
    void Set(const std::string& key, std::int64_t number) override { Upsert(key, number); }
    void Remove(const std::string& key) override {
        Write([&] { Command(database_.get(), "DELETE FROM Entries WHERE Key = ?1").Bind(1, key).Step(); });
    }
    // The function may run twice, because Write repeats it after damage; it should do nothing that
    // must not happen again. Calls cannot be nested, as SQLite refuses a BEGIN inside a
    // transaction.
    void Together(const std::function<void()>& writes) override {
        Write([&] {
            // Takes the write lock at once, so a second writer is met before any of the writes has
            // run.
            Run("BEGIN IMMEDIATE");
            try {
                writes();
                Run("COMMIT");
            } catch (...) {
                // SQLite ends the transaction by itself after some failures, and a ROLLBACK would
                // then fail and hide the first error.
                if (IsTogether()) Run("ROLLBACK");
                throw;
            }
        });
    }
    void RemoveAll() override {
        Write([&] { Run("DELETE FROM Entries"); });
    }

  private:
    static constexpr const char* Select = "SELECT Value FROM Entries WHERE Key = ?1";

    static sqlite::Database Connect(const fs::path& file) {
        sqlite::Database database = sqlite::Open(file);
        sqlite3* const opened = database.get();
        // Without a word it would only read a file that belongs to somebody else, or lies on a locked disk.
        if (sqlite3_db_readonly(opened, "main") == 1) throw StoreError("store: may only be read");
        sqlite3_busy_timeout(opened, 2000);  // a second game on the same folder is writing
        // Together these keep an acknowledged save through a crash and through a power cut.
        Command(opened, "PRAGMA journal_mode=WAL").Step();
        Command(opened, "PRAGMA synchronous=FULL").Step();
        // Stops at the first fault found; a sound file gives the single row "ok".
        Command check(opened, "PRAGMA quick_check(1)");
        if (!check.Step() || check.Text() != "ok") throw sqlite::DamageError("store: damaged file");
        Command(opened, sqlite::CreateEntries).Step();
        return database;
    }

    // Whoever tidies up, synchronises folders or brings back a copy may do so while the game is open. What is
    // written to a file that was taken away is gone at the end, and no failure tells of it.
    template <class Action>
    void Write(Action&& action) {
        // Inside a transaction damage must not be mended here: the earlier writes would be missing
        // from the new file. The error goes up to the outer Write, which repeats them all.
        if (IsTogether()) return action();  // the whole of it comes here too
        if (HasMoved()) Renew();
        try {
            action();
        } catch (const sqlite::DamageError&) {
            Renew();
            // Tried once more only; a second failure reaches the caller.
            action();
        }
    }
    void Renew() {
        // Rescue works with the old connection, so it has to come before the new one takes its
        // place.
        Rescue(database_.get(), file_);
        database_ = Connect(file_);
        base::LogError("The store was taken away or spoilt while it was open, and is written anew");
    }
    // Autocommit is off from BEGIN until COMMIT or ROLLBACK.
    bool IsTogether() const { return sqlite3_get_autocommit(database_.get()) == 0; }
    bool HasMoved() const {
        int hasMoved = 0;
        sqlite3_file_control(database_.get(), "main", SQLITE_FCNTL_HAS_MOVED, &hasMoved);
        return hasMoved != 0;
    }

    void Run(const char* sql) { Command(database_.get(), sql).Step(); }
    template <class Value>
    void Upsert(const std::string& key, const Value& value) {
        Write([&] {
            Command command(database_.get(),
                            "INSERT INTO Entries VALUES (?1, ?2) ON CONFLICT(Key) DO UPDATE SET Value = ?2");
            command.Bind(1, key).Bind(2, value).Step();
        });
    }

    fs::path file_;
    sqlite::Database database_;
};

}  // namespace

KeyValueStore* KeyValueStore::device_ = nullptr;

std::string KeyValueStore::KeepAside(const std::string& key) {
    const std::optional<std::string> text = FindText(key);
    if (!text) return {};
    // If "UserData.unreadable1" holds another text, number 2 is tried. A copy with the same text
    // is used again, so repeated calls do not pile up copies.
    for (int number = 1;; ++number) {
        const std::string aside = key + ".unreadable" + std::to_string(number);
        const std::optional<std::string> kept = FindText(aside);
        if (kept == text) return aside;
        if (kept) continue;
        Set(aside, *text);
        return aside;
    }
}

OpenedStore OpenStore(const fs::path& file) {
    try {
        if (file.has_parent_path()) fs::create_directories(file.parent_path());
        FinishRepair(file);
        try {
            return {std::make_unique<FileStore>(file), std::nullopt};
        } catch (const sqlite::DamageError&) {
            // Opened without the checks of Connect, which would refuse the damaged file again.
            // This connection closes at the end of the statement, before the new store opens.
            const fs::path aside = Rescue(sqlite::Open(file).get(), file, KeyValueStore::RepairedKey);
            return {std::make_unique<FileStore>(file), aside};
        }
    } catch (const fs::filesystem_error& error) {
        // Has to throw, since nothing is returned after it.
        sqlite::Fail(error);
    }
}

}  // namespace platform
