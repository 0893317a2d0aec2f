#pragma once
// The screen on which the dish is eaten, as often as the player likes: a photo of what can be eaten takes its place,
// and the eating canvas bites it away. The screens for drinking derive from it.

#include "recipes/screens/RecipeStepView.h"
#include "steps/serving/EatRecipeStep.h"

class CanvasEvaluation;
class EatingCanvas;
class EatSceneSetup;
namespace Engine {
class Texture;
}

class EatStepView : public RecipeStepView<EatRecipeStep> {
public:
    static void Describe(Engine::Class<EatStepView>& type);

    static constexpr float FADE_OUT_TIME = 0.5f;
    static constexpr float WAIT_TIME_BEFORE_SHOWING_RESET_BUTTON = 1.0f;
    static constexpr const char* EATABLE_LAYER = "Eatable";
    static constexpr const char* FACE_LAYER = "Face";

    void OnNotify(ISubject& subject, const Engine::Value& args) override;
    bool PlayPromptVO(std::string_view promptVOKey) override;

protected:
    // --- In the order of its life

    void OnCreated() override;
    void OnStepViewLoaded(const Parameters& parameters) override;
    void LoadStep() override;
    void StartOpeningSequence() override;
    virtual void RegisterRecipeItemWithSceneSetup();
    void OnDisplayCompleted() override;
    void OnUpdate() override;
    // What lies on the dish and can't be eaten fades away.
    virtual void SetNonEatableAlpha(float alpha);
    virtual void OnFadeOutCompleted() { m_ShouldInitialize = true; }
    // Has the photo taken; the step opens when that is done.
    virtual void Initialize();
    // A whole dish again.
    virtual void ResetCanvas(bool generateCheckpoints);
    void OnStepStarted() override;
    virtual void OnEatingCompleted();
    virtual void ShowResetButton();
    virtual void HideResetButton();
    void OnStepChanged() override;
    void OnPreviousStep() override;
    void Reset() override;
    void OnDestroyed() override;

    virtual float GetNearestRendererPositionFromCamera() const;
    EatSceneSetup* CustomSceneSetup() const;

    Engine::Ref<EatingCanvas> m_Canvas;
    Engine::Ref<UIButton> m_ResetButton;
    Engine::Ref<RecipeItem> m_RecipeItem;
    float m_ResetTimer = 0.0f; // until the reset button comes

private:
    void UpdateFadeOut();
    void UpdatePhoto();
    void PointAtFood();
    void ColorCrumbs();
    void OnBite();

    Engine::Ref<Engine::SceneObject> m_EatHint;
    Engine::Ref<Engine::SceneObject> m_EatableParent; // the real food, for which the canvas stands in
    std::shared_ptr<Engine::Texture> m_EatableTexture;
    Engine::Ref<CanvasEvaluation> m_CanvasEvaluation;
    float m_FadeOutTimer = 0.0f;
    bool m_ShouldInitialize = false;
    bool m_IsWaitingForPhoto = false;
};
