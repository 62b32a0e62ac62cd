/*
 * Checks that stored texts can be read back at once by the manager that set them, but by another
 * one only after a commit. Files go to a folder of this process, removed afterwards.
 */
#include "game/spare/user_secure_data_manager.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include "platform/data_folder.h"

namespace QX {
namespace {

class SecureDataTest : public testing::Test {
  protected:
    SecureDataTest() {
        platform::DataFolder::Path =
            std::filesystem::temp_directory_path() / ("thatchwood_texts" + std::to_string(getpid()));
    }
    ~SecureDataTest() override {
        std::filesystem::remove_all(platform::DataFolder::Path);
        platform::DataFolder::Path.clear();
    }
};

TEST_F(SecureDataTest, TextsAreThereAtOnceAndOnTheDeviceAfterACommit) {
    UserSecureDataManager texts;
    EXPECT_EQ(texts.GetData("name"), std::nullopt);
    texts.Init();
    texts.SetData("name", "abc");
    texts.SetData("price", 1.5);
    // A fresh manager knows only what was written to the device; -1 means the price is not there.
    const auto stored = [] {
        UserSecureDataManager other;
        other.Init();
        return other.GetData_Double("price", -1);
    };
    EXPECT_EQ(texts.GetData_Double("price", 0), 1.5);
    // A text that cannot be read as a number gives the fallback.
    EXPECT_EQ(texts.GetData_Int("name", 7), 7) << "no number";
    EXPECT_EQ(stored(), -1);
    texts.Commit();
    EXPECT_EQ(stored(), 1.5);
}

}  // namespace
}  // namespace QX
