#pragma once
// Follows all fingers on the screen, whoever holds them, and lends them out: a pinch needs to know a finger that never
// touched its object. Shared by everything that is pinched; made by the first of them.

#include "engine/scene/Component.h"

#include <vector>

class FingerComponent;

class FingerController : public Engine::Component {
public:
    static constexpr int MAX_FINGER_COUNT = 5;

    bool IsFingerAvailable() const { return !m_AvailableFingers.empty(); }
    // The latest finger that nobody has borrowed and that doesn't rest; none if there is none.
    FingerComponent* GetAvailableFinger();
    // Those that nobody has borrowed hold the device, until they move.
    void LetFingersRest();
    FingerComponent* GetFinger(int fingerId);
    // Gives a borrowed finger back.
    void SetFingerAvailable(FingerComponent* finger);

    // Learns of this frame's touches at once, for who can't wait for its turn.
    void UpdateFingers();

protected:
    void OnStarted() override { MakeFingers(); }
    void OnUpdate() override { UpdateFingers(); }
    void OnDestroyed() override;

private:
    using FingerList = std::vector<Engine::Ref<FingerComponent>>;
    void MakeFingers();
    FingerComponent* Lend(size_t index);
    FingerComponent* FindActive(int fingerId) const;

    FingerList m_AvailableFingers; // those on the screen that nobody has borrowed
    FingerList m_InactiveFingers;  // waiting for a touch, the longest waiting first
    FingerList m_ActiveFingers;    // on the screen
};
