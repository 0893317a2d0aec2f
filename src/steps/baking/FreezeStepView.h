#pragma once
// The steps in which an item is chilled. In <Freeze> a freezer's button is held, and the item is tagged "TargetItem";
// <FreezeRustic> is the step of the oven with bellows, played with an ice box.

#include "steps/baking/BakingRusticStepView.h"

class Freezer;

class FreezeRecipeStep : public RecipeStep {
public:
    static constexpr const char* DEFAULT_TARGET_TAG = "TargetItem";

    void Check(StepCheck& check) const override;
};

class FreezeStepView : public ChamberStepView {
public:
    static constexpr const char* EVENT_FREEZER_FREEZING = "FREEZER_FREEZING";
    static constexpr const char* EVENT_FREEZER_FAIL = "FREEZER_FAIL";
    static constexpr const char* EVENT_FREEZER_SUCCESS = "FREEZER_SUCCESS";

    Freezer* SelectedFreezer() const;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    bool Accepts(const RecipeStep& step) const override { return dynamic_cast<const FreezeRecipeStep*>(&step); }
    void OnStepViewLoaded(const Parameters& parameters) override;
    void InitAppliance(ApplianceTool* appliance) override;
    virtual void SetDessert();
    // The height only counts for what isn't too wide.
    float ChooseFactor(float forWidth, float forHeight) const override {
        return forWidth < 1.0f ? forWidth : forHeight;
    }

    virtual void OnFail() { OnGameLost(EVENT_FREEZER_FAIL); }
    void Reset() override;
    virtual void OnSuccess();

private:
    Engine::Ref<Freezer> m_SelectedFreezer;
};

class FreezeRusticRecipeStep : public BakingRusticRecipeStep {};

class FreezeRusticStepView : public BakingRusticStepView {
public:
    static constexpr const char* EVENT_FREEZE_SUCCESS = "FREEZE_SUCCESS";
    static constexpr const char* EVENT_FREEZE_FAIL = "FREEZE_FAIL";

    void OnNotify(ISubject& subject, const Engine::Value& args) override;
};
