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
        : TutorialStepBase(services, step, {.Terms = {"TUTORIAL_Chest_recieve"}}), itemType_(itemType) {}

  protected:
    void Register() override;
    void Finish() override;

  private:
    void Run();

    ItemType itemType_;
    bool isNext_ = false;  // on the stack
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

// Something is possible, since just now. It is told at the workbench, once nothing else goes on there.
class TutorialStepFeature : public TutorialStepBase {
  protected:
    TutorialStepFeature(const TutorialServices& services, QX::TutorialStep step,
                        base::Observable<bool> possible, std::vector<std::string> terms)
        : TutorialStepBase(services, step, {.Terms = std::move(terms)}), possible_(std::move(possible)) {}

    void Register() override;
    void Finish() override;
    virtual base::Observable<base::Unit> ObservableTried() const = 0;  // who has done it needs no OK

  private:
    base::Observable<bool> possible_;
    base::Subscription tried_;
};

// Selling.
class TutorialStepShopSale final : public TutorialStepFeature {
  public:
    TutorialStepShopSale(const TutorialServices& services, QX::TutorialStep step,
                         base::Observable<bool> possible)
        : TutorialStepFeature(services, step, std::move(possible),
                              {"TUTORIAL_UnlockShopSale", "TUTORIAL_UnlockShopSale2"}) {}

  private:
    base::Observable<base::Unit> ObservableTried() const override;
};

// The bag.
class TutorialStepShowClickInventory final : public TutorialStepFeature {
  public:
    TutorialStepShowClickInventory(const TutorialServices& services, QX::TutorialStep step,
                                   base::Observable<bool> possible)
        : TutorialStepFeature(services, step, std::move(possible),
                              {"TUTORIAL_Inventory", "TUTORIAL_Inventory2"}) {}

  protected:
    void Finish() override;

  private:
    base::Observable<base::Unit> ObservableTried() const override;
    engine::Object* AnyItem() const;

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
    static constexpr char ClickPointId[] = "TutorialStepOpenChest";

    static bool IsChest(ItemType type);
    static bool IsUnopened(const ItemContainer& item);  // a chest
    ItemContainer* UnopenedChest() const;
    bool PossibleSelectChest() const;
    bool Possible(const ItemContainer* item) const;  // to be opened now
    void RunSelectChest();                           // points at it
    void RunOpenChest();                             // and, when it is chosen, at the button

    ItemSelectManager* select_ = nullptr;
    ItemChestManager* chests_ = nullptr;
};

}  // namespace QX
