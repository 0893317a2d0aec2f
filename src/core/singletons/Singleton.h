#pragma once
// The base of a manager that exists once and is no scene object: made when it is first asked for, by nobody else.
// It owns itself until it is cleared or the run ends.

#include "engine/base/Object.h"
#include "engine/base/Static.h"
#include "engine/base/Threads.h"

#include <memory>

template <class T>
class Singleton : public Engine::Object {
public:
    static T& Instance() {
        PrewarmInstance();
        return **m_Instance;
    }
    // Never makes one.
    static bool IsInstanceNull() { return !*m_Instance; }
    static void PrewarmInstance() {
        if (*m_Instance) return;
        *m_Instance = std::make_unique<T>(); // in its place first: Initialize may ask for it
        (*m_Instance)->Initialize();
    }

    // Runs once, right after it was made.
    virtual void Initialize() {}
    // The next one who asks gets a new object. An override calls this first, so the old one lives to the next frame.
    virtual void Clear() {
        if (m_Instance->get() != this) return;
        Engine::Jobs::OnMainThread([old = std::shared_ptr<T>(std::move(*m_Instance))] {});
    }

private:
    static inline Engine::Static<std::unique_ptr<T>> m_Instance;
};
