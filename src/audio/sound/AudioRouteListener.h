#pragma once
// Knows whether the sound leaves through the speaker or through headphones; the phone sends the news to its object.
// One for the whole run, made when it is first asked for.

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

#include <string>

class AudioRouteListener : public Engine::Component {
public:
    static constexpr const char* SPEAKER_ROUTE = "Speaker";
    static constexpr const char* HEADPHONES_ROUTE = "Headphones";
    static constexpr const char* AIRPLAY_ROUTE = "Airplay";
    using OnAudioRouteChanged = Engine::Callback<const std::string&>;

    static void Describe(Engine::Class<AudioRouteListener>& type);

    static AudioRouteListener& Instance();
    static bool IsInstanceNull();

    void AudioRouteChangedCallback(std::string newAudioRoute);

    OnAudioRouteChanged m_OnAudioRouteChanged; // told the new route
    std::string CurrentAudioRoute = "Unknown";

protected:
    void OnCreated() override;

private:
    static Engine::Ref<AudioRouteListener>& GetInstance();
};
