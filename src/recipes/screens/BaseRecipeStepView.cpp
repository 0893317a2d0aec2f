#include "recipes/screens/BaseRecipeStepView.h"

#include "audio/sound/AudioManager.h"
#include "audio/voice/VOData.h"
#include "core/loading/RecipeAssetsLoader.h"
#include "core/pause/PauseManager.h"
#include "core/singletons/CoreServices.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/hints/InactivityManager.h"
#include "gameui/hints/PulseHint.h"
#include "gameui/hints/PulseNextButtonAnimation.h"
#include "graphics/effects/ConfettiMaker.h"
#include "input/trays/TrayController.h"
#include "input/trays/TrayData.h"
#include "recipes/items/ApplianceTool.h"
#include "recipes/items/BakingCommonFunctions.h"
#include "recipes/items/StepItemPositionner.h"
#include "recipes/run/IRecipeGallery.h"
#include "recipes/run/ISpecialOrders.h"
#include "recipes/run/PausePanelController.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"
#include "recipes/screens/RecipeStepListener.h"
#include "recipes/screens/SceneSetup.h"
#include "recipes/screens/Scenery.h"
#include "shell/flow/FlowManager.h"
#include "shell/services/IMoreApps.h"

using namespace Engine;

namespace {

const VOController::sVOInfo& PickAny(const RecipeStep::VOGroup& group) {
    return group[size_t(Random::Range(0, int(group.size())))];
}

void PlayOneOfEach(const std::vector<RecipeStep::VOGroup>& groups) {
    for (const auto& group : groups)
        VOController::Instance().PlayVO(PickAny(group));
}

} // namespace

void BaseRecipeStepView::Describe(Class<BaseRecipeStepView>& type) {
    type.Base<View>()
        .Field("nextButton", &BaseRecipeStepView::m_NextButton)
        .Field("recipeStepListener", &BaseRecipeStepView::m_RecipeStepListener)
        .Field("displayVOAnimation", &BaseRecipeStepView::m_DisplayVOAnimation)
        .Field("sceneSetups", &BaseRecipeStepView::m_SceneSetups)
        .Field("waitingPlace", &BaseRecipeStepView::m_WaitingPlace)
        .Field("choiceDelay", &BaseRecipeStepView::m_ChoiceDelay);
}

void BaseRecipeStepView::OnNotify(ISubject& subject, const Value& args) {
    View::OnNotify(subject, args);
    if (m_NextButton && m_NextButton->IsFired(subject, args) &&
        m_NextButton->GetUIButtonID() == int(eButtonId::NEXT_STEP)) {
        OnStepFinish();
    } else if (const auto* event = args.Get<StepItemPositionner::eEvents>()) {
        switch (*event) {
        case StepItemPositionner::eEvents::ItemDisplayStarted:
            OnItemDisplayStarted();
            break;
        case StepItemPositionner::eEvents::ItemsDisplayed:
            OnDisplayCompleted();
            break;
        case StepItemPositionner::eEvents::ItemsHidden:
            OnHideCompleted();
            break;
        }
    }
}

// --- Loading

void BaseRecipeStepView::OnCreated() {
    View::OnCreated();
    RecipeManager::Instance().RecipeLoaded();
    m_ItemPositionner = GetComponent<StepItemPositionner>();
}

void BaseRecipeStepView::OnViewLoaded(const Parameters& parameters) {
    if (const Value* from = parameters.Find("FROM")) m_FromView = from->Or<std::string>("");
    View::OnViewLoaded(parameters);
    OnStepViewLoaded(parameters);
    if (m_ItemPositionner) m_ItemPositionner->RegisterObserver(*this);
}

