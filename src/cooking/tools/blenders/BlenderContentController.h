#pragma once
// What is seen in a blender's jar: its ingredients as layers, and clips in which they whirl as fast as the blades turn.
// It stands beside its bowl; the blender and its step drive it.

#include "cooking/bowls/BowlContentController.h"

class BlenderLayerController;
namespace Engine {
class ClipPlayer;
class ClipState;
} // namespace Engine

class BlenderContentController : public BowlContentController {
public:
    static void Describe(Engine::Class<BlenderContentController>& type);

    static constexpr const char* LAYER_PATH = "SpecialIngredient/IngredientLayer/Blender";
    static constexpr float LAYER_FADE_OUT_DURATION = 0.5f;

    bool ForceExplosionColor() const { return m_ForceExplosionColor; }
    Engine::Color ExplosionColor() const { return m_ExplosionColor; }
    Engine::Vector3 GetBottomPosition() const override;

    // As before any blending: all layers whole.
    virtual void ResetBlendingStep();
    // Each frame in which the blades turn. The speed is 0 to 1; of the seconds that it takes, so many are done.
    virtual void UpdateBlendingAnimation(float speed, float timer, float duration);
    // The step is over.
    virtual void OnStepChanged();
    // The lid has flown.
    virtual void StopAnimatedLayers() {}
    virtual void PlayEndBlenderAnimation();

protected:
    void OnStarted() override;

    SpecialIngredient* LoadSpecialIngredient(std::string_view id) override;
    void PositionSpecialIngredient(SpecialIngredient&) override {}
    void OnSpecialIngredientAdded(SpecialIngredient& piece) override;
    void OnSpecialIngredientRemoved(SpecialIngredient& piece) override;

    virtual void StartBlenderAnimation();
    virtual void SetBlenderAnimationSpeed(float speed);
    virtual void ResetAnimation();
    virtual void HideLayers(float ratio);

private:
    Engine::ClipState* FindClip(const std::string& name) const;

    Engine::Ref<BlenderLayerController> m_BlenderLayerController;
    Engine::Ref<Engine::ClipPlayer> m_BlenderAnimation;
    std::string m_BlenderStartAnimationName, m_BlenderEndAnimationName, m_BlenderCycleAnimationName;
    float m_LayerFadeOutDuration = LAYER_FADE_OUT_DURATION;
    bool m_ForceExplosionColor = false;
    Engine::Color m_ExplosionColor = Engine::Color::White;
    bool m_BlenderAnimationStarted = false;
};

// Dough tumbles faster than a liquid swirls.
class DoughBlenderContentController : public BlenderContentController {
public:
    static constexpr float ANIMATION_SPEED_MULTIPLYER = 1.6f;

protected:
    void SetBlenderAnimationSpeed(float speed) override {
        BlenderContentController::SetBlenderAnimationSpeed(speed * ANIMATION_SPEED_MULTIPLYER);
    }
};
