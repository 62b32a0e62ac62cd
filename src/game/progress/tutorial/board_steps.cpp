/*
 * Teaches merging, tapping the toolbox and handing in a quest on the main board. Register sets up
 * two kinds of watching in the lessons that show a hand: one for the event that finishes the
 * lesson, one for a quiet moment in which Run may show the hand and speak. Run checks what is on
 * the board at that moment and shows nothing if its target is not there. The last lesson only
 * waits for its quest to be cleared.
 */
#include "game/progress/tutorial/board_steps.h"

#include <array>

#include "base/message_broker.h"
#include "engine/core/scene.h"
#include "game/board/item/item_container.h"
#include "game/board/messages.h"
#include "game/board/services/item_select_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/user_data.h"
#include "game/progress/customers/event_customer.h"
#include "game/progress/quest/quest_manager.h"
#include "game/progress/tutorial/tutorial_manager.h"
#include "game/ui/hud/lesson/tutorial_hands.h"
#include "game/ui/hud/lesson/tutorial_pointers.h"
#include "game/ui/screen_manager.h"
#include "game/util/reactive_extensions.h"

namespace QX {

// One pause for the three lessons with a hand, so that they do not interrupt a player who is busy.
static constexpr double QuietSeconds = 1;

// --- TutorialStepMerge ----------------------------------------------------------------------------------

void TutorialStepMerge::Register() {
    Watch(base::Receive<ItemMerge>(), [this](const ItemMerge& merge) {
        // Both sides must be the taught item; merging another type does not end the lesson.
        if (merge.From == mergeItem_ && merge.To == mergeItem_) Finish();
    });
    WatchQuiet(QuietSeconds, [this] {
        if (IsInGame() && HasNoView()) Run();
    });
}

void TutorialStepMerge::Run() {
    const auto pair = services_.Manager.GetMergeItems(mergeItem_);
    engine::Object* const from = pair ? ViewOf(*pair->first) : nullptr;
    engine::Object* const to = pair ? ViewOf(*pair->second) : nullptr;
    // The hand moves between two views, so one missing view is enough to show neither hand nor
    // text.
    if (!from || !to) return;
    TutorialHandMerge::Spawn(*from, *to);
    Say();
}

// Takes the hand away before the base class ends the lesson, since the hand belongs to this step.
void TutorialStepMerge::Finish() {
    TutorialHandMerge::Despawn();
    TutorialStepBase::Finish();
}

// --- TutorialStepProduct --------------------------------------------------------------------------------

std::span<const ItemType> TutorialStepProduct::GardenToolbox() {
    // Static because the returned span only points at the array; a local one would be gone after
    // the return. The order is also the preference of PossibleItem, which takes GardenToolbox_04
    // before 05.
    static constexpr std::array boxes{ItemType::GardenToolbox_04, ItemType::GardenToolbox_05,
                                      ItemType::GardenToolbox_06, ItemType::GardenToolbox_07};
    return boxes;
}

// The count may have passed the end before this lesson began to look.
void TutorialStepProduct::Register() {
    Watch(services_.Data.Tutorial->CreateFixedProductCnt.AsObservable(), [this](int count) {
        if (count >= end_) Finish();
    });
    WatchQuiet(QuietSeconds, [this] { Run(); });
}

ItemContainer* TutorialStepProduct::PossibleItem() const {
    for (const ItemType type : GardenToolbox())
        if (ItemContainer* const item = services_.Manager.GetItem(type)) return item;
    return nullptr;
}

void TutorialStepProduct::Run() {
    const int count = services_.Data.Tutorial->CreateFixedProductCnt.Value();
    ItemContainer* const item = PossibleItem();
    engine::Object* const view = item ? ViewOf(*item) : nullptr;
    // The range includes from_ and excludes end_: with 2 and 5 the hand appears at counts 2, 3 and
    // 4, and at 5 the lesson finishes.
    if (!IsInGame() || !HasNoView() || count < from_ || count >= end_ || !view) return;
    // The first tap only chooses an item: that one is saved.
    auto& select = services_.Scene.Resolve<ItemSelectManager>();
    // An existing selection is left alone, even if it is another item.
    if (!select.Select().Value()) select.SetSelect(item);
    TutorialHandClick::Spawn(*view);
    Say();
}

void TutorialStepProduct::Finish() {
    TutorialHandClick::Despawn();
    TutorialStepBase::Finish();
}

// --- TutorialStepQuestComplete --------------------------------------------------------------------------

void TutorialStepQuestComplete::Register() {
    Watch(services_.Quests.ObservableQuestClear(questId_), [this](bool clear) {
        if (clear) Finish();
    });
    // Both sources only say that something happened; their values are dropped. Completeness is
    // therefore asked anew after the pause, when it may have changed.
    Watch(Merge(Stirs(), WithoutValue(services_.Quests.ObservableQuestComplete(questId_)))
              .Throttle(QuietSeconds),
          [this](base::Unit) {
              if (IsInGame() && HasNoView() && services_.Quests.IsQuestComplete(questId_)) Run();
          });
}

void TutorialStepQuestComplete::Run() {
    if (!TutorialPointers::Instance) return;
    engine::Object* mark = nullptr;
    TutorialPointers::Instance->GetScene().Root().EachInChildren<EventCustomer>(
        [&](EventCustomer& customer) {
            // Any customer's check mark serves until the right customer turns up. Once a mark is
            // found, only a customer with questId_ may replace it, so the right one wins wherever
            // it comes in the search.
            if (mark && customer.QuestId() != questId_) return;
            // Looks at direct children only, and the last one named "Check" counts.
            for (std::size_t i = 0; i < customer.GetObject().ChildCount(); ++i)
                if (customer.GetObject().Child(i).Name() == "Check") mark = &customer.GetObject().Child(i);
        },
        false);
    if (!mark) return;
    TutorialHandClick::Spawn(*mark);
    Say();
}

// --- TutorialStepQuestClear -----------------------------------------------------------------------------

void TutorialStepQuestClear::Register() {
    Watch(services_.Quests.ObservableQuestClear(questId_), [this](bool clear) {
        if (clear) Finish();
    });
}

}  // namespace QX
