#pragma once
// Gauges that show a share from 0 to 1: how hot, how full, how far. Owned by the scene of the step that feeds them.

#include "engine/scene/Component.h"

class ZuvekSprite;

class Meter : public Engine::Component {
public:
    virtual void UpdateRatio(float ratio) {}
};

// What fills it is cut off at the height that it shows. It starts empty.
class VerticalMeter : public Meter {
public:
    static void Describe(Engine::Class<VerticalMeter>& type);
    void UpdateRatio(float ratio) override; // may go past its ends

protected:
    void OnStarted() override;
    // Only if its material knows such a height.
    void SetHeight(const char* property, float height);

    Engine::Ref<ZuvekSprite> m_MeterSprite;
    Engine::Ref<Engine::Transform> m_Top, m_Bottom; // full and empty
};

// A needle on a dial.
class CircularMeter : public Meter {
public:
    static void Describe(Engine::Class<CircularMeter>& type);
    void UpdateRatio(float ratio) override;

private:
    Engine::Ref<Engine::Transform> m_RotationObject;
    float m_MinAngle = 0.0f, m_MaxAngle = 180.0f;
};
