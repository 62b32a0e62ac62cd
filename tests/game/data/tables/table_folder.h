/*
 * Gives a test its own folder of tables, so that it can overwrite or remove some and load the
 * result without touching the authored ones.
 */
#pragma once

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <string>

#include "game/data/tables/load_tables.h"

namespace QX {

// A copy of the authored tables in which a test replaces some.
class TableFolder : public testing::Test {
  protected:
    // The process number and the test name keep tests that run side by side apart. Remains of an
    // earlier run are removed first, because copying onto existing files fails.
    TableFolder()
        : folder_(std::filesystem::path(testing::TempDir()) /
                  ("tables_" + std::to_string(getpid()) + "_" +
                   testing::UnitTest::GetInstance()->current_test_info()->name())) {
        std::filesystem::remove_all(folder_);
        std::filesystem::copy("content/tables", folder_);
    }
    ~TableFolder() override { std::filesystem::remove_all(folder_); }

    void Write(const std::string& table, const std::string& text) {
        // The temporary stream closes at the end of the statement, so the text is on disk before
        // Load reads it.
        std::ofstream(folder_ / (table + ".json")) << text;
    }
    TableFaults Load() { return LoadTables(folder_); }

    std::filesystem::path folder_;
};

}  // namespace QX
