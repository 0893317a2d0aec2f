#pragma once
// A button's two sounds. Those that it lacks come from its screen's style.

#include "toolkit/widgets/effects/ZUIButtonEffect.h"
#include "toolkit/widgets/styles/ZUIStyleResource.h"

class SoundButtonEffect : public ZUIButtonEffect {
public:
    static void Describe(Engine::Class<SoundButtonEffect>& type);
    using Clip = std::shared_ptr<Engine::AudioClip>;

    static void PlaySoundEffect(const Clip& soundEffect);
    // For the effect on this object, if there is one and the mask allows it.
    static void FillFromStyle(const Engine::SceneObject& object, const ZUIStyleResource& style,
                              ZUIStyleResource::eStyleMask mask);

    const Clip& PressedSoundEffect() const { return m_PressedSoundEffect; }
    void SetPressedSoundEffect(Clip clip) { m_PressedSoundEffect = std::move(clip); }
    const Clip& ReleasedSoundEffect() const { return m_ReleasedSoundEffect; }
    void SetReleasedSoundEffect(Clip clip) { m_ReleasedSoundEffect = std::move(clip); }

protected:
    void OnButtonPressed(IZUIButton&) override { PlaySoundEffect(m_PressedSoundEffect); }
    void OnButtonReleased(IZUIButton&) override { PlaySoundEffect(m_ReleasedSoundEffect); }

private:
    Clip m_PressedSoundEffect, m_ReleasedSoundEffect;
};
