/*
 * Keeps a stack of views and moves between them by the actions of a flow graph. TriggerAction
 * checks the action and asks the present view, and LeaveViews lets views end what they do. The
 * last report starts DisplayView, a routine that changes the stack, loads what is needed and opens
 * the view or gives it focus. The report after that ends in Complete, which calls whoever waited
 * and turns touches on. IsBusy joins the flags and counters of these steps, and while it is true a
 * new action is queued or dropped.
 */
#include "shell/flow/FlowManager.h"

#include "engine/app/Application.h"
#include "engine/base/Allocations.h"
#include "engine/base/AsyncOperation.h"
#include "engine/base/Log.h"
#include "engine/base/Probes.h"
#include "engine/base/Threads.h"
#include "engine/canvas/EventSystem.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/input/Input.h"
#include "engine/phone/Java.h"
#include "engine/scene/Transform.h"
#include "graphics/effects/Afterimage.h"
#include "input/touch/TouchManager.h"
#include "shell/cameras/CameraManager.h"
#include "shell/flow/DialogBuilder.h"
#include "shell/flow/LoadingScreen.h"
#include "shell/flow/Veil.h"
#include "shell/flow/View.h"

#include <algorithm>

using Engine::Log;
using Engine::Scenes;

// What goes wrong at the end of a change must not keep the player from going on.
template <class Call>
static void Try(const std::string& who, const Call& call) {
    try {
        call();
    } catch (...) {
        Log::CurrentException(who);
    }
}

// --- Start

void FlowManager::Describe(Engine::Class<FlowManager>& type) {
    type.Base<SubjectObserver>().Method("OnOrientationChange", &FlowManager::OnOrientationChange);
}

void FlowManager::Initialize() {
    SingletonComponent::Initialize();
    // Scripted runs wait for a screen by its key, and touch it right away.
    Engine::Probes::Register("view", this, [this]() -> std::string {
        return CurrentView() && !IsBusy() && AreTouchesHandled() ? CurrentView()->Key() : "";
    });
}

void FlowManager::OnDestroyed() {
    SingletonComponent::OnDestroyed();
    StopAllRoutines();
}

// An empty argument leaves what was there: with a path alone the initial key stays, with a key
// alone the graph does.
void FlowManager::Initialize(std::string_view path, std::string_view initialViewKey) {
    if (!path.empty()) {
        m_Graph = FlowGraph::Load(path, m_Settings);
        m_IsTriggeringAction = false;
        // Display refuses to start while this is set, so the launch that follows a new graph isn't
        // held up.
        m_IsLoading = false;
    }
    if (!initialViewKey.empty()) m_InitialViewKey = initialViewKey;
}

void FlowManager::Launch() {
    // Goes straight to Display: no view is asked or closed first, and the node has neither a key
    // nor parameters.
    if (m_Graph.FindView(m_InitialViewKey)) return Display(std::make_shared<ActionNode>(m_InitialViewKey), {});
    // Nothing could ever be shown.
    Engine::Application::Fail(
        m_InitialViewKey.empty()
            ? "Cannot launch flow. m_InitialViewKey is null/empty. Was Initialize() called?"
            : Engine::Text::Format("Cannot launch flow. There is no view '{0}'.", m_InitialViewKey));
}

void FlowManager::LaunchWithAction(std::string_view path, std::string_view initialViewKey, bool clearViews,
                                   OnViewDisplayed onViewDisplayed, std::string_view actionOnLoaded,
                                   const Parameters& actionParameters) {
    Initialize(path, initialViewKey);
    if (clearViews) {
        // Done before Launch, so that ChangeViews finds an empty stack and none of the former
        // views can stay.
        while (!m_ViewStack.empty())
            PopView();
        DestroyViewsToPop();
        RefreshOverlay(nullptr, nullptr);
    }
    // Runs in Complete, once the first view is open and nothing is busy any more, so the action
    // can set out at once unless onViewDisplayed has already started another.
    m_CurrentOnViewDisplayed = {this, [=, this, action = std::string(actionOnLoaded)] {
                                    onViewDisplayed();
                                    if (!action.empty()) TriggerAction(action, actionParameters);
                                }};
    Launch();
    if (!IsBusy()) m_CurrentOnViewDisplayed = nullptr; // nothing was launched
}

