#include "engine/platform/WebRequest.h"

#include "engine/base/OutsideWait.h"
#include "engine/base/Text.h"
#include "engine/base/Threads.h"

#include <algorithm>
#include <atomic>
#include <cerrno>
#include <curl/curl.h>
#include <fcntl.h>
#include <map>
#include <mutex>
#include <openssl/ssl.h>
#include <stdexcept>
#include <thread>
#include <unistd.h>

namespace Engine {

// What the request and its transfer share. The network thread alone writes the answer until the transfer is done.
struct WebRequest::Transfer {
    std::string address;
    Method method;
    std::vector<Header> headers;
    std::string body;
    std::string trustedCertificates;
    std::function<bool(const std::string&)> certificateCheck;
    float connectingLimit = 10.0f;
    float wholeLimit = 30.0f;
    size_t sizeLimit = 32 << 20;
    std::string file; // in place of the answer
    Ref<WebRequest> request;

    bool wasSent = false;
    std::optional<OutsideWait> wait;
    std::atomic<bool> isAborted = false;
    std::atomic<float> downloadProgress = 0.0f;
    std::atomic<float> uploadProgress = 0.0f;
    std::atomic<size_t> downloadedBytes = 0;

    int status = -1;
    bool hasConnectionError = false;
    bool isTooLarge = false;
    std::string error;
    std::string answer;
    size_t size = 0; // of the answer, also in a file
    int descriptor = -1;
    std::vector<Header> answerHeaders;

    curl_slist* headerList = nullptr;
    char errorText[CURL_ERROR_SIZE] = {};

    bool Take(std::string_view part) {
        isTooLarge = size + part.size() > sizeLimit;
        if (isTooLarge) return false;
        size += part.size();
        if (file.empty()) answer.append(part);
        while (!file.empty() && !part.empty()) {
            const ssize_t written = write(descriptor, part.data(), part.size());
            if (written < 0 && errno == EINTR) continue;
            if (written < 0) return false;
            part.remove_prefix(size_t(written));
        }
        return true;
    }
    void CloseFile() {
        if (file.empty()) return;
        const bool isKept = fsync(descriptor) == 0;
        if (descriptor >= 0) close(descriptor);
        if (!isKept && error.empty()) {
            hasConnectionError = true;
            error = "The answer can't be written";
        }
        if (!error.empty()) unlink(file.c_str());
    }
};

// All transfers run side by side on one thread of their own, so that a slow server keeps nobody else waiting.
class WebThread {
public:
    static WebThread& Get() {
        Jobs::IsBusy(); // the answers' road is made first, and so outlives this
        static WebThread thread;
        return thread;
    }

    void Start(std::shared_ptr<WebRequest::Transfer> transfer) {
        {
            std::lock_guard lock(m_Mutex);
            m_New.push_back(std::move(transfer));
        }
        curl_multi_wakeup(m_Multi);
    }
    void Wake() { curl_multi_wakeup(m_Multi); }

private:
    using Transfer = WebRequest::Transfer;

    WebThread() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        m_Multi = curl_multi_init();
        m_Thread = std::thread([this] { Serve(); });
    }
    ~WebThread() {
        m_IsEnding = true;
        curl_multi_wakeup(m_Multi);
        m_Thread.join();
        curl_multi_cleanup(m_Multi);
    }

    void Serve() {
        while (!m_IsEnding) {
            std::vector<std::shared_ptr<Transfer>> added;
            {
                std::lock_guard lock(m_Mutex);
                added.swap(m_New);
            }
            // Aborted ones end first: what has just been added may write the same file.
            std::vector<CURL*> aborted;
            for (const auto& [handle, transfer] : m_Running)
                if (transfer->isAborted) aborted.push_back(handle);
            for (CURL* handle : aborted)
                End(handle, CURLE_ABORTED_BY_CALLBACK);
            for (auto& transfer : added)
                if (!transfer->isAborted) Begin(std::move(transfer));

            int running = 0;
            curl_multi_perform(m_Multi, &running);
            int left = 0;
            while (CURLMsg* message = curl_multi_info_read(m_Multi, &left))
                if (message->msg == CURLMSG_DONE) End(message->easy_handle, message->data.result);

            curl_multi_poll(m_Multi, nullptr, 0, 1000, nullptr);
        }
        while (!m_Running.empty())
            End(m_Running.begin()->first, CURLE_ABORTED_BY_CALLBACK);
    }

