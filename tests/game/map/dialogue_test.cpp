/*
 * Plays stories on the grounds line by line and checks their order, answers, errands, waiting
 * times and survival of a killed game. DialogueTest adds small groups of its own to a copy of the
 * tables, requests them from the DialogueManager and taps through the view, while a subscription
 * collects the groups reported as finished. CutOffTest uses a scene from the game's own tables and
 * kills or restarts the game between lines, so that the story can go on only from what was saved.
 */
#include <filesystem>
#include <fstream>

#include "base/read_file.h"
#include "engine/ui/view.h"
#include "game/data/save/quest_local.h"
#include "game/data/tables/load_tables.h"
#include "game/map/objects/grounds_changes.h"
#include "game/map/story/dialogue_manager.h"
#include "game/map/story/ui_view_full_dialogue.h"
#include "game/ui/hud/lesson/tutorial_hands.h"
#include "game/ui/neighbours.h"
#include "game/ui/screen_manager.h"
#include "tests/game/map/grounds_test.h"

namespace QX {
namespace {

// Group 9001: a line, a choice that leads to 9002 or 9003, each of which opens an errand. Told once. Group
// 9004: one line, every 24 hours.
constexpr const char* Lines = R"(,
  "Talk_9001_1": {"Group": 9001, "Index": 1, "CoolTime": -1, "CanSkip": true, "DescriptionKey": "Talk_300_1"},
  "Talk_9001_2_0": {"Group": 9001, "Index": 2, "SelectingGroup": 9002, "DescriptionKey": "Talk_300_1"},
  "Talk_9001_2_1": {"Group": 9001, "Index": 2, "SelectingGroup": 9003, "DescriptionKey": "Talk_300_1"},
  "Talk_9002_1": {"Group": 9002, "Index": 1, "OpenQuest": [36010], "DescriptionKey": "Talk_300_1"},
  "Talk_9003_1": {"Group": 9003, "Index": 1, "OpenQuest": [36590], "DescriptionKey": "Talk_300_1"},
  "Talk_9004_1": {"Group": 9004, "Index": 1, "CoolTime": 24, "DescriptionKey": "Talk_300_1"}
})";
constexpr int Choice = 9001, SecondAnswer = 9003, Daily = 9004;
constexpr int FirstErrand = 36010, SecondErrand = 36590;

class DialogueTest : public GroundsTest {
  protected:
    DialogueTest() { UseLines(); }
    // The tables outlive the test, so the usual ones are loaded again for whatever runs next.
    ~DialogueTest() override { LoadTables("content/tables"); }
    void UseLines() {
        const std::filesystem::path folder = game.DataFolder() + "/tables";
        using std::filesystem::copy_options;
        std::filesystem::copy("content/tables", folder,
                              copy_options::recursive | copy_options::overwrite_existing);
        const std::string lines = base::ReadFile("content/tables/Dialogue.json").value();
        // Cuts the last brace off the file and puts the new lines in its place. They begin with a
        // comma and bring their own brace, so {"a": 1} becomes {"a": 1, ... }.
        std::ofstream(folder / "Dialogue.json") << lines.substr(0, lines.rfind('}')) << Lines;
        LoadTables(folder);
    }
    DialogueManager& Dialogues() { return *OutGame::Instance->dialogueManager; }
    // Asks for a group the way the game does. If a story is already running, the new one waits
    // behind it.
    void Request(int group, bool force = false) {
        base::Start(OutGame::Instance->GetLife(), Dialogues().StartDiaglogue(group, force));
        game.Advance(1);
    }
    void Next() {  // finishes the writing, and goes on
        UIViewFullDialogue::Instance->OnClickDialogue();
        UIViewFullDialogue::Instance->OnClickDialogue();
        game.Advance(1);
    }
    static bool IsOpen(int quest) { return UserData::Instance->Quest->Opened.Contains(quest); }
    static bool IsTold(int group, int index) {
        return UIViewFullDialogue::Instance->CheckCurrentDialogue(group, index);
    }

    std::vector<int> finished;
    // Declared after the list, so it is destroyed first and no message can reach a list that is
    // gone.
    base::Subscription hearing = base::Receive<DialogueFinish>().Subscribe(
        [this](const DialogueFinish& message) { finished.push_back(message.Group); });
};

TEST_F(DialogueTest, AnAnswerLeadsToItsOwnGroupAndOpensOnlyItsErrand) {
    Request(Choice);
    EXPECT_TRUE(IsTold(Choice, 1));
    Next();
    Next();  // a tap is no answer
    ASSERT_NE(game.Find("UIItem_Dialogue"), nullptr);
    UIViewFullDialogue::Instance->OnClickSelectable(1);
    // The chosen answer is first told as a line of its own; going on from it leads to its group.
    Next();
    EXPECT_TRUE(IsTold(SecondAnswer, 1));
    // The errand belongs to the line being told and opens when the player goes on from it.
    EXPECT_FALSE(IsOpen(SecondErrand));
    Next();
    EXPECT_FALSE(OutGame::Instance->dialogueManager->IsRunning());
    EXPECT_TRUE(IsOpen(SecondErrand));
    EXPECT_FALSE(IsOpen(FirstErrand));
    // Group 9001 passed into 9003 without ending the talk, so it is not reported itself.
    EXPECT_EQ(finished, std::vector{SecondAnswer});
    Request(Choice);  // it is told once
    EXPECT_FALSE(OutGame::Instance->dialogueManager->IsRunning());
}

