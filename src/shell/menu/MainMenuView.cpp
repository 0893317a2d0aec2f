/*
 * Runs the menu screen from loading to closing. OnViewLoaded turns the parameters into flags that
 * tell where the player came from, and these later choose the advertisement, the spoken line and
 * the way of opening. Opening can be held back by the trip to the gallery, and closing by a
 * booth's name being spoken. In both cases a callback and a timed routine lead to the same
 * finishing method, where a waiting flag lets only the first one through. Services are looked up
 * at each use and passed over when absent.
 */
#include "shell/menu/MainMenuView.h"

#include "audio/sound/AudioManager.h"
#include "audio/voice/VOController.h"
#include "core/pause/PauseManager.h"
#include "core/singletons/CoreServices.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/platform/Preferences.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/texts/LocalizedTextUtility.h"
#include "input/scrolling/ScaleScrollBehaviour.h"
#include "input/scrolling/ScrollData.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/scrolling/ScrollItemController.h"
#include "recipes/run/IRecipeGallery.h"
#include "recipes/run/RecipeManager.h"
#include "shell/flow/ActionNode.h"
#include "shell/flow/FlowManager.h"
#include "shell/flow/GenericFunctions.h"
#include "shell/menu/IMenuBooth.h"
#include "shell/menu/MainMenuItemManager.h"
#include "shell/menu/MainMenuVoiceOverControler.h"
#include "shell/services/IAdvertisements.h"
#include "shell/services/IAgeGate.h"
#include "shell/services/IMoreApps.h"
#include "shell/services/IRateThisApp.h"
#include "telemetry/Telemetry.h"

#include <algorithm>

namespace {

constexpr const char* Music = "Music_MM_Music";
constexpr const char* FreeLoopComplete = "FREE_LOOP_COMPLETE"; // advertisements wait for it
constexpr const char* MoreAppsButton = "Templates/MoreApps/MoreAppsMainMenuButton";
constexpr std::string_view IntroViews[] = {"INTRO", "NATIVE_MOVIE_PLAYER", "ADVERTISEMENT_AGE_GATE_POPUP",
                                           "ADVERTISEMENT_WARNING_VIEW"};

} // namespace

void MainMenuView::Describe(Engine::Class<MainMenuView>& type) {
    using Self = MainMenuView;
    type.Base<View>().Field("mainMenuItemManager", &Self::m_MainMenuItemManager).Needed();
    type.Field("mainMenuVoiceoverController", &Self::m_MainMenuVoiceoverController);
    type.Field("scrollItemController", &Self::m_ScrollItemController)
        .Needed()
        .Field("settingsButton", &Self::m_SettingsButton);
    type.Field("hints", &Self::m_Hints);
}

void MainMenuView::ShowHints(bool areShown) const {
    if (m_Hints) m_Hints->SetActive(areShown);
}

// --- Loading

void MainMenuView::OnViewLoaded(const Parameters& parameters) {
    View::OnViewLoaded(parameters);
    if (m_SettingsButton) {
        m_SettingsButton->ButtonFiredResponse.Add(this, &MainMenuView::SettingsButtonFired);
        // The button opens the settings only by way of the age gate, so without that service it is
        // hidden.
        m_SettingsButton->GetObject().SetActive(CoreServices::Get<IAgeGate>());
    }
    if (m_ScrollItemController)
        m_ScrollItemController->SetScrollBehaviour(std::make_unique<ScaleScrollBehaviour>(*m_ScrollItemController));
    // This fills the origin flags, so it has to come before PreloadAds, which picks by them. It
    // also reads the last recipe's name before the recipe manager is cleaned up below.
    TakeOrigin(parameters);
    PreloadAds();
    if (RecipeManager::Instance().CurrentRecipe()) RecipeManager::EndRecipe(); // it broke off, and its music plays on
    RecipeManager::Instance().Dispose();
    StartRoutine(PlayMusicWhenSilent());
}

