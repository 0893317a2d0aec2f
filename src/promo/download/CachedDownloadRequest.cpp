/*
 * Brings one local file up to date in stages, each of which can end the request with an event.
 * Send answers at once from a fresh file; otherwise it asks for the headers, and only a missing or
 * outdated file leads to a download and a write in the background. The preferences hold two times
 * under keys made from the address: when the server was last asked, and the modification time that
 * the server gave for the file.
 */
#include "promo/download/CachedDownloadRequest.h"

#include "engine/base/Text.h"
#include "engine/platform/Digests.h"
#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/WebAddress.h"
#include "native/Utils.h"

#include <stdexcept>

using namespace Engine;

namespace {

constexpr const char* Rfc1123 = "ddd, dd MMM yyyy HH:mm:ss GMT";

std::optional<DateTime> TryParseRfc1123(const std::optional<std::string>& text) {
    return text ? DateTime::Parse(*text, Rfc1123) : std::nullopt;
}

// The preference keys are built from this text, so a change to the mapping would lose the times
// already stored.
std::string ToAscii(std::string_view text) {
    std::string ascii;
    for (const char32_t letter : Text::ToCodePoints(text))
        ascii += letter < 128 ? char(letter) : '?';
    return ascii;
}

} // namespace

// The timestamp is loaded with m_Hash, so m_Hash must stay declared before m_LocalTimestamp.
CachedDownloadRequest::CachedDownloadRequest(const UriInfo& uriInfo, const std::string& cachePath)
    : m_RemoteUri(uriInfo.Uri),
      m_LocalUri(ToLocalUri(cachePath.empty() ? Folders::Persistent() : cachePath, uriInfo.Uri)),
      m_Hash(Digests::ToBase64(ToAscii(uriInfo.Uri))), m_DownloadFormat(uriInfo.DownloadFormat),
      m_LocalTimestamp(Load(m_Hash, {})) {}

std::string CachedDownloadRequest::ToLocalUri(const std::string& cachePath, const std::string& remoteUri) {
    const auto address = WebAddress::Parse(remoteUri);
    if (!address) throw std::invalid_argument("Invalid URI: " + remoteUri);
    // The leading slash is dropped so that the rest joins as a relative path: /icons/a.png becomes
    // icons/a.png below the cache. The zero character is looked for after unescaping. An empty
    // result makes Send fail.
    const std::string path = UnescapeFromAddress(address->path).substr(1);
    return path.find('\0') == std::string::npos ? Files::Join(cachePath, path).value_or("") : "";
}

DateTime CachedDownloadRequest::Load(std::string_view key, DateTime defaultValue) {
    return TryParseRfc1123(Preferences::GetText(key)).value_or(defaultValue);
}
void CachedDownloadRequest::Save(std::string_view key, DateTime value) {
    Preferences::SetText(key, value.Format(Rfc1123));
}
int64_t CachedDownloadRequest::GetAvailableFreeSpace() {
    return Utils::GetAvailableFreeSpace();
}

bool CachedDownloadRequest::HasLocalFile() const {
    return Files::Exists(m_LocalUri);
}

bool CachedDownloadRequest::IsFresh() const {
    if (!HasLocalFile()) return false;
    if (m_DownloadFormat == eDownloadFormat::ONCE) return true;
    // With an interval of 3600 seconds, a file whose server was asked 1800 seconds ago is fresh,
    // and one asked 4000 seconds ago is not.
    const double age = DateTime::Utc() - Load(GetLastRequestKey(), {});
    return age >= 0.0 && age <= m_RequestInterval; // below 0 the clock had been set ahead
}

void CachedDownloadRequest::Send() {
    if (m_LocalUri.empty()) return Fail("The path leaves the cache.");
    if (IsFresh()) return Completed.Raise(*this);
    // Saved before the answer is known, so a failed attempt also counts: an existing file then
    // rests for the whole interval. A missing file is never fresh and is asked for again by the
    // next request.
    Save(GetLastRequestKey(), DateTime::Utc());
    // The headers request is kept after it ends, so one object asks the server at most once.
    if (m_HeadersRequest) return;
    m_HeadersRequest = std::make_unique<HttpHeadRequest>(m_RemoteUri);
    m_HeadersRequest->Completed.Add(this, &CachedDownloadRequest::OnHeadersRequestCompleted);
    m_HeadersRequest->Failed.Add(this, &CachedDownloadRequest::OnHeadersRequestFailed);
    m_HeadersRequest->Send();
}

void CachedDownloadRequest::OnHeadersRequestCompleted(const WebRequest& headers) {
    m_ResponseCode = headers.Status();
    const auto length = Text::ToInt64(headers.FindHeader(HttpResponseHeaders::CONTENT_LENGTH).value_or(""));
    // A missing or unreadable length passes both checks, and the limit set in DownloadResource
    // then has to hold. A length equal to the free space already counts as too much.
    if (length && *length >= GetAvailableFreeSpace()) return InsufficientStorageDetected.Raise(*this);
    if (length && *length > int64_t(LargestFile)) return Fail("The file is too large.");
    const auto modified = TryParseRfc1123(headers.FindHeader(HttpResponseHeaders::LAST_MODIFIED));
    // A file on disk is replaced only when the server names a later time; without a readable time
    // it is kept.
    if (!HasLocalFile() || (modified && *modified > m_LocalTimestamp)) return DownloadResource();
    Completed.Raise(*this);
}

void CachedDownloadRequest::OnHeadersRequestFailed(const HttpHeadRequest& request) {
    m_IsHttpError = request.IsHttpError();
    m_IsNetworkError = request.IsNetworkError();
    m_ResponseCode = request.ResponseCode();
    Fail(request.Error());
}

void CachedDownloadRequest::DownloadResource() {
    m_ResourceRequest = std::make_unique<WebRequest>(m_RemoteUri);
    m_ResourceRequest->SetSizeLimit(LargestFile);
    m_ResourceRequest->Send({this, &CachedDownloadRequest::OnDownloadResourceCompleted});
}

void CachedDownloadRequest::OnDownloadResourceCompleted(WebRequest& request) {
    m_IsHttpError = request.HasBadStatus();
    m_IsNetworkError = request.HasConnectionError();
    m_ResponseCode = request.Status();
    if (m_IsHttpError || m_IsNetworkError) return Fail(request.Error());
    // An empty body never overwrites a file that is there; the old one then completes the request,
    // with HasFetched still false.
    if (request.Body().empty()) return HasLocalFile() ? Completed.Raise(*this) : Fail("The answer is empty.");
    Files::WriteInBackground(m_LocalUri, request.Body(), {this, &CachedDownloadRequest::OnFileWritten});
}

// Only now does the file count as that new: one that didn't reach the disk is fetched again.
void CachedDownloadRequest::OnFileWritten(bool isWritten) {
    if (!isWritten) return Fail("The file can't be written.");
    m_HasFetched = true;
    // The headers are read from the request that brought the body, so m_ResourceRequest must live
    // until the write has ended.
    const auto modified = m_ResourceRequest->FindHeader(HttpResponseHeaders::LAST_MODIFIED);
    if (const auto time = TryParseRfc1123(modified)) {
        m_LocalTimestamp = *time;
        // The server's own text is stored, since Load reads the same format. Without a readable
        // time the earlier timestamp stays.
        Preferences::SetText(m_Hash, *modified);
    }
    Completed.Raise(*this);
}

void CachedDownloadRequest::Fail(std::string error) {
    // The error is stored first because listeners read it through Error(). Raising comes last, as
    // the request may be gone afterwards.
    m_Error = std::move(error);
    Failed.Raise(*this);
}
