#pragma once
// The screen of a recipe's step, whatever its kind: brings its things onto the screen, lets the friend speak, waits for
// the player, celebrates, and leads on. Families of steps derive from RecipeStepView, which knows the kind of their
// step.

#include "core/pause/StoppableRoutine.h"
#include "recipes/run/RecipeAction.h"
#include "shell/flow/View.h"

class ApplianceTool;
class ConfettiMaker;
class ISpecialOrder;
class Recipe;
class RecipeItem;
class RecipeStep;
class RecipeStepListener;
class SceneSetup;
class StepItemPositionner;
class TrayController;
class UIButton;

class BaseRecipeStepView : public View {
public:
    static void Describe(Engine::Class<BaseRecipeStepView>& type);

    enum class eStepState {
        LOADING = 0,
        PLAYING = 1,
        STEP_CLOSING = 2, // done; the farewell is still to come
        GOING_TO_PREVIOUS = 3,
        GOING_TO_NEXT = 4,
        EXITING = 5
    };
    enum class eButtonId { NEXT_STEP = 100 };
    // What its observers are told beside the view's own news.
    enum class eStepEvent { SET_UP, APPLIANCE_CHOSEN, DONE, ITEMS_LEAVE };

    static constexpr const char* SPECIAL_ORDER_TEMPLATE_PATH = "Templates/GameScene/SpecialOrders/SpecialOrderHint";
    static constexpr const char* APPLIANCE_MENU_ACTION = "OPEN_APPLIANCE_MENU";
    static constexpr const char* TELEMETRY_STEP_STARTED_KEY = "STARTED";
    static constexpr const char* TELEMETRY_ADDED_INGREDIENT_KEY = "ADDED_INGREDIENT";
    static constexpr const char* TELEMETRY_SELECTED_APPLIANCE_KEY = "SELECTED_APPLIANCE";
    static constexpr const char* TELEMETRY_ALL_SELECTED_INGREDIENTS = "ALL_SELECTED_INGREDIENTS";
    static constexpr const char* TELEMETRY_STEP_FINISHED_KEY = "FINISHED";
    static constexpr const char* MORE_APPS_INGAME_LOCATION = "InGame";
    static constexpr float CONFETTI_DURATION = 4.0f;

    eStepState StepState() const { return m_StepState; }
    RecipeStep* GetStep() const { return m_RecipeStep.Get(); } // none until the screen has loaded
    SceneSetup* GetSceneSetup() const;                         // the one that the step wants
    bool IsPreviousViewMainMenu() const { return m_FromView == "MAIN_MENU"; }

    void OnViewLoaded(const Parameters& parameters) override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

    // --- For the family and its listener

    // The player may go on, or no longer.
    virtual void ShowNextButton();
    virtual void HideNextButton();
    // What the player puts in, or takes out.
    virtual void AddItem(std::string_view item, float quantity);
    void RemoveItem(std::string_view item, float quantity);
    virtual void ClearAddedItems();
    // False if the step has no line under this key.
    virtual bool PlayCustomVO(std::string_view customVOKey);
    virtual bool PlayPromptVO(std::string_view promptVOKey);
    virtual void PausePrompt() { m_CurrentTimeRemainingToPlayVOPrompt = 0.0f; }
    virtual void ResumePrompt();

protected:
    // --- The screen's life, in the order in which it comes

    void OnCreated() override;
    // Families call it first, then register their items.
    virtual void OnStepViewLoaded(const Parameters& parameters);
    // A step of another kind means that the flow graph leads to the wrong scene.
    virtual bool Accepts(const RecipeStep& step) const = 0;
    virtual void DeactivateUnusedComponentForStep();
    virtual void LoadStep();
    virtual void LoadTray();
    virtual void InitTray();
    virtual void LoadSceneSetups();
    // An item stays on the screen if the next step, or the one before, uses it as well.
    virtual void RegisterRecipeItem(RecipeItem& item, Engine::Vector3 displayPosition, Engine::Vector3 displayScale,
                                    bool fromLeftSide, bool shouldMove);
    virtual void UnregisterRecipeItem(RecipeItem& item);
    // What an appliance is for waits on the table while the player chooses one. Without a choice it stays out of sight.
    void ShowWhileChoosing(RecipeItem& item);

