#pragma once

#include <string_view>

#include "engine/core/object.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/data/enums/item_type.h"

namespace QX {

class ItemCollectionManager;

// A tile that shows an item and opens its information. Marks that its template has no place for are left out.
class UIItemInfo final : public engine::Component {
  public:
    // An item's name, or "Diamond", "Coin" or "Energy", which have no information.
    void SetItemInfo(std::string_view key);
    // With checkHas, what the player has not found yet stays a question mark.
    void SetItemInfo(ItemType type, bool checkHas = false);
    void SetAll(bool onOff);
    void SetLevel(bool onOff);
    void SetWeb(bool onOff);
    void SetQuestion(bool onOff);
    void OnInfoButtonClicked();
    engine::Vec2 GetIconPos() const { return icon_->GetTransform().WorldPosition(); }  // in the world

    static void Members(base::MembersOf<UIItemInfo>& list);
    void Construct(base::Container& scene) override;

  private:
    void SetTexts(ItemType type);

    engine::Ref<engine::Button> information_;  // optional, as all but the icon and the name
    engine::Ref<engine::Image> icon_, web_;
    engine::Ref<engine::Text> name_, level_;
    engine::Ref<engine::Object> question_;
    ItemType type_{};
    bool availDetailView_ = false;
    ItemCollectionManager* collection_ = nullptr;
};

// One level of a chain in the information of its items. Where the tile is a button, it gives the coins for
// having found that level.
class UIItemInfo_Unlock final : public engine::Component {
  public:
    void SetView(ItemType type);      // a question mark until the player has found it
    void SetOnlyView(ItemType type);  // known or not
    void SetSelect(bool selected);
    void SetArrow(bool shown);  // to the next tile of the row
    void SetCoin(bool shown);   // there are coins to be had here
    engine::Vec2 GetIconPos() const { return item_->GetTransform().WorldPosition(); }

    static void Members(base::MembersOf<UIItemInfo_Unlock>& list);
    void Construct(base::Container& scene) override;

  private:
    void Show(ItemType type, bool isKnown);

    engine::Ref<engine::Image> item_;
    engine::Ref<engine::Object> question_, select_, arrow_, coin_;  // the last three are optional
    engine::Ref<engine::Text> index_;
    ItemCollectionManager* collection_ = nullptr;
};

}  // namespace QX
