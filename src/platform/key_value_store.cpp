#include "platform/key_value_store.h"

#include <sqlite3.h>

namespace platform {

namespace {

namespace fs = std::filesystem;

class DamageError : public StoreError {
  public:
    using StoreError::StoreError;
};

[[noreturn]] void Fail(sqlite3* database, const std::string& doing) {
    const int code = sqlite3_errcode(database) & 0xff;
    const std::string text = "store: " + doing + ": " + sqlite3_errmsg(database);
    if (code == SQLITE_CORRUPT || code == SQLITE_NOTADB) throw DamageError(text);
    throw StoreError(text);
}

struct CloseDatabase {
    void operator()(sqlite3* database) const { sqlite3_close(database); }
};
using Database = std::unique_ptr<sqlite3, CloseDatabase>;

// One prepared command with its values; done when it goes out of scope.
class Command {
  public:
    Command(sqlite3* database, const char* sql) : database_(database) {
        if (sqlite3_prepare_v2(database, sql, -1, &statement_, nullptr) != SQLITE_OK)
            Fail(database, "prepare");
    }
    ~Command() { sqlite3_finalize(statement_); }
    Command(const Command&) = delete;
    Command& operator=(const Command&) = delete;

    Command& Bind(int place, const std::string& text) {
        Check(sqlite3_bind_text64(statement_, place, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8));
        return *this;
    }
    Command& Bind(int place, std::int64_t number) {
        Check(sqlite3_bind_int64(statement_, place, number));
        return *this;
    }
    // True when there is a row to read.
    bool Step() {
        const int result = sqlite3_step(statement_);
        if (result != SQLITE_ROW && result != SQLITE_DONE) Fail(database_, sqlite3_sql(statement_));
        return result == SQLITE_ROW;
    }
    bool Holds(int type) const { return sqlite3_column_type(statement_, 0) == type; }
    std::int64_t Integer() const { return sqlite3_column_int64(statement_, 0); }
    std::string Text() const {
        const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement_, 0));
        return std::string(text, static_cast<std::size_t>(sqlite3_column_bytes(statement_, 0)));
    }

  private:
    void Check(int result) {
        if (result != SQLITE_OK) Fail(database_, "bind");
    }

    sqlite3* database_;
    sqlite3_stmt* statement_ = nullptr;
};

class FileStore : public KeyValueStore {
  public:
    explicit FileStore(const fs::path& file) {
        sqlite3* opened = nullptr;
        const int result = sqlite3_open(file.c_str(), &opened);
        database_.reset(opened);
        if (result != SQLITE_OK) Fail(opened, "open");
        sqlite3_busy_timeout(opened, 2000);  // a second game on the same folder is writing
        // Together these keep an acknowledged save through a crash and through a power cut.
        Run("PRAGMA journal_mode=WAL");
        Run("PRAGMA synchronous=FULL");
        Command check(opened, "PRAGMA quick_check(1)");
        if (!check.Step() || check.Text() != "ok") throw DamageError("store: damaged file");
        Run("CREATE TABLE IF NOT EXISTS Entries (Key TEXT PRIMARY KEY NOT NULL, Value)");
    }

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
        Command command(database_.get(), "DELETE FROM Entries WHERE Key = ?1");
        command.Bind(1, key).Step();
    }
    void Together(const std::function<void()>& writes) override {
        Run("BEGIN IMMEDIATE");
        try {
            writes();
            Run("COMMIT");
        } catch (...) {
            if (!sqlite3_get_autocommit(database_.get())) Run("ROLLBACK");
            throw;
        }
    }
    void RemoveAll() override { Run("DELETE FROM Entries"); }

  private:
    static constexpr const char* Select = "SELECT Value FROM Entries WHERE Key = ?1";

    void Run(const char* sql) { Command(database_.get(), sql).Step(); }
    template <class Value>
    void Upsert(const std::string& key, const Value& value) {
        Command command(database_.get(),
                        "INSERT INTO Entries VALUES (?1, ?2) ON CONFLICT(Key) DO UPDATE SET Value = ?2");
        command.Bind(1, key).Bind(2, value).Step();
    }

    Database database_;
};

// The file and what belongs to it, under the first free name.
fs::path MoveAside(const fs::path& file) {
    fs::path aside;
    for (int number = 1; aside.empty() || fs::exists(aside); ++number)
        aside = file.string() + ".damaged" + std::to_string(number);
    for (const char* part : {"-wal", "-shm", ""}) {
        const fs::path from = file.string() + part;
        if (fs::exists(from)) fs::rename(from, aside.string() + part);
    }
    return aside;
}

}  // namespace

KeyValueStore* KeyValueStore::device_ = nullptr;

void KeyValueStore::KeepAside(const std::string& key) {
    const std::optional<std::string> text = FindText(key);
    if (!text) return;
    for (int number = 1;; ++number) {
        const std::string aside = key + ".unreadable" + std::to_string(number);
        const std::optional<std::string> kept = FindText(aside);
        if (kept == text) return;
        if (kept) continue;
        return Set(aside, *text);
    }
}

OpenedStore OpenStore(const fs::path& file) {
    try {
        if (file.has_parent_path()) fs::create_directories(file.parent_path());
        try {
            return {std::make_unique<FileStore>(file), std::nullopt};
        } catch (const DamageError&) {
            const fs::path aside = MoveAside(file);
            return {std::make_unique<FileStore>(file), aside};
        }
    } catch (const fs::filesystem_error& error) {
        throw StoreError(std::string("store: ") + error.what());
    }
}

}  // namespace platform