void FlowManager::LaunchFromScene(Engine::Scene& scene) {
    if (scene.GetName() == Scenes::GetNameByIndex(0)) {
        Launch();
        return;
    }
    const std::string key = m_Graph.GetViewKeyForSceneName(scene.GetName());
    if (key.empty()) {
        Log::Warning("The scene '{0}' belongs to no view; it stays as it is.", scene.GetName());
        return;
    }
    m_InitialViewKey = key;
    // LoadView loads the scene afresh and finds it by its name, so the one that is open has to be
    // gone first.
    StartRoutine(LaunchAfter(Scenes::Unload(scene)));
}

Engine::Routine FlowManager::LaunchAfter(std::shared_ptr<Engine::AsyncOperation> unloading) {
    co_await unloading;
    Launch();
}

// --- What is shown

bool FlowManager::IsBusy() const {
    // The first two flags cover the way until the new view is loaded, the third the time in which
    // the loading screen goes, and the counters the views' own closing and opening.
    return m_IsTriggeringAction || m_IsLoading || m_IsUncovering || m_NbClosingViews > 0 || m_NbOpeningViews > 0;
}

bool FlowManager::IsActionPossible(std::string_view actionKey) const {
    // Asks only for the actions that all views share, not for those of the present view.
    const ActionPointer action = m_Graph.FindAction(actionKey);
    const auto target = action ? m_Graph.FindView(action->View) : nullptr;
    return target && Scenes::Exists(target->Name);
}

View* FlowManager::CurrentView() const {
    return m_ViewStack.empty() ? nullptr : m_ViewStack.back().view.Get();
}

std::shared_ptr<const ViewNode> FlowManager::CurrentViewNode() const {
    return CurrentView() ? m_Graph.FindView(CurrentView()->Key()) : nullptr;
}

bool FlowManager::IsViewOnTheStack(std::string_view viewKey) const {
    return std::ranges::any_of(m_ViewStack,
                               [&](const StackedView& one) { return one.view && one.view->Key() == viewKey; });
}

// --- Setting out

bool FlowManager::TriggerAction(std::string_view actionKey, const Parameters& parameters,
                                OnViewDisplayed onViewDisplayed, Engine::LoadMode loadingMode) {
    // Nothing starts during a change. The answer is false even if the action was queued.
    if (IsBusy()) {
        Queue(actionKey, parameters, onViewDisplayed, loadingMode);
        return false;
    }
    const auto node = CurrentViewNode();
    if (!node) {
        Log::Information("Can't trigger the action {0} as the current view is null", actionKey);
        return false;
    }
    // A view's own action goes before a shared one of the same key.
    ActionPointer action = node->GetAction(actionKey);
    if (!action) action = m_Graph.FindAction(actionKey);
    if (!action) {
        Log::Information("Can't trigger the action {0} as it isn't defined in the view {1}", actionKey, node->Key);
        return false;
    }
    m_LastUsedActionKey = action->Key;
    if (!CanReach(*action)) return false;

    // The caller's values are in the table first, and AddParameter doesn't replace them: if both
    // give TITLE, the caller's stays.
    Parameters table = parameters;
    for (const auto& [key, value] : action->Parameters)
        AddParameter(table, key, value);
    // Set before the view is asked, so that an action triggered from within OnTriggerAction is
    // queued or dropped instead of starting inside this one.
    m_IsTriggeringAction = true;
    // A view that throws counts as agreeing.
    bool isAllowed = true;
    try {
        isAllowed = CurrentView()->OnTriggerAction(actionKey, table);
    } catch (...) {
        Log::CurrentException("The view " + node->Key);
    }
    if (!isAllowed) {
        Log::Information("Can't trigger the action {0} as the current view {1} canceled it in the virtual function "
                         "OnTriggerAction",
                         actionKey, node->Key);
        // Touches, callback and present action haven't been changed yet, so only this flag has to
        // be taken back.
        m_IsTriggeringAction = false;
        return false;
    }
    SetTouchesHandled(false);
    // Queue looks here for actions asked for during the change, even when the view itself has left
    // the stack.
    m_ViewNodeOnActionTriggered = node;
    m_CurrentOnViewDisplayed = std::move(onViewDisplayed);
    // Has to be set before LeaveViews: a view that closes at once reports within that call, and
    // the report displays this node.
    m_CurrentActionNode = action;
    m_CurrentLoadSceneMode = loadingMode;
    LeaveViews(*action, table);
    return true;
}

