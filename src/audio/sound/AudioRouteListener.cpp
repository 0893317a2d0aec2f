/*
 * Keeps the name of the present audio route and tells listeners when it changes. The callback is
 * registered by name, and the instance is set in OnCreated.
 */
#include "audio/sound/AudioRouteListener.h"

#include "engine/base/Static.h"
#include "engine/data/Describe.h"
#include "engine/scene/Scene.h"

using namespace Engine;

void AudioRouteListener::Describe(Class<AudioRouteListener>& type) {
    type.Method("AudioRouteChangedCallback", &AudioRouteListener::AudioRouteChangedCallback);
}

Ref<AudioRouteListener>& AudioRouteListener::GetInstance() {
    static Static<Ref<AudioRouteListener>> instance;
    return *instance;
}

AudioRouteListener& AudioRouteListener::Instance() {
    // Counts on OnCreated having run by the return, which reads the instance it sets.
    if (IsInstanceNull()) SceneObject::Create("AudioRouteListener").AddComponent<AudioRouteListener>();
    return *GetInstance();
}

bool AudioRouteListener::IsInstanceNull() {
    return !GetInstance();
}

void AudioRouteListener::OnCreated() {
    // The first listener stays the instance; a later one doesn't replace it.
    if (IsInstanceNull()) GetInstance() = this;
    Scenes::KeepAcrossLoads(GetInstance()->GetObject());
}

void AudioRouteListener::AudioRouteChangedCallback(std::string newAudioRoute) {
    // The same route again isn't news.
    if (newAudioRoute == CurrentAudioRoute) return;
    CurrentAudioRoute = newAudioRoute;
    m_OnAudioRouteChanged(newAudioRoute);
}
