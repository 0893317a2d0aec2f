/*
 * Serves small blocks from one free list per size, and cuts new ones off a slab when the list is
 * empty. A returned block carries the list's link in its own memory, so waiting blocks need no
 * extra storage. GiveBack needs the byte count given to Take, because that count alone chooses the
 * list or the heap. One mutex guards the lists and the slab.
 */
#include "engine/base/MemoryPool.h"

#include <mutex>
#include <utility>

namespace Engine {

namespace {

constexpr size_t Step = alignof(std::max_align_t), SlabBytes = 256 * 1024;
#if __has_feature(address_sanitizer)
constexpr size_t Largest = 0;
#else
constexpr size_t Largest = 1024;
#endif

struct FreeBlock {
    FreeBlock* next;
};

// Never given back to the system, and whole before and after every static object.
constinit std::mutex s_Mutex;
constinit FreeBlock* s_Free[Largest / Step + 1] = {}; // by size, in steps
constinit std::byte* s_Uncut = nullptr;               // the rest of the latest slab
constinit size_t s_UncutBytes = 0;

bool FitsInPool(size_t bytes) {
    return bytes > 0 && bytes <= Largest;
}

// With steps of 16 bytes, 1 to 16 give 1 and 17 gives 2.
size_t CountSteps(size_t bytes) {
    return (bytes + Step - 1) / Step;
}

} // namespace

void* MemoryPool::Take(size_t bytes) {
    if (!FitsInPool(bytes)) return ::operator new(bytes);
    const size_t steps = CountSteps(bytes);
    std::lock_guard lock(s_Mutex);
    if (FreeBlock* block = s_Free[steps]) return std::exchange(s_Free[steps], block->next);
    if (s_UncutBytes < steps * Step) {
        s_Uncut = static_cast<std::byte*>(::operator new(SlabBytes));
        s_UncutBytes = SlabBytes;
    }
    s_UncutBytes -= steps * Step;
    return std::exchange(s_Uncut, s_Uncut + steps * Step);
}

void MemoryPool::GiveBack(void* memory, size_t bytes) noexcept {
    if (!FitsInPool(bytes)) return ::operator delete(memory);
    std::lock_guard lock(s_Mutex);
    FreeBlock*& first = s_Free[CountSteps(bytes)];
    first = new (memory) FreeBlock{first};
}

} // namespace Engine
