#pragma once
// A bottle that pours: its clips, and a stream in the liquid's colour that runs while it adds.

#include "cooking/ingredients/animations/IngredientAnimation.h"
#include "engine/base/Math.h"

class CycleAnimation;
namespace Engine {
class Transform;
}

class LiquidAnimation : public IngredientAnimation {
public:
    static void Describe(Engine::Class<LiquidAnimation>& type);

    void StartAnimation() override { UpdateToNextState(eAddIngredientState::PREPARE_ADDING); }
    void StopAnimation() override;
    void StartNextAnimation() override { BreakOffAdding(); }

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnAddAnimationStarted() override;
    void OnAddAnimationEnded() override;
    // At the same share of the way, however long the two turns are.
    float GetMirroredTime(float elapsed, float oldLength, float newLength) const override;
    // Of the object and all below it.
    virtual void SetLiquidColor(Engine::Color color, Engine::SceneObject& object);

private:
    void ReachSurface();

    Engine::Color m_LiquidColor;
    Engine::Ref<CycleAnimation> m_LiquidCycleAnimation; // the first one below, unless it is set
    // The stream's child at its lower end. With it, the stream ends on what is in a bowl that is seen from the side.
    Engine::Ref<Engine::Transform> m_Splash;
};
