#pragma once
// A tin whose batter rises in the rustic oven, and never sinks back until the oven begins anew.
// Its content is a ScalableMixtureInOven. The recipe manager owns it.

#include "cooking/bowls/Bowl.h"

class ScalableMixtureInOven;

class MoldInOven : public Bowl {
public:
    static void Describe(Engine::Class<MoldInOven>& type);

    virtual void UpdateRise(float ratio);
    virtual void SetColor(Engine::Color newColor, float changeTime);
    virtual void ResetColor();

    void CopyContentFrom(const Bowl& source) override;
    Engine::Color GetAverageTint() const override;
    Engine::Color GetPowderTint() const override { return GetAverageTint(); } // its powder is the batter
    void Reset() override;

protected:
    void OnUpdate() override;

private:
    ScalableMixtureInOven* GetBatter() const;
    void ShowRise(float ratio);

    Engine::Color m_DefaultColor;
    bool m_UseDefaultColor = false; // while it holds no colouring
    float m_CurrentRatio = 0.0f;
    float m_RiseTime = 0.0f; // the least seconds from flat to full; without it the batter follows the oven at once
    float m_ShownRatio = 0.0f;
};
