/*
 * Ends a wait early, either for diamonds or through an advertisement whose reward comes later. A
 * Wait carries the price and the times, and from these come the diamonds still to pay and the
 * answer whether an advertisement is on offer. Where an item has several waits the helpers pick
 * one, and ItemSpeedUpAdCtrl passes the player's request on to it. Paying only reports success;
 * ending the wait is then up to the caller.
 */
#include "game/board/features/speed_up.h"

#include <algorithm>

#include "game/board/board_services.h"
#include "game/board/calculations.h"
#include "game/board/features/possible_features.h"
#include "game/board/merge_board_manager.h"
#include "game/board/neighbours.h"
#include "game/data/economy/fund_manager.h"

namespace QX {

float Wait::Left() const {
    return std::max(Total - Done, 0.0F);
}

int Wait::Jewel() const {
    return CalcFund::CalcJewelProgressTime(FullPrice, Done, Total);
}

bool PayToEnd(const Wait& wait, const ItemContainer& item) {
    // An item that is in no cell is refused before any diamonds are taken.
    if (!item.Coord().Coord()) return false;
    // The casts drop fractions: with 10.7 of 30 seconds done, 10 and 19 are handed on.
    const SkippedTime skipped{static_cast<int>(wait.Done), static_cast<int>(wait.Left())};
    return item.Services().Fund.UseJewel(wait.Jewel(), JewelSpent::Time_Skip, skipped);
}

bool IsAdOffered(const Wait& wait, BoardServices& services, bool ignoreThePauseBetweenAds) {
    return services.TimeSkipRewardAd.IsPossible(wait.FullPrice, wait.Done, wait.Total,
                                                ignoreThePauseBetweenAds);
}

void WatchAdToEnd(const IItemSpeedUpAd& speedUp, ItemContainer& item) {
    // The reward keeps the saved item and the wait's position in the list, not the container or
    // the wait itself, because both may be gone when the advertisement ends. The position finds
    // the same wait only while the item's container lists its waits in the same order.
    const auto place = std::ranges::find(item.SpeedUpAd(), &speedUp) - item.SpeedUpAd().begin();
    // The scene may have ended under the advertisement.
    const auto reward = [boards = engine::Ref(item.Services().Boards), saved = item.ItemLocal(), place] {
        auto* board = boards ? boards->BoardContainer().Value() : nullptr;
        // Looked up afresh on the board that is current now; an item that has left it gets
        // nothing.
        ItemContainer* live = board ? board->ItemContainerManager().Get(saved.get()) : nullptr;
        if (live) live->SpeedUpAd().at(static_cast<std::size_t>(place))->SpeedUp();
    };
    item.Services().TimeSkipRewardAd.TrySpeedUpAd(reward, item.ItemType());
}

IItemSpeedUp* ItemSpeedUpExtensions::OrderPossible(const std::vector<IItemSpeedUp*>& speedUps) {
    return FirstPossible(
        speedUps, [](const IItemSpeedUp& speedUp) { return speedUp.PossibleSpeedUp().Value(); },
        [](const IItemSpeedUp& speedUp) { return speedUp.SpeedUpOrder(); });
}

base::Observable<bool> ItemSpeedUpExtensions::ObservablePossibleSpeedUp(
    const std::vector<IItemSpeedUp*>& speedUps) {
    return ObserveAny(speedUps,
                      [](const IItemSpeedUp& speedUp) -> auto& { return speedUp.PossibleSpeedUp(); });
}

bool ItemSpeedUpExtensions::PossibleSpeedUp(const std::vector<IItemSpeedUp*>& speedUps) {
    return OrderPossible(speedUps) != nullptr;
}

IItemSpeedUpAd* ItemSpeedUpAdExtensions::OrderPossible(const std::vector<IItemSpeedUpAd*>& speedUps) {
    return FirstPossible(
        speedUps, [](const IItemSpeedUpAd& speedUp) { return speedUp.PossibleSpeedUpAd().Value(); },
        [](const IItemSpeedUpAd& speedUp) { return speedUp.SpeedUpOrderAd(); });
}

base::Observable<bool> ItemSpeedUpAdExtensions::ObservablePossibleSpeedUp(
    const std::vector<IItemSpeedUpAd*>& speedUps) {
    return ObserveAny(speedUps,
                      [](const IItemSpeedUpAd& speedUp) -> auto& { return speedUp.PossibleSpeedUpAd(); });
}

bool ItemSpeedUpAdExtensions::PossibleSpeedUp(const std::vector<IItemSpeedUpAd*>& speedUps) {
    return OrderPossible(speedUps) != nullptr;
}

base::Observable<bool> ItemSpeedUpAdCtrl::ObservablePossibleSpeedUp() const {
    return ItemSpeedUpAdExtensions::ObservablePossibleSpeedUp(item_.SpeedUpAd());
}

void ItemSpeedUpAdCtrl::TrySpeedUpAd() {
    // Possibility is checked again at the tap, so nothing happens when no wait can be ended any
    // more.
    if (auto* speedUp = ItemSpeedUpAdExtensions::OrderPossible(item_.SpeedUpAd())) speedUp->TrySpeedUpAd();
}

}  // namespace QX
