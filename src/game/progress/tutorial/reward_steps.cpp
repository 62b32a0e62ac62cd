#include "game/progress/tutorial/reward_steps.h"

#include <vector>

#include "base/message_broker.h"
#include "game/board/merge_board_manager.h"
#include "game/board/messages.h"
#include "game/board/services/item_chest_manager.h"
#include "game/board/services/item_select_manager.h"
#include "game/board/services/item_stack_manager.h"
#include "game/data/economy/level_manager.h"
#include "game/data/tables/data_item.h"
#include "game/ui/hud/tutorial_dialog.h"
#include "game/ui/hud/tutorial_hands.h"
#include "game/ui/neighbours.h"
#include "game/ui/screen_manager.h"
#include "game/ui/ui_view_manager.h"
#include "game/util/random.h"
#include "game/util/reactive_extensions.h"
#include "game/util/zen_id.h"

namespace QX {

static engine::Object* PlaceOf(const TutorialServices& services, const char* id) {
    return services.Scene.TryResolve<engine::Object>(id);
}

// --- TutorialStepStackItem ------------------------------------------------------------------------------

void TutorialStepStackItem::Register() {
    Watch(CombineLatest(services_.Scene.Resolve<ItemStackManager>().StackItem(),
                        services_.Screen.ScreenState().AsObservable(),
                        WithoutValue(base::Receive<UIViewPop>())),
          [this](const auto& state) {
              const MergeItemPtr& item = std::get<0>(state);
              if (item && item->ItemType == itemType_ && IsInGame() && HasNoView()) Run();
          });
    Watch(base::Receive<ItemStackPop>(), [this](const ItemStackPop& pop) {
        if (pop.ItemType == itemType_) Finish();
    });
}

void TutorialStepStackItem::Run() {
    if (engine::Object* const stack = PlaceOf(services_, ZenId::ButtonStack))
        TutorialHandClick::Spawn(*stack);
    if (TutorialDialog::Instance) TutorialDialog::Instance->Show("TUTORIAL_Chest_recieve");
}

void TutorialStepStackItem::Finish() {
    TutorialStepBase::Finish();
    TutorialHandClick::Despawn();
}

// --- TutorialStepLevelUp --------------------------------------------------------------------------------

void TutorialStepLevelUp::Register() {
    auto& level = services_.Scene.Resolve<LevelManager>();
    const auto viewCount = services_.Views.AllStack().ObserveCountChanged(true);
    Watch(level.Level().AsObservable(), [this](int value) {
        if (value > 1) Finish();
    });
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
    Watch(viewCount.Map([](int count) { return count == 0; }).DistinctUntilChanged(),
          [](bool) { HideClickPoint(); });
}

void TutorialStepLevelUp::Finish() {
    TutorialStepBase::Finish();
    HideClickPoint();
}

void TutorialStepLevelUp::ShowClickPoint() {
    engine::Object* const counter = PlaceOf(services_, ZenId::RectTransformLevel);
    if (counter && !TutorialHandClick::IsShow()) TutorialHandClick::Spawn(*counter, ClickPointId);
}
void TutorialStepLevelUp::HideClickPoint() {
    if (TutorialHandClick::ShowId() == ClickPointId) TutorialHandClick::Despawn();
}

// --- TutorialStepShopSale, TutorialStepShowClickInventory -----------------------------------------------

// The first moment at the workbench at which something is possible. The other boards have lessons of their
// own.
static base::Observable<std::tuple<ScreenState, bool, bool>> AtWorkbenchWhen(
    const TutorialServices& services, const base::Observable<bool>& possible) {
    const auto& boards = services.Scene.Resolve<MergeBoardManager>();
    return CombineLatest(
               services.Screen.ScreenState().AsObservable(), possible,
               IMergeBoardManagerExtensions::ObservableIsIdent(boards.BoardIdent(), MergeBoardIdent::Main))
        .Where([](const auto& state) {
            const auto& [screen, isPossible, isMain] = state;
            return screen == ScreenState::InGame && isPossible && isMain;
        })
        .First();
}

void TutorialStepShopSale::Register() {
    Watch(AtWorkbenchWhen(services_, possible_), [this](const auto&) { Finish(); });
}
void TutorialStepShopSale::Finish() {
    TutorialStepBase::Finish();
    Say();
}

void TutorialStepShowClickInventory::Register() {
    Watch(AtWorkbenchWhen(services_, possible_), [this](const auto&) { Finish(); });
}

engine::Object* TutorialStepShowClickInventory::AnyItem() const {
    const MergeBoardContainer* const board =
        services_.Scene.Resolve<MergeBoardManager>().BoardContainer().Value();
    std::vector<engine::Object*> views;
    if (board)
        for (const auto& item : board->ItemContainerManager().ItemContainers())
            if (engine::Object* const view = ViewOf(*item); view && item->ItemLocal()->IsFree())
                views.push_back(view);
    return SequenceExtensions::Random(views);
}

void TutorialStepShowClickInventory::Finish() {
    TutorialStepBase::Finish();
    engine::Object* const item = AnyItem();
    engine::Object* const bag = PlaceOf(services_, ZenId::RectTransformInventoryButton);
    if (!item || !bag || !TutorialDialog::Instance) return;
    TutorialHandMerge::Spawn(*item, *bag);
    Say();
    ok_ = TutorialDialog::Instance->ObservableClickOK().First().Subscribe(
        [](base::Unit) { TutorialHandMerge::Despawn(); });
}

// --- TutorialStepOpenChest ------------------------------------------------------------------------------

void TutorialStepOpenChest::Register() {
    select_ = &services_.Scene.Resolve<ItemSelectManager>();
    chests_ = &services_.Scene.Resolve<ItemChestManager>();
    const auto selected = WithoutValue(select_->Select().AsObservable());
    Watch(selected, [this](base::Unit) {
        if (!Possible(select_->Select().Value())) TutorialHandClick::Despawn();
    });
    Watch(Merge(WithoutValue(services_.Screen.ScreenState().AsObservable().Where(
                    [](ScreenState screen) { return screen == ScreenState::InGame; })),
                selected, WithoutValue(base::Receive<ItemSpawn>()),
                WithoutValue(base::Receive<ItemMoveRestore>()), WithoutValue(base::Receive<ItemMove>()),
                WithoutValue(base::Receive<UIViewPush>()), WithoutValue(base::Receive<UIViewPop>()))
              .Throttle(1),
          [this](base::Unit) {
              if (PossibleSelectChest()) RunSelectChest();
          });
    Watch(Merge(selected, WithoutValue(base::Receive<ItemMove>()))
              .Where([this](base::Unit) { return Possible(select_->Select().Value()); })
              .ThrottleFirstFrame(),
          [this](base::Unit) { RunOpenChest(); });
    // This one goes on: who opens a chest needs no text about it, now or later.
    opening_ = chests_->OpeningChest().Subscribe([this](const IItemChest* chest) {
        if (chest) Finish();
    });
}

void TutorialStepOpenChest::Finish() {
    TutorialStepBase::Finish();
    TutorialHandClick::Despawn();
    if (TutorialDialog::Instance) TutorialDialog::Instance->Hide();
}

bool TutorialStepOpenChest::IsChest(ItemType type) {
    return DataItem::GetCategory(type) == ItemCategory::BrownChest ||
           DataItem::GetCategory(type) == ItemCategory::BlueChest;
}

ItemContainer* TutorialStepOpenChest::UnopenedChest() const {
    const MergeBoardContainer* const board =
        services_.Scene.Resolve<MergeBoardManager>().BoardContainer().Value();
    if (!board) return nullptr;
    for (const auto& item : board->ItemContainerManager().ItemContainers()) {
        const auto* const chest = IsChest(item->ItemType()) ? item->TryResolve<IItemChest>() : nullptr;
        if (chest && chest->ChestState().Value() == ChestState::NotOpen) return item.get();
    }
    return nullptr;
}

bool TutorialStepOpenChest::PossibleSelectChest() const {
    const ItemContainer* const selected = select_->Select().Value();
    return !chests_->OpeningChest().Value() && UnopenedChest() &&
           (!selected || !IsChest(selected->ItemType()));
}
bool TutorialStepOpenChest::Possible(const ItemContainer* item) const {
    return HasNoView() && item && !chests_->OpeningChest().Value() && IsChest(item->ItemType());
}

void TutorialStepOpenChest::RunSelectChest() {
    const ItemContainer* const chest = UnopenedChest();
    engine::Object* const view = chest ? ViewOf(*chest) : nullptr;
    if (view) TutorialHandClick::Spawn(*view);
    Tell();
}
void TutorialStepOpenChest::RunOpenChest() {
    if (engine::Object* const open = PlaceOf(services_, ZenId::RectTransformOpenChest))
        TutorialHandClick::Spawn(*open);
    Tell();
}
void TutorialStepOpenChest::Tell() {
    if (TutorialDialog::Instance)
        TutorialDialog::Instance->Show("TUTORIAL_Chest_open", TutorialDialog::Height::High);
}

}  // namespace QX
