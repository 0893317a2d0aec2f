#pragma once
// The screen on which food is soaked: the movement controller leads, and the screen follows its reports with hints,
// splashes and the looks of the food. It ends when the food is back on its plate.

#include "steps/frying/DipAndFlipRecipeStep.h"
#include "steps/frying/FlippingStepView.h"
#include "techniques/frying/DipAndFlipMovementController.h"

class DipAndFlipBowl;
class DipAndFlipSceneSetup;
class IDipAndFlipItem;

class DipAndFlipStepView : public FlippingStepView {
public:
    static void Describe(Engine::Class<DipAndFlipStepView>& type);
    // After each dip, also the last.
    static constexpr const char* EVENT_READY_TO_FLIP = "FRENCH_TOAST_READY_TO_FLIP";

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    bool Accepts(const RecipeStep& step) const override { return dynamic_cast<const DipAndFlipRecipeStep*>(&step); }
    void LoadStep() override;
    void OnStepStarted() override;

    virtual void OnMovedToDippingBowl();
    virtual void OnMovedFromDippingBowl();
    virtual void OnStartFlip();
    virtual void OnFlipped();

    void OnStepFinish() override;
    void Reset() override;

    virtual void EnableDragToAnchorHint(bool enable);
    virtual void EnableDragToPlateHint(bool enable);
    virtual void EnableFlipHint(bool enable);
    virtual void StopAllHints();

    DipAndFlipRecipeStep* GetRecipeStep() const { return static_cast<DipAndFlipRecipeStep*>(GetStep()); }
    DipAndFlipSceneSetup& CustomSceneSetup() const;

private:
    void OnMovement(DipAndFlipMovementController::eTouchControllerEvent event);
    IDipAndFlipItem* GetFood() const;

    Engine::Ref<DipAndFlipMovementController> m_DipAndFlipMovementController;
    Clip m_DipSFX, m_FlipSFX, m_PutDownSFX;

    Engine::Ref<RecipeItem> m_DippingItem;
    Engine::Ref<DipAndFlipBowl> m_DippingBowl;
    int m_DipCount = 0;
};
