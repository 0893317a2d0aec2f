/*
 * Keeps an ad in one of three places as it moves along: m_Downloads while it is fetched, m_Cached
 * while it waits, m_Shown from its showing until its end. The public fields are the events and
 * settings that code outside uses directly. News collects in m_News, so Deliver has to be called
 * regularly, or listeners hear nothing and Show has no effect.
 */
#pragma once
// What stands behind Chartboost: one ad for each placement in store, and at most one on the screen.
// One for the whole run.

#include "ads/chartboost/client/CBDownload.h"
#include "core/singletons/Singleton.h"

#include <functional>
#include <map>
#include <memory>
#include <optional>

namespace Engine {
class AdSurface;
}

class CBClient : public Singleton<CBClient> {
public:
    struct Placement {
        CBLocation name;
        bool isRewarded = false;
        // Lets Placement serve as a map key. The kind counts too, so an interstitial and a
        // rewarded video of the same name are two entries.
        auto operator<=>(const Placement&) const = default;
    };

    void Start(std::string appId, std::string appSignature);
    bool Has(const Placement& placement) const { return m_Cached.contains(placement); }
    void Cache(const Placement& placement);
    void Show(const Placement& placement);
    void Confirm(bool isPassed);
    // False while the gate is open, although m_Shown is still set and blocks other ads.
    bool IsVisible() const { return m_Shown && !m_Shown->isWaitingForParent; }
    void TakeOff();
    // Tells all that has happened since the last call.
    void Deliver();

    Chartboost::AllEvents m_Events;
    std::string m_ReceiverName;
    CBPIDataUseConsent m_Consent = CBPIDataUseConsent::NoBehavioral;
    bool m_CachesAutomatically = true;
    bool m_IsMuted = false;

private:
    struct Impression {
        Placement placement;
        // Held beside the surface because its destructor deletes the film and sound files that the
        // surface was given.
        std::shared_ptr<CBCreative> creative;
        std::shared_ptr<Engine::AdSurface> surface;
        bool isWaitingForParent = false;
    };

    std::unique_ptr<Engine::WebRequest> MakeRequest(const std::string& path) const;
    void OnStarted(Engine::WebRequest& request);
    void OnDownloaded(const Placement& placement, std::shared_ptr<CBCreative> creative, CBImpressionError error);
    void Present(const Placement& placement);
    void OnClicked();
    void OnCompleted();
    void End();

    Chartboost::AdEvents& GetEvents(const Placement& placement) {
        return placement.isRewarded ? m_Events.rewardedVideo : m_Events.interstitial;
    }
    // What is passed in runs later, so it must capture copies and not refer to m_Shown.
    void Later(std::function<void()> news) { m_News.push_back(std::move(news)); }
    void Fail(const Placement& placement, CBImpressionError error);

    std::string m_Address, m_AppId, m_AppSignature;
    std::unique_ptr<Engine::WebRequest> m_StartRequest;
    std::map<Placement, std::unique_ptr<CBDownload>> m_Downloads;
    std::map<Placement, std::shared_ptr<CBCreative>> m_Cached;
    std::optional<Impression> m_Shown;
    std::vector<std::function<void()>> m_News;
};
