/*
 * Listens to the subjects it observes, picks out the moment a UIButton tells that it fired, and
 * calls the telemetry operation named in the described fields.
 */
#include "gameui/buttons/TelemetryEventObserver.h"

#include "engine/data/Describe.h"
#include "gameui/buttons/UIButton.h"
#include "telemetry/Telemetry.h"

void TelemetryEventObserver::Describe(Engine::Class<TelemetryEventObserver>& type) {
    type.Base<SubjectObserver>()
        .Field("telemetryMethodName", &TelemetryEventObserver::m_TelemetryMethodName)
        .Field("telemetryParam", &TelemetryEventObserver::m_TelemetryParam)
        .Field("isPaid", &TelemetryEventObserver::m_IsPaid);
}

void TelemetryEventObserver::OnNotify(ISubject& subject, const Engine::Value& args) {
    SubjectObserver::OnNotify(subject, args);
    const auto* button = dynamic_cast<const UIButton*>(&subject);
    // Subjects that are no UIButton, and the down, up and cancel states, end here.
    if (!button || !button->IsFired(subject, args)) return;
    // With isPaid, "Buy" becomes "Buy_Paid".
    TelemetryInvoker::Call(m_TelemetryMethodName + (m_IsPaid ? "_Paid" : ""),
                           m_TelemetryParam.empty() ? Engine::Value() : Engine::Value(m_TelemetryParam));
}
