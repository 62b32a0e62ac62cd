/*
 * Copies the project's content to a temporary folder, plants mistakes in the copy and expects
 * QX::CheckContent to tell of each one with its file and place. One test adds new files that are
 * wrong in themselves, the other alters existing tables and boards by regular expressions. Both
 * plant everything first, call Check once and then look for the expected messages with ExpectTold.
 * Further faults in the result do not fail a test. The paths "content" and "src/game" are
 * relative, so the tests must start in the project folder.
 */
#include <gtest/gtest.h>
#include <unistd.h>

#include <algorithm>
#include <fstream>
#include <regex>

#include "base/read_file.h"
#include "check_content/check_content.h"

namespace {

namespace fs = std::filesystem;

// A message fits when it begins with File and has Told somewhere after or within that beginning.
struct Fault {
    std::string File, Told;
};

// A screen and terms of the test's own, so that no edit of the real ones disturbs it.
const char* const Screen = R"({
    "name": "Planted", "childs": [],
    "components": [{"type": "Imag"}]})";
// InNewFiles names these components and children by their index, so a new one belongs at the end
// of its list; at the front it would shift the expected places. The first component carries three
// faults at once: an unknown sprite, the unknown field Colour, and a Color of four digits.
const char* const Parts = R"({
    "components": [
        {"type": "Image", "Sprite": "UI/Nothing", "Colour": "#FFFFFF", "Color": "#FFFF"},
        {"type": "Text", "Term": "Nothing", "FontSize": "46"},
        {"type": "UIView", "ViewName": "Planted", "Panel": "Panel/Nothing"},
        {"type": "PointerClickShowView", "ViewName": "Nothing"},
        {"type": "ActiveByQuestObj", "QuestDatas": [{"QuestId": 99999999}]},
        {"type": "CountBadge", "Of": "Nothing"}],
    "children": [
        {"use": "Widgets/Nothing"},
        {"use": "Widgets/Label", "set": {"Text": {"Text": "Hello"}, "Nothing:Text": {}}}]})";
// The repeated key is intended, and so is "kr", which leaves its term without a text for "ko".
// Font_Normal is expected to occur in another file as well, so the copied terms must keep a term
// of that name.
const char* const Terms = R"({
    "Planted_Unused": {"en": "a", "ko": "b"},
    "Planted_Half": {"en": "a", "kr": "b"},
    "Planted_Places": {"en": "{0}", "ko": "{1}"},
    "Planted_Twice": {"en": "a", "ko": "b"},
    "Planted_Twice": {"en": "a", "ko": "b"},
    "Font_Normal": {"en": "a", "ko": "b"}})";
// An entry fixes only as much of a message as it quotes: for components[5].Of that is the place,
// and the wording after it is free.
const Fault InNewFiles[]{
    {"templates/Planted.json", "childs: unknown key"},
    {"templates/Torn.json", "parse error at line 1"},
    {"templates/OutGame/Parts.json", "no sprite 'UI/Nothing'"},
    {"templates/OutGame/Parts.json", "Image has no such field"},
    {"templates/OutGame/Parts.json", "components[0].Color: expected a colour"},
    {"templates/OutGame/Parts.json", "components[1].Term: no term \"Nothing\""},
    {"templates/OutGame/Parts.json", "components[1].FontSize: expected a number"},
    {"templates/OutGame/Parts.json", "components[2].Panel: there is no object 'Panel/Nothing'"},
    {"templates/OutGame/Parts.json", "components[3].ViewName: no view \"Nothing\""},
    {"templates/OutGame/Parts.json", "QuestId: no row 99999999"},
    {"templates/OutGame/Parts.json", "components[5].Of: "},
    {"templates/OutGame/Parts.json", "children[0].use: there is no template 'Widgets/Nothing'"},
    {"templates/OutGame/Parts.json", "children[1].set.Text.Text: a text in one language"},
    {"templates/OutGame/Parts.json", "children[1].set.Nothing:Text: there is no object 'Nothing'"},
    {"terms/planted.json", "Planted_Unused: nothing shows it"},
    {"terms/planted.json", "Planted_Half: no text for ko"},
    {"terms/planted.json", "Planted_Places: ko has other {places}"},
    {"terms/planted.json", "Planted_Twice: occurs twice"},
    {"terms/planted.json", "Font_Normal: also in"},
};

