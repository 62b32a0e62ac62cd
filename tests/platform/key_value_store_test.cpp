/*
 * Checks the key-value store against real files in a temporary folder, mostly by writing through
 * one OpenedStore and reading through a later one. Damage, outside changes, missing rights and a
 * full disk are brought about with ordinary file and process calls. Two kinds of outcome are told
 * apart: a damaged file is moved aside and the store still opens, while a place that cannot be
 * written throws StoreError.
 */
#include "platform/key_value_store.h"

#include <gtest/gtest.h>

#include <sys/resource.h>
#include <unistd.h>

#include <csignal>
#include <fstream>

#include "base/read_file.h"
#include "platform/data_folder.h"

namespace {

using namespace platform;
namespace fs = std::filesystem;

// Gives each test its own folder and removes it afterwards. The "new" folder inside file_ is not
// created here, so the first OpenStore has to make it.
class KeyValueStoreTest : public testing::Test {
  protected:
    KeyValueStoreTest() {
        // mkdtemp writes the final name over the X's, so it needs a string of its own that can be
        // changed.
        std::string name = (fs::temp_directory_path() / "store-XXXXXX").string();
        folder_ = mkdtemp(name.data());
        file_ = folder_ / "new" / "save.db";
    }
    ~KeyValueStoreTest() override { fs::remove_all(folder_); }

