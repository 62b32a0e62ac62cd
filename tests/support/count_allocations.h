#pragma once

// How often memory was taken since CountAllocations() answered true. Only builds with the address sanitizer
// can tell; tests that need it skip themselves in others.
inline int allocations = 0;

#if __has_feature(address_sanitizer)
#include <sanitizer/allocator_interface.h>
inline bool CountAllocations() {
    __sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t) { ++allocations; },
                                              [](const volatile void*) {});
    return true;
}
#else
inline bool CountAllocations() {
    return false;
}
#endif
