/*
 * Hides the gate's objects and saves the gate as passed when created, then asks the flow for the
 * next view until it agrees.
 */
#include "ads/screens/AdvertisementAgeGate.h"

#include "ads/AdvertisementHelper.h"
#include "ads/screens/AdvertisementWarningView.h"
#include "engine/data/Describe.h"
#include "save/SaveManager.h"
#include "shell/flow/FlowManager.h"

void AdvertisementAgeGate::Describe(Engine::Class<AdvertisementAgeGate>& type) {
    using Self = AdvertisementAgeGate;
    type.Base<BirthYearAgeGateView>()
        .Field("ageGateObject", &Self::m_AgeGateObject)
        .Field("messageBox", &Self::m_MessageBox);
}

void AdvertisementAgeGate::OnCreated() {
    BirthYearAgeGateView::OnCreated();
    AdvertisementHelper::ShouldShowAdvertisementWarning(); // counts this occasion
    if (m_MessageBox) m_MessageBox->SetActive(false);
    if (m_AgeGateObject) m_AgeGateObject->SetActive(false);
    // AdvertisementWarningView writes the same key after its own gate, so both share one record.
    SaveManager::Instance().Save(AdvertisementWarningView::PASSED_AGEGATE_KEY, true);
}

void AdvertisementAgeGate::OnLateUpdate() {
    // A refused action is tried again in the next frame; an accepted one sets the flag and ends
    // the attempts.
    if (!m_IsLeaving) m_IsLeaving = FlowManager::Instance().TriggerAction(NextViewKey());
}
