/*
 * Lets the ingredient object itself sink to the bottom of the bowl and fade on the way. Starting
 * goes straight to the adding phase, which fixes both ends of the fall and its length; each
 * unpaused update then moves the object until the time is up. The clock isn't set back, so one
 * object is good for one fall.
 */
#include "cooking/ingredients/animations/IngredientDropAnimation.h"

#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/BowlContentController.h"
#include "core/pause/PauseManager.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void IngredientDropAnimation::Describe(Class<IngredientDropAnimation>& type) {
    type.Base<IngredientAnimation>();
    type.Field("dropSpeed", &IngredientDropAnimation::m_DropSpeed);
    type.Field("fadeDropPourcentage", &IngredientDropAnimation::m_FadeDropPourcentage);
    type.Field("dropOffset", &IngredientDropAnimation::m_DropOffset);
}

void IngredientDropAnimation::OnAddAnimationStarted() {
    m_StartDropPosition = GetTransform().GetPosition();
    m_TargetPosition = m_Bowl ? m_Bowl->GetBowlContentController()->GetBottomPosition() : m_StartDropPosition;
    // The height carries its sign: from y 5 to a bottom at 1 with an offset of 0.5 it is 1 + 0.5 -
    // 5 = -3.5.
    m_DropTime = GetFallTime(m_TargetPosition.y + m_DropOffset - m_StartDropPosition.y, m_DropSpeed);
    m_Sprites = FindSprites(GetObject());
    m_OnAddAnimationStarted.Raise();
}

void IngredientDropAnimation::OnUpdate() {
    if (!PauseManager::Instance().IsPaused() && m_CurrentState == eAddIngredientState::ADDING) UpdateDrop();
}

void IngredientDropAnimation::UpdateDrop() {
    m_CurrentTime += Time::Delta();
    const float progress = InterpolationAnimation::GetInterpolationRatio(0.0f, m_DropTime, m_CurrentTime,
                                                                         InterpolationAnimation::EaseInOutType::Expo);
    // Only y is written; x and z are read anew in each frame, so a move sideways from elsewhere is
    // kept.
    Vector3 place = GetTransform().GetPosition();
    place.y = Lerp(m_StartDropPosition.y, m_TargetPosition.y + m_DropOffset, progress);
    GetTransform().SetPosition(place);
    FadeFalling(m_Sprites, progress, m_FadeDropPourcentage);
    if (m_CurrentTime >= m_DropTime) UpdateToNextState(eAddIngredientState::BACK_TO_IDLE);
}

void IngredientDropAnimation::OnAddAnimationEnded() {
    // Set before the event and the change to idle, so that both find the adding complete.
    SetAddingCompleted(true);
    m_OnAddAnimationEnded.Raise();
    UpdateToNextState(eAddIngredientState::IDLE);
}
