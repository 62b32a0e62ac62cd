/*
 * Declares the parts of the content check and the parsed files they share. Parts that look at
 * files or folders write finished lines into ContentFaults, while those that look at table rows
 * add TableFaults, which Tell turns into such lines. ReadFiles supplies the documents, and the
 * caller must keep them while the parts use them.
 */
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "base/json_value.h"
#include "check_content/check_content.h"
#include "game/data/tables/table_fault.h"

// The parts of the check. Each adds what it finds.
namespace QX {

struct ContentFile {
    std::string Name;  // "tables/Shop.json"
    std::unique_ptr<base::JsonDocument> Text;

    // Compares only the beginning, so end the folder with a slash: "tables" would also fit a file
    // in "tables_old/".
    bool IsIn(std::string_view folder) const { return Name.starts_with(folder); }
};
using ContentFiles = std::vector<ContentFile>;

// Every file that is sound JSON.
ContentFiles ReadFiles(const std::filesystem::path& content, ContentFaults& faults);
void EachValue(const base::JsonValue& value, const std::function<void(const base::JsonValue&)>& visit);

void CheckTemplates(const ContentFolders& folders, ContentFaults& faults);
// These ask the loaded tables.
void CheckComponents(const ContentFiles& files, ContentFaults& faults);
void CheckNamesInTables(const std::filesystem::path& content, TableFaults& faults);
void CheckBoards(const ContentFiles& files, ContentFaults& faults);
void CheckTerms(const ContentFolders& folders, const ContentFiles& files, ContentFaults& faults);
void CheckPictures(const ContentFolders& folders, ContentFaults& faults);
void CheckSounds(const ContentFolders& folders, ContentFaults& faults);
void CheckStory(TableFaults& faults);
void CheckShop(TableFaults& faults);
void CheckReach(TableFaults& faults);

void Tell(const TableFaults& found, ContentFaults& faults);

}  // namespace QX