    void StartOpeningSequence() override;
    virtual void OnItemDisplayStarted();
    virtual void OnDisplayCompleted();
    void OnViewOpened() override;
    virtual void LoadApplianceMenu();
    virtual ApplianceTool* LoadApplianceTool(std::string_view applianceName);
    // Families set it up, then call the base.
    virtual void InitAppliance(ApplianceTool* appliance);
    virtual void OnStepStarted();
    void OnUpdate() override;

    void StartFocusLosingSequence() override;
    void OnFocusLost() override;
    void OnFocusGain() override;

    // The player is done, or the family finds so.
    virtual void OnStepFinish();
    virtual void OnOutro();
    virtual void OnNextStep();
    virtual void OnPreviousStep();
    virtual void OnQuit();
    virtual void OnStepChanged();
    void StartClosingSequence() override;
    virtual void PlayConfetti();
    // The celebration is over: items may leave.
    virtual void OnPayoffEnded();
    virtual void OnHideCompleted();
    void OnViewClosed() override;
    void OnDestroyed() override;

    // --- On the way

    virtual void Reset();
    virtual void DestroyPersistantIngredients();
    virtual void BeginPausePanelStep(bool showPauseButton);
    virtual void ExecuteActions(RecipeAction::eActionTime actionTime);
    virtual void ExecuteAction(const RecipeAction& action);
    void SendEvent(std::string_view eventName, const Engine::Value& parameter = {});
    // At once, or as soon as this screen is on top and no change is under way.
    void OpenPopup(std::string_view actionKey, const Parameters& parameters, float delay = 0.0f);

    virtual void SetupVOAnimation();
    virtual void PlayIntroVOs();
    virtual void PlayOutroVOs();
    virtual void OnOutroVOsEnded();
    void OnTrayOpened();

    virtual void UpdateSpecialOrderRequests();
    virtual void UpdateSpecialOrderStatus();
    virtual void DisplaySpecialOrderHint(ISpecialOrder& order);
    virtual void OnSpecialOrderHintHidden();

    TrayController* GetTray() const { return m_TrayController.Get(); }
    StepItemPositionner* GetItemPositionner() const { return m_ItemPositionner.Get(); }
    UIButton* GetNextButton() const { return m_NextButton.Get(); }
    // For screens that leave in a way of their own: the state decides how they close.
    void SetStepState(eStepState state) { m_StepState = state; }

    bool m_LoadApplianceOnViewOpened = true;
    float m_Timer = 0.0f; // since the confetti began

private:
    ISpecialOrder* FindOrderOfStep() const;
    void OnStepLoaded();
    bool IsRunLoaded() const;
    bool CanLeave() const;
    Engine::Routine LeaveWhenFree();
    void Leave();
    Engine::Routine OpenPopupWhenFree(std::string actionKey, Parameters parameters, float delay);
    void UpdateConfetti();
    void UpdatePrompt();
    bool PlayNextButtonPrompt(std::string_view currentPrompt);

    Engine::Ref<UIButton> m_NextButton;
    Engine::Ref<RecipeStepListener> m_RecipeStepListener;
    bool m_DisplayVOAnimation = true;
    std::vector<Engine::Ref<SceneSetup>> m_SceneSetups;
    Engine::Ref<Engine::Transform> m_WaitingPlace; // for what waits until its appliance is chosen
    float m_ChoiceDelay = 0.0f;                    // a dish that has just come out is looked at first

    Engine::Ref<TrayController> m_TrayController;
    Engine::Ref<StepItemPositionner> m_ItemPositionner;
    float m_CurrentTimeRemainingToPlayVOPrompt = 0.0f; // 0 while no prompt is due
    Engine::Ref<RecipeStep> m_RecipeStep;
    Engine::Ref<Recipe> m_Run; // the one that this screen belongs to
    Engine::Ref<Engine::SceneObject> m_SpecialOrderHint;
    std::string m_FromView;
    eStepState m_StepState = eStepState::LOADING;
    Engine::Ref<ConfettiMaker> m_Confetti;
    bool m_IsPlayingConfetti = false;
    bool m_HasPlayedConfetti = false;
    bool m_HasPayoffEnded = false;
    bool m_PlayingOutroVOs = false;
    std::vector<std::string> m_AllSelectedIngredients;
    StoppableRoutine m_WaitingForFlowCoroutine;
    int m_PromptCounter = 0;
};
