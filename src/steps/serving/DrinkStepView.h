#pragma once
// The screen on which the step's glass is drunk, <Drink>: its level falls while a straw is held, and a button fills it
// again. What can be eaten on it is eaten as on the screen that it derives from.

#include "steps/serving/EatStepView.h"

class DynamicMixture;
class GlassBowl;
class HintAnimation;
class TouchableObject;
namespace Engine {
class AudioClip;
class Renderer;
} // namespace Engine

class DrinkRecipeStep : public EatRecipeStep {
public:
    void Check(StepCheck& check) const override;

    // The glass as it was served: whoever comes back to the step finds it so again.
    float ServedRatio() const { return m_ServedRatio; }
    void SetServedRatio(float ratio) { m_ServedRatio = ratio; }

private:
    float m_ServedRatio = 0.0f;
};

class DrinkStepView : public EatStepView {
public:
    static void Describe(Engine::Class<DrinkStepView>& type);

    static constexpr float RATIO_FOR_ICING_TO_DISSAPEAR = 0.25f;
    static constexpr float RATIO_TO_CONSIDER_FINISHED = 0.05f;
    static constexpr float NORMAL_DRINKING_SPEED = 0.35f; // glasses a second
    static constexpr const char* DRINK_OBJECT_TAG = "Drinkable";

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    using Sound = std::shared_ptr<Engine::AudioClip>;

    bool Accepts(const RecipeStep& step) const override { return dynamic_cast<const DrinkRecipeStep*>(&step); }
    // Raises std::bad_cast if the step's bowl is no glass with a level.
    void LoadStep() override;
    void RegisterRecipeItemWithSceneSetup() override;
    void OnStepStarted() override;
    void OnUpdate() override;

    virtual void OnDrinkingElementTouched();
    virtual void OnDrinkingElementReleased();
    virtual void Drink(); // one frame's worth
    virtual void OnDrinkingFinished();
    virtual void ResetDrink();
    void StopDrinkingSound();

    void OnEatingCompleted() override;
    void ShowResetButton() override;
    void OnNextStep() override;
    void OnPreviousStep() override;
    void OnStepChanged() override;
    void OnDestroyed() override;

    float m_DrinkSpeed = NORMAL_DRINKING_SPEED;
    float m_TimeDrinking = 0.1f; // it goes on so long after the finger has left
    Engine::Ref<DynamicMixture> m_Mixture;
    bool m_IsDrinking = false, m_DrinkIsFinished = false;

private:
    void FillGlass();
    void SetIcingAlpha(float alpha);

    Sound m_LoopSFXStart, m_LoopSFXLoop, m_LoopSFXEnd; // silent without the loop
    Sound m_SlurpSFX;
    Engine::Ref<HintAnimation> m_DrinkHint;

    Engine::Ref<GlassBowl> m_Glass;
    std::vector<Engine::Ref<Engine::Renderer>> m_IcingRenderers;
    std::vector<Engine::Ref<TouchableObject>> m_Drinkables;
    float m_StartRatio = 1.0f;
    float m_TimeLeftDrinking = 0.0f;
    bool m_SlurpSFXPlayed = false;
};
