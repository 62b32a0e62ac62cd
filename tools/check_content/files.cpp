/*
 * Finds and strictly parses the JSON files of the content folders. Each parsed document is walked
 * with EachValue to find names that occur twice in one object, and the list is handed out sorted
 * by name. A file that fails to parse is told as a fault and left out.
 */
#include <algorithm>
#include <unordered_set>

#include "base/read_file.h"
#include "check_content/checks.h"

namespace QX {

// Visits a value before what it holds, down to values whose Size() is 0.
void EachValue(const base::JsonValue& value, const std::function<void(const base::JsonValue&)>& visit) {
    visit(value);
    for (std::size_t i = 0; i < value.Size(); ++i) EachValue(value.At(i), visit);
}

// Of two entries with one name the game reads only the last.
static void CheckNames(const base::JsonValue& value, ContentFaults& faults) {
    if (!value.IsObject()) return;
    // The views stay here after their entry is gone, so the keys must live in the document.
    std::unordered_set<std::string_view> names;
    for (std::size_t i = 0; i < value.Size(); ++i)
        if (const base::JsonValue entry = value.At(i); !names.insert(entry.Key()).second)
            faults.insert(entry.Path() + ": occurs twice");
}

ContentFiles ReadFiles(const std::filesystem::path& content, ContentFaults& faults) {
    ContentFiles files;
    // All these folders must exist: the iterator throws for a missing one, and the catch below
    // takes only JsonError.
    for (const char* folder : {"boards", "friends", "scenes", "sounds", "tables", "templates", "terms"})
        for (const auto& entry : std::filesystem::recursive_directory_iterator(content / folder)) {
            if (entry.path().extension() != ".json") continue;
            const std::string name = std::filesystem::relative(entry.path(), content);
            try {
                // The document is parsed before push_back begins, so a failure leaves no entry
                // without Text.
                files.push_back({name, std::make_unique<base::JsonDocument>(
                                           base::ReadFile(entry.path()).value_or(""),
                                           base::JsonReadOptions{.Strict = true, .Source = name})});
                EachValue(files.back().Text->Root(), [&](const auto& value) { CheckNames(value, faults); });
            } catch (const base::JsonError& fault) {
                faults.insert(fault.what());
            }
        }
    // Directories are listed in no fixed order; sorting gives the same order everywhere.
    std::ranges::sort(files, {}, &ContentFile::Name);
    return files;
}

}  // namespace QX
