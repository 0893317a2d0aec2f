#pragma once
// The screen on which the step's dessert is cut: it hands the chosen knife to the dessert's slicing sequence, and ends
// when that is done.

#include "recipes/screens/RecipeStepView.h"
#include "steps/cutting/SlicingRecipeStep.h"

class CuttingTool;
class SlicingSequence;

class SlicingStepView : public RecipeStepView<SlicingRecipeStep> {
public:
    static void Describe(Engine::Class<SlicingStepView>& type);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void LoadStep() override;
    void OnDisplayCompleted() override;
    void InitAppliance(ApplianceTool* appliance) override;
    void OnStepStarted() override;
    virtual void OnSequenceFinished();
    void OnStepChanged() override;
    void OnQuit() override;
    void OnDestroyed() override;

private:
    // The dessert may outlive this screen; the knife must not go with it.
    void TakeKnifeBack();

    Engine::Ref<Engine::Transform> m_DessertAnchor;
    Engine::Ref<RecipeItem> m_Sliceable;
    Engine::Ref<SlicingSequence> m_SlicingSequence;
    Engine::Ref<CuttingTool> m_CuttingTool;
};
