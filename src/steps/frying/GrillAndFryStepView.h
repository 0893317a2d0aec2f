#pragma once
// The screen of the grill: the food is carried over it, pressed down with the tongs until a side is done, flipped,
// pressed again and carried back. It keeps the time on the grill, and tells the movement controller when the food goes
// down or up; what the controller reports moves it on. Food that is held too long burns, and all begins anew.

#include "steps/frying/FlippingStepView.h"
#include "steps/frying/GrillAndFryRecipeStep.h"
#include "techniques/frying/GrillAndFryMovementController.h"

class GrillAndFrySceneSetup;
class GrillAndFryTongs;
class GrillAppliance;
class IGrillingItem;

class GrillAndFryStepView : public FlippingStepView {
public:
    static void Describe(Engine::Class<GrillAndFryStepView>& type);

    enum class eGrillState {
        DRAG_ITEM_ON_GRILL = 0,
        GRILLING,
        COOKED,
        FLIPPING,
        FLIPPED,
        DRAG_ITEM_ON_PLATE,
        FAILING,
        IDLE_ABOVE_GRILL,
        STOPPED_GRILLING
    };
    static constexpr float OVERGRILL_THRESHOLD = 0.95f;
    static constexpr const char* GRILL_SFX_TAG = "Grill";
    static constexpr const char* EVENT_APPLIANCE_CHOOSEN = "APPLIANCE_CHOOSEN";
    static constexpr const char* EVENT_ITEM_PLACED_ABOVE_GRILL = "ITEM_PLACED_ABOVE_GRILL";
    static constexpr const char* EVENT_ITEM_PLACED_ON_GRILL = "ITEM_PLACED_ON_GRILL";
    static constexpr const char* EVENT_SIDE_COOKED = "SIDE_COOKED";
    static constexpr const char* EVENT_ITEM_FLIPPED = "ITEM_FLIPPED";
    static constexpr const char* EVENT_GRILLING_FAILED = "GRILLING_FAILED";

    eGrillState GrillState() const { return m_GrillState; }
    float GetCompletionRatio() const { return m_GrillingTimeElapsed / GetRecipeStep()->GrillDuration(); }

    void OnNotify(ISubject& subject, const Engine::Value& args) override;
    bool PlayPromptVO(std::string_view promptVOKey) override;

protected:
    bool Accepts(const RecipeStep& step) const override { return dynamic_cast<const GrillAndFryRecipeStep*>(&step); }
    void OnCreated() override;
    void LoadStep() override;
    void InitAppliance(ApplianceTool* appliance) override;
    virtual void SetSelectedTool();
    void OnStepStarted() override;
    void Reset() override;

    void OnUpdate() override;
    virtual void UpdateCompletionRatio();
    virtual void UpdateTongs();
    virtual void ResetElapsedGrillingTime() { m_GrillingTimeElapsed = m_PreviousGrillingTimeElapsed = 0.0f; }

    virtual void OnPlacedAboveGrill();
    virtual void OnPlacedOnGrill();
    virtual void OnRemovedFromGrill();
    virtual void OnFlipStarted();
    virtual void OnFlipped();
    virtual void OnDraggingToPlate();
    virtual void OnFailure();

    void StartClosingSequence() override;
    void OnDestroyed() override;

    virtual void EnableCrankHintAndPrompt(bool enable);
    virtual void EnableDragToGrillHintAndPrompt(bool enable);
    virtual void EnableDragToPlateHintAndPrompt(bool enable);
    virtual void EnablePressDownHintAndPrompt(bool enable);
    virtual void EnableReleaseToFlipHintAndPrompt(bool enable);
    virtual void EnableReleaseToDragToPlateHintAndPrompt(bool enable);
    virtual void StopAllHints();
    virtual void PlayGrillSFX();
    virtual void StopGrillSFX();

    GrillAndFryRecipeStep* GetRecipeStep() const { return static_cast<GrillAndFryRecipeStep*>(GetStep()); }
    GrillAndFrySceneSetup& CustomSceneSetup() const;

private:
    using eMovementState = GrillAndFryMovementController::eMovementState;

    void StageGrill();
    void OnMovement(GrillAndFryMovementController::eTouchControllerEvent event);
    void Move(eMovementState state); // unless it is on that way already
    bool IsSideCooked() const;
    bool HasFlipsLeft() const;
    bool AreTongsPressing() const;
    IGrillingItem* GetFood() const;
    Engine::Routine PutFoodBack();

    Engine::Ref<GrillAndFryMovementController> m_GrillAndFryMovementController;
    Clip m_SFXGrill, m_SFXOverCook, m_SFXFlip, m_SFXPutDown;
    Clip m_SFXCooked; // says that it is time to let go

    eGrillState m_GrillState = eGrillState::DRAG_ITEM_ON_GRILL;
    Engine::Ref<GrillAppliance> m_SelectedTool;
    Engine::Ref<RecipeItem> m_GrilledItem, m_GreaseItem;
    Engine::Ref<GrillAndFryTongs> m_GrillingTongs;
    float m_GrillingTimeElapsed = 0.0f;
    float m_PreviousGrillingTimeElapsed = 0.0f; // the longest that this side has had
    bool m_IsSizzling = false;
};
