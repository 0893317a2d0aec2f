#pragma once
// The phone's place in the start-up: the game stops there, with a word to the player, if the device has too little
// room.

#include "shell/modules/ModuleInitializer.h"

class NativeUtilitiesSettings : public ModuleSettings {
public:
    static void Describe(Engine::Class<NativeUtilitiesSettings>& type);

    bool IsNativeAudioEnabled() const { return m_IsNativeAudioEnabled; } // not asked on this kind of phone
    bool IsSearchAdAttributionEnabled() const { return m_IsSearchAdAttributionEnabled; }
    // In bytes; any amount is enough for a negative one.
    int64_t RequiredFreeSpace() const { return m_RequiredFreeSpace; }
    // Keys of the texts.
    const std::string& StorageErrorMessageKey() const { return m_StorageErrorMessageKey; }
    const std::string& StorageErrorTitleKey() const { return m_StorageErrorTitleKey; }
    const std::string& StorageErrorButtonKey() const { return m_StorageErrorButtonKey; }

private:
    bool m_IsNativeAudioEnabled = true;
    bool m_IsSearchAdAttributionEnabled = true;
    int64_t m_RequiredFreeSpace = -1;
    std::string m_StorageErrorMessageKey = "NO_MEMORY_POPUP_MSG";
    std::string m_StorageErrorTitleKey = "Error";
    std::string m_StorageErrorButtonKey = "OK";
};

class NativeUtilitiesInitializer : public ModuleInitializerOf<NativeUtilitiesSettings> {
protected:
    // Waits for the player's answer before it fails.
    void InitializeModule() override;
    bool IsModuleInitialized() const override;

private:
    void ShowInsufficientFreeSpaceDialog();
};
