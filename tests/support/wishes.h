#pragma once

#include <map>
#include <utility>

#include "game/data/enums/item_type.h"

namespace QX {
struct ICustomerQuests;
}

// What the neighbours wish for at the moment, for a player who works for them. Without wishes, as on the
// screen that has nothing but a board, everything answers no.
class Wishes {
  public:
    explicit Wishes(bool ofMainToo) : ofMainToo_(ofMainToo) {}

    void AlsoWants(std::map<QX::ItemType, int> items) { others_ = std::move(items); }  // for other places
    void Refresh();                       // once for each thing done
    int Needed(QX::ItemType type) const;  // of exactly this
    // To something that is still missing, by merging and opening.
    bool IsWayTo(QX::ItemType type) const { return LevelAhead(type) > 0; }
    // The lowest level of what is missing there; 0: it leads to nothing of it.
    int LevelAhead(QX::ItemType type) const;
    int HandIn();  // one that is complete; 0: there is none
    const std::map<QX::ItemType, int>& Missing() const { return missing_; }

  private:
    QX::ICustomerQuests* Quests() const;

    bool ofMainToo_;
    std::map<QX::ItemType, int> others_, needed_, missing_;
    mutable std::map<QX::ItemType, int> ways_;
};