void BaseRecipeStepView::OnStepViewLoaded(const Parameters& parameters) {
    if (m_NextButton) {
        m_NextButton->RegisterObserver(*this);
        HideNextButton();
    }
    DeactivateUnusedComponentForStep();
    const Value* given = parameters.Find("STEP");
    auto* step = given ? given->AsObject<RecipeStep>() : nullptr;
    if (!step) {
        Log::Error(" Step key not found ");
        return;
    }
    if (!Accepts(*step))
        throw std::logic_error(Text::Format("{0}: the screen {1} is for another kind of step than <{2}>.",
                                            step->Place(), GetObject().GetName(), step->StepName()));
    m_RecipeStep = step;
    m_Run = RecipeManager::Instance().CurrentRecipe();
    if (GetParameter("STEP_NAVIGATION_KEY") == Value("PREVIOUS_STEP")) Reset();
    LoadStep();
}

void BaseRecipeStepView::DeactivateUnusedComponentForStep() {
    if (RecipeManager::IsInstanceNull()) return;
    const RecipeManager& manager = RecipeManager::Instance();
    const RecipeStep* step = manager.GetCurrentRecipeStep();
    if (!step) return;
    for (const auto& [type, components] : manager.CurrentRecipe()->Components())
        for (const auto& [id, component] : components)
            if (RecipeItem* item = manager.GetRecipeItem(id, type); item && !step->IsUsingComponent(id))
                item->GetObject().SetActive(false);
}

void BaseRecipeStepView::LoadStep() {
    RecipeManager::Instance().LoadStepPersistantObject();
    SetupVOAnimation();
    LoadTray();
    LoadSceneSetups();
    if (m_Run) Scenery::ChangeTo(GetObject(), *m_Run);
    OnStepLoaded();
}

void BaseRecipeStepView::LoadTray() {
    const TrayData* tray = m_RecipeStep->TrayData();
    if (!tray) return;
    m_TrayController = RecipeAssetsLoader::LoadAssetItem<TrayController>(tray->TrayTemplateName(), "Tray");
    if (m_TrayController) InitTray();
}

void BaseRecipeStepView::InitTray() {
    m_TrayController->GetObject().SetParent(&GetObject(), Keep::World);
    m_TrayController->m_OnTrayOpenEvent.Add(this, &BaseRecipeStepView::OnTrayOpened);
}

void BaseRecipeStepView::LoadSceneSetups() {
    if (!m_RecipeStep) return;
    SceneSetup* wanted = GetSceneSetup();
    for (const auto& setup : m_SceneSetups)
        if (setup && setup != wanted) setup->GetObject().SetActive(false);
    if (!wanted) return;
    wanted->GetObject().SetActive(true);
    NotifyObservers(eStepEvent::SET_UP);
}

SceneSetup* BaseRecipeStepView::GetSceneSetup() const {
    const size_t index = m_RecipeStep ? size_t(m_RecipeStep->SceneSetupIndex()) : m_SceneSetups.size();
    return index < m_SceneSetups.size() ? m_SceneSetups[index].Get() : nullptr;
}

// What lies around every step: the friend's order, and the way to the other games.
void BaseRecipeStepView::OnStepLoaded() {
    if (auto* orders = CoreServices::Get<ISpecialOrders>()) {
        if (FindOrderOfStep())
            orders->Show();
        else
            orders->Hide();
    }
    if (auto* moreApps = CoreServices::Get<IMoreApps>()) {
        if (m_RecipeStep->CanShowMoreApps())
            moreApps->ShowMoreAppsButton(MORE_APPS_INGAME_LOCATION, "Templates/MoreApps/MoreAppsInGameButton");
        else
            moreApps->HideMoreAppsButton();
    }
}

void BaseRecipeStepView::RegisterRecipeItem(RecipeItem& item, Vector3 displayPosition, Vector3 displayScale,
                                            bool fromLeftSide, bool shouldMove) {
    const RecipeStep* previous = RecipeManager::Instance().GetPreviousRecipeStep();
    const RecipeStep* next = RecipeManager::Instance().GetNextRecipeStep();
    item.SetupRecipeItem(displayPosition, displayScale, fromLeftSide,
                         !previous || !previous->IsUsingComponent(item.ItemID()),
                         !next || !next->IsUsingComponent(item.ItemID()), shouldMove);
    m_ItemPositionner->RegisterItem(item);
}

