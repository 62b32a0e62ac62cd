#pragma once

#include "game/progress/tutorial/tutorial_step.h"

// The lessons about what the player gets on the way: a chest, a level, the bag, selling.
namespace QX {

class ItemStackManager;
class LevelManager;
class ItemSelectManager;
class ItemChestManager;

// A reward waits beside the board.
class TutorialStepStackItem final : public TutorialStepBase {
  public:
    TutorialStepStackItem(const TutorialServices& services, QX::TutorialStep step, ItemType itemType)
        : TutorialStepBase(services, step, {}), itemType_(itemType) {}

  protected:
    void Register() override;
    void Finish() override;

  private:
    void Run();

    ItemType itemType_;
};

// The first level waits to be taken.
class TutorialStepLevelUp final : public TutorialStepBase {
  public:
    static constexpr char ClickPointId[] = "TutorialStepLevelUp_ClickPoint";

    using TutorialStepBase::TutorialStepBase;

  protected:
    void Register() override;
    void Finish() override;

  private:
    void ShowClickPoint();
    static void HideClickPoint();  // only its own
};

// Something can be sold, since just now.
class TutorialStepShopSale final : public TutorialStepBase {
  public:
    TutorialStepShopSale(const TutorialServices& services, QX::TutorialStep step,
                         base::Observable<bool> possible)
        : TutorialStepBase(services, step,
                           {{"TUTORIAL_UnlockShopSale", "TUTORIAL_UnlockShopSale2"}, {}, {}, {}}),
          possible_(std::move(possible)) {}

  protected:
    void Register() override;
    void Finish() override;

  private:
    base::Observable<bool> possible_;
};

// There is a bag, since just now.
class TutorialStepShowClickInventory final : public TutorialStepBase {
  public:
    TutorialStepShowClickInventory(const TutorialServices& services, QX::TutorialStep step,
                                   base::Observable<bool> possible)
        : TutorialStepBase(services, step, {{"TUTORIAL_Inventory", "TUTORIAL_Inventory2"}, {}, {}, {}}),
          possible_(std::move(possible)) {}

  protected:
    void Register() override;
    void Finish() override;

  private:
    engine::Object* AnyItem() const;

    base::Observable<bool> possible_;
    base::Subscription ok_;
};

// A chest lies on the board and nobody opens it.
class TutorialStepOpenChest final : public TutorialStepBase {
  public:
    using TutorialStepBase::TutorialStepBase;

  protected:
    void Register() override;
    void Finish() override;

  private:
    static bool IsChest(ItemType type);
    ItemContainer* UnopenedChest() const;
    bool PossibleSelectChest() const;
    bool Possible(const ItemContainer* item) const;  // to be opened now
    void RunSelectChest();                           // points at it
    void RunOpenChest();                             // and, when it is chosen, at the button
    static void Tell();

    ItemSelectManager* select_ = nullptr;
    ItemChestManager* chests_ = nullptr;
    base::Subscription opening_;
};

}  // namespace QX
