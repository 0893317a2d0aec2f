#pragma once
// The module that loads the legal notice, and the rule for when it shows: once for each version and each message.

#include "shell/modules/ModuleInitializer.h"
#include "telemetry/TelemetryParameters.h"

class LegalPopupConfiguration;

class LegalRequirementsInitializer : public ModuleInitializer {
public:
    // For the whole run; none before the module has started.
    static LegalPopupConfiguration* Configuration();

protected:
    void InitializeModule() override;
    bool IsModuleInitialized() const override { return true; }
};

class LegalRequirementsManager {
public:
    struct SaveKeys {
        static constexpr const char* LAST_SHOWN_APP_VERSION = "LastShownAppVersion";
        static constexpr const char* LAST_SHOWN_CONFIG_KEY = "LastShownConfigKey";
    };

    static bool ShouldShowPopup();
    // It was confirmed.
    static void SaveLastShown();

private:
    static bool ShouldShowCurrentPopup(const LegalPopupConfiguration& configuration);
    static bool HasLocalizedString(const std::string& key);
};

class LegalPopupTelemetry {
public:
    struct Events {
        static constexpr const char *POPUP_SHOWN = "LegalPopup.PopupShown", *LINK_PRESSED = "LegalPopup.LinkPressed";
        static constexpr const char* CONFIRM_PRESSED = "LegalPopup.ConfirmPressed";
    };
    static void LogEvent(std::string_view name, const TelemetryParameters& parameters = {});
};
