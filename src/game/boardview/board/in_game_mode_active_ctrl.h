#pragma once

#include "engine/core/component.h"
#include "game/data/enums/merge_board_ident.h"

namespace QX {

// Its object is there only on one of the boards.
class InGameModeActiveCtrl final : public engine::Component {
  public:
    static void Members(base::MembersOf<InGameModeActiveCtrl>& list);
    void Construct(base::Container& scene) override;

  private:
    MergeBoardIdent ident_ = MergeBoardIdent::Main;
};

}  // namespace QX
