#pragma once

#include <vector>

#include "game/board/item/item_container.h"

// Ending a wait early, for diamonds or for watching an advertisement.
namespace QX {

// Any wait that can be ended early: of a producer's charge, or of a chest.
struct Wait {
    int FullPrice = 0;  // diamonds for all of it
    float Done = 0;     // seconds
    float Total = 0;

    float Left() const;  // never below zero
    int Jewel() const;   // for what is left
};

bool PayToEnd(const Wait& wait, const ItemContainer& item);
bool IsAdOffered(const Wait& wait, BoardServices& services, bool ignoreThePauseBetweenAds);
// Ends the wait when the advertisement was watched to its end, if the item is still on the board then.
void WatchAdToEnd(const IItemSpeedUpAd& speedUp, ItemContainer& item);

// Of an item that has several waits the possible one with the lowest order is ended.
namespace ItemSpeedUpExtensions {
IItemSpeedUp* OrderPossible(const std::vector<IItemSpeedUp*>& speedUps);
base::Observable<bool> ObservablePossibleSpeedUp(const std::vector<IItemSpeedUp*>& speedUps);
bool PossibleSpeedUp(const std::vector<IItemSpeedUp*>& speedUps);
}  // namespace ItemSpeedUpExtensions

namespace ItemSpeedUpAdExtensions {
IItemSpeedUpAd* OrderPossible(const std::vector<IItemSpeedUpAd*>& speedUps);
base::Observable<bool> ObservablePossibleSpeedUp(const std::vector<IItemSpeedUpAd*>& speedUps);
bool PossibleSpeedUp(const std::vector<IItemSpeedUpAd*>& speedUps);
}  // namespace ItemSpeedUpAdExtensions

// What the buttons for advertisements ask.
class ItemSpeedUpAdCtrl final : public ItemFeature, public IItemSpeedUpAdCtrl {
  public:
    explicit ItemSpeedUpAdCtrl(ItemContainer& item) : ItemFeature(item) {}
    base::Observable<bool> ObservablePossibleSpeedUp() const override;
    void TrySpeedUpAd() override;
};

}  // namespace QX
