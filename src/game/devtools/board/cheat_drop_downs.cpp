/*
 * Fills two DropDowns with the names of enum values and, at a click of the create button, acts on
 * the name chosen by then. One enters a board through MergeBoardManager::Init, the other puts a
 * new item on the live board through CheatInGame::Replace. Choosing a name does nothing by itself,
 * as Changes() is not listened to here. What is handed over is a place in the list, so the options
 * must keep the order of the values they stand for.
 */
#include "game/devtools/board/cheat_drop_downs.h"

#include <algorithm>

#include "engine/ui/members.h"
#include "game/board/merge_board_manager.h"
#include "game/devtools/board/cheat_in_game.h"

namespace QX {

template <class T>
static std::vector<std::string> NamesOf(const std::vector<T>& values) {
    std::vector<std::string> names;
    for (const T value : values) names.push_back(base::NameOf(value));
    return names;
}

// ---- Boards

void CheatInGameDropDownBoard::Construct(base::Container& scene) {
    boardManager_ = scene.TryResolve<MergeBoardManager>();
}

void CheatInGameDropDownBoard::OnStart() {
    idents_ = base::AllValues<MergeBoardIdent>();
    // None goes before the names are made, so that place n in the list is idents_[n].
    std::erase(idents_, MergeBoardIdent::None);
    DropDown& dropDown = GetObject().Need<DropDown>();
    dropDown.SetOptions(NamesOf(idents_));
    // Chooses Test instead of the first name, which SetOptions has just chosen.
    dropDown.SetValueWithoutEvent(
        static_cast<int>(std::ranges::find(idents_, MergeBoardIdent::Test) - idents_.begin()));
    if (createButton_)
        Subscriptions() +=
            createButton_->Clicks().Subscribe([this, &dropDown](base::Unit) { OnSelect(dropDown.Value()); });
}

void CheatInGameDropDownBoard::OnSelect(int place) {
    if (boardManager_) boardManager_->Init(idents_.at(static_cast<size_t>(place)));
}

// ---- Items

void CheatInGameDropDownCreateItem::Construct(base::Container& scene) {
    boardManager_ = scene.TryResolve<MergeBoardManager>();
}

void CheatInGameDropDownCreateItem::OnStart() {
    DropDown& dropDown = GetObject().Need<DropDown>();
    dropDown.SetOptions(NamesOf(base::AllValues<ItemType>()));
    if (createButton_)
        Subscriptions() +=
            createButton_->Clicks().Subscribe([this, &dropDown](base::Unit) { OnSelect(dropDown.Value()); });
}

void CheatInGameDropDownCreateItem::OnSelect(int place) {
    // Nothing is made when the scene has no manager or the manager has no board.
    MergeBoardContainer* const board = boardManager_ ? boardManager_->BoardContainer().Value() : nullptr;
    if (!board) return;
    // The same call as in OnStart and so the same order: the place leads back to its value.
    const MergeItemPtr item =
        MergeItemLocalFactory::CreateDefault(base::AllValues<ItemType>().at(static_cast<size_t>(place)));
    item->InsideBubble = bubble_ && bubble_->IsOn();
    CheatInGame::Replace(*board, item, {1, 0});
}

void CheatInGameDropDownBoard::Members(base::MembersOf<CheatInGameDropDownBoard>& list) {
    list.Add("CreateButton", &CheatInGameDropDownBoard::createButton_);
}
void CheatInGameDropDownCreateItem::Members(base::MembersOf<CheatInGameDropDownCreateItem>& list) {
    list.Add("CreateButton", &CheatInGameDropDownCreateItem::createButton_)
        .Add("Bubble", &CheatInGameDropDownCreateItem::bubble_);
}
ENGINE_COMPONENT(CheatInGameDropDownBoard)
ENGINE_COMPONENT(CheatInGameDropDownCreateItem)

}  // namespace QX
