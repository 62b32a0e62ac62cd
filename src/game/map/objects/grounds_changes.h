#pragma once

#include <string>
#include <vector>

#include "base/task.h"
#include "game/map/objects/interaction_obj.h"

namespace QX {

class ActiveByQuestObj;
class LobbyPlaces;
class UIViewManager;
struct UserData;

// What lies over a bed, until an errand takes it away. It says why the bed waits.
class BedCover final : public InteractionObj {
  public:
    static void Members(base::MembersOf<BedCover>& list);
    void OnStart() override;

  private:
    std::string term_;
};

// An errand is cleared at the workbench, but changes the grounds: they stay as they were until the player is
// there, and then change before his eyes. What he has not seen yet stands in the save.
class GroundsChanges final : public engine::Component {
  public:
    static constexpr const char* FreedBedHand = "FreedBed";  // the hand that asks for a touch
    static bool IsUnseen(const UserData& player, int quest);

    void Construct(base::Container& scene) override;
    void OnStart() override;

  private:
    const std::string* FirstUnseen() const;
    bool IsPlayerLooking() const;
    base::Task<> Watch();
    base::Task<> Show(std::string change);
    std::vector<engine::Ref<ActiveByQuestObj>> GetDue() const;

    OutGame* grounds_ = nullptr;
    UserData* userData_ = nullptr;
    LobbyPlaces* places_ = nullptr;
    UIViewManager* views_ = nullptr;
};

}  // namespace QX
