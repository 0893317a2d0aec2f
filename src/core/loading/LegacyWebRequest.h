#pragma once
// A web request in one object: made, it is sent; once isDone, its answer can be read. For old code;
// new code uses Engine::WebRequest. Whoever makes it owns it.

#include "engine/base/Text.h"
#include "engine/platform/WebRequest.h"
#include "engine/scene/Routine.h"

#include <map>

namespace Engine {
class Texture;
}

class LegacyWebRequest {
public:
    struct IgnoringCase {
        bool operator()(const std::string& a, const std::string& b) const {
            return Engine::Text::Lower(a) < Engine::Text::Lower(b);
        }
    };
    using Headers = std::map<std::string, std::string, IgnoringCase>; // by name

    // With data, even empty, it is a POST. Headers that belong to the connection are left out.
    explicit LegacyWebRequest(std::string url, std::optional<std::string> postData = {}, const Headers& headers = {});
    // A plain request: nothing is cached.
    static LegacyWebRequest LoadFromCacheOrDownload(std::string url, int version, unsigned crc = 0);

    bool isDone() const { return !m_EngineWebRequest || m_EngineWebRequest->IsDone(); }
    // For routines: co_await request.UntilDone();
    Engine::Until UntilDone() const;

    const std::string& url() const { return GetRequest().Address(); }
    const std::string& error() const { return GetRequest().Error(); }
    float progress() const { return GetRequest().DownloadProgress(); }
    float uploadProgress() const { return GetRequest().UploadProgress(); }
    size_t bytesDownloaded() const { return GetRequest().DownloadedBytes(); }

    // Empty until it is done.
    const std::string& bytes() const { return GetRequest().Body(); }
    size_t size() const { return bytes().size(); }
    std::string responseHeadersString() const;
    std::shared_ptr<Engine::Texture> GetTexture() const; // two clear pixels wide if the answer is no picture
    void LoadImageIntoTexture(Engine::Texture& texture) const;

    // These raise std::logic_error until it is done.
    std::string text() const;        // read by the charset that the answer names
    Headers responseHeaders() const; // names are in capitals; "STATUS" is the code

    // Afterwards it is done and has nothing to tell. Unless it is cancelled, what is on its way still arrives there.
    void DestroyRequest(bool cancel);
    void Dispose() { DestroyRequest(true); }

    static std::string EscapeURL(std::string_view text, const std::string& encoding = {});
    static std::string UnEscapeURL(std::string_view text, const std::string& encoding = {});

    // Lists are name, value, name, value …
    static std::vector<std::string> FlattenedHeadersFrom(const Headers& headers);
    static Headers ExpandHeaders(const std::vector<std::string>& list);
    static Headers ParseHTTPHeaderString(std::string_view input);
    // Raises std::invalid_argument for a header that a caller must not send.
    static void CheckSecurityOnHeaders(const std::vector<std::string>& list);

private:
    const Engine::WebRequest& GetRequest() const;

    std::unique_ptr<Engine::WebRequest> m_EngineWebRequest;
};
