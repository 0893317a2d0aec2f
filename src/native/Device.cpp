/*
 * Decides whether the device counts as internal, by its name, a marker file or a network request.
 * The first two are looked up at each question, while the network's answer is kept in static
 * state. UpdateStatus fills that state with one request at a time, and the completion handler
 * stores the result before it raises the event.
 */
#include "native/Device.h"

#include "core/log/Vevovov.h"
#include "engine/base/Static.h"
#include "native/NetworkConfiguration.h"
#include "native/NetworkFileRequest.h"
#include "native/Utils.h"

namespace {
struct Status {
    bool isConnectedToInternalNetwork = false;
    std::shared_ptr<NetworkConfiguration> configuration;
    std::unique_ptr<NetworkFileRequest> fileRequest;
    Engine::Event<> fileRequestComplete;
};
Engine::Static<Status> s_Status;
} // namespace

bool Device::IsInternal() {
    return AndroidDevice::IsInternal() || s_Status->isConnectedToInternalNetwork;
}

void Device::UpdateStatus() {
    LogStatus();
    if (s_Status->fileRequest) return; // its end is told
    // A yes is kept for the run, so no new request is sent. The event is raised inside this call:
    // listeners must be added before it.
    if (s_Status->isConnectedToInternalNetwork) return s_Status->fileRequestComplete.Raise();
    // Made once, then shared by later requests.
    if (!s_Status->configuration) {
        s_Status->configuration = DynamicConfiguration::Create<NetworkConfiguration>();
        s_Status->configuration->Load(); // the server's answer counts from the next check on
    }
    s_Status->fileRequest = std::make_unique<NetworkFileRequest>(s_Status->configuration);
    s_Status->fileRequest->RequestComplete.Add(&Device::OnNetworkFileRequestCompleted);
    s_Status->fileRequest->Send();
}

// The result is stored and the request dropped before the event, so a listener already gets the
// new answer from IsInternal, and after a failure may ask again.
void Device::OnNetworkFileRequestCompleted(bool success) {
    LogStatus();
    s_Status->isConnectedToInternalNetwork = success;
    s_Status->fileRequest.reset();
    s_Status->fileRequestComplete.Raise();
}

Engine::Event<>& Device::FileRequestComplete() {
    return s_Status->fileRequestComplete;
}

void Device::LogStatus() {
    AndroidDevice::Log(Engine::Text::Format("Internal - Device: {0}, Network: {1}", AndroidDevice::IsInternal(),
                                            s_Status->isConnectedToInternalNetwork));
}

std::string AndroidDevice::Name() {
    return Utils::GetDeviceName();
}

bool AndroidDevice::IsInternal() {
    // The name is put in small letters first, so capitals don't matter, and the word may stand
    // anywhere in it. The file is looked for only if the name doesn't match.
    return Engine::Text::Lower(Name()).find("zuvek") != std::string::npos || HasZuvekGameFile("internaldevice.json");
}

bool AndroidDevice::HasZuvekGameFile(std::string_view fileName) {
    return Utils::HasInternalFile(".ZuvekGameFiles", fileName);
}

void AndroidDevice::Log(std::string_view message) {
    Vevovov::Log("AndroidDevice", message);
}

std::string AndroidDevice::ToString() {
    return Engine::Text::Format("AndroidDevice (Name=\"{0}\", IsInternal={1}, InternalFile={2})", Name(), IsInternal(),
                                HasZuvekGameFile("internaldevice.json"));
}
