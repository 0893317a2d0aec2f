#pragma once
// A block on a plate that slides off in one piece when the device is tilted, and can't be held back once it does.
// It counts when it has landed; from then on it belongs to the bowl, where it melts.

#include "cooking/ingredients/TiltableIngredientObject.h"

namespace Engine {
class ClipPlayer;
}

class MeltingTiltableIngredientObject : public TiltableIngredientObject {
public:
    static void Describe(Engine::Class<MeltingTiltableIngredientObject>& type);

    void BeginPouring() override;
    void OnStepChange() override;

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;
    void AddIngredients() override;

    virtual bool CheckAllPartsAnimationDone(const std::string& animationName) const;
    virtual void OnAllPartsFell();
    virtual void AttachAnimationsToSpecialIngredient();

private:
    Engine::Ref<Engine::ClipPlayer> m_FallingAnimation;
    std::string m_FallingAnimationName, m_FellIdleAnimationName;
    bool m_IsGreyScale = false;
    std::shared_ptr<Engine::AudioClip> m_LoopSFXStart, m_LoopSFXLoop, m_LoopSFXEnd;

    bool m_CheckForAllPartsFell = false;
};
