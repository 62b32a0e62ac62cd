/*
 * Reduces the progress features of an item to the one that is shown, as a value for now or as a
 * stream. Each function goes through the same choice by activity and order, and ObservableProgress
 * repeats it whenever the activity changes.
 */
#include "game/board/features/product_progress.h"

#include <memory>

#include "game/board/features/possible_features.h"

namespace QX {

IItemProductProgress* ItemProductProgressExtensions::OrderActiveProgress(
    const std::vector<IItemProductProgress*>& progresses) {
    return FirstPossible(
        progresses, [](const IItemProductProgress& progress) { return progress.ActiveProgress().Value(); },
        [](const IItemProductProgress& progress) { return progress.ProductProgressOrder(); });
}

float ItemProductProgressExtensions::Progress(const std::vector<IItemProductProgress*>& progresses) {
    const auto* active = OrderActiveProgress(progresses);
    return active ? active->Progress().Value() : 0;
}

bool ItemProductProgressExtensions::PossibleActiveProgress(
    const std::vector<IItemProductProgress*>& progresses) {
    return OrderActiveProgress(progresses) != nullptr;
}

base::Observable<bool> ItemProductProgressExtensions::ObservableActiveProgress(
    const std::vector<IItemProductProgress*>& progresses) {
    // The lambda returns a reference, so that the feature's own property is observed and not a
    // copy.
    return ObserveAny(
        progresses, [](const IItemProductProgress& progress) -> auto& { return progress.ActiveProgress(); });
}

base::Observable<float> ItemProductProgressExtensions::ObservableProgress(
    const std::vector<IItemProductProgress*>& progresses) {
    // The list is copied because a subscription may outlive the argument; the features it points
    // to must live as long as the subscription.
    return base::Observable<float>([progresses](auto next, auto) {
        auto followed = std::make_shared<base::Subscription>();
        auto bag = std::make_shared<base::SubscriptionBag>();
        bag->Add(ObservableActiveProgress(progresses).Subscribe([progresses, next, followed](bool) {
            // The bool is not enough: when order 0 stops while order 1 goes on, it stays true, but
            // another progress has to be followed.
            const auto* active = OrderActiveProgress(progresses);
            if (active) {
                *followed = active->Progress().Subscribe(next);
            } else {
                // Ended before the 0 is sent, so that no older progress can come after it.
                followed->End();
                next(0);
            }
        }));
        // Without this the inner subscription would go on calling next after the outer one has
        // ended.
        bag->Add(base::Subscription([followed] { followed->End(); }));
        return EndingOf(bag);
    });
}

}  // namespace QX
