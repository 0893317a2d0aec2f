#pragma once
// The start-up step that brings up the audio manager, and lets it hear of the pause.

#include "audio/sound/AudioManagerSettings.h"
#include "shell/modules/ModuleInitializer.h"

class AudioManagerInitializer : public ModuleInitializerOf<AudioManagerSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() const override;
};
