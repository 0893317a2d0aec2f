#pragma once
// The settings of all modules in one place: "Initialization/FrameworkSettings" lists their files.

#include "core/singletons/ScriptableSingleton.h"
#include "shell/modules/ModuleSettings.h"

#include <vector>

class FrameworkSettings : public ScriptableSingleton<FrameworkSettings> {
public:
    static constexpr const char* ResourcePath = "Initialization/FrameworkSettings";
    static void Describe(Engine::Class<FrameworkSettings>& type);

    // The first that is a T, or none.
    template <class T>
    std::shared_ptr<T> Get() const {
        for (const auto& settings : m_Settings)
            if (auto found = std::dynamic_pointer_cast<T>(settings)) return found;
        return nullptr;
    }
    const std::vector<std::shared_ptr<ModuleSettings>>& Settings() const { return m_Settings; }
    void SetSettings(std::vector<std::shared_ptr<ModuleSettings>> settings) { m_Settings = std::move(settings); }

private:
    std::vector<std::shared_ptr<ModuleSettings>> m_Settings;
};
