#pragma once

#include <string>
#include <vector>

#include "engine/core/template.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/data/enums/item_type.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

// What may come out of a chest, of a producer that works once, or of one of the garden's own sources.
class UIViewChestInfo final : public UIViewBase {
  public:
    static inline engine::Ref<UIViewChestInfo> Instance;

    using UIViewBase::Show;
    void Show(ItemType type);
    // The garden's sources are explained here, unlike all others that recharge.
    static bool ExceptedReachingProduct(ItemType type);

    static void Members(base::MembersOf<UIViewChestInfo>& list);
    void Construct(base::Container& scene) override;

  private:
    struct Content {
        ItemType Type{};
        bool IsLock = false;  // it comes out in a web
    };
    void SetDatas(ItemType type);
    void Add(const std::vector<std::string>& names, bool isLock);

    const engine::Template* tile_ = nullptr;
    engine::Ref<engine::Image> itemIcon_;
    engine::Ref<engine::Text> titleName_;
    engine::Ref<engine::Object> panel_;  // the tiles' grid
    std::vector<Content> itemTypes_;
};

}  // namespace QX
