/*
 * Shows a view that starts a film as soon as the flow is free. The film comes from the view's own
 * field or from the parameters. OnViewOpened() notes that it is due, and Play() is tried then and
 * on each update. The ground colour changes on loading and again on closing, if the film asks for
 * it.
 */
#include "audio/films/VideoView.h"

#include "audio/films/NativeMoviePlayer.h"
#include "audio/films/VideoResource.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "shell/cameras/BackgroundColorCameraManager.h"
#include "shell/flow/FlowManager.h"

void VideoView::Describe(Engine::Class<VideoView>& type) {
    type.Base<View>().Field("videoResource", &VideoView::m_VideoResource);
}

static void ChangeGround(const Engine::Color* color) {
    if (color) BackgroundColorCameraManager::ChangeCameraColor(*color);
}

void VideoView::OnViewLoaded(const Parameters& parameters) {
    View::OnViewLoaded(parameters);
    // A resource that is passed in replaces the one set on the view.
    if (const Engine::Value* resource = parameters.Find(VIDEO_RESOURCE_KEY))
        m_VideoResource = resource->Or<std::shared_ptr<VideoResource>>(nullptr);
    if (m_VideoResource) ChangeGround(m_VideoResource->ClearOnLoadColor());
}

void VideoView::OnViewOpened() {
    View::OnViewOpened();
    if (m_VideoResource)
        m_IsWaitingForFlow = true;
    else
        Engine::Log::Error("VideoResource is null.");
    Play();
}

// The flow is still busy with opening this view, if that was quick.
void VideoView::Play() {
    if (!m_IsWaitingForFlow || FlowManager::Instance().IsBusy()) return;
    // Cleared before the film starts, so that the following updates don't start it again.
    m_IsWaitingForFlow = false;
    NativeMoviePlayer::Play(m_VideoResource);
}

void VideoView::OnUpdate() {
    Play();
}

void VideoView::OnViewClosed() {
    // A film still waiting for the flow is dropped when the view closes.
    m_IsWaitingForFlow = false;
    View::OnViewClosed();
    if (m_VideoResource) ChangeGround(m_VideoResource->ClearOnCloseColor());
}
