#pragma once

#include <vector>

#include "engine/core/object.h"
#include "engine/core/template.h"
#include "game/data/enums/item_type.h"

namespace QX {

// Tells where the items of a chain come from, three tiles to a row.
class UIItem_ProductedFrom final : public engine::Component {
  public:
    void SetView(ItemCategory currentCategory, const std::vector<ItemType>& itemTypes);

    static void Members(base::MembersOf<UIItem_ProductedFrom>& list);

  private:
    void SetItems(const std::vector<ItemType>& types);
    void SetLayouts(size_t count);

    const engine::Template* tile_ = nullptr;
    engine::Ref<engine::Object> items_, contentFitter_;  // the tiles' grid; what grows with it
    base::Subscription rebuild_;
};

}  // namespace QX