void MainMenuView::TakeOrigin(const Parameters& parameters) {
    if (const Engine::Value* from = parameters.Find(ActionNode::FROM_PARAM))
        m_IsViewLoadedFromIntro = std::ranges::count(IntroViews, from->Or<std::string>("")) > 0;
    if (m_IsViewLoadedFromIntro) Telemetry::MainMenuSession_Start();

    using eEndEvents = RecipeManager::eEndEvents;
    const Engine::Value* end = parameters.Find(RecipeManager::RECIPE_END_EVENT_KEY);
    // Without an end event no recipe was reported as ended, so the carousel goes back to the booth
    // where the player last left a menu. If that id is still empty, ReturnToBooth leaves the
    // carousel as it is.
    if (!end) return ReturnToBooth(MainMenuItemManager::GetLeftId());
    // Any other end event leaves both flags false, and the menu then opens without the
    // advertisement or the line of a return from a recipe.
    m_IsViewLoadedFromCompletedRecipe = *end == Engine::Value(eEndEvents::FINISHED);
    m_IsViewLoadedFromIncompleteRecipe = *end == Engine::Value(eEndEvents::STOPPED);
    const auto* gallery = CoreServices::Get<IRecipeGallery>();
    // A lost dish still counts as a completed recipe. It skips the trip to the gallery, and
    // OnViewOpened then shows a message in place of the rating popup or advertisement.
    m_IsDishLost = m_IsViewLoadedFromCompletedRecipe && gallery && gallery->HasLostDish();
    if (m_IsViewLoadedFromCompletedRecipe) {
        Engine::Preferences::SetInt(FreeLoopComplete, 1);
        Engine::Preferences::SaveInBackground();
    }
    ReturnToBooth(RecipeManager::Instance().LastRecipeName());
}

void MainMenuView::ReturnToBooth(const std::string& id) {
    if (id.empty() || !m_ScrollItemController) return;
    // The snap moves the carousel, but the item manager keeps its own id of the middle booth, so
    // both are set before the observers are told.
    m_ScrollItemController->SnapToItem(id);
    m_MainMenuItemManager->SetSelectedId(id);
    // The same place of the ring now holds another booth: a swipe would have told.
    m_ScrollItemController->NotifyObservers(BaseItemController::eNotifyState::ITEM_SELECTED);
}

// What came before may still be fading out.
Engine::Routine MainMenuView::PlayMusicWhenSilent() {
    while (!AudioManager::IsInstanceNull() && AudioManager::Instance().IsPlayingMusic())
        co_await Engine::NextFrame();
    AudioManager::Instance().PlayUIMusic(Music);
}

// --- Opening

void MainMenuView::StartOpeningSequence() {
    StartRoutine(DeferredOpeningSequence());
}

// Only a finished recipe delays the opening; otherwise the base sequence starts at the end of the
// frame. With a gallery booth to go to, the scrolling starts after 1.5 seconds and may take 8
// more, so the menu opens after about 9.5 seconds at the latest even if the callback never comes.
Engine::Routine MainMenuView::DeferredOpeningSequence() {
    co_await Engine::EndOfFrame();
    if (!m_IsViewLoadedFromCompletedRecipe) {
        View::StartOpeningSequence();
        co_return;
    }
    // Set before the branch, because OnScrollToGallerySequenceComplete does nothing without it.
    // When there is no gallery to visit, the call at the end opens the menu straight away.
    m_IsWaitingForGallery = true;
    PlayCurrentBoothSparkleAnimation();
    if (!m_IsDishLost && m_MainMenuItemManager && m_MainMenuItemManager->CanFocusOnGallery()) {
        co_await Engine::Seconds(DEFERRED_OPENING_SEQUENCE_DELAY);
        m_MainMenuItemManager->FocusOnGallery({this, &MainMenuView::OnScrollToGallerySequenceComplete});
        co_await Engine::Seconds(GALLERY_TIME_LIMIT);
    }
    OnScrollToGallerySequenceComplete();
}

