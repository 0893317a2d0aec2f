#pragma once
// Something that goes on over several frames: a scene load, a resource. Shared by who does it and who waits.

#include "engine/base/Event.h"

namespace Engine {

class AsyncOperation {
public:
    bool IsDone() const { return m_IsDone; }
    float GetProgress() const { return m_Progress; }

    void SetProgress(float progress) { m_Progress = progress; }
    void Complete() {
        if (m_IsDone) return;
        m_IsDone = true;
        m_Progress = 1.0f;
        Completed.Raise();
    }

    Event<> Completed;

private:
    float m_Progress = 0.0f;
    bool m_IsDone = false;
};

} // namespace Engine
