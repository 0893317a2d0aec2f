#pragma once
// A shaker: each tap is one shake of its particle animation, and the next one counts only when that is over.

#include "cooking/ingredients/TappableIngredientObject.h"

class TappableParticleIngredientObject : public TappableIngredientObject {
public:
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnIngredientTapped() override;
    void OnAllIngredientTapped() override;
    void OnIngredientsAdded() override;

private:
    bool m_TapEnabled = true;
};
