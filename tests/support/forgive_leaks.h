#pragma once

// While one lives, memory that is taken and never given back is no fault: the graphics driver's, for example.
#if __has_feature(address_sanitizer)
#include <sanitizer/lsan_interface.h>
using ForgiveLeaks = __lsan::ScopedDisabler;
#else
struct ForgiveLeaks {
    ForgiveLeaks() {}
};
#endif