void FlowManager::Queue(std::string_view actionKey, const Parameters& parameters,
                        const OnViewDisplayed& onViewDisplayed, Engine::LoadMode loadingMode) {
    const auto triggered = m_ViewNodeOnActionTriggered;
    const auto current = CurrentViewNode();
    // The view that the change started from comes first, then the present one, then the shared
    // actions. Only the Queue flag of what is found matters here, since the key is looked up again
    // when its turn comes.
    ActionPointer action = triggered ? triggered->GetAction(actionKey) : nullptr;
    const bool isOfTriggered = action != nullptr;
    if (!action && current && current != triggered) action = current->GetAction(actionKey);
    if (!action) action = m_Graph.FindAction(actionKey);
    if (!action || !action->Queue) return;
    // An action of the triggering view's own is bound to that view and waits until it is the
    // present one; the others may go from whichever view comes next.
    m_QueuedActions.push_back(
        {std::string(actionKey), parameters, onViewDisplayed, loadingMode, isOfTriggered ? triggered : nullptr});
}

// Everything that can be known beforehand is tested here, while the present view is still whole.
bool FlowManager::CanReach(const ActionNode& action) const {
    if (action.View.empty()) {
        // An action without a view goes back by one, so there must be a view below: two on the
        // stack are enough, one isn't.
        if (m_ViewStack.size() > 1) return true;
        Log::Warning("Can't trigger the action {0}: it would take off the last view.", action.Key);
        return false;
    }
    const auto target = m_Graph.FindView(action.View);
    if (!target) {
        Log::Error("Can't trigger the action {0} as the view {1} isn't defined", action.Key, action.View);
        return false;
    }
    if (Scenes::Exists(target->Name)) return true;
    Log::Error("Can't trigger the action {0}: the view {1} has no scene '{2}'.", action.Key, action.View, target->Name);
    return false;
}

// From the bottom.
size_t FlowManager::CountViewsThatStay(const ActionNode& action) const {
    const size_t count = m_ViewStack.size();
    // The stack mustn't be empty here, as the unsigned count would wrap round. ChangeViews tests
    // for that, and TriggerAction needs a present view.
    if (action.View.empty()) return count - 1;
    // With A, B, C on the stack an action to B keeps two and takes C off. With Reload it keeps
    // only A, so that B is loaded anew.
    for (size_t i = 0; i < count; ++i)
        if (m_ViewStack[i].view && m_ViewStack[i].view->Key() == action.View) return action.Reload ? i : i + 1;
    // From here on the target isn't on the stack. A plain change keeps nothing. Over A, B, C a
    // popup keeps all three, only A if it replaces all popups, or A and B if it replaces the top
    // one.
    if (!action.Popup) return 0;
    if (action.UnstackAllPopup) return std::min<size_t>(count, 1);
    return action.UnstackPreviousPopup && count > 1 ? count - 1 : count;
}

// Lets the views that go, or go under, end what they do. The last one to report its end starts the display.
void FlowManager::LeaveViews(const ActionNode& action, const Parameters& parameters) {
    // References and not pointers: a view may be gone by the time its turn comes, so each is
    // tested again in the loop below.
    std::vector<Engine::Ref<View>> leaving;
    const size_t staying = CountViewsThatStay(action);
    // A plain change drops popups without a word: only a screen that stands alone plays its end.
    const bool isPlain = !action.View.empty() && !action.Popup && !action.UnstackAllPopup &&
                         !action.UnstackPreviousPopup && !IsViewOnTheStack(action.View);
    if (!isPlain || m_ViewStack.size() < 2)
        for (size_t i = staying; i < m_ViewStack.size(); ++i)
            if (m_ViewStack[i].view) leaving.push_back(m_ViewStack[i].view);

    if (!leaving.empty()) {
        // The full number is set before the first view starts. One that closes at once reports
        // inside the loop, and counting up step by step would start the display while others are
        // still closing.
        m_NbClosingViews = int(leaving.size());
        for (const auto& view : leaving)
            if (view) StartSequence(*view, &View::CloseView, parameters);
    } else if (staying == m_ViewStack.size() && CurrentView()->Key() != action.View) {
        // A new popup over everything: no view leaves, and only the top one has to report that it
        // lost focus.
        m_NbClosingViews = 1;
        StartSequence(*CurrentView(), &View::LoseFocus, parameters);
    } else {
        // There is nothing to wait for: the view is on top already, or views go without playing
        // their end.
        Display(m_CurrentActionNode, parameters);
    }
}

