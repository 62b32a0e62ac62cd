#pragma once

#include <vector>

#include "game/board/item/item_features.h"

namespace QX {

// The progress that is shown of an item that may have several: of those at work, the one with the lowest
// order.
namespace ItemProductProgressExtensions {
IItemProductProgress* OrderActiveProgress(const std::vector<IItemProductProgress*>& progresses);  // or null
float Progress(const std::vector<IItemProductProgress*>& progresses);  // 0 while none is at work
bool PossibleActiveProgress(const std::vector<IItemProductProgress*>& progresses);
base::Observable<bool> ObservableActiveProgress(const std::vector<IItemProductProgress*>& progresses);
base::Observable<float> ObservableProgress(const std::vector<IItemProductProgress*>& progresses);
}  // namespace ItemProductProgressExtensions

}  // namespace QX
