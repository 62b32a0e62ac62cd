#pragma once

#include <vector>

#include "base/reactive.h"

// Choosing among the features of one kind that an item has.
namespace QX {

// The possible one with the lowest order, of equal ones the first; null when none is possible.
template <class Feature, class IsPossible, class Order>
Feature* FirstPossible(const std::vector<Feature*>& features, IsPossible isPossible, Order order) {
    Feature* first = nullptr;
    for (Feature* feature : features)
        if (isPossible(*feature) && (!first || order(*feature) < order(*first))) first = feature;
    return first;
}

// Whether any is possible, at once and at every change of one.
template <class Feature, class Possible>
base::Observable<bool> ObserveAny(const std::vector<Feature*>& features, Possible possible) {
    if (features.empty()) return base::Observable<bool>().StartWith(false);
    base::Observable<bool> any = possible(*features.front()).AsObservable();
    for (std::size_t i = 1; i < features.size(); ++i)
        any = CombineLatest(any, possible(*features[i]).AsObservable()).Map([](const auto& both) {
            return std::get<0>(both) || std::get<1>(both);
        });
    return any;
}

}  // namespace QX