// One that fails counts as ended: the game goes on.
void FlowManager::StartSequence(View& view, void (View::*start)(const Parameters&), const Parameters& parameters) {
    try {
        (view.*start)(parameters);
    } catch (...) {
        Log::CurrentException("The view " + view.Key());
        // The state shows which report is still owed. In another state none is made up, as it
        // would count for a view that is still at work.
        if (view.State() == View::eStateId::CLOSING || view.State() == View::eStateId::FOCUS_LOSING)
            OnViewClosedOrFocusLost(parameters);
        else if (view.State() == View::eStateId::OPENING)
            OnViewOpenedOrFocusGained();
    }
}

void FlowManager::OnViewClosedOrFocusLost(const Parameters& parameters) {
    // The countdown stands last, so a report that comes outside the closing phase is ignored
    // without being counted. With two views closing, the first report leaves 1 and returns, and
    // the second starts the display.
    if (!m_IsTriggeringAction || m_IsLoading || --m_NbClosingViews > 0) return;
    m_NbClosingViews = 0;
    Display(m_CurrentActionNode, parameters);
}

void FlowManager::OnViewOpenedOrFocusGained() {
    if (--m_NbOpeningViews > 0) return;
    // A report too many would leave -1, and the next view's increment would only reach 0, which
    // IsBusy takes for idle.
    m_NbOpeningViews = 0;
    Complete();
}

void FlowManager::Complete() {
    // Taken out of the member before it is called, so an action that it triggers can store a
    // callback of its own there.
    Try("Whoever waited for the view", std::exchange(m_CurrentOnViewDisplayed, nullptr));
    if (!IsBusy()) SetTouchesHandled(true); // the callback may have set out again
}

// --- On the way

void FlowManager::Display(ActionPointer action, const Parameters& parameters) {
    // One change at a time: two routines would pop and push on the same stack.
    if (!m_IsLoading) StartRoutine(DisplayView(std::move(action), parameters));
}

// Action and parameters come by value, since the routine goes on over many frames after its caller
// has returned.
Engine::Routine FlowManager::DisplayView(ActionPointer action, Parameters parameters) {
    m_IsLoading = true;
    Parameters table;
    bool hasFailed = false;
    try {
        co_await ChangeViews(action, parameters);
        table = TellLoaded(parameters);
    } catch (...) {
        Log::CurrentException("The way to the view '" + action->View + "'");
        hasFailed = true;
    }
    // The way back stands outside the handler because C++ allows no co_await inside one.
    if (hasFailed) {
        // Whoever waited for the view that failed isn't called for the one that takes its place.
        m_CurrentOnViewDisplayed = nullptr;
        // TellLoaded clears the flag before it calls the view, so it may be down already if the
        // view threw.
        m_IsLoading = true;
        try {
            co_await ReturnToLastView();
            table = TellLoaded({});
        } catch (...) {
            Log::CurrentException("The way back to the view '" + m_LastActiveViewKey + "'");
        }
    }
    m_IsTriggeringAction = false;
    m_IsLoading = false;
    // Takes over from the two flags above, so that IsBusy stays true during the frames in which
    // the loading screen goes.
    m_IsUncovering = true;
    co_await HideLoadingScreen();
    m_IsUncovering = false;
    if (!CurrentView()) {
        // Not even the way back has led to a view. No view will report, so the end of the change
        // is called from here.
        Complete();
        co_return;
    }

    if (m_Arrival == Arrival::AlreadyThere) {
        // A view that stayed on top neither opens nor gains focus. It is only told of the action,
        // and as no report follows, Complete is called directly.
        Try("The view " + CurrentView()->Key(), [&] { CurrentView()->HandleAction(action->Key, table); });
        Complete();
    } else {
        // Counted before the start, because a view that opens at once reports within the call.
        ++m_NbOpeningViews;
        StartSequence(*CurrentView(), m_Arrival == Arrival::New ? &View::OpenView : &View::GainFocus, table);
    }
    Try("An observer of the flow", [&] { NotifyObservers(table); });
    CheckForQueuedActions();
}

