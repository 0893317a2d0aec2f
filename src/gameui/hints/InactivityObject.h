#pragma once
// Lets its object shake or throb when the player leaves it alone, to show that something can be done with it.
// Step screens hand theirs to the InactivityManager, which lets one at a time call for attention.

#include "engine/base/Callback.h"
#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

class InactivityObject : public Engine::Component {
public:
    static void Describe(Engine::Class<InactivityObject>& type);

    enum class InactivityAnimation { NONE = 0, SHAKE_ANIMATION = 1, PULSE_ANIMATION = 2 };
    using OnAnimCompleted = Engine::Callback<>;

    static constexpr float ANIMATION_DURATION = 0.8f;
    static constexpr float SHAKE_AMOUNT = 5.0f;
    static constexpr float PUNCH_AMOUNT = 0.5f;
    static constexpr float FIRST_WAIT_DELAY = 5.0f;
    static constexpr float INACTIVITY_DELAY = 3.0f; // from one prompt to the next
    static constexpr const char* INACTIVITY_ANIMATION_NAME = "Inactivity";

    void SetInactivityAnimation(InactivityAnimation animation) { m_InactivityAnimation = animation; }
    // Told after each prompt.
    void SetOnAnimationOver(OnAnimCompleted callback) { m_OnAnimationOver = std::move(callback); }

    // With the present kind, or with another one.
    void StartInactivityAnimation();
    void InitInactivityObject(InactivityAnimation animation);
    // Also ends the prompt of any other object. What shook stands where it was, unless it has been moved since.
    void StopAnimation();

protected:
    void OnStarted() override;
    void OnPhysicsStep() override;
    void OnDestroyed() override { m_NextInactivityPrompt = 0.0; }

private:
    void OnAnimationCompleted();

    OnAnimCompleted m_OnAnimationOver;
    InactivityAnimation m_InactivityAnimation = InactivityAnimation::SHAKE_ANIMATION;
    double m_NextInactivityPrompt = 0.0; // in game time
    bool m_IsPlaying = false;
};

Engine::EnumMembers MembersOf(InactivityObject::InactivityAnimation);
