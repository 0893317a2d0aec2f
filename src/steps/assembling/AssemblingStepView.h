/*
 * Ties the life of a step to a list of controllers. The list is filled on loading, and its size is
 * the goal for the count. The virtual hooks for events, reset and hint let a derived screen change
 * one part without the rest.
 */
#pragma once
// The screen on which a dish is closed. It wakes the dish's controllers of the step's type, and leads on as soon as
// each has its layer in place.

#include "recipes/screens/RecipeStepView.h"
#include "recipes/screens/SceneSetup.h"
#include "steps/assembling/AssemblingRecipeStep.h"

#include <memory>

class AssembleController;
class HintAnimation;
namespace Engine {
class AudioClip;
}

class AssembleSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<AssembleSceneSetup>& type);

    // The scene must set the anchor, for it is dereferenced here; Describe marks it as needed.
    Engine::Transform& DessertAnchor() const { return *m_DessertAnchor; }

private:
    Engine::Ref<Engine::Transform> m_DessertAnchor;
};

class AssemblingStepView : public RecipeStepView<AssemblingRecipeStep> {
public:
    static void Describe(Engine::Class<AssemblingStepView>& type);
    static constexpr const char* EVENT_ASSEMBLE_COMPLETE = "ASSEMBLE_COMPLETE";

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void LoadStep() override;
    void StartOpeningSequence() override;
    void OnDisplayCompleted() override;
    void OnApplicationPause(bool isPaused) override;
    virtual void OnAssembleControllerAssembling();
    virtual void OnAssembleControllerAssembled();
    void OnPreviousStep() override;

    virtual void ResetAssembling();
    virtual void SetAssembleControllersActive(bool isActive);
    virtual void SetHintActive(bool isActive);

private:
    Engine::Routine LeadOn();

    Engine::Ref<HintAnimation> m_Hint;
    std::shared_ptr<Engine::AudioClip> m_AssembledSFX;

    // Null if the recipe has no such dish; then the list below stays empty.
    Engine::Ref<RecipeItem> m_Dessert;
    std::vector<Engine::Ref<AssembleController>> m_AssembleControllers;
    // ASSEMBLED events since loading or the last reset.
    size_t m_AssembledCount = 0;
};
