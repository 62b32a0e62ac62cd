/*
 * Watches the merge boards for the length of a scene: changes of items become counts of full or
 * nearly full boards, and changes of the board become session times. Both classes subscribe in
 * Initialize and leave the subscription to disposable_.
 */
#include "game/reports/game_app_event_manager.h"

#include "base/scheduler.h"
#include "game/board/messages.h"
#include "game/reports/app_event_manager.h"
#include "game/util/reactive_extensions.h"

namespace QX {

void GameAppEventManager::Initialize() {
    disposable_ +=
        base::Merge(WithoutValue(base::Receive<ItemMerge>()), WithoutValue(base::Receive<ItemRemove>()),
                    WithoutValue(base::Receive<ItemSpawn>()))
            .BatchFrame()
            .Subscribe([this](const auto&) { BoardCheck(); });
}

// A board that stays full is counted again in each frame that brings a change.
void GameAppEventManager::BoardCheck() const {
    MergeBoardContainer* const board = boards_.BoardContainer().Value();
    if (!board) return;
    const int left = board->SlotManager().GetEmptyCount();
    if (left == 0) AppEventManager::LogDBEvent(AppEventType::board_full);
    if (left == 1) AppEventManager::LogDBEvent(AppEventType::board_almost_full);
}

static double Now() {
    return base::Scheduler::Current().Time(base::TimeKind::Scaled);
}

void AppEventScreenManager::Initialize() {
    // Set before subscribing, since the first change already reports from these two.
    screen_ = boards_.BoardIdent().Value();
    since_ = Now();
    disposable_ += boards_.BoardIdent().Changes().Subscribe(
        [this](MergeBoardIdent entered) { OnChangeScreen(entered); });
}

void AppEventScreenManager::OnChangeScreen(MergeBoardIdent entered) {
    // Names the screen being left, so it must run before screen_ changes. A board entered at 100.0
    // and left at 160.7 gives 60.
    const std::string name = screen_ == MergeBoardIdent::None ? "Lobby" : "InGame_" + base::NameOf(screen_);
    AppEventManager::LogEvent_SessionTime(name, static_cast<int>(Now() - since_));
    screen_ = entered;
    since_ = Now();
}

}  // namespace QX
