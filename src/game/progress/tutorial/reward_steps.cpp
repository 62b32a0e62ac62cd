/*
 * Teaches what to do with a reward or a new possibility: an item on the stack, a level, selling,
 * the bag, an unopened chest. The lessons treat events only as a reason to look: most streams are
 * stripped of their values and merged, and the current state is read again before a hand or a
 * dialog appears. The player's own action, such as taking the item or opening the chest, ends the
 * stack, level and chest lessons. The other two finish by speaking. Level and chest hands carry an
 * id, by which they are removed.
 */
#include "game/progress/tutorial/reward_steps.h"

#include <vector>

#include "base/message_broker.h"
#include "game/board/merge_board_manager.h"
#include "game/board/messages.h"
#include "game/board/services/item_chest_manager.h"
#include "game/board/services/item_inventory_manager.h"
#include "game/board/services/item_sale_manager.h"
#include "game/board/services/item_select_manager.h"
#include "game/board/services/item_stack_manager.h"
#include "game/data/economy/level_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/tables/data_item.h"
#include "game/ui/hud/lesson/tutorial_dialog.h"
#include "game/ui/hud/lesson/tutorial_hands.h"
#include "game/ui/neighbours.h"
#include "game/ui/screen_manager.h"
#include "game/ui/ui_view_manager.h"
#include "game/util/random.h"
#include "game/util/reactive_extensions.h"
#include "game/util/zen_id.h"

