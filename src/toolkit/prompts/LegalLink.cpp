/*
 * Setup copies one configured item into a row: its text key to the label, its address and age gate
 * flag to the button effect. Pressing the button then opens the address, directly or after the
 * gate. Both effects here report to the notice's telemetry.
 */
#include "toolkit/prompts/LegalLink.h"

#include "engine/canvas/EventSystem.h"
#include "engine/data/Describe.h"
#include "native/features/NativeWebViewManager.h"
#include "parents/gate/AgeGateBuilder.h"
#include "toolkit/prompts/LegalRequirements.h"
#include "toolkit/widgets/ZUIText.h"

void LegalLink::Describe(Engine::Class<LegalLink>& type) {
    type.Field("text", &LegalLink::m_Text).Needed().Field("buttonEffect", &LegalLink::m_ButtonEffect).Needed();
}

void LegalLink::Setup(const LegalPopupConfiguration::PopupItem& item) {
    m_Text->SetLocalizationKey(item.TextKey);
    m_ButtonEffect->URL = item.UrlMap.Url();
    m_ButtonEffect->UseAgeGate = item.UseAgeGate;
}

void OpenLinkButtonEffect::Describe(Engine::Class<OpenLinkButtonEffect>& type) {
    using Self = OpenLinkButtonEffect;
    type.Base<ZUIButtonEffect>().Field("url", &Self::URL).Field("useAgeGate", &Self::UseAgeGate);
    type.Field("text", &Self::m_Text).Needed();
}

void OpenLinkButtonEffect::OnButtonPressed(IZUIButton&) {
    if (!UseAgeGate) return OpenLink();
    AgeGateBuilder gate;
    // The link opens only from this event, so a gate that isn't passed neither logs nor opens
    // anything.
    gate.Succeeded().Add(this, &OpenLinkButtonEffect::OpenLink);
    gate.ShowAgeGate();
}

// The return key releases a button without pressing it.
void OpenLinkButtonEffect::OnButtonReleased(IZUIButton& button) {
    // With a finger the press has already opened the link, so acting on each release would open it
    // twice.
    if (Engine::EventSystem::AreKeysInUse()) OnButtonPressed(button);
}

void OpenLinkButtonEffect::OpenLink() {
    // The event names the link by the row's text, not by its address.
    LegalPopupTelemetry::LogEvent(LegalPopupTelemetry::Events::LINK_PRESSED, {{LINK_PRESSED_PARAM, m_Text->Value()}});
    NativeWebViewManager::Instance().OpenNativeWebView(URL);
}

// Release is enough here for finger and return key alike, as the key skips only the press.
void TelemetryEventButtonEffect::OnButtonReleased(IZUIButton&) {
    LegalPopupTelemetry::LogEvent(LegalPopupTelemetry::Events::CONFIRM_PRESSED);
}
