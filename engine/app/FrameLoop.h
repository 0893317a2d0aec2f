#pragma once
// The order of one frame, and the engine's systems that take part in it. Owned by the program (or a test);
// when it goes, the run is over: everything is destroyed and every static starts afresh.

#include "engine/base/Object.h"

#include <memory>
#include <vector>

namespace Engine {

// A part of the engine with work in each frame. The calls come in this order.
class FrameSystem : public Object {
public:
    virtual void BeginFrame() {}    // the window's and the player's news, before the updates
    virtual void AfterRoutines() {} // clips and tweens, before the late updates
    virtual void Layout() {}        // after the destruction
    virtual void Render() {}
    virtual void EndFrame() {} // after the end-of-frame waits
};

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
