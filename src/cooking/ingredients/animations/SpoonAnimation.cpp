/*
 * Drops a spoonful from a spoon into the bowl. Each adding phase plays the clip, notes where the
 * spoonful is, finds its target and sets the clock back; updates then lower and fade it until the
 * phase ends, which hides it. Arrival only tells the owner and doesn't end the phase, so the clip
 * or the owner has to.
 */
#include "cooking/ingredients/animations/SpoonAnimation.h"

#include "audio/sound/AudioManager.h"
#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/BowlContentController.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void SpoonAnimation::Describe(Class<SpoonAnimation>& type) {
    type.Base<GenericDropIngredientAnimation>()
        .Field("randomDropSFX", &SpoonAnimation::m_RandomDropSFX)
        .Field("orderedDropSFX", &SpoonAnimation::m_OrderedDropSFX)
        .Field("dropSpeed", &SpoonAnimation::m_DropSpeed)
        .Field("fadeDropPourcentage", &SpoonAnimation::m_FadeDropPourcentage)
        .Field("dropOffset", &SpoonAnimation::m_DropOffset)
        .Field("asset", &SpoonAnimation::m_Asset)
        .Field("preStartTime", &SpoonAnimation::m_PreStartTime)
        .Field("fadeType", &SpoonAnimation::m_FadeType);
}

void SpoonAnimation::OnAddAnimationStarted() {
    if (!m_AddAnimationName.empty()) PlayAnimationClip(m_AddAnimationName);
    // Playing the clip can already have ended the phase, and a fall begun now would have nothing
    // to end it.
    if (!m_Asset || m_CurrentState != eAddIngredientState::ADDING) return;
    m_StartDropPosition = m_Asset->GetPosition();
    // A target that was set or found once is kept for later spoonfuls.
    if (m_TargetPosition == Vector3()) SetTargetPosition();
    SetDroppingTime();
    m_Sprites = FindSprites(m_Asset->GetObject());
    m_IsDropping = true;
    PlayRandomDropSFX();
    PlayOrderedDropSFX();
}

void SpoonAnimation::SetTargetPosition() {
    if (!m_Bowl) return;
    m_TargetPosition = m_Bowl->GetBowlContentController()->GetBottomPosition();
    // A bottom at zero counts as unknown, so the middle of the dragging zone serves instead.
    // Without that the target stays zero and is looked for again with the next spoonful.
    if (m_TargetPosition == Vector3() && m_Bowl->DraggingZone())
        m_TargetPosition = m_Bowl->DraggingZone()->GetBounds().center;
}

void SpoonAnimation::SetDroppingTime() {
    m_CurrentTime = 0.0f;
    m_DropTime = GetFallTime(m_TargetPosition.y + m_DropOffset - m_StartDropPosition.y, m_DropSpeed);
}

void SpoonAnimation::OnUpdate() {
    GenericDropIngredientAnimation::OnUpdate();
    if (!PauseManager::Instance().IsPaused() && m_IsDropping) UpdateDrop();
}

void SpoonAnimation::UpdateDrop() {
    m_CurrentTime += Time::Delta();
    const float progress = InterpolationAnimation::GetInterpolationRatio(0.0f, m_DropTime, m_CurrentTime, m_FadeType);
    const float height = Lerp(m_StartDropPosition.y, m_TargetPosition.y + m_DropOffset, progress);
    // x is held where the fall began, while z is left to whatever else moves the spoonful.
    m_Asset->SetPosition({m_StartDropPosition.x, height, m_Asset->GetPosition().z});
    FadeFalling(m_Sprites, progress, m_FadeDropPourcentage);
    // With a fall of 0.8 seconds and a share of 0.75, the spoonful counts as arrived from 0.6
    // seconds on, while it still falls for the last 0.2.
    if (m_CurrentTime >= m_DropTime * m_PreStartTime) OnTargetReached();
}

void SpoonAnimation::OnAddAnimationEnded() {
    // First: without a clip for the way back the sequence ends within the base's call.
    SetAddingCompleted(true);
    m_IsDropping = false;
    if (m_Asset) m_Asset->GetObject().SetActive(false);
    GenericDropIngredientAnimation::OnAddAnimationEnded();
}

void SpoonAnimation::PlayRandomDropSFX() const {
    AudioManager::Instance().PlayRandomSFX(m_RandomDropSFX);
}

void SpoonAnimation::PlayOrderedDropSFX() {
    // An empty list has to leave here, because size() - 1 would wrap round to a huge index. With
    // three sounds the spoonfuls play 0, 1, 2, 2 and so on, as the counter runs on but the index
    // stops at the last.
    if (m_OrderedDropSFX.empty()) return;
    AudioManager::Instance().PlaySFX(m_OrderedDropSFX[std::min(m_CurrentDropOrder++, m_OrderedDropSFX.size() - 1)]);
}
