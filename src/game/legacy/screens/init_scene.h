#pragma once

#include <memory>

#include "game/legacy/framework/log.h"

namespace Legacy {

// The first scene of the earlier game: prepares the process, and leads on to the login.
class InitScene final : public engine::Component {
  public:
    void OnCreated() override;
    void OnStart() override;

  private:
    std::unique_ptr<TLog> myLog_;
};

// Marks a scene that only tests open.
class TestMain final : public engine::Component {
  public:
    void OnCreated() override;
};

}  // namespace Legacy