void BaseRecipeStepView::UnregisterRecipeItem(RecipeItem& item) {
    m_ItemPositionner->UnregisterItem(item);
}

void BaseRecipeStepView::ShowWhileChoosing(RecipeItem& item) {
    const bool isChosen = m_RecipeStep->SelectAppliance() && m_RecipeStep->Appliances().size() > 1;
    if (!m_WaitingPlace || !isChosen) return item.GetObject().SetActive(false);
    const Vector3 own = item.GetTransform().GetLocalScale(), wanted = m_WaitingPlace->GetLocalScale();
    RegisterRecipeItem(item, m_WaitingPlace->GetPosition(), {own.x * wanted.x, own.y * wanted.y, own.z}, true, true);
}

// --- Opening

void BaseRecipeStepView::StartOpeningSequence() {
    PausePrompt();
    m_ItemPositionner->DisplayItems();
}

void BaseRecipeStepView::OnItemDisplayStarted() {
    ExecuteActions(RecipeAction::eActionTime::START);
}

void BaseRecipeStepView::OnDisplayCompleted() {
    ExecuteActions(RecipeAction::eActionTime::DISPLAY_COMPLETED);
    OnViewOpened();
}

void BaseRecipeStepView::OnViewOpened() {
    View::OnViewOpened();
    if (!m_LoadApplianceOnViewOpened || !m_RecipeStep || m_RecipeStep->Appliances().empty())
        OnStepStarted();
    else if (m_RecipeStep->Appliances().size() == 1)
        InitAppliance(LoadApplianceTool(m_RecipeStep->Appliances().front()));
    else
        LoadApplianceMenu();
}

void BaseRecipeStepView::LoadApplianceMenu() {
    if (m_RecipeStep->SelectAppliance()) {
        OpenPopup(APPLIANCE_MENU_ACTION,
                  {{"ApplianceList", m_RecipeStep->Appliances()}, {"ApplianceVOList", m_RecipeStep->PromoVOs()}},
                  m_ChoiceDelay);
        return;
    }
    Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    const std::string* chosen = recipe ? recipe->SelectedAppliances().Find(m_RecipeStep->ApplianceType()) : nullptr;
    if (chosen)
        InitAppliance(LoadApplianceTool(std::string(*chosen)));
    else
        Log::Error("No appliance selected");
}

ApplianceTool* BaseRecipeStepView::LoadApplianceTool(std::string_view applianceName) {
    RecipeManager& manager = RecipeManager::Instance();
    ApplianceTool* tool = manager.GetTool(applianceName);
    if (tool && !manager.IsPersistentTool(applianceName)) tool->GetObject().SetParent(&GetObject(), Keep::World);
    if (m_RecipeStep && m_RecipeStep->SelectAppliance() && !m_RecipeStep->ApplianceType().empty())
        manager.CurrentRecipe()->SelectedAppliances().Set(m_RecipeStep->ApplianceType(), std::string(applianceName));
    return tool;
}

void BaseRecipeStepView::InitAppliance(ApplianceTool*) {
    NotifyObservers(eStepEvent::APPLIANCE_CHOSEN);
    OnStepStarted();
}

void BaseRecipeStepView::OnStepStarted() {
    if (!m_RecipeStep) return;
    m_StepState = eStepState::PLAYING;
    ISpecialOrder* order = Recipe::FindNextRecipeOrder();
    if (order) order->UpdateRequestAccomplishment();
    if (order && order->HasRequestsAccomplishable(*m_RecipeStep) && order->IsPastRequestsAccomplished(*m_RecipeStep))
        DisplaySpecialOrderHint(*order);
    else
        PlayIntroVOs();
    ResumePrompt();
    if (m_RecipeStep->ShowPausePanel()) BeginPausePanelStep(true);
    m_RecipeStep->NotifyTelemetry(TELEMETRY_STEP_STARTED_KEY);
}

// --- Playing

