#include "input/gestures/FingerComponent.h"

#include "engine/graphics/renderers/Camera.h"
#include "engine/input/Input.h"
#include "engine/scene/Transform.h"
#include "input/touch/GameCameras.h"

Engine::Vector3 FingerComponent::GetPosition() const {
    return GetTransform().GetPosition();
}

void FingerComponent::SetCamera(Engine::Camera* camera) {
    m_Camera = camera;
}

void FingerComponent::SetFingerId(int fingerId) {
    if (fingerId >= 0) m_FingerId = fingerId;
}

void FingerComponent::SetInactive() {
    m_FingerId = -1;
    m_RestingPlace.reset();
    m_OnFingerEndedDelegate = nullptr;
}

void FingerComponent::OnFingerEnded() {
    const auto ended = m_OnFingerEndedDelegate;
    ended();
}

bool FingerComponent::IsMoving(bool useThreshold) const {
    const Engine::Vector3 delta = GetDeltaPosition();
    return useThreshold ? delta.Length() > MOVE_THRESHOLD : delta != Engine::Vector3();
}

bool FingerComponent::IsMovingInSameDirection(const FingerComponent& other) const {
    return Engine::Dot(GetDeltaPosition().Normalized(), other.GetDeltaPosition().Normalized()) >= 0.0f;
}

void FingerComponent::Rest() {
    InitPosition();
    m_RestingPlace = GetPosition();
}

bool FingerComponent::IsResting() {
    if (m_RestingPlace && Distance(GetPosition(), *m_RestingPlace) > TREMBLING) m_RestingPlace.reset();
    return m_RestingPlace.has_value();
}

void FingerComponent::InitPosition() {
    FollowTouch();
    m_LastPosition = GetPosition();
}

void FingerComponent::OnStarted() {
    m_LastPosition = GetPosition();
}

void FingerComponent::OnUpdate() {
    m_LastPosition = GetPosition();
    FollowTouch();
}

void FingerComponent::FollowTouch() {
    if (!m_Camera) m_Camera = GameCameras::GetMain();
    if (!m_Camera || !IsActive()) return;
    for (const Engine::Touch& touch : Engine::Input::GetTouches()) {
        if (touch.fingerId != m_FingerId) continue;
        const float depth = m_Camera->WorldToScreen(GetPosition()).z;
        GetTransform().SetPosition(m_Camera->ScreenToWorld({touch.position, depth}));
    }
}
