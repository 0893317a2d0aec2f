/*
 * Holds the settings that LoadFromJsonFile fills in and the getters hand out. The members start at
 * their defaults, so they can be read before a load. AgeGate takes the kind and the age limits
 * from here when it makes a question, so new values show in later questions and not in the present
 * one.
 */
#pragma once
// Which question the gate asks, everywhere and at certain places, and which ages it believes.
// Owned by AgeGateInitializer.

#include "config/SwrveDynamicConfiguration.h"
#include "parents/gate/AgeGate.h"

class AgeGateConfiguration : public SwrveDynamicConfiguration {
public:
    static constexpr const char* CONFIG_FILENAME = "AgeGate";
    // Names in the JSON. OVERRIDE_LOCATION and OVERRIDE_CHALLENGE_TYPE belong inside each entry of
    // the AGE_GATE_OVERRIDES list, not at the top.
    struct Keys {
        static constexpr const char *MAXIMUM_AGE = "MaximumAge", *MINIMUM_AGE = "MinimumAge";
        static constexpr const char *SHOW_CLOSE_BUTTON = "ShowCloseButton", *AGE_ENTERED_DELAY = "AgeEnteredDelay";
        static constexpr const char* FULL_SCREEN_CLOSE_BUTTON_ENABLED = "FullScreenCloseButtonEnabled";
        static constexpr const char* DEFAULT_AGE_GATE_CHALLENGE_TYPE = "DefaultAgeGateChallengeType";
        static constexpr const char *AGE_GATE_OVERRIDES = "AgeGateOverrides", *OVERRIDE_LOCATION = "Location";
        static constexpr const char* OVERRIDE_CHALLENGE_TYPE = "OverrideChallengeType";
    };
    // Used twice, as first values of the members and as fallbacks while loading, so a change here
    // reaches both.
    struct Defaults {
        static constexpr int MAXIMUM_AGE = 114, MINIMUM_AGE = 0;
        static constexpr bool SHOW_CLOSE_BUTTON = true, FULL_SCREEN_CLOSE_BUTTON_ENABLED = true;
        static constexpr float AGE_ENTERED_DELAY = 0.0f;
        static constexpr auto DEFAULT_AGE_GATE_CHALLENGE_TYPE = AgeGate::eChallengeType::DEFAULT;
    };

    std::string Key() const override { return CONFIG_FILENAME; }

    int MaximumAge() const { return m_MaximumAge; }
    int MinimumAge() const { return m_MinimumAge; }
    bool ShowCloseButton() const { return m_ShowCloseButton; }
    float AgeEnteredDelay() const { return m_AgeEnteredDelay; }
    bool FullScreenCloseButtonEnabled() const { return m_FullScreenCloseButtonEnabled; }
    // DEFAULT until loaded, and also for kinds that AgeGate::GetChallengeType does not list; the
    // gate then asks for a sequence.
    AgeGate::eChallengeType AgeGateChallengeType() const { return m_ChallengeType; }
    // Of a place in capitals; the usual kind where it has none of its own.
    AgeGate::eChallengeType GetLocationOverride(std::string_view location) const;

protected:
    void LoadFromJsonFile(const JSONFile& json) override;

private:
    // An entry with "Location" as "Shop" and "OverrideChallengeType" as "SHAPE" makes "SHOP" lead
    // to SHAPE.
    void LoadOverrides(const Engine::List& overrides);

    int m_MaximumAge = Defaults::MAXIMUM_AGE, m_MinimumAge = Defaults::MINIMUM_AGE;
    bool m_ShowCloseButton = Defaults::SHOW_CLOSE_BUTTON;
    float m_AgeEnteredDelay = Defaults::AGE_ENTERED_DELAY;
    bool m_FullScreenCloseButtonEnabled = Defaults::FULL_SCREEN_CLOSE_BUTTON_ENABLED;
    AgeGate::eChallengeType m_ChallengeType = Defaults::DEFAULT_AGE_GATE_CHALLENGE_TYPE;
    // The keys are in capitals.
    Engine::OrderedMap<AgeGate::eChallengeType> m_OverridenChallengeLocations;
};
