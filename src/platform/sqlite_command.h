#pragma once

#include <sqlite3.h>

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>

#include "platform/key_value_store.h"

// What the store and its repair share; nobody else needs to know how the file is made.
namespace platform::sqlite {

inline constexpr const char* CreateEntries =
    "CREATE TABLE IF NOT EXISTS Entries (Key TEXT PRIMARY KEY NOT NULL, Value)";

class DamageError : public StoreError {
  public:
    using StoreError::StoreError;
};

// Throws what fits to the last failure.
[[noreturn]] void Fail(sqlite3* database, const std::string& doing);

[[noreturn]] void Fail(const std::filesystem::filesystem_error& error);

struct CloseDatabase {
    void operator()(sqlite3* database) const { sqlite3_close(database); }
};
using Database = std::unique_ptr<sqlite3, CloseDatabase>;
Database Open(const std::filesystem::path& file);

// One prepared command with its values; done when it goes out of scope.
class Command {
  public:
    Command(sqlite3* database, const char* sql);
    ~Command() { sqlite3_finalize(statement_); }
    Command(const Command&) = delete;
    Command& operator=(const Command&) = delete;

    Command& Bind(int place, const std::string& text);
    Command& Bind(int place, std::int64_t number);
    bool Step();  // true when there is a row to read
    bool Holds(int type, int column = 0) const { return sqlite3_column_type(statement_, column) == type; }
    std::int64_t Integer(int column = 0) const { return sqlite3_column_int64(statement_, column); }
    std::string Text(int column = 0) const;

  private:
    void Check(int result) {
        if (result != SQLITE_OK) Fail(database_, "bind");
    }

    sqlite3* database_;
    sqlite3_stmt* statement_ = nullptr;
};

}  // namespace platform::sqlite
