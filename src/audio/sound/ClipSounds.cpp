/*
 * Plays the held sounds whose name equals the given text exactly, as short effects; an unknown
 * name passes in silence.
 */
#include "audio/sound/ClipSounds.h"

#include "audio/sound/AudioManager.h"
#include "engine/data/Describe.h"

void ClipSounds::Describe(Engine::Class<ClipSounds>& type) {
    type.Field("sounds", &ClipSounds::m_Sounds).Method("PlaySound", &ClipSounds::PlaySound);
}

void ClipSounds::PlaySound(std::string name) {
    for (const auto& sound : m_Sounds)
        if (sound && sound->GetName() == name) AudioManager::Instance().PlaySFX(sound);
}
