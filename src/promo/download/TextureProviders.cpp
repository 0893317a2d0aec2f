/*
 * Turns addresses into textures, one cached request for each address. When a request completes,
 * its file is decoded and processed on another thread, and the texture is kept under the address
 * in lower case. However a request ends, it is released from the active list before
 * OnRequestFinished tells the derived provider. One provider reports each completed request, the
 * other waits until none is active.
 */
#include "promo/download/TextureProviders.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/base/Threads.h"
#include "engine/platform/Files.h"
#include "telemetry/ZuvekTelemetry.h"

#include <algorithm>
#include <stdexcept>

using namespace Engine;

namespace {

constexpr int LongestSide = 1024; // of an icon: a giant would stop the game for seconds

struct Picture {
    Image image; // empty if there is none
    TextureFormat format = TextureFormat::OpaqueColor;
};

std::optional<Image> Decode(const std::string& path, std::string& problem) {
    const auto file = Files::Read(path);
    int width = 0, height = 0;
    // This text stands if the file can't be read, because ReadSize is then not called.
    problem = "It is missing.";
    if (!file || !Image::ReadSize(AsBytes(*file), width, height, problem)) return std::nullopt;
    // The size is checked before the pixels are decoded, so a giant costs no decoding. 1024 x 1024
    // passes, 1025 x 10 doesn't.
    if (std::max(width, height) <= LongestSide) return Image::Decode(AsBytes(*file), problem);
    problem = Text::Format("Its {0} x {1} pixels are too many.", width, height);
    return std::nullopt;
}

// On another thread. A file named as a mask keeps only its alpha, every other only its colours.
Picture Load(const std::string& path, const RemoteTextureProvider::Processors& processors) {
    std::string problem;
    auto image = Decode(path, problem);
    if (!image) {
        Log::Warning("The picture {0} can't be loaded. {1}", path, problem);
        return {};
    }
    // Only the file's own name is searched, so a folder called masks makes no mask of what is in
    // it.
    const bool isMask = Text::Lower(path.substr(path.rfind('/') + 1)).find("mask") != std::string::npos;
    // Without processors the pixels stay as decoded and the format picks what is kept. Processors
    // expect premultiplied colour, so the steps below bring the picture to that form first.
    if (processors.empty()) return {std::move(*image), isMask ? TextureFormat::Alpha : TextureFormat::OpaqueColor};
    image->Premultiply();
    // A mask's alpha is copied into its three colours, so that an alpha of 128 gives 128 in all
    // four bytes. For other pictures the count starts at 0 and the loop does nothing.
    uint8_t* pixel = image->GetPixels();
    for (int rest = isMask ? image->GetWidth() * image->GetHeight() : 0; rest > 0; --rest, pixel += 4)
        std::fill_n(pixel, 3, pixel[3]);
    for (const auto& processor : processors)
        image = processor->Process(std::move(*image));
    return {std::move(*image), TextureFormat::Color};
}

} // namespace

std::shared_ptr<Texture> RemoteTextureProvider::GetTextureForUri(std::string_view uri) const {
    const auto* texture = m_TexturesByUri.Find(Text::Lower(uri));
    return texture ? *texture : nullptr;
}

void RemoteTextureProvider::Download(const CachedDownloadRequest::UriInfo& uriInfo) {
    if (m_Refused.contains(uriInfo.Uri)) return;
    // Games share their mask: one request serves them all.
    if (std::ranges::any_of(m_ActiveRequests, [&](const auto& one) { return one->RemoteUri() == uriInfo.Uri; })) return;
    try {
        // The constructor throws before anything is added, so a bad address leaves no entry in the
        // list.
        m_ActiveRequests.push_back(std::make_unique<CachedDownloadRequest>(uriInfo));
    } catch (const std::invalid_argument& error) {
        return ReportFailure(uriInfo.Uri, error.what(), -1); // the others of its list still come
    }
    CachedDownloadRequest& request = *m_ActiveRequests.back();
    request.SetUpdateInterval(m_UpdateIntervalInHours * 3600.0);
    request.Completed.Add(this, &RemoteTextureProvider::OnRequestCompleted);
    request.Failed.Add(this, &RemoteTextureProvider::OnRequestFailed);
    request.InsufficientStorageDetected.Add(this, &RemoteTextureProvider::OnInsufficientStorageDetected);
    // Sent last, after the listeners are in place: a fresh file completes inside this call, and
    // the request may be destroyed before it returns.
    request.Send();
}

// The request must be in the list, as the result of the search isn't checked. The caller becomes
// its owner and holds it in a local, which keeps the request usable until the handler ends.
std::unique_ptr<CachedDownloadRequest> RemoteTextureProvider::Release(const CachedDownloadRequest& request) {
    const auto found = std::ranges::find(m_ActiveRequests, &request, [](const auto& one) { return one.get(); });
    auto released = std::move(*found);
    m_ActiveRequests.erase(found);
    return released;
}

void RemoteTextureProvider::OnRequestCompleted(CachedDownloadRequest& request) {
    // A picture is loaded when its file is new or when it has no texture yet; otherwise the
    // texture in memory is still right.
    if (request.HasFetched() || !GetTextureForUri(request.RemoteUri())) return LoadTexture(request);
    const auto released = Release(request);
    OnRequestFinished(true);
}

void RemoteTextureProvider::LoadTexture(CachedDownloadRequest& request) {
    const auto keep = [this, &request](Picture picture) {
        const auto released = Release(request);
        if (!picture.image.IsEmpty()) {
            m_TexturesByUri.Set(Text::Lower(request.RemoteUri()),
                                std::make_shared<Texture>(std::move(picture.image), picture.format));
        } else {
            Files::Delete(request.LocalUri()); // or it would pass for fetched
            // A bad file that was just fetched is refused from then on, as the server would only
            // send it again. One left from an earlier run is merely deleted, so the next Download
            // can replace it.
            if (request.HasFetched()) m_Refused.insert(request.RemoteUri());
        }
        // Reports true even for a picture that couldn't be loaded, so listeners must expect
        // GetTextureForUri to return null.
        OnRequestFinished(true);
    };
    // The job gets its own copies of the path and the processor list, so it doesn't reach into the
    // provider from the other thread.
    Jobs::Run([path = request.LocalUri(), processors = m_PostProcessors] { return Load(path, processors); },
              Callback<Picture>(&request, keep));
}

void RemoteTextureProvider::OnRequestFailed(CachedDownloadRequest& request) {
    // Released first, so that the request has left the active list when OnRequestFinished runs,
    // yet can still be read for the report below.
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
    // Walks a copy, because a cached picture can raise DownloadCompleted inside the loop, and a
    // listener might change the list that was passed in.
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
    // Nothing else would report the end if all requests finished inside the loop or none was
    // started. If some are still active, this call does nothing and the last of them reports.
    OnRequestFinished(true);
}

void MoreAppsTextureProvider::OnRequestFinished(bool) {
    // The callbacks are taken out before they are raised, so each runs once, and one that starts
    // another download registers for the next round.
    if (!m_IsSending && ActiveRequestsCount() == 0) std::exchange(m_ActiveDownloadsComplete, {}).Raise();
}