    void Begin(std::shared_ptr<Transfer> transfer) {
        if (!transfer->file.empty())
            transfer->descriptor = open(transfer->file.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
        CURL* handle = curl_easy_init();
        const auto set = [handle](CURLoption option, auto value) { curl_easy_setopt(handle, option, value); };
        set(CURLOPT_URL, transfer->address.c_str());
        set(CURLOPT_PROTOCOLS_STR, transfer->certificateCheck ? "https" : "http,https");
        set(CURLOPT_REDIR_PROTOCOLS_STR, Text::Lower(transfer->address).starts_with("https:") ? "https" : "http,https");
        set(CURLOPT_FOLLOWLOCATION, 1L);
        set(CURLOPT_MAXREDIRS, 32L);
        set(CURLOPT_NOSIGNAL, 1L);
        set(CURLOPT_QUICK_EXIT, 1L);      // else its end, and all others, wait for a silent name server
        set(CURLOPT_ACCEPT_ENCODING, ""); // whatever curl can unpack
        set(CURLOPT_CONNECTTIMEOUT_MS, long(transfer->connectingLimit * 1000));
        set(CURLOPT_TIMEOUT_MS, long(transfer->wholeLimit * 1000));
        set(CURLOPT_ERRORBUFFER, transfer->errorText);
        if (transfer->method == WebRequest::Method::Head) set(CURLOPT_NOBODY, 1L);
        if (transfer->method == WebRequest::Method::Post) {
            set(CURLOPT_POST, 1L);
            set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(transfer->body.size()));
            set(CURLOPT_POSTFIELDS, transfer->body.c_str());
        }
        for (const auto& [name, value] : transfer->headers) {
            const std::string line = value.empty() ? name + ";" : name + ": " + value;
            transfer->headerList = curl_slist_append(transfer->headerList, line.c_str());
        }
        set(CURLOPT_HTTPHEADER, transfer->headerList);
        if (!transfer->trustedCertificates.empty()) set(CURLOPT_CAINFO, transfer->trustedCertificates.c_str());
        if (transfer->certificateCheck) {
            set(CURLOPT_SSL_VERIFYHOST, 0L); // the check decides alone
            set(CURLOPT_FRESH_CONNECT, 1L);  // never over a connection that somebody else judged
            set(CURLOPT_FORBID_REUSE, 1L);
            set(CURLOPT_SSL_CTX_DATA, transfer.get());
            set(
                CURLOPT_SSL_CTX_FUNCTION, +[](CURL*, void* context, void* transfer) {
                    SSL_CTX_set_cert_verify_callback(static_cast<SSL_CTX*>(context), CheckCertificate, transfer);
                    return CURLE_OK;
                });
        }
        set(CURLOPT_WRITEDATA, transfer.get());
        set(
            CURLOPT_WRITEFUNCTION, +[](char* data, size_t size, size_t count, void* to) {
                return static_cast<Transfer*>(to)->Take({data, size * count}) ? size * count : 0;
            });
        set(CURLOPT_HEADERDATA, transfer.get());
        set(
            CURLOPT_HEADERFUNCTION, +[](char* data, size_t size, size_t count, void* to) {
                KeepHeader(*static_cast<Transfer*>(to), {data, size * count});
                return size * count;
            });
        set(CURLOPT_NOPROGRESS, 0L);
        set(CURLOPT_XFERINFODATA, transfer.get());
        set(
            CURLOPT_XFERINFOFUNCTION,
            +[](void* of, curl_off_t size, curl_off_t done, curl_off_t uploadSize, curl_off_t uploaded) {
                auto& transfer = *static_cast<Transfer*>(of);
                transfer.downloadProgress = size > 0 ? float(double(done) / double(size)) : 0.0f;
                transfer.uploadProgress = uploadSize > 0 ? float(double(uploaded) / double(uploadSize)) : 0.0f;
                transfer.downloadedBytes = size_t(done);
                return transfer.isAborted ? 1 : 0;
            });
        m_Running.emplace(handle, std::move(transfer));
        curl_multi_add_handle(m_Multi, handle);
    }

    static int CheckCertificate(X509_STORE_CTX* store, void* of) {
        unsigned char* bytes = nullptr;
        const int size = i2d_X509(X509_STORE_CTX_get0_cert(store), &bytes);
        bool isGood = false;
        if (size > 0) {
            const std::string certificate(reinterpret_cast<char*>(bytes), size_t(size));
            try {
                isGood = static_cast<Transfer*>(of)->certificateCheck(certificate);
            } catch (...) { // it may not pass through the library; the certificate stays refused
            }
            OPENSSL_free(bytes);
        }
        X509_STORE_CTX_set_error(store, isGood ? X509_V_OK : X509_V_ERR_CERT_REJECTED);
        return isGood;
    }

