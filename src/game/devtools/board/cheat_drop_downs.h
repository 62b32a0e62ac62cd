/*
 * Two components that sit on the object of a DropDown and use its chosen place to enter a board or
 * to create an item.
 */
#pragma once

#include <vector>

#include "engine/ui/toggle.h"
#include "game/data/enums/merge_board_ident.h"
#include "game/devtools/board/drop_down.h"

namespace QX {

class MergeBoardManager;

// Enters any of the boards.
class CheatInGameDropDownBoard final : public engine::Component {
  public:
    void OnSelect(int place);
    static void Members(base::MembersOf<CheatInGameDropDownBoard>& list);
    void Construct(base::Container& scene) override;
    void OnStart() override;

  private:
    engine::Ref<engine::Button> createButton_;
    // The values behind the options, in the same order; empty until OnStart.
    std::vector<MergeBoardIdent> idents_;
    // Fetched from the scene in Construct; while it is null, OnSelect does nothing.
    MergeBoardManager* boardManager_ = nullptr;
};

// Puts any item into the second cell of the first row.
class CheatInGameDropDownCreateItem final : public engine::Component {
  public:
    void OnSelect(int place);
    static void Members(base::MembersOf<CheatInGameDropDownCreateItem>& list);
    void Construct(base::Container& scene) override;
    void OnStart() override;

  private:
    engine::Ref<engine::Button> createButton_;
    // Optional: without it the item is made outside a bubble.
    engine::Ref<engine::Toggle> bubble_;
    MergeBoardManager* boardManager_ = nullptr;
};

}  // namespace QX