    fs::path folder_;
    fs::path file_;
};

TEST_F(KeyValueStoreTest, KeepsValuesOfBothKindsFromRunToRun) {
    // The length is given because the text holds a zero byte, at which a plain C string would end
    // after "a".
    const std::string odd("a\0\xff'\n", 5);
    {
        const OpenedStore opened = OpenStore(file_);
        opened.Store->Set("text", "old");
        opened.Store->Set("text", odd);
        // Too large for 32 bits, so a store that narrowed its integers would fail here.
        opened.Store->Set("number", std::int64_t{-9'000'000'000});
        opened.Store->Set("gone", 1);
        opened.Store->Remove("gone");
    }
    // The block above has closed the first store, so these values come from the file.
    const OpenedStore opened = OpenStore(file_);
    EXPECT_FALSE(opened.DamagedCopy);
    EXPECT_EQ(opened.Store->FindText("text"), odd);
    EXPECT_EQ(opened.Store->FindInteger("number"), -9'000'000'000);
    // A value asked for as the other kind counts as absent; it is not converted.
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

// A spoilt sector costs what lay on it, and nothing else.
TEST_F(KeyValueStoreTest, ADamagedFileGivesWhatCanStillBeRead) {
    {
        const OpenedStore opened = OpenStore(file_);
        opened.Store->Set("account", 7);
        for (char name = 'a'; name <= 'h'; ++name) opened.Store->Set({name}, std::string(20'000, name));
        opened.Store->Set("device", "mine");
    }
    constexpr std::size_t page = 4096;
    // Half a page of 'e' cannot be the key itself, so this finds the stored value.
    const std::size_t start = base::ReadFile(file_)->find(std::string(page / 2, 'e'));
    ASSERT_NE(start, std::string::npos);
    // Two pages past the one where the run starts is still inside the 20,000 bytes: from 10,000
    // the target is page 4, bytes 16,384 to 20,479. Opening for both reading and writing keeps the
    // rest of the file, which writing alone would empty.
    std::fstream(file_, std::ios::in | std::ios::out).seekp(static_cast<long>((start / page + 2) * page))
        << std::string(page, '\xff');

    const auto expectRest = [](const OpenedStore& opened) {
        EXPECT_EQ(opened.Store->FindInteger("account"), 7);
        EXPECT_EQ(opened.Store->FindText("device"), "mine");
        for (char name = 'a'; name <= 'h'; ++name)
            EXPECT_EQ(opened.Store->FindText({name}).has_value(), name != 'e') << name;
    };
    {
        const OpenedStore opened = OpenStore(file_);
        EXPECT_TRUE(opened.DamagedCopy);
        expectRest(opened);
    }
    // Leaves only the repaired file under its interim name, so the next OpenStore has to find it
    // and finish the move.
    fs::rename(file_, file_.string() + ".repaired");  // killed before the last step
    expectRest(OpenStore(file_));
}

// Tidied up, brought back from a copy or spoilt while the game is open.
TEST_F(KeyValueStoreTest, AChangeFromOutsideLosesNothing) {
    const std::function<void()> changes[] = {
        [&] { fs::remove(file_); },
        [&] {
            // Also takes away the companion files, where the case before leaves them beside a
            // missing main file.
            for (const char* part : {"", "-wal", "-shm"}) fs::remove(file_.string() + part);
        },
        [&] {
            const fs::path other = folder_ / "other.db";
            OpenStore(other).Store->Set("save", "older");
            // The open store still holds the replaced file, while the path now leads to one with
            // an older "save" and no "account".
            fs::rename(other, file_);
        },
    };
    for (const auto& change : changes) {
        {
            const OpenedStore opened = OpenStore(file_);
            opened.Store->Set("account", 7);
            change();
            // The first write after the change has to notice it; the second shows that the store
            // goes on working.
            opened.Store->Set("save", "new");
            opened.Store->Set("save", "newest");
        }
        const OpenedStore opened = OpenStore(file_);
        EXPECT_EQ(opened.Store->FindText("save"), "newest");
        EXPECT_EQ(opened.Store->FindInteger("account"), 7);
        // Empties the file so that the next round cannot pass on values left by this one.
        opened.Store->RemoveAll();
    }
}

TEST_F(KeyValueStoreTest, AFileThatMayOnlyBeReadIsRefused) {
    OpenStore(file_);
    fs::permissions(file_, fs::perms::owner_read | fs::perms::others_read);
    // mkdtemp makes a folder for its owner alone, and the other user below has to get through it.
    fs::permissions(folder_, fs::perms::all);
    constexpr uid_t nobody = 65534;
    const uid_t self = geteuid();
    // Permission bits do not stop root, so the test becomes an ordinary user for the attempt.
    if (self == 0) ASSERT_EQ(seteuid(nobody), 0);  // nothing stops the administrator
    EXPECT_THROW(OpenStore(file_), StoreError);
    // The rights must be back before the destructor removes the folder. The check above is an
    // EXPECT, so this line is reached even when it fails.
    ASSERT_EQ(seteuid(self), 0);
}

TEST_F(KeyValueStoreTest, OtherUsersOfTheComputerReadNothing) {
    OpenStore(file_);
    fs::permissions(file_, fs::perms(0644));
    fs::permissions(file_.parent_path(), fs::perms(0755));
    // Taking the lock narrows rights that were too wide: 0755 to 0700 for the folder and 0644 to
    // 0600 for the file.
    const DataFolderLock lock(file_.parent_path());
    EXPECT_EQ(fs::status(file_.parent_path()).permissions(), fs::perms(0700));
    EXPECT_EQ(fs::status(file_).permissions(), fs::perms(0600));
}

TEST_F(KeyValueStoreTest, ReportsAPlaceThatCannotBeWritten) {
    std::ofstream(folder_ / "file") << "x";
    // A plain file stands where a folder is needed; in the next line a folder stands where the
    // file should be.
    EXPECT_THROW(OpenStore(folder_ / "file" / "save.db"), StoreError);
    EXPECT_THROW(OpenStore(folder_), StoreError);
}

TEST_F(KeyValueStoreTest, AFullDiskKeepsTheOldValue) {
    const OpenedStore opened = OpenStore(file_);
    opened.Store->Set("save", "old");
    // Going over the file size limit would otherwise end the process with this signal; once it is
    // ignored, the write just fails.
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit before{};
    getrlimit(RLIMIT_FSIZE, &before);
    // Only the soft limit drops. With the hard limit unchanged, the old value can be set again
    // below.
    const rlimit full{100'000, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    EXPECT_THROW(opened.Store->Set("save", std::string(1'000'000, 'x')), StoreError);
    setrlimit(RLIMIT_FSIZE, &before);
    EXPECT_EQ(opened.Store->FindText("save"), "old");
    opened.Store->Set("save", "new");
    EXPECT_EQ(opened.Store->FindText("save"), "new");
}

TEST_F(KeyValueStoreTest, WhatBelongsTogetherIsWrittenWhollyOrNotAtAll) {
    const auto opened = OpenStore(folder_ / "z.db");
    opened.Store->Set("a", std::int64_t{1});
    // The exception passes through Together to the caller, and the 2 written before it is undone.
    EXPECT_THROW(opened.Store->Together([&] {
        opened.Store->Set("a", std::int64_t{2});
        throw StoreError("full");
    }),
                 StoreError);
    EXPECT_EQ(opened.Store->FindInteger("a"), 1);
}

TEST_F(KeyValueStoreTest, KeepsEveryUnreadableTextOnce) {
    const OpenedStore opened = OpenStore(file_);
    KeyValueStore& store = *opened.Store;
    // Nothing is stored under "save" yet, so this call must not use up a number.
    store.KeepAside("save");
    // The first "{long" becomes unreadable1, the second matches it and adds nothing, and "{short"
    // becomes unreadable2.
    for (const char* text : {"{long", "{long", "{short"}) {
        store.Set("save", text);
        store.KeepAside("save");
    }
    EXPECT_EQ(store.FindText("save.unreadable1"), "{long");
    EXPECT_EQ(store.FindText("save.unreadable2"), "{short");
    EXPECT_FALSE(store.Exists("save.unreadable3"));
}

}  // namespace
