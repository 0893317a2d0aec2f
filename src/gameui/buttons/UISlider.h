#pragma once
// A thumb that follows a finger between two marks; two buttons may nudge it. Its observers are told the value, a float,
// each time it is set. Owned by its scene object, whose collider is the track.

#include "core/observers/SubjectObserver.h"
#include "input/touch/TouchableComponent.h"

#include <memory>

class UIButton;
namespace Engine {
class Camera;
}

class UISlider : public SubjectObserver, public ITouchable {
public:
    static void Describe(Engine::Class<UISlider>& type);

    float Ratio() const { return m_Ratio; }
    // Kept between 0 and 1.
    virtual void SetRatio(float ratio);
    float CurrentValue() const { return Engine::Lerp(m_MinValue, m_MaxValue, m_Ratio); }
    void SetCurrentValue(float value);

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override { UpdateRatio(evt); }
    void OnTouchEnded(const TouchEvent& evt) override {}

protected:
    void OnCreated() override;
    void OnDestroyed() override;
    virtual void UpdateRatio(const TouchEvent& evt);

private:
    // Along the track, in its own space.
    float FindPlace(Engine::Vector3 point) const;
    void OnMinButtonDown();
    void OnMaxButtonDown();

    Engine::Ref<UIButton> m_MinButton, m_MaxButton;
    Engine::Ref<Engine::Transform> m_MinBound, m_MaxBound, m_Slider;
    float m_MinValue = 0.0f, m_MaxValue = 1.0f;
    float m_ValueVelocity = 0.4f;
    TouchHandler::Priority m_TouchPriority = TouchHandler::Priority::Interface6;
    bool m_SwallowsTouches = true, m_UseMultiTouches = true;
    Engine::Ref<Engine::Camera> m_Camera; // the interface's, unless one is named
    float m_InitialRatio = 0.5f;
    bool m_IsHorizontal = true;

    std::unique_ptr<TouchableComponent> m_TouchableComponent;
    float m_Ratio = 0.5f;
    float m_MinPlace = 0.0f, m_MaxPlace = 0.0f;
};