void BaseRecipeStepView::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    // Another line takes the callback away that would tell the end.
    if (m_PlayingOutroVOs && VOController::Instance().CanPlayVO()) OnOutroVOsEnded();
    UpdatePrompt();
    UpdateConfetti();
}

void BaseRecipeStepView::BeginPausePanelStep(bool showPauseButton) {
    if (showPauseButton)
        PausePanelController::Instance().Show();
    else
        PausePanelController::Instance().Hide();
}

void BaseRecipeStepView::ShowNextButton() {
    if (m_NextButton) {
        m_NextButton->GetObject().SetActive(true);
        if (auto* hint = m_NextButton->GetComponent<PulseHint>()) hint->StartPulsing(true, false);
    }
    if (m_TrayController) m_TrayController->SetShouldRandomPulse(false);
}

void BaseRecipeStepView::HideNextButton() {
    if (!m_NextButton) return;
    m_NextButton->GetObject().SetActive(false);
    if (auto* hint = m_NextButton->GetComponent<PulseHint>()) hint->StopPulsing(true, false, nullptr);
}

void BaseRecipeStepView::AddItem(std::string_view item, float quantity) {
    if (m_RecipeStep) {
        m_RecipeStep->AddItem(item, quantity);
        m_RecipeStep->NotifyTelemetry(TELEMETRY_ADDED_INGREDIENT_KEY, item);
        m_AllSelectedIngredients.emplace_back(item);
    }
    UpdateSpecialOrderRequests();
}

void BaseRecipeStepView::RemoveItem(std::string_view item, float quantity) {
    if (m_RecipeStep) m_RecipeStep->RemoveItem(item, quantity);
    UpdateSpecialOrderRequests();
}

void BaseRecipeStepView::ClearAddedItems() {
    if (m_RecipeStep) m_RecipeStep->ClearAddedItems();
}

void BaseRecipeStepView::SendEvent(std::string_view eventName, const Value& parameter) {
    if (m_RecipeStepListener) m_RecipeStepListener->OnRecipeStepEvent(*this, eventName, parameter);
}

void BaseRecipeStepView::ExecuteActions(RecipeAction::eActionTime actionTime) {
    if (!m_RecipeStep) return;
    for (const RecipeAction& action : m_RecipeStep->Actions())
        if (action.ActionTime == actionTime) ExecuteAction(action);
}

void BaseRecipeStepView::ExecuteAction(const RecipeAction& action) {
    RecipeItem* item = RecipeManager::Instance().GetRecipeItem(action.ItemID);
    if (!item) return;
    if (action.ActionType == RecipeAction::ACTION_COPY_KEY)
        item->Copy();
    else if (action.ActionType == RecipeAction::ACTION_RESET_KEY)
        item->Reset();
    else if (action.ActionType == RecipeAction::ACTION_UPDATE_STATE_KEY)
        item->UpdateState(0);
    else if (action.ActionType == RecipeAction::ACTION_DESTROY_KEY)
        RecipeManager::Instance().DestroyItem(*item);
}

// --- Behind a popup, and back

void BaseRecipeStepView::OpenPopup(std::string_view actionKey, const Parameters& parameters, float delay) {
    StartRoutine(OpenPopupWhenFree(std::string(actionKey), parameters, delay));
}

Routine BaseRecipeStepView::OpenPopupWhenFree(std::string actionKey, Parameters parameters, float delay) {
    if (delay > 0.0f) co_await Seconds(delay);
    while (FlowManager::Instance().IsBusy() || FlowManager::Instance().CurrentView() != this)
        co_await NextFrame();
    FlowManager::Instance().TriggerAction(actionKey, parameters);
}

void BaseRecipeStepView::StartFocusLosingSequence() {
    View::StartFocusLosingSequence();
    auto* pulse = m_NextButton ? m_NextButton->GetComponent<PulseNextButtonAnimation>() : nullptr;
    if (pulse) pulse->PausePrompt();
}

void BaseRecipeStepView::OnFocusLost() {
    View::OnFocusLost();
    VOController::Instance().StopVO(); // which also ends a farewell
}

