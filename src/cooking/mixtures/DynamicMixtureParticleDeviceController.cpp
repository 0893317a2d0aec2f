/*
 * Picks one of three particle streams by the screen's aspect as the component is created, leaves
 * that one active and hands it to the DynamicMixture on the same object.
 */
#include "cooking/mixtures/DynamicMixtureParticleDeviceController.h"

#include "cooking/mixtures/DynamicMixture.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/ParticleSystem.h"

using namespace Engine;

void DynamicMixtureParticleDeviceController::Describe(Class<DynamicMixtureParticleDeviceController>& type) {
    type.Field("iPhone_16_9", &DynamicMixtureParticleDeviceController::m_iPhone_16_9).Needed();
    type.Field("iPhone_3_2", &DynamicMixtureParticleDeviceController::m_iPhone_3_2).Needed();
    type.Field("iPad_4_3", &DynamicMixtureParticleDeviceController::m_iPad_4_3).Needed();
}

void DynamicMixtureParticleDeviceController::OnCreated() {
    const float aspect = Screen::GetAspect();
    // A 16:9 screen has 1.778 and passes the first bound, 3:2 has exactly 1.5, and 4:3 with 1.333
    // falls through to the last.
    ParticleSystem* chosen = (aspect >= 1.775f ? m_iPhone_16_9 : aspect >= 1.5f ? m_iPhone_3_2 : m_iPad_4_3).Get();
    for (ParticleSystem* stream : {m_iPhone_16_9.Get(), m_iPhone_3_2.Get(), m_iPad_4_3.Get()})
        if (stream) stream->GetObject().SetActive(stream == chosen);
    if (auto* mixture = GetComponent<DynamicMixture>()) mixture->SetTransferParticleSystem(chosen);
}
