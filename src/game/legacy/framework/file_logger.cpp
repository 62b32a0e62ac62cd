/*
 * Appends timestamped records to log files in the data folder's cache/Log and replaces or reads
 * whole texts directly in the data folder. FileLog opens its file anew for each record, so no
 * handle or other state outlives a call.
 */
#include "game/legacy/framework/file_logger.h"

#include <fstream>
#include <stdexcept>

#include "base/clock.h"
#include "base/format.h"
#include "base/read_file.h"
#include "base/write_file.h"
#include "platform/data_folder.h"

namespace Legacy {

namespace fs = std::filesystem;

// Earlier runs began to count at 0 as well.
static void MoveAside(const fs::path& file) {
    // The empty path makes the loop run at least once. With error.txt.max0 and error.txt.max1
    // present, it stops at error.txt.max2.
    fs::path aside;
    for (int number = 0; aside.empty() || fs::exists(aside); ++number)
        aside = base::Format("{0}.max{1}", {file.string(), number});
    fs::rename(file, aside);
}

void Filelogger::FileLog(std::string_view message, const std::string& fileName) {
    const fs::path path = PathForTempLogFile(fileName);
    // The size is checked before the record is added, so a file may pass the limit by its last
    // record.
    if (fs::exists(path) && static_cast<std::int64_t>(fs::file_size(path)) > MaxFileSize) MoveAside(path);
    std::ofstream file(path, std::ios::app | std::ios::binary);
    file << base::Format("{0:yyyyMMdd HH:mm:ss.fff} ", {base::Clock::Now()}) << message << "\n" << std::flush;
    // A stream keeps its failed state, so this one check covers opening, writing and flushing.
    if (!file) throw std::runtime_error("cannot write " + path.string());
}

fs::path Filelogger::PathForTempLogFile(const std::string& fileName) {
    const fs::path folder = platform::DataFolder::Path / "cache" / "Log";
    fs::create_directories(folder);
    return folder / fileName;
}

void Filelogger::SaveFileToDocument(std::string_view text, const std::string& fileName) {
    const fs::path path = platform::DataFolder::Path / fileName;
    if (!base::ReplaceFile(path, text)) throw std::runtime_error("cannot write " + path.string());
}

std::string Filelogger::LoadFileFromDocument(const std::string& fileName) {
    return base::ReadFile(platform::DataFolder::Path / fileName).value_or("");
}

}  // namespace Legacy
