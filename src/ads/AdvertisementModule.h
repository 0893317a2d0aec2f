#pragma once
// The advertising's place in the start-up. From then on it serves the rooms below it, as IAdvertisements and
// ITelemetryInterstitials.

#include "shell/modules/ModuleInitializer.h"

class AdvertisementHelperSettings : public ModuleSettings {
public:
    static void Describe(Engine::Class<AdvertisementHelperSettings>& type);

    // For the digests of the networks' lists of keys.
    const std::string& GetKeySalt() const { return m_KeySalt; }

private:
    std::string m_KeySalt;
};

// Offline it never counts as initialized: let no module depend on it.
class AdvertisementHelperInitializer : public ModuleInitializerOf<AdvertisementHelperSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() const override;
};
