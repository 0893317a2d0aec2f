#pragma once
// Counts what the main thread allocates, so that a running frame can be proven to allocate nothing.

#include <cstdint>

namespace Engine {

// Since the start, on the main thread. Always 0 under the sanitizers, which bring an allocator of their own.
int64_t CountAllocations();

} // namespace Engine
