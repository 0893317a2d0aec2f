#pragma once
// A step's screen that knows its kind of step. Families derive from it.

#include "recipes/run/RecipeStep.h"
#include "recipes/screens/BaseRecipeStepView.h"

template <class T = RecipeStep>
class RecipeStepView : public BaseRecipeStepView {
protected:
    T* GetRecipeStep() const { return static_cast<T*>(GetStep()); }
    bool Accepts(const RecipeStep& step) const override { return dynamic_cast<const T*>(&step); }
};
