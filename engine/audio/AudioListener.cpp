#include "engine/audio/AudioListener.h"

#include "engine/audio/Mixer.h"

namespace Engine {

void AudioListener::SetFilter(std::shared_ptr<AudioFilter> filter) {
    m_Filter = std::move(filter);
    if (IsActiveAndEnabled()) Mixer::SetFilter(m_Filter);
}

void AudioListener::OnEnabled() {
    if (m_Filter) Mixer::SetFilter(m_Filter);
}

void AudioListener::OnDisabled() {
    if (m_Filter) Mixer::SetFilter(nullptr);
}

} // namespace Engine