namespace QX {

// Null when nothing is bound under the id; the callers test for it and then spawn no hand.
static engine::Object* PlaceOf(const TutorialServices& services, const char* id) {
    return services.Scene.TryResolve<engine::Object>(id);
}

// --- TutorialStepStackItem ------------------------------------------------------------------------------

void TutorialStepStackItem::Register() {
    const auto& next = services_.Scene.Resolve<ItemStackManager>().StackItem();
    // Kept in a field because the merged stream below carries no value. An empty stack gives a
    // null item and so false.
    Watch(next, [this](const MergeItemPtr& item) { isNext_ = item && item->ItemType == itemType_; });
    Watch(Merge(Stirs(), WithoutValue(next)).Throttle(1), [this](base::Unit) {
        if (isNext_ && IsInGame() && HasNoView()) Run();
    });
    Watch(base::Receive<ItemStackPop>(), [this](const ItemStackPop& pop) {
        if (pop.ItemType == itemType_) Finish();
    });
}

void TutorialStepStackItem::Run() {
    if (engine::Object* const stack = PlaceOf(services_, ZenId::ButtonStack))
        TutorialHandClick::Spawn(*stack);
    Say();
}

void TutorialStepStackItem::Finish() {
    TutorialStepBase::Finish();
    TutorialHandClick::Despawn();
}

// --- TutorialStepLevelUp --------------------------------------------------------------------------------

void TutorialStepLevelUp::Register() {
    // The lambda below captures this reference, which binds it to the LevelManager itself and not
    // to the local name, so it may run after Register has returned. The manager has to outlive the
    // watch.
    auto& level = services_.Scene.Resolve<LevelManager>();
    const auto viewCount = services_.Views.AllStack().ObserveCountChanged(true);
    Watch(level.Level().AsObservable(), [this](int value) {
        if (value > 1) Finish();
    });
    // Each of these may be what clears the way for the hand, or brings the level within reach.
    // WithoutValue gives them one type, which Merge needs, and the throttle keeps a busy moment
    // from causing a check for each event.
    Watch(Merge(WithoutValue(level.PossibleLevelUp().AsObservable()), WithoutValue(viewCount),
                WithoutValue(services_.Screen.ScreenState().AsObservable()),
                WithoutValue(base::Receive<DialogueFinish>()), WithoutValue(base::Receive<UIViewPush>()),
                WithoutValue(base::Receive<UIViewPop>()), WithoutValue(base::Receive<TutorialStepFinish>()),
                WithoutValue(base::Receive<ItemMoveRestore>()), WithoutValue(base::Receive<ItemMove>()),
                WithoutValue(base::Receive<ItemSpawn>()))
              .Throttle(1.2),
          [this, &level](base::Unit) {
              if (level.Level().Value() == 1 && level.PossibleLevelUp().Value() && HasNoView())
                  ShowClickPoint();
          });
    // Reacts only when the views change between none and some: from 0 to 1 the hand goes, from 1
    // to 2 nothing happens. Back at 0 it is cleared once more, and the throttled watch above shows
    // it again if the level still waits.
    Watch(viewCount.Map([](int count) { return count == 0; }).DistinctUntilChanged(),
          [](bool) { HideClickPoint(); });
}

void TutorialStepLevelUp::Finish() {
    TutorialStepBase::Finish();
    HideClickPoint();
}

void TutorialStepLevelUp::ShowClickPoint() {
    engine::Object* const counter = PlaceOf(services_, ZenId::RectTransformLevel);
    // Gives way to a hand that is already there, whichever lesson it belongs to; the next event
    // tries again.
    if (counter && !TutorialHandClick::IsShow()) TutorialHandClick::Spawn(*counter, ClickPointId);
}
void TutorialStepLevelUp::HideClickPoint() {
    TutorialHandClick::Despawn(ClickPointId);
}

// --- TutorialStepFeature, TutorialStepShowClickInventory ------------------------------------------------

void TutorialStepFeature::Register() {
    // The quiet watch begins only with the first true, so nothing is checked before the feature is
    // possible.
    Watch(WhereTrue(possible_).First(), [this](bool) {
        WatchQuiet(1, [this] {
            if (IsFreeToTeach()) Finish();
        });
    });
}
// Here finishing is the teaching: the words come after the base has finished the step. The wait
// for the player's own try therefore starts here and has its own subscription in tried_.
void TutorialStepFeature::Finish() {
    TutorialStepBase::Finish();
    Say();
    tried_ = ObservableTried().First().Subscribe([this](base::Unit) {
        // By the time the player tries it, the dialog may be saying something else, and that must
        // not be closed. Terms may not be empty here; both derived lessons pass two.
        if (TutorialDialog::Instance && TutorialDialog::Instance->IsSaying(options_.Terms.front()))
            TutorialDialog::Instance->OnClickOK();
    });
}

base::Observable<base::Unit> TutorialStepShopSale::ObservableTried() const {
    // A sale that can be undone is a sale that has been made.
    return WithoutValue(WhereTrue(services_.Scene.Resolve<ItemSaleManager>().PossibleUndoSale()));
}
base::Observable<base::Unit> TutorialStepShowClickInventory::ObservableTried() const {
    return WithoutValue(services_.Scene.Resolve<ItemInventoryManager>().Inventory().ObserveCountChanged());
}

// Something plain that may go into the bag.
engine::Object* TutorialStepShowClickInventory::AnyItem() const {
    // Without a board the list stays empty. An item qualifies if it has a view, is free, is
    // accepted by the bag and does not resolve an IItemTap.
    const MergeBoardContainer* const board =
        services_.Scene.Resolve<MergeBoardManager>().BoardContainer().Value();
    std::vector<engine::Object*> views;
    if (board)
        for (const auto& item : board->ItemContainerManager().ItemContainers())
            if (engine::Object* const view = ViewOf(*item); view && item->ItemLocal()->IsFree() &&
                                                            item->InventoryCanBeAdded() &&
                                                            !item->TryResolve<IItemTap>())
                views.push_back(view);
    return SequenceExtensions::Random(views);
}

void TutorialStepShowClickInventory::Finish() {
    engine::Object* const item = AnyItem();
    engine::Object* const bag = PlaceOf(services_, ZenId::RectTransformInventoryButton);
    // The hand drags from one to the other, so it needs both ends. The dialog is shown in any
    // case.
    if (item && bag) TutorialHandMerge::Spawn(*item, *bag);
    TutorialStepFeature::Finish();
    if (TutorialDialog::Instance)
        ok_ = TutorialDialog::Instance->ObservableClickOK().First().Subscribe(
            [](base::Unit) { TutorialHandMerge::Despawn(); });
}

// --- TutorialStepOpenChest ------------------------------------------------------------------------------

void TutorialStepOpenChest::Register() {
    // Possible and PossibleSelectChest use both pointers, so they are set before the first watch
    // can call them.
    select_ = &services_.Scene.Resolve<ItemSelectManager>();
    chests_ = &services_.Scene.Resolve<ItemChestManager>();
    const auto selected = WithoutValue(select_->Select().AsObservable());
    Watch(selected, [this](base::Unit) {
        if (!Possible(select_->Select().Value())) TutorialHandClick::Despawn(ClickPointId);
    });
    // Registered last, so that of several hands this one stays: who began with the chest is not led away.
    WatchQuiet(1, [this] {
        if (!IsInGame() || !HasNoView()) return;
        if (Possible(select_->Select().Value()))
            RunOpenChest();
        else if (PossibleSelectChest())
            RunSelectChest();
    });
    // Answers a selection or a move without waiting for quiet. When both come in one frame, the
    // button is pointed at once.
    Watch(Merge(selected, WithoutValue(base::Receive<ItemMove>()))
              .Where([this](base::Unit) { return Possible(select_->Select().Value()); })
              .ThrottleFirstFrame(),
          [this](base::Unit) { RunOpenChest(); });
    Watch(chests_->OpeningChest().AsObservable(), [this](const IItemChest* chest) {
        if (chest) Finish();
    });
}

void TutorialStepOpenChest::Finish() {
    TutorialStepBase::Finish();
    TutorialHandClick::Despawn(ClickPointId);
}

bool TutorialStepOpenChest::IsChest(ItemType type) {
    return DataItem::GetCategory(type) == ItemCategory::BrownChest ||
           DataItem::GetCategory(type) == ItemCategory::BlueChest;
}

// The category is asked first, so that other items holding an IItemChest do not count.
bool TutorialStepOpenChest::IsUnopened(const ItemContainer& item) {
    const auto* const chest = IsChest(item.ItemType()) ? item.TryResolve<IItemChest>() : nullptr;
    return chest && chest->ChestState().Value() == ChestState::NotOpen;
}

ItemContainer* TutorialStepOpenChest::UnopenedChest() const {
    const MergeBoardContainer* const board =
        services_.Scene.Resolve<MergeBoardManager>().BoardContainer().Value();
    if (!board) return nullptr;
    for (const auto& item : board->ItemContainerManager().ItemContainers())
        if (IsUnopened(*item)) return item.get();
    return nullptr;
}

// Any selected chest rules this out, not just an unopened one. With an opened chest selected,
// Possible is false as well, and the lesson shows neither hand until the selection changes.
bool TutorialStepOpenChest::PossibleSelectChest() const {
    const ItemContainer* const selected = select_->Select().Value();
    return !chests_->OpeningChest().Value() && UnopenedChest() &&
           (!selected || !IsChest(selected->ItemType()));
}
// The null test has to stand before IsUnopened, which dereferences the item.
bool TutorialStepOpenChest::Possible(const ItemContainer* item) const {
    return HasNoView() && item && !chests_->OpeningChest().Value() && IsUnopened(*item);
}

void TutorialStepOpenChest::RunSelectChest() {
    const ItemContainer* const chest = UnopenedChest();
    engine::Object* const view = chest ? ViewOf(*chest) : nullptr;
    if (view) TutorialHandClick::Spawn(*view, ClickPointId);
    Say(2);
}
void TutorialStepOpenChest::RunOpenChest() {
    if (engine::Object* const open = PlaceOf(services_, ZenId::RectTransformOpenChest))
        TutorialHandClick::Spawn(*open, ClickPointId);
    Say(2);
}
}  // namespace QX
