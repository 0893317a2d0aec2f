#pragma once
// The screen of an oven with bellows: it fits the step's item into the oven that was chosen, begins anew behind a flash
// when the fire got too hot, and leads on when the oven has celebrated.

#include "recipes/screens/RecipeStepView.h"
#include "steps/baking/BakingRusticRecipeStep.h"

class Flash;
class OvenRustic;

class BakingRusticStepView : public RecipeStepView<BakingRusticRecipeStep> {
public:
    static void Describe(Engine::Class<BakingRusticStepView>& type);

    static constexpr float WAIT_TIME_BEFORE_SHOWING_RESET_BUTTON = 1.0f;
    static constexpr float DESSERT_RESCALING_THRESHOLD = 0.9f; // of the oven's space
    static constexpr const char* EVENT_OVEN_HEATING = "OVEN_HEATING";
    static constexpr const char* EVENT_OVEN_TAP = "OVEN_TAP";
    static constexpr const char* EVENT_OVEN_IMMEDIATE_FAIL = "OVEN_IMMEDIATE_FAIL";
    static constexpr const char* EVENT_OVEN_IMMEDIATE_SUCCESS = "OVEN_IMMEDIATE_SUCCESS";
    static constexpr const char* EVENT_OVEN_FAIL = "OVEN_FAIL";
    static constexpr const char* EVENT_OVEN_SUCCESS = "OVEN_SUCCESS";

    OvenRustic* SelectedOven() const { return m_SelectedOven.Get(); }
    void OnViewLoaded(const Parameters& parameters) override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    virtual void LoadDessert();
    void OnDisplayCompleted() override;
    void InitAppliance(ApplianceTool* appliance) override;
    virtual void SetDessert();
    virtual void RescaleDessert();
    void OnStepStarted() override;

    void OnUpdate() override;
    virtual void OnFail();
    virtual void StartReset();
    void Reset() override;

    virtual void OnSuccess();
    void StartClosingSequence() override;
    void OnHideCompleted() override;

    Engine::Ref<RecipeItem> m_Dessert;

private:
    void TakeDessertOut();

    Engine::Ref<Flash> m_FlashAnimation;

    Engine::Ref<OvenRustic> m_SelectedOven;
    float m_ResetTimer = 0.0f; // seconds until the flash; 0 while none is due
    bool m_HeatEventSent = false;
};
