/*
 * Both functions return at once and leave the clip untouched.
 */
#include "input/TouchSounds.h"

#include "engine/audio/AudioClip.h"

void TouchSounds::PlaySFX(const std::shared_ptr<Engine::AudioClip>& clip) {}
void TouchSounds::PlayUISFX(const std::shared_ptr<Engine::AudioClip>& clip, bool isOneShot) {}
