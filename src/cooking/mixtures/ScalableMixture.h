#pragma once
// The content of a mixing bowl seen from above: a liquid, a heap of powder, the batter that takes the heap's place as
// it is stirred, and a swirl that follows the tool with some inertia. The bowl gives it levels and colour, the tool
// stirs it.

#include "cooking/mixtures/BowlContent.h"

class MixtureLayer;
class Volume;

class ScalableMixture : public BowlContent {
public:
    static void Describe(Engine::Class<ScalableMixture>& type);

    // Seconds in which the swirl follows the tool, and in which it dies away.
    static constexpr float LOW_PASS_KERNEL_WIDTH_IN_SECONDS = 2.0f;
    static constexpr float LOW_PASS_KERNEL_WIDTH_IN_SECONDS_ON_STOP = 0.5f;
    // Degrees a second between which the swirl comes into sight.
    static constexpr float MIN_VORTEX_VELOCITY_THRESHOLD = 40.0f;
    static constexpr float MAX_VORTEX_VELOCITY_THRESHOLD = 200.0f;
    static constexpr float SHAKE_POSITION_FACTOR = 3.0f;
    static constexpr float SHAKE_MOVEMENT_FACTOR = 40.0f;
    static constexpr const char* EGG_INGREDIENT_NAME = "Egg";

    // --- Its levels. Each may be missing.

    Volume* LiquidVolume() const { return m_LiquidVolume.Get(); }
    Volume* PowderVolume() const { return m_PowderVolume.Get(); }
    Volume* MixedPowderVolume() const { return m_MixedPowderVolume.Get(); }
    // The one that a tool dips into.
    virtual Volume* GetHighestContentVolumeBetweenLiquidAndMixedPowder() const;
    virtual float GetHighestRatioBetweenLiquidAndMixedPowder() const;
    virtual float GetHighestContentVolumeScale() const;
    // How far from the middle a tool may go.
    virtual float GetHighestVolumeSize() const;

    // --- Stirring

    // Whenever the tool moves, and with no velocity when it stops. Degrees, and degrees a second, either way round.
    virtual void Mix(float velocity, float deltaAngle, float mixedRatio);
    virtual void StopMixingSlowly();
    virtual void StopMixing();
    bool VortexEnabled() const { return m_VortexEnabled; }
    void SetVortexEnabled(bool isEnabled) { m_VortexEnabled = isEnabled; }
    virtual float VortexOpacity() const { return m_VortexOpacity; }
    virtual void SetVortexOpacity(float opacity);
    virtual float ShakeIntensity() const { return m_ShakeIntensity; }
    virtual void SetShakeIntensity(float intensity) { m_ShakeIntensity = Engine::Clamp01(intensity); }
    virtual void SetEggLayerEnabled(bool isEnabled);
    // Then stirring raises the liquid.
    bool ContainsMeltingIngredientUnmelt() const { return m_ContainsMeltingIngredientUnmelt; }
    void SetContainsMeltingIngredientUnmelt(bool contains) { m_ContainsMeltingIngredientUnmelt = contains; }

    // --- From the bowl

    Engine::Vector3 GetDropPosition() const override;
    Engine::Color MixColor() const { return m_MixColor; }
    void SetMixColor(Engine::Color color);
    void UpdateContentAverageTint(float liquidRatio, float solidRatio, Engine::Color averageTint) override;
    void OnSpecialIngredientAdded(SpecialIngredient& piece) override;
    void OnSpecialIngredientRemoved(SpecialIngredient& piece) override;
    void Reset() override;

protected:
    void OnCreated() override;
    void OnUpdate() override;

    virtual void SetLiquidVolumeRatio(float ratio);
    virtual void SetColors(Engine::Color color);
    virtual void UpdateMixingRatioForMeltingIngredient(float deltaAngle, float ratio);
    virtual void RotateBy(float angle);
    virtual void EnableLiquidVortex();
    virtual void DisableLiquidVortex();
    virtual void EnableMixedPowder();
    virtual void UpdatePowderVolumeScaling();
    virtual void UpdateMixedPowderVolumeScaling();
    virtual void ShakeMixedPowderVolume();

    static void Turn(Engine::Transform& transform, float degrees);
    // Between the batter's two markers, as far as it is mixed.
    Engine::Vector3 GetMixedPowderPosition() const;

    float m_PowderMixingRatio = 0.0f;

private:
    Engine::Ref<MixtureLayer> m_LiquidVortex, m_EggLayer;
    Engine::Ref<Volume> m_LiquidVolume, m_PowderVolume, m_MixedPowderVolume;
    std::vector<Engine::Ref<Volume>> m_Volumes; // all below it
    std::vector<Engine::Ref<MixtureLayer>> m_Layers;

    Engine::Color m_MixColor;
    float m_LiquidRatioCausedBySpecialIngredient = 0.0f;
    bool m_ContainsMeltingIngredientUnmelt = false;

    bool m_VortexEnabled = false;
    float m_VortexOpacity = 0.0f;
    float m_LowPassFilterFactor = LOW_PASS_KERNEL_WIDTH_IN_SECONDS;
    float m_LowPassValue = 0.0f, m_TargetVelocity = 0.0f;
    float m_ShakeIntensity = 0.0f;
    Engine::Vector3 m_ShakeOffset; // from its place to where the batter is heading
};
