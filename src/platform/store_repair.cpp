#include "platform/store_repair.h"

#include <array>
#include <optional>

#include "platform/sqlite_command.h"

namespace platform {

namespace fs = std::filesystem;
using sqlite::Command;

namespace {

// The store itself comes first: what lies beside it means nothing without it.
constexpr std::array<const char*, 3> Parts{"", "-wal", "-shm"};

fs::path RepairedOf(const fs::path& file) {
    return file.string() + ".repaired";
}

// Looks up each entry by itself, so that a damaged page costs no more than what lies on it.
class ReadableEntries {
  public:
    explicit ReadableEntries(sqlite3* source) : source_(source) {}

    // False when there is none left.
    bool CopyNextTo(sqlite3* target) {
        constexpr int longestGap = 1000;  // many more than lie on one page
        for (int failures = 0; failures < longestGap; ++failures, ++last_) {
            std::optional<Command> entry;
            try {
                entry.emplace(
                    source_,
                    "SELECT rowid, Key, Value FROM Entries NOT INDEXED WHERE rowid > ?1 ORDER BY rowid");
                if (!entry->Bind(1, last_).Step()) return false;
            } catch (const StoreError&) {
                continue;
            }
            last_ = entry->Integer();
            Copy(*entry, target);
            return true;
        }
        return false;
    }

  private:
    static void Copy(const Command& entry, sqlite3* target) {
        const std::string key = entry.Text(1), text = entry.Text(2);
        Command insert(target, "INSERT OR REPLACE INTO Entries VALUES (?1, ?2)");
        insert.Bind(1, key);
        if (entry.Holds(SQLITE_INTEGER, 2))
            insert.Bind(2, entry.Integer(2));
        else
            insert.Bind(2, text);
        insert.Step();
    }

    sqlite3* source_;
    std::int64_t last_ = 0;
};

void CopyReadable(sqlite3* source, const fs::path& repaired, const std::string& note) {
    const sqlite::Database target = sqlite::Open(repaired);
    for (const char* sql : {sqlite::CreateEntries, "BEGIN"}) Command(target.get(), sql).Step();
    ReadableEntries entries(source);
    while (entries.CopyNextTo(target.get())) {
    }
    if (!note.empty())
        Command(target.get(), "INSERT OR REPLACE INTO Entries VALUES (?1, 1)").Bind(1, note).Step();
    Command(target.get(), "COMMIT").Step();
}

// Under the first name that is free for all parts that are there.
fs::path MoveAside(const fs::path& file) {
    const auto isTaken = [&](const fs::path& aside) {
        for (const char* part : Parts)
            if (fs::exists(file.string() + part) && fs::exists(aside.string() + part)) return true;
        return false;
    };
    int number = 1;
    const auto aside = [&] { return fs::path(file.string() + ".damaged" + std::to_string(number)); };
    while (isTaken(aside())) ++number;
    for (const char* part : Parts)
        if (fs::exists(file.string() + part)) fs::rename(file.string() + part, aside().string() + part);
    return aside();
}

}  // namespace

fs::path Rescue(sqlite3* source, const fs::path& file, const std::string& note) try {
    const fs::path repaired = RepairedOf(file);
    for (const char* rest : {"", "-journal"}) fs::remove(repaired.string() + rest);  // of a repair cut short
    CopyReadable(source, repaired, note);
    const fs::path aside = MoveAside(file);
    fs::rename(repaired, file);
    return aside;
} catch (const fs::filesystem_error& error) {
    sqlite::Fail(error);
}

void FinishRepair(const fs::path& file) {
    if (fs::exists(file) || !fs::exists(RepairedOf(file))) return;
    MoveAside(file);
    fs::rename(RepairedOf(file), file);
}

}  // namespace platform
