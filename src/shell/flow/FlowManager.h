#pragma once
// Leads the player from screen to screen. Whoever wants to move on names an action of the flow graph; the views shown
// lie on a stack, the full screen below, popups above it. One for the whole game, made by its module at the start.

#include "core/singletons/SingletonComponent.h"
#include "engine/base/Callback.h"
#include "engine/graphics/device/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "shell/flow/FlowGraph.h"

#include <deque>

namespace Engine {
class Template;
} // namespace Engine

class LoadingScreen;
class View;

class FlowManager : public SingletonComponent<FlowManager> {
public:
    static constexpr const char* FLOW_ACTION_CLOSE = "CLOSE";
    using OnViewDisplayed = Engine::Callback<>;
    using BackButtonPressed = Engine::Callback<>;
    using OrientationChanged = Engine::Callback<Engine::Orientation>;
    using Parameters = Engine::Table;

    static void Describe(Engine::Class<FlowManager>& type);

    // The graph is read anew, unless path is empty.
    void Initialize(std::string_view path, std::string_view initialViewKey);
    void SetLoadingScreenTemplate(std::shared_ptr<Engine::Template> screen) { m_LoadingTemplate = std::move(screen); }
    void SetOverlayTemplate(std::shared_ptr<Engine::Template> overlay) { m_OverlayTemplate = std::move(overlay); }
    LoadingScreen* GetLoadingScreen() const;
    // One that is there already is destroyed.
    void SetLoadingScreen(LoadingScreen* screen);
    Engine::Event<> OnLoadingScreenShown, OnLoadingScreenHidden;
    // Whether touches are switched off during every change. At first they are.
    bool IsIgnoringTouches() const { return m_IsIgnoringTouches; }
    void SetIgnoringTouches(bool isIgnoring) { m_IsIgnoringTouches = isIgnoring; }

    // Shows the first view.
    void Launch();
    // Starts anew with this graph and view, and goes on from there by the action, if one is named. The views that are
    // shown go first, without their closing sequences, or they are left by a plain change.
    void LaunchWithAction(std::string_view path, std::string_view initialViewKey, bool clearViews,
                          OnViewDisplayed onViewDisplayed, std::string_view actionOnLoaded,
                          const Parameters& actionParameters = {});
    // The same as Launch with the view that this scene holds. Any scene but the start scene is loaded anew through its
    // view.
    void LaunchFromScene(Engine::Scene& scene);

    // True when the change has begun. During another one it is refused, or kept for later if the graph says so.
    // The callback comes when the view is open; never if the way there failed. A view that is loaded singly takes the
    // place of all other scenes.
    bool TriggerAction(std::string_view actionKey, const Parameters& parameters = {},
                       OnViewDisplayed onViewDisplayed = {}, Engine::LoadMode loadingMode = Engine::LoadMode::Additive);
    bool IsBusy() const;
    // Whether there is an action of this key for everyone, and the view that it leads to has its scene.
    bool IsActionPossible(std::string_view actionKey) const;

    View* CurrentView() const;
    std::shared_ptr<const ViewNode> CurrentViewNode() const;
    bool IsViewOnTheStack(std::string_view viewKey) const;
    bool IsPopupOpen() const { return m_ViewStack.size() > 1; }
    const std::string& LastActiveViewKey() const { return m_LastActiveViewKey; }
    const std::string& LastUsedActionKey() const { return m_LastUsedActionKey; }

    // Views report the ends of their sequences here, each exactly once.
    void OnViewClosedOrFocusLost(const Parameters& parameters);
    void OnViewOpenedOrFocusGained();

    // What the back key does on views without a default action. A new one takes the place of the old: whoever sets it
    // gives the old one back when its screen goes.
    const BackButtonPressed& OnBackButtonPressed() const { return m_OnBackButtonPressed; }
    void SetOnBackButtonPressed(BackButtonPressed pressed) { m_OnBackButtonPressed = std::move(pressed); }
    bool IsAndroidBackButtonEnabled() const { return m_IsAndroidBackButtonEnabled; }
    void SetAndroidBackButtonEnabled(bool isEnabled) { m_IsAndroidBackButtonEnabled = isEnabled; }
    void OnAndroidBackButton();
    void OnAppleTVBackButton(); // a remote's key knows only the default action
    void ShowExitPrompt();