// What an author may get wrong in any row: each match of the pattern is replaced.
struct Mistake {
    // In Wrong, $1 stands for the first group of Pattern: "DiamondCost": 20 becomes "DiamondCost":
    // "20", a text where a number belongs.
    std::string File, Pattern, Wrong;
    // Its file can differ from the one altered, because a broken reference may show at its other
    // end: emptying AfterCustomQuest in ChangeableObject.json is told for CustomQuest.json.
    Fault Told;
};
// All entries go into the same copy, one after the other, so a pattern has to match what the
// entries before it left of the file, and no mistake may hide another. The dialogue entry turns
// the key Talk_7_2 into Talk_7_99, for example; the gap is then expected to be told at the line
// ending in _3.
const Mistake Mistakes[]{
    {"tables/Shop_InApp.json",
     R"("ItemIcon": "\w+")",
     R"("ItemIcon": "Nothing")",
     {"tables/Shop_InApp.json", "ItemIcon: no picture \"Nothing\""}},
    {"tables/Shop.json",
     R"("TabID": "\w+")",
     R"("TabID": "Nowhere")",
     {"tables/Shop.json", "TabID: no tab \"Nowhere\""}},
    {"tables/FlashSale.json",
     R"("CoinCost": \d+)",
     R"("CoinCost": -1)",
     {"tables/FlashSale.json", "CoinCost: -1 is below 0"}},
    {"tables/FlashSale.json",
     R"("DiamondCost": (\d+))",
     R"("DiamondCost": "$1")",
     {"tables/FlashSale.json", "DiamondCost: expected a whole number, found a text"}},
    {"tables/FlashSale.json",
     "AppearStartLevel",
     "ApearStartLevel",
     {"tables/FlashSale.json", "ApearStartLevel: no such column"}},
    {"tables/ReachingProduct.json",
     R"("Items": \["\w+")",
     R"("Items": ["Nothing")",
     {"tables/ReachingProduct.json", "Items: no item \"Nothing\""}},
    {"tables/NormalQuest.json",
     R"("NeedItem": \["\w+")",
     R"("NeedItem": ["HalloweenXP_01")",
     {"tables/NormalQuest.json", "NeedItem: nothing brings the player a HalloweenXP_01"}},
    {"tables/NormalQuest.json",
     R"("MinMaxLevel": \[[\d, ]+\])",
     R"("MinMaxLevel": [999])",
     {"tables/NormalQuest.json", "MinMaxLevel: nobody reaches this level"}},
    {"tables/CustomQuest.json",
     R"("OpenDialogue": \d+)",
     R"("OpenDialogue": 99999999)",
     {"tables/CustomQuest.json", "OpenDialogue: no dialogue 99999999"}},
    {"tables/ChangeableObject.json",
     R"("AfterCustomQuest": \[[\d, ]+\])",
     R"("AfterCustomQuest": [])",
     {"tables/CustomQuest.json", "no AfterCustomQuest of tables/ChangeableObject.json opens it"}},
    {"tables/LocalEvent.json",
     R"("MarkAreaKey": "\w+")",
     R"("MarkAreaKey": "Nowhere")",
     {"tables/LocalEvent.json", "MarkAreaKey: there is no"}},
    {"tables/Cutscene.json", R"("cid": 4)", R"("cid": 5)", {"tables/EpisodeList.json", "id: no epilogue"}},
    {"tables/Episode.json",
     R"("iconPos": \[-?\d+)",
     R"("iconPos": [5000)",
     {"tables/Episode.json", "is drawn for another iconPos"}},
    {"tables/Episode.json",
     R"("rewardXp": \d+)",
     R"("rewardXp": -1)",
     {"tables/Episode.json", "rewardXp: -1 is below 0"}},
    {"tables/Item.json",
     R"("Merge": "Butterfly_06")",
     R"("Merge": "")",
     {"tables/Item.json", "nothing brings the player a Butterfly_06"}},
    {"tables/ItemCategory.json",
     R"("Butterfly": )",
     R"("Buterfly": )",
     {"tables/Item.json", "Type: no row Butterfly in tables/ItemCategory.json"}},
    {"tables/Dialogue.json",
     R"("(Talk_\d+)_2": )",
     R"("$1_99": )",
     {"tables/Dialogue.json", "_3: Index: no line Talk_"}},
    {"boards/board_main.json",
     R"("ItemType": \d+)",
     R"("ItemType": 999)",
     {"boards/board_main.json", "[0][0]: no item 999"}},
    {"boards/board_lemontree.json",
     R"("CreateTime": "[^"]+")",
     R"("CreateTime": "2024-01-01T08:00:00")",
     {"boards/board_lemontree.json", "the same CreateTime as"}},
    {"boards/board_flowergarden.json",
     "CreateTime",
     "CreatedTime",
     {"boards/board_flowergarden.json", "CreatedTime: unknown member"}},
    {"friends/FakeFriendsList.json",
     "AppearType",
     "ApearType",
     {"friends/FakeFriendsList.json", "ApearType: unknown member"}},
};

