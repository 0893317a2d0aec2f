#pragma once
// A spoon that tips: its spoonful falls to the bottom and fades. The owner hears that adding has started only when the
// spoonful arrives, and then in every frame until the phase ends.

#include "cooking/ingredients/animations/GenericDropIngredientAnimation.h"
#include "core/timing/InterpolationAnimation.h"

#include <memory>

namespace Engine {
class AudioClip;
class Transform;
} // namespace Engine

class SpoonAnimation : public GenericDropIngredientAnimation {
public:
    static void Describe(Engine::Class<SpoonAnimation>& type);

    // Where the spoonful falls to. While it is zero, the bowl is asked.
    Engine::Vector3 TargetPosition() const { return m_TargetPosition; }
    void SetTarget(Engine::Vector3 position) { m_TargetPosition = position; }
    // The spoonful.
    Engine::Transform* GetAsset() const { return m_Asset.Get(); }

protected:
    void OnUpdate() override;
    void OnAddAnimationStarted() override;
    void OnAddAnimationEnded() override;

    virtual void SetTargetPosition();
    virtual void SetDroppingTime();
    virtual void UpdateDrop();
    virtual void OnTargetReached() { m_OnAddAnimationStarted.Raise(); }

    void PlayRandomDropSFX() const;
    // One for each spoonful; the last one for all that follow.
    void PlayOrderedDropSFX();

    std::vector<std::shared_ptr<Engine::AudioClip>> m_RandomDropSFX, m_OrderedDropSFX;
    float m_DropSpeed = 0.0f;           // units a second
    float m_FadeDropPourcentage = 0.0f; // the share of the way from which it fades
    float m_DropOffset = 0.0f;          // above the target
    Engine::Ref<Engine::Transform> m_Asset;
    float m_PreStartTime = 1.0f; // the share of the fall's time after which it counts as arrived
    InterpolationAnimation::EaseInOutType m_FadeType = InterpolationAnimation::EaseInOutType::Expo;

    Engine::Vector3 m_TargetPosition, m_StartDropPosition;
    float m_CurrentTime = 0.0f, m_DropTime = 0.0f;
    Sprites m_Sprites;
    bool m_IsDropping = false;
    size_t m_CurrentDropOrder = 0;
};
