#pragma once
// The screen on which the player fills the glass at the slush machine. The machine of the earlier steps slides in, the
// scene's playable one takes its place, and the step ends a moment after the glass is full.

#include "recipes/screens/RecipeStepListener.h"
#include "recipes/screens/RecipeStepView.h"
#include "recipes/screens/SceneSetup.h"
#include "steps/slush/SlushRecipeSteps.h"

class SlushBowl;
class SlushMachineBowl;
class SlushMachineController;

class SlushPouringSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<SlushPouringSceneSetup>& type);

    Engine::Ref<Engine::Transform> m_GlassAnchor;
};

// The step has nothing to tell it.
class SlushPouringStepListener : public RecipeStepListener {};

class SlushPouringStepView : public RecipeStepView<SlushPouringRecipeStep> {
public:
    static void Describe(Engine::Class<SlushPouringStepView>& type);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStepViewLoaded(const Parameters& parameters) override;
    void OnDisplayCompleted() override;
    void OnNextStep() override;

private:
    Engine::Routine OnGlassFull();

    Engine::Ref<SlushMachineController> m_SlushMachineController; // asleep, and among the subjects
    Engine::Ref<Engine::Transform> m_SlushMachineAnchor;
    float m_TimeBeforeGoingToNextStep = 1.5f;

    Engine::Ref<SlushBowl> m_SlushBowl;
    Engine::Ref<SlushMachineBowl> m_SlushMachineBowl;
    StoppableRoutine m_Ending;
};
