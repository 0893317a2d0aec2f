#pragma once
// The start-up steps of the configurations, with their settings.

#include "config/server/DataServerClientSettings.h"
#include "shell/modules/ModuleInitializer.h"

class DataServerClientInitializer : public ModuleInitializerOf<DataServerClientSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() const override;
};

class PackDefinitionSettings : public ModuleSettings {};

class PackDefinitionInitializer : public ModuleInitializerOf<PackDefinitionSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() const override;
};

class ConfigurationSettings : public ModuleSettings {};

class ConfigurationInitializer : public ModuleInitializerOf<ConfigurationSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() const override;
};