// The view on top is the right one now. Gives what it is told.
FlowManager::Parameters FlowManager::TellLoaded(const Parameters& parameters) {
    m_IsTriggeringAction = false;
    m_IsLoading = false;
    // While a loading screen lies over the view, IsBusy stays true, so an action from OnViewLoaded
    // is queued or dropped.
    m_IsUncovering = m_IsLoadingScreenShown;
    if (m_ViewStack.size() == 1 && !CameraManager::IsInstanceNull()) { // popups lie over the screen as it is
        if (m_Arrival == Arrival::New)
            CameraManager::Instance().GlideToView(CurrentView()->Key());
        else
            CameraManager::Instance().FitToView(CurrentView()->Key());
    }
    Parameters table = GetViewParameters(parameters);
    if (m_Arrival == Arrival::New) CurrentView()->OnViewLoaded(table);
    // Cleared only after OnViewLoaded: if that throws, ReturnToLastView still knows which scene to
    // take away.
    m_NewScene = nullptr;
    return table;
}

Engine::Routine FlowManager::ChangeViews(ActionPointer action, Parameters parameters) {
    const auto target = m_Graph.FindView(action->View);
    // Noted before the stack changes. The new view gets this key as FROM, and it can serve as the
    // way back after a failure.
    if (const auto node = CurrentViewNode()) m_LastActiveViewKey = node->Key;
    if (action->Loading) {
        ShowLoading(parameters);
        // The old views are taken away only when the loading screen has finished coming.
        while (m_LoadingScreen && m_LoadingScreen->IsBusy())
            co_await Engine::NextFrame();
    }

    const size_t staying = m_ViewStack.empty() ? 0 : CountViewsThatStay(*action);
    // Holds for the case that nothing is loaded; after LoadView it becomes New.
    m_Arrival = staying < m_ViewStack.size() ? Arrival::Uncovered : Arrival::AlreadyThere;
    while (m_ViewStack.size() > staying)
        PopView();
    // The action goes along so that the veil stays between two popups that both want it, instead
    // of going and coming back.
    if (m_Arrival == Arrival::Uncovered) RefreshOverlay(action.get(), nullptr);
    if (action->Loading) { // the old views make room before the new one comes
        DestroyViewsToPop();
        co_await ReleaseMemory();
    }

    // Passed over on the way back, where there is no target, and when the target is on top
    // already.
    if (target && (!CurrentView() || CurrentView()->Key() != target->Key)) {
        co_await LoadView(target, action, parameters);
        m_Arrival = Arrival::New;
    }
    // Between the steps of a dish much stays, and glides to its next place: it would be seen twice.
    if (!action->Popup && !action->Loading && !action->Reload) Afterimage::Leave();
    // Without a loading screen the old views are kept until here, so that there is something to
    // see while the new one loads.
    DestroyViewsToPop();
    if (!action->Loading) {
        RefreshOverlay(action.get(), target.get());
        // Not awaited, so the new view can open while the old scenes are still unloading.
        StartRoutine(ReleaseMemory());
    }
}

