#pragma once

#include "base/task.h"

namespace QX {

// Loads what every saved state and every screen of the game is read with. Once for the whole process.
class InitLoadManager {
  public:
    // Asks in vain while the tables are broken: look at IsLoaded before the game opens.
    static base::Task<> AsyncLoad();
    static bool InitTables();  // at once; whether they are loaded now
    static bool IsLoaded() { return _initTables; }
    static void ReloadDomain() { _initTables = false; }

  private:
    static inline bool _initTables = false;
};

}  // namespace QX