    // Told when the phone says that it was turned. A new one takes the place of the old.
    const OrientationChanged& OnOrientationChanged() const { return m_OnOrientationChanged; }
    void SetOnOrientationChanged(OrientationChanged changed) { m_OnOrientationChanged = std::move(changed); }
    void OnOrientationChange(const std::string& message);

    void Initialize() override;

protected:
    void OnUpdate() override;
    void OnDestroyed() override;

private:
    using ActionPointer = std::shared_ptr<const ActionNode>;
    struct StackedView {
        Engine::Ref<View> view;
        bool hasOverlay = false; // it was opened as a popup that darkens what lies behind it
    };
    struct QueuedAction {
        std::string key;
        Parameters parameters;
        OnViewDisplayed onViewDisplayed;
        Engine::LoadMode loadingMode;
        std::shared_ptr<const ViewNode> viewNode; // whose action it is; none for one that every view knows
    };

    void Queue(std::string_view actionKey, const Parameters& parameters, const OnViewDisplayed& onViewDisplayed,
               Engine::LoadMode loadingMode);
    bool CanReach(const ActionNode& action) const;
    size_t CountViewsThatStay(const ActionNode& action) const;
    void LeaveViews(const ActionNode& action, const Parameters& parameters);
    void StartSequence(View& view, void (View::*start)(const Parameters&), const Parameters& parameters);

    void Display(ActionPointer action, const Parameters& parameters);
    Engine::Routine DisplayView(ActionPointer action, Parameters parameters);
    Engine::Routine ChangeViews(ActionPointer action, Parameters parameters);
    Engine::Routine LoadView(std::shared_ptr<const ViewNode> node, ActionPointer action, Parameters parameters);
    Engine::Routine ReturnToLastView();
    Parameters TellLoaded(const Parameters& parameters);
    Parameters GetViewParameters(const Parameters& parameters) const;
    static void AddParameter(Parameters& parameters, std::string_view key, const Engine::Value& newValue);
    void Complete();

    void PopView();
    void DestroyViewsToPop();
    Engine::Routine ReleaseMemory();
    void CheckForQueuedActions();

    void ShowLoading(const Parameters& flowParameters);
    Engine::Routine HideLoadingScreen();
    void RefreshOverlay(const ActionNode* action, const ViewNode* viewNode);

    void SetTouchesHandled(bool areHandled);
    bool AreTouchesHandled() const;
    void SendAppToBackground();
    void CloseTopView() { TriggerAction(FLOW_ACTION_CLOSE); }
    Engine::Routine LaunchAfter(std::shared_ptr<Engine::AsyncOperation> unloading);
    Engine::Routine ExitAfterDelay();

    FlowGraph m_Graph;
    FlowGraph::Settings m_Settings;
    std::string m_InitialViewKey;
    std::string m_LastActiveViewKey, m_LastUsedActionKey;
    bool m_HasShownFallbackView = false;

    std::vector<StackedView> m_ViewStack;  // the full screen first
    std::vector<StackedView> m_ViewsToPop; // off the stack; their scenes go at the end of the change
    std::vector<std::shared_ptr<Engine::AsyncOperation>> m_Unloading;

    // The change in progress.
    bool m_IsTriggeringAction = false;
    bool m_IsLoading = false;
    bool m_IsUncovering = false; // the view is there, but the loading screen has yet to go
    int m_NbClosingViews = 0;
    int m_NbOpeningViews = 0;
    enum class Arrival { New, Uncovered, AlreadyThere } m_Arrival = Arrival::New; // how the top view got there
    Engine::Ref<Engine::Scene> m_NewScene; // until its view knows that it is there
    ActionPointer m_CurrentActionNode;
    Engine::LoadMode m_CurrentLoadSceneMode = Engine::LoadMode::Additive;
    OnViewDisplayed m_CurrentOnViewDisplayed;
    std::shared_ptr<const ViewNode> m_ViewNodeOnActionTriggered;
    std::deque<QueuedAction> m_QueuedActions;

    std::shared_ptr<Engine::Template> m_LoadingTemplate, m_OverlayTemplate;
    Engine::Ref<LoadingScreen> m_LoadingScreen;
    bool m_IsLoadingScreenShown = false;
    Engine::Ref<Engine::SceneObject> m_OverlayInstance;

    bool m_IsAndroidBackButtonEnabled = true;
    BackButtonPressed m_OnBackButtonPressed;
    OrientationChanged m_OnOrientationChanged;
    bool m_IsIgnoringTouches = true;
};
