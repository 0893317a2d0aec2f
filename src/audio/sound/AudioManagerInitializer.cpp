/*
 * Applies the voice setting to the audio manager and adds its pause handler; the module counts as
 * initialized as soon as the manager exists.
 */
#include "audio/sound/AudioManagerInitializer.h"

#include "audio/sound/AudioManager.h"
#include "audio/sound/AudioManagerPauseHandler.h"
#include "engine/data/Describe.h"

void AudioManagerSettings::Describe(Engine::Class<AudioManagerSettings>& type) {
    type.Base<ModuleSettings>().Field("isVoiceoverLocalized", &AudioManagerSettings::m_IsVoiceoverLocalized);
}

void AudioManagerInitializer::InitializeModule() {
    AudioManager& manager = AudioManager::Instance();
    manager.SetUseLocalizedVO(m_Settings->IsVoiceoverLocalized());
    // It must sit on the manager's own object, where it looks for the manager.
    manager.GetObject().AddComponent<AudioManagerPauseHandler>();
    OnSuccess();
}

bool AudioManagerInitializer::IsModuleInitialized() const {
    return !AudioManager::IsInstanceNull();
}
