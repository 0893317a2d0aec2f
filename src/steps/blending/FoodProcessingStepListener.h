#pragma once
// The friend tells how the chosen blender works, warns a little later not to overdo it, and comforts the player when
// the lid has flown.

#include "recipes/screens/RecipeStepListener.h"

class FoodProcessingStepListener : public RecipeStepListener {
public:
    void OnRecipeStepEvent(BaseRecipeStepView& stepView, std::string_view eventName,
                           const Engine::Value& parameter) override;

protected:
    void OnUpdate() override;
    void OnDisabled() override { DisarmWarning(); }

private:
    // It is said when the friend has been silent for a moment.
    void ArmWarning();
    void DisarmWarning();
    void OnQueuedVOsEnded();

    bool m_OnReset = false;       // the lid has flown before
    float m_TimeToWarning = 0.0f; // 0 while none is due
};
