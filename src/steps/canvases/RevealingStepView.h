#pragma once
// The screen on which the player paints a covering onto a dish, with a tool in his hand, until enough of it is covered.
// Greasing and icing derive from it. The canvases belong to the dish; tool and buttons belong to the screen.

#include "steps/canvases/CanvasStepView.h"
#include "steps/canvases/RevealingRecipeStep.h"

class ApplianceButton;
class InterpolationAnimation;
class RevealingCanvas;
class RevealingSceneSetup;
class RevealingTool;

class RevealingStepView : public CanvasStepView {
public:
    static void Describe(Engine::Class<RevealingStepView>& type);

    static constexpr float PADDING_BETWEEN_BUTTONS = 50.0f;
    static constexpr float BUTTON_PLACEMENT_DURATION = 1.0f;

    RevealingStepView() : CanvasStepView("Revealing") {}

    void OnNotify(ISubject& subject, const Engine::Value& args) override;
    void OnItemTouchTap(ItemContainer& container) override;

protected:
    // --- The screen's life

    bool Accepts(const RecipeStep& step) const override { return dynamic_cast<const RevealingRecipeStep*>(&step); }
    void OnStepViewLoaded(const Parameters& parameters) override;
    void OnItemDisplayStarted() override;
    void InitAppliance(ApplianceTool* appliance) override;
    void OnStepStarted() override;
    void OnPreviousStep() override;
    void OnStepChanged() override;
    void OnDestroyed() override;

    // --- Canvases

    virtual void FindCanvas();
    virtual void ClearCanvas();
    virtual void GenerateCheckpoints();
    virtual void SetCanvasEnabled(bool isEnabled);
    virtual void StartCanvasHint();
    virtual void StopCanvasHint(bool force);
    virtual void SetCanvasColor(ScrollDataItem& scrollDataItem) {}
    // The canvases take the tool's brush.
    virtual void SetRevealingMode();

    // --- Tools

    virtual void PlaceTool();
    virtual void LoadAndPlaceButtons();
    virtual void SetTool(std::string_view applianceName);
    virtual void SetRevealingToolExitPath();

    // --- Painting

    void SetPaintingHeard(bool isHeard) override;
    virtual void OnCanvasTouched(RevealingCanvas& canvas) {}
    virtual void OnCanvasTouchEnded(RevealingCanvas& canvas);
    virtual void EvaluateColors(RevealingCanvas& canvas);
    virtual void CheckCompletion();
    virtual void OnRevealingCompleted(); // once

    RevealingRecipeStep* GetRecipeStep() const { return static_cast<RevealingRecipeStep*>(GetStep()); }
    RevealingSceneSetup* CustomSceneSetup() const;

    std::vector<Engine::Ref<RevealingCanvas>> m_Canvas;
    std::string m_CurrentRevealColor; // the id that each stroke adds to the step
    Engine::Ref<RevealingTool> m_RevealingTool;
    Engine::Ref<RecipeItem> m_TargetItem;

private:
    bool CanBePainted() const;
    void PlaceButton(ApplianceButton& button, int index, int count);
    void MarkSelectedButton();
    void PointAtWhatIsBare();

    float m_YButtonPhoneOffset = 135.0f;
    float m_PaddingBetweenButtonPhone = 100.0f;
    Engine::Vector3 m_PhoneButtonScale{0.8f, 0.8f, 1.0f};
    bool m_ScaleButtonsForPhone = true;
    float m_PercentageConsideredColorUsed = 0.0f; // above 0: a colour counts by its share, not by its strokes

    std::vector<Engine::Ref<ApplianceButton>> m_ApplianceButtons;
    std::vector<Engine::Ref<InterpolationAnimation>> m_ApplianceButtonAnimations;
    std::vector<Engine::Vector2> m_BarePlaces; // kept so that no stroke asks for memory
    bool m_IsCompleted = false;
};
