/*
 * Plays one film through the phone's player and moves the flow on when it has ended.
 * OnViewLoaded() takes the film from the parameters, and PlayVideoResource() sends its settings
 * and then its paths. An end that is reported back sets m_SkippedOrCompleted, which shuts out
 * later ends and a restart. GoOn() then triggers the film's flow action, either at once or from a
 * later OnUpdate() when the flow is free. The subclass adds a report on the intro while the screen
 * closes.
 */
#include "audio/films/NativeMoviePlayerView.h"

#include "audio/films/LocalVideoResource.h"
#include "audio/films/NativeMoviePlayerTelemetry.h"
#include "audio/films/NativeMoviePlayerWorker_Android.h"
#include "audio/sound/AudioManager.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "gameui/buttons/UIButton.h"
#include "native/HardwareManager.h"
#include "shell/flow/FlowManager.h"
#include "telemetry/Telemetry.h"

using Engine::Log;

void NativeMoviePlayerView::Describe(Engine::Class<NativeMoviePlayerView>& type) {
    type.Base<View>().Method("OnMovieCompleted", &NativeMoviePlayerView::OnMovieCompleted);
    type.Method("OnMovieSkipped", &NativeMoviePlayerView::OnMovieSkipped);
    type.Method("OnActionFired", &NativeMoviePlayerView::OnActionFired);
}

Engine::Callback<>& NativeMoviePlayerView::OnActionButtonFire() {
    static Engine::Static<Engine::Callback<>> callback;
    return *callback;
}

bool NativeMoviePlayerView::IsOfFilm(std::string_view fileName) const {
    return m_VideoResource && m_VideoResource->VideoFileName() == fileName;
}

// --- Playing

void NativeMoviePlayerView::OnViewLoaded(const Parameters& parameters) {
    View::OnViewLoaded(parameters);
    const Engine::Value* resource = parameters.Find(VIDEO_RESOURCE_PARAMETER_KEY);
    if (!resource) return Log::Error("You must pass a VideoResource using VIDEO_RESOURCE_PARAMETER_KEY!");
    m_VideoResource = resource->Or<std::shared_ptr<VideoResource>>(nullptr);
    // Read before the check for null below, so a caller whose resource turns out null is still
    // told when the screen closes.
    if (const Engine::Value* callback = parameters.Find(CALLBACK_KEY))
        m_MovieActionCallback = callback->Or<NativeMoviePlayer::MovieEvent>(nullptr);
    if (!m_VideoResource) return Log::Error("VideoResource is invalid.");
    NativeMoviePlayerWorker_Android::SetVolume(m_VideoResource->Volume());
    PlayVideoResource();
}

// Runs again when the game comes back from a pause, so CanSkip() and the screen's ratio are read
// afresh each time. The settings go out before Play(), which starts the film with them.
void NativeMoviePlayerView::PlayVideoResource() {
    using Worker = NativeMoviePlayerWorker_Android;
    using enum Worker::MoviePlayerVariables;
    const VideoResource& resource = *m_VideoResource;
    const auto controls = resource.NativeControls(), action = resource.ActionButton(), skip = resource.SkipButton();
    Worker::SetBooleanVariable(NativeControlsVisible, controls.isAlwaysVisible);
    Worker::SetBooleanVariable(ActionVisible, action.isAlwaysVisible);
    // The skip button is wired the other way round from the other two: its toggle variable carries
    // "always visible" and its visible variable carries "at start".
    Worker::SetBooleanVariable(SkipToggleEnabled, skip.isAlwaysVisible);
    // The cast serves as a yes or no: true just for a resource of that class or one derived from
    // it.
    Worker::SetBooleanVariable(LoadFromDocuments, dynamic_cast<const AppDataVideoResource*>(&resource));
    Worker::SetBooleanVariable(ActionToggleEnabled, action.isShownAtStart);
    Worker::SetBooleanVariable(NativeControlsToggleEnabled, controls.isShownAtStart);
    Worker::SetBooleanVariable(SkipVisible, skip.isShownAtStart);
    Worker::SetBooleanVariable(ActionEnabled, action.isUsed);
    Worker::SetBooleanVariable(UseFullscreenTransparentSkipButton, resource.UseFullScreenTransparentSkipButton());
    Worker::SetBooleanVariable(NativeControlsEnabled, controls.isUsed);
    Worker::SetBooleanVariable(UseSeparateAudioFile, resource.UseSeparateAudioFile());
    Worker::SetBooleanVariable(UseSkipButton, skip.isUsed);
    Worker::SetBooleanVariable(SkipEnabled, resource.CanSkip());
    Worker::SetSkipDelay(resource.SkipDelay());
    Worker::SetScaleType(resource.GetScaleType(HardwareManager::Instance().ScreenRatio()));

    const auto* local = dynamic_cast<const LocalVideoResource*>(&resource);
    if (!local) return Log::Error("Unsupported VideoResource type.");
    const bool isMuted = !AudioManager::IsInstanceNull() && AudioManager::Instance().IsMusicMuted();
    // With the music muted the muted path is tried first. If that is empty, or the music is on,
    // the normal audio path is used. Without an AudioManager the music counts as on.
    std::string sound = isMuted ? local->GetMutedAudioPath() : "";
    if (sound.empty()) sound = local->GetAudioPath();
    Worker::Play(local->GetVideoPath(), sound, GetObject().GetName());
}

