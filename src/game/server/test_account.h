#pragma once

#include <cstdint>

namespace QX {

// The developers' switch for playing on an account for tests. It is off.
struct TestAccount {
    static inline std::int64_t Uid = 0;
    static constexpr bool TestMode = false;
};

}  // namespace QX
