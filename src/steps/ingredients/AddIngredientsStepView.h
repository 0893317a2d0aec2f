#pragma once
// The screen on which the step's ingredients stand beside the bowl, a prop for each, until the player has put them all
// in. It makes and owns the props, chooses what the friend prompts for, and ends the step by itself.

#include "cooking/ingredients/AddIngredientsRecipeStep.h"
#include "cooking/ingredients/IngredientObject.h"
#include "recipes/screens/RecipeStepView.h"
#include "recipes/screens/SceneSetup.h"

class DragHintAnimation;

class AddIngredientsSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<AddIngredientsSceneSetup>& type);

    Engine::Ref<Engine::Transform> m_BowlAnchor;
    bool m_SlideBowlInOut = true;
    std::vector<Engine::Ref<Engine::Transform>> m_IngredientAnchors; // in the order of the props
};

class AddIngredientsStepView : public RecipeStepView<AddIngredientsRecipeStep> {
public:
    static void Describe(Engine::Class<AddIngredientsStepView>& type);

    Bowl* BowlInView() const { return m_Bowl.Get(); }
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    // --- The screen's life

    void OnCreated() override;
    void LoadStep() override;
    void StartOpeningSequence() override;
    void OnDisplayCompleted() override;
    void OnStepStarted() override;
    void OnApplicationFocus(bool hasFocus) override;
    void StartClosingSequence() override;
    void OnDestroyed() override;
    void Reset() override;

    // --- Its props

    virtual void CreateIngredientFromXml(const RecipeIngredient& entry);
    // One for each unit; they share the amount.
    virtual void UnitIngredientPositioner(const std::shared_ptr<RecipeIngredient>& amount);
    // Asleep. None if it has no template.
    virtual IngredientObject* LoadIngredients(const std::shared_ptr<RecipeIngredient>& amount, bool isDynamic = false);
    virtual void LoadIngredientFromParameters();
    virtual void SetupIngredient(IngredientObject& prop, bool isDynamic);
    void RegisterAt(IngredientObject& prop, size_t anchorIndex);

    virtual void InitIngredients();
    virtual void SetIngredientsActive(bool isActive);
    // For a prop that is made to: to the bowl without a finger.
    void SendToBowl(IngredientObject& prop);
    virtual void OnIngredientEvent(IngredientObject& prop, IngredientObject::eIngredientObjectEvent event);
    virtual void OnUniqueIngredientObjectDragged(IngredientObject& prop);
    virtual void OnIngredientAnimationOver(IngredientObject& prop);
    virtual bool AllIngredientsAdded() const;
    // The hand shows the way of the first prop that waits.
    void HintAtNextIngredient();

    // --- Going back

    virtual void RemoveIngredientsFromBowl();
    virtual void RemoveParameterIngredients();

    AddIngredientsSceneSetup* CustomSceneSetup() const {
        return dynamic_cast<AddIngredientsSceneSetup*>(GetSceneSetup());
    }

    static constexpr std::string_view AddingPrompt = "ADDING";
    void Prompt(std::string_view key); // from now on, the lines that the recipe has for it

    Engine::Ref<Bowl> m_Bowl; // the step's, unless one is set before it loads
    bool m_RegisterBowlAsRecipeItem = true;
    std::vector<Engine::Ref<IngredientObject>> m_IngredientObjects;

private:
    enum class Phase { Staging, Waiting, Adding };

    void FindBowl();
    const RecipeIngredient* FindHandedOver() const;
    void OnIngredientReleased(const IngredientObject& prop);

    bool m_DisplayIngredientOnRight = true;
    float m_ItemAnimationVelocity = 850.0f;
    Engine::Ref<DragHintAnimation> m_DragHint;

    size_t m_IngredientsHidden = 0;
    Engine::Ref<IngredientObject> m_UniqueSelectedIngredientObject; // while it is handled the others wait
    Phase m_Phase = Phase::Staging;
};
