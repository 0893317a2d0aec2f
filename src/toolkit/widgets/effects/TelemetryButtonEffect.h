#pragma once
// Logs what happens to its button as events such as "Paid.Help_Tapped".

#include "telemetry/TelemetryParameters.h"
#include "toolkit/widgets/effects/ZUIButtonEffect.h"

class TelemetryButtonEffect : public ZUIButtonEffect {
public:
    static void Describe(Engine::Class<TelemetryButtonEffect>& type);

    // Sent with each of its events; others may add to them.
    TelemetryParameters& Parameters() { return m_Parameters; }
    void LogEvent(std::string_view eventTypeName);
    std::string FormatEventName(std::string_view eventName, std::string_view eventType) const;

protected:
    void OnButtonDeselected(IZUIButton& button) override;
    void OnButtonPressed(IZUIButton& button) override;
    void OnButtonReleased(IZUIButton& button) override;
    void OnButtonSelected(IZUIButton& button) override;

private:
    std::string m_EventName;
    bool m_LogDeselectedEvent = false, m_LogPressedEvent = false;
    bool m_LogReleasedEvent = false, m_LogSelectedEvent = false;
    bool m_PrependUserType = true;
    bool m_IgnoreWhitelist = true;
    TelemetryParameters m_Parameters;
};
