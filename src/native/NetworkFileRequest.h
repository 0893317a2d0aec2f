#pragma once
// Asks the internal hosts one after the other for a file that only the maker's own network has.
// Owned by Device, which lets go of it as soon as it is complete.

#include "engine/base/Event.h"
#include "engine/platform/WebRequest.h"

#include <memory>
#include <string>

class NetworkConfiguration;

class NetworkFileRequest : public Engine::Object {
public:
    explicit NetworkFileRequest(std::shared_ptr<const NetworkConfiguration> configuration)
        : m_Configuration(std::move(configuration)) {}

    // At once, if there is nobody to ask. The request may be gone when this returns.
    void Send();
    // True when a host with the right key has the file. A listener may destroy the request.
    Engine::Event<bool> RequestComplete;

    // Looks at nothing but the key: the hosts sign their certificates themselves.
    static bool ValidateCertificate(const std::string& certificate, const std::string& publicKey);

private:
    void AskNextHost();
    void OnAnswer(Engine::WebRequest& request);

    std::shared_ptr<const NetworkConfiguration> m_Configuration;
    std::unique_ptr<Engine::WebRequest> m_Request;
    size_t m_NextHost = 0;
};