    static void KeepHeader(Transfer& transfer, std::string_view line) {
        if (line.starts_with("HTTP/")) { // the first line of an answer: those of a redirect before it are dropped
            transfer.answerHeaders.clear();
            return;
        }
        const size_t colon = line.find(':');
        if (colon == std::string_view::npos) return;
        transfer.answerHeaders.emplace_back(Text::Trimmed(line.substr(0, colon)),
                                            Text::Trimmed(line.substr(colon + 1)));
    }

    void End(CURL* handle, CURLcode result) {
        const auto running = m_Running.find(handle);
        const std::shared_ptr<Transfer> transfer = running->second;
        m_Running.erase(running);
        long status = 0;
        curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
        curl_multi_remove_handle(m_Multi, handle);
        curl_easy_cleanup(handle);
        curl_slist_free_all(transfer->headerList);

        if (status > 0) transfer->status = int(status);
        if (transfer->isTooLarge) {
            transfer->hasConnectionError = true;
            transfer->error = Text::Format("The answer is larger than {0} bytes", transfer->sizeLimit);
            transfer->answer = {};
            transfer->size = 0;
        } else if (result != CURLE_OK) {
            transfer->hasConnectionError = true;
            transfer->error = transfer->errorText[0] ? transfer->errorText : curl_easy_strerror(result);
        } else if (status >= 400) {
            transfer->error = "HTTP status " + Text::From(int(status));
        }
        transfer->CloseFile();
        if (!transfer->isAborted) Jobs::OnMainThread([transfer] { WebRequest::Finish(transfer); });
    }

    CURLM* m_Multi = nullptr;
    std::thread m_Thread;
    std::atomic<bool> m_IsEnding = false;
    std::mutex m_Mutex;
    std::vector<std::shared_ptr<Transfer>> m_New;
    std::map<CURL*, std::shared_ptr<Transfer>> m_Running; // the network thread's own
};

WebRequest::WebRequest(std::string address, Method method) : m_Transfer(std::make_shared<Transfer>()) {
    m_Transfer->address = std::move(address);
    m_Transfer->method = method;
}

WebRequest::~WebRequest() {
    Abort();
}

void WebRequest::SetHeader(std::string name, std::string value) {
    const auto isControl = [](char c) { return static_cast<unsigned char>(c) < 0x20 || c == 0x7F; };
    if (std::any_of(name.begin(), name.end(), isControl) || std::any_of(value.begin(), value.end(), isControl))
        throw std::invalid_argument("A header can't hold control characters: " + name);
    m_Transfer->headers.emplace_back(std::move(name), std::move(value));
}
void WebRequest::SetBody(std::string body, std::string contentType) {
    m_Transfer->body = std::move(body);
    if (!contentType.empty()) SetHeader("Content-Type", std::move(contentType));
}
void WebRequest::SetTimeLimits(float connecting, float whole) {
    m_Transfer->connectingLimit = connecting;
    m_Transfer->wholeLimit = whole;
}
void WebRequest::SetSizeLimit(size_t bytes) {
    m_Transfer->sizeLimit = bytes;
}
void WebRequest::SaveTo(std::string file) {
    m_Transfer->file = std::move(file);
}
void WebRequest::SetTrustedCertificates(std::string file) {
    m_Transfer->trustedCertificates = std::move(file);
}
void WebRequest::SetCertificateCheck(std::function<bool(const std::string&)> check) {
    m_Transfer->certificateCheck = std::move(check);
}

void WebRequest::Send(Callback<WebRequest&> done) {
    if (m_Transfer->wasSent) throw std::logic_error("A web request can be sent only once.");
    m_Transfer->wasSent = true;
    m_Transfer->wait.emplace();
    m_Transfer->request = this;
    m_Done = std::move(done);
    WebThread::Get().Start(m_Transfer);
}

void WebRequest::Abort() {
    if (!m_Transfer->wasSent || m_IsDone || m_Transfer->isAborted) return;
    m_Transfer->isAborted = true;
    m_Transfer->wait.reset();
    WebThread::Get().Wake();
}

