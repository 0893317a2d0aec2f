/*
 * Runs the scoop that refills a spoon, using the asset's active state as the sign of a full one.
 * StartScoopAnimation plays the clip, the clip's event leads to OnScoopIngredients, and the clip's
 * end closes the sequence.
 */
#include "cooking/transfer/SpoonTransferAnimation.h"

#include "engine/base/Value.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"

void SpoonTransferAnimation::Describe(Engine::Class<SpoonTransferAnimation>& type) {
    type.Base<SpoonAnimation>()
        .Field("scoopAnimationName", &SpoonTransferAnimation::m_ScoopAnimationName)
        .Method("OnScoopIngredients", &SpoonTransferAnimation::OnScoopIngredients);
}

void SpoonTransferAnimation::StartScoopAnimation() {
    // Without an asset there is nothing to refill, so the sequence ends at once here too.
    if (!m_Asset || m_Asset->GetObject().IsActiveSelf())
        OnAnimationSequenceEnded();
    else
        PlayAnimationClip(m_ScoopAnimationName);
}

void SpoonTransferAnimation::OnScoopIngredients() {
    // Reset first, so that observers of SCOOP find the spoonful already shown.
    ResetAsset();
    NotifyObservers(SpoonTransferAnimationEvents::SCOOP);
}

void SpoonTransferAnimation::ResetAsset() {
    if (!m_Asset) return;
    m_Asset->GetObject().SetActive(true);
    m_Asset->SetLocalPosition({});
    // Activating the object restores neither a disabled renderer nor a faded alpha, so each sprite
    // gets both back.
    for (const auto& sprite : FindSprites(m_Asset->GetObject())) {
        sprite->GetMeshRenderer().SetEnabled(true);
        sprite->ChangeAlpha(1.0f);
    }
}

void SpoonTransferAnimation::OnAnimationClipEnd(const std::string& animationName) {
    SpoonAnimation::OnAnimationClipEnd(animationName);
    if (animationName == m_ScoopAnimationName) OnAnimationSequenceEnded();
}
