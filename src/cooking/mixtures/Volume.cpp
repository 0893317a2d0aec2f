/*
 * Turns a filling ratio into the scale and position of a picture between two markers. Setting the
 * ratio or the transfer flag ends in UpdateRatio, which subclasses replace to choose how growing
 * and rising share the ratio.
 */
#include "cooking/mixtures/Volume.h"

#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void Volume::Describe(Class<Volume>& type) {
    type.Field("volume", &Volume::m_Volume).Needed();
    type.Field("full", &Volume::m_Full).Needed();
    type.Field("empty", &Volume::m_Empty).Needed();
    type.Field("emptyTransfer", &Volume::m_EmptyTransfer).Field("isMixedVolume", &Volume::m_IsMixedVolume);
}

Renderer* Volume::GetLevelRenderer() const {
    return m_Volume ? m_Volume->GetComponent<Renderer>() : nullptr;
}

void Volume::SetRatio(float ratio) {
    m_Ratio = Clamp01(ratio);
    UpdateRatio();
}

void Volume::SetTransfering(bool isTransfering) {
    m_IsTransfering = isTransfering;
    UpdateRatio();
}

void Volume::Reset() {
    // Cleared first, so that SetRatio already places the picture from the empty marker.
    m_IsTransfering = false;
    SetRatio(0.0f);
}

void Volume::UpdateRatio() {
    // A ratio of 0.25 passes 0.5 and -0.5, one of 0.75 passes 1.5 and 0.5. The halves stay apart
    // only while Lerp holds its factor between 0 and 1.
    Fill(m_Ratio / HALF_RATIO, (m_Ratio - HALF_RATIO) / HALF_RATIO);
}

void Volume::Fill(float grown, float raised) {
    // A mixed volume still stores its ratio, but its picture is left alone.
    if (m_Volume && !m_IsMixedVolume)
        Place(m_IsTransfering && m_EmptyTransfer ? *m_EmptyTransfer : *m_Empty, grown, raised);
}

void Volume::Place(const Transform& start, float grown, float raised) {
    m_Volume->SetLocalScale(Lerp(start.GetLocalScale(), m_Full->GetLocalScale(), grown));
    m_Volume->SetPosition(Lerp(start.GetPosition(), m_Full->GetPosition(), raised));
}
