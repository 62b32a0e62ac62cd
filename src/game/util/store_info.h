#pragma once

#include <string>

namespace QX {

// Where the player gets a newer version. Empty when the build names no store.
struct StoreInfo {
    static std::string StoreUrl();
    static void MoveToStore();
};

}  // namespace QX
