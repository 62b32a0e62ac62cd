/*
 * Declares a simple carousel cell that takes a colour as its data and passes a click on to its
 * base class.
 */
#pragma once

#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/pointer.h"
#include "engine/ui/text.h"
#include "game/episode/collection/collection_cell.h"

namespace QX {

struct UGUICellData {
    engine::Color MainColor;
};

// A plain cell to try a carousel with.
class UGUICell final : public UICoverflowCellBase, public engine::IPointerClick {
  public:
    std::string CellName() const override { return "UGUICell"; }
    void SetData(const std::any& data) override;
    void CurrentFocused(bool isFocused) override;
    void OnPointerClick(engine::PointerEvent&) override { OnClick(); }
    static void Members(base::MembersOf<UGUICell>& list);

  private:
    engine::Ref<engine::Text> textForTest_;
    engine::Ref<engine::Canvas> myCanvas_;
    engine::Ref<engine::Image> image_;
    // The canvas's order as SetData found it; CurrentFocused builds on it, so SetData has to come
    // first.
    int defaultSortingOrder_ = 0;
};

}  // namespace QX
