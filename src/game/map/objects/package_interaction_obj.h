#pragma once

#include "game/map/objects/interaction_obj.h"

namespace QX {

// Stands on the grounds as long as the shop sells its row.
class PackageInteractionObj : public ShopInteractionObj {
  public:
    static void Members(base::MembersOf<PackageInteractionObj>& list);
    void OnStart() final { base::Start(GetLife(), InitializeAsync()); }

  protected:
    virtual base::Task<> InitializeAsync();
    base::Task<bool> CheckCanPurchase() const;
};

// The booster pack. It comes with a quest, and then shows its offer once by itself.
class BoosterPackInteractionObj final : public PackageInteractionObj {
  protected:
    base::Task<> InitializeAsync() override;

  private:
    base::Task<> CheckItem(bool showPopup);
    base::Task<> WaitForQuiet() const;
};

}  // namespace QX
