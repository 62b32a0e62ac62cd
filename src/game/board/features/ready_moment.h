#pragma once

#include "game/board/item/item_container.h"

namespace QX {

// When a wait on the board will be over, for the notice that the device shows then. It counts from the moment
// up to which the board was processed, so an absence that the items still have to catch up changes nothing;
// skipped time and boosters bring it forward.
class ReadyMoment {
  public:
    // Whether it is another one than before, by more than a second.
    bool Moves(const ItemContainer& item, float secondsLeft);
    base::DateTime Value() const { return moment_.ToLocalTime(); }

  private:
    base::DateTime moment_;
};

}  // namespace QX
