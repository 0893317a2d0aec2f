#pragma once
// Turn addresses of remote pictures into textures, by way of the file cache, and tell analytics of trouble. The drawer
// and the more-apps button each own one; they differ in how they hear that pictures have come.

#include "engine/graphics/device/Texture.h"
#include "promo/download/BicubicTexture2DProcessor.h"
#include "promo/download/CachedDownloadRequest.h"

#include <set>

class RemoteTextureProvider : public Engine::Object {
public:
    using UriInfos = std::vector<CachedDownloadRequest::UriInfo>;

    using Processors = std::vector<std::shared_ptr<const ITexture2DProcessor>>;

    Processors& PostProcessors() { return m_PostProcessors; }
    // For the requests from now on.
    void SetUpdateIntervalInHours(int hours) { m_UpdateIntervalInHours = hours; }
    int ActiveRequestsCount() const { return int(m_ActiveRequests.size()); }
    int TextureCount() const { return int(m_TexturesByUri.Size()); }
    // In any letter case. None until it has come.
    std::shared_ptr<Engine::Texture> GetTextureForUri(std::string_view uri) const;

protected:
    // Its events' names begin with the prefix.
    explicit RemoteTextureProvider(const char* telemetryPrefix) : m_TelemetryPrefix(telemetryPrefix) {}
    void Download(const CachedDownloadRequest::UriInfo& uriInfo);
    virtual void OnRequestFinished(bool isCompleted) = 0;

private:
    std::unique_ptr<CachedDownloadRequest> Release(const CachedDownloadRequest& request);
    void OnRequestCompleted(CachedDownloadRequest& request);
    void LoadTexture(CachedDownloadRequest& request);
    void OnRequestFailed(CachedDownloadRequest& request);
    void OnInsufficientStorageDetected(CachedDownloadRequest& request);
    void ReportFailure(const std::string& uri, const std::string& error, int64_t code) const;

    std::string m_TelemetryPrefix;
    int m_UpdateIntervalInHours = 24;
    Processors m_PostProcessors;
    Engine::OrderedMap<std::shared_ptr<Engine::Texture>> m_TexturesByUri;
    std::set<std::string> m_Refused; // came from their server and can't be shown: not asked for again in this run
    std::vector<std::unique_ptr<CachedDownloadRequest>> m_ActiveRequests; // each until its picture is there
};

class CrossPromoTextureProvider final : public RemoteTextureProvider {
public:
    CrossPromoTextureProvider() : RemoteTextureProvider("CrossPromo") {}

    void Download(const UriInfos& uris);
    // After each picture, and at once for an empty list.
    Engine::Event<> DownloadCompleted;

private:
    void OnRequestFinished(bool isCompleted) override;
};

class MoreAppsTextureProvider final : public RemoteTextureProvider {
public:
    MoreAppsTextureProvider() : RemoteTextureProvider("MoreApps") {}

    // The callback comes once, when no request is left, however they ended. For an empty list it waits for the next.
    void Download(const UriInfos& uris, Engine::Callback<> activeDownloadsComplete);

private:
    void OnRequestFinished(bool isCompleted) override;

    Engine::Event<> m_ActiveDownloadsComplete;
    bool m_IsSending = false;
};
