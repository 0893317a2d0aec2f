/*
 * Goes through the configured hosts, one request at a time, until one answers 200 or none is left.
 * AskNextHost and OnAnswer take turns, with m_NextHost as their place in the list. A listener may
 * destroy the request, so no member is touched after RequestComplete is raised.
 */
#include "native/NetworkFileRequest.h"

#include "engine/phone/SystemInfo.h"
#include "engine/platform/Digests.h"
#include "native/NetworkConfiguration.h"

void NetworkFileRequest::Send() {
    if (m_Configuration->IsEnabled() && Engine::SystemInfo::GetNetworkKind() == Engine::NetworkKind::Local)
        AskNextHost();
    else
        RequestComplete.Raise(false);
}

void NetworkFileRequest::AskNextHost() {
    if (m_NextHost >= m_Configuration->HostUrls().size()) return RequestComplete.Raise(false);
    // The index moves on before the request is sent, so a failed host isn't asked again. With two
    // hosts, the third call finds m_NextHost at 2 and reports false.
    m_Request = std::make_unique<Engine::WebRequest>(m_Configuration->HostUrls()[m_NextHost++]);
    // The key is captured by value, so the check needs neither this object nor the configuration.
    m_Request->SetCertificateCheck([key = m_Configuration->PublicKey()](const std::string& certificate) {
        return ValidateCertificate(certificate, key);
    });
    m_Request->Send({this, &NetworkFileRequest::OnAnswer});
}

void NetworkFileRequest::OnAnswer(Engine::WebRequest& request) {
    if (request.Status() == 200)
        RequestComplete.Raise(true);
    else
        AskNextHost();
}

bool NetworkFileRequest::ValidateCertificate(const std::string& certificate, const std::string& publicKey) {
    using namespace Engine;
    // Only the certificate's side is turned into capitals: a configured "AB" can match, "ab"
    // can't.
    return !publicKey.empty() && Text::Upper(Digests::ToHex(Digests::ReadPublicKey(certificate))) == publicKey;
}
