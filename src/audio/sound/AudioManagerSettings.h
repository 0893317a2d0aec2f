#pragma once
// The settings of the audio module, kept among those of all modules.

#include "shell/modules/ModuleSettings.h"

class AudioManagerSettings : public ModuleSettings {
public:
    static void Describe(Engine::Class<AudioManagerSettings>& type);

    // Voices are looked for in the folders of the player's language first.
    bool IsVoiceoverLocalized() const { return m_IsVoiceoverLocalized; }

private:
    bool m_IsVoiceoverLocalized = true;
};
