/*
 * Plays sixteen beds in the order of the story, each opening the way to the next. For each bed the
 * test plants, saves and starts the game again two days later, listens to the dialogue, fulfils
 * the wish, listens again and runs the errand that follows. Lay puts the needed items straight on
 * the main board, so no merging is played. The helpers use fatal assertions, which leave only the
 * helper itself, so the test asks after them whether it has to stop.
 */
#include <array>

#include "game/data/save/merge_board_local.h"
#include "game/data/save/merge_item_local.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/user_data.h"
#include "game/map/slots/change_object_manager.h"
#include "game/map/slots/custom_quest_manager.h"
#include "game/map/slots/ui_view_change_object.h"
#include "game/map/story/dialogue_manager.h"
#include "game/map/story/ui_view_full_dialogue.h"
#include "game/progress/quest/quest_manager.h"
#include "game/server/user_data_save_manager.h"
#include "tests/game/map/grounds_test.h"
#include "tests/support/scene_service.h"

namespace QX {
namespace {

// A bed is known by its area and index to the map and the quests, and by its object's name to the
// driver that holds a finger on it.
struct StoryBed {
    const char* area;
    int index;
    const char* name;
};
// In the order of the story; the wish n is that of the bed n, counted from 1.
constexpr std::array<StoryBed, 16> Beds{{{"FrontGate", 0, "Bed0"},
                                         {"FrontGate", 1, "Bed1"},
                                         {"Eaves", 0, "EavesBed0"},
                                         {"KitchenGarden", 0, "KitchenBed0"},
                                         {"KitchenGarden", 1, "KitchenBed1"},
                                         {"Pool", 0, "PoolBed0"},
                                         {"Pool", 1, "PoolBed1"},
                                         {"Eaves", 1, "EavesBed1"},
                                         {"LemonOrchard_1", 0, "OrchardBed0"},
                                         {"LemonOrchard_1", 1, "OrchardBed1"},
                                         {"Meadow", 0, "MeadowBed0"},
                                         {"FlowerGardenCustom", 0, "GardenBed0"},
                                         {"Terrarium", 0, "GlassBed0"},
                                         {"LongTable", 0, "TableBed0"},
                                         {"FrontGate", 2, "Bed2"},
                                         {"LongTable", 1, "TableBed1"}}};
// The quest that is marked as completed before the bed in the garden of its own is reached.
constexpr int WalledGarden = 36590;

// Plays the story from the first bed to the last, with a new start after each planting. The parameter is both
// the answer to every question and what is planted: something that grows, or what stays for good.
class StoryBedsTest : public GroundsTest, public testing::WithParamInterface<int> {
  protected:
    StoryBedsTest() { game.Advance(1); }

