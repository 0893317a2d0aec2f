#pragma once
// A liquid seen from the side, and a layer of powder that is drawn the same way. The powder has the colour of the one
// that went in last, and its level only rises.

#include "cooking/mixtures/DynamicLiquidMixture.h"

class DynamicLiquidSolidMixture : public DynamicLiquidMixture {
public:
    static void Describe(Engine::Class<DynamicLiquidSolidMixture>& type);

    static constexpr float SOLID_FILL_TRESHOLD = 0.05f;
    static constexpr float SOLID_FULL_BOWL_RATIO = 0.45f;

    float SolidRatio() const { return m_SolidRatio; } // the most that it was ever given
    float GetSolidTopHeight() const;                  // in the world
    // Shows another level until the bowl's content changes.
    void SetSolidRatio(float ratio);

    void UpdateContentAverageTint(float liquidRatio, float solidRatio, Engine::Color averageTint) override;

protected:
    void RefreshMixture() override;
    virtual void UpdateSolid(float ratio);
    virtual void UpdateSolidTop(float ratio);
    virtual void UpdateSolidTopAsset(float ratio);

private:
    void TintPowder();

    Engine::Ref<Engine::SceneObject> m_SolidTopObject;
    Engine::Ref<Engine::SceneObject> m_SolidTopAssetContainer; // the surface's parent, which is moved in its place
    Engine::Ref<ZuvekSprite> m_SolidAsset, m_SolidTopAsset, m_BackSolidAsset, m_BackSolidTopAsset;
    Engine::Ref<ZuvekSprite> m_FloatingPowder; // grains on the liquid
    float m_FillSolidTreshold = SOLID_FILL_TRESHOLD;
    float m_SolidFullRatio = SOLID_FULL_BOWL_RATIO;

    float m_SolidRatio = 0.0f, m_ShownSolidRatio = 0.0f;
};

// The same with a smoothie's body and top, which are seen while anything is in the glass.
class SmoothieLiquidMixture : public DynamicLiquidSolidMixture {
public:
    static void Describe(Engine::Class<SmoothieLiquidMixture>& type);

protected:
    void UpdateLiquid() override;
    void UpdateLiquidTop(float ratio) override;

private:
    Engine::Ref<ZuvekSprite> m_SmoothieLiquid, m_SmoothieTopLiquid;
};
