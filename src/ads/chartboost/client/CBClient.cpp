/*
 * Fetches ads from the server, stores them and puts them on the screen. Cache starts a CBDownload
 * whose result lands in m_Cached; Show leads to Present, which moves the ad into m_Shown, and from
 * there the surface's callbacks lead to OnClicked, OnCompleted or End. Outcomes are queued with
 * Later and raised by Deliver, so listeners don't run in the middle of a change of state. Present
 * raises shouldDisplay directly, since it needs the answer, but is itself run from the queue.
 */
#include "ads/chartboost/client/CBClient.h"

#include "core/singletons/CoreServices.h"
#include "engine/base/Text.h"
#include "engine/phone/AdSurface.h"
#include "engine/phone/Links.h"
#include "engine/phone/NativeLayer.h"
#include "engine/platform/Files.h"
#include "localization/locales/ILocalizationService.h"

#include <utility>

using Engine::AdSurface;
using Engine::NativeLayer;

namespace {

std::shared_ptr<AdSurface> MakeSurface(CBCreative& creative, bool isMuted) {
    const auto* texts = CoreServices::Get<ILocalizationService>();
    const auto say = [&](const char* key, const std::string& english) {
        return texts ? texts->GetText(key, english) : english;
    };
    AdSurface::Words words = {say("AD_LABEL", "Advertisement"), say("AD_CLOSE", "Close"),
                              creative.link.empty() ? "" : say("AD_OPEN", "Learn more")};
    // The picture is moved out, so a creative serves for one surface only. Of a film the surface
    // gets just the paths, and the files last as long as the creative.
    if (creative.film.empty()) return std::make_shared<AdSurface>(std::move(words), std::move(creative.picture));
    return std::make_shared<AdSurface>(std::move(words), creative.film, creative.sound, isMuted ? 0.0f : 1.0f);
}

} // namespace

void CBClient::Start(std::string appId, std::string appSignature) {
    m_Address = Engine::Asset::LoadOrMake<CBSettings>("Initialization/Settings/AdNetwork")->m_Address;
    m_AppId = std::move(appId);
    m_AppSignature = std::move(appSignature);
    Engine::Files::DeleteTree(CBCreative::GetFolder()); // of a run that was killed
    // Without an address there is no server to ask. The false still arrives through the queue,
    // after Start has returned.
    if (m_Address.empty()) return Later([this] { m_Events.didInitialize.Raise(false); });
    m_StartRequest = MakeRequest("ads/start");
    m_StartRequest->Send({this, &CBClient::OnStarted});
}

// The ids go as headers: addresses end up in logs.
std::unique_ptr<Engine::WebRequest> CBClient::MakeRequest(const std::string& path) const {
    auto request = std::make_unique<Engine::WebRequest>(m_Address + path);
    request->SetHeader("X-App-Id", Engine::EscapeForAddress(m_AppId));
    request->SetHeader("X-App-Signature", Engine::EscapeForAddress(m_AppSignature));
    // 65536 bytes, for the short answers to start and fill. CBDownload fetches the files with
    // requests of its own.
    request->SetSizeLimit(1 << 16);
    return request;
}

void CBClient::OnStarted(Engine::WebRequest& request) {
    Later([this, isStarted = request.Status() == 200] { m_Events.didInitialize.Raise(isStarted); });
}

void CBClient::Deliver() {
    // The list is swapped for an empty one first. What listeners cause meanwhile goes into the new
    // list and waits for the next call, and the loop's own list doesn't change under it.
    for (const auto& news : std::exchange(m_News, {}))
        news();
}

void CBClient::Fail(const Placement& placement, CBImpressionError error) {
    Later([=, this] { GetEvents(placement).didFailToLoad.Raise(placement.name, error); });
}

// --- The store

