#pragma once

#include <filesystem>

#include "base/task.h"

namespace QX {

// Loads what every saved state and every screen of the game is read with. Once for the whole process.
class InitLoadManager {
  public:
    explicit InitLoadManager(std::filesystem::path content) : content_(std::move(content)) {}

    // Asks in vain while the tables are broken: look at IsLoaded before the game opens.
    base::Task<> AsyncLoad();
    bool InitTables();  // at once; whether they are loaded now
    bool IsLoaded() const { return _initTables; }

  private:
    std::filesystem::path content_;
    bool _initTables = false;
};

}  // namespace QX
