#pragma once
// Keeps one remote file in a local one, and asks the server now and then whether there is a newer one. Owned by a
// texture provider, which sends it once; the times that it goes by survive a restart.

#include "engine/data/FieldType.h"
#include "engine/platform/DateTime.h"
#include "promo/download/HttpHeadRequest.h"

#include <memory>

class CachedDownloadRequest : public Engine::Object {
public:
    enum class eDownloadFormat {
        ONCE = 0,       // the server is asked only while there is no local file
        AT_INTERVAL = 1 // also when it was last asked longer ago than the interval
    };
    struct UriInfo {
        std::string Uri;
        eDownloadFormat DownloadFormat = eDownloadFormat::AT_INTERVAL;
    };
    static constexpr size_t LargestFile = 2 << 20; // enough for an icon
    struct HttpResponseHeaders {
        static constexpr const char *CONTENT_LENGTH = "Content-Length", *LAST_MODIFIED = "Last-Modified";
    };

    // Below the persistent folder unless another is given. Throws std::invalid_argument for what is no address.
    explicit CachedDownloadRequest(const UriInfo& uriInfo, const std::string& cachePath = "");

    // Exactly one of them is raised, perhaps inside Send. A listener may destroy the request.
    Engine::Event<CachedDownloadRequest&> Completed, Failed, InsufficientStorageDetected;
    void SetUpdateInterval(double seconds) { m_RequestInterval = seconds; }
    void Send();

    const std::string& RemoteUri() const { return m_RemoteUri; }
    const std::string& LocalUri() const { return m_LocalUri; } // the file's path; empty if it would leave the cache
    eDownloadFormat DownloadFormat() const { return m_DownloadFormat; }
    bool HasFetched() const { return m_HasFetched; } // else the local file is as it was
    double UpdateInterval() const { return m_RequestInterval; }
    const std::string& Error() const { return m_Error; }
    bool IsHttpError() const { return m_IsHttpError; }
    bool IsNetworkError() const { return m_IsNetworkError; }
    int64_t ResponseCode() const { return m_ResponseCode; }

    // Times in the preferences, written as HTTP writes them.
    static Engine::DateTime Load(std::string_view key, Engine::DateTime defaultValue);
    static void Save(std::string_view key, Engine::DateTime value);
    static int64_t GetAvailableFreeSpace();

private:
    static std::string ToLocalUri(const std::string& cachePath, const std::string& remoteUri);
    bool IsFresh() const;
    bool HasLocalFile() const;
    std::string GetLastRequestKey() const { return m_Hash + ".LastRequestTime"; }
    void OnHeadersRequestCompleted(const Engine::WebRequest& headers);
    void OnHeadersRequestFailed(const HttpHeadRequest& request);
    void DownloadResource();
    void OnDownloadResourceCompleted(Engine::WebRequest& request);
    void OnFileWritten(bool isWritten);
    void Fail(std::string error);

    std::string m_RemoteUri, m_LocalUri;
    std::string m_Hash; // its key in the preferences
    eDownloadFormat m_DownloadFormat;
    double m_RequestInterval = 0.0;
    Engine::DateTime m_LocalTimestamp;

    std::unique_ptr<HttpHeadRequest> m_HeadersRequest;
    std::unique_ptr<Engine::WebRequest> m_ResourceRequest;
    std::string m_Error;
    bool m_HasFetched = false, m_IsHttpError = false, m_IsNetworkError = false;
    int64_t m_ResponseCode = -1;
};

inline Engine::EnumMembers MembersOf(CachedDownloadRequest::eDownloadFormat) {
    return {{"ONCE", 0}, {"AT_INTERVAL", 1}};
}
