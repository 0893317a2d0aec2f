#pragma once
// The start-up step that brings up the audio manager, and lets it hear of the pause.

#include "audio/AudioManagerSettings.h"
#include "shell/ModuleInitializer.h"

class AudioManagerInitializer : public ModuleInitializerOf<AudioManagerSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() const override;
};
