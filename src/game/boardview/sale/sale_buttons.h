#pragma once

#include "engine/core/object.h"
#include "engine/ui/text.h"
#include "game/board/item/item_container.h"
#include "game/boardview/select/action_buttons.h"
#include "game/boardview/select/target_active.h"
#include "game/data/enums/merge_board_ident.h"

// Getting rid of the selected item, and changing one's mind.
namespace QX {

class ItemSaleManager;
class ItemSelectManager;
class MergeBoardManager;

// Whether an item may go at all, and what it brings.
namespace ItemWorth {
bool CanGo(const ItemContainer& item);  // in no web and no bubble, seen, and no booster at work
int SaleGold(const ItemContainer& item);
}  // namespace ItemWorth

// Sells the item. The first time it asks, for kinds that are easily regretted.
class ButtonItemSale final : public engine::Component {
  public:
    static bool PossibleSale(const ItemContainer& item);

    static void Members(base::MembersOf<ButtonItemSale>& list);
    void Construct(base::Container& scene) override;

  private:
    void OnClick();
    void TrySale(ItemContainer& item);
    void Sale(const MergeItemPtr& item);  // if it is still there

    engine::Ref<engine::Text> textGold_;
    engine::Ref<ButtonSpeedUpAd> btnSpeedUpAd_;  // has the same place, and goes first
    base::Container* scene_ = nullptr;
    ItemSelectManager* select_ = nullptr;
};

// Throws away what nobody buys. Coins, diamonds and the like are never that: a tap collects them.
class ButtonItemDump final : public engine::Component {
  public:
    static bool PossibleDump(const ItemContainer& item);

    void Construct(base::Container& scene) override;

  private:
    void OnClick();
    void Remove(const ItemContainer& item);

    ItemSelectManager* select_ = nullptr;
};

class ButtonItemUndoSale final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
};

// Shows an object, and what was sold, while the last sale can be undone.
class UndoSaleItemActive final : public TargetActive {
  public:
    static void Members(base::MembersOf<UndoSaleItemActive>& list);
    void Construct(base::Container& scene) override;

  private:
    MergeBoardIdent ident_ = MergeBoardIdent::None;  // none: whichever board is live
    engine::Ref<engine::Text> textName_;
};

// Shows an object while what is selected can be sold.
class SaleItemActive final : public TargetActive {
  public:
    static void Members(base::MembersOf<SaleItemActive>& list);
    void Construct(base::Container& scene) override;
};

}  // namespace QX
