#include "engine/audio/AudioSystem.h"

#include "engine/audio/AudioDevice.h"
#include "engine/audio/Mixer.h"
#include "engine/base/Time.h"
#include "engine/base/Value.h"
#include "engine/graphics/device/Window.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"

#include <SDL_events.h>

namespace Engine {

AudioSystem::AudioSystem(Pace pace) {
    if (pace == Pace::Device) Mixer::OpenDevice();
    Window::EventArrived().Add(this, &AudioSystem::OnWindowEvent);
}

AudioSystem::~AudioSystem() {
    Mixer::CloseDevice();
}

void AudioSystem::BeginFrame() {
    Mixer::BeginFrame(Time::UnscaledDelta());
}

void AudioSystem::OnWindowEvent(const SDL_Event& event) {
    switch (event.type) {
    case SDL_AUDIODEVICEADDED:
    case SDL_AUDIODEVICEREMOVED:
        if (SceneObject* listener = Scenes::FindObject("AudioRouteListener"))
            listener->SendMessage("AudioRouteChangedCallback", std::string(AudioDevice::FindRoute()));
        break;
    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_MINIMIZED || event.window.event == SDL_WINDOWEVENT_HIDDEN)
            Mixer::SetSuspended(true);
        if (event.window.event == SDL_WINDOWEVENT_RESTORED || event.window.event == SDL_WINDOWEVENT_SHOWN)
            Mixer::SetSuspended(false);
        break;
    }
}

} // namespace Engine
