#pragma once

#include "base/reactive.h"
#include "engine/core/component.h"
#include "engine/core/ref.h"
#include "engine/ui/text.h"

namespace QX {

class ItemContainer;
class ItemSelectManager;

// A button that does something with the selected item. It is there while it can, also when it lies hidden at
// the moment of the selection, and writes its texts anew every second. What it costs is the item's affair.
class SelectedItemButton : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
    void OnEnabled() override { Dirty(); }

  protected:
    // Whether the button is for this item, at once and at every change.
    virtual base::Observable<bool> ObservePossible(ItemContainer& item) = 0;
    virtual void SetTexts(ItemContainer&) {}
    // The item of that moment: it may not be possible any more.
    virtual void OnClick(ItemContainer& item) = 0;
    void Dirty();

    static base::Observable<bool> Always(bool possible) {
        return base::Observable<bool>().StartWith(possible);
    }
    static void Write(const engine::Ref<engine::Text>& text, int number);
    static void Write(const engine::Ref<engine::Text>& text, base::TimeSpan time);

  private:
    void OnSelect(ItemContainer* item);

    const ItemSelectManager* select_ = nullptr;
    base::Subscription possible_;
};

}  // namespace QX
