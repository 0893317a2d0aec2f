#include "input/gestures/FingerController.h"

#include "engine/base/Text.h"
#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "input/gestures/FingerComponent.h"
#include "input/touch/GameCameras.h"

#include <algorithm>

using Engine::TouchPhase;

void FingerController::MakeFingers() {
    if (!m_InactiveFingers.empty() || !m_ActiveFingers.empty()) return;
    for (int i = 0; i < MAX_FINGER_COUNT; ++i) {
        auto& object = Engine::SceneObject::Create("Finger" + Engine::Text::From(i), &GetObject());
        auto& finger = object.AddComponent<FingerComponent>();
        finger.SetCamera(GameCameras::GetMain());
        m_InactiveFingers.push_back(&finger);
    }
}

void FingerController::OnDestroyed() {
    m_AvailableFingers.clear();
    m_InactiveFingers.clear();
    m_ActiveFingers.clear();
}

FingerComponent* FingerController::Lend(size_t index) {
    FingerComponent* finger = m_AvailableFingers[index].Get();
    m_AvailableFingers.erase(m_AvailableFingers.begin() + ptrdiff_t(index));
    if (finger) {
        finger->GetTransform().SetLocalAngles({});
        finger->GetTransform().SetLocalScale({1, 1, 1});
    }
    return finger;
}

FingerComponent* FingerController::GetAvailableFinger() {
    for (size_t i = m_AvailableFingers.size(); i-- > 0;)
        if (m_AvailableFingers[i] && !m_AvailableFingers[i]->IsResting()) return Lend(i);
    return nullptr;
}

void FingerController::LetFingersRest() {
    for (const auto& finger : m_AvailableFingers)
        if (finger) finger->Rest();
}

FingerComponent* FingerController::GetFinger(int fingerId) {
    for (size_t i = 0; i < m_AvailableFingers.size(); ++i)
        if (m_AvailableFingers[i] && m_AvailableFingers[i]->GetFingerId() == fingerId) return Lend(i);
    return nullptr;
}

void FingerController::SetFingerAvailable(FingerComponent* finger) {
    if (!finger) return;
    finger->SetOnFingerEnded(nullptr);
    // One that has left the screen meanwhile waits for its next touch already.
    const bool isKnown = std::ranges::find(m_AvailableFingers, finger) != m_AvailableFingers.end();
    if (finger->IsActive() && !isKnown) m_AvailableFingers.push_back(finger);
}

FingerComponent* FingerController::FindActive(int fingerId) const {
    for (const auto& finger : m_ActiveFingers)
        if (finger && finger->GetFingerId() == fingerId) return finger.Get();
    return nullptr;
}

void FingerController::UpdateFingers() {
    MakeFingers();
    const auto& touches = Engine::Input::GetTouches();
    for (const Engine::Touch& touch : touches) {
        FingerComponent* finger = FindActive(touch.fingerId);
        if (touch.phase == TouchPhase::Began && touches.size() <= MAX_FINGER_COUNT) {
            if (finger || m_InactiveFingers.empty()) continue;
            finger = m_InactiveFingers.front().Get();
            m_InactiveFingers.erase(m_InactiveFingers.begin());
            if (!finger) continue;
            finger->SetFingerId(touch.fingerId);
            m_AvailableFingers.push_back(finger);
            m_ActiveFingers.push_back(finger);
        } else if (finger && (touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Canceled)) {
            std::erase(m_ActiveFingers, finger);
            finger->OnFingerEnded();
            finger->SetInactive();
            std::erase(m_AvailableFingers, finger);
            m_InactiveFingers.push_back(finger);
        }
    }
}