void BaseRecipeStepView::OnFocusGain() {
    View::OnFocusGain();
    PauseManager::Instance().Resume();

    if (const Value answer = GetParameter("STEP_NAVIGATION_KEY"); !answer.IsNone()) {
        const auto word = answer.Or<std::string>("");
        if (word == "NEXT_STEP")
            OnNextStep();
        else if (word == "PREVIOUS_STEP")
            OnPreviousStep();
        else if (word == "QUIT_STEP")
            OnQuit();
        return;
    }
    if (const Value appliance = GetParameter("SelectedAppliance"); !appliance.IsNone()) {
        const auto name = appliance.Or<std::string>("");
        InitAppliance(LoadApplianceTool(name));
        if (m_RecipeStep) m_RecipeStep->NotifyTelemetry(TELEMETRY_SELECTED_APPLIANCE_KEY, name);
    }
    AudioManager& audio = AudioManager::Instance();
    if (!audio.IsPlayingMusic() && !audio.IsUIPlayingMusic()) audio.PlayBackgroundTheme("Music_IG_Music");
    if (m_RecipeStep && !m_RecipeStep->CurrentPromptKey().empty()) ResumePrompt();
}

// --- Going on

void BaseRecipeStepView::OnStepFinish() {
    // A second tap, or the family's own end beside it, changes nothing.
    if (m_StepState != eStepState::LOADING && m_StepState != eStepState::PLAYING) return;
    m_StepState = eStepState::STEP_CLOSING;
    UpdateSpecialOrderRequests();
    InactivityManager::Instance().StopAllInactivityObjects();
    InactivityManager::Instance().ClearList();
    ExecuteActions(RecipeAction::eActionTime::END);
    auto* gallery = CoreServices::Get<IRecipeGallery>();
    if (gallery && m_RecipeStep && m_RecipeStep->TakeRecipePhoto())
        gallery->SaveToGallery(*this, {this, &BaseRecipeStepView::OnOutro});
    else
        OnOutro();
}

void BaseRecipeStepView::OnOutro() {
    if (!m_RecipeStep || m_RecipeStep->OutroVOs().empty()) {
        OnNextStep();
        return;
    }
    if (m_RecipeStep->ShowCheckmarkOnSuccess() && !m_RecipeStep->PlayConfettiOnSuccess()) {
        PlayOneOfEach(m_RecipeStep->OutroVOs()); // while the checkmark shows: one after the other is a long wait
        OnNextStep();
        return;
    }
    HideNextButton();
    if (m_TrayController) m_TrayController->CloseTray(); // the player sees at once that the tap counted
    if (m_RecipeStep->PlayConfettiOnSuccess() && !m_HasPlayedConfetti && !AudioManager::IsInstanceNull() &&
        AudioManager::Instance().IsVOEnabled())
        PlayConfetti();
    PlayOutroVOs();
}

// The player doesn't leave a screen that something lies over, such as the pause.
bool BaseRecipeStepView::CanLeave() const {
    const FlowManager& flow = FlowManager::Instance();
    return !flow.IsBusy() && flow.CurrentView() == this && !PauseManager::Instance().IsPaused();
}

void BaseRecipeStepView::OnNextStep() {
    if (CanLeave()) return Leave();
    Log::Information("The next step waits until this screen lies free.");
    if (!m_WaitingForFlowCoroutine.IsRunning())
        m_WaitingForFlowCoroutine = StoppableRoutine(*this, LeaveWhenFree(), true);
}

// Not by way of OnNextStep: what a family does there is done.
Routine BaseRecipeStepView::LeaveWhenFree() {
    do
        co_await NextFrame();
    while (!CanLeave());
    Leave();
}

