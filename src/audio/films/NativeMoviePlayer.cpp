/*
 * Opens the film's screen through a flow action, and leaves it by the action that the film's
 * resource names. Play keeps the resource in s_Resource, because Stop gets no film and must look
 * up there what follows and how to load it.
 */
#include "audio/films/NativeMoviePlayer.h"

#include "audio/films/NativeMoviePlayerTelemetry.h"
#include "audio/films/NativeMoviePlayerView.h"
#include "audio/films/VideoResource.h"
#include "engine/base/Static.h"
#include "shell/flow/FlowManager.h"

static Engine::Static<std::shared_ptr<VideoResource>> s_Resource; // of the latest film
static Engine::Static<bool> s_LastMovieSkipped;

void NativeMoviePlayer::Play(const std::shared_ptr<VideoResource>& resource, const MovieEvent& movieEventCallback) {
    const FlowManager::Parameters parameters = {
        {NativeMoviePlayerView::VIDEO_RESOURCE_PARAMETER_KEY, resource},
        {NativeMoviePlayerView::CALLBACK_KEY,
         movieEventCallback ? Engine::Value(movieEventCallback) : Engine::Value()}};
    // A refused action returns before s_Resource changes, so the remembered film and the telemetry
    // stay with the last one that really began.
    if (!FlowManager::Instance().TriggerAction(FLOW_ACTION_PLAY_MOVIE_ACTION_KEY, parameters)) return;
    *s_Resource = resource;
    NativeMoviePlayerTelemetry::OnPlaybackStarted(resource->VideoFileName());
}

void NativeMoviePlayer::Stop(bool triggerFlow) {
    // Nothing happens before the first film, or if its resource names no action.
    if (triggerFlow && *s_Resource && !(*s_Resource)->OnSkipOrCompleteAction().empty())
        FlowManager::Instance().TriggerAction((*s_Resource)->OnSkipOrCompleteAction(), {}, {},
                                              (*s_Resource)->LoadingMode());
}

bool NativeMoviePlayer::IsPlaying() {
    // The cast also accepts views derived from NativeMoviePlayerView.
    return !FlowManager::IsInstanceNull() &&
           dynamic_cast<NativeMoviePlayerView*>(FlowManager::Instance().CurrentView());
}

bool NativeMoviePlayer::LastMovieSkipped() {
    return *s_LastMovieSkipped;
}
void NativeMoviePlayer::SetLastMovieSkipped(bool isSkipped) {
    *s_LastMovieSkipped = isSkipped;
}
