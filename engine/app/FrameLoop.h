#pragma once
// The order of one frame, and the engine's systems that take part in it. Owned by the program (or a test);
// when it goes, the run is over: everything is destroyed and every static starts afresh.

#include "engine/base/FrameSystem.h"

#include <memory>
#include <vector>

namespace Engine {

class FrameLoop {
public:
    FrameLoop();
    ~FrameLoop();
    FrameLoop(const FrameLoop&) = delete;

    template <class T>
    T& Add(std::unique_ptr<T> system) {
        T& added = *system;
        m_Systems.push_back(std::move(system));
        return added;
    }
    // One frame, this many real seconds after the last one.
    void Step(double seconds);

private:
    std::vector<std::unique_ptr<FrameSystem>> m_Systems;
};

} // namespace Engine
