/*
 * Unpacks a tar archive held in memory into a folder that appears as a whole or not at all. The
 * files are first written to a neighbouring folder ending in ".part", where the caller's check can
 * look at them, and a rename then puts them in place. Names and sizes in the headers are tested
 * before they are used for a path or a length.
 */
#include "game/assets/archive.h"

#include <algorithm>
#include <charconv>
#include <fstream>
#include <stdexcept>

namespace QX {

bool IsPlainName(std::string_view name, bool withDots) {
    const auto isPlain = [withDots](char letter) {
        return (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z') ||
               (letter >= '0' && letter <= '9') || letter == '_' || letter == '-' ||
               (withDots && letter == '.');
    };
    // Without separators and without a leading dot, a name can be neither "..", nor a path, nor a
    // hidden file.
    return !name.empty() && name.front() != '.' && std::ranges::all_of(name, isPlain);
}

// A tar archive is a row of blocks: a header, the file's bytes filled up to whole blocks, the next header.
static constexpr std::size_t BlockSize = 512;

// A name that fills its whole field has no closing zero; find then gives npos, and substr returns
// the full field.
static std::string_view TextOf(std::string_view field) {
    return field.substr(0, field.find('\0'));
}

// The size is written in octal digits: "00000001750" is 1000 bytes.
static std::size_t SizeOf(std::string_view header) {
    const std::string_view digits = header.substr(124, 11);
    std::size_t size = 0;
    const auto [end, error] = std::from_chars(digits.begin(), digits.end(), size, 8);
    if (error != std::errc()) throw std::runtime_error("an archive's file has no size");
    return size;
}

static void UnpackFiles(std::string_view archive, const std::filesystem::path& folder) {
    const std::size_t wholeSize = archive.size();
    // A block that begins with a zero byte has no name and marks the end of the archive.
    while (archive.size() >= BlockSize && archive.front() != '\0') {
        const std::string_view header = archive.substr(0, BlockSize);
        const std::string_view name = TextOf(header.substr(0, 100));
        const std::size_t size = SizeOf(header);
        // Type '0' or a zero byte means a regular file; folders and links are refused.
        if ((header[156] != '0' && header[156] != '\0') || !IsPlainName(name, true))
            throw std::runtime_error("an archive holds more than plain files");
        archive.remove_prefix(BlockSize);
        if (size > archive.size()) throw std::runtime_error("an archive ends too early");
        std::ofstream file(folder / name, std::ios::binary);
        file.write(archive.data(), static_cast<std::streamsize>(size));
        // A stream that failed to open or to write stays failed, so this one test covers all three
        // steps.
        if (!file.flush()) throw NotWritten("an archive's file cannot be written");
        // 1000 bytes take two blocks, (1000 + 511) / 512 * 512 = 1024. The minimum keeps the step
        // inside the text when the filling of the last file is cut off; the test after the loop
        // then refuses the archive.
        archive.remove_prefix(std::min(archive.size(), (size + BlockSize - 1) / BlockSize * BlockSize));
    }
    if (archive.size() < BlockSize)
        throw std::runtime_error("an archive ends too early");  // without its last block
    // Nothing was consumed, so the very first block was already the end mark.
    if (archive.size() == wholeSize) throw std::runtime_error("an archive is empty");
}

void Unpack(std::string_view archive, const std::filesystem::path& folder,
            const std::function<void(const std::filesystem::path& files)>& check) {
    const std::filesystem::path unfinished = folder.string() + ".part";
    try {
        std::filesystem::remove_all(unfinished);
        std::filesystem::create_directories(unfinished);
        UnpackFiles(archive, unfinished);
        if (check) check(unfinished);
        // The old folder has to go first, as a rename cannot replace a folder that still holds
        // files.
        std::filesystem::remove_all(folder);
        std::filesystem::rename(unfinished, folder);
    } catch (const std::filesystem::filesystem_error& fault) {
        std::error_code ignored;
        // With an error code this clean-up cannot throw, so the first failure is the one that gets
        // reported.
        std::filesystem::remove_all(unfinished, ignored);
        throw NotWritten(fault.what());
    } catch (...) {
        std::filesystem::remove_all(unfinished);
        throw;
    }
}

}  // namespace QX
