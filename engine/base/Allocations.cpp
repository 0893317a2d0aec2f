#include "engine/base/Allocations.h"

#include <cstdlib>
#include <malloc.h>
#include <new>
#include <sys/mman.h>

#if defined(__has_feature)
#if __has_feature(address_sanitizer) || __has_feature(thread_sanitizer)
#define HAS_OTHER_ALLOCATOR
#endif
#endif

namespace {
// Only the main thread ever asks, so each thread counts for itself.
thread_local int64_t t_Allocations = 0;
} // namespace

namespace Engine {
int64_t CountAllocations() {
    return t_Allocations;
}

void KeepFreedMemory() {
    constexpr size_t Megabyte = 1 << 20, Page = 4096, Room = 192 * Megabyte; // more than a game needs
    mallopt(M_ARENA_MAX, 1);
    mallopt(M_MMAP_MAX, 0);
    mallopt(M_TRIM_THRESHOLD, 2 * Room);
    // The heap grows now, and takes no memory until it is used: then in large pages, where the system has them.
    if (void* room = std::aligned_alloc(Page, Room)) {
        madvise(room, Room, MADV_HUGEPAGE);
        std::free(room);
    }
}

void ReturnFreedMemory() {
    malloc_trim(0);
}
} // namespace Engine

#ifndef HAS_OTHER_ALLOCATOR

void* operator new(std::size_t size) {
    ++t_Allocations;
    if (void* memory = std::malloc(size ? size : 1)) return memory;
    throw std::bad_alloc();
}
void* operator new(std::size_t size, std::align_val_t alignment) {
    ++t_Allocations;
    const std::size_t step = static_cast<std::size_t>(alignment);
    if (void* memory = std::aligned_alloc(step, (size + step - 1) / step * step)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept {
    std::free(memory);
}
void operator delete(void* memory, std::size_t) noexcept {
    std::free(memory);
}
void operator delete(void* memory, std::align_val_t) noexcept {
    std::free(memory);
}
void operator delete(void* memory, std::size_t, std::align_val_t) noexcept {
    std::free(memory);
}

#endif
