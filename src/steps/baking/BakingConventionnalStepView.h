#pragma once
// The screen of an oven with a timer: first its knob from near by, which the player turns; then the whole oven, in
// which the step's item bakes. It ends by itself when the oven has cooled down.

#include "core/timing/Timer.h"
#include "recipes/screens/RecipeStepView.h"
#include "steps/baking/BakingConventionnalRecipeStep.h"

#include <optional>

class BakingConventionnalSceneSetup;
class IBakingItem;
class OvenConventionnal;
class OvenConventionnalCloseUp;

class BakingConventionnalStepView : public RecipeStepView<BakingConventionnalRecipeStep> {
public:
    static void Describe(Engine::Class<BakingConventionnalStepView>& type);

    enum class eZoomView { ZOOM_OUT = 0, ZOOM_IN = 1, NONE = 2 };
    static constexpr const char* EVENT_APPLIANCE_CHOOSEN = "APPLIANCE_CHOOSEN";

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void LoadStep() override;
    void InitAppliance(ApplianceTool* appliance) override;
    virtual void SetSelectedOven();
    virtual void SetSelectedOvenCloseUp();
    virtual void SetTimer();
    void OnStepStarted() override;

    virtual void OnTimerSet();
    void OnUpdate() override;
    virtual void OnBakingTimeOut();
    virtual void OnOvenCooldownEnded() { OnStepFinish(); }
    void OnStepFinish() override;
    void OnViewClosed() override;

    BakingConventionnalSceneSetup* CustomSceneSetup() const;

private:
    void Init();
    void DisplayView(eZoomView view);
    // It stays where it was until the knob hides it.
    void SetDessert();
    void PutDessertIntoOven();
    IBakingItem* GetBakingItem() const;

    Engine::Ref<Engine::SceneObject> m_ZoomInView, m_ZoomOutView;
    float m_BakeDurationFactor = 0.2f; // real seconds for each one on the knob

    std::optional<Timer> m_BakingTimer;
    Engine::Ref<RecipeItem> m_Dessert;
    Engine::Ref<OvenConventionnal> m_SelectedOven;
    Engine::Ref<OvenConventionnalCloseUp> m_SelectedOvenCloseUp;
    eZoomView m_CurrentZoomView = eZoomView::NONE;
};
