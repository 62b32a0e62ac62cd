/*
 * Takes a chest from closed through opening to opened, then hands out its contents tap by tap.
 * TryOpen registers the chest with the manager and stores a start time, HandlerProcess adds the
 * passing time until FinishOpening fills the chest, and Tap takes items out until the empty chest
 * is removed. The saved state decides which of these does anything. The tutorial number is a
 * reference into the user data, so starting or finishing one of the first two chests also changes
 * how long others take.
 */
#include "game/board/features/chest.h"

#include <algorithm>

#include "game/board/board_services.h"
#include "game/board/calculations.h"
#include "game/board/features/production.h"
#include "game/board/merge_board_container.h"
#include "game/board/neighbours.h"
#include "game/board/services/item_chest_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/notification_local.h"
#include "game/data/save/user_data.h"
#include "game/util/reactive_numbers.h"

namespace QX {

namespace {

constexpr const char* FirstBlueChest = "BlueChest_01";
constexpr const char* FirstBrownChest = "BrownChest_01";

// How far a new player is with his first chests.
namespace FirstChests {
// The one value with the short opening time. It is set again once the first blue chest is open, so
// that the brown one can be fast too.
constexpr int NextIsFast = 0;
constexpr int BlueIsOpening = 1;
constexpr int AreOver = 2;
}  // namespace FirstChests

}  // namespace

ItemChest::ItemChest(ItemContainer& item, ChestLocal& saved, const ChestRow& row)
    : ItemFeature(item), saved_(saved), row_(row), tutorial_(item.Services().User.brownChestTutorial) {
    // A chest without opening time skips Opening and is filled here; the check of the state keeps
    // a reloaded one from being filled twice.
    if (row.OpenTime == 0 && saved.State.Value() == QX::ChestState::NotOpen) Fill();
    item.Disposable() += saved.State.Subscribe([this](QX::ChestState state) {
        possibleTap_.SetValue(state == QX::ChestState::Opened);
        possibleSpeedUp_.SetValue(state == QX::ChestState::Opening);
    });
    HandlerProcess(0);
}

bool ItemChest::IsFinishTutorial() const {
    return tutorial_ != FirstChests::NextIsFast;
}

base::TimeSpan ItemChest::OpenTime() const {
    return base::TimeSpan::FromSeconds(IsFinishTutorial() ? row_.OpenTime : TutorialOpenChestTime);
}

Wait ItemChest::Opening() const {
    return {row_.SpeedUpJewel, saved_.CumulativeTime, static_cast<float>(OpenTime().TotalSeconds())};
}

base::TimeSpan ItemChest::LeftTime() const {
    return base::TimeSpan::FromSeconds(Opening().Left());
}

void ItemChest::TryOpen() {
    ItemChestManager& chests = item_.Services().Chest;
    if (saved_.State.Value() != QX::ChestState::NotOpen || chests.OpeningChest().Value() ||
        !item_.Coord().Coord())
        return;
    // StartTime has to run while the short time still holds: after the change of tutorial_ below
    // it would return 0.
    saved_.CumulativeTime = StartTime();
    if (!IsFinishTutorial()) {  // before anyone asks how long it takes
        if (row_.Name == FirstBlueChest) tutorial_ = FirstChests::BlueIsOpening;
        if (row_.Name == FirstBrownChest) tutorial_ = FirstChests::AreOver;
    }
    chests.SetOpeningChest(this);
    saved_.State.SetValue(QX::ChestState::Opening);
    AddNotification(true);
}

// Opening one of the first two chests ends the short time for all of them, so it has to start near its end.
float ItemChest::StartTime() const {
    const bool endsShortTime = row_.Name == FirstBlueChest || row_.Name == FirstBrownChest;
    if (IsFinishTutorial() || !endsShortTime) return 0;
    // With a row of 300 seconds the count starts at 270: once tutorial_ has changed, the total is
    // 300 again and 30 are left.
    return static_cast<float>(row_.OpenTime - TutorialOpenChestTime);
}

void ItemChest::HandlerProcess(float deltaTime) {
    if (!item_.ProcessAble() || !IsOpening()) return;
    saved_.CumulativeTime += deltaTime;
    const Wait opening = Opening();
    if (opening.Left() <= 0) return FinishOpening();
    AddNotification(true);
    progress_.SetValue(opening.Done / opening.Total);
    activeProgress_.SetValue(true);
    item_.Services().Chest.SetOpeningChest(this);  // it may have been opening when the board was left
    possibleSpeedUpAd_.SetValue(row_.IsPossibleSpeedUpAd() && IsAdOffered(opening, item_.Services(), true));
}

void ItemChest::Fill() {
    saved_.ProductAmount = row_.Amount;
    saved_.CumulativeTime = 0;
    saved_.State.SetValue(QX::ChestState::Opened);
    // A first blue chest that is opened after AreOver was reached does not bring the short time
    // back.
    if (row_.Name == FirstBlueChest && tutorial_ == FirstChests::BlueIsOpening)
        tutorial_ = FirstChests::NextIsFast;
}

void ItemChest::FinishOpening() {
    progress_.SetValue(1);
    activeProgress_.SetValue(false);
    Fill();
    item_.Services().Chest.ClearIf(this);
    possibleSpeedUpAd_.SetValue(false);
    AddNotification(false);
}

void ItemChest::TrySpeedUp() {
    if (IsOpening() && PayToEnd(Opening(), item_)) SpeedUp();
}

void ItemChest::SpeedUp() {
    if (!IsOpening()) return;
    // The jump goes through HandlerProcess, so the ending is the same as after waiting. An item
    // that cannot process right now keeps the full time and finishes on a later call.
    saved_.CumulativeTime = Opening().Total;
    HandlerProcess(0);
}

void ItemChest::AddNotification(bool onOff) {
    NotificaltionLocal& notification = *item_.Services().User.Notification;
    const float left = Opening().Left();
    if (!onOff)
        notification.notifications.Remove(static_cast<int>(LocalPushType::Chest));
    else if (left > 0 && ready_.Moves(item_, left))
        notification.AddNotification(LocalPushType::Chest, ready_.Value());
}

bool ItemChest::HasScriptedContents() const {
    const ITutorialManager& tutorial = item_.Services().Tutorial;
    return (item_.ItemType() == ItemType::BlueChest_01 && tutorial.HasFixedBlueChest01()) ||
           (item_.ItemType() == ItemType::BrownChest_01 && tutorial.HasFixedBrownChest01());
}

ItemType ItemChest::RandomSelect() {
    if (!HasScriptedContents())
        return CalcProduct::RandomSelectProduct(row_, item_.ItemLocal()->RandomSeed());
    ITutorialManager& tutorial = item_.Services().Tutorial;
    return item_.ItemType() == ItemType::BlueChest_01 ? tutorial.PopFixedBlueChest01()
                                                      : tutorial.PopFixedBrownChest01();
}

void ItemChest::Tap() {
    const auto coord = item_.Coord().Coord();
    if (!coord || !possibleTap_.Value() || !saved_.ProductAmount) return;
    // Scripted contents may outlast the row's amount, so 0 refuses the tap only when the tutorial
    // has nothing more for this chest.
    if (*saved_.ProductAmount < 1 && !HasScriptedContents()) return;
    const auto target = item_.Board().SlotManager().GetEmptyAnyCoord(*coord);
    if (!target) return TellBoardIsFull();

    BoardServices& services = item_.Services();
    MergeItemContainerManager& items = item_.Board().ItemContainerManager();
    // The choice may take an item off the tutorial's script, so it comes after every check that
    // can still refuse the tap.
    const ItemType content = RandomSelect();
    items.CreateFromCoord(content, *target, *coord, false);
    Increase(saved_.NumberGenerations);
    // Stays at 0 instead of going negative while scripted items are still handed out.
    saved_.ProductAmount = std::max(*saved_.ProductAmount - 1, 0);
    if (*saved_.ProductAmount < 1 && !HasScriptedContents()) {
        services.BoardEffect.SpawnDestroyMergeItem(*coord);
        items.Remove(item_.ItemLocal().get());
    }
    services.Sound.PlaySfx("qx_tap");
    services.AppEvent.TryLogEvent_Currency_CoinGenerated(item_.ItemType(), content);
    Production::Count(item_, content);
}

void ItemChest::HandlerDispose() {
    // The manager was given a pointer to this object, which must not stay there. The saved state
    // remains Opening, so a chest built from it later registers itself again in HandlerProcess.
    if (IsOpening()) item_.Services().Chest.ClearIf(this);
}

}  // namespace QX
