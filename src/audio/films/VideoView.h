#pragma once
// A place in the flow at which a film is seen: it plays the film that its scene names, as soon as it is open.

#include "shell/flow/View.h"

class VideoResource;

class VideoView : public View {
public:
    static constexpr const char* VIDEO_RESOURCE_KEY = "VIDEO_RESOURCE"; // a parameter that names another film
    static void Describe(Engine::Class<VideoView>& type);

    void OnViewLoaded(const Parameters& parameters) override;

protected:
    void OnViewOpened() override;
    void OnViewClosed() override;
    void OnUpdate() override;

private:
    void Play();

    std::shared_ptr<VideoResource> m_VideoResource;
    bool m_IsWaitingForFlow = false;
};
