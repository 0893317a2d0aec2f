#pragma once
// A web request in one object: made, it is sent; once isDone, its answer can be read. For old code;
// new code uses Engine::WebRequest.

#include "engine/platform/WebRequest.h"

#include <map>

class LegacyWebRequest {
public:
    using Headers = std::map<std::string, std::string>;

    // With data it is a POST. Headers that belong to the connection are left out.
    explicit LegacyWebRequest(std::string url, std::string postData = {}, const Headers& headers = {});

    bool isDone() const { return m_EngineWebRequest.IsDone(); }
    const std::string& url() const { return m_EngineWebRequest.Address(); }
    const std::string& error() const { return m_EngineWebRequest.Error(); }
    float progress() const { return m_EngineWebRequest.DownloadProgress(); }
    float uploadProgress() const { return m_EngineWebRequest.UploadProgress(); }
    size_t bytesDownloaded() const { return m_EngineWebRequest.DownloadedBytes(); }
    // Empty until it is done.
    const std::string& bytes() const { return m_EngineWebRequest.Body(); }
    size_t size() const { return bytes().size(); }
    // These raise std::logic_error until it is done. Names are in capitals; "STATUS" is the code.
    const std::string& text() const;
    Headers responseHeaders() const;
    void Dispose() { m_EngineWebRequest.Abort(); }

    static std::string EscapeURL(std::string_view text);
    static std::string UnEscapeURL(std::string_view text);

private:
    Engine::WebRequest m_EngineWebRequest;
};

// Two ways to write any bytes with plain characters: %2f and + for addresses, =2F and _ for quoted texts.
class LegacyWebTranscoder {
public:
    static std::string URLEncode(std::string_view bytes);
    static std::string URLDecode(std::string_view text);
    static std::string QPEncode(std::string_view bytes);
    static std::string QPDecode(std::string_view text);
    static bool SevenBitClean(std::string_view bytes);
};
