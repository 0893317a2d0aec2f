/*
 * Decides on each update whether the internet answers, and messages the watching object when that
 * differs from the last report. A choice string picks the way: a fixed yes or no, a look at the
 * machine's network, or an address that a probe thread tries again and again. The thread only
 * writes two atomics; OnUpdate reads them and sends the message itself.
 */
#include "engine/phone/Reachability.h"

#include "engine/base/OutsideWait.h"
#include "engine/base/Static.h"
#include "engine/base/Time.h"
#include "engine/phone/DeviceProfile.h"
#include "engine/phone/JavaWorker.h"
#include "engine/phone/RegisterWorkers.h"
#include "engine/phone/SystemInfo.h"
#include "engine/platform/WebRequest.h"
#include "engine/scene/SceneObject.h"

#include <condition_variable>

namespace Engine {

namespace {
Static<Ref<Reachability>> s_Instance;
Static<std::string> s_AnswerOrAddress, s_WithoutAddress;
} // namespace

void Reachability::Watch(std::string object) {
    // The component is made once. A later call changes the receiver and clears m_Reported, so the
    // next known answer goes out even if it is the same.
    if (!*s_Instance) *s_Instance = &SceneObject::Create("Phone: Reachability").AddComponent<Reachability>();
    (*s_Instance)->m_Object = std::move(object);
    (*s_Instance)->m_Reported.reset();
}

void Reachability::Use(std::string answerOrAddress, std::string withoutAddress) {
    *s_WithoutAddress = std::move(withoutAddress);
    *s_AnswerOrAddress = std::move(answerOrAddress);
}

void Reachability::OnUpdate() {
    std::string& choice = *s_AnswerOrAddress;
    if (choice.empty()) choice = Asset::LoadOrMake<ApplicationInfo>("Phone/Application")->m_ReachabilityAddress;
    // The resolved choice is written back to the static, so later updates skip the asset until Use
    // replaces it.
    if (choice.empty()) choice = s_WithoutAddress->empty() ? "no" : *s_WithoutAddress;
    if (choice == "machine") return AskMachine();
    if (choice == "yes" || choice == "no") return Report(choice == "yes");
    if (m_Address != choice) StartProbe(choice);
    if (m_HasAnswer) Report(m_IsAnswered);
}

void Reachability::AskMachine() {
    constexpr double Interval = 3.0;
    // Nothing reported yet means no waiting: a new watcher gets its answer at once.
    if (m_Reported && Time::Real() < m_NextLook) return;
    m_NextLook = Time::Real() + Interval;
    Report(SystemInfo::GetNetworkKind() != NetworkKind::None);
}

void Reachability::StartProbe(const std::string& address) {
    // Assigning an empty jthread requests a stop and joins, so the old thread can't set
    // m_HasAnswer after it is cleared below.
    m_Probe = {}; // the old one ends first
    m_Address = address;
    m_HasAnswer = false;
    const float seconds = Asset::LoadOrMake<ApplicationInfo>("Phone/Application")->m_ReachabilitySeconds;
    m_Probe =
        std::jthread([this, address, seconds, first = std::optional(OutsideWait())](std::stop_token stop) mutable {
            std::mutex mutex;
            std::condition_variable_any pause;
            while (!stop.stop_requested()) {
                m_IsAnswered = WebRequest::CanConnect(address, seconds, stop);
                // Set after m_IsAnswered and read before it in OnUpdate, so the initial false is
                // never reported as an answer.
                m_HasAnswer = true;
                first.reset();
                std::unique_lock lock(mutex);
                // The predicate is always false: only the timeout or a stop request ends the
                // pause, so a join needn't sit it out.
                pause.wait_for(lock, stop, std::chrono::duration<float>(seconds), [] { return false; });
            }
        });
}

void Reachability::Report(bool isReachable) {
    if (m_Reported == isReachable) return;
    m_Reported = isReachable;
    JavaWorker::SendMessage(m_Object, "InternetIsReachableCallback", isReachable ? "true" : "false");
}

void RegisterReachability() {
    JavaWorker::Define("com.NativeUtilities.NetworkReachability.NetworkReachability")
        .Static("InitializeReachabilityWrapper", &Reachability::Watch);
}

} // namespace Engine
