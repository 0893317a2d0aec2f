/*
 * Keeps a step's result and tells its listeners.
 */
#include "shell/modules/ScriptableInitializer.h"

#include "engine/data/Describe.h"

void ScriptableInitializer::Describe(Engine::Class<ScriptableInitializer>& type) {
    type.Base<Engine::Asset>().Field("haltOnFailure", &ScriptableInitializer::m_HaltOnFailure);
}

void ScriptableInitializer::OnFailure() {
    // Set before the event, so a listener that asks IsInitialized sees the new state.
    m_IsInitialized = false;
    Failed.Raise(this);
}

void ScriptableInitializer::OnSuccess() {
    m_IsInitialized = true;
    Succeeded.Raise(this);
}

void ScriptableInitializer::Forget() {
    // Drops the listeners too, so they must be added after OnEnabled.
    m_IsInitialized = false;
    Failed.Clear();
    Succeeded.Clear();
}
