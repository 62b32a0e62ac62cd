/*
 * Checks the files that the legacy framework keeps in the data folder: the pair of unsent
 * messages, the error log, packed containers and the language folders. Each test gets an empty
 * temporary folder as its data folder and lays out files there as an earlier run could have left
 * them. It then calls the code under test and compares what was read back or what is left on the
 * disk.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "base/log.h"
#include "base/read_file.h"
#include "base/scheduler.h"
#include "game/legacy/framework/file_logger.h"
#include "game/legacy/framework/must_send_queue_data.h"
#include "game/legacy/framework/zip_util.h"
#include "game/legacy/screens/download_language_text.h"
#include "platform/data_folder.h"

namespace {

namespace fs = std::filesystem;
using namespace Legacy;
using testing::HasSubstr;

class KeptFilesTest : public testing::Test {
  protected:
    KeptFilesTest() {
        // mkdtemp() replaces the six X in place, so the name must be a string that can be written
        // to.
        std::string name = (fs::temp_directory_path() / "legacy-XXXXXX").string();
        platform::DataFolder::Path = mkdtemp(name.data());
    }
    ~KeptFilesTest() override {
        // Delete first, then clear: once the path is empty, the folder could no longer be found.
        fs::remove_all(platform::DataFolder::Path);
        platform::DataFolder::Path.clear();
    }
    static void Write(const std::string& file, const std::string& text) {
        std::ofstream(platform::DataFolder::Path / file) << text;
    }
};

// A program can be killed between any two of the steps in which the pair is written.
TEST_F(KeptFilesTest, ThePairOfFilesIsOldOrNewButNeverMixed) {
    const std::string messages = "MustSendMessages.dat", types = "MustSendMessagesType.dat";
    // The moments follow the order of writing: the new types, the new messages, then the types
    // take their final name and the messages last. While types.new exists the change has not
    // begun, so old counts, however much of messages.new is there. Once it is gone, messages.new
    // is known to be complete and stands in for the old messages.
    const struct {
        std::map<std::string, std::string> files;
        std::string expected;
    } moments[] = {
        {{{messages, "old"}, {types, "old"}, {types + ".new", "ne"}}, "old"},
        {{{messages, "old"}, {types, "old"}, {types + ".new", "new"}, {messages + ".new", "ne"}}, "old"},
        {{{messages, "old"}, {types, "new"}, {messages + ".new", "new"}}, "new"},
        {{{messages, "new"}, {types, "new"}}, "new"},
    };
    for (const auto& moment : moments) {
        // The folder is not emptied between the moments, so whatever Load() leaves behind is still
        // there for the next one.
        for (const auto& [file, text] : moment.files) Write(file, text);
        const MustSendFiles kept = MustSendFiles::Load();
        EXPECT_EQ(kept.Messages, moment.expected);
        EXPECT_EQ(kept.Types, moment.expected);
    }
}

TEST_F(KeptFilesTest, AFullErrorFileMovesToAFreeName) {
    const fs::path file = Filelogger::PathForTempLogFile(Filelogger::LogFileName);
    Filelogger::ErrorLog("an earlier run moved this one");
    // Takes the first free name away, so the full file has to move on to .max1 and must not
    // overwrite this one.
    fs::rename(file, file.string() + ".max0");
    Filelogger::ErrorLog("before");
    // Stretches the file to one byte over the limit without having to log that much. The size is
    // looked at by the next ErrorLog(), which moves the file and begins a new one.
    fs::resize_file(file, Filelogger::MaxFileSize + 1);
    Filelogger::ErrorLog("after");
    EXPECT_THAT(*base::ReadFile(file), HasSubstr("after"));
    EXPECT_EQ(fs::file_size(file.string() + ".max1"), Filelogger::MaxFileSize + 1);
    EXPECT_THAT(*base::ReadFile(file.string() + ".max0"), HasSubstr("an earlier run"));
}

TEST_F(KeptFilesTest, AContainerIsReadHoweverItWasPacked) {
    base::Scheduler scheduler;
    std::string bytes;
    // Widened to long before multiplying: 199999 squared is about 40 billion, too much for an int.
    for (int i = 0; i < 200000; ++i) bytes += static_cast<char>(static_cast<long>(i) * i >> 3);
    for (const std::string& block : {bytes, bytes.substr(0, 2500), std::string()}) {
        const fs::path whole = platform::DataFolder::Path / "whole",
                       parts = platform::DataFolder::Path / "parts";
        ZipUtil::CompressBytesToFile(block, whole, 1);
        auto packing = ZipUtil::CoCompressFile(block, parts);
        int frames = 1;
        for (; !packing.IsDone(); ++frames) scheduler.RunFrame(0.02);
        // Packing handles 1024 bytes a frame, and its first portion is done in the call itself,
        // hence the count from 1. 200000 bytes take 195 + 1 = 196, 2500 take 2 + 1 = 3, and an
        // empty block is done at once.
        EXPECT_EQ(frames, static_cast<int>(block.size() / 1024) + 1);
        for (const fs::path& file : {whole, parts}) {
            EXPECT_EQ(ZipUtil::DecompressBytesFromFile(file), block);
            // Not empty at first, so that for the empty block the callback really has to deliver
            // an empty text.
            std::string unpacked = "nothing";
            auto unpacking = ZipUtil::CoDecompressBytes(*base::ReadFile(file),
                                                        [&](const std::string& text) { unpacked = text; });
            while (!unpacking.IsDone()) scheduler.RunFrame(0.02);
            EXPECT_EQ(unpacked, block);
        }
    }
}

TEST_F(KeptFilesTest, AContainerFromOutsideCannotAskForAnyAmountOfMemory) {
    ZipUtil::CompressBytesToFile("some words", platform::DataFolder::Path / "file", 9);
    std::string container = *base::ReadFile(platform::DataFolder::Path / "file");
    // The length is stored in front, so a container without its end still gives the 10 characters
    // of "some words", here as zeros, and does not throw.
    EXPECT_EQ(ZipUtil::DecompressBytes(container.substr(0, container.size() - 20)), std::string(10, '\0'));
    // The fourth byte is the highest of the length. 0x7F turns 10 into 2130706442, which must be
    // refused before that much memory is requested.
    container[3] = '\x7F';
    EXPECT_THROW(ZipUtil::DecompressBytes(container), std::runtime_error);
    container[3] = '\xFF';  // negative
    EXPECT_THROW(ZipUtil::DecompressBytes(container), std::runtime_error);
    // Too short even to hold the length.
    EXPECT_THROW(ZipUtil::DecompressBytes("ab"), std::runtime_error);
}

TEST_F(KeptFilesTest, OnlyFoldersOfOlderVersionsGo) {
    const fs::path folder = platform::DataFolder::Path / "Language";
    for (const char* name : {"1", "2", "3", "4", "abc"}) fs::create_directories(folder / name / "inside");
    // 3 is the current version: 1 and 2 go together with what is inside them, the newer 4 stays,
    // and so does abc, which is no version number.
    RemoveOldCacheFolders(folder, 3);
    std::vector<std::string> left;
    for (const auto& entry : fs::directory_iterator(folder)) left.push_back(entry.path().filename());
    EXPECT_THAT(left, testing::UnorderedElementsAre("3", "4", "abc"));
}

}  // namespace
