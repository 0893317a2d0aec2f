/*
 * Passes the game's static calls on to the one CBClient instance: settings go straight into its
 * members, while loading, showing and closing go through its methods. News travels the other way.
 * The client's Deliver runs out of OnUpdate, on the component whose object bears the name given to
 * setSceneObjectName, so without such an object this code delivers nothing.
 */
#include "ads/chartboost/client/Chartboost.h"

#include "ads/chartboost/client/CBClient.h"
#include "engine/data/Describe.h"
#include "engine/scene/SceneObject.h"

Engine::EnumMembers MembersOf(CBImpressionError) {
    return {{"Internal", 0},
            {"NetworkFailure", 1},
            {"NoAdFound", 2},
            {"AssetDownloadFailure", 3},
            {"ImpressionAlreadyVisible", 4},
            {"SessionNotStarted", 5}};
}

void CBSettings::Describe(Engine::Class<CBSettings>& type) {
    type.Base<Engine::Asset>().Field("address", &CBSettings::m_Address);
}

void CBExternal::initWithAppId(std::string appId, std::string appSignature) {
    CBClient::Instance().Start(std::move(appId), std::move(appSignature));
}
void CBExternal::setSceneObjectName(std::string name) {
    CBClient::Instance().m_ReceiverName = std::move(name);
}
void CBExternal::setPIDataUseConsent(CBPIDataUseConsent consent) {
    CBClient::Instance().m_Consent = consent;
}

Chartboost::AllEvents& Chartboost::Events() {
    return CBClient::Instance().m_Events;
}
void Chartboost::setAutoCacheAds(bool isAutomatic) {
    CBClient::Instance().m_CachesAutomatically = isAutomatic;
}
void Chartboost::setMuted(bool isMuted) {
    CBClient::Instance().m_IsMuted = isMuted;
}
// The flag beside the location is false for an interstitial and true for a rewarded video, here
// and in the calls below, so one location name can stand for an ad of each kind.
bool Chartboost::hasInterstitial(const CBLocation& location) {
    return CBClient::Instance().Has({location, false});
}
bool Chartboost::hasRewardedVideo(const CBLocation& location) {
    return CBClient::Instance().Has({location, true});
}
void Chartboost::cacheInterstitial(const CBLocation& location) {
    CBClient::Instance().Cache({location, false});
}
void Chartboost::cacheRewardedVideo(const CBLocation& location) {
    CBClient::Instance().Cache({location, true});
}
void Chartboost::showInterstitial(const CBLocation& location) {
    CBClient::Instance().Show({location, false});
}
void Chartboost::showRewardedVideo(const CBLocation& location) {
    CBClient::Instance().Show({location, true});
}
void Chartboost::didPassAgeGate(bool isPassed) {
    CBClient::Instance().Confirm(isPassed);
}
bool Chartboost::isImpressionVisible() {
    return CBClient::Instance().IsVisible();
}
void Chartboost::closeImpression() {
    CBClient::Instance().TakeOff();
}

void Chartboost::OnUpdate() {
    // Compared anew in each update, so the name may also be set after the object exists.
    if (CBClient& client = CBClient::Instance(); client.m_ReceiverName == GetObject().GetName()) client.Deliver();
}
