/*
 * Tends the garden beds through the driver's touches and works out which items they still need.
 * Tend enters the grounds, hears out whatever is being told, grants complete wishes and then
 * plants empty beds. The last two steps add their needs to wanted_, which Wanted hands out by
 * garden. reached_ is kept from visit to visit and holds the beds whose planting view has opened
 * once.
 */
#include "tests/support/gardener.h"

#include <algorithm>
#include <string_view>
#include <vector>

#include "game/board/services/owned_items.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/map/map_area.h"
#include "game/map/map_manager.h"
#include "game/map/out_game.h"
#include "game/map/slots/changeable_press_interaction_obj.h"
#include "game/map/slots/custom_quest_manager.h"
#include "game/map/slots/ui_view_change_object.h"
#include "game/map/story/dialogue_manager.h"
#include "game/map/story/ui_view_full_dialogue.h"
#include "game/ui/lobby_places.h"
#include "game/ui/quest_progress.h"
#include "tests/support/game_driver.h"
#include "tests/support/scene_service.h"

using namespace QX;

// Does nothing while the door is shut, so Wanted then still answers with the needs of the last
// visit. wanted_ is emptied before GrantWishes and Plant because both only add to it.
void Gardener::Tend() {
    if (!SceneService<LobbyPlaces>().IsDoorOpen()) return;
    game_.EnterGrounds();
    Listen();
    wanted_.clear();
    GrantWishes();
    Plant();
}

void Gardener::Listen() {
    const UIViewFullDialogue& talk = *UIViewFullDialogue::Instance;
    // Stops after three rounds in a row without anything to touch, about a second and a half,
    // since a talk may pause between lines. The limit of 200 rounds ends the loop even if the talk
    // does not.
    for (int quiet = 0, lines = 0; quiet < 3 && lines < 200; ++lines) {
        const char* next = nullptr;
        for (const char* const touch :
             {"Selectable/UIItem_Dialogue", "FullDialogue/Skip", "FullDialogue/Touch"})
            if (!next && game_.Find(touch)) next = touch;
        if (OutGame::Instance->dialogueManager->IsRunning() &&
            talk.CheckCurrentDialogue(DialogueManager::ChangeableTutorialGroup, 1)) {
            game_.Hold("GardenBed3", 0.8);  // as the talk asks
            game_.Advance(1);
            game_.Back();
        } else if (next) {
            game_.Tap(next);
        }
        quiet = next ? 0 : quiet + 1;
        game_.Advance(0.5);
    }
}

std::map<ItemType, int> Gardener::Wanted(const std::string& garden) const {
    std::map<ItemType, int> wanted = wanted_;
    std::erase_if(wanted,
                  [&](const auto& want) { return DataItem::GetData(want.first)->EventKey != garden; });
    return wanted;
}

void Gardener::GrantWishes() {
    for (const auto& wish : CustomQuestManager::Instance->GetCurrentQuestProgresses()) {
        // A complete wish without a place in the grounds is not granted here; if it asks for
        // items, their goals are counted like those of an open wish.
        const auto* const place = dynamic_cast<const ICustomQuestProgress*>(wish.get());
        if (wish->IsComplete() && place) {
            CustomQuestManager::Instance->CompleteQuest(wish->Id(), place->AreaKey(), place->ObjIndex());
            game_.Advance(2);
            Listen();
        } else if (const auto* const items = dynamic_cast<const QuestProgressItem*>(wish.get())) {
            for (const auto& item : items->Items)
                if (item.Type != ItemType{}) wanted_[item.Type] += item.Goal;
        }
    }
}

// For a story that was not told yet the variant that grows soonest; then the one that stays.
static int ChooseVariant(const ChangeableObjectRow& row) {
    const int quest = row.GetAfterCustomQuest(0);
    const bool isTold = quest == 0 || !CustomQuestManager::Instance->IsUntold(quest);
    const auto& hours = row.ItemDurations;
    // Takes the first match in the row's own order. Durations of 4, 8 and 0 give index 0 while the
    // quest is untold and index 2 once it is told; without a match the result is 0.
    const auto chosen =
        std::ranges::find_if(hours, [isTold](int duration) { return (duration == 0) == isTold; });
    return chosen == hours.end() ? 0 : static_cast<int>(chosen - hours.begin());
}

// There something stays for good when the story is told.
static bool BelongsToStory(const ChangeableObjectRow& row) {
    return std::ranges::find(row.ItemDurations, 0) != row.ItemDurations.end();
}

void Gardener::Plant() {
    std::vector<std::pair<const ChangeableObjectRow*, ChangeablePressInteractionObj*>> beds;
    for (const MapAreaFacade* const area : OutGame::Instance->mapManager->GetAllAreaDataList())
        for (int i = 0; i < area->ChangeableCount(); ++i) {
            ChangeablePressInteractionObj& bed = *area->GetChangeableItem(i);
            const auto* const row = GameTables::Get<ChangeableObjectRow>(bed.RowKey());
            if (row && !UserData::Instance->MapData->GetChangeable(area->GetName(), i))
                beds.emplace_back(row, &bed);
        }
    // False sorts before true, so beds without a lasting variant come first, then those with the
    // smaller key. Keys must begin with a number, or std::stoi throws.
    std::ranges::stable_sort(beds, {}, [](const auto& bed) {
        return std::pair(BelongsToStory(*bed.first), std::stoi(bed.first->Key));
    });
    int covered = 0;
    for (const auto& [row, bed] : beds) {
        const int variant = ChooseVariant(*row);
        const auto place = static_cast<std::size_t>(variant);
        const auto price = base::EnumFromText<ItemType>(row->NeedItemTypes.at(place));
        const int count = row->NeedItemCounts.at(place);
        const bool isAffordable = SceneService<OwnedItems>().GetTotalUsableItemCount(*price) >= count;
        // A bed never reached is tried even without the items, to learn whether its view opens.
        // PlantBed notes that in reached_, which the next line reads.
        if ((isAffordable || !reached_.contains(row->Key)) && PlantBed(*bed, *row, variant)) continue;
        const bool isCovered = BelongsToStory(*row) && !reached_.contains(row->Key);
        // Only the first two covered story beds may ask for items; a third adds nothing to
        // wanted_.
        if (isCovered && ++covered > 2) continue;  // the story comes to it later
        if (!isAffordable) wanted_[*price] += count;
    }
}

// Whether something grows there now.
bool Gardener::PlantBed(ChangeablePressInteractionObj& bed, const ChangeableObjectRow& row, int variant) {
    const std::string name = bed.GetObject().Path();
    game_.EnterGrounds(name);
    try {
        game_.Hold(name, 1);
    } catch (const DriverFailure&) {
        return false;  // something lies on top of it
    }
    game_.Advance(1);
    if (!game_.Find("ChangeObject/Panel/Confirm")) return false;
    reached_.insert(row.Key);
    // Taps one card after another until the wanted variant is selected, and stops where a card is
    // absent.
    for (const char* const card : {"CardA", "CardB", "CardC"}) {
        if (UIViewChangeObject::Instance->SelectedIndex() == variant || !game_.Find(card)) break;
        game_.Tap(card);
        game_.Advance(0.3);
    }
    game_.Tap("ChangeObject/Panel/Confirm");
    game_.Advance(1);
    // A view still open means that the planting was not accepted; Back closes it before the next
    // bed.
    const bool isPlanted = !game_.Find("ChangeObject/Panel/Confirm");
    if (!isPlanted) game_.Back();
    game_.Advance(1);
    return isPlanted;
}