void MainMenuView::PlayCurrentBoothSparkleAnimation() const {
    const ScrollDataItem* selected = m_ScrollItemController ? m_ScrollItemController->GetSelectedComponent() : nullptr;
    const Engine::SceneObject* booth = selected ? selected->GetToBeDisplayed() : nullptr;
    // Decorations that are switched off are found too. A missing link anywhere in this chain just
    // means no sparkle.
    auto* decoration = booth ? booth->GetComponentInChildren<IBoothDecoration>(Engine::Inactive::Included) : nullptr;
    if (decoration) decoration->PlaySparkleAnimation();
}

void MainMenuView::OnScrollToGallerySequenceComplete() {
    // Called by the gallery's callback and again when the time limit runs out. The exchange clears
    // the flag, so the second call neither counts the recipe twice nor opens the view again.
    if (!std::exchange(m_IsWaitingForGallery, false)) return;
    TelemetryInvoker::Call("InGameTotal_Recipes_Complete_Paid", RecipeManager::Instance().LastRecipeName());
    View::StartOpeningSequence();
}

void MainMenuView::OnViewOpened() {
    View::OnViewOpened();
    ShowHints(true);
    if (m_IsDishLost)
        TellThatDishIsLost();
    else
        TryChartboost();
    PlayVO();
    ResumeVoiceovers();
    StartRoutine(ReloadMoreAppsAfterDelay());
}

void MainMenuView::PlayVO() {
    if (!m_MainMenuVoiceoverController) return;
    // The order of the tests decides. A finished recipe whose dish was lost fails the first test
    // and gets the plain return line, since the line about a new picture would be wrong. A menu
    // reached with none of the flags set stays silent.
    if (m_IsViewLoadedFromCompletedRecipe && !m_IsDishLost)
        m_MainMenuVoiceoverController->PlayOnRecipeCompletedVO();
    else if (m_IsViewLoadedFromIncompleteRecipe || m_IsDishLost)
        m_MainMenuVoiceoverController->PlayOnReturnToMenuVO();
    else if (m_IsViewLoadedFromIntro)
        m_MainMenuVoiceoverController->PlayOnMenuFirstOpenedVO();
}

void MainMenuView::TellThatDishIsLost() const {
    constexpr const char* Key = "DISH_NOT_KEPT";
    GenericFunctions::ShowMessageBox(LocalizedTextUtility::GetLocalizedText(Key, Key));
}

void MainMenuView::ResumeVoiceovers() const {
    PauseManager::Instance().Resume();
    AudioManager& audio = AudioManager::Instance();
    audio.ResumeSFX();
    audio.PlayAllLoopingSFX();
    audio.ResumeVOSFX();
}

// --- Closing

void MainMenuView::CloseView(const Parameters& parameters) {
    View::CloseView(parameters);
    ShowHints(false);
    if (auto* moreApps = CoreServices::Get<IMoreApps>()) moreApps->HideMoreAppsButton();
    // Takes back an advertisement that was asked for on this menu, so that it doesn't turn up over
    // the next view.
    if (auto* advertisements = CoreServices::Get<IAdvertisements>()) advertisements->WithdrawAdvertisement();
}

// The base sequence is held back while the name of a chosen booth is being spoken. The wait ends
// with OnVOFinished or with the routine, whichever comes first. Closing without a chosen booth
// goes straight to the base class and leaves the music alone.
void MainMenuView::StartClosingSequence() {
    if (!m_MainMenuVoiceoverController || !m_MainMenuVoiceoverController->ClickedOnBooth())
        return View::StartClosingSequence();
    // Set before the event is joined and the routine started, since both end in
    // FinishClosingSequence, which returns at once while the flag is false.
    m_IsWaitingForVO = true;
    m_MainMenuVoiceoverController->OnVOFinished.Add(this, &MainMenuView::FinishClosingSequence);
    StartRoutine(FinishClosingWhenSilent());
}

// The name's end may never be told: another line can have taken its place.
Engine::Routine MainMenuView::FinishClosingWhenSilent() {
    const double limit = Engine::Time::Game() + VO_TIME_LIMIT;
    // Three things end the wait: the voice controller is gone, it is free to speak again, or 6
    // seconds of game time have passed.
    while (!VOController::IsInstanceNull() && !VOController::Instance().CanPlayVO() && Engine::Time::Game() < limit)
        co_await Engine::NextFrame();
    FinishClosingSequence();
}