void WebRequest::Detach() {
    if (!m_Transfer->wasSent || m_IsDone) return;
    m_Transfer->request = nullptr;
    m_Transfer = std::make_shared<Transfer>();
}

void WebRequest::Finish(const std::shared_ptr<Transfer>& transfer) {
    WebRequest* request = transfer->request.Get();
    if (!request || transfer->isAborted) return;
    request->m_IsDone = true;
    transfer->wait.reset();
    const auto done = std::move(request->m_Done); // it may destroy the request
    done(*request);
}

const std::string& WebRequest::Address() const {
    return m_Transfer->address;
}
bool WebRequest::WasSent() const {
    return m_Transfer->wasSent;
}
bool WebRequest::IsDone() const {
    return m_IsDone;
}
float WebRequest::DownloadProgress() const {
    return m_IsDone && !m_Transfer->hasConnectionError ? 1.0f : float(m_Transfer->downloadProgress);
}
float WebRequest::UploadProgress() const {
    return m_IsDone && !m_Transfer->hasConnectionError ? 1.0f : float(m_Transfer->uploadProgress);
}
size_t WebRequest::DownloadedBytes() const {
    return m_IsDone ? m_Transfer->size : size_t(m_Transfer->downloadedBytes);
}

int WebRequest::Status() const {
    return m_IsDone ? m_Transfer->status : -1;
}
bool WebRequest::HasConnectionError() const {
    return m_IsDone && m_Transfer->hasConnectionError;
}
bool WebRequest::HasBadStatus() const {
    return m_IsDone && !m_Transfer->hasConnectionError && m_Transfer->status >= 400;
}
const std::string& WebRequest::Error() const {
    static const std::string none;
    return m_IsDone ? m_Transfer->error : none;
}
const std::string& WebRequest::Body() const {
    static const std::string none;
    return m_IsDone ? m_Transfer->answer : none;
}
std::optional<std::string> WebRequest::FindHeader(std::string_view name) const {
    for (const auto& [present, value] : Headers())
        if (Text::EqualsIgnoringCase(present, name)) return value;
    return std::nullopt;
}
const std::vector<WebRequest::Header>& WebRequest::Headers() const {
    static const std::vector<Header> none;
    return m_IsDone ? m_Transfer->answerHeaders : none;
}

bool WebRequest::CanConnect(const std::string& address, float seconds, std::stop_token stop) {
    WebThread::Get(); // has made the library ready
    const std::unique_ptr<CURL, void (*)(CURL*)> connection(curl_easy_init(), &curl_easy_cleanup);
    curl_easy_setopt(connection.get(), CURLOPT_URL, address.c_str());
    curl_easy_setopt(connection.get(), CURLOPT_CONNECT_ONLY, 1L);
    curl_easy_setopt(connection.get(), CURLOPT_SSL_VERIFYPEER, 0L); // nothing is said to whoever answers
    curl_easy_setopt(connection.get(), CURLOPT_SSL_VERIFYHOST, 0L);
    curl_easy_setopt(connection.get(), CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(connection.get(), CURLOPT_QUICK_EXIT, 1L);
    curl_easy_setopt(connection.get(), CURLOPT_TIMEOUT_MS, long(seconds * 1000.0f));
    curl_easy_setopt(connection.get(), CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(connection.get(), CURLOPT_XFERINFODATA, &stop);
    curl_easy_setopt(
        connection.get(), CURLOPT_XFERINFOFUNCTION, +[](void* stop, curl_off_t, curl_off_t, curl_off_t, curl_off_t) {
            return int(static_cast<std::stop_token*>(stop)->stop_requested());
        });
    return curl_easy_perform(connection.get()) == CURLE_OK;
}

std::string EscapeForAddress(std::string_view text) {
    constexpr char digits[] = "0123456789ABCDEF";
    std::string escaped;
    for (const char c : text) {
        const bool isPlain = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') ||
                             std::string_view("-_.~").find(c) != std::string_view::npos;
        if (isPlain)
            escaped += c;
        else
            escaped += {'%', digits[(c >> 4) & 15], digits[c & 15]};
    }
    return escaped;
}

std::string UnescapeFromAddress(std::string_view text) {
    std::string plain;
    int size = 0;
    if (char* bytes = curl_easy_unescape(nullptr, text.data(), int(text.size()), &size)) {
        if (!text.empty()) plain.assign(bytes, size_t(size));
        curl_free(bytes);
    }
    return plain;
}

} // namespace Engine
