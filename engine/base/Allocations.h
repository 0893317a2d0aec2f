#pragma once
// Counts what the main thread allocates, so that a running frame can be proven to allocate nothing.

#include <cstdint>

namespace Engine {

// Since the start, on the main thread. Always 0 under the sanitizers, which bring an allocator of their own.
int64_t CountAllocations();

// What one screen's pictures have freed serves the next one's, whichever thread decodes them: fresh memory from the
// system is most of what a change of screens costs. Before the first thread starts.
void KeepFreedMemory();

// Gives the system what is free by now. From any thread; whoever asks the heap meanwhile waits some milliseconds.
void ReturnFreedMemory();

} // namespace Engine
