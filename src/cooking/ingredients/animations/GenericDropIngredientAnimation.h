#pragma once
// A show of the prop's own clips alone: turn in, shake, turn back. A turn that has begun is never broken off.

#include "cooking/ingredients/animations/IngredientAnimation.h"

class GenericDropIngredientAnimation : public IngredientAnimation {
public:
    void StartAnimation() override { UpdateToNextState(eAddIngredientState::PREPARE_ADDING); }
    void StopAnimation() override {
        if (m_CurrentState == eAddIngredientState::ADDING) StartNextAnimation();
    }
    void StartNextAnimation() override {
        if (m_CurrentState == eAddIngredientState::ADDING) UpdateToNextState(eAddIngredientState::BACK_TO_IDLE);
    }
};
