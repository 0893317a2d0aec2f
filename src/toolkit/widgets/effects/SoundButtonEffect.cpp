/*
 * Plays one clip when the button is pressed and another when it is released. FillFromStyle lets a
 * widget's SetStyle supply those that are still lacking.
 */
#include "toolkit/widgets/effects/SoundButtonEffect.h"

#include "audio/sound/AudioManager.h"
#include "engine/data/Describe.h"

void SoundButtonEffect::Describe(Engine::Class<SoundButtonEffect>& type) {
    type.Base<ZUIButtonEffect>().Field("pressedSoundEffect", &SoundButtonEffect::m_PressedSoundEffect);
    type.Field("releasedSoundEffect", &SoundButtonEffect::m_ReleasedSoundEffect);
}

void SoundButtonEffect::PlaySoundEffect(const Clip& soundEffect) {
    // A missing clip is simply silent, and the audio manager is then not asked for.
    if (soundEffect) AudioManager::Instance().PlayUISFX(soundEffect, true);
}

void SoundButtonEffect::FillFromStyle(const Engine::SceneObject& object, const ZUIStyleResource& style,
                                      ZUIStyleResource::eStyleMask mask) {
    auto* effect = object.GetComponent<SoundButtonEffect>();
    if (!effect || !ZUIStyleResource::ShouldStyleSoundEffects(mask)) return;
    // Each clip is filled on its own and only while empty, so one set earlier stays, even if it
    // came from a previous style.
    if (!effect->m_PressedSoundEffect) effect->m_PressedSoundEffect = style.ButtonPressedSoundEffect();
    if (!effect->m_ReleasedSoundEffect) effect->m_ReleasedSoundEffect = style.ButtonReleasedSoundEffect();
}
