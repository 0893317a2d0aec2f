/*
 * Slides the loose pieces in a small bowl to the left while the adding clip runs, and hides each
 * one at the left edge. OnStarted derives the speed, the add callbacks raise and lower
 * m_AddAnimationIsPlaying, and OnUpdate moves the pieces in frames that are not paused.
 */
#include "cooking/ingredients/animations/BowlParticleAnimation.h"

#include "core/pause/PauseManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void BowlParticleAnimation::Describe(Class<BowlParticleAnimation>& type) {
    type.Base<ParticleAnimation>().Field("content", &BowlParticleAnimation::m_Content);
    type.Field("left", &BowlParticleAnimation::m_Left).Needed();
    type.Field("bowlAsset", &BowlParticleAnimation::m_BowlAsset).Needed();
}

void BowlParticleAnimation::OnStarted() {
    ParticleAnimation::OnStarted();
    const ClipState* clip = m_IngredientAnimator ? m_IngredientAnimator->GetState(m_AddAnimationName) : nullptr;
    // A bowl 2 units wide and a clip of 4 seconds give 0.5 units a second. Without a clip or a
    // length the speed stays 0 and the pieces rest.
    if (clip && clip->GetLength() > 0.0f) m_XSpeed = m_BowlAsset->GetBounds().Size().x / clip->GetLength();
}

void BowlParticleAnimation::OnAddAnimationStarted() {
    ParticleAnimation::OnAddAnimationStarted();
    // Read from the state because the base call can already have left ADDING, as when the clip is
    // missing; a plain true would then keep the pieces sliding.
    m_AddAnimationIsPlaying = m_CurrentState == eAddIngredientState::ADDING;
}

void BowlParticleAnimation::OnAddAnimationEnded() {
    ParticleAnimation::OnAddAnimationEnded();
    m_AddAnimationIsPlaying = false;
}

void BowlParticleAnimation::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    ParticleAnimation::OnUpdate();
    if (!m_AddAnimationIsPlaying) return;
    for (const auto& piece : m_Content)
        if (piece) SlidePiece(*piece);
}

void BowlParticleAnimation::SlidePiece(Transform& piece) const {
    const Vector3 place = piece.GetLocalPosition() - Vector3(m_XSpeed * Time::Delta(), 0.0f);
    piece.SetLocalPosition(place);
    const auto* renderer = piece.GetComponent<Renderer>();
    const float halfWidth = renderer ? renderer->GetBounds().extents.x : 0.0f;
    // Compares the piece's left side: at x -0.9 with half-width 0.2 it reaches -1.1, past an edge
    // at -1.0. A piece without a renderer is judged by its centre.
    if (place.x - halfWidth < m_Left->GetLocalPosition().x) piece.GetObject().SetActive(false);
}