    // Items and counts belong together by position. The cells are filled from the upper corner of
    // the count, column 0 and row 0, and whatever lay there is replaced.
    void Lay(const std::vector<std::string>& items, const std::vector<int>& counts) {
        auto& cells = UserData::Instance->DictBoardLocals.At(MergeBoardIdent::Main)->BoardItems;
        int column = 0, row = 0;
        for (size_t i = 0; i < items.size(); ++i)
            for (int n = 0; n < counts.at(i); ++n, ++column) {
                // Rows are seven wide. With nine items, seven fill row 0 and the last two take
                // columns 0 and 1 of row 1.
                if (column == 7) column = 0, ++row;
                cells.At(column, row) =
                    MergeItemLocalFactory::CreateDefault(*base::EnumFromText<ItemType>(items[i]));
            }
    }
    void StartAgain() {
        // Saved first, or the restart would lose what was just planted. The clock is set before
        // the restart, so the game wakes up at the later time: 4 March after the first bed, 6
        // March after the second.
        UserDataSaveManager::Instance->Save();
        now_ = now_ + base::TimeSpan::FromDays(2);
        game.SetClock(now_);
        game.Restart();
        game.EnterGrounds();
    }
    void Plant(const StoryBed& bed) {
        game.EnterGrounds(bed.name);
        game.Hold(bed.name, 0.8);  // fails while anything lies over it
        game.Advance(1);
        ASSERT_TRUE(UIViewChangeObject::Instance->IsShown()) << bed.name;
        const auto* row = GameTables::Get<ChangeableObjectRow>(
            OutGame::Instance->mapManager->GetChangeable(bed.area, bed.index)->RowKey());
        // The answer 0 plants the variant 0, and the answer 1 plants the variant 2; the same index
        // picks the item and its count from the row.
        const int variant = GetParam() == 0 ? 0 : 2;
        Lay({row->NeedItemTypes.at(static_cast<size_t>(variant))},
            {row->NeedItemCounts.at(static_cast<size_t>(variant))});
        // The variant must be chosen before Change, which plants what was chosen last.
        ChangeObjectManager::Instance->SetChangeableInfo(variant);
        ChangeObjectManager::Instance->Change();
        game.Advance(1);
    }
    void Listen() {
        UIViewFullDialogue& view = *UIViewFullDialogue::Instance;
        for (int taps = 0; OutGame::Instance->dialogueManager->IsRunning(); ++taps) {
            // A story that goes round in circles would hang the test; after 60 steps of 0.4
            // seconds, 24 seconds in all, it fails instead.
            ASSERT_LT(taps, 60) << "a story does not end";
            // At this line the lesson is answered by holding a bed and not by a tap on the
            // dialogue. Going back then closes what the hold opened.
            if (view.CheckCurrentDialogue(DialogueManager::ChangeableTutorialGroup, 1)) {
                game.Hold("GardenBed3", 0.8);
                game.Advance(1);
                game.Back();
            } else if (game.Find("UIItem_Dialogue")) {
                view.OnClickSelectable(GetParam());
            } else {
                view.OnClickDialogue();
            }
            game.Advance(0.4);
        }
        game.Advance(1);
        // A story may end with the planting view open, and that would lie over the next bed.
        if (UIViewChangeObject::Instance->IsShown()) game.Back();
        game.Advance(1);
    }
    void RunErrand(int wish) {
        auto& quests = *UserData::Instance->Quest;
        // A wish leads to one of two errands: the wish 3 to 5003 or, if that is not open, to 5103.
        const int errand = quests.Opened.Contains(5000 + wish) ? 5000 + wish : 5100 + wish;
        ASSERT_TRUE(quests.Opened.Contains(errand)) << "the wish " << wish << " leads no further";
        const auto* row = GameTables::Get<NormalQuestRow>(errand);
        Lay(row->NeedItem, row->NeedItemCount);
        ASSERT_TRUE(SceneService<IMainQuests>().CompleteQuest(errand));
    }

  private:
    base::DateTime now_ = *base::DateTime::FromIsoText("2026-03-02T10:00:00");
};

TEST_P(StoryBedsTest, EveryBedLeadsToTheNext) {
    // A level set by hand, since the test gains none by playing and the story would otherwise
    // depend on that of the save.
    UserData::Instance->Level.SetValue(5);
    for (size_t i = 0; i < Beds.size(); ++i) {
        const int wish = static_cast<int>(i) + 1;
        SCOPED_TRACE("wish " + std::to_string(wish));
        // A new start reads the tables anew.
        const CustomQuestRow row = *GameTables::Get<CustomQuestRow>(wish);
        if (std::string_view(Beds[i].area) == "FlowerGardenCustom") {
            // This bed lies behind a quest outside the chain, so that is marked as completed and
            // the panel it brings is confirmed before planting.
            UserData::Instance->Quest->Completed.Add(WalledGarden);
            game.Advance(1);
            game.Tap("FlowerGardenOpen/Panel/ButtonOK");
            game.Advance(4);
        }
        Plant(Beds[i]);
        // A fatal failure inside Plant returns only from Plant; without this the test would go on
        // with a bed that was never planted.
        if (HasFatalFailure()) return;
        StartAgain();
        Listen();
        if (HasFatalFailure()) return;
        // The row was copied before the new start, so it is still good here although the tables
        // have been read again.
        Lay(row.NeedItem, row.NeedItemCount);
        ASSERT_TRUE(CustomQuestManager::Instance->CompleteQuest(wish, Beds[i].area, Beds[i].index));
        game.Advance(1);
        Listen();
        if (HasFatalFailure()) return;
        for (const int scene : {row.OpenDialogue, row.CompleteDialogue})
            EXPECT_TRUE(UserData::Instance->DialogueData->IsCompletedOneTime(scene)) << scene;
        // What grows is used up by the wish, so its bed is empty again; what stays for good still
        // has its entry.
        const bool stands =
            UserData::Instance->MapData->GetChangeable(Beds[i].area, Beds[i].index) != nullptr;
        EXPECT_EQ(stands, GetParam() == 1) << "only what stays for good is left";
        // Completing the errand is what brings the story to the next bed in the list.
        RunErrand(wish);
        if (HasFatalFailure()) return;
    }
}
// The whole story is played twice, once for each answer, as the answers lead to different plants
// and errands.
INSTANTIATE_TEST_SUITE_P(Ways, StoryBedsTest, testing::Values(0, 1));

}  // namespace
}  // namespace QX
