#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "game/ui/neighbours.h"

namespace QX {

class OutGame;
class ScreenManager;

// Slips on the door of the flower garden: as many as there are orders that the player can act on.
class ChangeableFlowerBoardCheckObj final : public engine::Component {
  public:
    static void Members(base::MembersOf<ChangeableFlowerBoardCheckObj>& list);
    void OnStart() override;

  private:
    void Show(int count);

    std::vector<engine::Ref<engine::Object>> checkers_;
};

// One place of the flower garden's bag, as a pot on the grounds. What changed there while the player was at a
// board is shown to him when he comes back.
class ChangeableFlowerInventoryObj final : public engine::Component {
  public:
    // The bag has 24 places in rows of six; a group shows two neighbours and the two below them.
    static int SlotIndex(int groupIndex, int index);

    static void Members(base::MembersOf<ChangeableFlowerInventoryObj>& list);
    void Construct(base::Container& scene) override;
    void OnStart() override;

  private:
    void SetSprite(const IFlowerBag::Content& content);
    void StartCameraView();

    int groupIndex_ = 0, index_ = 0;
    std::vector<engine::Ref<engine::SpriteRenderer>> mainRenderers_;
    IFlowerBag::Content shown_;
    bool isFirst_ = true;
    OutGame* grounds_ = nullptr;
    ScreenManager* screens_ = nullptr;
    base::Subscription return_;
};

}  // namespace QX
