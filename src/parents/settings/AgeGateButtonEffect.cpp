/*
 * Puts the parents' gate between a button's release and its effect. A release asks the
 * preconditions, then opens the gate, whose three results come back to virtual methods; the
 * derived effects override the precondition and the success. The parents' and the toolkit's
 * configuration arrive separately and both can set the flow action, so the later one wins.
 */
#include "parents/settings/AgeGateButtonEffect.h"

#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "parents/gate/AgeGateBuilder.h"
#include "shell/services/IMoreApps.h"
#include "toolkit/dialogs/NetworkReachabilityDialog.h"
#include "toolkit/prompts/RateThisAppManager.h"
#include "toolkit/widgets/ZuvekUIConfiguration.h"

using Self = AgeGateButtonEffect;

void AgeGateButtonEffect::Describe(Engine::Class<AgeGateButtonEffect>& type) {
    type.Base<ZUIButtonEffect>().Field("challengeType", &Self::m_ChallengeType);
    type.Field("showLeavingAgeGate", &Self::m_ShowLeavingAgeGate).Field("useAgeGate", &Self::m_UseAgeGate);
}

void AgeGateButtonEffect::SetConfiguration(const SettingsConfiguration& configuration) {
    m_Configuration = &configuration;
    m_AgeGateFlowAction = configuration.AgeGateFlowAction();
}

void AgeGateButtonEffect::OnConfigurationUpdated(const ZuvekUIConfiguration& config) {
    const ButtonEffectsSettings* settings = FindSettings(config);
    if (!settings) return;
    // An empty action counts as not given and leaves the earlier one.
    if (!settings->FlowAction().empty()) m_AgeGateFlowAction = settings->FlowAction();
    settings->UseAgeGate(m_UseAgeGate);
}

void AgeGateButtonEffect::OnButtonReleased(IZUIButton&) {
    if (!ArePreconditionsSatisfied()) return;
    // Without the gate the success runs at once, and neither cancellation nor failure can follow.
    if (!m_UseAgeGate) return OnAgeGateSuccess();
    AgeGateBuilder gate;
    gate.ChallengeType = m_ChallengeType;
    gate.ShowLeavingAgeGate = m_ShowLeavingAgeGate;
    // The results are connected before the gate shows, because the builder lives only until this
    // method ends.
    gate.Cancelled().Add(this, &Self::OnAgeGateCancellation);
    gate.Failed().Add(this, &Self::OnAgeGateFailure);
    gate.Succeeded().Add(this, &Self::OnAgeGateSuccess);
    gate.ShowAgeGate();
}

// Spares the player a challenge that would only end at a missing connection.
bool MoreAppsButtonEffect::ArePreconditionsSatisfied() {
    return NetworkReachabilityDialog::EvaluateConnectivity(nullptr);
}

void MoreAppsButtonEffect::OnAgeGateSuccess() {
    // Without the service, a passed gate leads to nothing.
    if (auto* moreApps = CoreServices::Get<IMoreApps>()) moreApps->OpenMoreApps();
}

bool RateThisAppButtonEffect::ArePreconditionsSatisfied() {
    return NetworkReachabilityDialog::EvaluateConnectivity(nullptr);
}

void RateThisAppButtonEffect::OnAgeGateSuccess() {
    RateThisAppManager::Instance().HandleRateItPressed();
}
