#pragma once
// A toggle that looks like a switch: its knob slides between two places while the track changes its colour.
// Owned by its scene object.

#include "engine/animation/Easing.h"
#include "toolkit/widgets/ZUIToggle.h"

class ZUIImage;

class ZUIToggleSwitch : public ZUIToggle {
public:
    static void Describe(Engine::Class<ZUIToggleSwitch>& type);

    void SetStyle(const ZUIStylePointer& style) override;

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnStarted() override;
    void OnValueChanged(bool isOn) override;

private:
    void PlaceIndicator();
    void Interpolate(float ratio);
    void ColorTrack(float ratio);

    Engine::Ref<ZUIImage> m_Background, m_Foreground;
    Engine::Ref<Engine::RectTransform> m_OffPositionAnchor, m_OnPositionAnchor, m_StateIndicator;
    Engine::Ease m_EaseType = Engine::Ease::QuadIn;
    float m_AnimationDuration = 0.0f;
    Engine::Color m_BackgroundColorActive, m_BackgroundColorInactive;

    bool m_IsInitialized = false; // the next change slides
    bool m_WasOnAtCreation = false;
};
