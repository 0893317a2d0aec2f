#pragma once
// A jar of ice: the cubes sink into the blades while crushed ice rises in their place, and when the step ends the jar
// holds ice water. It stands beside its bowl, whose content is a DynamicMixture.

#include "cooking/tools/blenders/BlenderContentController.h"

class IceCubeLayerIngredient;

class IceBlenderContentController : public BlenderContentController {
public:
    static void Describe(Engine::Class<IceBlenderContentController>& type);

    static constexpr const char* IceWater = "IceWater";
    static constexpr float CrushedMillilitres = 500.0f;

    // Measures the pile, once the jar stands on its blender.
    virtual void Init();

    // Until all is crushed the level follows the blending, not what the jar holds.
    void UpdateContentAverageTint(float liquidRatio, float solidRatio, Engine::Color averageTint) override;
    void ResetBlendingStep() override;
    void UpdateBlendingAnimation(float speed, float timer, float duration) override;
    void OnStepChanged() override;

protected:
    virtual void UpdateIceCubePosition(float ratio);
    virtual void UpdateIceProcessingAnimation();
    static float GetShakeOffset(float ratio);

private:
    void SetProgress(float ratio);
    void AddIceWater(float millilitres);
    void HideIceProcessing();

    Engine::Ref<IceCubeLayerIngredient> m_IceCube;
    Engine::Ref<Engine::ClipPlayer> m_IceProcessingAnimation;
    float m_CurrentRatio = 0.0f;
    // In the space of the pile's parent, so that they go with the jar.
    Engine::Vector3 m_IceCubeStartingPosition, m_TargetPosition;
    Engine::Vector3 m_BottomPosition; // in the world
    bool m_IsBlendingFinished = false;
};