Engine::Routine FlowManager::LoadView(std::shared_ptr<const ViewNode> node, ActionPointer action,
                                      Parameters parameters) {
    // The mode counts for a single load. It is back at additive before the loading begins, so a
    // later way back doesn't load with it again.
    co_await Scenes::LoadAsync(node->Name, std::exchange(m_CurrentLoadSceneMode, Engine::LoadMode::Additive));
    // Noted before the scene is examined, so that a failure from here on can still unload it.
    m_NewScene = Scenes::Find(node->Name);
    Engine::SceneObject* object = m_NewScene ? m_NewScene->GetTopObject() : nullptr;
    Engine::Ref<View> view = object ? object->GetComponent<View>() : nullptr;
    if (!view)
        throw std::runtime_error("Couldn't find the SceneObject " + node->Name +
                                 ", make sure the view name matches the SceneObject name in the Engine scene");
    view->SetKey(node->Key);
    view->OnViewLoading(parameters);
    // The view may take several frames to get ready, and until then it isn't on the stack.
    while (view->IsLoading())
        co_await Engine::NextFrame();
    if (action->Reposition) {
        // The new view isn't counted yet. With the default settings and two views on the stack a
        // popup gets -3 + -1 * 2 = -5, one step in front of a popup that was opened over a single
        // view.
        const float depth = m_Settings.PopupDepth + m_Settings.PopupDepthOffset * float(m_ViewStack.size());
        view->GetTransform().SetLocalPosition({0.0f, 0.0f, action->Popup ? depth : 0.0f});
    }
    m_ViewStack.push_back({view, action->Popup && action->Overlay});
    m_HasShownFallbackView |= node->Key == m_Settings.FallbackView;
}

// After a change that failed half-way: the view below has focus again, or the graph's fallback is loaded. The last view
// is only the second choice: what it was once told, such as its recipe's step, is gone.
Engine::Routine FlowManager::ReturnToLastView() {
    // If the failed view has reached the stack, it is popped and destroyed below like others. If
    // it failed earlier, only its scene is there and is unloaded directly.
    if (m_NewScene && CurrentView() && CurrentView()->GetObject().GetScene() == m_NewScene.Get())
        PopView();
    else if (m_NewScene)
        Scenes::Unload(*m_NewScene);
    DestroyViewsToPop();
    m_Arrival = Arrival::Uncovered;
    if (!CurrentView()) {
        const auto node = m_Graph.FindView(m_HasShownFallbackView ? m_Settings.FallbackView : m_LastActiveViewKey);
        if (!node) throw std::runtime_error("There is no last view.");
        co_await LoadView(node, std::make_shared<ActionNode>(node->Key), {});
        m_Arrival = Arrival::New;
    }
    RefreshOverlay(nullptr, CurrentViewNode().get());
}

// The first value of a key wins: nobody can overwrite where the player comes from.
FlowManager::Parameters FlowManager::GetViewParameters(const Parameters& parameters) const {
    Parameters table = {{ActionNode::FROM_PARAM, m_LastActiveViewKey}};
    for (const auto& [key, value] : parameters)
        AddParameter(table, key, value);
    // The view's own parameters come last and so serve as defaults for what the action didn't
    // give.
    if (const auto node = CurrentViewNode())
        for (const auto& [key, value] : node->Parameters)
            AddParameter(table, key, value);
    return table;
}

void FlowManager::AddParameter(Parameters& parameters, std::string_view key, const Engine::Value& newValue) {
    // An equal value given twice is passed over in silence; only one that differs, and is lost,
    // gets logged.
    if (!parameters.Has(key))
        parameters.Set(key, newValue);
    else if (*parameters.Find(key) != newValue)
        Log::Information("Tried to add the parameter {0} twice with the values \"{1}\" and \"{2}\"", key,
                         parameters.Find(key)->Or<std::string>("(no text)"), newValue.Or<std::string>("(no text)"));
}

// --- Views that go

void FlowManager::PopView() {
    // Only takes the view off the stack. It exists and can be seen until DestroyViewsToPop.
    m_ViewsToPop.push_back(m_ViewStack.back());
    m_ViewStack.pop_back();
}

void FlowManager::DestroyViewsToPop() {
    for (const StackedView& one : std::exchange(m_ViewsToPop, {})) {
        if (!one.view) continue;
        Engine::SceneObject& object = one.view->GetObject();
        Engine::Scene& scene = *object.GetScene();
        if (scene.IsGoing()) continue; // a view that was loaded singly has sent it away
        // Hidden right away, since unloading the scene may take a while.
        object.SetActive(false);
        // The home scene stays, so a view that lives there goes as a single object; others go with
        // their whole scene.
        if (&scene == &Scenes::GetHome())
            Engine::Destroy(&object);
        else
            m_Unloading.push_back(Scenes::Unload(scene));
    }
}

