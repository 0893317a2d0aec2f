#pragma once
// Butter on its dish: each tap lets the next pat fall. When the last one rests they belong to the bowl, where they melt
// once it is stirred. What was begun is added whole when the step is left.

#include "cooking/ingredients/TappableIngredientObject.h"

class MeltingIngredientObject : public TappableIngredientObject {
public:
    static void Describe(Engine::Class<MeltingIngredientObject>& type);

    void OnStepChange() override;

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnTap() override;
    void OnAllIngredientTapped() override;

    virtual bool CheckAllPartsAnimationDone(const std::string& animationName) const;
    virtual void OnAllPartsFell();
    virtual void AttachAnimationsToSpecialIngredient();
    virtual void ExitOnPrevious();
    // The one of the latest tap. None if there are more taps than pieces.
    Engine::ClipPlayer* GetTappedPiece() const;

    std::vector<Engine::Ref<Engine::ClipPlayer>> m_FallingAnimations; // in the order in which they fall

private:
    void StopUntappedPieces();

    std::string m_FallingAnimationName, m_FellIdleAnimationName; // the second one loops
    bool m_IsGreyScale = false;
    Sounds m_SequentialTappedSFX;

    bool m_CheckForAllPartsFell = false;
};

// The same for what stays whole. It is in the bowl from the first tap on; what lies there has a hidden twin of each
// piece, of the same name, which takes its place when it has landed.
class NonMeltingTappableIngredientObject : public MeltingIngredientObject {
protected:
    void OnUpdate() override;
    void OnTap() override;
    bool CheckAllPartsAnimationDone(const std::string& animationName) const override;
    void AttachAnimationsToSpecialIngredient() override {}
    virtual void AttachAnimationToSpecialIngredient(Engine::ClipPlayer& piece);

private:
    std::vector<Engine::Ref<Engine::ClipPlayer>> m_CurrentlyFallingAnimation;
};
