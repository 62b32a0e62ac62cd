/*
 * Switches the player between boards and tells the rest of the game through two observable values.
 * Entering leaves the old board first, announces the new name, builds and initialises the board,
 * and only then shows it. Clear, or a failure on the way in, ends with no board live.
 */
#include "game/board/merge_board_manager.h"

#include "base/scheduler.h"
#include "game/board/neighbours.h"
#include "game/data/save/user_data.h"

namespace QX {

MergeBoardManager::MergeBoardManager(UserData& userData, base::Lazy<BoardServices> services,
                                     SceneDisposable& disposable)
    : userData_(userData), services_(services) {
    Instance = this;
    disposable += ident_.Subscribe([](MergeBoardIdent ident) { base::Publish(BoardChanged{ident}); });
    disposable += base::Receive<ClearInGame>().Subscribe([this](const ClearInGame&) { Clear(); });
}

MergeBoardManager::~MergeBoardManager() {
    // A newer manager may have taken Instance already; its pointer must survive this one.
    if (Instance == this) Instance = nullptr;
}

void MergeBoardManager::Init(MergeBoardIdent ident) {
    Init(userData_.Board(ident));
    if (EnumExtensions::IsFlowerGarden(ident)) services_->FlowerGardenFactories.Init();
}

void MergeBoardManager::Init(const MergeBoardPtr& board) {
    if (live_ && live_->Data() == board) return;
    Leave();
    ident_.SetValue(board->BoardIdent);
    try {
        live_ = std::make_unique<MergeBoardContainer>(board, *services_);
        live_->Initialize();
    } catch (...) {
        // live_ may hold a half-initialised board here, or nothing if its constructor threw; Leave
        // copes with both.
        Leave();
        container_.SetValue(nullptr);
        ident_.SetValue(MergeBoardIdent::None);
        throw;
    }
    container_.SetValue(live_.get());
}

void MergeBoardManager::Clear() {
    services_->FlowerGardenFactories.Clear();
    Leave();
    container_.SetValue(nullptr);
    ident_.SetValue(MergeBoardIdent::None);
}

// The board stays in memory until the frame is over: what made the player leave it may be one of its items.
void MergeBoardManager::Leave() {
    // Sent even when no board is live, so listeners must not count on one.
    leave_.Emit();
    if (!live_) return;
    live_->Dispose();
    left_.push_back(std::move(live_));
    // One callback empties the whole list, so a second board left while it is pending needs none
    // of its own.
    if (!freeing_) freeing_ = base::Scheduler::Current().EndOfFrame([this] { left_.clear(); });
}

void MergeBoardManager::FixedTick() {
    if (live_) live_->FixedTick();
}

}  // namespace QX
