#pragma once

#include <map>
#include <set>
#include <string>

#include "game/data/enums/item_type.h"

namespace QX {
struct ChangeableObjectRow;
class ChangeablePressInteractionObj;
}  // namespace QX

class GameDriver;

// Looks after the grounds with his fingers: plants the beds, hears the stories that come with them, and
// grants the wishes that have grown. A bed that has told its story gets what stays there.
class Gardener {
  public:
    explicit Gardener(GameDriver& game) : game_(game) {}

    void Tend();
    void Listen();  // to the end of whatever is told; asked, he gives the first answer
    // What lacks for beds and wishes, as of the last time: of the workbench, or "Flower" for the flower
    // garden.
    std::map<QX::ItemType, int> Wanted(const std::string& garden = {}) const;

  private:
    void GrantWishes();
    void Plant();
    bool PlantBed(QX::ChangeablePressInteractionObj& bed, const QX::ChangeableObjectRow& row, int variant);

    GameDriver& game_;
    std::map<QX::ItemType, int> wanted_;
    std::set<std::string> reached_;  // beds that nothing covers any more
};
