#pragma once

#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/data/enums/item_type.h"

namespace QX {

class ItemCollectionManager;
class OwnedItems;
class UIViewChangeObject;

// A variant that can be planted, and what it costs.
struct DataChangeObject {
    int Index = 0;  // its place in the lists of the slot's row
    QX::ItemType ItemType{};
    int NeedCount = 0;
    int Hours = 0;  // until it has grown; 0: it stays as it is

    bool IsLack(const OwnedItems& items) const;
    bool IsNeedUnlock(const ItemCollectionManager& collection) const;  // the player never found that item
};

// The card of a variant.
class UIItemChangeObject final : public engine::Component {
  public:
    void SetObject(const DataChangeObject& data, const engine::Sprite* plant);
    void Refresh();  // is it the chosen one?

    static void Members(base::MembersOf<UIItemChangeObject>& list);
    void Construct(base::Container& scene) override;

  private:
    void CheckSelected(bool on);

    engine::Ref<engine::Object> scaleItem_;  // smaller while it is not chosen
    engine::Ref<engine::Button> button_;
    engine::Ref<engine::Image> plant_;
    std::vector<engine::Ref<engine::Image>> objects_;  // pictures of the price
    engine::Ref<engine::Text> itemCount_, timeText_;
    engine::Ref<engine::Object> newTag_, time_, lackObj_, selected_, needUnlock_;
    UIViewChangeObject* view_ = nullptr;
    DataChangeObject data_;
    ItemCollectionManager* itemCollectionManager_ = nullptr;
    const OwnedItems* items_ = nullptr;
};

}  // namespace QX
