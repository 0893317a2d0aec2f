/*
 * Fills the gate's settings from JSON values and finds the kind of question for a place. Settings
 * are read with their defaults as fallback, while the overrides go into a map that
 * GetLocationOverride searches before it turns to the usual kind.
 */
#include "parents/gate/AgeGateConfiguration.h"

#include "core/extensions/HashtableExtensions.h"
#include "engine/base/Log.h"

AgeGate::eChallengeType AgeGateConfiguration::GetLocationOverride(std::string_view location) const {
    const AgeGate::eChallengeType* type = m_OverridenChallengeLocations.Find(location);
    // A place entered with an unknown kind still counts as found and gives DEFAULT, not
    // m_ChallengeType.
    return type ? *type : m_ChallengeType;
}

void AgeGateConfiguration::LoadFromJsonFile(const JSONFile& json) {
    const auto read = [&](const char* key, auto fallback) {
        return HashtableExtensions::GetValue(json.Values(), key, fallback);
    };
    m_MaximumAge = read(Keys::MAXIMUM_AGE, Defaults::MAXIMUM_AGE);
    m_MinimumAge = read(Keys::MINIMUM_AGE, Defaults::MINIMUM_AGE);
    m_ShowCloseButton = read(Keys::SHOW_CLOSE_BUTTON, Defaults::SHOW_CLOSE_BUTTON);
    m_AgeEnteredDelay = read(Keys::AGE_ENTERED_DELAY, Defaults::AGE_ENTERED_DELAY);
    m_FullScreenCloseButtonEnabled =
        read(Keys::FULL_SCREEN_CLOSE_BUTTON_ENABLED, Defaults::FULL_SCREEN_CLOSE_BUTTON_ENABLED);
    const auto type = read(Keys::DEFAULT_AGE_GATE_CHALLENGE_TYPE, Defaults::DEFAULT_AGE_GATE_CHALLENGE_TYPE);
    // The way through the name applies the same filter as for the overrides: AGE, for one, becomes
    // DEFAULT.
    m_ChallengeType = AgeGate::GetChallengeType(Engine::EnumToText(type));

    const JsonValue* overrides = json.Values().Find(Keys::AGE_GATE_OVERRIDES);
    if (overrides && overrides->Is<Engine::List>()) LoadOverrides(*overrides->Get<Engine::List>());
}

// Of a place that stands twice, the last one counts.
void AgeGateConfiguration::LoadOverrides(const Engine::List& overrides) {
    // Places that a new list no longer names lose their kind.
    m_OverridenChallengeLocations.Clear();
    for (const JsonValue& element : overrides) {
        // An element that is no table becomes an empty one and ends in the first warning.
        const Engine::Table entry = element.Or(Engine::Table());
        const JsonValue* location = entry.Find(Keys::OVERRIDE_LOCATION);
        const JsonValue* type = entry.Find(Keys::OVERRIDE_CHALLENGE_TYPE);
        // Only the place is put in capitals: "Shop" is stored as "SHOP", but a kind must be
        // spelled exactly.
        if (!location)
            Engine::Log::Warning("Attempting to override Age Gate without a location");
        else if (!type)
            Engine::Log::Warning("Attempting to override Age Gate without an overriden Challenge Type");
        else
            m_OverridenChallengeLocations.Set(Engine::Text::Upper(location->Or(std::string())),
                                              AgeGate::GetChallengeType(type->Or(std::string())));
    }
}
