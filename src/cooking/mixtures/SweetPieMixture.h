#pragma once
// The filling of a pie: fruit that turns with the spoon, under a swirl of powder that fades as the stirring nears its
// end.

#include "cooking/mixtures/ScalableMixture.h"

class SolidMixtureLayer;

class SweetPieMixture : public ScalableMixture {
public:
    static void Describe(Engine::Class<SweetPieMixture>& type);

    float GetHighestVolumeSize() const override;
    void Mix(float velocity, float deltaAngle, float mixedRatio) override;
    void UpdateContentAverageTint(float liquidRatio, float solidRatio, Engine::Color averageTint) override;
    void Reset() override;

protected:
    void OnUpdate() override;
    void RotateBy(float angle) override;
    void EnableMixedPowder() override {}
    void UpdateMixedPowderVolumeScaling() override;
    void ShakeMixedPowderVolume() override {}
    virtual void EnablePowderVortex(bool isEnabled);
    virtual void RotateSolidLayerBy(float angle);

private:
    void SetPowderVortexAlpha(float alpha);

    Engine::Ref<SolidMixtureLayer> m_SolidLayer;
    Engine::Ref<MixtureLayer> m_PowderVortex;
    float m_PowderVortexRatioBeforeDissapearing = 0.75f;
};
