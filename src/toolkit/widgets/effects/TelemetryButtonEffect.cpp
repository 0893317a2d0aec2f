/*
 * Turns a button's four events into telemetry, each kind behind its own switch. All go through
 * LogEvent, which adds the toggle's state where there is one and has the name put together by
 * FormatEventName. The switches start off, so nothing is logged for the button until the screen's
 * data turns one on; a direct call of LogEvent passes them by.
 */
#include "toolkit/widgets/effects/TelemetryButtonEffect.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "telemetry/ZuvekTelemetry.h"
#include "toolkit/widgets/ZUIToggle.h"

void TelemetryButtonEffect::Describe(Engine::Class<TelemetryButtonEffect>& type) {
    using Self = TelemetryButtonEffect;
    type.Base<ZUIButtonEffect>().Field("eventName", &Self::m_EventName);
    type.Field("logDeselectedEvent", &Self::m_LogDeselectedEvent).Field("logPressedEvent", &Self::m_LogPressedEvent);
    type.Field("logReleasedEvent", &Self::m_LogReleasedEvent).Field("logSelectedEvent", &Self::m_LogSelectedEvent);
    type.Field("prependUserType", &Self::m_PrependUserType).Field("ignoreWhitelist", &Self::m_IgnoreWhitelist);
}

void TelemetryButtonEffect::OnButtonDeselected(IZUIButton&) {
    if (m_LogDeselectedEvent) LogEvent("Deselected");
}

void TelemetryButtonEffect::OnButtonPressed(IZUIButton&) {
    // A press is logged under the name "Tapped", when the finger goes down and not when it lifts.
    if (m_LogPressedEvent) LogEvent("Tapped");
}

void TelemetryButtonEffect::OnButtonReleased(IZUIButton&) {
    if (m_LogReleasedEvent) LogEvent("Released");
}

void TelemetryButtonEffect::OnButtonSelected(IZUIButton&) {
    if (m_LogSelectedEvent) LogEvent("Selected");
}

void TelemetryButtonEffect::LogEvent(std::string_view eventTypeName) {
    // Checked first, so a call without a type leaves the parameters untouched as well.
    if (eventTypeName.empty()) return;
    // Without a button, or with one that is no toggle, the cast gives null and the parameter is
    // left out. A toggle that is off is logged as true, for every type of event.
    if (const auto* toggle = dynamic_cast<ZUIToggle*>(m_Button.Get())) // what the tap is about to make of it
        m_Parameters.Set("Toggled", Engine::Text::From(!toggle->IsOn()));
    ZuvekTelemetry::LogEvent(FormatEventName(m_EventName, eventTypeName), m_Parameters, m_IgnoreWhitelist);
}

std::string TelemetryButtonEffect::FormatEventName(std::string_view eventName, std::string_view eventType) const {
    // Without the prefix, "Help" and "Tapped" make "Help_Tapped".
    return Engine::Text::Format("{0}{1}_{2}", m_PrependUserType ? "Paid." : "", eventName, eventType);
}
