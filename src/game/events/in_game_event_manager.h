#pragma once

#include <optional>

#include "game/board/neighbours.h"

namespace QX {

// Items that appear on the main board while an event of the lobby runs. There is no such event now: none
// appears, and those of a past one turn into coins.
class InGameEventManager final : public IInGameEventManager {
  public:
    bool IsRandomCreate(CreateType type) const;
    ItemType GetRandomCreate(CreateType type) override;
    std::optional<int> GetEventFromItem(ItemType type) const;  // the event that it belongs to
    std::optional<int> GetEventFromItemCategory(ItemCategory category) const;
    ItemType GetExpireReplace(ItemType type) const override;
};

}  // namespace QX
