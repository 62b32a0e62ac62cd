#pragma once

#include <map>

#include "game/data/enums/item_type.h"

// What the neighbours wish for at the moment, for a player who works for them. Without wishes, as on the
// screen that has nothing but a board, everything answers no.
class Wishes {
  public:
    void Refresh();                         // once for each thing done
    int Needed(QX::ItemType type) const;    // of exactly this
    bool IsWayTo(QX::ItemType type) const;  // to something that is still missing, by merging and opening
    bool HandIn();                          // one that is complete
    const std::map<QX::ItemType, int>& Missing() const { return missing_; }

  private:
    std::map<QX::ItemType, int> needed_, missing_;
    mutable std::map<QX::ItemType, bool> ways_;
};
