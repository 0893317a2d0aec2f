#pragma once
// The settings that hold for all ad networks: whether there are ads at all, whose turn it is, and what parents are
// told. Owned by the AdvertisementHelper, and filled only by a fresh answer of the server.

#include "config/SwrveDynamicConfiguration.h"
#include "parents/gate/AgeGate.h"
#include "shell/services/IAdvertisements.h"

struct AdvertisementAdConfig {
    enum class eWarningViewAction { NONE, AGE_GATE, MESSAGE_BOX, MESSAGE_BOX_AGE_GATE, AGE_GATE_MESSAGE_BOX };

    // After an ad at one of the first places, only whitelisted ones are shown at the second.
    struct ConditionalRule {
        static ConditionalRule FromHashtable(const Engine::Table& table);

        std::vector<std::string> LocationsCheckedForCondition = {"LocationName1"};
        std::vector<std::string> SkipDisplayForTheseLocations = {"LocationName2"};
        std::vector<std::string> ServicesToCheck = {"DefaultService1", "DefaultService2"}; // empty: all
    };
};

class AdvertisementHelperConfiguration : public SwrveDynamicConfiguration {
public:
    static constexpr const char* CONFIG_FILENAME = "AdvertisementHelper";
    enum class PriorityType { NONE, CYCLE, WATERFALL };

    std::string Key() const override { return CONFIG_FILENAME; }
    bool IsCacheEnabled() const override { return false; }

    bool Enabled = false;
    std::vector<std::string> AdServices; // in capitals
    PriorityType AdPriorityType = PriorityType::WATERFALL;
    int SecondsBetweenInterstitials = 0;
    std::vector<std::string> ListOfDisabledLocations;
    std::vector<std::string> ListOfEnabledTelemetryLocations; // events that ask for an ad at a place of their name
    std::vector<AdvertisementAdConfig::ConditionalRule> ConditionalLocations;
    int IntroAdvertisementTimeOutTime = 0;

    bool CheckCacheStatusEverySession = false;
    double HourlyIntervalToCheckCacheStatus = 0.0;

    bool AdvertisementWarningEnabled = false, AdvertisementWarningShowOnce = false;
    int AdvertisementWarningFrequency = 0;
    AdvertisementAdConfig::eWarningViewAction WarningViewAction{};
    AgeGate::eChallengeType ChallengeType{};
    bool ExitOnAdvertisementAgeGateFail = false, RemoveAdvertisementOnAgeGateFail = false;
    Engine::Table FilterActions;
    int AdulthoodAge = IAdvertisements::DefaultAdulthoodAge; // the gate needs it offline too

protected:
    void LoadFromJsonFile(const JSONFile& json) override;
};

Engine::EnumMembers MembersOf(AdvertisementAdConfig::eWarningViewAction);
Engine::EnumMembers MembersOf(AdvertisementHelperConfiguration::PriorityType);
