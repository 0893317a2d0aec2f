#pragma once
// The screen of the cutting board. Turn by turn a food is chosen from the tray and cut; then the board carries it off,
// and its pieces shower into the bowl if there is one. It ends with Next, or when enough was cut.

#include "input/trays/ITrayListener.h"
#include "recipes/screens/RecipeStepView.h"
#include "steps/cutting/IngredientCuttingRecipeStep.h"

class Bowl;
class CuttingTool;
class DroppableIngredient;
class HintAnimation;
class IngredientCuttingSceneSetup;
class InterpolationAnimation;
class SlicingSequence;
namespace Engine {
class AudioClip;
}

class IngredientCuttingStepView : public RecipeStepView<IngredientCuttingRecipeStep>, public ITrayListener {
public:
    static void Describe(Engine::Class<IngredientCuttingStepView>& type);

    enum class eCuttingIngredientState {
        NONE = 0,
        CHOOSING_INGREDIENT = 1,
        TRANSITION_TO_CUTTING = 2, // the empty board comes back
        CUTTABLE_GOING_OUT = 3,
        CUTTING = 4,
        MOVE_TOOL_TO_ANCHOR = 5,
        DROPPING = 6,
        SLIDING = 7,
        EXIT = 8
    };
    // For its listener.
    static constexpr const char* EVENT_ITEM_ADDED = "ON_ITEM_ADDED";
    static constexpr const char* EVENT_INGREDIENT_SELECTED = "INGREDIENT_SELECTED";
    static constexpr const char* EVENT_SLICING = "ON_SLICING";
    static constexpr const char* EVENT_FRUIT_DROPPED = "FRUIT_DROPPED";

    void OnItemTouchTap(ItemContainer& container) override;
    void OnItemTouchDrag(ItemContainer& container) override {}
    void OnItemTouchDrop(ItemContainer& container) override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    // --- The screen's life

    void OnCreated() override;
    void LoadStep() override;
    void LoadTray() override;
    void StartOpeningSequence() override;
    void OnViewOpened() override;
    void OnStepStarted() override;
    void Reset() override;
    void OnDestroyed() override;

    // --- A turn, in its order

    virtual void UpdateToNextState();
    virtual void OnStateChanged(eCuttingIngredientState previousState);

    virtual void StartChooseIngredientSequence();
    virtual void CreateCuttableIngredient(const std::string& ingredient);
    virtual SlicingSequence* LoadCuttableIngredient(const std::string& ingredient);
    virtual void OnIngredientCreated();
    // The knife is chosen only once the first food lies there; the step has started long before.
    void InitAppliance(ApplianceTool* appliance) override;
    virtual void StartCuttingSequence();
    virtual void MoveToolBackToAnchor();
    virtual void OnToolBackToAnchor(Engine::SceneObject& cuttingTool);

    virtual void CuttablesGoingOut();
    void SlideIngredient();
    virtual void OnCuttingBoardHidden();
    virtual void OnBowlDisplayed() { UpdateToNextState(); }
    virtual void DropIngredientIntoBowl();
    virtual DroppableIngredient* LoadDroppable(const std::string& ingredient);
    virtual void OnDropCompleted();
    virtual void AddIngredient();
    virtual bool MaxIngredientReached() const;
    virtual void TransitionToCutting();

    // --- Going back

    virtual void RemoveIngredientsFromBowl();
    virtual void RemoveIngredientsFromRecipe();

    IngredientCuttingSceneSetup* CustomSceneSetup() const;

private:
    eCuttingIngredientState GetNextState() const;
    Bowl* FindBowl() const;
    void ClearBoard();

    Engine::Ref<HintAnimation> m_ChooseHint; // while the tray is the only way on
    std::shared_ptr<Engine::AudioClip> m_DropSFX;

    eCuttingIngredientState m_CurrentState = eCuttingIngredientState::NONE;
    bool m_CurrentIngredientChosen = false;
    std::string m_CurrentIngredient;
    Engine::Ref<CuttingTool> m_CuttingTool;
    Engine::Ref<RecipeItem> m_CuttingBoard;
    Engine::Ref<SlicingSequence> m_CuttingSequence; // the food on the board
    Engine::Ref<Bowl> m_Bowl;
    Engine::Ref<DroppableIngredient> m_DroppableIngredient;
    Engine::Ref<InterpolationAnimation> m_CurrentAnimation; // of the knife
};

// On a phone it prefers the foods that were made for small screens.
class TavrinIngredientCuttingStepView : public IngredientCuttingStepView {
public:
    static void Describe(Engine::Class<TavrinIngredientCuttingStepView>& type);

protected:
    SlicingSequence* LoadCuttableIngredient(const std::string& ingredient) override;
};
