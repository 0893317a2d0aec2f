#pragma once
// The screen on which each choice in the tray becomes a prop. The tray stays closed until that one has been added and
// has left.

#include "input/trays/ITrayListener.h"
#include "steps/ingredients/AddIngredientsStepView.h"

class AddDynamicIngredientsRecipeStep;
class HintAnimation;

class AddDynamicIngredientsStepView : public AddIngredientsStepView, public ITrayListener {
public:
    static void Describe(Engine::Class<AddDynamicIngredientsStepView>& type);

    void OnItemTouchTap(ItemContainer& container) override;
    void OnItemTouchDrag(ItemContainer& container) override {}
    void OnItemTouchDrop(ItemContainer& container) override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    bool Accepts(const RecipeStep& step) const override;
    void LoadTray() override;
    void OnStepStarted() override;
    void OnIngredientAnimationOver(IngredientObject& prop) override;

    virtual void ShowTray();
    virtual void HideTray();
    virtual void GenerateIngredient(const RecipeIngredient& amount);
    virtual void OnItemGeneration();
    virtual void OnIngredientDisplayed();
    virtual void OnIngredientHidden();
    virtual void UnloadSelectedItem();

private:
    const AddDynamicIngredientsRecipeStep& GetDynamicStep() const;

    Engine::Ref<HintAnimation> m_ChooseHint; // while the tray is the only way on
    Engine::Ref<IngredientObject> m_SelectedIngredientObject;
};
