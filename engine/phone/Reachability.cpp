#include "engine/phone/Reachability.h"

#include "engine/base/Static.h"
#include "engine/phone/DeviceProfile.h"
#include "engine/phone/JavaWorker.h"
#include "engine/phone/RegisterWorkers.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

namespace {
Static<Ref<Reachability>> s_Instance;
Static<std::string> s_AnswerOrAddress;
} // namespace

void Reachability::Watch(std::string object) {
    if (!*s_Instance) *s_Instance = &SceneObject::Create("Phone: Reachability").AddComponent<Reachability>();
    (*s_Instance)->m_Object = std::move(object);
    (*s_Instance)->m_Reported.reset();
}

void Reachability::Use(std::string answerOrAddress) {
    *s_AnswerOrAddress = std::move(answerOrAddress);
}

void Reachability::OnStarted() {
    StartRoutine(Probe());
}

Routine Reachability::Probe() {
    const auto application = Asset::LoadOrMake<ApplicationInfo>("Phone/Application");
    while (true) {
        const std::string choice = *s_AnswerOrAddress;
        if (choice == "yes" || choice == "no") {
            Report(choice == "yes");
        } else {
            WebRequest request(choice.empty() ? application->m_ReachabilityAddress : choice, WebRequest::Method::Head);
            request.SetTimeLimits(application->m_ReachabilitySeconds, application->m_ReachabilitySeconds);
            request.Send();
            while (!request.IsDone())
                co_await NextFrame();
            Report(!request.HasConnectionError()); // whatever it says: somebody answers
        }
        co_await RealSeconds(application->m_ReachabilitySeconds);
    }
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
