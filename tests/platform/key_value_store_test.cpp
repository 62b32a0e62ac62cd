#include "platform/key_value_store.h"

#include <gtest/gtest.h>

#include <sys/resource.h>

#include <csignal>
#include <fstream>

namespace {

using namespace platform;
namespace fs = std::filesystem;

class KeyValueStoreTest : public testing::Test {
  protected:
    KeyValueStoreTest() {
        std::string name = (fs::temp_directory_path() / "store-XXXXXX").string();
        folder_ = mkdtemp(name.data());
        file_ = folder_ / "new" / "save.db";
    }
    ~KeyValueStoreTest() override { fs::remove_all(folder_); }

    fs::path folder_;
    fs::path file_;
};

TEST_F(KeyValueStoreTest, KeepsValuesOfBothKindsFromRunToRun) {
    const std::string odd("a\0\xff'\n", 5);
    {
        const OpenedStore opened = OpenStore(file_);
        opened.Store->Set("text", "old");
        opened.Store->Set("text", odd);
        opened.Store->Set("number", std::int64_t{-9'000'000'000});
        opened.Store->Set("gone", 1);
        opened.Store->Remove("gone");
    }
    const OpenedStore opened = OpenStore(file_);
    EXPECT_FALSE(opened.DamagedCopy);
    EXPECT_EQ(opened.Store->FindText("text"), odd);
    EXPECT_EQ(opened.Store->FindInteger("number"), -9'000'000'000);
    EXPECT_EQ(opened.Store->FindInteger("text"), std::nullopt);
    EXPECT_FALSE(opened.Store->Exists("gone"));
    opened.Store->RemoveAll();
    EXPECT_FALSE(opened.Store->Exists("text"));
}

TEST_F(KeyValueStoreTest, MovesADamagedFileAside) {
    fs::create_directories(file_.parent_path());
    std::ofstream(file_) << std::string(5000, 'x');
    const OpenedStore opened = OpenStore(file_);
    ASSERT_TRUE(opened.DamagedCopy);
    EXPECT_EQ(fs::file_size(*opened.DamagedCopy), 5000);
    opened.Store->Set("works", 1);
    EXPECT_EQ(opened.Store->FindInteger("works"), 1);
}

TEST_F(KeyValueStoreTest, ReportsAPlaceThatCannotBeWritten) {
    std::ofstream(folder_ / "file") << "x";
    EXPECT_THROW(OpenStore(folder_ / "file" / "save.db"), StoreError);
    EXPECT_THROW(OpenStore(folder_), StoreError);
}

TEST_F(KeyValueStoreTest, AFullDiskKeepsTheOldValue) {
    const OpenedStore opened = OpenStore(file_);
    opened.Store->Set("save", "old");
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit before{};
    getrlimit(RLIMIT_FSIZE, &before);
    const rlimit full{100'000, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    EXPECT_THROW(opened.Store->Set("save", std::string(1'000'000, 'x')), StoreError);
    setrlimit(RLIMIT_FSIZE, &before);
    EXPECT_EQ(opened.Store->FindText("save"), "old");
    opened.Store->Set("save", "new");
    EXPECT_EQ(opened.Store->FindText("save"), "new");
}

TEST_F(KeyValueStoreTest, KeepsEveryUnreadableTextOnce) {
    const OpenedStore opened = OpenStore(file_);
    KeyValueStore& store = *opened.Store;
    store.KeepAside("save");
    for (const char* text : {"{long", "{long", "{short"}) {
        store.Set("save", text);
        store.KeepAside("save");
    }
    EXPECT_EQ(store.FindText("save.unreadable1"), "{long");
    EXPECT_EQ(store.FindText("save.unreadable2"), "{short");
    EXPECT_FALSE(store.Exists("save.unreadable3"));
}

}  // namespace
