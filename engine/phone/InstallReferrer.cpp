// The store's record of the link by which the game was installed: what the device's profile says, if anything.

#include "engine/phone/JavaWorker.h"
#include "engine/phone/RegisterWorkers.h"
#include "engine/phone/SystemInfo.h"

namespace Engine {

namespace {

// Whether there is a store is decided in Connect alone, by whether the profile's text is empty.
class InstallReferrer {
public:
    explicit InstallReferrer(Ref<JavaProxy> listener) : m_Listener(listener) {}

    void Connect() {
        m_IsConnected = !SystemInfo::GetInstallReferrer().empty();
        // The flag is set before the answer is queued, so a listener that asks for the details at
        // once gets them, unless Disconnect came in between.
        JavaProxy::Answer(m_Listener, m_IsConnected ? "OnServiceConnected" : "OnFeatureUnsupported");
    }
    void Disconnect() { m_IsConnected = false; }
    bool IsConnected() { return m_IsConnected; }
    // Empty before Connect, after Disconnect, and when the profile holds no text.
    std::string GetDetails() { return m_IsConnected ? SystemInfo::GetInstallReferrer() : ""; }

private:
    Ref<JavaProxy> m_Listener;
    bool m_IsConnected = false;
};

} // namespace

void RegisterInstallReferrer() {
    JavaWorker::Define("com.zuvek.telemetry.GooglePlayInstallReferrerClient")
        .Constructor<InstallReferrer, Ref<JavaProxy>>()
        .Method("connect", &InstallReferrer::Connect)
        .Method("disconnect", &InstallReferrer::Disconnect)
        .Method("isConnected", &InstallReferrer::IsConnected)
        .Method("getReferrerDetailsJSON", &InstallReferrer::GetDetails);
}

} // namespace Engine
