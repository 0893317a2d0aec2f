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

    void SetInactivityAnimation(InactivityAnimation animation) { m_InactivityAnimation = animation; }
    void SetOnAnimationOver(OnAnimCompleted callback) { m_OnAnimationOver = std::move(callback); }

    // With the present kind, or with another one.
    void StartInactivityAnimation();
    void InitInactivityObject(InactivityAnimation animation);
    void StopAnimation();

private:
    OnAnimCompleted m_OnAnimationOver;
    InactivityAnimation m_InactivityAnimation = InactivityAnimation::SHAKE_ANIMATION;
};

Engine::EnumMembers MembersOf(InactivityObject::InactivityAnimation);
