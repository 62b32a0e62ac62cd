/*
 * Runs the single checks in order and gathers what they find in one sorted set, where equal
 * messages fall together. Checks that can do without the tables come first, so that they still
 * report when the tables cannot be loaded. Faults that belong to a table are gathered apart and
 * turned into text by Tell.
 */
#include "check_content/check_content.h"

#include "base/json.h"
#include "base/read_file.h"
#include "check_content/checks.h"
#include "game/data/load_game_data.h"
#include "game/data/save/friends_data_local.h"

namespace QX {

void Tell(const TableFaults& found, ContentFaults& faults) {
    for (const TableFault& fault : found) {
        std::string text = "tables/" + fault.Table + ".json: ";
        // A place of "-" names nothing and is left out: table Shop, row Coins_1 and column "-"
        // give "tables/Shop.json: Coins_1: " and the message.
        for (const std::string& place : {fault.Row, fault.Column})
            if (place != "-") text += place + ": ";
        faults.insert(text + fault.Message);
    }
}

static void CheckVillagers(const std::filesystem::path& content, ContentFaults& faults) {
    const std::string name = "friends/FakeFriendsList.json";
    try {
        // The list itself is thrown away; only the reading matters. A file that cannot be read
        // counts as empty text.
        base::FromJson<std::vector<DataFakeFriend>>(base::ReadFile(content / name).value_or(""),
                                                    {.Strict = true, .Source = name});
    } catch (const base::JsonError& fault) {
        faults.insert(fault.what());
    }
}

static bool LoadTables(const std::filesystem::path& content, ContentFaults& faults) {
    try {
        // Faults that the loading returns still leave tables to check, so the answer is true; only
        // an exception ends the check early.
        Tell(LoadGameData(content), faults);
        return true;
    } catch (const std::exception& fault) {
        faults.insert(std::string("tables/") + fault.what());
        return false;
    }
}

ContentFaults CheckContent(const ContentFolders& folders) {
    ContentFaults faults;
    const ContentFiles files = ReadFiles(folders.Content, faults);
    CheckTemplates(folders, faults);
    CheckVillagers(folders.Content, faults);
    CheckSounds(folders, faults);
    if (!LoadTables(folders.Content, faults)) return faults;
    CheckComponents(files, faults);
    CheckBoards(files, faults);
    CheckTerms(folders, files, faults);
    CheckPictures(folders, faults);
    TableFaults found;
    CheckNamesInTables(folders.Content, found);
    CheckStory(found);
    CheckShop(found);
    CheckReach(found);
    Tell(found, faults);
    return faults;
}

}  // namespace QX
