/*
 * Passes the economy's wishes on to views and the shop, and reads from the boards which one is
 * live. Views may have to wait for the lobby, so their showing runs as a task on this object's
 * life.
 */
#pragma once

#include "base/container.h"
#include "base/life.h"
#include "game/board/merge_board_manager.h"
#include "game/data/economy/economy_neighbours.h"

namespace QX {

class LobbyPlaces;
struct IContentPossible;
struct IShop;

// Shows what the economy wants to show, and tells it where the player is.
class EconomyScreen final : public IEconomyScreen {
  public:
    EconomyScreen(const LobbyPlaces& places, base::Lazy<MergeBoardManager> boards,
                  base::Lazy<IContentPossible> possible, base::Lazy<IShop> shop)
        : places_(places), boards_(boards), possible_(possible), shop_(shop) {}

    // Returns before the view is shown: the task waits until no room is busy. It takes its own
    // copy of the name, so the caller's text may end earlier.
    void ShowView(std::string_view viewName) override;
    bool CheckView(std::string_view viewName) const override;
    void ShowShop(std::string_view tab, ShopFrom from) override;
    void JumpShopTo(std::string_view tab, float seconds) override;
    void ShowAdditionalItemReward(int id) override;
    MergeBoardIdent LiveBoard() const override { return boards_->BoardIdent().Value(); }

  private:
    const LobbyPlaces& places_;
    base::Lazy<MergeBoardManager> boards_;
    base::Lazy<IContentPossible> possible_;
    base::Lazy<IShop> shop_;
    // Declared last, so it is destroyed before the other members.
    base::Life life_;
};

}  // namespace QX
