#pragma once
// The screen on which the player chooses a cutter, carries it to the dough and pushes it down, zone after zone. The
// recipe keeps the chosen shape.

#include "core/timing/InterpolationAnimation.h"
#include "input/gestures/DragPace.h"
#include "input/gestures/TapHop.h"
#include "recipes/screens/RecipeStepView.h"
#include "steps/dough/DoughRecipeSteps.h"

class CutDoughSceneSetup;
class CuttableDough;
class CutZone;
class DoughCutterTool;
class TouchController;
namespace Engine {
class AudioClip;
}

class CutDoughStepView : public RecipeStepView<CutDoughRecipeStep> {
public:
    static void Describe(Engine::Class<CutDoughStepView>& type);

    enum class eCutDoughState {
        IDLE = 0,
        DRAGGING = 1,
        MOVING_TO_TOP_ANCHOR = 2,
        WAITING_FOR_ACTION = 3, // raised over its zone
        MOVING_TO_BOTTOM_ANCHOR = 4,
        MOVING_BACK_TO_START = 5,
        MOVING_TO_NEXT_CUT_ZONE = 6
    };

    static constexpr float TWEEN_SPEED = 400.0f; // units a second
    static constexpr const char* TELEMETRY_SELECTED_CUTTER = "SELECTED_CUTTER";

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStepViewLoaded(const Parameters& parameters) override;
    void OnStepStarted() override;
    void OnUpdate() override;
    virtual void PlayCutDoughSFX();
    void OnStepFinish() override;

private:
    void PlaceCutters(const CutDoughSceneSetup& setup);
    void SetToolsActive(bool status, const TouchController* exempt = nullptr);
    CutZone& GetCutZone() const { return *m_ZonesToCut.front(); }
    void ChooseNearestZone();

    // --- Under the finger

    void OnTouchBegan(TouchController& cutter);
    // Where it is let go, or slows down.
    void DropOnDough();
    void OnTouchMoved();
    // A cutter that was only tapped hops; one that is raised dips.
    void OnTouchEnd();
    bool IsInDraggingZone() const;
    bool IsAtSwipingPoint() const;
    void OnDraggedInsideZone();
    void OnSwipedInsideZone();

    // --- By itself

    // The finger loses it.
    void Glide(eCutDoughState state, Engine::Vector3 target, Engine::Callback<Engine::SceneObject&> onArrived,
               InterpolationAnimation::EaseInOutType ease = InterpolationAnimation::EaseInOutType::Quad);
    void MoveBackToStart(Engine::SceneObject& cutter);
    void Rise(Engine::SceneObject& cutter);
    void OnMovedBackToStart(Engine::SceneObject& cutter);
    void OnMoveToTopAnchor(Engine::SceneObject& cutter);
    void OnMoveToBottomAnchor(Engine::SceneObject& cutter);
    void OnMoveBackToTopAnchor(Engine::SceneObject& cutter);

    std::vector<std::shared_ptr<Engine::AudioClip>> m_SFXCutDough; // one for each cut; the last for all that follow
    eCutDoughState m_CurrentState = eCutDoughState::IDLE;
    Engine::Ref<CuttableDough> m_Dessert;
    std::vector<Engine::Ref<TouchController>> m_Tools;
    Engine::Ref<TouchController> m_SelectedTool;
    Engine::Ref<DoughCutterTool> m_DoughCutterTool;
    Engine::Vector3 m_ToolStartPosition;
    DragPace m_Pace;
    std::vector<Engine::Ref<CutZone>> m_ZonesToCut; // the next one first
    size_t m_NumberOfCuts = 0;
    TapHop m_TapHop; // on the same cutter, at the same place
};
