#pragma once
// One step of the start-up, authored as a file. It reports its end by OnSuccess or OnFailure, at once or later.

#include "engine/base/Event.h"
#include "engine/data/Asset.h"

namespace Engine {
template <class T>
class Class;
}

class ScriptableInitializer : public Engine::Asset {
public:
    static void Describe(Engine::Class<ScriptableInitializer>& type);

    virtual void Initialize() = 0;
    virtual bool IsInitialized() const { return m_IsInitialized; }
    // If it fails as the last one, the start-up goes no further.
    bool HaltOnFailure() const { return m_HaltOnFailure; }

    Engine::Event<ScriptableInitializer*> Failed;
    Engine::Event<ScriptableInitializer*> Succeeded;

protected:
    void OnCreated() override { Forget(); }
    void OnEnabled() override { Forget(); }
    void OnDisabled() override { Forget(); }
    virtual void OnFailure();
    virtual void OnSuccess();

private:
    void Forget();

    bool m_HaltOnFailure = false;
    bool m_IsInitialized = false;
};
