#pragma once

#include <string>
#include <vector>

#include "base/task.h"
#include "engine/core/component.h"

namespace QX {

// Shows what is being prepared, line after line, and opens the game when it is loaded.
class TitleScreen : public engine::Component {
  public:
    static const base::MemberTable& Members();
    void OnStart() override;

  private:
    base::Task<> Load();

    std::vector<std::string> lines_;
};

}  // namespace QX
