#pragma once
// The base of the steps that start a module of the framework, once the modules that it needs are there.
// A module with settings derives from ModuleInitializerOf<ItsSettings>.

#include "shell/modules/FrameworkSettings.h"
#include "shell/modules/ScriptableInitializer.h"

#include <string>
#include <vector>

class ModuleInitializer : public ScriptableInitializer {
public:
    static constexpr const char* DEBUG_TAG = "Initialization";
    using List = std::vector<std::shared_ptr<ModuleInitializer>>;

    static void Describe(Engine::Class<ModuleInitializer>& type);

    // What goes wrong inside is logged and becomes a failure of this module.
    void Initialize() override;
    bool IsInitialized() const override;
    virtual bool IsEnabled() const { return true; }

    static std::vector<std::string> GetTypeNames(const List& initializers);
    static List GetUninitialized(const List& initializers);
    static bool IsInitializationComplete(const List& initializers);

protected:
    // The module's work. It ends with OnSuccess, OnFailure or Fail.
    virtual void InitializeModule() = 0;
    virtual bool IsModuleInitialized() const = 0;
    [[noreturn]] void Fail(const std::string& reason) const;

private:
    void AttemptInitialization();

    List m_Dependencies;
};

template <class T>
class ModuleInitializerOf : public ModuleInitializer {
public:
    bool IsEnabled() const override { return IsModuleEnabled(m_Settings.get(), true); }
    static bool IsModuleEnabled(const T* settings, bool otherwise) {
        return settings ? settings->IsEnabled() : otherwise;
    }

protected:
    void OnEnabled() override {
        ModuleInitializer::OnEnabled();
        if (const FrameworkSettings* all = FrameworkSettings::Instance()) m_Settings = all->Get<T>();
        if (!m_Settings) m_Settings = Engine::Asset::Make<T>();
    }
    void OnDisabled() override {
        ModuleInitializer::OnDisabled();
        m_Settings = nullptr;
    }

    std::shared_ptr<T> m_Settings;
};
