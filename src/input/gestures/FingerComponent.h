#pragma once
// A finger as a thing of the scene, at the finger's place in the world. Owned by the finger controller, lent to whoever
// needs a second finger.

#include "engine/base/Callback.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <optional>

namespace Engine {
class Camera;
}

class FingerComponent : public Engine::Component {
public:
    static constexpr float MOVE_THRESHOLD = 0.001f;
    static constexpr float TREMBLING = 12.0f; // how far a resting finger may go

    int GetFingerId() const { return m_FingerId; }
    bool IsActive() const { return m_FingerId != -1; }
    Engine::Vector3 GetPosition() const;
    Engine::Vector3 GetLastPosition() const { return m_LastPosition; }
    Engine::Vector3 GetDeltaPosition() const { return GetPosition() - m_LastPosition; } // in this frame

    void SetCamera(Engine::Camera* camera);
    void SetFingerId(int fingerId);
    void SetInactive();
    void SetOnFingerEnded(Engine::Callback<> callback) { m_OnFingerEndedDelegate = std::move(callback); }
    void OnFingerEnded();

    bool IsMoving(bool useThreshold) const;
    bool IsMovingInSameDirection(const FingerComponent& other) const;
    // From now on it holds the device where it lies, until it moves.
    void Rest();
    bool IsResting();
    // To its touch at once, without counting as a movement.
    void InitPosition();

protected:
    void OnStarted() override;
    void OnUpdate() override;

private:
    void FollowTouch();

    Engine::Ref<Engine::Camera> m_Camera;
    Engine::Callback<> m_OnFingerEndedDelegate;
    Engine::Vector3 m_LastPosition;
    std::optional<Engine::Vector3> m_RestingPlace;
    int m_FingerId = -1;
};
