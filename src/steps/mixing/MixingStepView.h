#pragma once
// The screen on which a bowl is stirred. It stages bowl and tool and leaves the rest to the bowl's controller. There is
// no arrow: letting go of the tool when all is mixed leads on.

#include "cooking/tools/MixingEvent.h"
#include "recipes/screens/RecipeStepView.h"
#include "steps/mixing/MixingRecipeStep.h"

class Bowl;
class MixingSceneSetup;
class MixingTool;
class MixingToolController;

class MixingStepView : public RecipeStepView<MixingRecipeStep> {
public:
    // For its listener, with an eMixingEvent, and with how much is mixed.
    static constexpr const char* MIXING_EVENT = "MIXING_EVENT";
    static constexpr const char* MIXING_RATIO_CHANGED_EVENT = "MIXING_RATIO_CHANGED_EVENT";

    MixingToolController* GetMixingToolController() const { return m_MixingToolController.Get(); }

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void LoadStep() override;
    void StartOpeningSequence() override;
    void OnDisplayCompleted() override;
    void InitAppliance(ApplianceTool* appliance) override;
    // The tool has slid in.
    virtual void InitMixing(MixingTool& tool);
    virtual void ResetMixing();
    void OnApplicationPause(bool isPaused) override;

    void OnPreviousStep() override;
    // First the tool leaves the bowl.
    void StartClosingSequence() override;
    virtual void OnToolRemoved();
    void OnHideCompleted() override;
    virtual void UnloadMixingTool();
    void OnDestroyed() override;

    MixingSceneSetup* CustomSceneSetup() const;

private:
    void OnMixingEvent(eMixingEvent event);
    void ShowEggs();

    Engine::Ref<Bowl> m_Bowl;
    Engine::Ref<MixingTool> m_MixingTool;
    Engine::Ref<MixingToolController> m_MixingToolController; // none if the bowl can't be stirred
    bool m_HasShownCheckmark = false;                         // in this attempt
};
