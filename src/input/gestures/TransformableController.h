#pragma once
// A thing that is dragged with one finger, and turned and scaled with two: stickers and decorations.
// The second finger may lie anywhere on the screen. One such thing at a time is held.

#include "core/observers/Subject.h"
#include "engine/base/Math.h"
#include "engine/base/Static.h"
#include "input/touch/TouchableComponent.h"

#include <memory>

class FingerComponent;
class FingerController;
namespace Engine {
class AudioClip;
class Camera;
} // namespace Engine

class TransformableController : public Subject, public ITouchable {
public:
    static void Describe(Engine::Class<TransformableController>& type);

    enum class TransformType { Draggable = 0, Rotatable = 1, Scalable = 2, All = 3, None = 4 };
    enum class TouchStates { TouchStart = 0, TouchMove = 1, TouchEnd = 2, TouchFail = 3 };

    bool IsDraggable() const { return m_Type == TransformType::Draggable || m_Type == TransformType::All; }
    bool IsRotatable() const { return m_Type == TransformType::Rotatable || m_Type == TransformType::All; }
    bool IsScalable() const { return m_Type == TransformType::Scalable || m_Type == TransformType::All; }
    bool IsTransformable() const { return m_Type != TransformType::None; }
    void SetType(TransformType type) { m_Type = type; }
    void SetEnabledForTouch(bool isEnabled) { m_IsEnabled = isEnabled; }
    void SetTouchPriority(TouchHandler::Priority priority) {
        m_TouchPriority = priority;
    } // see UpdateTouchHandlerProperties
    void SetSounds(std::shared_ptr<Engine::AudioClip> touchBegin, std::shared_ptr<Engine::AudioClip> touchEnd);
    void SetUsesLossyScale(bool isUsed) { m_UseLossyScale = isUsed; } // its ratio is then a size in the world

    Engine::Vector3 GetCurrentTouchedPosition() const { return m_CurrentTouchedPosition; }
    // What the fingers asked for, and what the limits left of it.
    float GetUnclampedScaleRatio() const { return m_UnclampedScaleRatio; }
    float GetCurrentScaleRatio() const { return m_CurrentScaleRatio; }
    void SetCurrentScaleRatio(float ratio) { m_CurrentScaleRatio = ratio; } // shown with the next scaling
    float GetMinScaleRatio() const { return m_MinScaleRatio; }
    void SetScaleRatioLimits(float least, float most);
    TouchableComponent* GetTouchComponent() const { return m_TouchComponent.get(); }

    bool IsUsingTwoFingers() const { return bool(m_SecondFinger); }
    bool IsTryingToScale() const { return m_FirstFinger && m_SecondFinger; }

    void SetTransformableScale();
    void SetTransformableScale(float unclampedRatio);
    void SetClampedScaleRatio(float ratio);

    // Lets go of all fingers without telling anyone.
    void ClearTouches();
    void UpdateTouchHandlerProperties();
    void Reset();

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;

private:
    FingerController& GetFingerController();
    void OnFingerEnded();
    void LookForSecondFinger();
    void ApplyFingers();
    float GetFingerAngle() const;

    float m_MinScaleRatio = 0.5f, m_MaxScaleRatio = 2.0f;
    TouchHandler::Priority m_TouchPriority = TouchHandler::Priority::Medium;
    bool m_SwallowsTouches = true;
    bool m_HandleMultipleTouch = true;
    TransformType m_Type = TransformType::All;
    bool m_IsEnabled = true;
    Engine::Ref<ITouchable> m_DraggableObject;
    std::shared_ptr<Engine::AudioClip> m_SFXTouchBegin, m_SFXTouchEnd;
    bool m_UseLocalScaleAtStart = true;
    bool m_UseLossyScale = false;

    Engine::Vector3 m_Offset, m_CurrentTouchedPosition;
    Engine::Ref<Engine::Camera> m_Camera;
    float m_UnclampedScaleRatio = 1.0f, m_CurrentScaleRatio = 1.0f;
    std::unique_ptr<TouchableComponent> m_TouchComponent;
    Engine::Ref<FingerComponent> m_FirstFinger, m_SecondFinger;
    float m_InitialDistance = 0.0f, m_InitialScaleRatio = 1.0f;
    Engine::Vector3 m_StartingLocalScale{1, 1, 1};
    float m_InitialTheta = 0.0f, m_OnSecondFingerRotation = 0.0f;

    static inline Engine::Static<Engine::Ref<FingerController>> m_FingerController;
    // Who holds a finger now. It reads as none once that one is gone.
    static inline Engine::Static<Engine::Ref<TransformableController>> m_FingerControllerTaker;
};