void BaseRecipeStepView::Leave() {
    if (m_RecipeStep) {
        m_RecipeStep->NotifyTelemetry(TELEMETRY_STEP_FINISHED_KEY);
        if (!m_AllSelectedIngredients.empty())
            m_RecipeStep->NotifyTelemetry(TELEMETRY_ALL_SELECTED_INGREDIENTS, m_AllSelectedIngredients);
    }
    if (m_StepState != eStepState::PLAYING && m_StepState != eStepState::STEP_CLOSING) return;
    OnStepChanged();
    m_StepState = RecipeManager::Instance().IsLastStep() ? eStepState::EXITING : eStepState::GOING_TO_NEXT;
    RecipeManager::Instance().GoToNextStep();
}

void BaseRecipeStepView::OnStepChanged() {
    HideNextButton();
    InactivityManager::Instance().StopAllInactivityObjects();
    InactivityManager::Instance().ClearList();
    if (m_RecipeStep && m_RecipeStep->ShowPausePanel()) BeginPausePanelStep(false);
}

void BaseRecipeStepView::OnPreviousStep() {
    m_StepState = eStepState::GOING_TO_PREVIOUS;
    RecipeManager::Instance().GoToPreviousStep();
    OnStepChanged();
}

void BaseRecipeStepView::OnQuit() {
    m_WaitingForFlowCoroutine.Stop();
    if (!AudioManager::IsInstanceNull()) {
        AudioManager::Instance().StopMusic(false);
        AudioManager::Instance().StopSFX(); // or the jingle of the confetti plays on beside the fair's tune
    }
    m_StepState = eStepState::EXITING;
    RecipeManager::Instance().ExitRecipe(true);
}

// --- Closing

void BaseRecipeStepView::StartClosingSequence() {
    if (m_TrayController) m_TrayController->CloseTray();
    if (m_StepState == eStepState::GOING_TO_PREVIOUS) {
        m_ItemPositionner->OnStepChange(false);
    } else if (m_StepState == eStepState::GOING_TO_NEXT) {
        NotifyObservers(eStepEvent::DONE);
        if (m_RecipeStep->PlayConfettiOnSuccess() && !m_HasPlayedConfetti)
            PlayConfetti();
        else if (m_RecipeStep->ShowCheckmarkOnSuccess())
            BakingCommonFunctions::Instance().ShowCheckmark({}, {this, &BaseRecipeStepView::OnPayoffEnded});
        else
            OnPayoffEnded();
    } else { // out of the recipe; also when something else leads the player away
        View::StartClosingSequence();
    }
}

void BaseRecipeStepView::PlayConfetti() {
    m_Confetti = RecipeAssetsLoader::LoadAssetItem<ConfettiMaker>("ConfettiMaker", "Confetti");
    if (m_TrayController) m_TrayController->CloseTray();
    if (!m_Confetti) {
        OnPayoffEnded();
        return;
    }
    m_Confetti->GetObject().SetParent(&GetObject(), Keep::World);
    m_Confetti->Begin();
    AudioManager::Instance().PlayShortPayoffSFX(m_RecipeStep->MuteMusicForConfetti());
    m_Timer = 0.0f;
    m_IsPlayingConfetti = true;
    m_HasPlayedConfetti = true;
}

void BaseRecipeStepView::UpdateConfetti() {
    if (!m_IsPlayingConfetti) return;
    m_Timer += Time::Delta();
    if (m_Timer >= CONFETTI_DURATION && !m_PlayingOutroVOs) OnPayoffEnded();
}

void BaseRecipeStepView::OnPayoffEnded() {
    if (m_Confetti) m_Confetti->End();
    m_IsPlayingConfetti = false;
    // Confetti and checkmark may both end it, and confetti also before the way on is free.
    if (State() != eStateId::CLOSING || std::exchange(m_HasPayoffEnded, true)) return;
    NotifyObservers(eStepEvent::ITEMS_LEAVE);
    m_ItemPositionner->OnStepChange(true);
}

void BaseRecipeStepView::OnHideCompleted() {
    if (m_StepState == eStepState::GOING_TO_PREVIOUS) Reset();
    OnViewClosed();
}

void BaseRecipeStepView::OnViewClosed() {
    View::OnViewClosed();
    DestroyPersistantIngredients();
}

