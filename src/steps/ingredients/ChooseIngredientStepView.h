#pragma once
// The screen on which a few ingredients stand side by side. The first one that is touched stays on the screen for the
// next step, and the step is over at once. It makes the props, and owns all but that one.

#include "recipes/screens/RecipeStepView.h"
#include "recipes/screens/SceneSetup.h"
#include "steps/ingredients/ChooseIngredientRecipeStep.h"

class Bowl;
class HintAnimation;
class IngredientObject;
namespace Engine {
class AudioClip;
}

class ChooseIngredientSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<ChooseIngredientSceneSetup>& type);

    std::vector<Engine::Ref<Engine::Transform>> m_IngredientAnchors; // one for each, in their order
    Engine::Ref<Engine::Transform> m_BowlAnchor;
};

class ChooseIngredientStepView : public RecipeStepView<ChooseIngredientRecipeStep> {
public:
    static void Describe(Engine::Class<ChooseIngredientStepView>& type);

    static constexpr float ITEM_ANIMATION_VELOCITY = 850.0f;

    Bowl* BowlInView() const { return m_Bowl.Get(); }
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void LoadStep() override;
    void StartOpeningSequence() override;
    void OnStepStarted() override;
    void OnNextStep() override;
    void OnViewClosed() override;
    void OnDestroyed() override;
    void Reset() override;

    virtual void CreateIngredient(const RecipeIngredient& amount);
    // A button lies on each prop.
    virtual void CreateSelectors();
    virtual void OnLoadSelectionButtons(); // takes them away
    virtual void PrepareChoosenIngredient();

    ChooseIngredientSceneSetup* CustomSceneSetup() const {
        return dynamic_cast<ChooseIngredientSceneSetup*>(GetSceneSetup());
    }

private:
    void StartHint();
    bool m_DisplayIngredientOnRight = true;
    Engine::Ref<HintAnimation> m_Hint;
    std::shared_ptr<Engine::AudioClip> m_ChoiceSFX;

    Engine::Ref<Bowl> m_Bowl;
    std::vector<Engine::Ref<IngredientObject>> m_IngredientObjects;
    std::vector<Engine::Ref<UIButton>> m_UIButtons;
    Engine::Ref<IngredientObject> m_ChoosenIngredient;
};
