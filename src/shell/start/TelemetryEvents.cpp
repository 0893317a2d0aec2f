/*
 * Reports the player's language and sound settings as events with one "result" each, and starts
 * the timer for the way to the home screen. The services are looked up when the function runs.
 */
#include "shell/start/TelemetryEvents.h"

#include "core/singletons/CoreServices.h"
#include "localization/locales/ILocalizationService.h"
#include "localization/locales/Locale.h"
#include "save/IUserPreferences.h"
#include "telemetry/ZuvekTelemetry.h"

void TelemetryEvents::TriggerTelemetryEvents() {
    const auto log = [](const char* name, std::string result) {
        ZuvekTelemetry::LogEvent(name, {{"result", std::move(result)}});
    };
    const auto* localization = CoreServices::Get<ILocalizationService>();
    const auto* preferences = CoreServices::Get<IUserPreferences>();
    ZuvekTelemetry::StartTimedEvent("Timer.AppLaunchToHome");
    log("Session_User_Type", "PAID");
    // Either service may be absent. Without a locale the language is an empty text, and without
    // preferences all three sound settings count as "On".
    log("Settings.Settings_Language", localization && localization->GetLocale() ? localization->GetLocale()->ID() : "");
    log("Settings.Settings_Music", !preferences || preferences->MusicEnabled() ? "On" : "Off");
    log("Settings.Settings_SoundEffects", !preferences || preferences->SoundEffectsEnabled() ? "On" : "Off");
    log("Settings.Settings_VoiceOvers", !preferences || preferences->VoiceoversEnabled() ? "On" : "Off");
}