void BaseRecipeStepView::Reset() {
    if (!m_RecipeStep) return;
    ClearAddedItems();
    DestroyPersistantIngredients();
}

void BaseRecipeStepView::DestroyPersistantIngredients() {
    const Value* ingredient = m_RecipeStep ? m_RecipeStep->StepParameters().Find("Ingredient") : nullptr;
    if (const auto* given = ingredient ? ingredient->Get<RecipeIngredient>() : nullptr)
        RecipeManager::Instance().DestroyPersistantIngredient(given->IngredientType());
}

// The recipe that this screen belongs to is still the one that is played. The menu may have come, or the next recipe.
bool BaseRecipeStepView::IsRunLoaded() const {
    return m_Run && !RecipeManager::IsInstanceNull() && RecipeManager::Instance().CurrentRecipe() == m_Run.Get();
}

void BaseRecipeStepView::OnDestroyed() {
    View::OnDestroyed();
    m_WaitingForFlowCoroutine.Stop();
    if (m_ItemPositionner) m_ItemPositionner->UnregisterObserver(*this);
    if (IsRunLoaded()) {
        ExecuteActions(RecipeAction::eActionTime::DESTROY);
        RecipeManager::Instance().UnloadStepPersistentObjects(m_RecipeStep->StepIndex());
    }
    if (m_TrayController) m_TrayController->m_OnTrayOpenEvent.Remove(this, &BaseRecipeStepView::OnTrayOpened);
    if (m_Confetti) {
        m_Confetti->End();
        DestroyNow(&m_Confetti->GetObject());
    }
    if (m_StepState == eStepState::EXITING && IsRunLoaded()) RecipeManager::EndRecipe();
    StopAllRoutines();
}

// --- What is said

void BaseRecipeStepView::SetupVOAnimation() {
    if (m_DisplayVOAnimation)
        VOController::Instance().CreateWindow(true);
    else
        VOController::Instance().RemoveWindow(true, true);
}

void BaseRecipeStepView::PlayIntroVOs() {
    if (m_RecipeStep) PlayOneOfEach(m_RecipeStep->IntroVOs());
}

void BaseRecipeStepView::PlayOutroVOs() {
    PlayOneOfEach(m_RecipeStep->OutroVOs());
    m_PlayingOutroVOs = !m_RecipeStep->OutroVOs().empty();
    // After the last line: each one drops what waits for the end.
    VOController::Instance().m_OnQueuedVOsEnded.Add(this, &BaseRecipeStepView::OnOutroVOsEnded);
}

void BaseRecipeStepView::OnOutroVOsEnded() {
    m_PlayingOutroVOs = false;
    VOController::Instance().m_OnQueuedVOsEnded.Remove(this, &BaseRecipeStepView::OnOutroVOsEnded);
    OnNextStep();
}

bool BaseRecipeStepView::PlayCustomVO(std::string_view customVOKey) {
    const RecipeStep::VOGroup* group = m_RecipeStep ? m_RecipeStep->CustomVOs().Find(customVOKey) : nullptr;
    if (!group) return false;
    VOController::Instance().PlayVO(PickAny(*group));
    return true;
}

void BaseRecipeStepView::ResumePrompt() {
    m_CurrentTimeRemainingToPlayVOPrompt = m_RecipeStep ? m_RecipeStep->CurrentPromptTime() : 0.0f;
}

// The whole pause begins anew after each line that is spoken.
void BaseRecipeStepView::UpdatePrompt() {
    if (State() != eStateId::OPENED || m_SpecialOrderHint || !m_RecipeStep ||
        m_RecipeStep->CurrentPromptKey().empty() || m_CurrentTimeRemainingToPlayVOPrompt <= 0.0f)
        return;
    if (!VOController::Instance().CanPlayVO()) {
        ResumePrompt();
        return;
    }
    m_CurrentTimeRemainingToPlayVOPrompt -= Time::Delta();
    if (m_CurrentTimeRemainingToPlayVOPrompt > 0.0f) return;
    ResumePrompt();
    PlayPromptVO(m_RecipeStep->CurrentPromptKey());
}

