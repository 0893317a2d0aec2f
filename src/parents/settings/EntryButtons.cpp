/*
 * Leads from a press to the parents' section, with the gate between unless the configuration turns
 * it off. While enabled, the button follows the events of IMoreApps, which keep the flag that
 * OnButtonFire tests; both ways in end in Enter.
 */
#include "parents/settings/EntryButtons.h"

#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "parents/gate/AgeGateBuilder.h"
#include "parents/preferences/SettingsInitializer.h"
#include "shell/services/IAdvertisements.h"
#include "shell/services/IMoreApps.h"

void InfoMenuButton::Describe(Engine::Class<InfoMenuButton>& type) {
    type.Base<UIButton>().Field("ageGateChallengeType", &InfoMenuButton::m_AgeGateChallengeType);
    type.Field("showLeavingAgeGate", &InfoMenuButton::m_ShowLeavingAgeGate);
}

void InfoMenuButton::OnEnabled() {
    UIButton::OnEnabled();
    auto* moreApps = CoreServices::Get<IMoreApps>();
    if (!moreApps) return;
    moreApps->OnMoreAppsTapped.Add(this, &InfoMenuButton::OnMoreAppsTapped);
    moreApps->OnMoreAppsFinished.Add(this, &InfoMenuButton::OnMoreAppsClosed);
}

// Mirrors OnEnabled; a handler left in place would still be called on a disabled button.
void InfoMenuButton::OnDisabled() {
    UIButton::OnDisabled();
    auto* moreApps = CoreServices::Get<IMoreApps>();
    if (!moreApps) return;
    moreApps->OnMoreAppsTapped.Remove(this, &InfoMenuButton::OnMoreAppsTapped);
    moreApps->OnMoreAppsFinished.Remove(this, &InfoMenuButton::OnMoreAppsClosed);
}

void InfoMenuButton::OnButtonFire() {
    UIButton::OnButtonFire();
    const auto* advertisements = CoreServices::Get<IAdvertisements>();
    // A missing advertisement service counts as none showing. The base class has handled the press
    // by then, even when nothing follows.
    if ((advertisements && advertisements->IsAttemptingToShowAd()) || !m_IsMoreAppsNotOpened) return;
    const SettingsConfiguration* settings = SettingsInitializer::Configuration();
    // Only a configuration that says so skips the gate; with none loaded it is asked.
    if (settings && !settings->ShouldUseAgeGate()) return Enter();
    AgeGateBuilder gate;
    gate.ChallengeType = m_AgeGateChallengeType;
    gate.ShowLeavingAgeGate = m_ShowLeavingAgeGate;
    gate.Succeeded().Add(this, &InfoMenuButton::Enter);
    gate.ShowAgeGate();
}

void InfoMenuButton::Enter() {
    AgeGateBuilder::TriggerFlowAction(GetActionKey());
}
