#pragma once
// One request over HTTP, made in the background. Whoever creates it owns it; destroying it aborts it.
// Set it up, send it once, and read the answer when it is done.

#include "engine/base/Callback.h"

#include <functional>
#include <memory>
#include <optional>
#include <stop_token>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

class WebRequest : public Object {
public:
    enum class Method { Get, Head, Post };
    using Header = std::pair<std::string, std::string>;

    explicit WebRequest(std::string address, Method method = Method::Get);
    ~WebRequest() override;

    void SetHeader(std::string name, std::string value);
    void SetBody(std::string body, std::string contentType = "application/x-www-form-urlencoded");
    void SetTimeLimits(float connecting, float whole); // seconds; 10 and 30 unless set, 0 for none
    // An answer that is larger once it is unpacked is broken off, as a failed connection. 32 MB unless set.
    void SetSizeLimit(size_t bytes);
    // Writes the answer there as it comes, in place of Body(). The file stays, and has reached the disk, only when the
    // request ends without an error. Its folder must exist.
    void SaveTo(std::string file);
    // Certificates to trust in place of the machine's own, as a PEM file.
    void SetTrustedCertificates(std::string file);
    // Decides alone whether this server is the right one, by its certificate as DER; one without any is refused.
    // Runs on another thread: give it copies of all that it needs.
    void SetCertificateCheck(std::function<bool(const std::string& certificate)> check);

    // Whether anybody answers there at all. For threads that can wait so many seconds, or until they are to stop.
    static bool CanConnect(const std::string& address, float seconds, std::stop_token stop);

    // The callback comes in a later frame, also after a failure, but not after Abort. It may destroy the request.
    void Send(Callback<WebRequest&> done = nullptr);
    void Abort();
    // The transfer goes on to its end by itself, also when the request is gone. Nobody hears the answer.
    void Detach();

    const std::string& Address() const;
    bool WasSent() const;
    bool IsDone() const;
    // From 0 to 1; 0 while the size is unknown.
    float DownloadProgress() const;
    float UploadProgress() const;
    size_t DownloadedBytes() const;

    // All of these are empty until it is done.
    int Status() const;               // of the last answer after redirects; -1 when there was none
    bool HasConnectionError() const;  // no whole answer came
    bool HasBadStatus() const;        // one came, and says 400 or more
    const std::string& Error() const; // says why, for both
    const std::string& Body() const;
    std::optional<std::string> FindHeader(std::string_view name) const; // in any case
    const std::vector<Header>& Headers() const;

private:
    friend class WebThread;
    struct Transfer;
    static void Finish(const std::shared_ptr<Transfer>& transfer);

    std::shared_ptr<Transfer> m_Transfer;
    Callback<WebRequest&> m_Done;
    bool m_IsDone = false;
};

// As the parts of an address need it: everything but letters, digits and -_.~ becomes %XX.
std::string EscapeForAddress(std::string_view text);
std::string UnescapeFromAddress(std::string_view text);

} // namespace Engine