class PlantedMistakes : public testing::Test {
  protected:
    PlantedMistakes() {
        // An interrupted run may have left a folder of the same name, and copying onto files that
        // exist would fail.
        fs::remove_all(folder_);
        fs::create_directories(folder_);
        // These are real copies because Plant and Write change files in them.
        for (const char* part : {"boards", "friends", "scenes", "sounds", "tables", "templates", "terms"})
            fs::copy(fs::path("content") / part, folder_ / part, fs::copy_options::recursive);
        // No test writes to the art, so a link will do. Its target must be absolute, since a
        // relative one would be looked up from the temporary folder.
        fs::create_directory_symlink(fs::absolute("content/art"), folder_ / "art");
    }
    // remove_all does not follow links: it deletes the link to the art and leaves the art itself
    // in place.
    ~PlantedMistakes() override { fs::remove_all(folder_); }

    // Replaces the whole file but creates no folders, so templates/OutGame has to come with the
    // copied content.
    void Write(const std::string& file, const std::string& text) { std::ofstream(folder_ / file) << text; }
    void Plant(const Mistake& mistake) {
        // A file that cannot be read counts as empty; no pattern matches then, and the expectation
        // below reports it.
        const std::string right = base::ReadFile(folder_ / mistake.File).value_or("");
        const std::string wrong = std::regex_replace(right, std::regex(mistake.Pattern), mistake.Wrong);
        // When the content has moved on and the pattern matches nothing, this says so directly,
        // instead of leaving only a missing message to puzzle over.
        EXPECT_NE(wrong, right) << mistake.File << " has no " << mistake.Pattern;
        Write(mistake.File, wrong);
    }
    // The content is the altered copy, while src/game is the project's own folder. Each call
    // replaces the faults of the one before.
    void Check() { faults_ = QX::CheckContent({folder_, BAKED, "src/game"}); }
    void ExpectTold(const Fault& fault) const {
        const bool isTold = std::ranges::any_of(faults_, [&](const std::string& told) {
            return told.starts_with(fault.File) && told.find(fault.Told) != std::string::npos;
        });
        EXPECT_TRUE(isTold) << fault.File << ": " << fault.Told;
    }

    // The process number keeps test processes that run at the same time out of each other's
    // folders. The name is set before the constructor's body, which already uses it.
    fs::path folder_ = fs::path(testing::TempDir()) / ("content_" + std::to_string(getpid()));
    QX::ContentFaults faults_;
};

}  // namespace

TEST_F(PlantedMistakes, InScreensAndTermsAreToldWithTheirPlaces) {
    Write("templates/Planted.json", Screen);
    // A lone brace is JSON that ends too early, which must be told as a parse error and not stop
    // the check of the other files.
    Write("templates/Torn.json", "{");
    Write("templates/OutGame/Parts.json", Parts);
    Write("terms/planted.json", Terms);
    Check();
    for (const Fault& fault : InNewFiles) ExpectTold(fault);
}

TEST_F(PlantedMistakes, InTablesAndBoardsAreToldWithTheirPlaces) {
    // One check of the whole content then serves all entries.
    for (const Mistake& mistake : Mistakes) Plant(mistake);
    Check();
    for (const Mistake& mistake : Mistakes) ExpectTold(mistake.Told);
}
