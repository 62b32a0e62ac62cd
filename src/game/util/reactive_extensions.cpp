/*
 * Drives a slider by reference, so the slider must outlive the subscription returned here.
 */
#include "game/util/reactive_extensions.h"

#include "engine/ui/slider.h"

namespace QX {

base::Subscription SubscribeToSlider(const base::Observable<float>& source, engine::Slider& slider) {
    return source.Subscribe([&slider](float value) { slider.SetValue(value); });
}

}  // namespace QX
