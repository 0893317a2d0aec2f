/*
 * Runs one module's start and turns each way it can go wrong into a reported failure. Initialize
 * wraps AttemptInitialization, which checks the dependencies, then whether the module is up
 * already, then whether it is enabled, and only then calls InitializeModule. A failed check throws
 * through Fail, and the catch in Initialize logs it and calls OnFailure.
 */
#include "shell/modules/ModuleInitializer.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"

#include <stdexcept>

void ModuleInitializer::Describe(Engine::Class<ModuleInitializer>& type) {
    type.Base<ScriptableInitializer>().Field("dependencies", &ModuleInitializer::m_Dependencies);
}

void ModuleInitializer::Initialize() {
    try {
        AttemptInitialization();
    } catch (...) {
        Engine::Log::CurrentException(DEBUG_TAG);
        OnFailure();
    }
}

// Both must hold: success was reported, and the module's own test still finds it there.
bool ModuleInitializer::IsInitialized() const {
    return ScriptableInitializer::IsInitialized() && IsModuleInitialized();
}

// A dependency must have reported success by now, so it has to stand earlier in AppInitializer's
// list.
void ModuleInitializer::AttemptInitialization() {
    if (!IsInitializationComplete(m_Dependencies)) {
        std::string names;
        for (const std::string& name : GetTypeNames(GetUninitialized(m_Dependencies)))
            names += (names.empty() ? "" : ", ") + name;
        Fail("Uninitialized dependencies (" + names + ").");
    }
    // Asked before IsEnabled, so a module that is already up reports success again without a
    // second InitializeModule.
    if (IsInitialized()) {
        OnSuccess();
        return;
    }
    if (!IsEnabled()) Fail("Module is disabled.");
    InitializeModule();
}

// Becomes a failure only while Initialize is on the stack, since the catch there calls OnFailure.
void ModuleInitializer::Fail(const std::string& reason) const {
    const std::string name(GetClass().GetShortName());
    throw std::runtime_error(reason.empty() ? name : name + ": " + reason);
}

std::vector<std::string> ModuleInitializer::GetTypeNames(const List& initializers) {
    std::vector<std::string> names;
    for (const auto& initializer : initializers)
        if (initializer) names.emplace_back(initializer->GetClass().GetShortName());
    return names;
}

// Empty slots are skipped, so they neither block a module nor show up among the names.
ModuleInitializer::List ModuleInitializer::GetUninitialized(const List& initializers) {
    List uninitialized;
    for (const auto& initializer : initializers)
        if (initializer && !initializer->IsInitialized()) uninitialized.push_back(initializer);
    return uninitialized;
}

bool ModuleInitializer::IsInitializationComplete(const List& initializers) {
    return GetUninitialized(initializers).empty();
}
