#pragma once
// The screens on which butter is rubbed over a mould or a frying plate. They end by themselves when it is greased.

#include "steps/canvases/RevealingStepView.h"

class GreaseStepView : public RevealingStepView {
public:
    static void Describe(Engine::Class<GreaseStepView>& type);

protected:
    bool Accepts(const RecipeStep& step) const override { return dynamic_cast<const GreaseRecipeStep*>(&step); }
    void OnItemDisplayStarted() override;
    void OnStepStarted() override;
    void LoadAndPlaceButtons() override {}
    void OnRevealingCompleted() override;

private:
    float m_MeltDuration = 0.3f; // seconds in which the rest of the butter goes
};

// What is greased stands still, on the appliance that the player chose earlier.
class FryGreaseRecipeStepView : public GreaseStepView {
public:
    static void Describe(Engine::Class<FryGreaseRecipeStepView>& type);

protected:
    bool Accepts(const RecipeStep& step) const override { return dynamic_cast<const FryGreaseRecipeStep*>(&step); }
    void OnStepViewLoaded(const Parameters& parameters) override;
    void OnDisplayCompleted() override;
    void InitAppliance(ApplianceTool* appliance) override;

private:
    void StageBackgroundTool();

    std::vector<std::shared_ptr<Engine::AudioClip>> m_RandomSFX; // when all has arrived
    Engine::Ref<ApplianceTool> m_BackgroundTool;
};
