#pragma once

#include <functional>
#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/data/enums/item_type.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

class ItemBase;
class MergeBoardManager;

// Asks before an item is sold that the player may miss.
class UIViewSaleConform final : public UIViewBase {
  public:
    static inline engine::Ref<UIViewSaleConform> Instance;

    using UIViewBase::Show;
    // 1: a small thing, 2: one that took work. `sale` runs once, and only when the player agrees.
    void Show(ItemType type, int conform, std::function<void()> sale);

    static void Members(base::MembersOf<UIViewSaleConform>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnClosed() override;

  private:
    void OnSale();
    void LogAnswer(bool yes);  // the first one of each showing

    engine::Ref<engine::Button> buttonSale_, buttonClose_;
    engine::Ref<engine::Text> textDesc_, textDescBottom_;
    std::vector<engine::Ref<ItemBase>> items_;
    std::function<void()> sale_;  // empty once it is answered
    bool checkAppEvent_ = true;
    ItemType item_{};
    const MergeBoardManager* boards_ = nullptr;
};

}  // namespace QX
