#include "techniques/ovens/OvenConventionnalCloseUp.h"

#include "engine/data/Describe.h"
#include "techniques/ovens/BakingConventionnalTimerHandle.h"

void OvenConventionnalCloseUp::Describe(Engine::Class<OvenConventionnalCloseUp>& type) {
    type.Base<ApplianceTool>().Field("timerHandle", &OvenConventionnalCloseUp::m_TimerHandle).Needed();
}

void OvenConventionnalCloseUp::Init(float bakeDuration) {
    m_TimerHandle->RegisterObserver(*this);
    m_TimerHandle->Init(bakeDuration);
}

void OvenConventionnalCloseUp::End() {
    m_TimerHandle->End();
}

void OvenConventionnalCloseUp::OnNotify(ISubject& subject, const Engine::Value& args) {
    ApplianceTool::OnNotify(subject, args);
    const auto* event = args.Get<BakingConventionnalTimerHandle::events>();
    if (&subject == m_TimerHandle.Get() && event && *event == BakingConventionnalTimerHandle::events::TIMER_SET)
        NotifyObservers(args);
}
