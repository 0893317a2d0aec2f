/*
 * Tells whether a tool is over a spot and where its spoonful goes. The collider's enabled state is
 * the only record of being filled: OnDraggingZoneReached switches it off and IsFilled reads it
 * back, so other code that toggles the collider changes that answer too. The derived classes hook
 * into the start of a transfer to play a clip or show a sprite.
 */
#include "cooking/transfer/SpoonTransferAnchor.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"

using namespace Engine;

void SpoonTransferAnchor::Describe(Class<SpoonTransferAnchor>& type) {
    type.Field("draggingZone", &SpoonTransferAnchor::m_DraggingZone).Needed();
    type.Field("transferAnchor", &SpoonTransferAnchor::m_TransferAnchor).Needed();
    type.Field("bottomAnchor", &SpoonTransferAnchor::m_BottomAnchor).Needed();
}

bool SpoonTransferAnchor::IsToolInDraggingZone(Vector3 toolPosition) const {
    // The tool's z gives way to that of the zone's centre: a tool at z = 5 over a zone centred on
    // z = 0 is tested at z = 0.
    return m_DraggingZone->Contains({toolPosition.XY(), m_DraggingZone->GetBounds().center.z});
}

void SpoonTransferAnchor::OnDraggingZoneReached() {
    m_DraggingZone->SetEnabled(false);
}

bool SpoonTransferAnchor::IsFilled() const {
    return !m_DraggingZone->IsEnabled();
}

Vector3 SpoonTransferAnchor::GetTransferPosition() const {
    return m_TransferAnchor->GetPosition();
}

Vector3 SpoonTransferAnchor::GetBottomPosition() const {
    return m_BottomAnchor->GetPosition();
}

// --- With a clip

void SpoonTransferAnchorAnimation::Describe(Class<SpoonTransferAnchorAnimation>& type) {
    type.Base<SpoonTransferAnchor>()
        .Field("animationName", &SpoonTransferAnchorAnimation::m_AnimationName)
        .Field("animation", &SpoonTransferAnchorAnimation::m_Animation);
}

void SpoonTransferAnchorAnimation::OnCreated() {
    // A clip still running when the transfer starts would make OnTransferStarted return early.
    if (m_Animation) m_Animation->Stop();
}

void SpoonTransferAnchorAnimation::OnTransferStarted() {
    // A start refused here leaves m_AnimationPlayed false, so a later transfer can still play the
    // clip.
    if (m_AnimationPlayed || !m_Animation || !m_Animation->GetState(m_AnimationName) || m_Animation->IsPlaying())
        return;
    m_AnimationPlayed = true;
    m_Animation->Play(m_AnimationName);
}

// --- With a picture

void SpoonTransferAnchorSprite::Describe(Class<SpoonTransferAnchorSprite>& type) {
    type.Base<SpoonTransferAnchor>().Field("sprite", &SpoonTransferAnchorSprite::m_Sprite);
}

void SpoonTransferAnchorSprite::ShowSprite(bool isShown) {
    if (!m_Sprite) return;
    // The renderer has a switch of its own, so an active object alone wouldn't bring back a sprite
    // whose renderer is off.
    m_Sprite->GetObject().SetActive(isShown);
    m_Sprite->GetMeshRenderer().SetEnabled(isShown);
}
