#pragma once

#include "base/container.h"
#include "game/data/enums/item_type.h"

namespace QX {

class ItemContainer;
class MergeBoardContainer;
struct IQuestProgress;

// What on the board leads to an item by the shortest way: what gives its kind, else the best of its kind,
// else the same for what would give it. Null when nothing does.
ItemContainer* FindWayTo(const MergeBoardContainer& board, ItemType wanted);

// To the main board, where the way to the first thing that the quest lacks is selected.
void LeadToBoard(base::Container& scene, const IQuestProgress& quest);

}  // namespace QX
