#include "engine/audio/AudioSource.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Describe.h"

namespace Engine {

void AudioSource::Describe(Class<AudioSource>& type) {
    type.Property("clip", &AudioSource::GetClip, &AudioSource::SetClip);
    type.Property("volume", &AudioSource::GetVolume, &AudioSource::SetVolume);
    type.Property("pitch", &AudioSource::GetPitch, &AudioSource::SetPitch);
    type.Property("loop", &AudioSource::IsLooping, &AudioSource::SetLooping);
    type.Field("playsWhenEnabled", &AudioSource::m_PlaysWhenEnabled);
}

void AudioSource::OnEnabled() {
    if (m_PlaysWhenEnabled) Play();
}

void AudioSource::OnDisabled() {
    Stop();
}

} // namespace Engine
