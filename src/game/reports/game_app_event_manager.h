#pragma once

#include "base/container.h"
#include "game/board/merge_board_manager.h"
#include "game/util/disposables.h"

namespace QX {

// Counts how often the live board is full or has one cell left. Looks once a frame, when items came or went.
class GameAppEventManager final : public base::IInitializable {
  public:
    GameAppEventManager(MergeBoardManager& boards, SceneDisposable& disposable)
        : boards_(boards), disposable_(disposable) {}
    void Initialize() override;

  private:
    void BoardCheck() const;

    MergeBoardManager& boards_;
    SceneDisposable& disposable_;
};

// Tells how long the player stayed on the home map or on a board, each time he leaves one.
class AppEventScreenManager final : public base::IInitializable {
  public:
    AppEventScreenManager(MergeBoardManager& boards, SceneDisposable& disposable)
        : boards_(boards), disposable_(disposable) {}
    void Initialize() override;

  private:
    void OnChangeScreen(MergeBoardIdent entered);

    MergeBoardManager& boards_;
    SceneDisposable& disposable_;
    MergeBoardIdent screen_ = MergeBoardIdent::None;
    double since_ = 0;
};

}  // namespace QX
