/*
 * Shows the landscape of the current board and paints only what the cells leave visible. Construct
 * swaps the sprite as the board changes, and Draw paints the image once for each strip around the
 * cells.
 */
#include "game/boardview/board/board_ground.h"

#include "engine/draw/painter.h"
#include "engine/ui/members.h"
#include "game/board/merge_board_manager.h"

namespace QX {

void BoardGround::Construct(base::Container& scene) {
    // Read before the first swap, because later GetSprite may return the landscape of a particular
    // board.
    const engine::Sprite* const usual = GetSprite();
    Subscriptions() +=
        scene.Resolve<MergeBoardManager>().BoardIdent().Subscribe([this, usual](MergeBoardIdent board) {
            if (board == MergeBoardIdent::None) return;  // the curtain is still closing
            const auto own = ofBoard_.find(board);
            SetSprite(own == ofBoard_.end() ? usual : engine::FindSprite(own->second));
        });
}

void BoardGround::Draw(const engine::DrawPass& pass) {
    using engine::Rect;
    const Rect whole = GetTransform().WorldRect();
    const Rect hidden = whole.Intersection(cells_->GetTransform().WorldRect());
    // Above, below, left and right of the cells, without overlap. If whole runs from (0,0) to
    // (100,100) and hidden from (20,30) to (80,70), the first two strips span the full width for y
    // 70 to 100 and 0 to 30; the side strips cover only y 30 to 70.
    for (const Rect& visible :
         {Rect::FromCorners({whole.Min().x, hidden.Max().y}, whole.Max()),
          Rect::FromCorners(whole.Min(), {whole.Max().x, hidden.Min().y}),
          Rect::FromCorners({whole.Min().x, hidden.Min().y}, {hidden.Min().x, hidden.Max().y}),
          Rect::FromCorners({hidden.Max().x, hidden.Min().y}, {whole.Max().x, hidden.Max().y})}) {
        pass.painter.PushClip(pass.view, visible);
        Image::Draw(pass);
        pass.painter.PopClip();
    }
}

void BoardGround::Members(base::MembersOf<BoardGround>& list) {
    list.Add("Cells", &BoardGround::cells_).Add("OfBoard", &BoardGround::ofBoard_).Inherit<engine::Image>();
}
ENGINE_COMPONENT(BoardGround)

}  // namespace QX
