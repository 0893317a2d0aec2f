#pragma once
// The ad network's client as the game sees it. Whether it has an ad it says at once; all else it tells later, by its
// events, out of the update of this component on the object that it was told of.

#include "engine/base/Event.h"
#include "engine/data/Asset.h"
#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

#include <string>

// A placement of the network, by its name.
using CBLocation = std::string;

enum class CBImpressionError {
    Internal,
    NetworkFailure,
    NoAdFound,
    AssetDownloadFailure,
    ImpressionAlreadyVisible,
    SessionNotStarted
};
Engine::EnumMembers MembersOf(CBImpressionError);

enum class CBPIDataUseConsent { NoBehavioral, YesBehavioral };

// Where the network is: "Initialization/Settings/AdNetwork".
class CBSettings : public Engine::Asset {
public:
    static void Describe(Engine::Class<CBSettings>& type);

    std::string m_Address; // ends with "/"; empty for none
};

class CBExternal {
public:
    static void initWithAppId(std::string appId, std::string appSignature);
    static void setSceneObjectName(std::string name);
    static void setPIDataUseConsent(CBPIDataUseConsent consent);
};

class Chartboost : public Engine::Component {
public:
    // The same for both kinds of ads.
    struct AdEvents {
        Engine::Event<const CBLocation&> didCache;
        Engine::Event<const CBLocation&, CBImpressionError> didFailToLoad;
        // It is shown only if a listener says yes.
        Engine::Event<const CBLocation&, bool&> shouldDisplay;
        Engine::Event<const CBLocation&> didClick;
        Engine::Event<const CBLocation&> didDismiss, didClose; // in this order, in one frame
    };
    struct AllEvents {
        Engine::Event<bool> didInitialize;
        AdEvents interstitial, rewardedVideo;
        Engine::Event<const CBLocation&> willDisplayVideo;
        Engine::Event<const CBLocation&, int> didCompleteRewardedVideo;
        // After didClick. The ad is hidden until didPassAgeGate.
        Engine::Event<> didPauseClickForConfirmation;
    };
    static AllEvents& Events();

    // Whether an ad that is shown is replaced without being asked for.
    static void setAutoCacheAds(bool isAutomatic);
    // Whether the films that begin from now on are silent.
    static void setMuted(bool isMuted);
    static bool hasInterstitial(const CBLocation& location);
    static bool hasRewardedVideo(const CBLocation& location);
    static void cacheInterstitial(const CBLocation& location);
    static void cacheRewardedVideo(const CBLocation& location);
    static void showInterstitial(const CBLocation& location);
    static void showRewardedVideo(const CBLocation& location);

    // Passed: its link is opened, and the ad ends. Else it comes back.
    static void didPassAgeGate(bool isPassed);
    static bool isImpressionVisible();
    // Ends the present ad without a word.
    static void closeImpression();

protected:
    void OnUpdate() override;
};
