#pragma once

#include <string>

#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/boardview/select/target_active.h"
#include "game/data/enums/item_type.h"
#include "game/data/enums/merge_board_ident.h"

// The parts of the panel that tells about the selected item.
namespace QX {

class ItemContainer;
class ItemSelectManager;
struct IItemChest;

// Shows an object while something is selected on a board, or, as NonSelectItemActive, while nothing is.
class SelectItemActive : public TargetActive {
  public:
    static void Members(base::MembersOf<SelectItemActive>& list);
    void Construct(base::Container& scene) override;

  protected:
    virtual bool IsWanted(const ItemContainer* selected) const { return selected != nullptr; }

  private:
    MergeBoardIdent ident_ = MergeBoardIdent::None;  // none: whichever board is live
};

class NonSelectItemActive final : public SelectItemActive {
  public:
    static void Members(base::MembersOf<NonSelectItemActive>& list);

  protected:
    bool IsWanted(const ItemContainer* selected) const override { return !selected; }
};

// Its object shows the picture of the item, grey in a web.
class SelectItemIcon final : public engine::Component {
  public:
    void SetItem(ItemType type, bool locked);

    static void Members(base::MembersOf<SelectItemIcon>& list);
    void Construct(base::Container& scene) override;
    void OnDisabled() override { image_->SetEnabled(false); }

  private:
    engine::Ref<engine::Image> image_;
};

class SelectItemName final : public engine::Component {
  public:
    void SetItem(ItemType type, bool locked);

    static void Members(base::MembersOf<SelectItemName>& list);
    void Construct(base::Container& scene) override;

  private:
    engine::Ref<engine::Text> text_;
};

// One line on what the item is, or on what can be done about it now.
class SelectItemDesc final : public engine::Component {
  public:
    std::string GetText(ItemContainer* item, const IItemChest* openingChest) const;
    void SetText(std::string_view text) { text_->SetText(text); }

    static void Members(base::MembersOf<SelectItemDesc>& list);
    void Construct(base::Container& scene) override;

  private:
    void Follow(ItemContainer* item);

    engine::Ref<engine::Text> text_;
    bool preLevel_ = false;  // the level stands before it
    base::Subject<base::Unit> changes_;
    base::SubscriptionBag following_;  // what the text of the selected item rests on
};

// Leads to the item's page. A dot says that a reward waits there.
class ButtonSelectItemInfo final : public engine::Component {
  public:
    void SetInteractable(bool interactable);

    static void Members(base::MembersOf<ButtonSelectItemInfo>& list);
    void Construct(base::Container& scene) override;

  private:
    engine::Ref<engine::Object> redDot_;
};

}  // namespace QX
