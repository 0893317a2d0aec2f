#pragma once
// Memory for the small things that come and go during play: objects, routines, listeners, tweens. What is given back
// waits for the next one of its size, so the heap is asked only when there are more of them than ever before.
// Under the sanitizers all of it comes from the heap, where they can watch it.

#include <cstddef>
#include <memory>
#include <vector>

namespace Engine {

class MemoryPool {
public:
    // On any thread. What is too large for the pool comes from the heap.
    static void* Take(size_t bytes);
    static void GiveBack(void* memory, size_t bytes) noexcept;
};

// The base of classes whose instances lie in the pool.
struct Pooled {
    static void* operator new(size_t bytes) { return MemoryPool::Take(bytes); }
    static void operator delete(void* memory, size_t bytes) noexcept { MemoryPool::GiveBack(memory, bytes); }
};

template <class T>
struct PoolAllocator {
    using value_type = T;
    PoolAllocator() = default;
    template <class U>
    PoolAllocator(const PoolAllocator<U>&) {}

    T* allocate(size_t count) {
        static_assert(alignof(T) <= alignof(std::max_align_t));
        return static_cast<T*>(MemoryPool::Take(count * sizeof(T)));
    }
    void deallocate(T* memory, size_t count) noexcept { MemoryPool::GiveBack(memory, count * sizeof(T)); }
    friend bool operator==(PoolAllocator, PoolAllocator) { return true; }
};

// For short lists of things that are made during play.
template <class T>
using PooledList = std::vector<T, PoolAllocator<T>>;

template <class T, class... Arguments>
std::shared_ptr<T> MakePooled(Arguments&&... arguments) {
    return std::allocate_shared<T>(PoolAllocator<T>(), std::forward<Arguments>(arguments)...);
}

} // namespace Engine