void CBClient::Cache(const Placement& placement) {
    if (m_Address.empty()) return Fail(placement, CBImpressionError::SessionNotStarted);
    if (Has(placement)) return Later([=, this] { GetEvents(placement).didCache.Raise(placement.name); });
    // A second wish for the same placement needs no answer of its own: the running download will
    // tell when it ends.
    if (m_Downloads.contains(placement)) return;
    auto request = MakeRequest(
        Engine::Text::Format("ads/fill?placement={0}&kind={1}&behavioral={2}", Engine::EscapeForAddress(placement.name),
                             placement.isRewarded ? "rewarded" : "interstitial", int(m_Consent)));
    const CBDownload::Done done(this, [=, this](std::shared_ptr<CBCreative> creative, CBImpressionError error) {
        OnDownloaded(placement, std::move(creative), error);
    });
    m_Downloads[placement] = std::make_unique<CBDownload>(m_Address, std::move(request), done);
}

void CBClient::OnDownloaded(const Placement& placement, std::shared_ptr<CBCreative> creative, CBImpressionError error) {
    // Destroys the download that is calling; CBDownload::OnPrepared runs a copy of its callback
    // for that reason. It also clears the way for a new attempt after a failure.
    m_Downloads.erase(placement);
    if (!creative) return Fail(placement, error);
    m_Cached[placement] = std::move(creative);
    Cache(placement); // which tells that it is there
}

// --- On the screen

void CBClient::Show(const Placement& placement) {
    Later([=, this] { Present(placement); });
}

void CBClient::Present(const Placement& placement) {
    if (m_Shown) return Fail(placement, CBImpressionError::ImpressionAlreadyVisible);
    if (!Has(placement)) return Fail(placement, CBImpressionError::NoAdFound);
    bool isWanted = false;
    GetEvents(placement).shouldDisplay.Raise(placement.name, isWanted);
    // The ad leaves the store only below, so a refused one remains for a later Show.
    if (!isWanted) return;

    const auto creative = m_Cached.extract(placement).mapped();
    if (!creative->film.empty()) m_Events.willDisplayVideo.Raise(placement.name);
    m_Shown = {placement, creative, MakeSurface(*creative, m_IsMuted)};
    m_Shown->surface->CloseAsked.Add(this, &CBClient::End);
    m_Shown->surface->Clicked.Add(this, &CBClient::OnClicked);
    m_Shown->surface->Completed.Add(this, &CBClient::OnCompleted);
    NativeLayer::Show(m_Shown->surface);
    // The store no longer has this placement, so Cache fetches a new ad instead of reporting the
    // old one.
    if (m_CachesAutomatically) Cache(placement);
}

void CBClient::OnCompleted() {
    if (!m_Shown->placement.isRewarded) return;
    // Name and reward are copied, since m_Shown may be empty by the time Deliver runs this.
    Later([this, name = m_Shown->placement.name, reward = m_Shown->creative->reward] {
        m_Events.didCompleteRewardedVideo.Raise(name, reward);
    });
}

void CBClient::OnClicked() {
    // The ad is only hidden: m_Shown keeps it until Confirm brings it back or ends it.
    m_Shown->isWaitingForParent = true;
    m_Shown->surface->SetPaused(true);
    NativeLayer::Close(m_Shown->surface.get());
    Later([this, placement = m_Shown->placement] {
        GetEvents(placement).didClick.Raise(placement.name);
        m_Events.didPauseClickForConfirmation.Raise();
    });
}

void CBClient::Confirm(bool isPassed) {
    // Only the first answer to a click counts. When the gate has said yes, a later false from the
    // handler changes nothing.
    if (!m_Shown || !std::exchange(m_Shown->isWaitingForParent, false)) return;
    if (isPassed) {
        // Before End, which empties m_Shown and the link with it.
        Engine::OpenLink(m_Shown->creative->link);
        return End();
    }
    m_Shown->surface->SetPaused(false);
    NativeLayer::Show(m_Shown->surface);
}

void CBClient::End() {
    // The placement is copied before TakeOff drops it. When the listeners hear of the end, m_Shown
    // is already empty, so an ad they ask for isn't refused on account of this one.
    Later([this, placement = m_Shown->placement] {
        GetEvents(placement).didDismiss.Raise(placement.name);
        GetEvents(placement).didClose.Raise(placement.name);
    });
    TakeOff();
}

void CBClient::TakeOff() {
    if (m_Shown) NativeLayer::Close(m_Shown->surface.get());
    m_Shown.reset();
}
