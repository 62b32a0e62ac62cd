#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>

namespace Legacy {

// Text files of the earlier framework: records with their time, and whole texts that are kept between runs.
struct Filelogger {
    static constexpr const char* LogFileName = "error.txt";
    static constexpr const char* DebugLogFileName = "DebugLog.txt";
    // A longer one is moved aside before the next record.
    static constexpr std::int64_t MaxFileSize = 20'480'000;

    // Appends one record. A file that cannot be written is the caller's failure.
    static void FileLog(std::string_view message, const std::string& fileName);
    static void ErrorLog(std::string_view message) { FileLog(message, LogFileName); }
    static std::filesystem::path PathForTempLogFile(const std::string& fileName);

    static void SaveFileToDocument(std::string_view text,
                                   const std::string& fileName);           // throws when it cannot
    static std::string LoadFileFromDocument(const std::string& fileName);  // empty when there is none
};

}  // namespace Legacy
