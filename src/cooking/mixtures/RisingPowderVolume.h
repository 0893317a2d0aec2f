#pragma once
// Batter in the oven: it rises as it bakes, and takes its time to change its colour.

#include "cooking/mixtures/Volume.h"
#include "engine/base/Math.h"

namespace Engine {
class Material;
}

class RisingPowderVolume : public Volume {
public:
    // It takes the other one's colours and its place: that one is hidden.
    virtual void CopyFrom(Volume* volume);
    virtual void UpdateRising(float ratio) { Place(Empty(), ratio, ratio); }
    // Its opacity stays. A change that begins during another one goes on from that one's progress.
    virtual void SetColor(Engine::Color color, float changeTime);
    void ResetColor();

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    void UpdateColor();
    Engine::Material* GetLevelMaterial() const;

    float m_ColorChangeTime = 1.0f;
    Engine::Color m_OriginalColor, m_CurrentColor, m_NewColor;
    bool m_UpdateColor = false;
    float m_CurrentLerpT = 0.0f;
};
