#pragma once

#include <map>
#include <string>

#include "base/container.h"
#include "engine/ui/image.h"
#include "game/data/enums/merge_board_ident.h"

namespace QX {

// The landscape behind the board. It is not drawn where the cells hide it: without a graphics card every
// layer of the screen costs milliseconds.
class BoardGround final : public engine::Image {
  public:
    static void Members(base::MembersOf<BoardGround>& list);
    void Construct(base::Container& scene) override;
    void Draw(const engine::DrawPass& pass) override;

  private:
    engine::Ref<engine::Object> cells_;
    std::map<MergeBoardIdent, std::string> ofBoard_;  // those that have a landscape of their own
};

}  // namespace QX