bool BaseRecipeStepView::PlayPromptVO(std::string_view promptVOKey) {
    RecipeStep::VOGroup* group = m_RecipeStep ? m_RecipeStep->PromptVOs().Find(promptVOKey) : nullptr;
    if (PlayNextButtonPrompt(promptVOKey) || !group) return false;
    VOController::sVOInfo& vo = (*group)[size_t(Random::Range(0, int(group->size())))];
    VOController::Instance().PlayVO(vo);
    ++vo.m_CurrentTimeIndex;
    // The first wording keeps the time for all: after any of them the longer pause begins.
    group->front().m_CurrentTimeIndex = std::max(group->front().m_CurrentTimeIndex, 1);
    return true;
}

// While the player can go on, every second prompt tells him so, once he has heard what there is to do.
bool BaseRecipeStepView::PlayNextButtonPrompt(std::string_view currentPrompt) {
    const RecipeStep::VOGroup* group = m_RecipeStep ? m_RecipeStep->PromptVOs().Find(currentPrompt) : nullptr;
    const bool hasPlayed =
        group && std::ranges::any_of(*group, [](const auto& vo) { return vo.m_CurrentTimeIndex >= 1; });
    ++m_PromptCounter;
    if (!m_NextButton || !m_NextButton->GetObject().IsActive() || !hasPlayed || m_PromptCounter % 2 != 0) return false;
    VOController::Instance().PlayVO(VOData::RECIPES_PROMPT_NEXT_BUTTON);
    return true;
}

// --- Friends' orders

// The order of this run, if this step can do something for it.
ISpecialOrder* BaseRecipeStepView::FindOrderOfStep() const {
    const auto* orders = CoreServices::Get<ISpecialOrders>();
    Recipe* recipe = orders && m_RecipeStep ? RecipeManager::Instance().CurrentRecipe() : nullptr;
    ISpecialOrder* order = recipe ? recipe->CurrentSpecialOrder() : nullptr;
    if (!order) return nullptr;
    return order->HasRequestsAccomplishable(*m_RecipeStep) || orders->IsFruitKabobCuttingStep() ? order : nullptr;
}

void BaseRecipeStepView::OnTrayOpened() {
    if (FindOrderOfStep()) VOController::Instance().PlayVO(VOData::CHALLENGE_PROMPT_USE_INGREDIENT_SCENE);
}

void BaseRecipeStepView::DisplaySpecialOrderHint(ISpecialOrder& order) {
    const auto found = Resources::Load<Template>(SPECIAL_ORDER_TEMPLATE_PATH);
    m_SpecialOrderHint = found ? &found->Make(&GetObject()) : nullptr;
    auto* hint = m_SpecialOrderHint ? m_SpecialOrderHint->GetComponent<ISpecialOrderHint>() : nullptr;
    if (hint)
        hint->DisplayHint(order, *m_RecipeStep, {this, &BaseRecipeStepView::OnSpecialOrderHintHidden});
    else
        OnSpecialOrderHintHidden();
}

void BaseRecipeStepView::OnSpecialOrderHintHidden() {
    Destroy(m_SpecialOrderHint.Get());
    m_SpecialOrderHint = nullptr;
    PlayIntroVOs();
}

void BaseRecipeStepView::UpdateSpecialOrderRequests() {
    Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    ISpecialOrder* order = recipe ? recipe->CurrentSpecialOrder() : nullptr;
    if (!order) return;
    order->UpdateRequestAccomplishment();
    CoreServices::Get<ISpecialOrders>()->UpdateRequests(*order);
}

void BaseRecipeStepView::UpdateSpecialOrderStatus() {
    Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    ISpecialOrder* order = recipe ? recipe->CurrentSpecialOrder() : nullptr;
    if (!order || !order->IsAllRequestsAccomplished() || order->IsCompleted()) return;
    CoreServices::Get<ISpecialOrders>()->CompleteOrder(*order);
    RecipeManager::Instance().SetCompletedSpecialOrder(true);
}