TEST_F(DialogueTest, AnotherStoryFollowsInTheSameViewAndRestsForItsHours) {
    Request(Choice);
    Request(Daily);
    // Asked for twice while the other story runs, but it is told once: a single Next ends it
    // below.
    Request(Daily);
    Next();
    UIViewFullDialogue::Instance->OnClickSelectable(0);
    Next();
    Next();
    EXPECT_TRUE(IsTold(Daily, 1));
    // Group 9002 is through, but the talk goes on in the same view, so no finish has been sent
    // yet.
    EXPECT_TRUE(finished.empty());
    Next();
    EXPECT_EQ(finished, std::vector{Daily});
    EXPECT_TRUE(IsOpen(FirstErrand));
    PassHours(23);
    Request(Daily);
    EXPECT_FALSE(OutGame::Instance->dialogueManager->IsRunning());
    // Together 24.1 hours, just over the 24 that the line has to rest.
    PassHours(1.1);
    Request(Daily);
    EXPECT_TRUE(IsTold(Daily, 1));
}

TEST_F(DialogueTest, AtABoardItWaitsForThePlayersReturn) {
    ScreenManager::Instance->TransitionInGame();
    game.Advance(3);
    Request(Choice);
    // The story is accepted and counts as running, though its view stays away until the grounds
    // are back.
    EXPECT_TRUE(OutGame::Instance->dialogueManager->IsRunning());
    EXPECT_FALSE(UIViewFullDialogue::Instance->IsShown());
    ScreenManager::Instance->TransitionLobby(LobbyPlace::Grounds);
    game.Advance(3);
    EXPECT_TRUE(IsTold(Choice, 1));
}

// The back key, a tap on nothing and a view from elsewhere cannot end it.
TEST_F(DialogueTest, AViewThatCoversItGivesItBack) {
    Request(Choice);
    game.Back();
    game.Advance(1);
    EXPECT_TRUE(IsTold(Choice, 1));
    engine::UIView::ShowByName("ExitGame");
    game.Advance(1);
    game.Back();
    game.Advance(1);
    EXPECT_TRUE(IsTold(Choice, 1));
    Next();
    UIViewFullDialogue::Instance->OnClickSelectable(1);
    // Covers the view right after an answer was chosen, which must not be lost when the view
    // returns.
    engine::UIView::ShowByName("ExitGame");
    game.Advance(1);
    game.Back();
    game.Advance(1);
    Next();
    EXPECT_TRUE(IsTold(SecondAnswer, 1));
}

class CutOffTest : public GroundsTest {
  protected:
    static constexpr int Scene = 200, SecondErrand = 5101;

    void Request() {
        base::Start(OutGame::Instance->GetLife(),
                    OutGame::Instance->dialogueManager->StartDiaglogue(Scene, false));
        game.Advance(1);
    }
    // More than one entry means that the player has to choose between answers.
    static DialogueLine Told() { return OutGame::Instance->dialogueManager->GetDatas(); }
    void Kill() {
        game.Kill();
        game.EnterGrounds();
        game.Advance(1);
    }
};

// Every round kills the game first and then reads the line it comes back with, so a line lost or
// told twice shows in the list.
TEST_F(CutOffTest, AGameKilledAtEveryLineStillTellsAllOfItOnce) {
    Request();
    std::vector<std::string> told;
    // Twenty is a bound for a story that never ends; nine lines are expected.
    for (int taps = 0; taps < 20; ++taps) {
        Kill();
        if (!OutGame::Instance->dialogueManager->IsRunning()) break;
        ASSERT_FALSE(Told().empty());
        told.push_back(Told().front()->DescriptionKey);
        if (Told().size() > 1)
            UIViewFullDialogue::Instance->OnClickSelectable(1);
        else
            OutGame::Instance->dialogueManager->NextLine();
    }
    // Talk_200_6_0 is the first entry of the choice. The second answer is taken, so Talk_200_6_1
    // follows as a line, and then its group 202.
    const std::vector<std::string> all{"Talk_200_1",   "Talk_200_2", "Talk_200_3",
                                       "Talk_200_4",   "Talk_200_5", "Talk_200_6_0",
                                       "Talk_200_6_1", "Talk_202_1", "Talk_202_2"};
    EXPECT_EQ(told, all);
    const UserData& user = *UserData::Instance;
    EXPECT_TRUE(user.Quest->Opened.Contains(SecondErrand));
    EXPECT_TRUE(user.DialogueData->IsCompletedOneTime(Scene));
    // Once the scene is through, nothing of its progress may stay in the save.
    EXPECT_TRUE(user.DialogueData->Scenes.empty());
}

TEST_F(CutOffTest, ASceneThatAnEarlierVersionLostIsToldAgain) {
    // Sets the mark of a told scene without the errand that telling it would open. The scene then
    // begins again at its first line.
    UserData::Instance->DialogueData->AddCompletedOneTime(Scene);
    game.Restart();
    game.EnterGrounds();
    game.Advance(1);
    ASSERT_EQ(Told().size(), 1u);
    EXPECT_EQ(Told().front()->DescriptionKey, "Talk_200_1");
}

TEST_F(CutOffTest, AnErrandChangesTheGroundsBeforeThePlayersEyes) {
    ScreenManager::Instance->TransitionInGame();
    game.Advance(3);
    UserData::Instance->Quest->Completed.Add(5001);
    game.Restart();
    game.Advance(4);
    // The errand was completed away from the grounds, so its change is kept back until the player
    // can watch it.
    EXPECT_TRUE(GroundsChanges::IsUnseen(*UserData::Instance, 5001));
    game.EnterGrounds();
    game.Advance(3);
    EXPECT_EQ(game.Objects("CoverBramble330"), "");
    EXPECT_EQ(TutorialHandClick::ShowId(), GroundsChanges::FreedBedHand);
    // Holding the freed bed is what the hand asks for, and so it goes away.
    game.Hold("Bed1", 0.8);
    game.Advance(1);
    EXPECT_FALSE(TutorialHandClick::IsShow());
}

}  // namespace
}  // namespace QX
