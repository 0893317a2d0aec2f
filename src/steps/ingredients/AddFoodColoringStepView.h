#pragma once
// The screen on which a bottle of colouring hovers above the bowl and is tapped drop by drop. The bowl holds one colour
// at a time: the first drop of each choice begins anew. It makes and owns the bottles.

#include "input/trays/ITrayListener.h"
#include "recipes/screens/RecipeStepView.h"
#include "steps/ingredients/AddFoodColoringRecipeStep.h"

class Bowl;
class FoodColoringIngredientObject;
class HintAnimation;
namespace Engine {
class AudioClip;
}

class AddFoodColoringStepView : public RecipeStepView<AddFoodColoringRecipeStep>, public ITrayListener {
public:
    static void Describe(Engine::Class<AddFoodColoringStepView>& type);

    FoodColoringIngredientObject* SelectedFoodColoringIngredient() const {
        return m_SelectedFoodColoringIngredient.Get();
    }

    void OnItemTouchTap(ItemContainer& container) override;
    void OnItemTouchDrag(ItemContainer& container) override {}
    void OnItemTouchDrop(ItemContainer& container) override { OnItemTouchTap(container); }
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void LoadStep() override;
    void LoadTray() override;
    void OnStepStarted() override;
    void OnUpdate() override;
    void OnStepFinish() override;
    void StartClosingSequence() override;
    void Reset() override;

    virtual void OnIngredientDisplayed();
    virtual void OnIngredientHidden(FoodColoringIngredientObject& bottle) { UnloadSelectedItem(bottle); }
    virtual void UnloadSelectedItem(FoodColoringIngredientObject& bottle);
    // One drop of the bottle's colour.
    virtual void AddFoodColoring();
    virtual void ClearColoring();

private:
    void FindBowl();
    void LoadFoodColoringObject(const std::string& id);
    void PutBottleAway();
    void BeginAnew();
    void Spread(float drops);

    void ShowChoice(bool isShown);

    Engine::Ref<Engine::Transform> m_BowlAnchor;
    Engine::Ref<HintAnimation> m_ChooseHint; // at the colours, until there is a bottle
    bool m_DisplayIngredientOnRight = true;
    std::vector<std::shared_ptr<Engine::AudioClip>> m_RandomDropsSFX;

    Engine::Ref<Bowl> m_Bowl;
    Engine::Ref<FoodColoringIngredientObject> m_SelectedFoodColoringIngredient;

    std::string m_SpreadingColor; // of the drops that have landed
    float m_DropsToSpread = 0.0f; // they colour the bowl little by little
    float m_TimeToSpread = 0.0f;
    bool m_WillBeginAnew = false; // since a colour was chosen
    Engine::OrderedMap<float> m_FormerColoring;
    float m_FormerShare = 0.0f; // of it that is still there
};
