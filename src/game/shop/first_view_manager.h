#pragma once

#include "base/container.h"
#include "base/life.h"
#include "base/task.h"

namespace QX {

struct UserData;

namespace StarterPack {
bool IsOnSale();
}  // namespace StarterPack

// Greets a player who comes back with the starter pack, as long as it is on sale, and not too often.
class FirstViewManager final : public base::IInitializable {
  public:
    explicit FirstViewManager(UserData& userData) : userData_(userData) {}
    void Initialize() override;
    void ShowStarterPack();

  private:
    base::Task<> StartInitializeAsync();

    UserData& userData_;
    base::Life life_;
};

}  // namespace QX
