#include "promo/download/TextureProviders.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/platform/Files.h"
#include "telemetry/ZuvekTelemetry.h"

#include <algorithm>
#include <stdexcept>

using namespace Engine;

std::shared_ptr<Texture> RemoteTextureProvider::GetTextureForUri(std::string_view uri) const {
    const auto* texture = m_TexturesByUri.Find(Text::Lower(uri));
    return texture ? *texture : nullptr;
}

std::shared_ptr<Texture> RemoteTextureProvider::LoadTexture(const std::string& filePath) {
    const auto file = Files::Read(filePath);
    std::string error = "It is missing.";
    auto image = file ? Image::Decode(AsBytes(*file), error) : std::nullopt;
    if (!image) {
        Log::Warning("The picture {0} can't be loaded. {1}", filePath, error);
        return nullptr;
    }
    const bool isMask = Text::Lower(filePath.substr(filePath.rfind('/') + 1)).find("mask") != std::string::npos;
    return std::make_shared<Texture>(std::move(*image), isMask ? TextureFormat::Alpha : TextureFormat::OpaqueColor);
}

void RemoteTextureProvider::Download(const CachedDownloadRequest::UriInfo& uriInfo) {
    // Games share their mask: one request serves them all.
    if (std::ranges::any_of(m_ActiveRequests, [&](const auto& one) { return one->RemoteUri() == uriInfo.Uri; })) return;
    try {
        m_ActiveRequests.push_back(std::make_unique<CachedDownloadRequest>(uriInfo));
    } catch (const std::invalid_argument& error) {
        return ReportFailure(uriInfo.Uri, error.what(), -1); // the others of its list still come
    }
    CachedDownloadRequest& request = *m_ActiveRequests.back();
    request.SetUpdateInterval(m_UpdateIntervalInHours * 3600.0);
    request.Completed.Add(this, &RemoteTextureProvider::OnRequestCompleted);
    request.Failed.Add(this, &RemoteTextureProvider::OnRequestFailed);
    request.InsufficientStorageDetected.Add(this, &RemoteTextureProvider::OnInsufficientStorageDetected);
    request.Send();
}

std::unique_ptr<CachedDownloadRequest> RemoteTextureProvider::Release(const CachedDownloadRequest& request) {
    const auto found = std::ranges::find(m_ActiveRequests, &request, [](const auto& one) { return one.get(); });
    auto released = std::move(*found);
    m_ActiveRequests.erase(found);
    return released;
}

void RemoteTextureProvider::OnRequestCompleted(CachedDownloadRequest& request) {
    const auto released = Release(request);
    if (auto texture = LoadTexture(request.LocalUri())) {
        for (const auto& processor : m_PostProcessors)
            texture = processor->Process(std::move(texture));
        m_TexturesByUri.Set(Text::Lower(request.RemoteUri()), std::move(texture));
    } else {
        Files::Delete(request.LocalUri()); // or it would pass for fetched
    }
    OnRequestFinished(true);
}

void RemoteTextureProvider::OnRequestFailed(CachedDownloadRequest& request) {
    const auto released = Release(request);
    OnRequestFinished(false);
    ReportFailure(request.RemoteUri(), request.Error(), request.ResponseCode());
}

void RemoteTextureProvider::OnInsufficientStorageDetected(CachedDownloadRequest& request) {
    const auto released = Release(request);
    OnRequestFinished(false);
    ZuvekTelemetry::LogDebug(m_TelemetryPrefix + "ImageDiskWriteFail",
                             {{"Error", "DiskFull"}, {"Filename", request.RemoteUri()}});
}

void RemoteTextureProvider::ReportFailure(const std::string& uri, const std::string& error, int64_t code) const {
    ZuvekTelemetry::LogDebug(m_TelemetryPrefix + "ImageDownloadFailed",
                             {{"Error", error}, {"ErrorCode", Text::From(code)}, {"Filename", uri}});
}

void CrossPromoTextureProvider::Download(const UriInfos& uris) {
    if (uris.empty()) return DownloadCompleted.Raise();
    for (const auto& uriInfo : UriInfos(uris))
        RemoteTextureProvider::Download(uriInfo);
}

void CrossPromoTextureProvider::OnRequestFinished(bool isCompleted) {
    if (isCompleted) DownloadCompleted.Raise();
}

void MoreAppsTextureProvider::Download(const UriInfos& uris, Callback<> activeDownloadsComplete) {
    m_ActiveDownloadsComplete.Add(std::move(activeDownloadsComplete));
    if (uris.empty()) return;
    m_IsSending = true; // what is cached finishes before the next one has begun
    for (const auto& uriInfo : uris)
        RemoteTextureProvider::Download(uriInfo);
    m_IsSending = false;
    OnRequestFinished(true);
}

void MoreAppsTextureProvider::OnRequestFinished(bool) {
    if (!m_IsSending && ActiveRequestsCount() == 0) std::exchange(m_ActiveDownloadsComplete, {}).Raise();
}
