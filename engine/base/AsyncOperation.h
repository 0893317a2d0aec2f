#pragma once
// Something that goes on over several frames: a scene load, a resource. Shared by who does it and who waits.

#include "engine/base/Event.h"

namespace Engine {

class AsyncOperation {
public:
    bool IsDone() const { return m_IsDone; }

    void Complete() {
        if (m_IsDone) return;
        m_IsDone = true;
        Completed.Raise();
    }

    Event<> Completed;

private:
    bool m_IsDone = false;
};

} // namespace Engine
