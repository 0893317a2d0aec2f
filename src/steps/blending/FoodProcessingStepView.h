#pragma once
// Blending that may end with a jar full of ice water. Its listener hears which appliance has come.

#include "steps/blending/BlendStepView.h"

class FoodProcessingStepView : public BlendStepView {
public:
    static constexpr const char* ReadyEvent = "READY_TO_PULSE"; // with the blender

protected:
    bool Accepts(const RecipeStep& step) const override;
    void OnStepViewLoaded(const Parameters& parameters) override;
    void InitAppliance(ApplianceTool* appliance) override;
    void OnSuccess() override;
};
