/*
 * Two streams drive the button: the selection decides which item is followed, and a ticking
 * interval refreshes the texts. OnSelect replaces the subscription to ObservePossible, whose
 * values show or hide the object, and Dirty writes texts only while an item is selected and the
 * object is active.
 */
#include "game/boardview/select/selected_item_button.h"

#include "engine/core/object.h"
#include "engine/ui/button.h"
#include "game/board/item/item_container.h"
#include "game/board/services/item_select_manager.h"
#include "game/data/episode/global_functions.h"
#include "game/data/tables/data_item.h"
#include "game/util/time_util.h"

namespace QX {

void SelectedItemButton::Construct(base::Container& scene) {
    // Set before subscribing, since a value that arrives during Subscribe can lead through
    // OnSelect to Dirty, which reads it.
    select_ = &scene.Resolve<ItemSelectManager>();
    Subscriptions() += select_->Select().Subscribe([this](ItemContainer* item) { OnSelect(item); });
    Subscriptions() += TimeUtil::IntervalRemainTime().Subscribe([this](base::Unit) { Dirty(); });
    Subscriptions() += GetObject().Need<engine::Button>().Clicks().Subscribe([this](base::Unit) {
        if (ItemContainer* const item = select_->Select().Value()) OnClick(*item);
    });
}

void SelectedItemButton::OnSelect(ItemContainer* item) {
    // Ended before all else, so that a change in the former item can no longer show or hide the
    // button.
    possible_.End();
    GetObject().AppearAnew();  // the same button, for another thing
    if (!item || !DataItem::GetData(item->ItemType())) return GetObject().SetActive(false);
    possible_ = ObservePossible(*item).Subscribe([this](bool possible) {
        // Before Dirty, which writes nothing while the object is inactive.
        GetObject().SetActive(possible);
        Dirty();
    });
}

void SelectedItemButton::Dirty() {
    ItemContainer* const item = select_->Select().Value();
    if (item && GetObject().ActiveSelf()) SetTexts(*item);
}

void SelectedItemButton::Write(const engine::Ref<engine::Text>& text, int number) {
    text->SetText(GlobalFunctions::GetAmountWithComma(number));
}
void SelectedItemButton::Write(const engine::Ref<engine::Text>& text, base::TimeSpan time) {
    text->SetText(TimeUtil::ToTimeString(time));
}

}  // namespace QX
