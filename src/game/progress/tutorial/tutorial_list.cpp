/*
 * Sets up the whole course of lessons as one table. BuildSteps appends a step for each lesson that
 * the save does not list as done, and TutorialLessons::Initialize later starts them in that order,
 * so moving a row changes which lesson comes first. Rows refer to each other by their Step value,
 * in PreSolving and TakeUntil, and not by position. The talks after the opening of the board are
 * kept in a list of their own and started as they are created.
 */
#include "game/data/enums/item_names.h"
#include "game/data/save/user_data.h"
#include "game/progress/tutorial/board_steps.h"
#include "game/progress/tutorial/garden_steps.h"
#include "game/progress/tutorial/lobby_steps.h"
#include "game/progress/tutorial/reward_steps.h"
#include "game/progress/tutorial/tutorial_lessons.h"
#include "game/progress/tutorial/tutorial_manager.h"

namespace QX {

// All lessons of a new player, in the order in which they are shown when several are due.
void TutorialLessons::BuildSteps() {
    using Step = TutorialStep;
    using Funnel = FirstProgress;
    const TutorialServices services(scene_);

    // The in_place_type tag carries the class, as a lambda's template argument cannot be named in
    // a plain call. A lesson that is done is not created at all, so positions in steps_ differ
    // from player to player.
    const auto add = [&]<class T, class... Arguments>(std::in_place_type_t<T>, Step step,
                                                      Arguments&&... arguments) {
        if (!services.Data.Tutorial->GetStep(step).Value())
            steps_.push_back(std::make_unique<T>(services, step, std::forward<Arguments>(arguments)...));
    };
    // These wrappers exist for the braces: a list such as {.Terms = ...} has no type that add
    // could deduce, but it can initialize a TutorialOptions parameter. Rows that call add directly
    // have to write TutorialOptions{...} out.
    const auto merge = [&](Step step, ItemType item, TutorialOptions options) {
        add(std::in_place_type<TutorialStepMerge>, step, item, std::move(options));
    };
    const auto product = [&](Step step, int from, int end, TutorialOptions options) {
        add(std::in_place_type<TutorialStepProduct>, step, from, end, std::move(options));
    };
    const auto quest = [&](Step step, int id, TutorialOptions options) {
        add(std::in_place_type<TutorialStepQuestComplete>, step, id, std::move(options));
    };
    // The step is more than a key here: TutorialStepLobbyEpisode chooses by it between the window,
    // the purchase and the way back. A new LobbyDesign value would fall into the purchase branch.
    const auto lobby = [&](Step step, int id, TutorialOptions options) {
        add(std::in_place_type<TutorialStepLobbyEpisode>, step, id, std::move(options));
    };
    const auto goToLobby = [&](Step step, int id) {
        add(std::in_place_type<TutorialStepGoToLobby>, step, id,
            TutorialOptions{.Terms = {"TUTORIAL_GoToLobby"}});
    };

    // Of the milestones, Second_Unlock_Finished has no lesson: only one tool lies under a web.
    // clang-format off
    merge(Step::Merge_1_GardenToolBox01, ItemType::GardenToolbox_01, {.Terms = {"TUTORIAL_MergeGardenToolBox01"}, .Progress = Funnel::First_Merge_Finished});
    merge(Step::Merge_1_GardenToolBox02, ItemType::GardenToolbox_02, {.Terms = {"TUTORIAL_MergeGardenToolBox02"}, .Progress = Funnel::Second_Merge_Finished});
    merge(Step::Merge_1_GardenToolBox03, ItemType::GardenToolbox_03, {.Terms = {"TUTORIAL_MergeGardenToolBox03"}, .Progress = Funnel::Third_Merge_Finished});
    // Asks for the same item as Merge_1_GardenToolBox's later rounds of tools, GardenTool_01; the
    // Step alone keeps them apart in the save.
    merge(Step::Merge_1_GardenGloves01, ItemType::GardenTool_01, {.Terms = {"TUTORIAL_MergeGardenTools01"}, .Progress = Funnel::First_Unlock_Finished});
    // From here on the merges carry no Terms. Each names the step before it in PreSolving, and the
    // round shares one TakeUntil.
    merge(Step::Merge_2_GardenTool01, ItemType::GardenTool_01, {.PreSolving = Step::ProductItem2, .TakeUntil = Step::QuestClear1020, .Progress = Funnel::Second_Tutorial_Merge});
    merge(Step::Merge_2_GardenTool02, ItemType::GardenTool_02, {.PreSolving = Step::Merge_2_GardenTool01, .TakeUntil = Step::QuestClear1020});
    merge(Step::Merge_3_GardenTool01, ItemType::GardenTool_01, {.PreSolving = Step::ProductItem3, .TakeUntil = Step::QuestClear1030});
    // The number in the step's name is not the item's: this one takes GardenTool_01 a second time,
    // and only Merge_3_GardenTool03 takes GardenTool_02.
    merge(Step::Merge_3_GardenTool02, ItemType::GardenTool_01, {.PreSolving = Step::Merge_3_GardenTool01, .TakeUntil = Step::QuestClear1030});
    merge(Step::Merge_3_GardenTool03, ItemType::GardenTool_02, {.PreSolving = Step::Merge_3_GardenTool02, .TakeUntil = Step::QuestClear1030});

    product(Step::ProductItem1, 0, 1, {.Terms = {"TUTORIAL_ProductItem1"}, .Progress = Funnel::First_Generate_Finished});
    // Each range begins where the last one ended: 0 to 1, 1 to 3, then 3 to 7. Changing one end
    // means changing the next beginning. This is also the only row with a Start besides its
    // Progress.
    product(Step::ProductItem2, 1, 3, {.Terms = {"TUTORIAL_ProductItem2"}, .PreSolving = Step::Quest1000, .TakeUntil = Step::QuestClear1010, .Progress = Funnel::Second_Generate_Finished, .Start = Funnel::Second_Tutorial_Started});
    product(Step::ProductItem3, 3, 7, {.Terms = {"TUTORIAL_ProductItem2"}, .PreSolving = Step::Quest1010, .TakeUntil = Step::QuestClear1020, .Progress = Funnel::Third_Generate_Finished});
    quest(Step::Quest1000, 1000, {.Terms = {"TUTORIAL_MergeGardenTools02"}, .Progress = Funnel::First_Tutorial_Finished});
    quest(Step::Quest1010, 1010, {.Terms = {"TUTORIAL_MergeGardenTools03"}, .Progress = Funnel::Second_Quest_Finished});
    quest(Step::Quest1020, 1020, {.PreSolving = Step::QuestClear1010});

    // The same quest that TutorialStepGoToLobby::Look has as a fixed number; the two have to
    // change together.
    goToLobby(Step::GoToLobby, 1020);
    // All three lobby rows look at quest 1020, which is clear for all of them at once, so it is
    // PreSolving that puts them in a row: window, purchase, way back.
    lobby(Step::LobbyDesign1, 1020, {.Terms = {"TUTORIAL_LobbyDesign01"}});
    lobby(Step::LobbyDesign2, 1020, {.Terms = {"TUTORIAL_LobbyDesign03"}, .PreSolving = Step::LobbyDesign1});
    lobby(Step::LobbyDesign3, 1020, {.Terms = {"TUTORIAL_LobbyDesign04"}, .PreSolving = Step::LobbyDesign2});
    // Explains quest 1030 while it is open. If the player has cleared it by then, the step
    // finishes without a word.
    add(std::in_place_type<TutorialStepTask>, Step::Task01, 1030, TutorialOptions{.Terms = {"TUTORIAL_Tasks01"}, .PreSolving = Step::LobbyDesign3});
    // Who merged quickly has left one of the earlier items in the box.
    product(Step::ProductItem4, 0, 8, {.Terms = {"TUTORIAL_ProductItem2"}, .PreSolving = Step::Task01});
    quest(Step::Quest1030, 1030, {.PreSolving = Step::ProductItem4});
    goToLobby(Step::GoToLobby2, 1030);
    // The second visit has two rows and not three: the way back is tied to LobbyDesign3 and is not
    // taught again.
    lobby(Step::LobbyDesign4, 1030, {.Terms = {"TUTORIAL_LobbyDesign05"}});
    lobby(Step::LobbyDesign5, 1030, {.Terms = {"TUTORIAL_LobbyDesign06"}, .PreSolving = Step::LobbyDesign4});

    // These are the steps that TakeUntil names above, for 1010, 1020 and 1030. They may stand
    // below their users because the link is the Step value.
    add(std::in_place_type<TutorialStepQuestClear>, Step::QuestClear1000, 1000);
    add(std::in_place_type<TutorialStepQuestClear>, Step::QuestClear1010, 1010);
    add(std::in_place_type<TutorialStepQuestClear>, Step::QuestClear1020, 1020);
    add(std::in_place_type<TutorialStepQuestClear>, Step::QuestClear1030, 1030);
    add(std::in_place_type<TutorialStepStackItem>, Step::StackItemBlueChest01, ItemType::BlueChest_01);
    // Empty options are enough, as this lesson only points and never speaks.
    add(std::in_place_type<TutorialStepLevelUp>, Step::LevelUp, TutorialOptions());
    // This stream and the next tell the lesson when its feature is possible; the words are set in
    // the classes themselves.
    add(std::in_place_type<TutorialStepShopSale>, Step::UnlockShopSale, services.Manager.ObservableShopSale());
    add(std::in_place_type<TutorialStepShowClickInventory>, Step::UnlockShopInven, services.Manager.ObservableInventory());
    add(std::in_place_type<TutorialStepOpenChest>, Step::OpenChest, TutorialOptions{.Terms = {"TUTORIAL_Chest_open"}});
    // clang-format on

    // The flower garden's lessons come with its moments, whenever those are.
    const auto garden = [&]<class T, class... Arguments>(std::in_place_type_t<T>, Step step,
                                                         Arguments&&... arguments) {
        // Unlike add, the step serves only this test and is not handed to the constructor, so it
        // has to match the class in the row.
        if (!services.Data.Tutorial->GetStep(step).Value())
            steps_.push_back(std::make_unique<T>(services, std::forward<Arguments>(arguments)...));
    };
    garden(std::in_place_type<TutorialStepFlowerGardenFirstInGame>, Step::FlowerGarden_FirstInGame);
    garden(std::in_place_type<TutorialStepFlowerGardenFactoryFirstQuestReady>,
           Step::FlowerGarden_FactoryFirstQuestReady);
    garden(std::in_place_type<TutorialStepFlowerGardenFactoryFirstWork>, Step::FlowerGarden_FactoryFirstWork);
    garden(std::in_place_type<TutorialStepFlowerGardenSpawnMaxFlower>, Step::FlowerGarden_SpawnMaxFlower);
    // Arguments are evaluated before the lambda looks at the save, so the flower bag is resolved
    // even for a player who is done with this lesson.
    garden(std::in_place_type<TutorialStepFlowerGardenFactoryFirstInventory>,
           Step::FlowerGarden_FirstInventory, scene_.Resolve<IFlowerBag>().ObservableChanged());
}

// The first talks on the grounds ask for things that are made at the workbench.
void TutorialLessons::InitializeQuestDialogueAfterOpenBoard() {
    const TutorialServices services(scene_);
    const auto add = [&](int dialogueGroup, std::optional<FirstProgress> progress = {}) {
        afterTalks_.push_back(
            std::make_unique<TutorialStepDialogueAfterOpenBoard>(services, dialogueGroup, progress));
        // Started at once, while the steps wait for the loop in Initialize. No save is asked here,
        // so all four are created on each start outside the board editor.
        afterTalks_.back()->Initialize();
    };
    // Both groups report the same milestone; 201 and 202 pass an empty optional and so name none.
    add(101, FirstProgress::First_Tutorial_Started);
    add(102, FirstProgress::First_Tutorial_Started);
    add(201);
    add(202);
}

}  // namespace QX
