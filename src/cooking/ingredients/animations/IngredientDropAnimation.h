#pragma once
// The ingredient itself falls to the bottom of the bowl and fades, once. It needs no clips.

#include "cooking/ingredients/animations/IngredientAnimation.h"
#include "engine/base/Math.h"

class IngredientDropAnimation : public IngredientAnimation {
public:
    static void Describe(Engine::Class<IngredientDropAnimation>& type);

    void StartAnimation() override { UpdateToNextState(eAddIngredientState::ADDING); }

protected:
    void OnUpdate() override;
    void OnAddAnimationStarted() override;
    void OnAddAnimationEnded() override;
    virtual void UpdateDrop();

private:
    float m_DropSpeed = 0.0f;           // units a second
    float m_FadeDropPourcentage = 0.0f; // the share of the way from which it fades
    float m_DropOffset = 0.0f;          // above the bottom
    float m_DropTime = 0.0f, m_CurrentTime = 0.0f;
    Engine::Vector3 m_TargetPosition, m_StartDropPosition;
    Sprites m_Sprites;
};
