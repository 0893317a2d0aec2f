#pragma once
// Shakes its button while that is selected. It disables itself when it is created, until somebody wants it.

#include "engine/base/Math.h"
#include "toolkit/widgets/effects/ZUIButtonEffect.h"

class ShakeButtonEffect : public ZUIButtonEffect {
public:
    static void Describe(Engine::Class<ShakeButtonEffect>& type);

    void Shake(bool enable);

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void OnButtonSelected(IZUIButton&) override { Shake(true); }
    void OnButtonDeselected(IZUIButton&) override { Shake(false); }

private:
    float m_HorizontalShakeDistance = 2.0f, m_HorizontalShakeMultiplier = 15.0f;
    float m_VerticalShakeDistance = 2.0f, m_VerticalShakeMultiplier = 15.0f;
    Engine::Vector3 m_InitialPosition;
    float m_HorizontalShakeTimer = 0.0f, m_VerticalShakeTimer = 0.0f; // radians
    bool m_ShakeEnabled = false;
};
