#pragma once
// A jug or bottle that waits above the bowl, and pours for as long as the device is tilted.

#include "cooking/ingredients/IngredientObject.h"
#include "cooking/mixtures/PouringTilt.h"

namespace Engine {
class Renderer;
}

class TiltableIngredientObject : public IngredientObject, public IPouring {
public:
    static void Describe(Engine::Class<TiltableIngredientObject>& type);

    static constexpr float POURING_ADD_INGREDIENT_DURATION = 1.8f;

    void BeginPouring() override;
    void PausePouring() override;
    bool IsPouring() const override { return m_IsPouring; }

    void OnStepChange() override;

protected:
    void OnCreated() override;
    void OnDestroyed() override;
    void OnStateChanged(eIngredientObjectState previousState) override;
    void AddIngredients() override;
    void OnIngredientsAdded() override;
    void OnAddIngredientsAnimationEnded() override;

    void WaitForTilt();

    bool m_Pausable = true;

private:
    Engine::Routine StartSound();
    void StopSound();

    Engine::Ref<PouringTilt> m_Tilt;
    float m_PouringAddIngredientDuration = POURING_ADD_INGREDIENT_DURATION;
    std::shared_ptr<Engine::AudioClip> m_PourStartSFX, m_PourLoopSFX, m_PourStopSFX;
    float m_PourStartOffset = 0.0f; // seconds until the stream is heard

    bool m_IsPouring = false;
};

// A dish of berries: all of them count as soon as it has tipped, and its clip plays to its end.
class UnitTiltableIngredientObject : public TiltableIngredientObject {
protected:
    void OnAddIngredientsAnimationStarted() override;
    void OnAddIngredientsAnimationEnded() override;
    void OnIngredientsAdded() override;
};
