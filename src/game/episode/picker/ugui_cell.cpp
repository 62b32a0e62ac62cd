/*
 * Colours a carousel cell from its data and lifts it above its neighbours while it has the focus.
 */
#include "game/episode/picker/ugui_cell.h"

#include "base/format.h"
#include "engine/ui/members.h"

namespace QX {

void UGUICell::SetData(const std::any& data) {
    if (myCanvas_) defaultSortingOrder_ = myCanvas_->SortOrder();
    UICoverflowCellBase::SetData(data);
    if (!image_) image_ = GetObject().Get<engine::Image>();
    // The pointer form of any_cast gives null for data of another type, which leaves the colour as
    // it was.
    const auto* const colour = std::any_cast<UGUICellData>(&data);
    if (colour && image_) image_->SetColor(colour->MainColor);
}

void UGUICell::CurrentFocused(bool isFocused) {
    // Counted from the stored order, so repeated calls don't add up: 5 becomes 6 with focus and 5
    // again without.
    if (myCanvas_) myCanvas_->SetSortOrder(defaultSortingOrder_ + (isFocused ? 1 : 0));
    if (textForTest_) textForTest_->SetText(base::Format("{0} : {1}", {Index, CellName()}));
}

void UGUICell::Members(base::MembersOf<UGUICell>& list) {
    list.Add("TextForTest", &UGUICell::textForTest_)
        .Add("Canvas", &UGUICell::myCanvas_)
        .Add("Image", &UGUICell::image_);
}
ENGINE_COMPONENT(UGUICell)

}  // namespace QX
