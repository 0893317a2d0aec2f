#pragma once
// The screen of an oven with bellows: it fits the step's item into the oven that was chosen, begins anew behind a flash
// when the fire got too hot, and leads on when the oven has celebrated.

#include "steps/baking/BakingRusticRecipeStep.h"
#include "steps/baking/ChamberStepView.h"

class OvenRustic;

class BakingRusticStepView : public ChamberStepView {
public:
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
    bool Accepts(const RecipeStep& step) const override { return dynamic_cast<const BakingRusticRecipeStep*>(&step); }
    virtual void LoadDessert();
    void InitAppliance(ApplianceTool* appliance) override;
    virtual void SetDessert();
    float ChooseFactor(float forWidth, float forHeight) const override { return std::min(forWidth, forHeight); }

    virtual void OnFail() { OnGameLost(EVENT_OVEN_FAIL); }
    void Reset() override;
    virtual void OnSuccess();

private:
    Engine::Ref<OvenRustic> m_SelectedOven;
};
