/*
 * Places a pointer beside the mark for the chosen angle and lets it hover there along one axis. It
 * replaces the base's OnUpdate and keeps its own clock, m_CurrentDurationTime, so neither
 * m_AnimationDuration nor the foremost hint counts here. m_StartAnimation stays true throughout a
 * showing, and Reset sets the wait before the next.
 */
#include "gameui/hints/HintArrowPointing.h"

#include "core/pause/PauseManager.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

using Engine::Vector3;

void HintArrowPointing::Describe(Engine::Class<HintArrowPointing>& type) {
    type.Base<HintAnimation>().Field("anglePositions", &HintArrowPointing::m_AnglePositions);
    type.Field("pointingArrow", &HintArrowPointing::m_PointingArrow)
        .Needed()
        .Field("maxAngle", &HintArrowPointing::m_MaxAngle);
}

void HintArrowPointing::OnCreated() {
    // Kept before PlaceArrow can turn the pointer; the 180 degree placement uses it.
    if (m_PointingArrow) m_StartingRotation = m_PointingArrow->GetTransform().GetLocalAngles();
    HintAnimation::OnCreated();
}

void HintArrowPointing::OnStarted() {
    // Makes the time due at once but starts nothing, since m_StartAnimation is left alone.
    m_NextInactivityPrompt = Engine::Time::Game();
}

void HintArrowPointing::SetMaxAngle(float angle) {
    m_MaxAngle = InterpolationAnimation::GetUniversalAngle(angle);
    // The full turn is listed as 360 in PlaceArrow, where 0 would match no row.
    if (m_MaxAngle == 0.0f) m_MaxAngle = SIXTY_DEGREES;
}

void HintArrowPointing::Reset() {
    HideItems();
    m_CurrentDurationTime = 0.0f;
    ShowAt(Engine::Time::Game() + m_InactivityDelay);
}

void HintArrowPointing::StartAnimation() {
    Reset();
    // Skips the delay set by Reset, so the pointer appears without a wait.
    ShowAt(Engine::Time::Game());
    PlaceArrow();
}

void HintArrowPointing::StopAnimation() {
    Reset();
    m_NextInactivityPrompt = Engine::Time::Game();
    m_StartAnimation = false;
}

void HintArrowPointing::PlaceArrow() {
    if (!m_PointingArrow) return;
    struct Placement {
        int angle;
        Vector3 rotation, direction;
    };
    // Rows pair with m_AnglePositions by index, so both must keep the same order. An angle of 270
    // picks the third row, the third position and a swing along x.
    const Placement placements[] = {{FIFTEEN_DEGREES, {0, 0, 90}, {-1, 0, 0}},
                                    {THIRTY_DEGREES, m_StartingRotation, {0, 1, 0}},
                                    {FORTYFIVE_DEGREES, {0, 0, -90}, {1, 0, 0}},
                                    {FIFTHYFIVE_DEGREES, {0, 0, -145.5f}, {0, -1, 0}},
                                    {SIXTY_DEGREES, {0, 0, 180}, {0, -1, 0}}};
    Engine::Transform& transform = m_PointingArrow->GetTransform();
    // Without a matching row the pointer stays at its local origin, with the rotation and
    // direction it had.
    transform.SetLocalPosition({});
    for (size_t i = 0; i < std::min(std::size(placements), m_AnglePositions.size()); ++i) {
        // The fraction is cut off, so 90.7 still matches 90.
        if (placements[i].angle != int(m_MaxAngle)) continue;
        transform.SetLocalPosition(m_AnglePositions[i]->GetPosition());
        transform.SetLocalAngles(placements[i].rotation);
        m_AnimationVector = placements[i].direction;
    }
}

void HintArrowPointing::HideItems() {
    if (m_PointingArrow) m_PointingArrow->SetActive(false);
}

void HintArrowPointing::ShowItems() {
    // The base is not called, so its m_Animating stays false; IsHintShown reads the clock instead.
    if (m_PointingArrow) m_PointingArrow->SetActive(true);
}

void HintArrowPointing::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return Postpone(Engine::Time::Delta());
    // Tested first, so that after more than 3 s the pointer hides and the clock returns to 0.
    if (m_CurrentDurationTime > MAX_ANIMATION_DURATION)
        OnAnimationComplete();
    else if (m_StartAnimation && m_PointingArrow && Engine::Time::Game() > m_NextInactivityPrompt)
        UpdateArrow();
}

void HintArrowPointing::UpdateArrow() {
    ShowItems();
    m_CurrentDurationTime += Engine::Time::Delta();
    Engine::Transform& transform = m_PointingArrow->GetTransform();
    // Adds this frame's step to the present place, so the swing builds on where PlaceArrow put the
    // pointer. OnUpdate has made sure that there is one.
    transform.SetPosition(transform.GetPosition() + m_AnimationVector * m_Hovering.GetStep());
}