// The phone has taken the film away meanwhile.
void NativeMoviePlayerView::OnApplicationPause(bool isPaused) {
    if (isPaused) return;
    // Another return within the delay starts the full second again.
    m_RestartTimer = RESTART_DELAY;
    m_RestartMovie = true;
}

void NativeMoviePlayerView::OnUpdate() {
    // Comes first, so that an end which found the flow busy is tried again on each update, whether
    // or not a restart is due.
    GoOn();
    if (!m_RestartMovie || !m_VideoResource) return;
    // With updates of 0.4 seconds the timer goes from 1.0 to 0.6, 0.2 and -0.2, so the film
    // restarts on the third.
    m_RestartTimer -= Engine::Time::Delta();
    if (m_RestartTimer > 0.0f) return;
    m_RestartMovie = false;
    // The end may have been reported during the delay; the film must not start over then.
    if (!m_SkippedOrCompleted) PlayVideoResource();
}

// --- Its end

bool NativeMoviePlayerView::IsFirstEnd(const char* method) {
    if (!m_VideoResource) Log::Error("Reached {0}() but m_VideoResource is null. This should never happen!", method);
    // The flag is set only if there is a resource, since && stops before the exchange otherwise.
    // GoOn() relies on this when it uses m_VideoResource without a check.
    return m_VideoResource && !std::exchange(m_SkippedOrCompleted, true);
}

void NativeMoviePlayerView::OnMovieCompleted() {
    if (!IsFirstEnd("OnMovieCompleted")) return;
    // Skipping leaves the count alone. With viewsBeforeSkipEnabled at 1, the first full viewing
    // raises 0 to 1, and CanSkip() holds from the next start on.
    m_VideoResource->SetViewCount(m_VideoResource->ViewCount() + 1);
    NativeMoviePlayer::SetLastMovieSkipped(false);
    GoOn();
    NativeMoviePlayerTelemetry::OnPlaybackCompleted(m_VideoResource->VideoFileName());
}

void NativeMoviePlayerView::OnMovieSkipped() {
    if (!IsFirstEnd("OnMovieSkipped")) return;
    m_IsSkipped = true;
    NativeMoviePlayer::SetLastMovieSkipped(true);
    GoOn();
    NativeMoviePlayerTelemetry::OnPlaybackSkipped(m_VideoResource->VideoFileName());
}

void NativeMoviePlayerView::OnActionFired() {
    // A callback that is set takes over entirely: the film isn't marked as ended and the flow
    // stays where it is. Without one the button ends the film, and the flow is told that it was
    // skipped.
    if (OnActionButtonFire()) return OnActionButtonFire()();
    if (!m_VideoResource || std::exchange(m_SkippedOrCompleted, true)) return;
    m_IsSkipped = true;
    GoOn();
}

// A film that can't be opened ends while its screen still opens: then it has to wait.
void NativeMoviePlayerView::GoOn() {
    if (!m_SkippedOrCompleted || m_HasGoneOn || FlowManager::Instance().IsBusy()) return;
    // Set before the action is triggered, so that neither a later update nor a call from within
    // the action can trigger it twice.
    m_HasGoneOn = true;
    FlowManager::Instance().TriggerAction(m_VideoResource->OnSkipOrCompleteAction(),
                                          {{FLOW_SKIPPED_PARAMETER_KEY, m_IsSkipped}});
}

void NativeMoviePlayerView::OnViewClosed() {
    View::OnViewClosed();
    // The callback is taken out of the member before it is called, so it can't be called a second
    // time from here.
    std::exchange(m_MovieActionCallback, nullptr)(ON_MOVIE_PLAYER_CLOSED);
    // The callback is static and shared by all these screens; left in place, it would also catch
    // the action button of the next film.
    OnActionButtonFire() = nullptr;
}

// --- The game's own

void Tavrin_NativeMoviePlayerView::Describe(Engine::Class<Tavrin_NativeMoviePlayerView>& type) {
    type.Base<NativeMoviePlayerView>();
}

void Tavrin_NativeMoviePlayerView::OnNotify(ISubject& subject, const Engine::Value& args) {
    NativeMoviePlayerView::OnNotify(subject, args);
    const auto* button = dynamic_cast<UIButton*>(&subject);
    // A notification counts only if it comes from a button and that button says it was fired.
    if (button && button->IsFired(subject, args)) m_UserHasSkipped = true;
}

void Tavrin_NativeMoviePlayerView::StartClosingSequence() {
    NativeMoviePlayerView::StartClosingSequence();
    if (!IsOfFilm(NativeMoviePlayerTelemetry::INTRO_FILM)) return;
    // Two sources, because a press on a button of this screen is noted here, while a skip told by
    // the phone's player arrives through OnMovieSkipped(), which sets LastMovieSkipped().
    const bool isSkipped = m_UserHasSkipped || NativeMoviePlayer::LastMovieSkipped();
    Telemetry::MainMenuIntro_Completed(isSkipped ? "Skipped" : "Not_Skipped");
}
