#pragma once

#include "base/reactive.h"

namespace engine {
class Slider;
}

namespace QX {

inline base::Observable<bool> WhereTrue(const base::Observable<bool>& source) {
    return source.Where([](bool value) { return value; });
}

inline base::Observable<bool> WhereFalse(const base::Observable<bool>& source) {
    return source.Where([](bool value) { return !value; });
}

// Shows each value on the slider.
base::Subscription SubscribeToSlider(const base::Observable<float>& source, engine::Slider& slider);

template <class T>
base::Observable<T> WhereNotNull(const base::Observable<T>& source) {
    return source.Where([](const T& value) { return value != nullptr; });
}

template <class T>
base::Observable<base::Unit> WithoutValue(const base::Observable<T>& source) {
    return source.Map([](const T&) { return base::Unit{}; });
}

// One signal at the end of each frame in which the list changed; with notifyCurrent also one at the end of
// the frame of subscribing. Removals arrive through the count.
template <class T>
base::Observable<base::Unit> ObserveChange(const base::ReactiveCollection<T>& source, bool notifyCurrent) {
    return Merge(WithoutValue(source.ObserveAdd()), WithoutValue(source.ObserveMove()),
                 WithoutValue(source.ObserveReplace()), source.ObserveReset(),
                 WithoutValue(source.ObserveCountChanged(notifyCurrent)))
        .BatchFrame();
}

template <class K, class V>
base::Observable<base::Unit> ObserveChange(const base::ReactiveDictionary<K, V>& source, bool notifyCurrent) {
    return Merge(WithoutValue(source.ObserveAdd()), WithoutValue(source.ObserveReplace()),
                 source.ObserveReset(), WithoutValue(source.ObserveCountChanged(notifyCurrent)))
        .BatchFrame();
}

}  // namespace QX
