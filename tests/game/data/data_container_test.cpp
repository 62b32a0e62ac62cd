/*
 * Saves a small container twice, then makes the third save fail and checks that the second text is
 * still on disk.
 */
#include <gtest/gtest.h>

#include <iterator>

#include "base/read_file.h"
#include "game/data/data_container_base.h"

namespace QX {

class Cache final : public DataContainerBase {
  public:
    Cache() : DataContainerBase(false, "cache.dat") {}
    std::string Text;

  private:
    std::string ToText() const override { return Text; }
};

TEST(DataContainer, KeepsTheOldFileWhenWritingFails) {
    const std::filesystem::path folder = testing::TempDir() + "/data_container";
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    DataContainerBase::Folder = folder;
    // A missing file reads as empty text, so its loss would show as a failed comparison.
    const auto stored = [&] { return base::ReadFile(folder / "cache.dat").value_or(""); };
    Cache cache;
    cache.Text = R"({"a":1})";
    cache.SaveDataToTextFile();
    cache.Text = R"({"a":2})";
    cache.SaveDataToTextFile();
    EXPECT_EQ(stored(), R"({"a":2})");

    // A folder under this name cannot be opened as a file, so the save fails before cache.dat is
    // replaced.
    std::filesystem::create_directory(folder / "cache.dat.new");  // in the way of the new text
    cache.Text = R"({"a":3})";
    EXPECT_THROW(cache.SaveDataToTextFile(), std::runtime_error);
    EXPECT_EQ(stored(), R"({"a":2})");
    std::filesystem::remove_all(folder);
}

}  // namespace QX
