/*
 * Gathers values that describe the player and the device as text under fixed keys. The dynamic set
 * maps each key to a function, so a value is worked out when that function is called; the static
 * set holds finished texts. The functions ask services, the device or the save at that moment, and
 * fall back to a fixed answer where a service or locale is missing. The count of days is the
 * exception: it is kept after the first call, which also writes a new date to the save.
 */
#include "telemetry/DefaultUserProperties.h"

#include "core/singletons/CoreServices.h"
#include "engine/base/Static.h"
#include "engine/base/Text.h"
#include "engine/phone/SystemInfo.h"
#include "engine/platform/DateTime.h"
#include "localization/locales/ILocalizationService.h"
#include "native/Device.h"
#include "native/Utils.h"
#include "save/IUserPreferences.h"
#include "save/SaveManager.h"

namespace {

constexpr const char* LastLaunchDateKey = "DefaultDynamicUserProperties.LastLaunchDate";
// Used both to write and to parse the saved date. If it changes, dates already on devices may no
// longer parse, and the count then falls back to 0.
constexpr const char* DateForm = "MM/dd/yyyy HH:mm:ss";

Engine::Static<std::string> s_DaysSinceLastLaunch;

constexpr const char* Unknown = "Unknown";

std::string GetLocaleIdentifier() {
    const auto* localization = CoreServices::Get<ILocalizationService>();
    const Locale* locale = localization ? localization->GetLocale() : nullptr;
    return locale ? locale->ID() : Unknown;
}
std::string IsInternalDevice() {
    return Engine::Text::From(Device::IsInternal());
}
std::string IsMusicEnabled() {
    const auto* preferences = CoreServices::Get<IUserPreferences>();
    // Without preferences the answer is true, the same as for music switched on.
    return Engine::Text::From(!preferences || preferences->MusicEnabled());
}
std::string IsVoiceoverEnabled() {
    const auto* preferences = CoreServices::Get<IUserPreferences>();
    return Engine::Text::From(!preferences || preferences->VoiceoversEnabled());
}

} // namespace

std::string TelemetryLocationInfo::DeviceLocation() {
    const auto* localization = CoreServices::Get<ILocalizationService>();
    const auto locale = localization ? localization->GetSystemLocale() : std::nullopt;
    return locale ? locale->GetRegion().GetTag() : Unknown;
}
// Building the map asks for nothing yet. Calling the function under NB_DAYS_SINCE_LAST_LOGIN for
// the first time does change the save.
Engine::OrderedMap<UserProperties::Function> DefaultDynamicUserProperties::KeyValuePairs() {
    return {{"DEVICE_LOCATION", &TelemetryLocationInfo::DeviceLocation},
            {"INTERNAL_DEVICE", &IsInternalDevice},
            {"IS_MUSIC_ENABLED", &IsMusicEnabled},
            {"IS_VOICEOVER_ENABLED", &IsVoiceoverEnabled},
            {"LANGUAGE", &GetLocaleIdentifier},
            {"NB_DAYS_SINCE_LAST_LOGIN", &GetDaysSinceLastLaunch},
            {"PLATFORM", [] { return "Google"; }}};
}

std::string DefaultDynamicUserProperties::GetDaysSinceLastLaunch() {
    // The first call replaces the saved date with the present one, so working it out again in the
    // same run would give 0. The kept text prevents that.
    if (!s_DaysSinceLastLaunch->empty()) return *s_DaysSinceLastLaunch;
    const Engine::DateTime now = Engine::DateTime::Local();
    SaveManager& saves = SaveManager::Instance();
    const auto last = Engine::DateTime::Parse(saves.Load(LastLaunchDateKey, ""), DateForm);
    // Whole days by integer division: 47 hours give 1, 23 hours give 0. A clock set back by 30
    // hours gives -1. Without a date that parses it is 0.
    const int64_t days = last ? (now.Ticks() - last->Ticks()) / Engine::DateTime::TicksPerDay : 0;
    // Must come after the old date was loaded, or the difference would be lost.
    saves.Save(LastLaunchDateKey, now.Format(DateForm));
    return *s_DaysSinceLastLaunch = Engine::Text::From(days);
}

bool DefaultDynamicUserProperties::IsAdvertisementHelperEnabled() {
    return SaveManager::Instance().Load("AdvertisementPromoKey", false);
}

Engine::OrderedMap<std::string> DefaultStaticUserProperties::KeyValuePairs() {
    return {{"APP_VERSION", Engine::SystemInfo::GetApplicationVersion()},
            {"BUILD_NUMBER", Utils::GetApplicationRevision()}};
}