Engine::Routine FlowManager::ReleaseMemory() {
    // The scenes have to be gone first, or what they still use wouldn't count as unused. The list
    // is taken over whole, so two such routines never wait for the same entry.
    for (const auto& unloading : std::exchange(m_Unloading, {}))
        co_await unloading;
    Engine::Resources::ReleaseUnused();
}

void FlowManager::CheckForQueuedActions() {
    if (!m_QueuedActions.empty() && CurrentView() && CurrentView()->HandlesQueuedActions()) {
        const auto current = CurrentViewNode();
        // Collected first and triggered afterwards, as TriggerAction may add to the queue, which
        // mustn't happen while erase_if walks through it.
        std::vector<QueuedAction> due;
        std::erase_if(m_QueuedActions, [&](const QueuedAction& one) {
            const bool isDue = !one.viewNode || one.viewNode == current;
            if (isDue) due.push_back(one);
            return isDue;
        });
        for (const QueuedAction& one : due)
            TriggerAction(one.key, one.parameters, one.onViewDisplayed, one.loadingMode);
    }
    const auto node = CurrentViewNode();
    // If the graph or the view asks for it, what wasn't due is dropped here; only when neither
    // does can it wait for a later view.
    if (m_Settings.ClearActionQueue || (node && node->ClearActionQueue)) m_QueuedActions.clear();
    if (!m_IsTriggeringAction) m_ViewNodeOnActionTriggered = nullptr; // else the next change has set it
}

// --- What lies over or between the views

LoadingScreen* FlowManager::GetLoadingScreen() const {
    return m_LoadingScreen.Get();
}

void FlowManager::SetLoadingScreen(LoadingScreen* screen) {
    if (m_LoadingScreen && m_LoadingScreen != screen) {
        Engine::Log::Warning("Tried to set a new loading screen while the previous was not destroyed");
        Engine::Destroy(&m_LoadingScreen->GetObject());
    }
    m_LoadingScreen = screen;
}

void FlowManager::ShowLoading(const Parameters& flowParameters) {
    // Made at the first need and kept for later changes, unless the screen asks to be destroyed
    // once hidden.
    if (!m_LoadingScreen && m_LoadingTemplate)
        m_LoadingScreen = m_LoadingTemplate->Make(&GetObject()).GetComponent<LoadingScreen>();
    if (!m_LoadingScreen) return;
    m_LoadingScreen->GetTransform().SetLocalPosition({0.0f, 0.0f, m_Settings.LoadingDepth});
    m_IsLoadingScreenShown = true;
    m_LoadingScreen->Show({this, [this] { OnLoadingScreenShown.Raise(); }}, flowParameters);
}

Engine::Routine FlowManager::HideLoadingScreen() {
    // Runs after each change and returns at once if none was shown. The flag is cleared in the
    // same step.
    if (!std::exchange(m_IsLoadingScreenShown, false) || !m_LoadingScreen) co_return;
    // Asked before Hide, since the screen may no longer exist when the wait is over.
    const bool isForgotten = m_LoadingScreen->DestroyOnHidden();
    m_LoadingScreen->Hide({this, [this] { OnLoadingScreenHidden.Raise(); }});
    while (m_LoadingScreen && m_LoadingScreen->IsBusy())
        co_await Engine::NextFrame();
    if (isForgotten) {
        m_LoadingScreen = nullptr;
        co_await ReleaseMemory();
    }
    Engine::Jobs::Start(Engine::ReturnFreedMemory); // the former pictures' and what the new ones were decoded from
}

