/*
 * Turns SQLite's result codes into exceptions. Open and Command pass a failed call to Fail, which
 * reads the connection's last error and throws the class that fits it. A Command is prepared once,
 * bound and stepped, and its columns are read after Step returned true.
 */
#include "platform/sqlite_command.h"

#include <cerrno>

namespace platform::sqlite {

static bool IsDiskFull(sqlite3* database, int code) {
    if (code == SQLITE_FULL) return true;
    if (code != SQLITE_IOERR && code != SQLITE_CANTOPEN) return false;
    const int reason = sqlite3_system_errno(database);
    return reason == ENOSPC || reason == EDQUOT;
}

void Fail(sqlite3* database, const std::string& doing) {
    // Extended codes carry the primary one in their low byte: SQLITE_IOERR_WRITE, 778, becomes 10,
    // SQLITE_IOERR.
    const int code = sqlite3_errcode(database) & 0xff;
    const std::string text = "store: " + doing + ": " + sqlite3_errmsg(database);
    if (code == SQLITE_CORRUPT || code == SQLITE_NOTADB) throw DamageError(text);
    if (IsDiskFull(database, code)) throw DiskFullError(text);
    throw StoreError(text);
}

void Fail(const std::filesystem::filesystem_error& error) {
    const std::string text = std::string("store: ") + error.what();
    if (error.code() == std::errc::no_space_on_device) throw DiskFullError(text);
    throw StoreError(text);
}

Database Open(const std::filesystem::path& file) {
    sqlite3* opened = nullptr;
    const int result = sqlite3_open(file.c_str(), &opened);
    // Owned before the check, since a failed open can also leave a handle that must be closed.
    Database database(opened);
    if (result != SQLITE_OK) Fail(opened, "open");
    return database;
}

Command::Command(sqlite3* database, const char* sql) : database_(database) {
    if (sqlite3_prepare_v2(database, sql, -1, &statement_, nullptr) != SQLITE_OK) Fail(database, "prepare");
}

Command& Command::Bind(int place, const std::string& text) {
    // SQLITE_STATIC makes no copy, so the text must stay alive and unchanged until the last Step.
    Check(sqlite3_bind_text64(statement_, place, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8));
    return *this;
}

Command& Command::Bind(int place, std::int64_t number) {
    Check(sqlite3_bind_int64(statement_, place, number));
    return *this;
}

bool Command::Step() {
    const int result = sqlite3_step(statement_);
    if (result != SQLITE_ROW && result != SQLITE_DONE) Fail(database_, sqlite3_sql(statement_));
    return result == SQLITE_ROW;
}

std::string Command::Text(int column) const {
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement_, column));
    if (!text) return {};
    // The size is asked for after the text, whose conversion can change it, and it keeps zero
    // bytes inside the text.
    return std::string(text, static_cast<std::size_t>(sqlite3_column_bytes(statement_, column)));
}

}  // namespace platform::sqlite
