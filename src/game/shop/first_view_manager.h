#pragma once

#include "base/container.h"
#include "base/life.h"
#include "base/task.h"

namespace QX {

class QuietMoments;
struct IMainQuests;
struct UserData;

namespace StarterPack {
bool IsOnSale(const UserData& user);
}  // namespace StarterPack

// Offers the starter pack to a player who comes back, as long as it is on sale, and not too often. It is not
// the first thing he sees: it waits until he has played a little, and comes home.
class FirstViewManager final : public base::IInitializable {
  public:
    FirstViewManager(UserData& userData, const IMainQuests& quests, const QuietMoments& quiet)
        : userData_(userData), quests_(quests), quiet_(quiet) {}
    void Initialize() override;
    void ShowStarterPack();

  private:
    base::Task<> StartInitializeAsync();

    UserData& userData_;
    const IMainQuests& quests_;
    const QuietMoments& quiet_;
    base::Life life_;
};

}  // namespace QX
