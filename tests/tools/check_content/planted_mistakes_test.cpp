#include <gmock/gmock.h>

#include <fstream>

#include "base/read_file.h"
#include "check_content/check_content.h"

namespace {

namespace fs = std::filesystem;

struct Mistake {
    std::string File, Right, Wrong;
    std::string Told;
    std::string Place = "";  // where it is told, when not in the same file
};

// Of each kind one, in places that don't disturb one another.
const Mistake Mistakes[]{
    // screens
    {"templates/Views/ExitGame.json", R"("ButtonYes": )", R"("ButonYes": )",
     "UIViewExitGame has no such field"},
    {"templates/Views/ExitGame.json", R"("Answer": "Panel/ButtonNo")", R"("Answer": "Panel/ButtonNoo")",
     "there is no object 'Panel/ButtonNoo'"},
    {"templates/Views/ExitGame.json", R"("UI/IconHome")", R"("UI/IconHouse")", "no sprite 'UI/IconHouse'"},
    {"templates/Views/ExitGame.json", R"("FontSize": 46)", R"("FontSize": "46")", "expected a number"},
    {"templates/Views/ExitGame.json", R"("ExitGame_Text")", R"("ExitGame_Txt")", "no term \"ExitGame_Txt\""},
    {"templates/Lobby/Badge.json", R"("QuestNoticeCompleteCount")", R"("QuestNoticeCount")",
     "there is no component 'QuestNoticeCount'"},
    {"templates/Views/BuyEnergy.json", R"("use": "Widgets/Panel")", R"("use": "Widgets/Pannel")",
     "there is no template 'Widgets/Pannel'"},
    {"templates/Lobby/Buttons.json", "]", "", "parse error at line"},
    {"templates/OutGame/Areas/LemonOrchard_1.json", R"("QuestId": 5)", R"("QuestId": 95)", "no row 95"},
    {"templates/Hud/Level.json", R"("ViewName": "PlayerLevel")", R"("ViewName": "Level")",
     "no view \"Level\""},
    {"templates/Views/Quest.json", R"("Term": ")", R"("Text": ")", "it needs a Term"},
    // terms
    {"terms/lobby.json", R"("ko": "나가기")", R"("kr": "나가기")", "ExitGame_Yes: no text for ko"},
    {"terms/lobby.json", R"("ExitGame_No")", R"("ExitGame_Nein")", "ExitGame_Nein: nothing shows it"},
    {"terms/common.json", "{0}일", "{1}일", "DurationInfo_Days: ko has other {places}"},
    {"terms/common.json", R"("Text_AlreadyOpen")", R"("Text_AlreadyOpened")",
     "Text_AlreadyOpened: nothing shows it"},
    {"terms/shop.json", R"("Toast_NotEnoughDiamonds")", R"("Toast_NotEnoughCoins")",
     "Toast_NotEnoughCoins: occurs twice"},
    // tables
    {"tables/Shop_InApp.json", R"("Diamonds_1": )", R"("Diamonds_0": )", "Diamonds_0: occurs twice"},
    {"tables/Shop_InApp.json", R"("Diamonds_tier1")", R"("Diamonds_tier0")", "no picture \"Diamonds_tier0\""},
    {"tables/FlashSale.json", R"("CoinCost": 40)", R"("CoinCost": -40)",
     "GardenTool_04: CoinCost: -40 is below 0"},
    {"tables/FlashSale.json", R"("CoinCost": 85)", R"("CoinCost": "85")",
     "GardenTool_05: CoinCost: expected"},
    {"tables/FlashSale.json", R"("AppearStartLevel")", R"("ApearStartLevel")",
     "ApearStartLevel: no such column"},
    {"tables/ReachingProduct.json", R"("GardenGloves_01"])", R"("GardenGlove_01"])",
     "no item \"GardenGlove_01\""},
    {"tables/NormalQuest.json", R"("NeedItem": ["GardenTool_05"])", R"("NeedItem": ["HalloweenXP_01"])",
     "100: NeedItem: nothing brings the player a HalloweenXP_01"},
    {"tables/CustomQuest.json", R"("3": {"Id": 3)", R"("93": {"Id": 93)", "93: Id: no AfterCustomQuest"},
    {"tables/CustomQuest.json", R"("OpenDialogue": 300)", R"("OpenDialogue": 301)",
     "2: OpenDialogue: no dialogue 301"},
    {"tables/Shop.json", R"("TabID": "DailyDeals")", R"("TabID": "DailyDeal")",
     "DailyDeals_0: TabID: no tab"},
    {"tables/LocalEvent.json", R"("LemonOrchard_1")", R"("LemonOrchard")", "Lemon: MarkAreaKey: there is no"},
    {"tables/NormalQuest.json", R"([2, 3, 4, 5, 6, 7], "NeedItem": ["GardenTool_04"])",
     R"([99], "NeedItem": ["GardenTool_04"])", "110: MinMaxLevel: nobody reaches this level"},
    // rooms and scenes
    {"tables/EpisodeList.json", R"("id": 10022)", R"("id": 10023)", "EP10022: id: nothing to furnish"},
    {"tables/Episode.json", R"([-66, 292, 0])", R"([66, 292, 0])",
     "1001101: slotID: \"10011010_img\" is drawn for another"},
    {"tables/Dialogue.json", R"("Talk_100_2": {"Key": "Talk_100_2", "Group": 100, "Index": 2)",
     R"("Talk_100_9": {"Key": "Talk_100_9", "Group": 100, "Index": 9)",
     "Talk_100_3: Index: no line Talk_100_2"},
    {"tables/Cutscene.json", R"("cid": 4001101)", R"("cid": 5001101)", "EP10011: id: no epilogue",
     "tables/EpisodeList.json"},
    {"tables/Cutscene.json", R"("cid": 4001102)", R"("cid": 5001102)", "EP10011: id: no epilogue",
     "tables/EpisodeList.json"},
    {"tables/Dialogue.json", R"("Expression": "IDLE")", R"("Expression": "Idle")", "Talk_100_1: Expression"},
    // boards
    {"boards/board_main.json", R"("ItemType": 32,)", R"("ItemType": 999,)", "[0][1]: no item 999"},
    {"boards/board_main.json", R"("Visibility")", R"("Visible")", "[0][0].Visible: unknown member"},
    {"boards/board_lemontree.json", R"(.0007919")", R"(.0063352")", "the same CreateTime as [0][0]"},
    {"friends/FakeFriendsList.json", R"("AppearType")", R"("ApearType")", "ApearType"},
};

class PlantedMistakes : public testing::Test {
  protected:
    PlantedMistakes() {
        fs::remove_all(folder_);
        for (const char* part : {"boards", "friends", "scenes", "sounds", "tables", "templates", "terms"}) {
            fs::create_directories(folder_);
            fs::copy(fs::path("content") / part, folder_ / part, fs::copy_options::recursive);
        }
        fs::create_directory_symlink(fs::absolute("content/art"), folder_ / "art");
    }
    ~PlantedMistakes() override { fs::remove_all(folder_); }

    void Plant(const Mistake& mistake) {
        std::string text = base::ReadFile(folder_ / mistake.File).value_or("");
        const std::size_t place = text.find(mistake.Right);
        ASSERT_NE(place, std::string::npos) << mistake.File << " has no " << mistake.Right;
        text.replace(place, mistake.Right.size(), mistake.Wrong);
        std::ofstream(folder_ / mistake.File) << text;
    }
    QX::ContentFaults Check() { return QX::CheckContent({folder_, BAKED, "src/game"}); }

    fs::path folder_ = fs::path(testing::TempDir()) / ("content_" + std::to_string(getpid()));
};

}  // namespace

TEST_F(PlantedMistakes, AreToldWithTheirPlaces) {
    for (const Mistake& mistake : Mistakes) Plant(mistake);
    const QX::ContentFaults faults = Check();
    for (const Mistake& mistake : Mistakes)
        EXPECT_THAT(faults, testing::Contains(testing::AllOf(
                                testing::StartsWith(mistake.Place.empty() ? mistake.File : mistake.Place),
                                testing::HasSubstr(mistake.Told))))
            << mistake.Wrong;
}