void MainMenuView::FinishClosingSequence() {
    if (!std::exchange(m_IsWaitingForVO, false)) return;
    // Undoes the Add of StartClosingSequence, so that later lines don't reach this method.
    m_MainMenuVoiceoverController->OnVOFinished.Remove(this, &MainMenuView::FinishClosingSequence);
    View::StartClosingSequence();
    if (!AudioManager::IsInstanceNull()) AudioManager::Instance().StopUIMusic();
}

void MainMenuView::OnViewClosed() {
    View::OnViewClosed();
    if (m_SettingsButton) m_SettingsButton->ButtonFiredResponse.Remove(this, &MainMenuView::SettingsButtonFired);
}

// --- While something else lies over it

void MainMenuView::OnFocusLost() {
    View::OnFocusLost();
    ShowHints(false);
    if (auto* moreApps = CoreServices::Get<IMoreApps>()) moreApps->HideMoreAppsButton();
}

void MainMenuView::OnFocusGain() {
    View::OnFocusGain();
    ShowHints(true);
    ResumeVoiceovers();
    StartRoutine(ReloadMoreAppsAfterDelay());
}

void MainMenuView::OnApplicationFocus(bool hasFocus) {
    auto* moreApps = CoreServices::Get<IMoreApps>();
    // The button returns by the delayed way, but goes at once when the application loses focus.
    if (hasFocus)
        StartRoutine(ReloadMoreAppsAfterDelay());
    else if (moreApps)
        moreApps->HideMoreAppsButtonImmediately(true);
}

// --- For parents

void MainMenuView::PreloadAds() const {
    auto* advertisements = CoreServices::Get<IAdvertisements>();
    if (!advertisements) return;
    // These placements match the ones in TryChartboost. The one for a recipe broken off is shown
    // there without being preloaded here.
    if (m_IsViewLoadedFromIntro)
        advertisements->PreloadAdvertisement("Launch");
    else if (m_IsViewLoadedFromCompletedRecipe)
        advertisements->PreloadAdvertisement("MainMenu");
}

void MainMenuView::TryChartboost() const {
    auto* rating = CoreServices::Get<IRateThisApp>();
    // The rating popup is tried only after a finished recipe, and when it appears no advertisement
    // follows, so the player never gets both at once.
    if (m_IsViewLoadedFromCompletedRecipe && rating && rating->TriggerPopup()) return;
    auto* advertisements = CoreServices::Get<IAdvertisements>();
    if (!advertisements) return;
    if (m_IsViewLoadedFromIntro)
        advertisements->ShowAdvertisement("Launch");
    else if (m_IsViewLoadedFromCompletedRecipe)
        advertisements->ShowAdvertisement("MainMenu");
    else if (m_IsViewLoadedFromIncompleteRecipe)
        advertisements->ShowAdvertisement("HomeButton");
}

// Loads the configuration after 2 seconds and shows the button after 4. The service is fetched
// anew after each wait, as it may have changed in the meantime.
Engine::Routine MainMenuView::ReloadMoreAppsAfterDelay() {
    co_await Engine::Seconds(MORE_APPS_DELAY);
    if (auto* moreApps = CoreServices::Get<IMoreApps>()) moreApps->LoadConfiguration();
    co_await Engine::Seconds(MORE_APPS_DELAY);
    if (State() != eStateId::OPENED) co_return; // it lies below a popup, and asks again after that
    if (auto* moreApps = CoreServices::Get<IMoreApps>())
        moreApps->ShowMoreAppsButton(MORE_APPS_LOCATION, MoreAppsButton);
}

void MainMenuView::SettingsButtonFired() {
    // The settings are opened by the gate's callback, not here; if the gate never calls back, the
    // player stays on the menu.
    if (auto* gate = CoreServices::Get<IAgeGate>()) gate->ShowAgeGate({this, &MainMenuView::OpenSettings});
}
void MainMenuView::OpenSettings() {
    FlowManager::Instance().TriggerAction(SETTINGS_FLOW_ACTION);
}
