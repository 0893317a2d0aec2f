#pragma once
// Asks a server what it would answer, without the body. Owned by whoever asks; its listeners may destroy it.

#include "engine/base/Event.h"
#include "engine/platform/WebRequest.h"

class HttpHeadRequest : public Engine::Object {
public:
    explicit HttpHeadRequest(std::string uri) : m_Request(std::move(uri), Engine::WebRequest::Method::Head) {}

    Engine::Event<const Engine::WebRequest&> Completed; // for its headers
    Engine::Event<const HttpHeadRequest&> Failed;

    // Once; a second call does nothing.
    void Send() {
        if (!m_Request.WasSent()) m_Request.Send({this, &HttpHeadRequest::OnCompleted});
    }

    const std::string& Error() const { return m_Request.Error(); }
    bool IsHttpError() const { return m_Request.HasBadStatus(); }
    bool IsNetworkError() const { return m_Request.HasConnectionError(); }
    int64_t ResponseCode() const { return m_Request.Status(); }

private:
    void OnCompleted(Engine::WebRequest& request) {
        IsHttpError() || IsNetworkError() ? Failed.Raise(*this) : Completed.Raise(request);
    }

    Engine::WebRequest m_Request;
};