void FlowManager::RefreshOverlay(const ActionNode* action, const ViewNode* viewNode) {
    // A popup that is still loading isn't on the stack yet, so its action speaks for it.
    const bool isShown =
        (action && action->Popup && action->Overlay) || std::ranges::any_of(m_ViewStack, &StackedView::hasOverlay);
    if (!isShown) {
        // Only hidden, so the next popup finds the same instance.
        if (m_OverlayInstance) Veil::SetShown(*m_OverlayInstance, false);
        return;
    }
    if (!m_OverlayInstance && m_OverlayTemplate) m_OverlayInstance = &m_OverlayTemplate->Make(&GetObject());
    if (!m_OverlayInstance) return;
    float depth = m_Settings.OverlayDepth;
    if (CurrentView() && (viewNode || m_Settings.HasOverlayOffset)) {
        const float offset = viewNode ? viewNode->OverlayOffset : m_Settings.OverlayOffset;
        // Smaller z lies further in front. For a popup at -4 and an offset of 0.1 the veil goes to
        // -3.9, just behind it and before a popup at -3. For a screen at 0 the default of -2.9 is
        // smaller and stays.
        depth = std::min(CurrentView()->GetTransform().GetLocalPosition().z + offset, depth);
    }
    m_OverlayInstance->GetTransform().SetLocalPosition({0.0f, 0.0f, depth});
    Veil::SetShown(*m_OverlayInstance, true);
}

// --- The player's touches and the back key

void FlowManager::SetTouchesHandled(bool areHandled) {
    // Only turning touches off can be skipped. Turning them on goes through whatever the flag
    // says, so they can't stay off if it changes during a change of views.
    if (!m_IsIgnoringTouches && !areHandled) return;
    TouchManager::Instance().SetIsHandlingTouches(areHandled);
    Engine::EventSystem::SetHandlingInput(areHandled);
}

bool FlowManager::AreTouchesHandled() const {
    return TouchManager::Instance().IsHandlingTouches();
}

void FlowManager::OnUpdate() {
    if (m_IsAndroidBackButtonEnabled && Engine::Input::WasReleased(Engine::Key::Back)) OnAndroidBackButton();
}

void FlowManager::OnAndroidBackButton() {
    const auto node = CurrentViewNode();
    if (!node || !AreTouchesHandled()) return; // off during every change
    // The prompt goes before a default action, and only a view with neither leaves the key to the
    // callback.
    if (node->ExitsOnBack)
        ShowExitPrompt();
    else if (node->DefaultAction.empty())
        m_OnBackButtonPressed();
    else
        TriggerAction(node->DefaultAction);
}

void FlowManager::OnAppleTVBackButton() {
    const auto node = CurrentViewNode();
    // Unlike the Android key this neither tests the touches nor shows the exit prompt; during a
    // change TriggerAction queues or drops the action.
    if (node && !node->DefaultAction.empty()) TriggerAction(node->DefaultAction);
}

void FlowManager::ShowExitPrompt() {
    DialogBuilder dialog;
    dialog.IsLocalized = true;
    dialog.MessageText = "QUIT_CONFIRMATION_MESSAGE";
    dialog.ConfirmButtonText = "CONFIRM_BUTTON_MSG";
    dialog.CancelButtonText = "CANCEL_BUTTON_MSG";
    dialog.FlowParameters.Set(DialogBuilder::Keys::LOOK, "Exit");
    // The dialog doesn't close itself, so both answers have to: SendAppToBackground calls
    // CloseTopView before anything else.
    dialog.Confirmed().Add(this, &FlowManager::SendAppToBackground);
    dialog.Cancelled().Add(this, &FlowManager::CloseTopView);
    dialog.ShowDialog();
}

void FlowManager::SendAppToBackground() {
    CloseTopView();
    StartRoutine(ExitAfterDelay());
}

Engine::Routine FlowManager::ExitAfterDelay() {
    constexpr float EXIT_DELAY = 0.5f;
    // Gives the prompt time to go, or it might still be there when the player comes back.
    co_await Engine::Seconds(EXIT_DELAY);
    // Puts the app in the background without ending it; true allows this even if the activity
    // isn't the root of its task.
    Engine::JavaObject::GetCurrentActivity().Call("moveTaskToBack", true);
}

void FlowManager::OnOrientationChange(const std::string& message) {
    const OrientationChanged changed = m_OnOrientationChanged; // it may set another
    // A message other than PORTRAIT counts as landscape.
    changed(message == "PORTRAIT" ? Engine::Orientation::Portrait : Engine::Orientation::Landscape);
}
