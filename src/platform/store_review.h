#pragma once

#include "base/waits.h"

namespace platform {

// Lets the player rate the game without leaving it. Errors are the store's own numbers; 0: none.
class StoreReview {
  public:
    virtual ~StoreReview() = default;
    virtual base::Completion<int> RequestReviewFlow() = 0;
    virtual int LaunchReviewFlow() = 0;

    static inline StoreReview* Instance = nullptr;  // null where there is none, as on the desktop
};

}  // namespace platform
