#include "engine/base/Object.h"

#include <deque>
#include <mutex>
#include <vector>

namespace Engine {

namespace {

// Slots are never given back to the system, so that an old reference may always look at its slot.
struct SlotPool {
    std::mutex mutex;
    std::deque<ObjectSlot> slots;
    std::vector<ObjectSlot*> free;
};

SlotPool& GetSlots() {
    static SlotPool* pool = new SlotPool; // outlives every static object
    return *pool;
}

ObjectSlot s_Forgotten; // marks an object whose references already read as none

} // namespace

Object::~Object() {
    ForgetReferences();
}

ObjectSlot* Object::Slot() const {
    if (m_Slot == &s_Forgotten) return nullptr;
    if (!m_Slot) {
        SlotPool& pool = GetSlots();
        std::lock_guard lock(pool.mutex);
        if (pool.free.empty()) {
            m_Slot = &pool.slots.emplace_back();
        } else {
            m_Slot = pool.free.back();
            pool.free.pop_back();
        }
        m_Slot->object = const_cast<Object*>(this);
    }
    return m_Slot;
}

void Object::ForgetReferences() {
    if (m_Slot && m_Slot != &s_Forgotten) {
        SlotPool& pool = GetSlots();
        std::lock_guard lock(pool.mutex);
        ++m_Slot->generation;
        m_Slot->object = nullptr;
        pool.free.push_back(m_Slot);
    }
    m_Slot = &s_Forgotten;
}

} // namespace Engine
