#pragma once
// The screen on which dough is rolled flat. It stages dough and pin for the scene's controller, lets the pin be heard,
// and leads on by itself.

#include "recipes/screens/RecipeStepView.h"
#include "steps/dough/DoughRecipeSteps.h"

class RollableDough;
class RollingController;
class RollingPin;
namespace Engine {
class AudioClip;
}

class RollingDoughStepView : public RecipeStepView<RollingDoughRecipeStep> {
public:
    static void Describe(Engine::Class<RollingDoughStepView>& type);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStepViewLoaded(const Parameters& parameters) override;
    void InitAppliance(ApplianceTool* appliance) override;
    void OnNextStep() override;
    void OnDestroyed() override;

    virtual void PlayRollSFX();
    virtual void StopRollSFX();
    virtual void RemoveRollSFX();

private:
    Engine::Ref<RollingController> m_RollingController;
    std::shared_ptr<Engine::AudioClip> m_SFXRollStart, m_SFXRollLoop, m_SFXRollEnd;
    Engine::Ref<RollableDough> m_Dough;
    Engine::Ref<RollingPin> m_Pin;
};
